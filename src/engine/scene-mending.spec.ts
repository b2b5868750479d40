/*
 * Feeds broken and sound scenes to the mending, partly by calling `readScene` directly and partly
 * by playing them from the store or a backend. The direct calls show what the mended data looks
 * like; the played ones show that the engine gets to the end with it, or turns to another language
 * when a scene is unusable.
 */
import { testBackend } from '../testing/backend';
import { readScene } from './scene-mending';
import { DecisionOption, Scene } from './story-format';
import { StoryPlayer } from './testing/story-player';
import { aScene, asks, says, sceneOf, to } from './testing/tiny-stories';

/** As it may come from a hand that knows the format by hearsay. */
const broken = {
  source: 'official',
  info: { i: 7, sc: 'anna', n: 'end', pres: 'false' },
  messages: [
    null,
    'Hello?',
    { t: 'Nobody knows me' },
    {
      i: 1,
      s: 'true',
      t: 42,
      c: 'anna',
      in: true,
      p: {},
      n: [null, { n: 2 }],
      vars: [{ val: 1 }, { key: 'met', val: 3 }],
    },
    { i: 1, t: 'I came second' },
    { i: '2', t: 'Two', c: 5, p: 'soon', n: [{ n: 'ask', conds: 'none' }], vars: 'all', g: [0, { k: 'w', t: 'x' }] },
    { i: 'ask', d: true, p: [{ t: 'Yes' }, 'No', { t: 'Bye', n: [], vars: {}, conds: [{ val: 1 }] }] },
    { i: 'mute', d: true, p: 'ask me' },
  ],
};

describe('a scene that is read', () => {
  it('plays to its end, whatever is broken in it', async () => {
    const player = new StoryPlayer({ scenes: [] });
    // Set as raw JSON, so the scene meets the mending when the engine reads it.
    player.stored.set('scn_7', JSON.stringify(broken));
    const { said, variables } = await player.play('7', ['Bye']);
    // The number 42 became text. The line without an id, the second one with id 1 and the decision
    // without options are gone, and 'Bye' ends the story because its list of links is empty.
    expect(said.map(({ text }) => text)).toEqual(['42', 'Two', 'Bye']);
    expect(variables).toMatchObject({ met: 3, cnt_anna: true, ech_7_cmp: true });
  });

  it('stays as it is when nothing is wrong with it', () => {
    // Looks suspicious but is valid: a text that reads 'true', a value of null and a pause given
    // as a string must all survive.
    const scene = sceneOf(
      { i: 'lake_1', stb: 'lake', n: [to('lake_2')] },
      says('true', { vars: [{ key: 'x', val: null }], mngLev: [{ id: 'l', ty: 'flicker' }], p: '0.5' }),
      asks({ Yes: 'end' }, { i: 'ask', at: 5 }),
    );
    expect(readScene(structuredClone(scene))).toEqual(scene);
  });

  it('names the reader wherever a text does, as a line and as an answer', () => {
    const scene = readScene(
      aScene(says('Who?', { t_f: 'Who, [username]?' }), asks({ 'I am [username].': 'end', No: 'end' })),
    );
    const [line, { p }] = scene!.messages;
    // The name stands only in `t_f` of the line, which is enough to mark it; the answer 'No' gets
    // no mark.
    expect([line, ...(p as DecisionOption[])].map(({ usn = false }) => usn)).toEqual([true, true, false]);
  });

  it.each([
    ['nothing', null],
    ['no header', { messages: [] }],
    ['no start', { info: { i: 'tale' }, messages: [{ i: 'm1', t: 'Hi' }] }],
  ])('is none with %s', (_, stored) => expect(readScene(stored)).toBeNull());

  it('ends behind a line that leads nowhere, also where it stood there already', async () => {
    const last = says('Good night', { n: undefined });
    // The second scene starts with its only line already sent, so the end has to be found without
    // saying anything.
    const player = new StoryPlayer({ scenes: [aScene(last), sceneOf({ i: 'stuck' }, { ...last, sent: true, at: 1 })] });
    expect((await player.play('tale')).variables).toMatchObject({ ech_tale_cmp: true });
    await player.read('stuck');
    expect(player.varias.vars['ech_stuck_cmp']).toBe(true);
  });

  it('is not opened when it cannot be played', async () => {
    const place = 'cugc/echoes/echoes/kst/echoes/kst_1/langs';
    // The German scene has a header but no messages and thus no start, so the English one is
    // taken.
    const documents = { [`${place}/DE`]: { info: {} } as Scene, [`${place}/EN`]: aScene(says('Hi')) };
    const player = new StoryPlayer({ scenes: [], providers: testBackend({ documents }).providers });
    expect(await player.engine.replayEcho({ projectId: 'kst', sceneId: 'kst_1', language: 'DE' })).toBe(true);
    expect((await player.engine.getCachedScene('kst_1'))?.messages[0].t).toBe('Hi');
    expect(await player.engine.replayEcho({ projectId: 'kst', sceneId: 'kst_2', language: 'DE' })).toBe(false);
  });
});
