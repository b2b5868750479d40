/** Among friends nobody has to read the comments first: they are approved as they come. */
import type { CatalogueComment, WaitingComment } from '../../src/community/comments/catalogue-comments.ts';
import { isPathSegment, type DocumentPath, type Write } from '../../src/platform/documents.ts';
import { cataloguePlace } from '../../src/studio/places.ts';
import type { WrittenJob } from './index.ts';

interface Comment {
  st: string;
  uid: string;
  at?: number;
  /** The community story that it is about. */
  prj?: string;
}

type Get = <T>(path: readonly string[]) => Promise<T | null>;

export const approveComment =
  (...folder: readonly string[]): WrittenJob =>
  ({ at, data }) =>
    data.transaction(async transaction => {
      const path = [...folder, at['comment']];
      const comment = await transaction.get<Comment>(path);
      if (comment?.st !== 'pending') return;
      transaction.update(path, await approved(comment, transaction.get));
    });

export const CATALOGUE_COMMENTS = ['cugc', 'comments', 'catalogue'];

export const showCatalogueComment: WrittenJob = ({ at, data }) =>
  data.transaction(async transaction => {
    const path = [...CATALOGUE_COMMENTS, at['comment']];
    const comment = await transaction.get<WaitingComment>(path);
    if (comment?.st !== 'pending') return;
    for (const write of shown(comment, path)) {
      if (write.type === 'delete') transaction.delete(write.path);
      else transaction.set(write.path, write.data);
    }
  });

/** Takes it to its story, where everybody reads it, in place of what the same reader has said before. */
export function shown({ prj, uid, n, m, at }: WaitingComment, path: DocumentPath): Write[] {
  const comment: CatalogueComment = { uid, n, m, at: notAhead(at) };
  const isFor = isPathSegment(prj) && isPathSegment(uid);
  return [
    { type: 'delete', path },
    ...(isFor ? [{ type: 'set', path: cataloguePlace(prj, 'comments', uid), data: comment } as const] : []),
  ];
}

/** What approval changes. */
export async function approved(comment: Comment, get: Get): Promise<object> {
  return { st: 'approved', at: notAhead(comment.at), ...(await authorsMark(comment, get)) };
}

/** What is dated ahead would stay above all others until then, and what has no date could not be put in order. */
const notAhead = (at: number | undefined) => Math.min(at ?? Infinity, Date.now());

/** Whoever works on a story is marked as its author. */
async function authorsMark({ prj, uid }: Comment, get: Get) {
  if (!isPathSegment(prj) || !isPathSegment(uid)) return {};
  const project = ['cugc', 'projects', 'projects', prj];
  const roles = await Promise.all(['admins', 'collabs', 'fellows'].map(role => get([...project, role, uid])));
  return roles.some(role => role) ? { au: true } : {};
}
