/** The skeleton of a dialogue, and the patterns that come with the game. */
import { readdirSync, readFileSync } from 'node:fs';
import { describe, expect, it } from 'vitest';
import { choosePattern, patternSets, writePrompt, writeSequence } from './dialogue';
import { readLines } from './rewriting';

/**
 * The path is relative, so the tests must run from the root of the project.
 */
const FOLDER = 'src/assets/patterns';
/**
 * Some names stand in several sets, such as `triangle` under the weights 0 and 1. Without the set
 * they would be tested twice, and the comparison with the folder would fail.
 */
const NAMES = [...new Set(patternSets.flatMap(({ patterns }) => patterns))];

it('draws a pattern by weight, and none for what is no weight', () => {
  // Weight 1 has three patterns, so 0, 0.5 and 0.99 give the places 0, 1 (from 1.5) and 2 (from
  // 2.97).
  expect([0, 0.5, 0.99].map(chance => choosePattern('1', chance))).toEqual(['triangle', 'rhombus', 'longtriangle']);
  // Weights are compared as strings. As a number, the empty one would count as 0 and draw a
  // triangle.
  expect(['', '8', '-1', 'two'].map(weight => choosePattern(weight, 0))).toEqual(Array(4).fill(undefined));
});

it('reads lines with their weights', () => {
  // Only the first pair of brackets counts: what follows it is dropped. A line without brackets
  // keeps its place as an empty entry, while a blank line leaves none.
  expect(readLines('Tea? (2)\n\n It is late. ( 0 ) (sic)\nno weight')).toEqual([
    { text: 'Tea?', weight: '2' },
    { text: 'It is late.', weight: '0' },
    { text: '', weight: '' },
  ]);
});

it('leads from each pattern to the next, and leaves what the character says as it is', () => {
  const pattern = '#100\nNPC: "[Key Sentence]"\n=> go to #101\n\n#101\nPlayer: "?"\n=> go to [End of Pattern]\n';
  // Each of these would be changed if the text went in before the marks are replaced, and `$&`
  // would be filled in by a plain replacement string.
  const lines = [
    { text: 'It costs $& or #100, says NPC: [End of Pattern]', weight: '0' },
    { text: 'Yes', weight: '0' },
  ];
  // Ids are first made distinct for each line: #100 and #101 become #1100 and #1101, and the end
  // becomes #2100, which is also where the second pattern begins. Numbered as they are met, these
  // are 7000, 7001 and 7002. The last way out, 7004, names a line that nobody has written.
  expect(writeSequence(lines, [pattern, pattern], 'Ilka', 7000).split('\n')).toEqual([
    ...['#7000', 'Ilka: "It costs $& or #100, says NPC: [End of Pattern]"', '=> go to #7001', ''],
    ...['#7001', 'Player: "?"', '=> go to #7002', '', ''],
    ...['#7002', 'Ilka: "Yes"', '=> go to #7003', ''],
    ...['#7003', 'Player: "?"', '=> go to #7004', '', '', ''],
  ]);
  expect(writePrompt('Tea', 'Two cups.', '…\n\n')).toBe(
    'OUTLINE FOR CHAPTER “TEA":\n\nTwo cups.\n\nINCOMPLETE DIALOG OF "TEA":\n\n…\n\n\nCOMPLETE DIALOG OF "TEA":\n\n',
  );
});

describe('the patterns', () => {
  it('are those that can be drawn', () => {
    expect(readdirSync(FOLDER).sort()).toEqual(NAMES.map(name => `${name}.txt`).sort());
  });

  it.each(NAMES)('%s leads from its first line over the key sentence to its end, and misses no line', name => {
    const text = readFileSync(`${FOLDER}/${name}.txt`, 'utf8');
    const blocks = new Map(text.split('\n\n').map(block => [block.slice(0, 4), block]));
    const met = new Set<string>();
    // Walks each way to its end and carries along whether the key sentence was said on it. Nothing
    // stops at lines already met, as another way may reach them unsaid; so a pattern must not lead
    // in a circle.
    const follow = (id: string, hasSaidIt: boolean): void => {
      const block = blocks.get(id);
      expect(block, id).toBeDefined();
      met.add(id);
      const says = hasSaidIt || block!.includes('NPC: "[Key Sentence]"');
      const ways = [...block!.matchAll(/^=> go to (.*)$/gm)].map(([, way]) => way);
      expect(ways).toHaveLength(block!.match(/^(NPC|\(Option \d\) Player): ".+"$/gm)!.length);
      for (const way of ways) {
        if (way === '[End of Pattern]') expect(says, id).toBe(true);
        else follow(way, says);
      }
    };
    follow('#100', false);
    // The ids in the file are not sorted here, so its blocks must also stand in rising order.
    expect([...met].sort()).toEqual([...blocks.keys()]);
    // Two pieces mean one mark. `writeSequence` fills in only the first one it finds.
    expect(text.split('[Key Sentence]')).toHaveLength(2);
    expect(text.match(/#\d+/g)!.every(id => /^#1\d\d$/.test(id))).toBe(true);
  });
});
