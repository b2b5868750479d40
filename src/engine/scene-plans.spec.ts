/*
 * Plays small stories and checks which lines come, in which order and when, and whether the story
 * ends. Some tests let a StoryPlayer read the chat to its end and look at what was said; others
 * use `ahead` to ask the engine for its plan at a given moment. The plan is made again whenever a
 * chat is opened, so many tests open it repeatedly, change variables or restart the app in
 * between, and expect the same story as without that.
 */
import { isEnd, PlannedMessage } from './looking-ahead';
import { DecisionOption } from './story-format';
import { aScene, asks, BEN, says, to, when } from './testing/tiny-stories';
import { StoryPlayer } from './testing/story-player';

const texts = ({ said }: Pick<StoryPlayer, 'said'>) => said.map(({ text }) => text);

/** What the engine says of a scene: its lines, decisions and end, and when they are due in seconds from now. */
async function ahead(player: StoryPlayer, sceneId = 'tale') {
  // Works on the scene in the cache, so after a restart it shows what the engine makes of the
  // stored state. Times are rounded, which hides fractions of a second.
  const plan = await player.engine.SCN_continue((await player.engine.getCachedScene(sceneId))!);
  return plan.map(entry => [isEnd(entry) ? 'end' : entry.i, Math.round((entry.at - Date.now()) / 1000)]);
}

describe('a story', () => {
  it('follows every link whose conditions hold', async () => {
    const player = new StoryPlayer({
      scenes: [
        aScene(
          says('Who is there?', { n: [to('anna', when('met', true)), to('ben', when('met', false)), to('both')] }),
          says('Anna', { i: 'anna', n: [] }),
          says('Ben', { i: 'ben', n: [] }),
          says('Nobody', { i: 'both', p: 1 }),
        ),
      ],
      variables: { met: true },
    });
    // The link to 'both' has no conditions and is followed beside the one to Anna. Nobody comes
    // after her because of the pause of one minute.
    expect(texts(await player.play('tale'))).toEqual(['Who is there?', 'Anna', 'Nobody']);
  });

  it('plays a path for every start message, and ends with the last of them', async () => {
    const player = new StoryPlayer({
      scenes: [
        aScene(
          says('Ring', { s: true, n: [to('end')] }),
          says('Knock', { s: true, p: 1, n: [to('m3')] }),
          says('Come in', { p: 1, n: [to('end')] }),
        ),
      ],
    });
    const { said, variables } = await player.play('tale');
    // Pauses count in minutes: 'Knock' waits one from the start and comes at 61 seconds, 'Come in'
    // waits another one behind it and comes at 122. The path of 'Ring' has reached the end long
    // before, which must not cut off the other.
    expect(said.map(({ at, text }) => [at, text])).toEqual([
      [2, 'Ring'],
      [61, 'Knock'],
      [122, 'Come in'],
    ]);
    expect(variables).toMatchObject({ ech_tale_cmp: true });
  });

  it('does not end before every line has been said', async () => {
    // The link to the end stands first and could be followed at once, while the other path still
    // waits for five minutes.
    const player = new StoryPlayer({
      scenes: [aScene(says('Ring', { n: [to('end'), to('m2')] }), says('Nobody there', { p: 5, n: [] }))],
    });
    const { said, variables } = await player.play('tale');
    expect(texts({ said })).toEqual(['Ring', 'Nobody there']);
    expect(variables).toMatchObject({ ech_tale_cmp: true });
  });

  it('lets what a line or an answer sets count for the links behind it, though they are planned ahead', async () => {
    // When 'Two' is planned, `steps` is not yet 2. The plan has to count the +1 of 'One' and the
    // +1 of 'Two' itself before it checks the links of 'Two'. No message is called 'lost', so that
    // link must be passed over.
    const player = new StoryPlayer({
      scenes: [
        aScene(
          asks({ Left: { n: [to('m2')], vars: [{ key: 'way', val: 'left' }] } }),
          says('One', { vars: [{ key: 'steps', val: '+1' }] }),
          says('Two', {
            vars: [{ key: 'steps', val: '+1' }],
            n: [to('lost'), to('there', when('steps', 2), when('way', 'left'))],
          }),
          says('There', { i: 'there' }),
        ),
      ],
    });
    expect(texts(await player.play('tale', ['Left']))).toEqual(['Left', 'One', 'Two', 'There']);
  });

  it('that links back takes a new answer, and says no line again', async () => {
    const player = new StoryPlayer({
      scenes: [
        aScene(
          says('What else?', { i: 'menu', vars: [{ key: 'asked', val: '+1' }] }),
          asks({ 'The lake?': 'lake', 'The boat?': 'boat', Nothing: 'end' }),
          says('Deep.', { i: 'lake', n: [to('menu')] }),
          says('Gone.', { i: 'boat', n: [to('menu')] }),
        ),
      ],
    });
    // The lake is chosen twice, but 'Deep.' is said once: the second time the path runs through
    // the lines already said, back to the decision.
    const { said, variables } = await player.play('tale', ['The lake?', 'The boat?', 'The lake?', 'Nothing']);
    expect(texts({ said })).toEqual([
      ...['What else?', 'The lake?', 'Deep.', 'The boat?', 'Gone.'],
      ...['The lake?', 'Nothing'],
    ]);
    // Three answers lead back to the menu, yet `asked` stays 1, as a line that is not said again
    // sets nothing again.
    expect(variables).toMatchObject({ asked: 1, ech_tale_cmp: true });
  });

  it('that links back without a decision ends', async () => {
    // 'Tock' leads back to 'Tick', which has been said. With no decision in the circle nothing new
    // can ever come, so this counts as the end.
    const player = new StoryPlayer({ scenes: [aScene(says('Tick'), says('Tock', { n: [to('m1')] }))] });
    const { said, variables } = await player.play('tale');
    expect(texts({ said })).toEqual(['Tick', 'Tock']);
    expect(variables).toMatchObject({ ech_tale_cmp: true });
  });

  it('says a line once where paths meet, and asks once', async () => {
    const player = new StoryPlayer({
      scenes: [
        aScene(
          says('Ring', { s: true, n: [to('door')] }),
          says('Knock', { s: true, c: BEN, p: 1, n: [to('door')] }),
          says('The door!', { i: 'door', vars: [{ key: 'opened', val: '+1' }] }),
          asks({ Open: 'hello', Wait: 'end' }),
          says('Hello', { i: 'hello', p: 2 }),
        ),
      ],
    });
    const { said, variables } = await player.play('tale', ['Open']);
    // 'Ring' reaches the door first and opens the decision. 'Knock' comes a minute later and finds
    // both the door said and the question answered, so `opened` is counted once.
    expect(texts({ said })).toEqual(['Ring', 'The door!', 'Open', 'Knock', 'Hello']);
    expect(variables).toMatchObject({ opened: 1, ech_tale_cmp: true });
  });
});

it('that forked ends where one path has ended and the other leads nowhere, also after a restart', async () => {
  // `lost` is never set, so this path stops without reaching the end.
  const nowhere = [to('end', when('lost', true))];
  const fork = aScene(says('Ring', { n: [to('end'), to('m2')] }), says('Nobody there', { n: nowhere }));
  const player = new StoryPlayer({ scenes: [fork] });
  await player.playUnread('tale', 60_000);
  // The end that the first path has reached must still be in the plan after the second one has
  // stopped, and must not depend on what was only in memory.
  expect(await ahead(player)).toEqual([['end', 1]]);
  player.restartApp();
  expect(await ahead(player)).toEqual([['end', 1]]);
});

describe('whether a story has ended', () => {
  const nowhere = [to('end', when('lost', true))];
  // Opens the door at the moment its line is said, which is later than the line whose link asks
  // for it.
  const changed = { vars: [{ key: 'door', val: 'open' }] };

  // Each row gives a name, whether the story ends, and its messages. The last two belong together:
  // a link is judged by the values at its own line. With the door shut at 'Ring', a link for
  // 'shut' reaches the end although the door opens afterwards, and a link for 'open' does not.
  it.each([
    [
      'two starts that meet in a dead end',
      false,
      [says('Ring', { s: true, n: [to('m2')] }), says('Knock', { s: true, p: 9, n: nowhere })],
    ],
    [
      'two starts that meet before the end',
      true,
      [says('Ring', { s: true, n: [to('m2')] }), says('Knock', { s: true, p: 9 })],
    ],
    [
      'a detour that comes sooner than the direct way',
      false,
      [
        says('Ring '.repeat(99), { c: BEN, n: [to('m2'), to('m3')] }),
        says('Yes?', { c: BEN }),
        says('Me', { p: 1, n: nowhere }),
      ],
    ],
    [
      'a way back beside a dead end',
      true,
      [says('Tick'), says('Tock', { n: [to('m1'), to('m3')] }), says('Ring', { n: nowhere })],
    ],
    [
      'an end whose condition holds no longer',
      true,
      [says('Ring', { n: [to('end', when('door', 'shut')), to('m2')] }), says('Come in', { n: nowhere, ...changed })],
    ],
    [
      'an end whose condition did not hold yet',
      false,
      [says('Ring', { n: [to('end', when('door', 'open')), to('m2')] }), says('Come in', { n: nowhere, ...changed })],
    ],
  ])('does not depend on when its chat is opened: %s', async (_, ends, messages) => {
    const isEnding = async (player: StoryPlayer) => (await ahead(player)).some(([id]) => id === 'end');
    // Opening the chat plans it anew, from every two seconds (1801 times in the hour) to only at
    // the start and after an hour. The longest pause is nine minutes, so each run also covers the
    // time after the last line.
    for (const opensEvery of [2_000, 70_000, 3_600_000]) {
      // A new player for each interval, so that no plan is left over from the run before.
      const player = new StoryPlayer({ scenes: [aScene(...messages)], variables: { door: 'shut' } });
      await player.engine.startScene('tale');
      for (let time = 0; time <= 3_600_000; time += opensEvery) {
        expect(await isEnding(player), `opened every ${opensEvery} ms, after ${time} ms`).toBe(ends);
        await player.wait(opensEvery);
      }
      // Now the answer has to come from the stored state alone.
      player.restartApp();
      expect(await isEnding(player)).toBe(ends);
    }
  });
});

it('hands out copies, which the chat may change', async () => {
  const player = new StoryPlayer({ scenes: [aScene(asks({ 'I am [username]': 'end' }))] });
  const scene = (await player.engine.startScene('tale'))!;
  const [decision] = (await player.engine.SCN_continue(scene)) as PlannedMessage[];
  // The chat puts the reader's name into what it shows. If this reached the shared scene, the
  // placeholder would be lost and the name stored in its place.
  (decision.p as DecisionOption[])[0].t = 'I am Ada';
  expect((scene.messages[0].p as DecisionOption[])[0].t).toBe('I am [username]');
});

describe('a chat that is opened again during a wait', () => {
  // Builds a new scene for each test. 'Wait' leads to m2 after an hour or to m3 after half an
  // hour, depending on the door, and both lead on to the decision m4.
  const waiting = () =>
    aScene(
      says('Wait', { n: [to('m2', when('door', 'shut')), to('m3', when('door', 'open'))] }),
      says('Still here?', { p: 60, n: [to('m4')] }),
      says('Go!', { p: 30 }),
      asks({ Yes: 'end' }),
    );

  it('keeps the times of what waits and of the decision behind it', async () => {
    const player = new StoryPlayer({ scenes: [waiting()], variables: { door: 'shut' } });
    await player.engine.startScene('tale');
    await player.wait(20 * 60_000);
    // Of the 3600 seconds of the pause 1200 are over; the 3 on top are the time before the pause
    // began. The decision is due together with the line before it.
    expect(await ahead(player)).toEqual([
      ['m2', 2403],
      ['m4', 2403],
    ]);
    player.restartApp();
    await player.wait(60_000);
    // One minute less than before, 2403 - 60 = 2343: neither the restart nor the opening begins
    // the pause anew.
    expect(await ahead(player)).toEqual([
      ['m2', 2343],
      ['m4', 2343],
    ]);
  });

  it('asks again behind a line to which an answer has led back while it waited', async () => {
    const player = new StoryPlayer({
      scenes: [
        aScene(
          says('Ring', { s: true, p: 30, n: [to('ask')] }),
          says('Knock', { s: true, n: [to('ask')] }),
          asks({ 'Who is there?': 'm1' }, { i: 'ask' }),
        ),
      ],
    });
    // 'Knock' asks at once, and the answer leads to 'Ring', which is still waiting for its 30
    // minutes. When it comes, its link leads to a decision that is already answered and has to be
    // open again.
    await player.play('tale', ['Who is there?']);
    player.restartApp();
    await player.wait(3_600_000);
    expect(await ahead(player)).toEqual([['ask', 0]]);
  });

  it('drops lines that the story does not reach any more', async () => {
    const player = new StoryPlayer({ scenes: [waiting()], variables: { door: 'shut' } });
    await player.engine.startScene('tale');
    await player.wait(60_000);
    await player.varias.setVariable('door', 'open');
    // The link to m2 does not hold any more and the one to m3 does, so the waiting line is
    // exchanged although its pause had begun.
    expect((await ahead(player)).map(([id]) => id)).toEqual(['m3', 'm4']);
    await player.wait(3 * 3_600_000);
    const scene = await player.engine.getCachedScene('tale');
    // Three hours are longer than both pauses, so 'Still here?' would have come by now if it had
    // only been hidden from the plan.
    expect(scene!.messages.filter(({ sent }) => sent).map(({ t }) => t)).toEqual(['Wait', 'Go!']);
  });

  it('still brings what waits when no condition holds any more', async () => {
    const player = new StoryPlayer({ scenes: [waiting()], variables: { door: 'shut' } });
    await player.engine.startScene('tale');
    await player.wait(60_000);
    await player.varias.setVariable('door', 'gone');
    // 'gone' fits neither link. Dropping m2 here would leave the chat with nothing to come, so
    // what waits is replaced only when another link holds.
    expect((await ahead(player)).map(([id]) => id)).toEqual(['m2', 'm4']);
  });

  it('still expects the slower of two lines when the quicker one has come', async () => {
    const player = new StoryPlayer({
      scenes: [
        aScene(says('Hi', { n: [to('m2'), to('m3')] }), says('Soon', { n: [to('end')] }), says('Late', { p: 60 })),
      ],
    });
    await player.engine.startScene('tale');
    await player.wait(60_000);
    player.restartApp();
    // 'Soon' has been said within the minute and its path is over. 'Late' still waits for its
    // hour, and the end stays behind it.
    expect((await ahead(player)).map(([id]) => id)).toEqual(['m3', 'end']);
  });
});
