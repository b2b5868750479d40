/** The stories that come with the game, read from their first beat to their last. */
import { shippedDocuments } from '../../content/compile';
import { testBackend } from '../testing/backend';
import { StoredBeat } from './beats';
import { DecisionOption } from './story-format';
import { feedService, readFeed, rowsOf } from './testing/feed-reader';
import { StoryPlayer } from './testing/story-player';

const DOCUMENTS = shippedDocuments();

/**
 * The released beats of a segment in the order of their prog, without those of contests: the
 * sequence that a reading is measured against.
 */
function beatsOf(segment: string): StoredBeat[] {
  const released = Object.entries<object>(DOCUMENTS).filter(([path]) =>
    path.startsWith(`feed/${segment}/beats/public/EN/`),
  );
  const beats = released.map(([, beat]) => beat as StoredBeat).filter(({ contest }) => !contest);
  return beats.sort((earlier, later) => earlier.prog - later.prog);
}

/** Chooses what sets one of these variables, and otherwise the first answer or the last. */
function inclinedTo(wanted: readonly string[], otherwise: 'first' | 'last') {
  return (options: readonly DecisionOption[]) => {
    // The first option that sets a wanted variable wins, even when a later one sets another.
    // Options without vars are passed over.
    const preferred = options.findIndex(({ vars = [] }) => vars.some(({ key }) => wanted.includes(key)));
    // 0 is a valid choice, so only -1 falls through to the first or last answer.
    if (preferred >= 0) return preferred;
    return otherwise === 'first' ? 0 : options.length - 1;
  };
}

/**
 * One way through a story. unread names the scenes that these choices leave closed; feedId and
 * segment fall back to "kst".
 */
interface Reading {
  story: string;
  choose: (options: readonly DecisionOption[]) => number;
  unread: readonly string[];
  feedId?: string;
  segment?: string;
}

/**
 * The feed and its segment have different names here. No choice closes a beat, so unread is empty.
 */
const MURMURWELL = { feedId: 'shb', segment: 'shb2', unread: [] };

it.each<Reading>([
  {
    story: 'Kestrine, openly and to the lamp',
    choose: inclinedTo(['kst_honest', 'kst_told_brandt', 'kst_held_tobin', 'kst_lamp'], 'first'),
    unread: ['kst_stranger', 'kst_oars', 'kst_lost_property', 'kst_wheel'],
  },
  {
    story: 'Kestrine, with secrets and to the sluice',
    choose: inclinedTo(['kst_lied', 'kst_sent_tobin', 'kst_corvin_listens', 'kst_told_tobin', 'kst_sluice'], 'last'),
    unread: ['kst_routine', 'kst_curtains', 'kst_letter', 'kst_light'],
  },
  {
    story: 'Kestrine, with as few words as possible',
    choose: inclinedTo([], 'last'),
    unread: ['kst_stranger', 'kst_curtains', 'kst_letter', 'kst_wheel'],
  },
  { story: 'Murmurwell', ...MURMURWELL, choose: inclinedTo([], 'first') },
  {
    story: 'Murmurwell, told on foot',
    ...MURMURWELL,
    choose: inclinedTo(['shb_kind', 'shb_told_ottilie', 'shb_fetched'], 'last'),
  },
])('$story', async ({ feedId = 'kst', segment = 'kst', choose, unread }) => {
  // No scenes are passed in; the player has to find them in the shipped documents.
  const player = new StoryPlayer({ scenes: [], providers: testBackend({ documents: DOCUMENTS }).providers });
  const beats = beatsOf(segment);
  const read = await readFeed(player, feedId, choose, ({ i }) => !unread.includes(i));
  // Compares the order as well: a beat that is skipped, repeated or read too early fails, and so
  // does one from unread that opens after all.
  expect(read).toEqual(beats.map(({ i }) => i).filter(i => !unread.includes(i)));
  // Nothing is promised behind the last chat.
  expect(feedService().feeds[feedId]).toMatchObject({ atCliff: false, progress: beats.at(-1)!.prog, failure: null });

  const rows = rowsOf(feedId).filter(({ contest }) => !contest);
  // A set drops duplicates, so equal sizes mean that no contact has two rows.
  expect(new Set(rows.map(({ cid }) => cid)).size).toBe(rows.length);
  // Collects the rows with something unread or without a last text, so a failure shows which ones
  // they are.
  expect(rows.filter(({ unreadCount, lastTxt }) => unreadCount || !lastTxt)).toEqual([]);
  const { variables } = await player.played();
  // Being listed as read is not enough: each of these scenes must also have left its _cmp mark.
  expect(read.filter(sceneId => !variables[`ech_${sceneId}_cmp`])).toEqual([]);
});
