/** What readers say about a story of the studio's catalogue. Each has one comment, under their own id. */
export interface CatalogueComment {
  uid: string;
  m: string;
  n: string;
  at: number;
}

/** A comment that those who run the game should look at. */
export interface CommentReport {
  /** The story, the comment, who wrote it and who reports it. */
  prj: string;
  cid: string;
  uid: string;
  rid: string;
  ty: 'comment';
  n: string;
  m: string;
}

export const REPORTS = ['cugc', 'reportings', 'reportings'];
