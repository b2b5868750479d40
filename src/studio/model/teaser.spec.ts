/*
 * Follows one small scene from its start to its first fork and checks which lines teaserOf counts
 * and which texts it joins.
 */
import { expect, it } from 'vitest';
import { aScene, asks, says, to, when } from '../../engine/testing/tiny-stories';
import { teaserOf } from './teaser';

it('tells what every reader hears before the first decision, and no names of files', () => {
  const { messages } = aScene(
    says('...', { sys: true }),
    says('Look!'),
    says('IMG: kst_boat', { img: true, imgId: 'kst_boat' }),
    says('AUDIO: waves --- Waves --- Listen', { aud: true }),
    says('There it is.', { n: [to('m6', when('seen', true)), to('m6', when('seen', false))] }),
    says('It leaks.', { n: [to('m7', when('brave', true)), to('m8', when('brave', false))] }),
    says('Jump in!'),
    asks({ Yes: 'end' }),
  );
  // Both links of the fifth line lead to m6, so the way goes on; the sixth parts to m7 and m8 and
  // is the last one counted. The '...', picture and audio lines count but add no text.
  expect(teaserOf(messages)).toEqual({ txt: 'Look! There it is. It leaks. ', msgs: 6 });
});
