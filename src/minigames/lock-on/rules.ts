/** The rules of lock-on: rings turn, and each is locked by a tap while its target passes the mark at the top. */
import { Difficulty, DIFFICULTIES, LevelId } from '../frame/level-id.ts';

export interface LockOnPreset {
  rings: number;
  /** Of the outermost ring, in turns a second. */
  speed: number;
  /** How wide the outermost ring can be hit, in degrees. */
  zone: number;
  /** By what part of itself the speed swings. */
  wobble: number;
  /** How readily a ring turns back. */
  flip: number;
}

export interface LockOnLevel extends LockOnPreset {
  id: string;
  difficulty: Difficulty;
  /** 0 to 4. */
  tier: number;
  /** With so many the run is lost. */
  misses: number;
}

export type LockOnLook = 'hack' | 'safe' | 'occult';

export const PRESETS: Readonly<Record<Difficulty, LockOnPreset>> = {
  easy: { rings: 3, speed: 0.3, zone: 34, wobble: 0, flip: 0 },
  medium: { rings: 4, speed: 0.38, zone: 28, wobble: 0, flip: 0 },
  hard: { rings: 4, speed: 0.46, zone: 24, wobble: 0.18, flip: 0 },
  veryhard: { rings: 5, speed: 0.54, zone: 20, wobble: 0.3, flip: 0 },
  nightmare: { rings: 6, speed: 0.6, zone: 17, wobble: 0.32, flip: 0.4 },
};

export const TUTORIAL_PARAMS: LockOnLevel = {
  id: 'tutorial',
  difficulty: 'easy',
  tier: 0,
  rings: 1,
  speed: 0.2,
  zone: 48,
  wobble: 0,
  flip: 0,
  misses: 99,
};

const THEME_BY_TYPE: Readonly<Record<string, LockOnLook>> = {
  lockon_hack: 'hack',
  lockon_safe: 'safe',
  lockon_occult: 'occult',
};

export function themeForType(type: string | null): LockOnLook {
  return type && Object.hasOwn(THEME_BY_TYPE, type) ? THEME_BY_TYPE[type] : 'hack';
}

export function parseLevelId(given: string | null): LockOnLevel {
  const id = (given || 'lockon_easy').trim().toLowerCase();
  const tokens = new LevelId(id);
  const difficulty = tokens.word(DIFFICULTIES) ?? 'easy';
  const preset = PRESETS[difficulty];
  return {
    ...preset,
    id,
    difficulty,
    tier: DIFFICULTIES.indexOf(difficulty),
    misses: tokens.number('misses', 1, 5) ?? 3,
    rings: tokens.number('rings', 2, 7) ?? preset.rings,
  };
}

export function starsFor(misses: number): number {
  return Math.max(1, 3 - misses);
}
