/*
 * Checks how beats become rows, without Angular: small made-up beats go through `listedBeats`,
 * `runningBeat` and `toRow`, and the plain objects that come out are compared. The helpers fill in
 * what a test does not care about, so each test names only the fields it turns on.
 */
import { FeedBeat } from '../engine/beats';
import { ChatRow, listedBeats, PairRow, runningBeat, toRow } from './feed-rows';

const FEED = { avatars: { tobin: 'tobin_fog.jpg' }, showAllChats: false };
/**
 * A shown, unresolved chat by default; later fields override these.
 */
const aBeat = (more: Partial<FeedBeat>) => ({ i: 'a', prog: 100, show: true, cid: 'tobin', ...more }) as FeedBeat;
const aChat = (more: Partial<FeedBeat>, feed = FEED) => toRow(aBeat(more), feed) as ChatRow;

it('draws alternatives as one row until all of them have begun', () => {
  const [first, second] = [aBeat({ i: 'a', altGroupHead: true }), aBeat({ i: 'b', altGroupHead: false })];
  const group = [first, second];
  // Both beats point to the same array, and they are changed in place, so what a test sets on
  // `second` shows up in the next call of `rows`.
  for (const beat of group) Object.assign(beat, { alt: true, altMembers: group, altState: 'free', altResolved: false });
  const all = [aBeat({ i: 'c' }), ...group, aBeat({ i: 'd', show: false })];
  const rows = () => listedBeats(all).map(beat => toRow(beat, FEED));

  // One chat has begun, but the group is not resolved, so it stays a single row under the id of
  // its head. The hidden 'd' gets no row.
  second.altState = 'chosen';
  expect(rows()).toMatchObject([
    { kind: 'chat', id: 'c' },
    {
      kind: 'pair',
      id: 'a',
      cards: [
        { id: 'a', isChosen: false },
        { id: 'b', isChosen: true },
      ],
    },
  ]);

  // Once resolved, a beat no longer counts as an open alternative, so 'b' is listed by itself
  // although it is not the head.
  for (const beat of group) beat.altResolved = true;
  expect(rows().map(({ kind, id }) => kind + id)).toEqual(['chatc', 'chata', 'chatb']);
});

it('says the last line and who said it, or what the chat begins with', () => {
  const began = { txt: 'hi', lastTxt: 'bye', lastSender: 'You' };
  expect(aChat(began)).toMatchObject({ sender: 'You', text: 'bye', picture: '/media/contacts/tobin_fog.jpg' });
  // Without a last line the sender has to go as well, or 'You' would seem to have said the opening
  // text.
  expect(aChat({ ...began, lastTxt: null })).toMatchObject({ sender: '', text: 'hi' });
});

// The columns after the name are the beat, `showAllChats`, the lines that wait and the end. A chat
// to come counts all its 4 messages, though none is unread.
it.each([
  ['a chat to come', { upcoming: true, msgs: 4, unreadCount: 0 }, false, 4, 'chevron'],
  ['an unread chat', { msgs: 4, unreadCount: 2 }, false, 2, 'chevron'],
  ['a read chat', { nr: 7, unreadCount: 0 }, false, 0, 'chevron'],
  ['a read chat among all', { nr: 7, unreadCount: 0 }, true, 0, 7],
  ['one without a number', { unreadCount: 0 }, true, 0, null],
])('shows how many lines wait, or what else stands at the end: %s', (_, beat, showAllChats, waiting, end) => {
  expect(aChat(beat, { ...FEED, showAllChats })).toMatchObject({ waiting, end });
});

it('lights the chat in which the story goes on', () => {
  // Hidden, upcoming and waiting: the three together make `runningBeat` look for a chat under way.
  const next = aBeat({ i: 'next', upcoming: true, waiting: true, show: false });
  const pair = ['a', 'b'].map(i => aBeat({ i, active: true, alt: true, altState: 'free' }));
  for (const beat of pair) beat.altMembers = pair;
  const before = aBeat({ i: 'before', active: true });
  const lit = (beats: FeedBeat[]) =>
    beats
      .map(beat => toRow(beat, FEED, runningBeat(beats)) as ChatRow | PairRow)
      .flatMap((row): { id: string; isCurrent: boolean }[] => (row.kind === 'pair' ? [...row.cards] : [row]))
      .filter(({ isCurrent }) => isCurrent)
      .map(({ id }) => id);

  expect(lit([next, before])).toEqual(['before']);
  // When the next chat is already shown, nothing waits for an end, so no chat is lit.
  expect(lit([{ ...next, waiting: false, show: true }, before])).toEqual([]);
  // The first active beat wins over 'before', and with no choice made both cards of its pair are
  // lit.
  expect(lit([next, pair[0], before])).toEqual(['a', 'b']);
  pair[1].altState = 'chosen';
  // The running beat is still 'a', but a choice moves the light to the chosen card alone.
  expect(lit([next, pair[0], before])).toEqual(['b']);
});

it('gives a contest its title, and each machine its look', () => {
  // The title `t` goes before the name `n`.
  expect(toRow(aBeat({ contest: true, n: 'Ilka', t: 'Write!' }), FEED)).toMatchObject({
    kind: 'contest',
    title: 'Write!',
  });
  // The marks can overlap, and the first match counts: `hck` before `srv` before `stt`.
  expect([{ hck: true, srv: true }, { srv: true, stt: true }, { stt: true }, {}].map(beat => aChat(beat).look)).toEqual(
    ['HACKITEM', 'SRVITEM', 'TRANSCRIPTITEM', ''],
  );
});
