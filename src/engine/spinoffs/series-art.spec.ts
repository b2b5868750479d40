/*
 * Checks how the ids of stories and episodes become picture paths and version queries, and which
 * ids get none.
 */
import { artVersionQuery, coverPhotoUrl, isArtSeries, seriesPosterUrl, seriesWideUrl } from './series-art';

describe('the artwork of stories', () => {
  it('has its own pictures for some stories, by their exact id', () => {
    expect(seriesWideUrl('ha4')).toBe('images/spinoff_wide_sallowreach.jpg');
    expect(seriesPosterUrl('hu1')).toBe('images/spinoff_poster_pellingham.jpg');
    // `HU1` differs from a known id in case alone, and `toString` is a name that plain objects
    // inherit. The lookup must ask for own keys, or the latter would count as a story with
    // artwork.
    for (const id of ['kst', 'HU1', 'toString', '']) {
      expect([isArtSeries(id), seriesWideUrl(id), seriesPosterUrl(id), artVersionQuery(id)]).toEqual([
        false,
        null,
        null,
        '',
      ]);
    }
    expect([artVersionQuery('hu1'), artVersionQuery('thcb')]).toEqual(['?v=3', '?v=2']);
  });

  it.each([
    ['thcb12', 'cover/photo/thcb12_v2.jpg'],
    ['thcb', 'cover/photo/thcb.jpg'],
    ['thcb1b', 'cover/photo/thcb1b.jpg'],
    ['drfgl12', 'cover/photo/drfgl12.jpg'],
  ])('knows which covers were taken anew: %s', (id, address) => {
    expect(coverPhotoUrl(id)).toBe(address);
  });
});
