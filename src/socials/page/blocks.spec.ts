/*
 * Checks that growing the feed at either end leaves earlier blocks as they were, by handing the
 * blocks of one call to the next. Each letter is one card's id.
 */
import { inBlocks } from './blocks';

const rows = (ids: string) => [...ids].map(id => ({ id }));
const texts = (blocks: { id: string }[][]) => blocks.map(block => block.map(({ id }) => id).join(''));

it('keeps each card in its block when others come at the top or at the end', () => {
  const first = inBlocks(rows('defghijkl'));
  expect(texts(first)).toEqual(['defghij', 'kl']);
  const later = inBlocks(rows('cdefghijklmnopqr'), first);
  expect(texts(later)).toEqual(['c', 'defghij', 'klmnopq', 'r']);
  expect(texts(inBlocks(rows('bcdefghijklmnopqr'), later))).toEqual(['b', 'c', 'defghij', 'klmnopq', 'r']);
});
