/*
 * Checks the layout as plain text: `laidOut` takes the ids from `featuredIds`, makes a card for
 * each and writes the blocks of `buildShowcase` in one line.
 */
import type { CommunityFeatured, CommunityStoryEntry } from '../records';
import { buildShowcase, featuredIds, hasPicks } from './layout';

const listed = { l: true, priv: false };

/** "hero a | row b c": "!" hides a story, "#" stands before a genre. */
function laidOut(featured: CommunityFeatured): string {
  // A hidden story lacks `priv`: only an explicit `false` lets a story be shown.
  const cards = new Map<string, CommunityStoryEntry>(
    featuredIds(featured).map(id => [id, id.endsWith('!') ? { l: true } : listed]),
  );
  return buildShowcase(featured, cards)
    .map(({ kind, genre, stories }) =>
      [kind, ...(genre ? [`#${genre}`] : []), ...stories.map(({ id }) => id)].join(' '),
    )
    .join(' | ');
}

describe('the layout of the showcase', () => {
  it('goes from large stories to small ones, and leaves the places of missing ones empty', () => {
    expect(laidOut({ slots: ['a', '', 'b', 'c!', 'd', 'e', 'f'] })).toBe('hero a | row b d e | wide f');
    const slots = Array.from({ length: 17 }, (_, at) => `${at}`);
    // One cycle takes 1 + 1 + 4 + 1 + 4 + 1 + 4 = 16 places, so the 17th story is a hero again.
    // Without sections `hero: 'x'` is not used.
    expect(laidOut({ hero: 'x', slots })).toMatch(/^hero 0 \| wide 1 \| row 2 3 4 5 .* \| row 12 13 14 15 \| hero 16$/);
  });

  it('puts sections first, where there are any', () => {
    const sections = [
      { g: 'crime', ids: ['a!', 'b', 'c', 'd', 'e', 'f', 'g'] },
      { g: 'horror', ids: ['h!'] },
      { ids: ['i'] },
      { g: 'romance', ids: ['b'] },
    ];
    expect(laidOut({ hero: 'b', slots: ['z'], sections })).toBe(
      'hero b | wide #crime b | row c d e f g | wide #romance b',
    );
    // Named are b, a!, c, d, e, f, g and h!; "i" has no genre and drops out.
    expect(featuredIds({ hero: 'b', slots: ['', 'b'], sections })).toHaveLength(8);
    expect([{ sections }, { slots: ['', ''] }, { slots: ['', 'a'] }, { hero: 'a' }].map(hasPicks)).toEqual([
      ...[false, false, true, true],
    ]);
  });
});
