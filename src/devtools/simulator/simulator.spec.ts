/** Whole runs through small episodes, played by the real engine. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { shippedDocuments } from '../../../content/compile';
import type { Scene } from '../../engine/story-format';
import { StoryPlayer } from '../../engine/testing/story-player';
import { asks, BEN, says, sceneOf, to } from '../../engine/testing/tiny-stories';
import { DataService } from '../../shell/data';
import { testBackend } from '../../testing/backend';
import { figuresOf, shownRatio } from './figures';
import { StorySimulator } from './simulator';

/**
 * Runs the real simulator over documents in memory, both small scenes written here and whole
 * shipped episodes. The helpers hand back the run as a promise still under way, so a test can look
 * at the flags or close the page in the middle of it. Time moves only as far as the tests advance
 * it, which also lets them check that the quiet lasts a while beyond the end.
 */
const HEADER = { i: 'ep', n: 'The Pier', v: 1, l: true, epi: true, lang: 'EN', d: 'A walk' };

function simulate(scenes: readonly Scene[], isWanted = () => true) {
  const documents: Record<string, object> = { 'episodes_EN/ep': HEADER };
  for (const scene of scenes) documents[`episodes_EN/ep/versions/40/scenes/${scene.info.i}`] = scene;
  return simulateFrom(documents, 'ep', isWanted);
}

/**
 * The player comes first because it takes the providers, and TestBed accepts none after its first
 * inject.
 */
function simulateFrom(documents: Record<string, object>, episodeId: string, isWanted = () => true) {
  const player = new StoryPlayer({ scenes: [], providers: testBackend({ documents }).providers });
  const simulator = TestBed.inject(StorySimulator);
  const run = simulator.run(episodeId, true, isWanted);
  return { player, simulator, run, data: TestBed.inject(DataService) };
}

/**
 * All three answers lead to m3, so the simulator's choice by chance cannot change the counts.
 * Three incoming messages and three answers make the six of the whole episode.
 */
const PIER = [
  sceneOf(
    { i: 'ep_1', stb: 'ep', s: true, t: 'The Pier', n: [to('ep_2')] },
    says('Hi', { i: 'm1', vars: [{ key: 'ep_seen', val: true }] }),
    asks({ Stay: 'm3', Go: 'm3', Wait: 'm3' }, { i: 'm2' }),
    says('Bye', { i: 'm3', n: [to('end')] }),
  ),
  sceneOf({ i: 'ep_2', stb: 'ep', t: 'The Sea', sc: BEN, n: [to('end')] }, says('Well?', { p: 30 })),
];

it('plays from the start scenes to the last end, counts what it saw, and is quiet meanwhile', async () => {
  const { player, simulator, run, data } = simulate(PIER);
  await vi.waitFor(() => expect(data.simstats_simulationOn).toBe(true));
  // A second run is refused at once and must leave the first one untouched, whose result is
  // checked below.
  expect(await simulator.run('ep', true, () => true)).toBeNull();
  await player.varias.setVariable('ep_seen', 'old');
  await vi.advanceTimersByTimeAsync(5_000);
  const { counts, log } = (await run)!;
  expect(log).toEqual(['"The Pier"', '"The Sea"', 'Simulation complete']);
  // The first line of a start scene is not counted, so only m3 and "Well?" make the 2 incoming of
  // 3. The pause is the 30 of "Well?".
  expect(counts).toEqual({
    incoming: 2,
    decisions: 1,
    pauses: 1,
    allMessages: 6,
    allIncoming: 3,
    allDecisions: 1,
  });
  // Seen were 1 of 1 decisions, 100%, and 2 of 3 incoming, 67%. Weighted by what was seen, this is
  // (1 × 100 + 2 × 67) / 3 = 78.
  expect(figuresOf(counts)).toEqual({
    messagesPerDelay: 3,
    incomingMessagesPerOutgoingMessage: 2,
    percentageRead: 78,
  });
  await vi.advanceTimersByTimeAsync(1_000);
  expect(data.simstats_simulationOn).toBe(false);
});

it.each(['glz3', 'hu1'])('plays all scenes of %s, which begin with lines that are there already', async id => {
  const documents = shippedDocuments();
  const { run } = simulateFrom(documents, id);
  const finished = vi.fn();
  void run.then(finished);
  // How long a shipped episode takes is not known beforehand, so every try moves the clock on by a
  // second until the run has finished. A run that fails does not call the function, and the wait
  // then fails too.
  await vi.waitFor(async () => {
    await vi.advanceTimersByTimeAsync(1_000);
    expect(finished).toHaveBeenCalled();
  });
  const scenes = Object.keys(documents).filter(path => path.startsWith(`episodes_EN/${id}/versions/40/scenes/`));
  const titles = scenes.map(path => `"${(documents[path] as Scene).info.t}"`);
  // Each scene has to end exactly once, and in the order in which the documents list them.
  expect((await run)!.log).toEqual([...titles, 'Simulation complete']);
});

it('ends when nobody waits for it, or a scene is missing, and lets the phone speak again', async () => {
  let isOpen = true;
  const left = simulate(PIER, () => isOpen);
  await vi.waitFor(() => expect(left.data.simstats_simulationOn).toBe(true));
  isOpen = false;
  await vi.advanceTimersByTimeAsync(5_000);
  expect(await left.run).toBeNull();
  expect(left.data.simstats_simulationOn).toBe(false);

  // The second half needs another backend, and a module already in use takes no new providers.
  TestBed.resetTestingModule();
  const { run, data } = simulate([]);
  const failed = vi.fn();
  // Attached before the clock moves, so that the rejection is not reported as unhandled.
  run.catch(failed);
  await vi.waitFor(() => expect(failed).toHaveBeenCalledWith(expect.any(Error)));
  await vi.advanceTimersByTimeAsync(1_000);
  expect(data.simstats_simulationOn).toBe(false);
});

it('shows no ratio where there was nothing, and an infinite one where nothing parted', () => {
  // 0 / 0 is NaN and shows nothing; 3 / 0 is Infinity, which is not below the limit of 10,000.
  expect([0 / 0, 3 / 0, 2.5].map(shownRatio)).toEqual(['', '∞', '2.5']);
});
