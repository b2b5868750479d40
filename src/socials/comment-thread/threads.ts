/** Puts comments into threads: what answers a comment stands under the one that began. */
import { commentParts, PlayerComment, TextPart } from '../player-comments';

export interface CommentRow {
  key: string;
  name: string;
  parts: readonly TextPart[];
  /** Somebody of the stories speaks. */
  character: boolean;
  mine: boolean;
  translated: boolean;
  /** Shown as it was written. */
  original: boolean;
  comment?: PlayerComment;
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
  const threads: CommentThread[] = written
    .filter(({ t }) => !!t)
    .map(({ n = '', t = '' }, place) => ({
      root: {
        key: `c${place}`,
        name: n,
        parts: [{ text: t, mention: false }],
        character: true,
        mine: false,
        translated: false,
        original: false,
      },
      replies: [],
    }));
  const byId = new Map(comments.map(comment => [comment.id, comment]));
  const begun = new Map<string, CommentThread>();
  for (const comment of comments) {
    const row = rowOf(comment, reader, originals.has(comment.id));
    const thread = begun.get(beginningOf(comment, byId));
    if (thread) thread.replies.push(row);
    else {
      const own = { root: row, replies: [] };
      begun.set(comment.id, own);
      threads.push(own);
    }
  }
  return threads;
}

/** An answer to an answer stands beside it; what goes deeper begins anew. */
function beginningOf({ re }: PlayerComment, byId: ReadonlyMap<string, PlayerComment>): string {
  const parent = byId.get(re ?? '');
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
    translated: !character && reader.isTranslated(comment),
    original,
    comment,
  };
}

/** Own ones that nobody has read yet cannot be answered. */
export function canBeAnswered({ name, comment }: CommentRow): boolean {
  return !!name && (!comment || comment.st === 'approved');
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
