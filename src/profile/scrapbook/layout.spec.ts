/*
 * Holds the seeded layout to fixed numbers, so a change to the generator, the order of its draws
 * or the width and tilt tables fails here. Looks are flattened into rows of rounded numbers before
 * they are compared, and places are rounded to a tenth of a percent. The paper names include an
 * unset one, an alias and a word that plain objects inherit as a property.
 */
import { ScrapbookEntry } from './entries';
import { isDarkPaper, lookOf, paperOf, PieceLook, seededRandom, spotFor } from './layout';

const photo: ScrapbookEntry = { key: 'xyz', kind: 'photo' };

/** To four places. */
function shortened({ tapes, ...look }: PieceLook) {
  const short = (value: unknown) => (typeof value === 'number' ? Number(value.toFixed(4)) : value);
  // The rows follow the order in which lookOf and its strips list their fields, so reordering
  // those breaks the expected arrays.
  const shorten = (record: object) => Object.values(record).map(short);
  return [...shorten(look), ...tapes.map(shorten)];
}

it('draws the same numbers on every device', () => {
  const draw = seededRandom('abc');
  expect([draw(), draw(), draw()]).toEqual([0.8397557286079973, 0.370647334959358, 0.20023633493110538]);
  expect(seededRandom('')()).toBe(0.41696262010373175);
  expect(shortened(lookOf('abc', photo))).toEqual([
    39.3146,
    -2.0989,
    true,
    [3.6177, -6, -38.294, 57.5404, 2],
    [94.4802, -6, 40.2804, 57.6334, 3],
  ]);
  expect(shortened(lookOf('abc', { key: 'xyz', kind: 'text', font: 'pen' }))).toEqual([
    52.191,
    -1.2916,
    true,
    [49.7372, -12, -1.147, 73.265, 2],
  ]);
});

it('finds a new piece its place', () => {
  const spot = (...[index, count, W, H, taken]: [number, number, number, number, object[]]) => {
    const { x, y } = spotFor('abc', photo, index, count, 150, 190, W, H, taken as never);
    return [Number(x.toFixed(1)), Number(y.toFixed(1))];
  };
  // The free height is 600 - 190 = 410, a tenth of it is 41, and the winning row is the third step
  // of 15: 45 px, or 7.5 %.
  expect(spot(0, 1, 360, 600, [])).toEqual([56, 7.5]);
  expect(spot(1, 2, 360, 600, [{ x: 190, y: 40, w: 150, h: 190, words: false }])).toEqual([8, 65]);
  expect(spot(0, 1, 0, 0, [])).toEqual([0, 0]);
  // Without a width each score is NaN and beats nothing, so the preferred place stays: 40 of 590
  // px.
  expect(spot(0, 1, 0, 590, [])).toEqual([0, 6.8]);
  expect(spot(0, 1, 100, 100, [])).toEqual([0, 0]);
});

it('reads papers of earlier books', () => {
  const papers = [undefined, 'black', 'kraft', 'constructor'];
  expect(papers.map(paper => [paperOf(paper), isDarkPaper(paper)])).toEqual([
    ['cream', false],
    ['album', true],
    ['kraft', false],
    ['constructor', false],
  ]);
});
