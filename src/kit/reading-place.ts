/** Keeps a row where the player sees it while the list changes above it. */

export interface ReadingPlace {
  /** The first row in sight. */
  row: Element | null;
  /** How far below the top of the scrolling area it begins, in pixels. */
  offset: number;
  scrollTop: number;
}

/** `coveredPx`: how much of the area lies under the bar at its top. */
export function placeIn(area: Element, rows: readonly Element[], coveredPx: number): ReadingPlace {
  const { top } = area.getBoundingClientRect();
  const row = rows.find(one => one.getBoundingClientRect().bottom > top + coveredPx) ?? null;
  return { row, offset: row ? row.getBoundingClientRect().top - top : 0, scrollTop: area.scrollTop };
}

/** Puts the row where it stood. When it is gone, the list scrolls as far as it did. */
export function putBack(area: Element, { row, offset, scrollTop }: ReadingPlace): void {
  if (row) area.scrollTop += row.getBoundingClientRect().top - area.getBoundingClientRect().top - offset;
  else area.scrollTop = scrollTop;
}

/** The area in which the element scrolls. */
export function scrollAreaOf(element: Element): Element {
  const around = element.assignedSlot ?? element.parentElement ?? (element.getRootNode() as ShadowRoot).host;
  if (!around) return document.documentElement;
  return /auto|scroll/.test(getComputedStyle(around).overflowY) ? around : scrollAreaOf(around);
}
