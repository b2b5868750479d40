/** How the symbol shows: two short flickers, then a glow that may blink once. */
import type { Chance } from '../frame/seeds';
import type { FlickerPreset } from './rules';

export interface Flash {
  start: number;
  end: number;
  /** When the screen is lit, from the flash's start. */
  lit: readonly (readonly [from: number, to: number])[];
}

const FLICKERS = [
  [0, 55],
  [95, 140],
] as const;
const GLOW_AFTER_MS = 175;
const BLINK_MS = 45;
const SHORTEST_WITH_BLINK_MS = 500;
const BLINK_CHANCE = 0.7;

/** A steady one is for players whose phone is set to less motion. */
export function newFlash(start: number, { flashMs }: FlickerPreset, chance: Chance, isSteady = false): Flash {
  const flash = { start, end: start + flashMs };
  if (isSteady) return { ...flash, lit: [[0, flashMs]] };
  if (flashMs <= SHORTEST_WITH_BLINK_MS || chance() >= BLINK_CHANCE) {
    return { ...flash, lit: [...FLICKERS, [GLOW_AFTER_MS, flashMs]] };
  }
  const blink = GLOW_AFTER_MS + chance() * (flashMs - 125 - GLOW_AFTER_MS);
  return { ...flash, lit: [...FLICKERS, [GLOW_AFTER_MS, blink], [blink + BLINK_MS, flashMs]] };
}

export function isLit(flash: Flash | null, now: number): boolean {
  return !!flash && flash.lit.some(([from, to]) => now - flash.start >= from && now - flash.start < to);
}

export function nextFlashAt({ end }: Flash, { gapMinMs, gapMaxMs }: FlickerPreset, chance: Chance): number {
  return end + gapMinMs + chance() * (gapMaxMs - gapMinMs);
}
