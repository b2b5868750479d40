/*
 * Plays a scene `lake_2` after another one and checks which earlier lines end up above its own.
 * `listOf` builds both scenes, hands them to a story player and begins the conversation; each test
 * then calls `History` and reads the displayed texts. One test takes the way through the
 * storyboard, the other the way through a named source scene.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { StoryPlayer } from '../engine/testing/story-player';
import { asks, says, sceneOf } from '../engine/testing/tiny-stories';
import { Message, Scene, SceneInfo } from '../engine/story-format';
import { Conversation } from './conversation';
import { History } from './history';

const SAID = { sent: true, at: 1 };

/** What stands in the list of a scene that follows another one. */
async function listOf(before: Scene, own: Partial<SceneInfo>, ...messages: Partial<Message>[]): Promise<Conversation> {
  // Touched at 20, so that a completed scene touched at 10 counts as read earlier.
  const scene = sceneOf({ i: 'lake_2', stb: 'lake', touched: 20, ...own }, ...messages);
  const storyboards = [{ info: { i: 'lake' }, scenes: [before.info, scene.info] }];
  // The player has to exist before `TestBed.inject` below, as it is given the providers.
  const player = new StoryPlayer({ scenes: [before, scene], storyboards, providers: [Conversation, History] });
  const conversation = TestBed.inject(Conversation);
  conversation.begin((await player.engine.getCachedScene('lake_2'))!);
  return conversation;
}

const texts = ({ displayChat }: Conversation) => displayChat().map(({ t }) => t);
const lines = (count: number) =>
  Array.from({ length: count }, (_, nr) => says(`${nr + 1}`, { ...SAID, nr, i: `b${nr}` }));

afterEach(() => vi.useRealTimers());

it('borrows the last lines that were said with the same contact', async () => {
  const before = sceneOf({ i: 'lake_1', stb: 'lake', completed: true, touched: 10 }, ...lines(30));
  const conversation = await listOf(before, {}, says('New', { ...SAID, nr: 50 }));
  await TestBed.inject(History).load();
  // Ten lines in all: one is the scene's own, so nine are borrowed, 22 to 30.
  expect(texts(conversation)).toEqual(['22', '23', '24', '25', '26', '27', '28', '29', '30', 'New']);
});

it.each<[string, Partial<SceneInfo>, string[]]>([
  ['as copies that lead nowhere', {}, ['5', 'Well?', 'Never', 'New']],
  ['but not into an intercepted terminal', { hck: true }, ['New']],
])('repeats what the feed names as the chat before, %s', async (_how, own, expected) => {
  const answered = asks({ Now: 'end', Never: 'end' }, { ...SAID, nr: 11, i: 'd1', posI: 1, t: 'Never', used: true });
  const open = asks({ Maybe: 'end' }, { ...SAID, nr: 12, i: 'd2' });
  const vanished = says('Gone', { ...SAID, nr: 9, i: 'v', e_va: true });
  // Seven lines qualify: 1 to 5, the question and the used answer. The vanished line and the open
  // decision are dropped before counting, so the last three are 5, `Well?` and `Never`.
  const messages = [...lines(5), vanished, says('Well?', { ...SAID, nr: 10 }), answered, open];
  const conversation = await listOf(sceneOf({ i: 'tale' }, ...messages), own, says('New', { ...SAID, nr: 50 }));
  const history = TestBed.inject(History);
  history.historySourceSceneId = 'tale';
  await history.loadStaleHistory(3);
  expect(texts(conversation)).toEqual(expected);
  const copies = conversation.staleHistory();
  // Gathers the options and next steps that the copies still have: just the chosen option may be
  // left. With `hck` there are no copies at all.
  expect(copies.flatMap(({ p, n }) => [Array.isArray(p) && p.map(({ t }) => t), n]).filter(Boolean)).toEqual(
    copies.length ? [['Never']] : [],
  );
});
