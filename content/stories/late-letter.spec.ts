/** Sergeant Brandt's first chat may stay unread for long. Whenever he hears of the lamp, Mara's letter comes once. */
import { expect, it } from 'vitest';
import type { FeedBeat } from '../../src/engine/beats';
import type { DecisionOption } from '../../src/engine/story-format';
import { feedService, readBeat, rowsOf } from '../../src/engine/testing/feed-reader';
import { StoryPlayer } from '../../src/engine/testing/story-player';
import { testBackend } from '../../src/testing/backend';
import { shippedDocuments } from '../compile';

const DOCUMENTS = shippedDocuments();
/**
 * The two scenes that can bring the letter. Which of them does depends on how early the chat is
 * opened, and the test counts both together.
 */
const LETTERS = ['kst_letter', 'kst_lost_property'];

/** Speaks of the lamp, and otherwise says the first thing that comes to mind. */
const choose = (options: readonly DecisionOption[]) =>
  Math.max(options.findIndex(({ t }) => t!.startsWith("There's a light in the Kestrine.")), 0);

// In each row, `behind` is the scene after which `kst_routine` gets opened, and `by` is the one
// scene that must then have brought the letter.
it.each([
  { opened: 'at once', behind: 'kst_stranger', by: 'kst_letter' },
  { opened: 'after Corvin has written', behind: 'kst_welcome', by: 'kst_lost_property' },
  { opened: 'in chapter two', behind: 'kst_volume', by: 'kst_lost_property' },
  { opened: 'when Ilka has brought the letter', behind: 'kst_lost_property', by: 'kst_lost_property' },
  { opened: 'after the end', behind: 'kst_population', by: 'kst_lost_property' },
])('opened $opened, the letter is there once', async ({ behind, by }) => {
  const player = new StoryPlayer({ scenes: [], providers: testBackend({ documents: DOCUMENTS }).providers });
  const read: string[] = [];
  const open = async (isMeant: (beat: FeedBeat) => boolean) => {
    const beat = rowsOf('kst').find(isMeant);
    // False tells the loop below that nothing is left to open.
    if (!beat) return false;
    await readBeat(player, 'kst', beat, choose);
    read.push(beat.scn!);
    return true;
  };
  await feedService().getFeed('kst', true);
  while (await open(({ upcoming, scn }) => !!upcoming && scn !== 'kst_routine')) {
    if (read.at(-1) !== behind) continue;
    // By now the row that was passed over may lie on an older page, and `rowsOf` is searched only
    // once, so all earlier pages are loaded first.
    while (feedService().feeds['kst'].hasMoreBefore) await feedService().loadMoreBefore('kst');
    expect(await open(({ scn }) => scn === 'kst_routine')).toBe(true);
  }
  // If the scene in `behind` were never reached, `kst_routine` would stay closed and this would
  // fail.
  expect(read).toContain('kst_routine');
  expect(read).toContain('kst_population');
  // Comparing the whole list refuses a missing letter, the wrong one, both, and the same one
  // twice.
  expect(read.filter(scene => LETTERS.includes(scene))).toEqual([by]);
  expect(rowsOf('kst').filter(({ unread, contest }) => unread && !contest)).toEqual([]);
});
