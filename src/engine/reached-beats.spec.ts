/*
 * Checks which beats of a feed count, which one comes next and which get a row, on small feeds
 * written out by hand. The state of a player is a plain table of variables and echoes, which a
 * helper turns into the callbacks that the feed code asks. The visible result is condensed into
 * one string, so that order, the next beat and unread counts are compared at once. Tests that need
 * single fields, such as the groups or the cliff, look at the list of beats itself.
 */
import { ENGLISH } from '../localization/english';
import { isAtCliff, processFeed } from './reached-beats';
import { FeedCondition, StoredBeat } from './beats';
import { EchoRegistryEntry } from './story';
import { VarValue } from './story-format';

/** `beat(300, 'tobin')` opens the scene "s300" with that contact. */
function beat(prog: number, cid?: string, more: Partial<StoredBeat> = {}): StoredBeat {
  // The position also makes the id, so beats in one place need ids of their own through the last
  // argument, which wins over the defaults. The 3 messages are the 3 that an unread row shows.
  return { i: `s${prog}`, scn: `s${prog}`, prog, cid, n: cid, pic: `${cid}.jpg`, msgs: 3, ...more };
}

/**
 * What a test leaves out describes a player at the very start: progress 0, no variables and no
 * echoes.
 */
interface Reader {
  progress?: number;
  showAllChats?: boolean;
  variables?: Record<string, VarValue>;
  echoes?: Record<string, Partial<EchoRegistryEntry>>;
}

function list(
  beats: readonly StoredBeat[],
  { progress = 0, showAllChats = false, variables = {}, echoes = {} }: Reader,
) {
  return processFeed(beats, {
    feedId: 'tale',
    progress,
    showAllChats,
    texts: ENGLISH,
    sceneOf: ({ scn, i }) => scn ?? i,
    // Conditions and marks read the same table here, and a key that is not in it gives null.
    variable: key => variables[key] ?? null,
    asked: key => variables[key] ?? null,
    // Without an entry the device has no echo of the scene, which is how the cases with another
    // phone are set up.
    echo: id => echoes[id] as EchoRegistryEntry | undefined,
    // There is a last line for any scene, even one that was not started, so a row without text
    // shows that the feed code held it back.
    lastLine: id => ({ at: 50, u: false, ci: 'tobin', cn: 'Tobin', t: `last of ${id}` }),
  });
}

/** What has a row, the newest first: "s300 next, s200 3, s100". */
function rows(beats: readonly StoredBeat[], reader: Reader): string {
  // A next beat that still waits is marked as upcoming but has no row, so it does not appear in
  // the string.
  const shown = list(beats, reader).beats.filter(({ show }) => show);
  return shown
    .map(({ i, upcoming, unreadCount }) => `${i}${upcoming ? ' next' : ''}${unreadCount ? ` ${unreadCount}` : ''}`)
    .join(', ');
}

/** Scenes that were played to their end, and others that were only started. */
function played(ended: readonly number[], started: readonly number[] = []): Record<string, boolean> {
  // An end implies a start: `played([100], [200])` sets ech_s100_std, ech_s100_cmp and
  // ech_s200_std.
  const marks = ended.flatMap(prog => [`ech_s${prog}_std`, `ech_s${prog}_cmp`]);
  return Object.fromEntries([...marks, ...started.map(prog => `ech_s${prog}_std`)].map(key => [key, true]));
}

describe('the conditions of a beat', () => {
  const set = (k: string, v: unknown = true): FeedCondition => ({ k, v });
  const variables = { a: true, b: 'x', no: false, zero: 0, text: 'false', empty: '' };

  // A plain list needs all its conditions, while under "any" one group that holds is enough. An
  // empty group holds, but no groups at all do not. An unset variable, 0 and the text "false" all
  // match false.
  it.each<[StoredBeat['conds'], boolean]>([
    [undefined, true],
    [[], true],
    [[set('a'), set('b')], true],
    [[set('a'), set('c')], false],
    [[set('c', false), set('no', false), set('zero', 'false'), set('text', false), { k: 'empty' }], true],
    [[set('a', 'false')], false],
    [[{ key: 'c', val: true }], false],
    [[{ v: true }], true],
    [{ any: { one: [set('c')], other: [set('a')] } }, true],
    [{ any: { one: [set('c')] } }, false],
    [{ any: { one: [] } }, true],
    [{ any: {} }, false],
    [{}, true],
    ['unreadable' as never, true],
  ])('%j: %s', (conds, holds) => {
    // The progress equals the place of the beat, so whether it is active depends on its conditions
    // alone.
    expect(list([beat(100, 'tobin', { conds })], { progress: 100, variables }).beats[0].active).toBe(holds);
  });
});

describe('the next beat', () => {
  const three = [beat(100, 'a'), beat(200, 'b'), beat(300, 'c')];
  const restarted = { sys_run_tale: 1 };
  // In a run that was marked as begun at 50, marks carry "ech_rpl_50_"; the plain ones from before
  // no longer count.
  const marked = { ...restarted, sys_restarted_tale: 50, ech_rpl_50_tale_std: true };
  // The old marks stay in place while the story is read once more, but only those with
  // "ech_rpl_100_" tell how far this reading has come.
  const replayed = { sys_replay_tale: 100, ...played([100, 200]) };

  // The first beat has nothing older to wait for and is open at once. Later ones wait for the end
  // of the newest reached chat, unless they were started themselves. In the case of the five
  // steps, 601 lies 501 beyond the progress of 100 and is out of reach.
  it.each<[string, readonly StoredBeat[], Reader, string]>([
    ['is the first one at the start', three, {}, 's100 next'],
    ['waits for the end of the last chat', three, { progress: 100, variables: played([], [100]) }, 's100'],
    ['comes with that end', three, { progress: 100, variables: played([100]) }, 's200 next, s100'],
    ['stays once it was opened', three, { progress: 100, variables: played([], [100, 200]) }, 's200 next, s100'],
    [
      'lies at most five steps ahead',
      [beat(100, 'a'), beat(601, 'b')],
      { progress: 100, variables: played([100]) },
      's100',
    ],
    [
      'is the one with the first id, of several in one place',
      [beat(100, 'a'), beat(200, 'b', { scn: 's2b' }), beat(200, 'c', { i: 's2a', scn: 's2a' })],
      { progress: 100, variables: played([100]) },
      's2a next, s100',
    ],
    [
      'never waits for a beat without a scene',
      [beat(100, 'a'), { i: 'bot', prog: 200, cid: 'b', bot: true }, beat(300, 'c')],
      { progress: 200, variables: played([100]) },
      's300 next, bot, s100',
    ],
    [
      'waits again after a restart',
      three,
      { progress: 100, variables: { ...played([100]), ...restarted }, echoes: { s100: { run: 0 } } },
      's100 3',
    ],
    [
      'comes with the first end after it',
      three,
      { progress: 100, variables: { ...played([100]), ...restarted }, echoes: { s100: { run: 1 } } },
      's200 next, s100',
    ],
    [
      'waits while the last chat runs once more',
      three,
      {
        progress: 100,
        variables: { ...played([100]), ...restarted },
        echoes: { s100: { run: 1, running: true } },
      },
      's100',
    ],
    [
      'believes the marks of another phone',
      three,
      { progress: 100, variables: { ...played([100]), ...restarted } },
      's200 next, s100',
    ],
    [
      'believes in a new run only what was marked in it',
      three,
      { progress: 100, variables: { ...played([100, 200]), ...marked, ech_rpl_50_s100_std: true } },
      's100',
    ],
    [
      'comes with the end that another phone has marked in the same run',
      three,
      {
        progress: 100,
        variables: { ...played([100]), ...marked, ech_rpl_50_s100_std: true, ech_rpl_50_s100_cmp: true },
      },
      's200 next, s100',
    ],
    [
      'waits while a chat is decided anew, on whichever phone',
      three,
      { progress: 100, variables: { ...played([100]), ech_rpl_0_s100_cmp: false } },
      's100',
    ],
    ['waits while the story is read once more', three, { progress: 100, variables: replayed }, 's100'],
    [
      'comes with the end that was read once more',
      three,
      { progress: 100, variables: { ...replayed, ech_rpl_100_s100_cmp: true } },
      's200 next, s100',
    ],
  ])('%s', (_, beats, reader, expected) => {
    expect(rows(beats, reader)).toBe(expected);
  });
});

describe('the rows', () => {
  const chats = [beat(100, 'tobin'), beat(200, 'ilka'), beat(300, 'tobin'), beat(400, 'tobin')];

  it('show one chat for each contact, or all', () => {
    const reader = { progress: 300, variables: played([200]) };
    // s400 waits behind s300, which was not played. Of the two reached chats with tobin the newer
    // one has the row, and s100 gives way.
    expect(rows(chats, reader)).toBe('s300 3, s200');
    expect(rows(chats, { ...reader, showAllChats: true })).toBe('s300 3, s200, s100 3');
    // The end of s300 opens s400, which has the same contact and so takes over its row.
    expect(rows(chats, { ...reader, variables: played([200, 300]) })).toBe('s400 next, s200');
  });

  it('show a contest once its time has come', () => {
    const beats = [
      beat(100, 'a'),
      beat(150, 'c', { contest: true }),
      beat(200, 'b'),
      beat(250, 'c', { contest: true }),
    ];
    // While s200 waits, no contest ahead of the progress is shown.
    expect(rows(beats, { progress: 100, variables: played([], [100]) })).toBe('s100');
    // With s200 open, the contest at 150 lies before it and appears, but the one at 250 does not.
    // A contest is passed over as the next beat, or s150 would be it.
    expect(rows(beats, { progress: 100, variables: played([100]) })).toBe('s200 next, s150, s100');
  });

  it('say who said what last, unless that was before the story began anew', () => {
    const [newest] = list([beat(100, 'ilka')], { progress: 100, variables: played([100]) }).beats;
    expect(newest).toMatchObject({ lastTxt: 'last of s100', lastSender: 'Tobin' });
    // The story is read once more since 60, and the plain marks say nothing about that reading.
    const variables = { ...played([100]), sys_replay_tale: 60 };
    expect(list([beat(100, 'ilka')], { progress: 100, variables }).beats[0]).toMatchObject({ lastTxt: null });
  });

  it('carry the picture that the player has chosen', () => {
    const beats = [beat(100, 'a'), beat(200, 'a', { pic: 'new.jpg' }), beat(300, 'b')];
    const variables = { avatar_a: 'none', avatar_b: 'chosen.jpg' };
    // Contact "a" takes the picture of its newest beat, as "none" counts as no choice. Neither
    // beat needs to be reached for that.
    expect(list(beats, { variables }).avatars).toEqual({ a: 'new.jpg', b: 'chosen.jpg' });
  });
});

describe('beats from which the player picks', () => {
  const group = { alt: true, altId: 'visit' };
  // Both members share the place 200 and the altId, but have different contacts, so each could
  // have a row anyway.
  const beats = [
    beat(100, 'a'),
    beat(200, 'b', { ...group, i: 'one', scn: 'one' }),
    beat(200, 'c', { ...group, i: 'two', scn: 'two' }),
    beat(300, 'd'),
  ];
  const groupOf = (reader: Reader, of = beats) => list(of, reader).beats.filter(({ alt }) => alt);

  it('come together', () => {
    expect(rows(beats, { progress: 100, variables: played([], [100]) })).toBe('s100');
    const members = groupOf({ progress: 100, variables: played([100]) });
    const marks = { show: true, upcoming: true, waiting: false, altState: 'free', altResolved: false };
    // Within one place the ids decide the order, so "one" is the head.
    expect(members).toMatchObject([
      { i: 'one', altGroupHead: true, ...marks },
      { i: 'two', altGroupHead: false, ...marks },
    ]);
    // Each member carries the whole group, itself included.
    expect(members[0].altMembers).toEqual(members);
  });

  it('stay together, and the end of any lets the story go on', () => {
    const variables = { ...played([100]), ech_two_std: true, ech_two_cmp: true };
    // The newest reached beat is "one", which is unread, but the end of "two" counts for the group
    // and opens s300.
    expect(rows(beats, { progress: 200, variables })).toBe('s300 next, one 3, two, s100');
    expect(groupOf({ progress: 200, variables })).toMatchObject([
      { altState: 'free', altResolved: false },
      { altState: 'chosen', altResolved: false },
    ]);
    const [one] = groupOf({ progress: 200, variables: { ...variables, ech_one_std: true } });
    // A start is enough here: the group is resolved once each member has been started, ended or
    // not.
    expect(one.altResolved).toBe(true);
  });

  it('do not come on another path of the story', () => {
    const elsewhere = beats.map(stored => (stored.alt ? { ...stored, conds: [{ k: 'other', v: true }] } : stored));
    // The condition on "other" fails for both members, so the group stays hidden although the
    // progress of 300 is past it.
    expect(rows(elsewhere, { progress: 300, variables: played([100, 300]) })).toBe('s300, s100');
  });

  it('can begin a feed', () => {
    const first = [beat(100, 'a', group), beat(110, 'b', group)];
    // The next beat is s100, the lowest. It opens as the oldest of the feed and brings s110 along,
    // though that lies further ahead.
    expect(rows(first, {})).toBe('s110 next, s100 next');
  });
});

it('ends at the cliff, not before the last chat has ended', () => {
  const beats = [beat(100, 'a'), beat(200, 'b')];
  const release = { cmp: false, showDrafts: false, cliff: 200 };
  const atCliff = (reader: Reader, more = {}) => isAtCliff(list(beats, reader), { ...release, ...more });
  const read = { progress: 100, variables: played([100]) };
  // s200 lies at the cliff but still waits for the end of s100.
  expect(atCliff({ progress: 100, variables: played([], [100]) })).toBe(false);
  expect(atCliff(read)).toBe(true);
  // The cliff itself is no longer released: a beat at 200 is held by a cliff of 200, but not by
  // one of 201.
  expect(atCliff(read, { cliff: 201 })).toBe(false);
  // With no next beat the end is reached even without a cliff, unless the story is complete or
  // drafts are shown.
  expect(atCliff({ progress: 200 }, { cliff: null })).toBe(true);
  expect(atCliff({ progress: 200 }, { cmp: true })).toBe(false);
  expect(atCliff({ progress: 200 }, { showDrafts: true })).toBe(false);
});
