/** Among friends nobody has to read the comments first: they are approved as they come. */
import { isPathSegment } from '../../src/platform/documents.ts';
import type { WrittenJob } from './index.ts';

interface Comment {
  st: string;
  uid: string;
  /** The community story that it is about. */
  prj?: string;
}

export const approveComment =
  (...folder: readonly string[]): WrittenJob =>
  ({ at, data }) =>
    data.transaction(async transaction => {
      const path = [...folder, at['comment']];
      const comment = await transaction.get<Comment>(path);
      if (comment?.st !== 'pending') return;
      transaction.update(path, { st: 'approved', ...(await authorsMark(comment, transaction.get)) });
    });

/** Whoever works on a story is marked as its author. */
export async function authorsMark({ prj, uid }: Comment, get: <T>(path: readonly string[]) => Promise<T | null>) {
  if (!isPathSegment(prj) || !isPathSegment(uid)) return {};
  const project = ['cugc', 'projects', 'projects', prj];
  const roles = await Promise.all(['admins', 'collabs', 'fellows'].map(role => get([...project, role, uid])));
  return roles.some(role => role) ? { au: true } : {};
}
