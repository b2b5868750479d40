/** Lines of one chat as the scene editor keeps them, with which players go on. */
import type { StudioItem } from '../../src/studio/records.ts';

const FIRST_ID = 1_001;

/** In one language: a second one would stand in for the author's when their scene is published. */
export function toStudioLines(lines: readonly { readonly by: string; readonly text: string }[]): StudioItem[] {
  return lines.map(({ by, text }, place) => ({
    i: String(FIRST_ID + place), spl: false, c: by, m: text, ath: null,
    n: place < lines.length - 1 ? String(FIRST_ID + place + 1) : 'end',
    ...(!place && { frs: true }),
  }));
}
