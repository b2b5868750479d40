/** Where the player stands in a list, so that it can be put back after the list has changed. */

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
  const { top } = area.getBoundingClientRect();
  const first = rowsOf(list).find(row => row.getBoundingClientRect().bottom > top + coveredPx);
  return {
    itemId: first ? idOf(first) : null,
    offset: first ? first.getBoundingClientRect().top - top : 0,
    scrollTop: area.scrollTop,
  };
}

/** Puts the row where it stood. When it is gone, the list scrolls as far as it did. */
export function restorePosition(area: Element, list: Element, { itemId, offset, scrollTop }: ReadingPosition): void {
  const row = rowsOf(list).find(found => idOf(found) === itemId);
  if (row) area.scrollTop += row.getBoundingClientRect().top - area.getBoundingClientRect().top - offset;
  else area.scrollTop = scrollTop;
}

function rowsOf(list: Element): Element[] {
  return [...list.querySelectorAll(`[${ANCHOR}]`)];
}

function idOf(row: Element): string {
  return row.getAttribute(ANCHOR)!;
}
