/*
 * Checks what the end of a scene sets off: which scenes start, when the storyboard counts as
 * completed, and what is remembered for a second look. Small stories are handed to a StoryPlayer,
 * which either plays them through or starts a scene and calls `SCN_complete` directly. The results
 * are then read from the answer, the cached records, the variables and the recorded calls. Calling
 * `SCN_complete` again on a scene that has ended is deliberate in several tests, as a repeated end
 * must follow its own rules.
 */
import { TestBed } from '@angular/core/testing';
import { Branch } from './story-format';
import { StoryboardCopies } from './storyboard-copies';
import { StoryPlayer } from './testing/story-player';
import { asks, says, sceneOf, to, when } from './testing/tiny-stories';

/**
 * Only the links of `lake_1` vary between the cases. As `met` is true from the outset, a link can
 * be opened or closed by the value its condition asks for.
 */
function episode(links: Branch[]) {
  const scenes = [
    sceneOf({ i: 'lake_1', stb: 'lake', n: links }, says('One')),
    sceneOf({ i: 'lake_2', stb: 'lake', n: [to('end')] }, says('Two')),
  ];
  const storyboards = [{ info: { i: 'lake' }, scenes: scenes.map(({ info }) => info) }];
  return new StoryPlayer({ scenes, storyboards, variables: { met: true } });
}

describe('a scene of a storyboard that ends', () => {
  // In the last case the condition fails, so no link is open. An empty list counts as an end for
  // the caller, yet it does not contain "end", so the storyboard stays uncompleted.
  it.each<[string, Branch[], { following: string[]; end: boolean; completed: boolean }]>([
    ['starts what follows', [to('lake_2', when('met', true))], { following: ['lake_2'], end: false, completed: false }],
    ['completes the storyboard', [to('end')], { following: [], end: true, completed: true }],
    ['leads nowhere', [to('end', when('met', false))], { following: [], end: true, completed: false }],
  ])('%s', async (_, links, { following, end, completed }) => {
    const player = episode(links);
    await player.engine.startScene('lake_1');
    const result = await player.engine.SCN_complete('lake_1');
    expect(result).toMatchObject({ followingScenes: following.map(i => ({ info: { i, started: true } })), end });
    expect(!!(await player.engine.getCachedStoryboard('lake'))!.info.completed).toBe(completed);
    // The storyboard's mark is compared only where it is expected; in the other cases the check of
    // the record above covers it.
    expect((await player.played()).variables).toMatchObject({
      scn_lake_1_cmp: true,
      ...(completed && { lake_cmp: true }),
    });
  });
});

it('goes on with a scene that has begun already, and keeps what was answered there', async () => {
  const scenes = [
    sceneOf({ i: 'lake_1', stb: 'lake', n: [to('lake_2')] }, says('One')),
    sceneOf({ i: 'lake_2', stb: 'lake', n: [to('end')] }, says('Two?'), asks({ Yes: 'm3' }), says('Good.')),
  ];
  const storyboards = [{ info: { i: 'lake' }, scenes: scenes.map(({ info }) => info) }];
  const player = new StoryPlayer({ scenes, storyboards });
  await player.engine.startScene('lake_1');
  // This begins `lake_2` before `lake_1` ends. The completion then finds it started and prepares
  // no new start, so all three messages, with the answer among them, stay sent.
  await player.play('lake_2', ['Yes']);
  await player.engine.SCN_complete('lake_1');
  const { messages } = (await player.engine.getCachedScene('lake_2'))!;
  expect(messages.map(({ sent }) => sent)).toEqual([true, true, true]);
});

it('leads where it has led before when it is looked at again, whatever was decided since', async () => {
  // The two links exclude each other: the first needs `boat` to be true, the second is open when
  // it is not. `lake_2` itself turns `boat` to false once it is read, so weighing the links afresh
  // would lead to `lake_3`.
  const forks = [to('lake_2', when('boat', true)), to('lake_3', when('boat', true, false))];
  const scenes = [
    sceneOf({ i: 'lake_1', stb: 'lake', n: forks }, says('One')),
    sceneOf({ i: 'lake_2', stb: 'lake' }, says('Two', { vars: [{ key: 'boat', val: false }] })),
    sceneOf({ i: 'lake_3', stb: 'lake' }, says('Three')),
  ];
  const storyboards = [{ info: { i: 'lake' }, scenes: scenes.map(({ info }) => info) }];
  const player = new StoryPlayer({ scenes, storyboards, variables: { boat: true } });
  await player.play('lake_1');
  expect(await player.varias.getVariable('boat')).toBe(false);
  // `lake_1` ended with `lake_2` noted in `ledTo`, and that note is answered without looking at
  // `boat`, which is false by now.
  const { followingScenes } = await player.engine.SCN_complete('lake_1');
  expect(followingScenes.map(({ info }) => info.i)).toEqual(['lake_2']);
  expect((await player.engine.getCachedScene('lake_3'))!.info.started).toBeFalsy();
});

it('leads elsewhere once a chat before it is begun anew and answered otherwise', async () => {
  // The answers store text while the conditions ask for a boolean; "true" must still open the
  // first fork and "false" the second.
  const deciding = (val: string) => ({ vars: [{ key: 'boat', val }] });
  const forks = [to('lake_3', when('boat', true)), to('lake_4', when('boat', true, false))];
  const scenes = [
    sceneOf(
      { i: 'lake_1', stb: 'lake', n: [to('lake_2')] },
      asks({ Mine: deciding('true'), Yours: deciding('false') }),
    ),
    sceneOf({ i: 'lake_2', stb: 'lake', n: forks }, says('Two')),
    sceneOf({ i: 'lake_3', stb: 'lake' }, says('Three')),
    sceneOf({ i: 'lake_4', stb: 'lake' }, says('Four')),
  ];
  const storyboards = [{ info: { i: 'lake' }, scenes: scenes.map(({ info }) => info) }];
  const player = new StoryPlayer({ scenes, storyboards });
  const leadsTo = async (id: string) =>
    (await player.engine.SCN_complete(id)).followingScenes.map(({ info }) => info.i);
  await player.play('lake_1', ['Mine']);
  expect(await leadsTo('lake_2')).toEqual(['lake_3']);
  // `lake_2` has already noted that it led to `lake_3`. The last expectation can only hold if
  // beginning `lake_1` anew also undoes the end of `lake_2`, since a completed scene repeats its
  // `ledTo`.
  await TestBed.inject(StoryboardCopies).resetScene('lake_1');
  await player.engine.startScene('lake_1', { anew: true });
  await player.play('lake_1', ['Yours']);
  expect(await leadsTo('lake_2')).toEqual(['lake_4']);
});

// A link to "end" completes a storyboard only if one is found for the scene. `x` names `lake`, but
// the list of `lake` is empty, so `lake_cmp` must not appear.
it('does not end a storyboard that a scene only names', async () => {
  const storyboards = [{ info: { i: 'lake' }, scenes: [] }];
  const player = new StoryPlayer({
    scenes: [sceneOf({ i: 'x', stb: 'lake', n: [to('end')] }, says('Hi'))],
    storyboards,
  });
  expect((await player.play('x')).variables).not.toHaveProperty('lake_cmp');
});

// A story without a storyboard ends as an echo, and its first end is told by `ech_theirs_cmp`
// being unset. That mark has to outlast the fresh start, or the second reading would be reported,
// too.
it('counts a community story that is read twice once', async () => {
  const player = new StoryPlayer({ scenes: [sceneOf({ i: 'theirs', ugc: true }, says('Hi'))] });
  await player.play('theirs');
  await player.engine.startScene('theirs', { anew: true });
  await player.play('theirs');
  expect(player.calls.filter(([name]) => name === 'telemetry.cugc_complete')).toEqual([
    ['telemetry.cugc_complete', 'theirs'],
  ]);
});
