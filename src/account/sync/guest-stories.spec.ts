/** A story that guests read on a tablet which somebody else has left goes on as they have read it, wherever they sign in. */
import { afterEach } from 'vitest';
import { FeedRuns } from '../../engine/feed-runs';
import { testBackend, TestBackend } from '../../testing/backend';
import { ChatReader, decides, leaves } from '../testing/chat-reader';
import { DECISIONS, PIER, STORY } from '../testing/old-chats';
import { BEA, Phone } from '../testing/phone';
import { UserService } from '../user';

type Act = (phone: Phone) => Promise<unknown>;

/**
 * An answer is handed to the reader for one chat. After `yes` the chat's decision is held as true,
 * after `no` as false, so the expected lists below show whose reading has won.
 */
const yes = decides(...DECISIONS);
const no = () => 1;
/**
 * Lines up with DECISIONS by index: the first decision falls in chat100, the second in chat200.
 * `found` relies on that pairing.
 */
const CHATS = DECISIONS.map((_, n) => `${STORY}_chat${n + 1}00`);

/** Reads the next chats, one with each answer. */
const reads =
  (...answers: (typeof yes)[]): Act =>
  async phone => {
    // One after another, since which chat is offered next depends on the one just read. A new
    // reader asks afresh each time and takes the first offer.
    for (const answer of answers) {
      const reader = new ChatReader(phone);
      const [next] = await reader.offered(STORY);
      await reader.read(STORY, next, answer);
    }
  };
const beginsAnew: Act = phone => new ChatReader(phone).beginAnew(STORY);
const readsOnceMore: Act = phone => new ChatReader(phone).readOnceMore(STORY);

const phones: Phone[] = [];
// Imports still under way finish while the phones are there to serve them. `splice(0)` also
// empties the list, so the next test does not end these phones again.
afterEach(async () => {
  await vi.dynamicImportSettled();
  for (const phone of phones.splice(0)) phone.end();
});

function setUp(): TestBackend {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  return testBackend({ documents: PIER });
}

/**
 * The check matters: were the sign-out refused, what the guest does next would count as the first
 * player's own reading.
 */
async function leave(tablet: Phone): Promise<void> {
  expect(await tablet.signOut()).toBe(true);
  await tablet.settled();
}

async function play(phone: Phone, acts: readonly Act[]): Promise<void> {
  for (const act of acts) {
    await act(phone);
    await phone.settled();
  }
}

/** By chat, as far as the player has come: what they have decided, or "open" for one that they have not read to its end. */
async function found(phone: Phone): Promise<unknown[]> {
  // Started anew, so that the answer comes from what was kept and not from what a screen still
  // remembers.
  await phone.start();
  await phone.settled();
  const [progress, ...decided] = await phone.held(`sys_prog_${STORY}`, ...DECISIONS);
  const runs = phone.get(FeedRuns);
  const hasEnded = await Promise.all(CHATS.map(async chat => (await runs.of(STORY, chat)).hasEnded(chat)));
  const offered = await new ChatReader(phone).offered(STORY);
  // Progress counts in hundreds: 200 means that two chats are reached. Without any progress it is
  // null, which gives 0 and an empty list.
  const reached = CHATS.slice(0, Number(progress) / 100);
  // At 200 with chat200 ended, chat300 must be offered; with chat200 still open, nothing. With
  // nothing reached, the index is -1, no chat counts as open, and chat100 is expected.
  expect(offered).toEqual(hasEnded[reached.length - 1] === false ? [] : CHATS.slice(reached.length).slice(0, 1));
  return reached.map((_, n) => (hasEnded[n] ? decided[n] : 'open'));
}

interface Case {
  ada?: Act[];
  guest: Act[];
  /** On a phone of her own. Without it, the guest signs up. */
  bea?: Act[];
  finds: unknown[];
}

const three = reads(yes, yes, yes);

// Between guest and account, whoever has come further in the current run wins whole, without
// mixing answers: two chats of the guest beat one of the account, and one loses to two. At the
// same chat, having ended it beats having opened it. What the account read before it began anew
// does not count.
it.each<[string, Case]>([
  ['begun anew', { ada: [three], guest: [beginsAnew, reads(no)], finds: [false] }],
  [
    'which the player before had begun anew',
    { ada: [three, beginsAnew, reads(yes)], guest: [reads(no, no)], finds: [true, false, false] },
  ],
  ['of which they have read a single chat', { ada: [three], guest: [reads(no)], finds: [] }],
  ['read once more from its start', { ada: [three], guest: [readsOnceMore, reads(no, no)], finds: [false, false] }],
  [
    'begun anew, where the account has read less',
    { ada: [three], guest: [beginsAnew, reads(no, no)], bea: [reads(yes)], finds: [false, false] },
  ],
  [
    'begun anew, where the account has read more',
    { ada: [three], guest: [beginsAnew, reads(no)], bea: [reads(yes, yes)], finds: [true, true] },
  ],
  [
    'of which the account has only opened the last chat',
    { ada: [three], guest: [beginsAnew, reads(no, yes)], bea: [reads(yes, leaves)], finds: [false, true] },
  ],
  [
    'which the account has begun anew itself',
    { guest: [reads(no, no)], bea: [three, beginsAnew, reads(yes)], finds: [false, false] },
  ],
])('a guest goes on with a story %s', async (_, { ada = [], guest, bea, finds }) => {
  const backend = setUp();
  const tablet = await Phone.first(backend, { usr_name: 'Ada' });
  const phone = await Phone.first(backend, { usr_name: 'Bea' }, BEA);
  phones.push(tablet, phone);
  await play(tablet, ada);
  await leave(tablet);
  await play(tablet, guest);
  await play(phone, bea ?? []);
  // The guest's reading meets an account with a place of its own, or a new one that has none.
  if (bea) await tablet.signIn(BEA);
  else await tablet.get(UserService).signUpWithPassword('cleo@example.com', 'reed+river');
  await tablet.settled();
  expect(await found(tablet)).toEqual(finds);
  // Her own phone must agree, which shows that the result has reached the account.
  if (bea) expect(await found(phone)).toEqual(finds);
});

// Here both sides belong to the same player, so beginning anew as a guest is a decision of theirs:
// it wins even where their phone has meanwhile read a fourth chat on from the old three.
it.each<[string, { before?: Act[]; phone: Act[]; guest: Act[]; finds: unknown[] }]>([
  ['begun the story anew', { before: [three], phone: [reads(yes)], guest: [beginsAnew, reads(no)], finds: [false] }],
  [
    'begun anew what was only opened on their phone',
    { phone: [reads(leaves)], guest: [beginsAnew, reads(yes)], finds: [true] },
  ],
  ['read what was only opened on their phone', { phone: [reads(leaves)], guest: [reads(yes)], finds: [true] }],
  [
    'read on in what was begun anew on their phone',
    { before: [three], phone: [beginsAnew, reads(no)], guest: [reads(yes)], finds: [false] },
  ],
])('who comes back and has, as a guest, %s, finds their answers', async (_, { before = [], phone, guest, finds }) => {
  const backend = setUp();
  const tablet = await Phone.first(backend, { usr_name: 'Ada' });
  await play(tablet, before);
  // Joins after `before` was played, so both devices start out from the same place, and plays on
  // once the tablet is signed out.
  const own = await Phone.next(backend);
  phones.push(tablet, own);
  await leave(tablet);
  await play(own, phone);
  await play(tablet, guest);
  await tablet.signIn();
  await tablet.settled();
  for (const each of [tablet, own]) expect(await found(each)).toEqual(finds);
});
