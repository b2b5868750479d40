/** Where the artwork of stories and episodes lies, below the media host. */

/** Stories with a wide picture and a poster of their own. */
const ARTWORK: Readonly<Record<string, string>> = {
  ha1: 'mirefall',
  ha2: 'blightmoor',
  ha3: 'fennick',
  ha4: 'sallowreach',
  hu1: 'pellingham',
};

/** Phones keep pictures for long: a renewed logo gets the next number. */
const LOGO_VERSIONS: Readonly<Record<string, number>> = { thcb: 2, hu1: 3, ha1: 2, ha2: 2, ha3: 2, ha4: 2 };

/** The episodes of Thistlecomb Falls; their covers were taken anew. */
const RENEWED_COVERS = /^thcb\d+$/;

export function isArtSeries(storyId: string): boolean {
  return Object.hasOwn(ARTWORK, storyId);
}

export function seriesWideUrl(storyId: string): string | null {
  return isArtSeries(storyId) ? `images/spinoff_wide_${ARTWORK[storyId]}.jpg` : null;
}

export function seriesPosterUrl(storyId: string): string | null {
  return isArtSeries(storyId) ? `images/spinoff_poster_${ARTWORK[storyId]}.jpg` : null;
}

export function coverPhotoUrl(id: string): string {
  return `cover/photo/${id}${RENEWED_COVERS.test(id) ? '_v2' : ''}.jpg`;
}

export function artVersionQuery(id: string): string {
  return Object.hasOwn(LOGO_VERSIONS, id) ? `?v=${LOGO_VERSIONS[id]}` : '';
}
