/** Begins a studio project for the player who asks: the project, their role in it and its place in their list. */
import { freshId } from '../../src/platform/documents/values.ts';
import type { BackendFunction } from './index.ts';
import { short } from './short.ts';

const AUTHORS = ['cugc', 'authors', 'authors'];

export const createProject: BackendFunction = async ({ uid, data, body }) => {
  // The address also names an author, but anybody could write any name there.
  if (!uid) return { status: 401, data: null };
  const id = freshId();
  const project = ['cugc', 'projects', 'projects', id];
  const links = [...AUTHORS, uid, 'projects'];
  const { length } = await data.list(links);
  const name = short((await data.get<{ n?: string }>([...AUTHORS, uid]))?.n);
  const lang = body?.['lang'];
  const isLanguage = typeof lang === 'string' && /^[A-Z]{2}$/.test(lang);
  const record = { id, n: `Draft ${length + 1}`, d: '', ...(isLanguage && { lang }) };
  await data.write(
    { type: 'set', path: project, data: record },
    { type: 'set', path: [...project, 'admins', uid], data: { id: uid, crt: true, ...(name && { n: name }) } },
    { type: 'set', path: [...links, id], data: { id } },
  );
  return { status: 200, data: record };
};
