/** What the museum shows: the society, its exhibits, and the documents in them. */
import { mediaUrl } from '../../platform/media';

export interface LibrarySociety {
  name: string;
  sub?: string;
  est: string;
  address: string;
  intro?: string;
  hoursLine?: string;
  apptLine?: string;
  valley?: string;
  about?: string[];
  aboutNote?: string;
  curator?: string;
}

export interface Exhibit {
  /**
   * The catalog leaves out listed exhibits without an id or a title.
   */
  id: string;
  title: string;
  subtitle?: string;
  era: string;
  cover?: string;
  tone?: string;
  featured?: boolean;
  /** Announced, not yet open. */
  soon?: boolean;
  soonNote?: string;
  docCount?: number;
  minutes?: number;
  curator?: string;
  curatorRole?: string;
  assembled?: string;
  headerLabel?: string;
  coverEyebrow?: string;
  /**
   * May be absent in the store's list; the catalog then fetches the exhibit's own document. Blocks
   * without a `type` are dropped on reading.
   */
  blocks?: ExhibitBlock[];
}

export type ExhibitBlock =
  | { type: 'prose'; text: string; dropCap?: boolean }
  | { type: 'section'; label: string }
  | { type: 'margin'; text: string; tilt?: number }
  | { type: 'curator'; title?: string; paras: string[]; sig?: string; role?: string; thanks?: string }
  | ArtifactBlock;

/**
 * Told apart twice: `type` separates documents from the other blocks, then `kind` decides which
 * fields there are. `LibArtifact` also uses `kind` as a class on its host, so a new kind needs
 * styles under that name.
 */
export type ArtifactBlock = { type: 'artifact'; tilt?: number; ref?: string } & (
  | {
      kind: 'newspaper';
      masthead: string;
      dateline?: string;
      headline: string;
      subhead?: string;
      body: string;
      cont?: string;
    }
  | {
      kind: 'report';
      stamp?: string;
      office: string[];
      fields: { k: string; v: string }[];
      determLabel?: string;
      determination?: string;
      note?: string;
    }
  | { kind: 'photo'; image?: string; sepia?: boolean; caption?: string }
  | { kind: 'letter'; text: string; sign?: string }
  | { kind: 'ledger'; ledgerTitle: string; columns: string[]; rows: LedgerRow[] }
);

interface LedgerRow {
  cells: string[];
  flagged?: boolean;
  /** Entered by hand, from the third column on. */
  hand?: boolean;
}

/** A file name of the media host, or a full address. */
export function coverUrl({ cover }: Pick<Exhibit, 'cover'>): string {
  // No cover gives an empty address instead of one that points to no file.
  if (!cover) return '';
  return cover.startsWith('http') ? cover : mediaUrl('images', cover);
}

/** The letters in a curator's round portrait. */
export function monogram(name = ''): string {
  // Only the letters A to Z and spaces remain, and the filter drops the empty pieces that double
  // spaces leave. 'Dr. Ada M. Bell' becomes four parts and yields DB, from the first and the last;
  // 'Ruth' yields R.
  const parts = name
    .replace(/[^A-Za-z ]/g, '')
    .split(' ')
    .filter(Boolean);
  // Reached without a name, or with one that has no such letters; `parts[0][0]` would throw here.
  if (!parts.length) return '·';
  return (parts[0][0] + (parts.length > 1 ? parts.at(-1)![0] : '')).toUpperCase();
}

/**
 * An empty label counts as none and gives way to title and era.
 */
export function headerLabel({ headerLabel: label, title, era }: Exhibit): string {
  return label || `${title} · ${era}`;
}

export function coverEyebrow({ coverEyebrow: eyebrow, era }: Exhibit): string {
  return eyebrow || `On view · ${era}`;
}

/** What the file holds, or when it opens. */
export function meta(exhibit: Exhibit, texts: Record<string, string>): string {
  const { soon, soonNote, docCount, minutes } = exhibit;
  // An announced exhibit shows its note alone, even if its counts are known.
  if (soon) return soonNote || texts['library_opensSoon'];
  // Compared with undefined, so a count of 0 is still shown.
  const documents = docCount === undefined ? '' : `${docCount} ${texts['library_documents']}`;
  const time = minutes === undefined ? '' : `${minutes} ${texts['library_min']}`;
  // A missing part takes its separator with it: 12 documents without minutes read as the count
  // alone.
  return [documents, time].filter(Boolean).join(' · ');
}

export function line(exhibit: Exhibit, texts: Record<string, string>): string {
  const about = meta(exhibit, texts);
  // The condition is `soon || !about`. An announced exhibit shows its note without the era, one
  // without counts shows just the era, and the rest show both: era 1931 with 12 documents starts
  // with '1931 · 12'.
  return exhibit.soon || !about ? about || exhibit.era : `${exhibit.era} · ${about}`;
}
