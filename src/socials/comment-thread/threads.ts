/** Puts comments into threads: what answers a comment stands under the one that began. */
import { commentParts, PlayerComment, TextPart } from '../player-comments';

export interface CommentRow {
  key: string;
  name: string;
  parts: readonly TextPart[];
  /** Somebody of the stories speaks. */
  character: boolean;
  /** Somebody who has written what is commented. */
  author?: boolean;
  mine: boolean;
  answerable?: boolean;
  translated: boolean;
  /** Shown as it was written. */
  original: boolean;
  comment?: { id: string; at: number; st: string; re?: string };
}

export interface CommentThread {
  root: CommentRow;
  replies: CommentRow[];
}

/** What the player comments know of each. */
export interface CommentReader {
  isMine(comment: PlayerComment): boolean;
  isCharacter(comment: PlayerComment): boolean;
  isTranslated(comment: PlayerComment): boolean;
  text(comment: PlayerComment, isOriginal: boolean): string;
}

export function threadsOf(
  written: readonly { n?: string; t?: string }[],
  comments: readonly PlayerComment[],
  reader: CommentReader,
  originals: ReadonlySet<string>,
): CommentThread[] {
  const characters: CommentThread[] = written
    .filter(({ t }) => !!t)
    .map(({ n = '', t = '' }, place) => ({
      root: {
        key: `c${place}`,
        name: n,
        parts: [{ text: t, mention: false }],
        character: true,
        mine: false,
        answerable: !!n,
        translated: false,
        original: false,
      },
      replies: [],
    }));
  return [...characters, ...inThreads(comments.map(comment => rowOf(comment, reader, originals.has(comment.id))))];
}

/** In the order in which they come. */
export function inThreads(rows: readonly CommentRow[]): CommentThread[] {
  const byId = new Map(rows.map(row => [row.comment?.id, row]));
  const threads = new Map<string, CommentThread>();
  for (const row of rows) {
    const thread = threads.get(beginningOf(row, byId));
    if (thread) thread.replies.push(row);
    else threads.set(row.key, { root: row, replies: [] });
  }
  return [...threads.values()];
}

/** An answer to an answer stands beside it; what goes deeper begins anew. */
function beginningOf({ comment }: CommentRow, byId: ReadonlyMap<string | undefined, CommentRow>): string {
  const parent = byId.get(comment?.re ?? '')?.comment;
  if (!parent) return '';
  return parent.re && byId.has(parent.re) ? parent.re : parent.id;
}

function rowOf(comment: PlayerComment, reader: CommentReader, original: boolean): CommentRow {
  const character = reader.isCharacter(comment);
  return {
    key: comment.id,
    name: comment.n,
    parts: commentParts(reader.text(comment, original), comment.rn),
    character,
    mine: reader.isMine(comment),
    // Own ones that nobody has read yet cannot be answered.
    answerable: !!comment.n && comment.st === 'approved',
    translated: !character && reader.isTranslated(comment),
    original,
    comment,
  };
}

/** "14:05" today, "3 Oct" this year, "3 Oct 2025" before. */
export function commentDate(at: number, now: number, language: string): string {
  const [date, today] = [new Date(at), new Date(now)];
  const isThisYear = date.getFullYear() === today.getFullYear();
  const format: Intl.DateTimeFormatOptions =
    date.toDateString() === today.toDateString()
      ? { hour: 'numeric', minute: '2-digit' }
      : { day: 'numeric', month: 'short', ...(!isThisYear && { year: 'numeric' }) };
  try {
    return date.toLocaleString(language.toLowerCase() || 'en', format);
  } catch {
    return date.toLocaleDateString();
  }
}
