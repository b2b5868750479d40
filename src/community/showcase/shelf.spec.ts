/*
 * Checks the shelf without a backend: entries are made by `shelfEntry` from plain values, then
 * asked for their percentage, text and order.
 */
import type { VarValue } from '../../engine/story-format';
import { FIRST_TEXTS } from '../../localization/english/first';
import type { Texts } from '../../localization/english';
import { begunIds, inShelfOrder, percentOf, shelfEntry, stateText } from './shelf';

const texts = {
  ...FIRST_TEXTS,
  ugc_state_finished: 'Finished',
  ugc_state_started: 'Just started',
  ugc_state_percent: '{percent}% read',
} as Texts;

it('tells how far a story was read', () => {
  const told = (progress: VarValue, pmax?: number, isFinished = false) => {
    const entry = shelfEntry('a', { pmax }, [progress, null], () => isFinished);
    return `${percentOf(entry)} ${stateText(entry, texts)}`;
  };
  // 99% is held at 98 and 1% is raised to 2. Without `pmax` there is nothing to divide by, which
  // gives 0.
  expect([told(250, 1_000), told(990, 1_000), told(10, 1_000), told(300)]).toEqual([
    ...['25 25% read', '98 98% read', '2 Just started', '0 Just started'],
  ]);
  // At the last chat it stays at 98 until the story is finished. 100 of 300 gives 33, yet counts
  // as just started, since the first chat is at 100.
  expect([told(300, 300), told(300, 300, true), told(100, 100), told(100, 300)]).toEqual([
    ...['98 98% read', '100 Finished', '0 Just started', '33 Just started'],
  ]);
});

it('puts the story that was opened last first, and the others by title', () => {
  const entries = [
    ['old', 'Zebra', 0],
    ['older', 'Äpfel', 0],
    ['untitled', undefined, 0],
    ['last', 'Last', 7],
  ].map(([id, t, last]) => shelfEntry(id as string, { t: t as string }, [100, last as number], () => false));
  // No title sorts as an empty one, and German order puts "Ä" before "Z".
  expect(inShelfOrder(entries, 'DE').map(({ story }) => story.id)).toEqual(['last', 'untitled', 'older', 'old']);
  expect(begunIds(['var_sys_prog_a', 'var_sys_prog_', 'var_sys_prog_a/b', 'sys_prog_c', 'var_sys_played_d'])).toEqual([
    'a',
  ]);
});
