/** What readers say about a story of the studio's catalogue. Each has one comment, under their own id. */
export interface CatalogueComment {
  uid: string;
  m: string;
  n: string;
  at: number;
}

/** As it is sent. The backend shows it, where the makers read comments first once they have. */
export interface WaitingComment extends CatalogueComment {
  /** The story. */
  prj: string;
  /** "pending", or "rejected" when the makers leave it to its writer. */
  st: string;
}

export const waitingPlace = (contentId: string, uid: string) => [
  ...['cugc', 'comments', 'catalogue'],
  `${uid}_${contentId}`,
];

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
