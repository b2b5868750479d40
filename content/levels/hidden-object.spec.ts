/*
 * Checks the compiled scenes picture by picture: enough things, no name twice, and room around
 * each. Positions and radii are shares of the picture, from 0 to 1.
 */
import { compileHiddenObject } from './hidden-object';
import type { HiddenObjectItem, StoredScene } from '../../src/minigames/hidden-object/scene';

describe('the scenes in which something is hidden', () => {
  const scenes = Object.entries(compileHiddenObject()['hidden-object.json']) as [string, StoredScene][];

  it.each(scenes)('%s gives each thing a place of its own, large enough for a finger', (_, { images }) => {
    for (const { objects } of images) {
      expect(objects.length).toBeGreaterThanOrEqual(8);
      expect(new Set(objects.map(({ name }) => name)).size).toBe(objects.length);
      for (const one of objects) {
        expect(one.radius).toBeGreaterThanOrEqual(0.025);
        expect(Math.min(one.x, one.y, 1 - one.x, 1 - one.y)).toBeGreaterThan(0.01);
        // A tap on a thing never finds another.
        expect(objects.filter(other => isHit(other, one))).toEqual([one]);
      }
    }
  });
});

/**
 * A tap counts up to twice the radius away, so a thing of radius 0.025 needs every other centre
 * more than 0.05 from its own.
 */
const isHit = (object: HiddenObjectItem, at: HiddenObjectItem) => Math.hypot(at.x - object.x, at.y - object.y) <= 2 * object.radius;
