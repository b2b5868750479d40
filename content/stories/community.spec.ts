/** Whatever readers choose, a story by players comes to its end. */
import { expect, it } from 'vitest';
import type { CommunityStoryEntry } from '../../src/community/records';
import type { DecisionOption, Scene } from '../../src/engine/story-format';
import { readFeed } from '../../src/engine/testing/feed-reader';
import { StoryPlayer } from '../../src/engine/testing/story-player';
import { testBackend } from '../../src/testing/backend';
import { shippedDocuments } from '../compile';

const DOCUMENTS = shippedDocuments();
const CARD = 'cugc/feeds/catalogue/';
/**
 * Bounds the loop if some option is never offered; the last check then names that option.
 */
const MOST_READERS = 40;

const stories = Object.entries(DOCUMENTS)
  .filter(([path]) => path.startsWith(CARD))
  .flatMap(([path, document]) => {
    const { lang, langs } = document as CommunityStoryEntry;
    // The language of writing and each translation are read as stories of their own.
    return [lang!, ...langs!].map(language => [path.slice(CARD.length), language] as const);
  });

it.each(stories)('%s in %s is read to its end, on each of its ways', async (id, language) => {
  const isOfStory = (path: string) => path.startsWith(`cugc/feeds/feeds/${id}/scenes/`) && path.endsWith(language);
  const scenes = Object.entries(DOCUMENTS).flatMap(([path, document]) => (isOfStory(path) ? (document as Scene) : []));
  const options = scenes.flatMap(({ messages }) => messages.flatMap(({ d, p }) => (d ? (p as DecisionOption[]) : [])));
  // Options are counted by their text, so two with the same wording share one count.
  const readersOf = new Map(options.map(({ t }) => [t, 0]));
  /** Each reader takes what the fewest have taken before. */
  const choose = (options: readonly DecisionOption[]) => {
    // `toSorted` leaves the offered list as it is, so `indexOf` still gives the place the player
    // sees. On equal counts the earlier option wins.
    const [rarest] = options.toSorted((one, other) => readersOf.get(one.t)! - readersOf.get(other.t)!);
    readersOf.set(rarest.t, readersOf.get(rarest.t)! + 1);
    return options.indexOf(rarest);
  };
  for (let reader = 0; reader < MOST_READERS && [...readersOf.values()].includes(0); reader++) {
    // Every reader starts with a new backend and player, so nothing one has chosen reaches the
    // next.
    const { providers } = testBackend({ documents: DOCUMENTS });
    const player = new StoryPlayer({ scenes: [], variables: { stt_lang: language }, providers });
    await readFeed(player, id, choose);
    const { variables } = await player.played();
    // Every scene has to be marked as complete in each run, not just once among all readers.
    const ended = scenes.filter(({ info }) => variables[`ech_${id}_${info.i}_cmp`]);
    expect(ended).toHaveLength(scenes.length);
  }
  expect([...readersOf].filter(([, readers]) => !readers)).toEqual([]);
});
