/** The rules of flicker: what a level asks for, and where its symbol must not be touched. */
import { type Difficulty, DIFFICULTIES, LevelId } from '../frame/level-id.ts';
import { distanceToStrokes, zoneClearance, zonesNear } from './geometry.ts';
import type { Zone } from './pen.ts';
import { type SymbolId, SYMBOLS } from './symbols.ts';

export interface FlickerPreset {
  /** How long the symbol shows. */
  flashMs: number;
  /** The dark between two flashes. */
  gapMinMs: number;
  gapMaxMs: number;
  /** How long ink lasts; 0 is for ever. */
  fadeMs: number;
  /** Zones also show in the dark. */
  zonesAlways: boolean;
  zoneCount: number;
  /** How far from the symbol ink may be, in parts of its square. */
  tolerance: number;
  /** The least score, in percent. */
  pass: number;
  /** In seconds. */
  timeLimit: number;
  /** 0 is without end. */
  flashes: number;
  /** How much ink may go astray, in lengths of the symbol. */
  offBudget: number;
  /** How much of the symbol must be traced. */
  coverNeeded: number;
}

export interface FlickerLevel extends FlickerPreset {
  symbol: SymbolId;
  difficulty: Difficulty;
}

export const FLICKER_PRESETS: Readonly<Record<Difficulty, FlickerPreset>> = {
  easy: {
    flashMs: 1_100,
    gapMinMs: 1_800,
    gapMaxMs: 2_600,
    fadeMs: 0,
    zonesAlways: true,
    zoneCount: 2,
    tolerance: 0.05,
    pass: 60,
    timeLimit: 40,
    flashes: 5,
    offBudget: 0.8,
    coverNeeded: 0.75,
  },
  medium: {
    flashMs: 800,
    gapMinMs: 2_200,
    gapMaxMs: 3_200,
    fadeMs: 0,
    zonesAlways: false,
    zoneCount: 2,
    tolerance: 0.045,
    pass: 62,
    timeLimit: 45,
    flashes: 3,
    offBudget: 0.6,
    coverNeeded: 0.78,
  },
  hard: {
    flashMs: 600,
    gapMinMs: 2_600,
    gapMaxMs: 3_600,
    fadeMs: 3_500,
    zonesAlways: false,
    zoneCount: 4,
    tolerance: 0.042,
    pass: 68,
    timeLimit: 50,
    flashes: 2,
    offBudget: 0.45,
    coverNeeded: 0.8,
  },
  veryhard: {
    flashMs: 450,
    gapMinMs: 3_000,
    gapMaxMs: 4_500,
    fadeMs: 2_000,
    zonesAlways: false,
    zoneCount: 5,
    tolerance: 0.038,
    pass: 70,
    timeLimit: 55,
    flashes: 1,
    offBudget: 0.35,
    coverNeeded: 0.82,
  },
  nightmare: {
    flashMs: 320,
    gapMinMs: 3_000,
    gapMaxMs: 4_500,
    fadeMs: 900,
    zonesAlways: false,
    zoneCount: 7,
    tolerance: 0.034,
    pass: 74,
    timeLimit: 50,
    flashes: 1,
    offBudget: 0.28,
    coverNeeded: 0.85,
  },
};

/** In a blind level ink is gone almost at once. */
const BLIND_FADE_MS = 250;

export function parseFlickerLevelId(given: string | null | undefined): FlickerLevel {
  const id = new LevelId(given);
  const difficulty = id.word(DIFFICULTIES) ?? 'easy';
  const preset = FLICKER_PRESETS[difficulty];
  return {
    ...preset,
    symbol: id.word(Object.keys(SYMBOLS) as SymbolId[]) ?? 'circle',
    difficulty,
    timeLimit: id.number('time', 10, 180) ?? preset.timeLimit,
    pass: id.number('pass', 20, 95) ?? preset.pass,
    flashes: id.number('flashes', 0, 20) ?? preset.flashes,
    fadeMs: id.has('blind') ? BLIND_FADE_MS : preset.fadeMs,
  };
}

const MODULUS = 2_147_483_647;
const ZONE_SIDES = [0.11, 0.085];
const ZONE_STEP = 0.03;
const FIELD_MARGIN = 0.02;
/** Close to the drawing, without touching it. */
const LEAST_CLEARANCE = 0.055;
const MOST_CLEARANCE = 0.1;
const LEAST_GAP = 0.05;

/** The same for a symbol every time; where fewer are wanted, the first ones. */
export function pickZones({ symbol, zoneCount }: Pick<FlickerLevel, 'symbol' | 'zoneCount'>): Zone[] {
  const zones = SYMBOLS[symbol].zones.slice(0, zoneCount);
  if (zones.length === zoneCount) return zones;
  for (const zone of generateZones(symbol)) {
    if (zones.length === zoneCount) break;
    if (!zones.some(taken => zonesNear(taken, zone, LEAST_GAP))) zones.push(zone);
  }
  return zones;
}

/** Every place beside the drawing where a zone could lie, shuffled. */
function generateZones(symbol: SymbolId): Zone[] {
  const lines = SYMBOLS[symbol].paths.flatMap(path => path.slice(1).map((to, i) => [path[i], to]));
  const isBeside = (zone: Zone) => {
    const [x, y, side] = zone;
    const reach = MOST_CLEARANCE + 0.71 * side;
    // What lies farther off makes no difference, and would take ten times as long to measure.
    const near = lines.filter(line => distanceToStrokes([x + side / 2, y + side / 2], [line]) <= reach);
    const clearance = near.length ? zoneClearance(zone, near) : Infinity;
    return clearance >= LEAST_CLEARANCE && clearance <= MOST_CLEARANCE;
  };
  let seed = 0;
  for (let i = 0; i < symbol.length; i++) seed = (31 * seed + symbol.charCodeAt(i)) % MODULUS;
  return ZONE_SIDES.flatMap(squares)
    .filter(isBeside)
    .map(zone => ({ zone, key: (seed = (16_807 * seed + 11) % MODULUS) }))
    .toSorted((one, other) => one.key - other.key)
    .map(({ zone }) => zone);
}

/** Row by row. */
function squares(side: number): Zone[] {
  const places: number[] = [];
  for (let at = FIELD_MARGIN; at + side <= 1 - FIELD_MARGIN; at += ZONE_STEP) places.push(at);
  return places.flatMap(y => places.map((x): Zone => [x, y, side, side]));
}
