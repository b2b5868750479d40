/** What readers say about a story of the studio's catalogue. Each has one comment, under their own id. */
export interface CatalogueComment {
  uid: string;
  m: string;
  n: string;
  at: number;
}

/** Comments that those who run the game should look at. */
export const REPORTS = ['cugc', 'reportings', 'reportings'];
