/** Begins a series of stories for the player who asks: the series, their place at its head and in their list. */
import { freshId } from '../../src/platform/documents/values.ts';
import type { BackendFunction } from './index.ts';

export const createCollection: BackendFunction = async ({ uid, data }) => {
  // The address also names an author, but anybody could write any name there.
  if (!uid) return { status: 401, data: null };
  const id = freshId();
  const series = ['cugc', 'collections', 'collections', id];
  const record = { id, n: '', d: '', pub: false };
  await data.write(
    { type: 'set', path: series, data: record },
    { type: 'set', path: [...series, 'admins', uid], data: { id: uid } },
    { type: 'set', path: ['cugc', 'authors', 'authors', uid, 'collections', id], data: { id } },
  );
  return { status: 200, data: record };
};
