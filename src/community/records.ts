/** What the community's showcase holds of a story. Its id is also that of its feed and of its project. */
export interface CommunityStoryEntry {
  /** Title. */
  t?: string;
  /** Description in the main language, and in others. */
  d?: string;
  loc?: Record<string, { d?: string }>;
  /** Cover. */
  im?: string;
  /** Title font, colours and length: keys of the tables in `looks.ts`. */
  tf?: string;
  col?: string;
  len?: string;
  /** Number of messages. */
  msgc?: number;
  /** Credits. */
  crd?: { n?: string; cr?: string }[];
  athrs?: { n?: string }[];
  lang?: string;
  /** Further languages. */
  langs?: string[];
  /** Created and updated (ms). */
  crat?: number;
  uat?: number;
  /** Can be played. */
  l?: boolean;
  priv?: boolean;
  /** The progress at which it has been read to its end. */
  pmax?: number;
  /** A warning. */
  wrn?: string;
  cat?: string[];
  tgs?: string[];
  /** Content notes. */
  spo?: string[];
  bdg_edt?: boolean;
  bdg_can?: boolean;
  bdg_fav?: boolean;
  bdg_pop?: boolean;
  bdg_fin?: boolean;
  bdg_ptu?: boolean;
  bdg_cmt?: boolean;
}

/** What stands first in the showcase, by language. */
export interface CommunityFeatured {
  hero?: string;
  slots?: string[];
  sections?: { g?: string; ids?: string[] }[];
}

/** A published story on its author's page. An episode has the id of its project. */
export interface AuthorExport {
  ty?: 'episode' | 'echo';
  /** Listed. */
  l?: boolean;
  priv?: boolean;
  t?: string;
  d?: string;
  /** Cover. */
  im?: string;
  lang?: string;
  prj?: string;
}

/** A series there, as it was when it was published. */
export interface AuthorCollectionExport {
  ty: 'collection';
  t: string;
  d: string;
  lang: string;
}
