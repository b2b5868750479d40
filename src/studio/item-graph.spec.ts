/*
 * Small hand-made graphs check how ways are followed through forks, loops and names that nobody
 * bears.
 */
import { expect, it } from 'vitest';
import { chosenOption, Graph, idOf, type Step } from './item-graph';

/**
 * Its own n must be ignored because it forks; a walk that reached "never" would show the mistake.
 * Options are numbered from "0".
 */
const fork = (i: string, chs: string, ...nexts: string[]): Step => ({
  i,
  spl: true,
  n: 'never',
  chs,
  o: nexts.map((n, place) => ({ i: String(place), n })),
});

const ids = (steps: Iterable<Step>) => [...steps].map(idOf).join(' ');

it('follows each option of a fork, and ends at loops', () => {
  const a = { i: 'a', n: 'b' };
  // The fork shows option "1", so the shown path goes from b to d, while following() also takes c
  // and its loop back to a.
  const graph = new Graph<Step>([a, fork('b', '1', 'c', 'd'), { i: 'c', n: 'a' }, { i: 'd', n: 'end' }, { i: 'lost' }]);
  expect([...graph.following('a')].sort()).toEqual(['a', 'b', 'c', 'd', 'end']);
  expect(ids(graph.reachedFrom([a]))).toBe('a b c d');
  expect(ids(graph.shownPath(a))).toBe('a b d');
  expect(graph.linksTo('c')).toMatchObject([{ step: { i: 'b' }, option: { i: '0' } }]);
  expect(graph.linksTo('never')).toEqual([]);
});

it('ends the shown path where a fork shows nothing, though its first option counts elsewhere', () => {
  const lost = fork('b', 'gone', 'c');
  expect(ids(new Graph<Step>([lost, { i: 'c', n: 'end' }]).shownPath(lost))).toBe('b');
  expect(chosenOption(lost)?.n).toBe('c');
});
