/**
 * Makes the skeleton of a dialogue: each key line stands in a pattern that fits its weight, and each pattern leads to the
 * next one. In a pattern file "#" and three digits name a line, "NPC:" opens one of the character, and marks in brackets
 * stand where the key line and the way out go.
 */
import type { CharacterLine } from './rewriting';

const LARGE = ['diamond', 'acorn', 'portal'];

export const patternSets = [
  { weight: 0, patterns: ['triangle'] },
  { weight: 1, patterns: ['triangle', 'rhombus', 'longtriangle'] },
  { weight: 2, patterns: ['eardrop', 'phallus', 'dropear', 'house'] },
  { weight: 3, patterns: ['kite', 'eyelet', 'drooop', 'rhomboid'] },
  { weight: 4, patterns: ['tower', 'pyramid', 'bear'] },
  { weight: 5, patterns: LARGE },
  { weight: 6, patterns: LARGE },
  { weight: 7, patterns: LARGE },
];

/** Undefined for what is no weight. `chance` lies between 0 and 1. */
export function choosePattern(weight: string, chance: number): string | undefined {
  const patterns = patternSets.find(set => String(set.weight) === weight)?.patterns;
  return patterns?.[Math.floor(chance * patterns.length)];
}

/** `patterns`: the text of the pattern of each line. New ids begin at `firstId`. */
export function writeSequence(
  lines: readonly CharacterLine[],
  patterns: readonly string[],
  contactName: string,
  firstId: number,
): string {
  const ids = new Map<string, string>();
  const renew = (id: string) => {
    if (!ids.has(id)) ids.set(id, `#${firstId + ids.size}`);
    return ids.get(id)!;
  };
  return lines
    .map(({ text }, place) =>
      patterns[place]
        .replaceAll('#', `#${place + 1}`)
        .replaceAll('[End of Pattern]', `#${place + 2}100`)
        .replace(/#\d+/g, renew)
        .replaceAll('NPC:', () => `${contactName}:`)
        // The last, as what it says is no mark.
        .replace('[Key Sentence]', () => text),
    )
    .map(part => `${part}\n\n`)
    .join('');
}

export function writePrompt(title: string, outline: string, sequence: string): string {
  const chapter = title.toUpperCase();
  return (
    `OUTLINE FOR CHAPTER “${chapter}":\n\n${outline}\n\n` +
    `INCOMPLETE DIALOG OF "${chapter}":\n\n${sequence}\n` +
    `COMPLETE DIALOG OF "${chapter}":\n\n`
  );
}
