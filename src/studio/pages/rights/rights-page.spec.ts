/** Roles and rights, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../../kit/ask';
import { openScreen } from '../../../testing/screen';
import { aStudioAt } from '../../testing/a-studio-at';
import { WORDS } from '../../words';
import { RightsPage } from './rights-page';

/**
 * Writes a team, two scenes and a contact, and only then opens the page for the given member. Toby
 * is a fellow in each case, even when the page is opened for somebody else.
 */
async function rightsOf(coAuthorId: string) {
  const studio = await aStudioAt({ coAuthorId });
  const { backend, put, putScene } = studio;
  await put('fellows/toby', { id: 'toby', n: 'Toby' });
  await backend.write('cugc/authors/authors/toby/public/info', { n: 'Toby' });
  // `shore` already lists june, so a test can see that her entry survives; `lake` starts with no
  // `flw` at all.
  await putScene('shore', { flw: [{ aid: 'june' }] }, []);
  await putScene('lake', {}, []);
  await put('contacts/mara', { id: 'mara', n: 'Mara' });
  const ask = TestBed.inject(Ask);
  const tell = vi.spyOn(ask, 'tell').mockResolvedValue();
  // Each question is answered with yes unless a test overrides a single call.
  const confirm = vi.spyOn(ask, 'confirm').mockResolvedValue(true);
  const screen = await openScreen(RightsPage);
  // Looks the box up anew at each call, since a change of role redraws the rows.
  const box = (name: string) => screen.all('[role=checkbox]').find(({ textContent }) => textContent.includes(name))!;
  // Returns only when the backend is quiet, so tests may read documents directly after a tap.
  const tap = async (name: string) => {
    await expect.poll(() => box(name)).toBeTruthy();
    // A fellow's box ignores clicks until its stored state has arrived, so the page must settle
    // before the click.
    await screen.settle();
    box(name).click();
    await screen.settle();
    await backend.quiet();
  };
  const isChecked = (name: string) => box(name).getAttribute('aria-checked') === 'true';
  return { ...studio, screen, tap, isChecked, tell, confirm };
}

// Each right is kept twice, as a document below `authors` and as an entry in `flw`, and both have
// to come and go together.
it('opens scenes and characters to a fellow, and closes them', async () => {
  const { tap, isChecked, read } = await rightsOf('toby');
  await tap('shore');
  expect(read('scenes/shore/authors/toby')).toEqual({ id: 'toby' });
  expect(read('scenes/shore')).toMatchObject({ t: 'shore', flw: [{ aid: 'june' }, { aid: 'toby' }] });
  expect([isChecked('shore'), isChecked('lake')]).toEqual([true, false]);

  await tap('Mara');
  expect(read('contacts/mara')).toEqual({ id: 'mara', n: 'Mara', flw: [{ aid: 'toby' }] });
  // Toby was never let into `lake`; the character is noted below each scene all the same.
  expect(read('scenes/lake/authors/toby/contacts/mara')).toEqual({ id: 'mara' });

  await tap('shore');
  await tap('Mara');
  // Taking the right removes toby's entry alone and leaves june's.
  expect(read('scenes/shore')!['flw']).toEqual([{ aid: 'june' }]);
  const rights = ['scenes/shore/authors/toby', 'contacts/mara/authors/toby', 'scenes/lake/authors/toby/contacts/mara'];
  expect(rights.map(read)).toEqual([null, null, null]);
  expect([isChecked('shore'), isChecked('Mara')]).toEqual([false, false]);
});

// After each tap exactly one of the three folders may hold the member.
it('changes a role at once, and that of an admin never', async () => {
  const { tap, isChecked, tell, confirm, read, screen } = await rightsOf('toby');
  const roles = () => ['admins', 'collabs', 'fellows'].map(folder => read(`${folder}/toby`));
  const member = { id: 'toby', n: 'Toby' };
  await tap('Collab');
  expect(roles()).toEqual([null, member, null]);
  await expect.poll(() => isChecked('Collab')).toBe(true);
  // Scenes are listed for fellows only, so they vanish with the change to collab.
  expect(screen.text()).not.toContain('shore');
  await tap('Fellow');
  expect(roles()).toEqual([null, null, member]);
  // Refuses just the next question: the first tap on "Admin" changes nothing, the second goes
  // through.
  confirm.mockResolvedValueOnce(false);
  await tap('Admin');
  expect(roles()).toEqual([null, null, member]);
  await tap('Admin');
  expect(roles()).toEqual([member, null, null]);
  await expect.poll(() => isChecked('Admin')).toBe(true);
  await tap('Fellow');
  expect(tell).toHaveBeenCalledWith(WORDS.team.adminForGood);
  expect(roles()).toEqual([member, null, null]);
});

// The entry must be exactly `{ id }`, with no `n` key, not even an undefined one.
it('gives a role also to somebody without a pseudonym', async () => {
  const { tap, read, put } = await rightsOf('nameless');
  await put('fellows/nameless', { id: 'nameless' });
  await tap('Collab');
  expect([read('collabs/nameless'), read('fellows/nameless')]).toEqual([{ id: 'nameless' }, null]);
});

// Covers two kinds of refusal: first the page itself knows that the user is no admin, then it
// wrongly believes so and the backend has to refuse.
it('leaves roles and rights to admins, and a refused change as it was', async () => {
  const { tap, isChecked, tell, backend, put, uid, projectId, read, project } = await rightsOf('toby');
  const role = () => project.projects[projectId].role;
  // Given while the user is still admin, so that one box is ticked for the comparison at the end.
  await tap('shore');
  // The page has not heard of it yet.
  await put(`collabs/${uid}`, { id: uid });
  // With the admin entry gone, only the collab entry just written is left to give the user a role.
  await backend.data.write({ type: 'delete', path: ['cugc', 'projects', 'projects', projectId, 'admins', uid] });
  await expect.poll(role).toBe('collab');
  await tap('lake');
  await tap('Collab');
  expect(tell.mock.calls).toEqual([[WORDS.rights], [WORDS.rights]]);
  // Changes only what the page believes. The stored role is still collab, so the page's own check
  // passes and the writes get as far as the backend.
  project.projects[projectId].role = 'admin';
  await tap('lake');
  await tap('Collab');
  await expect.poll(() => tell.mock.calls.length).toBe(4);
  // The boxes still show what is stored, although both taps were sent off.
  expect([isChecked('shore'), isChecked('lake'), isChecked('Fellow')]).toEqual([true, false, true]);
  expect(read('collabs/toby')).toBeNull();
});
