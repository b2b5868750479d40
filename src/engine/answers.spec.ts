/*
 * Checks how an answer to a decision is taken, by driving the engine through a StoryPlayer with
 * tiny scenes. Most tests share one scene whose decision has three options, the first of them
 * hidden behind a variable that no test sets. The helper starts the scene, asks which options are
 * possible and sends one of them. The tests then look at what this leaves behind: the answer
 * itself, the stored scene, the variables, the lines said later or the calls to the sound service.
 */
import { ECHOES } from './story';
import { DecisionOption, ECHO } from './story-format';
import { StoryPlayer } from './testing/story-player';
import { aScene, asks, says, sceneOf, to, when } from './testing/tiny-stories';

const scene = () =>
  aScene(
    asks({
      Hidden: { conds: [when('met', true)], n: [to('m2')] },
      Sing: { snip: true, snipId: 'song1', song: true, songCh: 'songchoice_lake', n: [to('m2')] },
      Leave: { mods: [{ i: 'm1', t: 'Left.' }] },
    }),
    says('Nice', { p: 60 }),
  );

/**
 * `choice` counts among the possible options, not in the full list: with Hidden gone, 0 is Sing
 * and 1 is Leave.
 */
async function decide(player: StoryPlayer, choice: number) {
  const tale = (await player.engine.startScene('tale'))!;
  const options = await player.engine.VAR_checkPossibles(tale.messages[0].p as DecisionOption[], tale.info.stb);
  return { options, answered: await player.engine.MSG_send('tale', 'm1', options[choice], choice) };
}

describe('an answer', () => {
  it('keeps its place in the full list, though hidden options leave gaps', async () => {
    const { options, answered } = await decide(new StoryPlayer({ scenes: [scene()] }), 0);
    expect(options.map(({ t }) => t)).toEqual(['Sing', 'Leave']);
    expect(answered).toMatchObject({ t: 'Sing', posI: 1, sent: true, used: true });
  });

  it('is given once', async () => {
    const player = new StoryPlayer({ scenes: [scene()] });
    const { options } = await decide(player, 0);
    // Sing has already closed the decision, so Leave yields undefined and the stored text stays as
    // it was.
    expect(await player.engine.MSG_send('tale', 'm1', options[1], 1)).toBeUndefined();
    expect((await player.engine.getCachedScene('tale'))!.messages[0].t).toBe('Sing');
  });

  it('leads on though the app ends at once', async () => {
    const player = new StoryPlayer({ scenes: [scene()] });
    await decide(player, 0);
    // No time passes between answer and restart, so Nice has to come from what was queued together
    // with the answer.
    player.restartApp();
    await player.wait(2 * 3_600_000);
    expect((await player.played()).said.map(({ text }) => text)).toEqual(['Nice']);
  });

  it('without links ends the scene, and may change its own text', async () => {
    const player = new StoryPlayer({ scenes: [scene()] });
    const { said, variables } = await player.play('tale', ['Leave']);
    expect(said.map(({ text }) => text)).toEqual(['Left.']);
    expect(variables).toMatchObject({ ech_tale_cmp: true });
  });

  it('counts in a chat that an earlier release has begun anew', async () => {
    const info = { i: 'tale', stb: ECHO, feed: 'pier', run: 0, started: true, running: true };
    const scene = sceneOf(info, asks({ Jump: { vars: [{ key: 'jumped', val: 'true' }] } }));
    const player = new StoryPlayer({ scenes: [scene], variables: { ech_tale_std: true, ech_tale_cmp: true } });
    // The entry goes straight into the store, and the restart lets the engine begin from it.
    player.stored.set(ECHOES, JSON.stringify([info]));
    player.restartApp();
    await decide(player, 0);
    expect(await player.varias.getVariable('jumped')).toBe(true);
  });

  it('says that it names the player, though its decision does not', async () => {
    const named = { t: 'I am [username]', usn: true };
    const { answered } = await decide(new StoryPlayer({ scenes: [aScene(asks({ [named.t]: { usn: true } }))] }), 0);
    expect(answered).toMatchObject(named);
  });

  it('with a song chooses the music of its channel', async () => {
    const player = new StoryPlayer({ scenes: [scene()] });
    await decide(player, 0);
    expect(player.calls).toContainEqual(['hifi.ambient_setChoice', 'song1', 'songchoice_lake']);
    expect(player.calls).toContainEqual(['hifi.ambient_switch', 'song1', { loop: true, persist: true }]);
  });
});
