/** What a language model is asked, and what becomes of suggested lines. */
import { TestBed } from '@angular/core/testing';
import { readFile } from 'node:fs/promises';
import { beforeEach, expect, it, vi } from 'vitest';
import { Overlays } from '../../../platform/overlays';
import { EventsService } from '../../../platform/events';
import { NavigationService } from '../../../shell/navigation';
import type { StudioItem, StudioScene } from '../../records';
import { anEditor } from '../../testing/an-editor';
import { choose, say, write } from '../../testing/write-items';
import { MakersTools } from '../makers-tools';
import type { ModelMessage } from './requests';

const suggested = { sugg: true };
/**
 * An answer with nothing of its own behind it. One that leads to further lines is written out,
 * like "Stay" in the last test.
 */
const way = (text: string) => [text, text] as const;

// Prompts come from the real files below src, so the tests depend on their headings and must run
// from the project's root.
beforeEach(() => {
  vi.stubGlobal('fetch', async (file: string) => new Response(await readFile(`src/${file}`, 'utf8')));
  vi.spyOn(console, 'log').mockReturnValue();
});

/**
 * As no request leaves the program, the warnings on the console show what would have been asked:
 * the messages are the fourth argument. Each request also creates one toast, so the calls of
 * `shown` count the requests.
 */
async function withModel(items: readonly StudioItem[]) {
  const editor = await anEditor(items);
  const toast = { present: async () => {} } as HTMLIonToastElement;
  const shown = vi.spyOn(TestBed.inject(Overlays), 'createToast').mockResolvedValue(toast);
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const asked = () => warn.mock.calls.map(([, , , messages]) => messages as ModelMessage[]);
  return { ...editor, tools: TestBed.inject(MakersTools), shown, asked };
}

it('asks for another answer with the prompt, its samples and the dialogue around it', async () => {
  const { desk, tools, shown, asked } = await withModel(
    write(
      say('mara', 'Come.'),
      choose(way('Now?'), way('Option 2')),
      say('lost', 'Unheard'),
      choose(way('Yes'), way('No')),
      say('mara', 'Bye.'),
    ),
  );
  // None of these lines is a decision that waits for an answer: "Yes" and "No" both have their
  // text. So no toast may appear.
  for (const { i } of desk.path().filter(({ m }) => m !== 'Now?')) {
    desk.focusedStepId.set(i);
    await tools.suggestAnswer();
  }
  expect(shown).not.toHaveBeenCalled();
  desk.focusedStepId.set(desk.path()[1].i);
  await tools.suggestAnswer();
  expect(shown).toHaveBeenCalledOnce();
  const [[system, question, answer, ...others]] = asked();
  expect([system.role, question.role, answer.role]).toEqual(['system', 'user', 'assistant']);
  expect(question.content).toMatch(/OPTION 2\n/);
  expect(answer.content).not.toMatch(/###/);
  // The mark follows "Now?" without a line break, as it takes the place of the other answer.
  // "Unheard" is left out because its speaker is not among the contacts, and the later fork is
  // told by its first answer, "Yes".
  expect(others.at(-1)).toEqual({ role: 'user', content: 'Mara: Come.\nDu: Now?OPTION 2\nDu: Yes\nMara: Bye.\n' });
});

it('asks for five decisions at most, or for all and then hands over to the next scene once', async () => {
  const decisions = Array.from({ length: 7 }, (_, place) => choose(way(`Go ${place}`), way('Option 2')));
  const { desk, tools, shown, project } = await withModel(write(...decisions));
  await tools.suggestAnswers();
  expect(shown).toHaveBeenCalledTimes(5);

  // The clock must be replaced before the call below, which sets the timers for the handover.
  vi.useFakeTimers();
  const navigation = TestBed.inject(NavigationService);
  const pop = vi.spyOn(navigation, 'pop').mockResolvedValue();
  const open = vi.spyOn(navigation, 'pushCUGC_editor').mockReturnValue(undefined!);
  const publish = vi.spyOn(TestBed.inject(EventsService), 'publish');
  const scenes = ['shore', 'lake', 'hill'].map(id => ({ id, done: id === 'shore' }) as StudioScene & { done: boolean });
  project.store_incompleteScenes = scenes;
  await tools.suggestAllAnswers();
  // The five from before and now all seven.
  expect(shown).toHaveBeenCalledTimes(12);
  // Longer than the last of the three timers, which fires after 14 seconds.
  await vi.advanceTimersByTimeAsync(20_000);
  vi.useRealTimers();
  // "shore" was done already, so "lake" is taken and marked, and "hill" keeps its turn for a later
  // run.
  expect(scenes.map(({ done }) => done)).toEqual([true, true, false]);
  expect(pop).toHaveBeenCalledOnce();
  expect(open.mock.calls).toEqual([[desk.projectId(), 'lake']]);
  expect(publish.mock.calls).toEqual([['shadow_createAlternativeOptionForAllItems']]);
});

const chain = () =>
  write(
    say('mara', '1', '1', suggested),
    say('mara', '2'),
    say('mara', '3', '3', suggested),
    say('mara', '4', '4', suggested),
    say('mara', '5', '5', suggested),
    say('mara', '6'),
    say('mara', '7', '7', suggested),
  );

it('accepts and discards what was suggested around a line, up to the first that was not', async () => {
  const { desk, tools, said } = await withModel(chain());
  const marked = () => desk.path().flatMap(({ m, sugg }) => (sugg ? m : []));
  await tools.acceptSuggestions();
  // No line has been focused by the test yet, and all marks are still there.
  expect(marked()).toEqual(['1', '3', '4', '5', '7']);
  desk.focusedStepId.set(desk.path()[3].i);
  await tools.acceptSuggestions();
  expect(marked()).toEqual(['1', '7']);

  desk.focusedStepId.set(desk.path()[6].i);
  await tools.discardSuggestions();
  expect(said()).toEqual(['1', '2', '3', '4', '5', '6']);
});

it('lets an answer wait for its text again, and takes what was suggested behind it', async () => {
  // Only "Stay" is marked among the answers, so the fork has one answer of its own, "Go", and must
  // outlast the discarding.
  const items = write(
    say('mara', 'Psst', 'Psst', suggested),
    choose(way('Go'), ['Stay', 'Stay', say('mara', 'Why?', 'Why?', suggested)]),
    say('mara', 'Well.'),
  ).map(item => (item.o ? { ...item, o: item.o.map(option => ({ ...option, sugg: option.m === 'Stay' })) } : item));
  const { desk, tools, said } = await withModel(items);
  const [, fork] = desk.path();
  // The path has to lead through "Stay", or "Why?" would not be on it.
  desk.show(fork.i, fork.o![1].i);
  expect(said()).toEqual(['Psst', 'Stay', 'Why?', 'Well.']);
  desk.focusedStepId.set(desk.path()[2].i);
  await tools.discardSuggestions();
  // The run was "Psst", "Stay", "Why?". Both plain lines are gone, while the fork stays and its
  // second answer is a placeholder again that leads nowhere.
  expect(desk.pathway()).toMatchObject([
    { o: [{ m: 'Go' }, { m: 'Option 2', n: 'end', sugg: false }] },
    { m: 'Well.' },
  ]);
  // The fork has no suggested answer any more, so a second discard leaves everything as it is.
  desk.focusedStepId.set(fork.i);
  await tools.discardSuggestions();
  expect(desk.pathway()).toHaveLength(2);
});
