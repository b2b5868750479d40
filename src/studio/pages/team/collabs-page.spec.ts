/** The team and its credits, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../../kit/ask';
import { openScreen } from '../../../testing/screen';
import { aStudioAt } from '../../testing/a-studio-at';
import { exportOf } from '../../places';
import { WORDS } from '../../words';
import { CollabsPage } from './collabs-page';

// The sliding row scrolls itself shut before it emits `acted`. In a DOM without `scrollTo` that
// call would throw and no removal would ever start, so an empty one stands in; `??=` leaves an
// existing one alone.
Element.prototype.scrollTo ??= () => {};

/**
 * Opens the page on a project with three members: the studio's own user, June as a collab and a
 * fellow without a name. June also gets a project link, an invitation and an export, so that a
 * test can see whether they go with her. `tell` is mocked and resolves at once, so no message
 * waits for a tap.
 */
async function aTeam() {
  const studio = await aStudioAt();
  const { backend, put, projectId } = studio;
  await put('collabs/june', { id: 'june', n: 'June' });
  await put('fellows/nameless', { id: 'nameless' });
  await backend.write('cugc/authors/authors/june/public/info', { n: 'June' });
  await backend.write(`cugc/authors/authors/june/projects/${projectId}`, { id: projectId });
  await backend.write(`cugc/authors/authors/june/invites/${projectId}`, { id: projectId });
  await backend.write(exportOf('june', projectId).join('/'), { l: true });
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const screen = await openScreen(CollabsPage);
  await expect.poll(() => screen.all('article').length).toBe(3);
  // Finds the row by its exact heading, so it throws if nobody has that name. `:scope > button`
  // takes the row's own action and passes over buttons that lie inside its content.
  const remove = async (name: string) => {
    const row = screen.all('app-sliding-row').find(member => member.querySelector('h2')!.textContent === name)!;
    row.querySelector<HTMLElement>(':scope > button')!.click();
    await screen.settle();
  };
  return { ...studio, screen, remove, tell };
}

it('takes a member out of the project with all that led there, but not out of the credits', async () => {
  const { screen, remove, tell, put, read, backend, projectId, uid } = await aTeam();
  await put('credits/june', { id: 'june', n: 'June' });
  await put('admins/ada', { id: 'ada' });
  await expect.poll(() => screen.all('article').length).toBe(4);
  // Four members but three actions: one row stays shut. Ada's has its button although she is an
  // admin, and the refusal comes only after the tap.
  expect(screen.all('app-sliding-row > button')).toHaveLength(3);

  await remove('ada');
  expect(tell).toHaveBeenLastCalledWith(WORDS.team.adminStays);
  await remove('June');
  await expect.poll(() => screen.all('article').length).toBe(3);
  await backend.quiet();
  const ofJune = ['projects', 'invites'].map(list => backend.read(`cugc/authors/authors/june/${list}/${projectId}`));
  const shown = backend.read(exportOf('june', projectId).join('/'));
  // In this order: membership, project link, invitation, export.
  expect([read('collabs/june'), ...ofJune, shown]).toEqual([null, null, null, null]);
  expect(read('credits/june')).not.toBeNull();

  // The user becomes a collab before the admin record goes, so they belong to the project all the
  // while and lose only the higher role.
  await put(`collabs/${uid}`, { id: uid });
  await backend.data.write({ type: 'delete', path: ['cugc', 'projects', 'projects', projectId, 'admins', uid] });
  await expect.poll(() => screen.text()).toContain('nameless');
  // Until the refusal for missing rights arrives, the last call is still the one about Ada. So
  // each try taps again and compares the whole argument list.
  await expect
    .poll(async () => {
      await remove('nameless');
      return tell.mock.lastCall;
    })
    .toEqual([WORDS.rights]);
  expect(read('fellows/nameless')).not.toBeNull();
});

it('begins with credits for everybody, stores what each is thanked for, and brings none back', async () => {
  const { screen, read, put, uid, backend } = await aTeam();
  await screen.tap('Credits');
  const [activate] = screen.all('blm-card-row button');
  expect(activate.textContent).toContain('Credits aktivieren');
  activate.click();
  await expect.poll(() => screen.all('.credit').length).toBe(3);
  await backend.quiet();
  expect(read('credits/june')).toEqual({ id: 'june', n: 'June', cr: 'AutorIn' });
  expect(read('credits/nameless')).toEqual({ id: 'nameless', cr: 'AutorIn' });
  expect(read(`credits/${uid}`)).not.toBeNull();

  await screen.enter('June', 'Regen');
  // Somebody else corrects the name meanwhile.
  await put('credits/june', { id: 'june', n: 'June Wren', cr: 'AutorIn' });
  // The typed text is saved on blur, so the other person's write falls between typing and saving.
  // The field is found by what was typed, and both changes must survive: the new name and "Regen".
  const field = screen.all<HTMLInputElement>('input').find(({ value }) => value === 'Regen')!;
  field.dispatchEvent(new Event('blur'));
  await expect.poll(() => read('credits/june')).toEqual({ id: 'june', n: 'June Wren', cr: 'Regen' });

  await screen.enter('nameless', 'Noch da');
  // The row is deleted while its field holds text that was not saved. A late save must not bring
  // the credit back.
  await screen.tap('Löschen: nameless');
  await expect.poll(() => screen.all('.credit').length).toBe(2);
  await backend.quiet();
  expect(read('credits/nameless')).toBeNull();
});
