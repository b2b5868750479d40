/** Storyboards by chance, in which some scenes are not written yet: readers go the way that their author drew. */
import { expect, it } from 'vitest';
import { randomOf } from '../../testing/random';
import { isMarker, type StoryboardNode } from '../records';
import { assemble, withoutEmpty } from './storyboard-assembly';

const SEEDS = 10_000;
/**
 * Bounds a circle of markers and empty scenes: nothing there is read, so no repeat would end the
 * walk.
 */
const MOST_STEPS = 30;

/** Most links lead on, and some back. */
function someNodes(below: (count: number) => number): StoryboardNode[] {
  return Array.from({ length: 2 + below(7) }, (_, place): StoryboardNode => {
    const node = { id: String(place), s: !place };
    // Nine in ten lead one to three places on, the others up to two back or to the node itself. An
    // id beyond the list, such as 9 among eight nodes, finds nothing and so ends the story.
    const next = () => String(place + (below(10) ? 1 + below(3) : -below(3)));
    // The first node must be a scene, as `assemble` finds nothing from a marker.
    if (!place || below(3)) return { ...node, t: '', sce: true, n: next() };
    const o = (['true', 'false'] as const).map(v => ({ i: v, v, n: next() }));
    return { ...node, que: true, k: ['a', 'b'][below(2)], chs: 'true', o };
  });
}

/** The scenes that are read, until one comes again. */
function scenesFrom(start: string, isRead: (id: string) => boolean, next: (id: string) => string | undefined) {
  const read: string[] = [];
  let id: string | undefined = start;
  for (let steps = 0; id && steps < MOST_STEPS && !read.includes(id); steps++) {
    if (isRead(id)) read.push(id);
    id = next(id);
  }
  return read;
}

it('leads through a story as it was drawn, past what is empty', () => {
  for (let seed = 1; seed <= SEEDS; seed++) {
    const random = randomOf(seed);
    const below = (count: number) => Math.floor(random() * count);
    const nodes = someNodes(below);
    const values: Record<string, boolean> = { a: !below(2), b: !below(2) };
    // Markers never count as written; about three in four scenes do.
    const written = new Set(nodes.filter(node => !isMarker(node) && below(4)).map(({ id }) => id));
    const isWritten = (id: string) => written.has(id);

    const drawn = scenesFrom('0', isWritten, id => {
      const node = nodes.find(other => other.id === id);
      return node && isMarker(node) ? node.o.find(({ v }) => v === String(values[node.k]))!.n : node?.n;
    });
    const scenes = withoutEmpty(assemble(nodes, nodes[0]), id => !isWritten(id));
    // Where no reachable scene is written, the list is empty and nothing is read. An empty start
    // that was kept for its fork is walked through but not counted.
    const published = scenesFrom(scenes[0]?.node.id, isWritten, id => {
      const ways = scenes.find(({ node }) => node.id === id)?.next;
      // A way through several markers needs all their conditions. Each key keeps one value, so a
      // way that asks for both a and not a is never taken.
      return ways?.find(({ conds }) => conds.every(({ key, equ }) => values[key] === equ))?.n;
    });
    expect(published, `seed ${seed}`).toEqual(drawn);
  }
});
