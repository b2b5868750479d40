/** The symbols that flicker can show, and where beside them the pen must not go. */
import { DETAILED } from './detailed-symbols.ts';
import { MEDIUM } from './medium-symbols.ts';
import type { Stroke, Zone } from './pen.ts';
import { SIMPLE } from './simple-symbols.ts';

export interface FlickerSymbol {
  paths: readonly Stroke[];
  /** In their order of use. */
  zones: readonly Zone[];
}

const DRAWINGS = { ...SIMPLE, ...MEDIUM, ...DETAILED };
export type SymbolId = keyof typeof DRAWINGS;

/** All others get their zones from the rules. */
const ZONES: Partial<Readonly<Record<SymbolId, readonly Zone[]>>> = {
  circle: [
    [0.42, 0.42, 0.16, 0.16],
    [0.44, 0.26, 0.12, 0.09],
    [0.44, 0.65, 0.12, 0.09],
    [0.02, 0.02, 0.16, 0.16],
  ],
  triangle: [
    [0.31, 0.6, 0.12, 0.12],
    [0.57, 0.6, 0.12, 0.12],
    [0, 0.1, 0.25, 0.2],
    [0.75, 0.1, 0.25, 0.2],
  ],
  bolt: [
    [0.58, 0.1, 0.26, 0.22],
    [0.14, 0.62, 0.23, 0.24],
    [0.72, 0.5, 0.16, 0.16],
    [0, 0, 0.18, 0.14],
  ],
  spiral: [
    [0.02, 0.02, 0.16, 0.16],
    [0.82, 0.8, 0.16, 0.16],
    [0.44, -0.02, 0.12, 0.1],
    [0, 0.56, 0.08, 0.2],
  ],
  eye: [
    [0.4, 0.07, 0.2, 0.14],
    [0.4, 0.79, 0.2, 0.14],
    [0.24, 0.47, 0.08, 0.06],
    [0.68, 0.47, 0.08, 0.06],
  ],
};

export const SYMBOLS = Object.fromEntries(
  ids(DRAWINGS).map((id): [SymbolId, FlickerSymbol] => [id, { paths: DRAWINGS[id], zones: ZONES[id] ?? [] }]),
) as Readonly<Record<SymbolId, FlickerSymbol>>;

/** By how much there is to trace. */
export const SYMBOL_TIERS = {
  simple: ids(SIMPLE),
  medium: ids(MEDIUM),
  detailed: ids(DETAILED),
};

function ids<T extends object>(drawings: T): readonly (keyof T)[] {
  return Object.keys(drawings) as (keyof T)[];
}
