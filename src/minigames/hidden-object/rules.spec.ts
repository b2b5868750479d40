/*
 * Checks the tap test and the filling of slots on small made-up scenes, with a chance fixed at
 * 0.999 so that each draw takes the last target of the pool.
 */
import { detectHit, fillSlots, targetsOf } from './rules';
import type { HiddenObjectItem } from './scene';

const thing = (name: string, x = 0.5, y = 0.5): HiddenObjectItem => ({ name, x, y, radius: 0.05 });

it('finds what lies within two radii, and of several things the first', () => {
  const [cup, pen] = [thing('cup'), thing('pen', 0.55)];
  const hit = (x: number, y: number, ...things: HiddenObjectItem[]) => detectHit(things, { x, y })?.name;
  // With a radius of 0.05 the reach is 0.1: distances of 0.075 and 0.1 hit, 0.15 does not.
  expect([hit(0.575, 0.5, cup), hit(0.5, 0.4, cup), hit(0.5, 0.35, cup), hit(0.5, 0.5)]).toEqual([
    'cup',
    'cup',
    undefined,
    undefined,
  ]);
  // At 0.52 both things are within reach and their order decides; at 0.62 the cup is 0.12 away, so
  // only the pen is left.
  expect([hit(0.52, 0.5, cup, pen), hit(0.52, 0.5, pen, cup), hit(0.62, 0.5, cup, pen)]).toEqual(['cup', 'pen', 'pen']);
});

it('fills only empty slots, each with something else, as long as there is something left', () => {
  const angle = (id: string, ...names: string[]) => ({
    id,
    label: id,
    image: id,
    objects: names.map(name => thing(name)),
  });
  const all = targetsOf({ id: 'attic', name: 'Attic', images: [angle('left', 'cup', 'pen'), angle('right', 'cup')] });
  const last = () => 0.999;
  const [first, second, third] = fillSlots([null, null, null], all, last);
  // The pool shrinks with each draw: the indexes are 2 of three, 1 of two and 0 of one.
  expect([first, second, third]).toEqual([all[2], all[1], all[0]]);
  expect(third!.imageIndex).toBe(0);
  expect(fillSlots([first, null, third], all.slice(1), last)).toEqual([first, all[1], third]);
  expect(fillSlots([null, second, null], [second!], last)).toEqual([null, second, null]);
});
