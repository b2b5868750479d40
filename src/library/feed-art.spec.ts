/*
 * Checks which picture and logo stand for a feed, and which colours come with a chosen picture. No
 * services are needed, as heroOf and logoOf work on plain values.
 */
import { heroOf, logoOf } from './feed-art';

// A chosen file beats the cover, and a cover beats nothing at all. A full https address stays as
// it is, while the javascript text is treated as a file name and encoded into the path.
it.each([
  ['kst', null, null, '/media/images/spinoff_cover_lkh.jpg'],
  ['kst', 'none', null, '/media/images/spinoff_cover_lkh.jpg'],
  ['shb', null, null, '/media/images/spinoff_cover_shb.jpg'],
  ['hu1', null, null, '/media/images/spinoff_wide_pellingham.jpg'],
  // A choice without a file keeps the picture that is there.
  ['kst', '#aabbcc', null, null],
  ['kst', 'lake.jpg#aabbcc#112233', null, '/media/heros/lake.jpg'],
  ['own', 'lake.jpg#aabbcc', '_cugc_cov7.jpg', '/media/heros/lake.jpg'],
  ['own', 'none', '_cugc_cov7.jpg', '/media/cover/cugc/_cugc_cov7.jpg'],
  ['own', null, '', null],
  ['own', null, 'my lake.jpg', '/media/cover/ugc/my%20lake.jpg'],
  ['own', null, 'cover/ugc/a b.jpg', '/media/cover/ugc/a%20b.jpg'],
  ['own', null, 'https://example.org/a.jpg', 'https://example.org/a.jpg'],
  ['own', null, 'javascript:alert(1)', '/media/cover/ugc/javascript%3Aalert(1)'],
])('finds the hero of %s with the choice %s and the cover "%s"', (feedId, chosen, cover, src) => {
  expect(heroOf(feedId, chosen, cover).src).toBe(src);
});

// The colours follow the file name, each after a # that is dropped. Without a choice the palette
// is null, not empty.
it('takes the colours of the chosen hero only', () => {
  expect(heroOf('kst', 'lake.jpg#aabbcc#112233', null).palette).toEqual(['aabbcc', '112233']);
  expect(heroOf('kst', null, null).palette).toBeNull();
});

it('knows the logo that both versions of Kestrine share', () => {
  expect([logoOf('kst'), logoOf('lkh')]).toEqual(['/media/logos/logo_lkh2.png', '/media/logos/logo_lkh2.png']);
  expect(logoOf('shb')).toBe('/media/logos/logo_shb.png');
});
