/*
 * Checks that a feed can be put back to the row that was being read after its rows have changed.
 * The fake list works out where each row stands from scrollTop, so a test can read a position,
 * draw other rows and restore without real layout.
 */
import { readPosition, restorePosition } from './reading-position';

const ROW_PX = 80;
const AREA_TOP = 20;

/** A list of rows that scrolls as in a browser. */
function aList(...ids: string[]) {
  const area = document.createElement('div');
  area.getBoundingClientRect = () => new DOMRect(0, AREA_TOP, 390, 600);
  const show = (...shown: string[]) => {
    area.innerHTML = shown.map(id => `<p data-feed-anchor-id="${id}"></p>`).join('');
    [...area.children].forEach((row, index) => {
      // The place is worked out at each call, so it follows later changes of scrollTop.
      row.getBoundingClientRect = () => new DOMRect(0, AREA_TOP + index * ROW_PX - area.scrollTop, 390, ROW_PX);
    });
  };
  show(...ids);
  return { area, show };
}

it('puts the row back where it stood, whatever came above it', () => {
  const { area, show } = aList('c', 'b', 'a');
  area.scrollTop = 100;
  const position = readPosition(area, area, 0);
  expect(position).toEqual({ itemId: 'b', offset: -20, scrollTop: 100 });

  show('e', 'd', 'c', 'b', 'a');
  area.scrollTop = 0;
  restorePosition(area, area, position);
  // Row b is now fourth and begins 240 px down; standing at -20 again takes 240 + 20 = 260.
  expect(area.scrollTop).toBe(260);
});

it('looks below the bar, and scrolls as far as before when the row is gone', () => {
  const { area, show } = aList('c', 'b', 'a');
  area.scrollTop = 100;
  const position = readPosition(area, area, 70);
  expect(position.itemId).toBe('a');
  show('c', 'b');
  area.scrollTop = 0;
  restorePosition(area, area, position);
  expect(area.scrollTop).toBe(100);
});
