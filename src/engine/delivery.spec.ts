/*
 * Plays tiny scenes through a StoryPlayer and checks when lines reach the chat, in what order, and
 * what is stored with them. A scene has to be started before its lines stand in the queue; then a
 * test moves the clock and lets QUE_work or the player's wait deliver what is overdue, or hands
 * over a line itself with MSG_receive. Results are read from the messages, from what the player
 * has heard, from the variables and from the writes to the store. The last group needs no player
 * and calls lastLineOf on messages made by hand.
 */
import { vi } from 'vitest';
import { KeyValueStore } from '../platform/key-value-store';
import { TestBed } from '@angular/core/testing';
import { lastLineOf } from './last-lines';
import { Message } from './story-format';
import { StoryPlayer } from './testing/story-player';
import { aScene, ANNA, BEN, says, sceneOf, to, when } from './testing/tiny-stories';

describe('a line that nobody reads', () => {
  it('arrives three seconds late, unread and with its own time', async () => {
    const player = new StoryPlayer({ scenes: [aScene(says('Hi'))] });
    const [message] = (await player.engine.startScene('tale'))!.messages;
    // A line without a pause is due two seconds after the start. At due + 3000 it is not yet
    // overdue, one millisecond later it is, and it keeps the time it was due rather than the time
    // it was delivered.
    const due = Date.now() + 2000;
    vi.setSystemTime(due + 3000);
    await player.engine.QUE_work();
    expect(message.sent).toBeUndefined();
    vi.setSystemTime(due + 3001);
    await player.engine.QUE_work();
    expect(message).toMatchObject({ sent: true, at: due });
    expect(message.read).toBeUndefined();
  });

  it('arrives in its turn, however long the phone slept', async () => {
    const player = new StoryPlayer({
      scenes: [
        aScene(says('Slow', { s: true, p: 90 }), says('Quick', { s: true, n: [to('m3')] }), says('Next', { p: 30 })),
      ],
    });
    const { said } = await player.playUnread('tale', 24 * 3_600_000);
    // Times are in seconds and pauses in minutes. Next follows Quick by 30 minutes, 2 + 1800, and
    // Slow follows the start by 90, 5400, each with a second on top. Slow comes first in the scene
    // but last in the chat.
    expect(said.map(({ at, text }) => [at, text])).toEqual([
      [2, 'Quick'],
      [1803, 'Next'],
      [5401, 'Slow'],
    ]);
  });
});

it('pays once, whatever is broken in a line that comes at the same time', async () => {
  const song = { song: true, snipId: 'lake', songCh: 7 } as object;
  const scenes = [
    aScene(says('For you!', { p: 5, vars: [{ key: 'tickets', val: 2 }] })),
    sceneOf({ i: 'other' }, says('Listen', { p: 5, ...song })),
  ];
  const player = new StoryPlayer({ scenes });
  for (const { info } of scenes) await player.engine.startScene(info.i);
  await player.wait(10 * 60_000);
  expect(player.said.map(({ text }) => text).toSorted()).toEqual(['For you!', 'Listen']);
  // Both lines are due together and are delivered as one batch. Were the batch tried again after
  // the first line had been said, the tickets would be paid twice and make 4.
  expect(await player.varias.getVariable('sys_tickets')).toBe(2);
});

it('waits no longer than its own pause, however far the clock is set back', async () => {
  const lines = [says('Soon', { p: 10 }), says('Later', { p: 60 }), says('Last', { p: 5 })];
  const player = new StoryPlayer({ scenes: [aScene(...lines)] });
  const setBack = (ms: number) => vi.setSystemTime(Date.now() - ms);
  const dueIn = async () => {
    const plan = await player.engine.SCN_continue((await player.engine.getCachedScene('tale'))!);
    return plan.map(({ at }) => Math.round((at - Date.now()) / 60_000));
  };
  await player.engine.startScene('tale');
  await player.wait(4 * 60_000);
  setBack(60_000);
  // Pauses of 10, 60 and 5 minutes put the lines at 10, 70 and 75. Four minutes have passed and
  // one was set back, so 7 remain, and the later ones follow at 67 and 72.
  expect(await dueIn()).toEqual([7, 67, 72, 72]);
  setBack(365 * 24 * 3_600_000);
  // A year back would leave the first line a year away. It is held to its full pause of 10
  // instead, and the others follow from there.
  expect(await dueIn()).toEqual([10, 70, 75, 75]);

  // Nobody opens the chat, and the app was off when the clock was set.
  await player.wait(11 * 60_000);
  // The new app has not looked at the clock yet, so it cannot notice the step back by comparing
  // with an earlier look of its own.
  player.restartApp();
  setBack(365 * 24 * 3_600_000);
  // Each wait is the pause of the next line and a little more: 62 minutes for 60, and below 7 for
  // 5.
  await player.wait(62 * 60_000);
  expect(player.said.map(({ text }) => text)).toEqual(['Soon', 'Later']);
  setBack(365 * 24 * 3_600_000);
  await player.wait(7 * 60_000);
  expect(player.said.map(({ text }) => text)).toEqual(['Soon', 'Later', 'Last']);
});

describe('lines that came while the phone was off', () => {
  // The extra fields come last, so a line that brings its own vars no longer adds to said.
  const counted = (t: string, more: Partial<Message> = {}) =>
    says(t, { p: 60, vars: [{ key: 'said', val: '+1' }], ...more });
  const aWeekLater = () => vi.setSystemTime(Date.now() + 7 * 24 * 3_600_000);

  it('are stored together, each with what the ones before it have changed', async () => {
    const player = new StoryPlayer({
      scenes: [
        aScene(
          counted('One', { vars: [{ key: 'tickets', val: 5 }] }),
          counted('You have [tickets] tickets', { vars: [{ key: 'tickets', val: 2 }] }),
          counted('And now [tickets]', { n: [to('m4', when('tickets', 7)), to('m1', when('tickets', 8))] }),
          counted('Bye'),
        ),
        sceneOf({ i: 'other' }, counted('Meanwhile', { p: 150 })),
      ],
    });
    for (const id of ['tale', 'other']) await player.engine.startScene(id);
    // Gives the writes from starting the scenes time to land, so that the count below covers the
    // delivery alone.
    await player.wait(1_000);
    aWeekLater();
    const before = player.writes;
    await player.engine.QUE_work();
    expect(player.writes).toBe(before + 1);
    const texts = player.said.map(({ text }) => text);
    // Sorted by due time over both scenes: 60, 120, 150, 180 and 240 minutes. The second line
    // tells 5 because its own 2 tickets are added after it; the third tells 7 and therefore leads
    // to Bye and not back to the first.
    expect(texts).toEqual(['One', 'You have 5 tickets', 'Meanwhile', 'And now 7', 'Bye']);
    // Three of the five lines count themselves; the first two set tickets instead.
    expect(player.varias.vars).toMatchObject({ said: 3, sys_tickets: 7 });
    expect(await player.read('tale')).toBeNull();
    expect(player.varias.vars['ech_tale_cmp']).toBe(true);
  });

  it('come also beside one that cannot be said', async () => {
    const player = new StoryPlayer({ scenes: [aScene(counted('One')), sceneOf({ i: 'other' }, counted('Two'))] });
    for (const id of ['tale', 'other']) await player.engine.startScene(id);
    const broken = (await player.engine.getCachedScene('tale'))!.messages[0];
    // Marking this line as sent throws, so the common delivery fails and each line is then tried
    // alone. Without a getter, sent reads as undefined, and the line still counts as unsaid.
    Object.defineProperty(broken, 'sent', { set: () => expect.unreachable('a broken line') });
    vi.spyOn(console, 'error').mockImplementation(() => {});
    aWeekLater();
    await player.engine.QUE_work();
    expect(player.said.map(({ text }) => text)).toEqual(['Two']);
  });
});

describe('a line', () => {
  it('reaches the store in one write with everything that it changes', async () => {
    const vars = [{ key: 'tickets', val: 5 }];
    const player = new StoryPlayer({ scenes: [aScene(says('Here', { vars, img: true, imgId: 'lake' }))] });
    await player.engine.startScene('tale');
    await player.wait(1000);
    const write = vi.spyOn(TestBed.inject(KeyValueStore), 'write');
    await player.engine.MSG_receive('tale', 'm1', Date.now(), true);
    const variables = ['var_cnt_anna', 'var_img_lake', 'var_sys_tickets', 'var_tickets'];
    const written = write.mock.calls.map(([changes]) => Object.keys(changes));
    expect(written[0]).toEqual(expect.arrayContaining(['feedlast_tale', 'globalQueue_tale', 'scn_tale', ...variables]));
    // None of these variables may follow in a later write: an app that ended in between would have
    // the line without its effects.
    expect(
      written
        .slice(1)
        .flat()
        .filter(key => variables.includes(key)),
    ).toEqual([]);
    // A line that was said answers nothing the second time, and the tickets stay at 5 instead of
    // 10.
    expect(await player.engine.MSG_receive('tale', 'm1', Date.now(), true)).toBeUndefined();
    expect(player.varias.vars['sys_tickets']).toBe(5);
  });

  it('with a link sets its variables only when the link is opened', async () => {
    const vars = [{ key: 'x', val: true }];
    const player = new StoryPlayer({ scenes: [aScene(says('example.com', { lnk: true, vars }))] });
    expect((await player.play('tale')).variables).not.toHaveProperty('x');
  });

  it('leaves the queue when its scene is gone', async () => {
    const player = new StoryPlayer({ scenes: [aScene(says('Hi'))] });
    await player.engine.startScene('tale');
    await player.engine.purgeCachedScene('tale');
    // Ten seconds are well past the two until the line is due and the three until it is overdue,
    // so the queue has tried it, found no scene and dropped it.
    await player.wait(10_000);
    expect(player.stored.has('globalQueue_tale')).toBe(false);
    expect((await player.played()).said).toEqual([]);
  });
});

describe('the last line of a chat', () => {
  const anna = { ci: 'anna', cn: 'Anna' };

  // Each row is a name, the message and what the chat list should show; null stands for a line
  // that leaves no last line.
  it.each<[string, Partial<Message>, object | null]>([
    ['is a text with its variants', says('Hi', { t_f: 'Hi, you' }), { ...anna, t: 'Hi', t_f: 'Hi, you' }],
    ['is a picture', says('Look', { img: true }), { ...anna, img: true }],
    ['is a film rather than a picture', says('', { img: true, vid: true }), { ...anna, vid: true }],
    ['is said by the first sender', says('Hi', { frw: true, frwc: BEN }), { ci: 'ben', cn: 'Ben', t: 'Hi' }],
    ['is not a pause', says('...'), null],
    ['is not a time', says('Monday', { tmp: true }), null],
  ])('%s', (_, message, expected) => {
    // Rows without a sender get Anna. The time 7 and the u of false are the same for all rows, so
    // they are added here, while null passes through as it is.
    expect(lastLineOf({ c: ANNA, ...message } as Message, false, 7)).toEqual(
      expected && { at: 7, u: false, ...expected },
    );
  });
});
