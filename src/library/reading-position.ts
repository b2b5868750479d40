/** Where the player stands in a feed, so that it can be put back after the feed has changed. */
import { placeIn, putBack } from '../kit/reading-place';

/** Rows carry their id here. */
const ANCHOR = 'data-feed-anchor-id';

export interface ReadingPosition {
  /** The first row in sight. */
  itemId: string | null;
  /** How far below the top of the scrolling area it begins, in pixels. */
  offset: number;
  scrollTop: number;
}

export function anchorIds(list: Element): string[] {
  return rowsOf(list).map(idOf);
}

/** `coveredPx`: how much of the area lies under the bar at its top. */
export function readPosition(area: Element, list: Element, coveredPx: number): ReadingPosition {
  const { row, ...place } = placeIn(area, rowsOf(list), coveredPx);
  return { itemId: row && idOf(row), ...place };
}

/** Puts the row where it stood, also one that was drawn anew. When it is gone, the feed scrolls as far as it did. */
export function restorePosition(area: Element, list: Element, { itemId, ...place }: ReadingPosition): void {
  putBack(area, { row: rowsOf(list).find(row => idOf(row) === itemId) ?? null, ...place });
}

function rowsOf(list: Element): Element[] {
  return [...list.querySelectorAll(`[${ANCHOR}]`)];
}

function idOf(row: Element): string {
  return row.getAttribute(ANCHOR)!;
}
