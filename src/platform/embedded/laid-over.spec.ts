/** What content editors change on shipped documents. */
import { expect, it } from 'vitest';
import { roles } from '../../../backend/makers/roles.ts';
import { testBackend } from '../../testing/backend';

it('lays the status of a scene over the shipped one, for whoever may decide it', async () => {
  const backend = testBackend({
    documents: { 'hiddenObject/attic': { name: 'Attic', status: 'draft' }, 'hiddenObject/cellar': { name: 'Cellar' } },
  });
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const attic = ['hiddenObject', 'attic'];
  const refused = { code: 'permission-denied' };

  // Before any role is given, the player can neither change the status nor write the role document
  // under their own uid that would allow it.
  await expect(documents.update(attic, { status: 'ready' })).rejects.toMatchObject(refused);
  await expect(documents.set(['roles', uid], { editor: true })).rejects.toMatchObject(refused);
  const give = (...words: string[]) => roles({ words, data: backend.data, address: '' });
  await expect(give(uid, 'king')).rejects.toMatchObject({ code: 'invalid-argument' });
  // Five characters of a real uid are refused like an unknown role, so a role never lands with
  // whoever happens to match a beginning.
  await expect(give(uid.slice(0, 5), 'editor')).rejects.toMatchObject({ code: 'invalid-argument' });
  expect(await give(uid, 'editor')).toBe('Given.');
  expect(await give()).toBe(`${uid}  editor`);
  const heard: unknown[] = [];
  documents.watch(attic, data => heard.push(data));

  await documents.update(attic, { status: 'ready' });
  // The update carried nothing but the status. The name still comes from the shipped document, and
  // reading gives both as one.
  expect(await documents.get(attic)).toEqual({ name: 'Attic', status: 'ready' });
  expect(await documents.list(['hiddenObject'])).toEqual([
    { id: 'attic', data: { name: 'Attic', status: 'ready' } },
    { id: 'cellar', data: { name: 'Cellar' } },
  ]);
  // Watchers may hear the earlier state first, so this polls until the last thing heard is the new
  // one.
  await expect.poll(() => heard.at(-1)).toEqual({ name: 'Attic', status: 'ready' });

  // The role opens the status alone: another field, a status such as "gone", a new document and a
  // deletion stay refused.
  await expect(documents.update(attic, { name: 'Loft' })).rejects.toMatchObject(refused);
  await expect(documents.update(attic, { status: 'gone' })).rejects.toMatchObject(refused);
  await expect(documents.set(['hiddenObject', 'new'], { status: 'ready' })).rejects.toMatchObject(refused);
  await expect(documents.delete(attic)).rejects.toMatchObject(refused);
});
