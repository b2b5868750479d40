/** A tiny story for two. One sits in the boat, the other holds the lamp, and each waits once for the other. */
import { DocumentsByPath } from '../../../testing/backend';
import { Scene, StoryboardInfo } from '../../story-format';
import { asks, says, sceneOf, to, when } from '../../testing/tiny-stories';

/**
 * Both halves use this contact; `personalize` fills in the name when a run makes its copy.
 */
const partner = { i: 'partner', n: '[partnername]', im: '[partnerpic]' };

/**
 * The half of lead "a". Its answer sets `co_side`, which is shared because of its "co_" beginning,
 * while `rowed` stays with this player. It then waits at "dark" for `co_lamp`. For a female
 * partner, `t_pf` takes the place of the text there.
 */
const boat = sceneOf(
  { i: 'duoa_lake', stb: 'duoa', s: true, n: [to('end')], sc: partner },
  says('The boat is loose.', { c: partner }),
  asks({
    'Row left': {
      n: [to('dark')],
      vars: [
        { key: 'co_side', val: 'left' },
        { key: 'rowed', val: true },
      ],
    },
  }),
  says('It is dark, and [partnername] has the lamp.', {
    i: 'dark',
    t_pf: 'It is dark, and she has the lamp.',
    n: [to('light', when('co_lamp', true)), to('rocks', when('co_lamp', 'out'))],
  } as object),
  says('There is the light!', { i: 'light', n: [to('end')] }),
  says('There are the rocks!', { i: 'rocks', n: [to('end')] }),
);

/**
 * The half of lead "b". It waits at its very first message until the boat has set `co_side`, and
 * its own answer then sets the `co_lamp` that the boat waits for. So neither half can be read to
 * its end alone.
 */
const shore = sceneOf(
  { i: 'duob_shore', stb: 'duob', s: true, n: [to('end')], sc: partner },
  says('You hold the lamp.', { n: [to('left', when('co_side', 'left')), to('right', when('co_side', 'right'))] }),
  says('They row left.', { i: 'left', n: [to('ask')] }),
  says('They row right.', { i: 'right', n: [to('ask')] }),
  asks(
    {
      'Light it': { n: [to('seen')], vars: [{ key: 'co_lamp', val: true }] },
      'Put it out': { n: [to('seen')], vars: [{ key: 'co_lamp', val: 'out' }] },
    },
    { i: 'ask' },
  ),
  says('They have seen it.', { i: 'seen', n: [to('end')] }),
);

function published(id: string, ...scenes: Scene[]): DocumentsByPath {
  const header: StoryboardInfo = { i: id, n: 'The lamp', epi: true, lang: 'EN', v: 1 };
  // Each scene lies under its own id: "duoa_lake" goes to
  // "episodes_EN/duoa/versions/40/scenes/duoa_lake".
  const places = scenes.map(scene => [`episodes_EN/${id}/versions/40/scenes/${scene.info.i}`, scene]);
  return { [`episodes_EN/${id}`]: header, ...Object.fromEntries(places) };
}

/**
 * The ids are the story "duo" plus a role, just as RunSeats puts a base together.
 */
export const DUO: DocumentsByPath = { ...published('duoa', boat), ...published('duob', shore) };
