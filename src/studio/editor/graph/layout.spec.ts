/** The map of a scene. */
import { describe, expect, it } from 'vitest';
import type { StudioItem } from '../../records';
import { choose, write } from '../../testing/write-items';
import { layOut } from './layout';
import { numbered } from './numbers';
import { graph_findPrevious, neighbour } from './ways';

const WINDOW_PX = 1_440;
/**
 * The text equals the id, so an expectation can name a box by either.
 */
const line = (i: string, n: string, more: Partial<StudioItem> = {}): StudioItem => ({ i, n, m: i, ...more });
const fork = (i: string, ...ways: [string, string][]): StudioItem => ({
  i,
  spl: true,
  o: ways.map(([option, n]) => ({ i: option, n, m: option })),
});
/**
 * Fails right here if the items have no start, because `layOut` then gives null.
 */
const nodesOf = (...items: StudioItem[]) => layOut(items, WINDOW_PX)!.nodes;
/**
 * The first number is the level from the top, the second the column. Columns can be halves or
 * negative, as they are counted from the start.
 */
const placesOf = (...items: StudioItem[]) => Object.fromEntries(nodesOf(...items).map(({ i, x, y }) => [i, [x, y]]));
const start = (n: string) => line('a', n, { frs: true });

it('puts the start on top and each answer in a column of its own', () => {
  // The fork `f` gets no box, and `end` is no line. The two answers stand half a column to either
  // side of the start.
  const places = placesOf(start('f'), fork('f', ['b', 'c'], ['d', 'end']), line('c', 'end'));
  expect(places).toEqual({ a: [0, 0], b: [1, -0.5], d: [1, 0.5], c: [2, -0.5] });
});

it('leaves room for all that stands below', () => {
  // Three answers below `b` and none below `c` need four columns, from -1.5 to 1.5. `b` stands
  // over the middle of its three at -0.5, and `c` takes the last.
  const below = fork('g', ['d', ''], ['e', ''], ['h', '']);
  expect(placesOf(start('f'), fork('f', ['b', 'g'], ['c', '']), below)).toMatchObject({
    b: [1, -0.5],
    c: [1, 1.5],
    d: [2, -1.5],
    e: [2, -0.5],
    h: [2, 0.5],
  });
});

it('brings ways together below the last of them', () => {
  // `d` follows both answers, yet has one box, a level below them, which names both as previous.
  const nodes = nodesOf(start('f'), fork('f', ['b', 'd'], ['c', 'd']), line('d', 'end'));
  expect(nodes.at(-1)).toMatchObject({ i: 'd', x: 2, y: 0.5, isBottleneck: true, previous: ['b', 'c'] });
});

// In 700 px the box begins 50 px left of the middle, at 300. In 1440 px it begins 150 px to the
// right of it, at 870.
it.each([
  [1_440, 870],
  [700, 300],
])('begins in the middle of a window of %i px', (windowPx, left) =>
  expect(layOut([start('end')], windowPx)!.nodes[0]).toMatchObject({ leftInt: left, topInt: 0 }),
);

it('places each line once, however often ways part and meet', () => {
  // A hundred forks of three that meet again make 3 to the power of 100 ways. Following each way
  // by itself would never finish; 300 boxes in 300 different places show that lines are visited,
  // not ways.
  const scene = write(...Array.from({ length: 100 }, () => choose(['Go', 'Geh'], ['Stay', 'Bleib'], ['Hm', 'Hm'])));
  const nodes = nodesOf(...scene);
  expect(nodes).toHaveLength(300);
  expect(nodes.every(({ x, y }) => x >= 0 && Number.isFinite(y))).toBe(true);
  expect(new Set(nodes.map(({ x, y }) => `${x} ${y}`)).size).toBe(300);
});

it('draws a way that leads back, and goes on', () => {
  // `b` leads back to the start and `d` to itself. Neither loop may push a box to a deeper level.
  const nodes = nodesOf(start('f'), fork('f', ['b', 'a'], ['c', 'd']), line('d', 'd'));
  expect(nodes.map(({ i, x }) => [i, x])).toEqual([
    ['a', 0],
    ['b', 1],
    ['c', 1],
    ['d', 2],
  ]);
  expect(nodes[0].previous).toEqual(['b']);
  // The way from the start to `d`, with `d` itself at the end. It runs through `c`, as `b` does
  // not lead there.
  expect(graph_findPrevious(nodes, nodes[3]).map(({ i }) => i)).toEqual(['a', 'c', 'd']);
});

it('shows beside the scene what the start does not reach', () => {
  // These two lead to each other, so neither is a beginning. They still get boxes, in a free
  // column beside the scene, and are marked as cut off.
  const lost = [line('l', 'm'), line('m', 'l')];
  const nodes = nodesOf({ ...fork('f', ['b', 'd'], ['c', 'd']), frs: true }, line('d', 'end'), ...lost);
  expect(nodes.map(({ i, x, y, isCutOff }) => [i, x, y, isCutOff])).toEqual([
    ['b', 0, 0, false],
    ['c', 0, 1, false],
    ['d', 1, 0, false],
    ['l', 0, 2, true],
    ['m', 1, 2, true],
  ]);
});

it('draws nothing where nothing begins', () => expect(layOut([line('a', 'end')], WINDOW_PX)).toBe(null));

describe('numbers', () => {
  it('stay with their lines', () => {
    const scene = [start('f'), fork('f', ['b', 'end'], ['c', 'end'])];
    // The fork is numbered although it has no box, right after its first answer.
    const known = numbered([], nodesOf(...scene), scene);
    expect(known.map(({ id, number }) => [id, number])).toEqual([
      ['a', 1],
      ['b', 2],
      ['f', 3],
      ['c', 4],
    ]);
    // The new line stands first in the scene and still gets 5, the next free number, because the
    // others keep theirs.
    const longer = [line('new', 'a', { frs: true }), line('a', 'f'), scene[1]];
    expect(numbered(known, nodesOf(...longer), longer)).toEqual([...known, { id: 'new', number: 5 }]);
  });
});

it('finds the next box in each direction', () => {
  const nodes = nodesOf(start('f'), fork('f', ['b', 'end'], ['c', 'end'], ['d', 'end']));
  const from = (id: string, ...ways: Parameters<typeof neighbour>[2][]) =>
    ways.map(
      way =>
        neighbour(
          nodes,
          nodes.find(({ i }) => i === id)!,
          way,
        )?.i,
    );
  // `c` is the middle one of three answers, and nothing follows it.
  expect(from('c', 'up', 'down', 'left', 'right')).toEqual(['a', undefined, 'b', 'd']);
  expect(from('b', 'left', 'right')).toEqual([undefined, 'c']);
  // Down leads to the first answer, not to the middle one.
  expect(from('a', 'down')).toEqual(['b']);
});
