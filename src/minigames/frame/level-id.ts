/**
 * Reads the parameters in a level's id, such as "ha1_4_flicker_spiral_easy_time40_1": a word stands for itself, a number
 * behind its name. Whatever a game does not ask for, it passes over; of two that contradict each other the later one counts.
 */
import { clamp } from '../../kit/clamp.ts';

export const DIFFICULTIES = ['easy', 'medium', 'hard', 'veryhard', 'nightmare'] as const;
export type Difficulty = (typeof DIFFICULTIES)[number];

export class LevelId {
  private readonly tokens: readonly string[];

  constructor(id: string | null | undefined) {
    this.tokens = (id ?? '').toLowerCase().split('_');
  }

  has(word: string): boolean {
    return this.tokens.includes(word);
  }

  /** Of the words that it may hold, the last one. */
  word<T extends string>(words: readonly T[]): T | undefined {
    return this.tokens.findLast((token): token is T => (words as readonly string[]).includes(token));
  }

  /** Never outside of its range. */
  number(name: string, least: number, most: number): number | undefined {
    const found = this.find(new RegExp(`^${name}(\\d+)$`));
    return found && clamp(Number(found[1]), least, most);
  }

  /** "grid3x4" has three columns and four rows. */
  grid(least: number, most: number): { columns: number; rows: number } | undefined {
    const found = this.find(/^grid(\d+)x(\d+)$/);
    return found && { columns: clamp(Number(found[1]), least, most), rows: clamp(Number(found[2]), least, most) };
  }

  private find(pattern: RegExp): RegExpExecArray | undefined {
    return this.tokens.map(token => pattern.exec(token)).findLast(match => match !== null) ?? undefined;
  }
}

/** The same level, one step harder, where its id names a difficulty. */
export function harder(id: string): string {
  const named = new RegExp(DIFFICULTIES.toSorted((one, other) => other.length - one.length).join('|'));
  return id.replace(named, name => {
    const next = DIFFICULTIES.indexOf(name as Difficulty) + 1;
    return DIFFICULTIES[Math.min(next, DIFFICULTIES.length - 1)];
  });
}
