/** A photograph that lies there twice, untouched and changed, and the places where the two differ. */
export interface SecondLookPhoto {
  /** Lower-case letters and digits: it is one word of a level's id. */
  id: string;
  /** In pixels; all rectangles count in them. */
  w: number;
  h: number;
  /** File names. In the second file all changes are made. */
  original: string;
  changed: string;
  spots: readonly SecondLookSpot[];
}

export interface SecondLookSpot {
  /** What has changed: "cat". */
  id: string;
  /** From easily seen to hardly noticed. */
  lv: 1 | 2 | 3;
  /** The main part of the change, which gets the ring. */
  box: Rectangle;
  /** Further parts that a tap may hit. */
  more?: readonly Rectangle[];
  /** What changes along with it, such as its shadow; a tap there hits nothing. */
  fill?: readonly Rectangle[];
  /** Changed in every level of this photograph. */
  key?: boolean;
}

/** Left, top, right and bottom; it may reach a little beyond the photograph. */
export type Rectangle = readonly [x1: number, y1: number, x2: number, y2: number];
