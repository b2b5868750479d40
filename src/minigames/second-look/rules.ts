/** What a level of second look is made of, which changes a run shows, and which of them a tap finds. */
import { DIFFICULTIES, LevelId, type Difficulty } from '../frame/level-id';
import { shuffled, type Chance } from '../frame/seeds';
import type { Rectangle, SecondLookPhoto, SecondLookSpot } from './photo';
import { PHOTOS } from './photos';

export { DIFFICULTIES };

/** How many changes are drawn from each tier. */
type Mix = [easilySeen: number, seen: number, hardlySeen: number];

export interface SecondLookPreset {
  mix: Readonly<Mix>;
  /** How often the print may be turned over. */
  flips: number;
  /** Seconds for which the original is seen. */
  peek: number;
}

export const PRESETS: Readonly<Record<Difficulty, SecondLookPreset>> = {
  easy: { mix: [2, 1, 0], flips: 8, peek: 4 },
  medium: { mix: [1, 2, 1], flips: 6, peek: 3.5 },
  hard: { mix: [1, 2, 2], flips: 5, peek: 3 },
  veryhard: { mix: [0, 3, 3], flips: 4, peek: 2.5 },
  nightmare: { mix: [1, 3, 3], flips: 3, peek: 2 },
};

export interface SecondLookLevel {
  id: string;
  photo: string;
  difficulty: Difficulty;
  mix: Mix;
  flips: number;
  peek: number;
  /** With so many wrong taps the level is lost. */
  misses: number;
}

const FIRST_LEVEL = 'secondlook_easy';
const MISSES = 3;
/** How far beside a change a tap may be, in widths of the photograph. */
const TOLERANCE = 0.04;

export function parseLevelId(levelId?: string | null): SecondLookLevel {
  const id = (levelId || FIRST_LEVEL).trim().toLowerCase();
  const words = new LevelId(id);
  const photos = Object.keys(PHOTOS);
  const difficulty = words.word(DIFFICULTIES) ?? 'easy';
  const { mix, flips, peek } = PRESETS[difficulty];
  return {
    id,
    photo: words.word(photos) ?? photos[0],
    difficulty,
    mix: [...mix],
    flips: words.number('flips', 1, 12) ?? flips,
    peek,
    misses: words.number('misses', 1, 5) ?? MISSES,
  };
}

/** The same photograph, one step harder. */
export function harderLevel({ id, difficulty }: SecondLookLevel): SecondLookLevel {
  const next = DIFFICULTIES[DIFFICULTIES.indexOf(difficulty) + 1] ?? difficulty;
  return parseLevelId(id.includes(difficulty) ? id.replace(difficulty, next) : `${id}_${next}`);
}

/** Photographs with key changes may show more. */
export function changesFor(difficulty: Difficulty): number {
  return PRESETS[difficulty].mix.reduce((sum, count) => sum + count, 0);
}

export function starsFor(misses: number): number {
  return Math.max(1, 3 - misses);
}

/** The key changes count towards their tiers. */
export function chooseChanges({ spots }: SecondLookPhoto, mix: Readonly<Mix>, chance: Chance): SecondLookSpot[] {
  const keys = spots.filter(({ key }) => key);
  const others = mix.flatMap((count, tier) => {
    const isOfTier = ({ lv }: SecondLookSpot) => lv === tier + 1;
    const wanted = count - keys.filter(isOfTier).length;
    const free = spots.filter(spot => !spot.key && isOfTier(spot));
    return shuffled(free, chance).slice(0, Math.max(0, wanted));
  });
  return [...keys, ...others];
}

/** The change nearest to a tap; none when the tap is too far from all. */
export function changeAt(
  x: number,
  y: number,
  spots: readonly SecondLookSpot[],
  { w }: SecondLookPhoto,
): SecondLookSpot | null {
  let nearest: SecondLookSpot | null = null;
  let least = Infinity;
  for (const spot of spots) {
    const distance = Math.min(...[spot.box, ...(spot.more ?? [])].map(part => distanceTo(part, x, y)));
    if (distance < least) [nearest, least] = [spot, distance];
  }
  return least <= TOLERANCE * w ? nearest : null;
}

function distanceTo([x1, y1, x2, y2]: Rectangle, x: number, y: number): number {
  return Math.hypot(Math.max(x1 - x, 0, x - x2), Math.max(y1 - y, 0, y - y2));
}
