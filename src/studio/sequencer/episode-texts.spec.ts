/*
 * Checks the text forms of an episode against whole expected strings, so each space and empty line
 * counts. One scene with messages goes through both `writeScene` and `writeSummary`. Bare scene
 * infos go through the walk of the storyboard, where order, circles and missing targets matter.
 * Both tests build their branches without conditions with the same small helper.
 */
import { expect, it } from 'vitest';
import type { Scene, SceneInfo } from '../../engine/story-format';
import { test_createStoryboardDoc, writeScene, writeSummary } from './episode-texts';

const ways = (...targets: string[]) => targets.map(n => ({ conds: [], n }));

it('writes a scene with its choices, variables and conditions from the first line to the last', () => {
  // The messages stand from last to first, as they are stored. "Du" and "You" both become the
  // player, a message without a contact becomes "Unknown", and a decision without options leaves
  // only its id.
  const scene: Scene = {
    info: {
      i: 'glz1_table',
      stb: 'glz1',
      t: 'Sorting table',
      d: 'Eleven bottles.',
      n: [
        {
          conds: [
            { key: 'a', val: 'true', equ: true },
            { key: 'b', val: '3' },
          ],
          n: 'glz1_beach',
        },
        ...ways('end'),
      ],
    },
    messages: [
      { i: '4', scn: 'glz1_table', d: true },
      { i: '3', scn: 'glz1_table', t: 'Far away', n: ways('end') },
      {
        i: '2',
        scn: 'glz1_table',
        d: true,
        p: [
          { c: { i: 'user', n: 'Du' }, t: 'Open', vars: [{ key: 'a', val: 'true' }], n: ways('3') },
          { c: { i: 'user', n: 'You' }, t: 'Wait', n: ways('end') },
        ],
      },
      { i: '1', scn: 'glz1_table', c: { i: 'sol', n: 'Sol' }, t: 'For you.', n: ways('2') },
    ],
  };
  expect(writeScene(scene)).toBe(`ID: glz1_table
TITLE: Sorting table
TEASER: Eleven bottles.

MESSAGES: 

#1
Sol: "For you."
=> go to #2

#2
(Option 1) Player: "Open"
-> set variable "a" to "true"
=> go to #3
(Option 2) Player: "Wait"
=> go to #end

#3
Unknown: "Far away"
=> go to #end

#4

`);
  // The second condition has no `equ`, which reads as "not equal".
  expect(writeSummary([scene])).toBe(`SCENE-ID: glz1_table
SCENE-TITLE: Sorting table
SCENE-TEASER: Eleven bottles.
FULL SCENE FILE: scene__glz1_table__DE.txt
=> next scene is glz1_beach if variable "a" is equal to "true" and if variable "b" is not equal to "3"
=> next scene is end

`);
});

it('follows the storyboard from its start, and writes each scene once', () => {
  const scene = (i: string, ...targets: string[]): SceneInfo => ({ i, stb: 'glz1', n: ways(...targets) });
  const scenes = [
    scene('c', 'a', 'end'),
    { ...scene('a', 'b', 'c'), s: true },
    scene('b', 'c', ''),
    scene('lost', 'a'),
  ];
  // The walk begins at `a`, which has the mark `s`, though `c` stands first. The empty target of
  // `b` is dropped, `end` is named but gets no block, and `lost` is missing because no way leads
  // there.
  expect(test_createStoryboardDoc(scenes)).toBe('#a\n???\n=> #b || #c\n\n#b\n???\n=> #c\n\n#c\n???\n=> #a || #end\n\n');
  expect(test_createStoryboardDoc([scene('a', 'b')])).toBe('');
});
