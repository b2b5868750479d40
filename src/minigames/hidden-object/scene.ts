/** A place where something is hidden: its pictures, and what can be found on each. */
export interface HiddenObjectScene {
  id: string;
  name: string;
  /** "ready" or "draft": a note among its makers; players see and play both. */
  status?: string;
  /** Seconds on the clock: at the start, at most, and what a find adds. */
  startingTime?: number | null;
  maxTime?: number | null;
  timeBonus?: number | null;
  images: readonly HiddenObjectAngle[];
}

export interface HiddenObjectAngle {
  /** Unique in its scene. */
  id: string;
  /** On its tab. */
  label: string;
  /** Address, or file name in the media's `hidden-object/scenes/`. */
  image: string;
  objects: readonly HiddenObjectItem[];
}

export interface HiddenObjectItem {
  /** What the player is to look for; unique in its picture. */
  name: string;
  /** The centre, from 0 to 1 across and down the picture. */
  x: number;
  y: number;
  /** In the same measure; a tap may miss by twice as much. */
  radius: number;
  /** Address, or file name in the media's `hidden-object/icons/`. */
  icon?: string;
}

/** As it is stored: the document's id is the scene's. */
export type StoredScene = Omit<HiddenObjectScene, 'id'>;
