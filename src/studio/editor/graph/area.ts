/** Which part of the map is in sight. */
import { COLUMN_PX, LEVEL_PX, type GraphNode } from './layout';

export interface Area {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

export const areaOf = ({ leftInt, topInt }: GraphNode): Area => ({
  left: leftInt,
  top: topInt,
  right: leftInt + COLUMN_PX,
  bottom: topInt + LEVEL_PX,
});

/**
 * The smallest area that holds both, wherever they lie.
 */
export const around = (a: Area, b: Area): Area => ({
  left: Math.min(a.left, b.left),
  top: Math.min(a.top, b.top),
  right: Math.max(a.right, b.right),
  bottom: Math.max(a.bottom, b.bottom),
});

/**
 * Strict comparisons: areas that merely share an edge do not touch. One from 0 to 100 and one from
 * 100 to 200 stay apart.
 */
export const touches = (a: Area, b: Area): boolean =>
  a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;

/**
 * Compares by value, so a newly built area with the same edges counts as no change.
 */
export const isSame = (a: Area, b: Area): boolean =>
  a.left === b.left && a.top === b.top && a.right === b.right && a.bottom === b.bottom;
