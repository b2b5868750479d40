/*
 * Drives the list of projects against the test studio's backend and judges it by the documents
 * that are left there. Both tests start from one helper, which writes an invitation, a membership
 * and published stories before the page opens, and returns once the draft and the invitation are
 * on screen. Taps then go by the visible text, and the results are polled because the page stores
 * them asynchronously.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { UserService } from '../../../account/user';
import { Ask } from '../../../kit/ask';
import { openScreen } from '../../../testing/screen';
import { authorPlace, exportOf, projectPlace } from '../../places';
import { aStudio } from '../../testing/a-studio';
import { ProjectsPage } from './projects-page';

// Fills in an empty function only where the test's DOM has no `scrollTo`; an existing one is kept.
Element.prototype.scrollTo ??= () => {};

async function aList() {
  const studio = await aStudio([{ provide: UserService, useValue: { authenticated: true } }]);
  const { backend, uid } = studio;
  const own = (...below: string[]) => authorPlace(uid, ...below).join('/');
  const role = projectPlace('fog', 'collabs', uid).join('/');
  // The invitation below holds just an id, so the name and text on screen have to come from this
  // document.
  await backend.write(projectPlace('fog').join('/'), { id: 'fog', n: 'Briefe an den Nebel', d: 'Antworte!' });
  await backend.write(role, { id: uid });
  await backend.write(own('invites', 'fog'), { id: 'fog' });
  // Three ids that start alike: the project, one with an underscore after the project's id, and
  // one that merely shares its letters.
  for (const story of ['fog', 'fog_shore', 'foggy']) await backend.write(exportOf(uid, story).join('/'), { l: true });
  const screen = await openScreen(ProjectsPage);
  await vi.waitFor(() => expect(screen.text()).toContain('Draft 1'));
  await vi.waitFor(() => expect(screen.text()).toContain('Nebel'));
  return { ...studio, screen, own, role };
}

// The columns are the answer, then whether the project is linked, the invitation remains and the
// membership remains. `null` is a dialog closed without a choice, which must change nothing.
it.each([
  ['accept', true, false, true],
  ['decline', false, false, false],
  [null, false, true, true],
] as const)('answers an invitation with "%s"', async (answer, isLinked, isInvited, isMember) => {
  const { backend, uid, screen, own, role } = await aList();
  const asked = vi.spyOn(TestBed.inject(Ask), 'choose').mockResolvedValue(answer as never);
  await screen.tap('Briefe an den Nebel Möchtest du die Einladung annehmen?');
  expect(asked.mock.lastCall![0]).toEqual({
    header: 'Einladung',
    subHeader: 'Briefe an den Nebel',
    message: 'Antworte!',
  });
  // For `null` the expected state holds from the start, so this passes at once; the other answers
  // need the wait.
  await vi.waitFor(() => {
    expect([own('projects', 'fog'), own('invites', 'fog'), role].map(path => !!backend.read(path))).toEqual([
      isLinked,
      isInvited,
      isMember,
    ]);
  });
  // What they have published together leaves the public page with them.
  const shown = ['fog', 'fog_shore', 'foggy'].map(story => !!backend.read(exportOf(uid, story).join('/')));
  // Declining removes `fog` and `fog_shore`, while `foggy` must survive: a bare comparison of
  // prefixes would fail here.
  expect(shown).toEqual([isMember, isMember, true]);
});

it('puts a project away and takes it back, for this author alone', async () => {
  const { backend, screen, own, projectId, read } = await aList();
  await screen.tap('Archivieren: Draft 1');
  await vi.waitFor(() => expect(screen.text()).toContain('Du hast keine offenen Projekte.'));
  expect(backend.read(own('archive', projectId))).toMatchObject({ id: projectId, n: 'Draft 1' });
  // Only the author's own entry has moved; the shared project still has its name.
  expect(read('')).toMatchObject({ n: 'Draft 1' });

  // The archive is not loaded with the page, it has to be asked for first.
  await screen.tap('Projekte anzeigen Entfernte Projekte werden im Archiv gespeichert.');
  await vi.waitFor(() => expect(screen.text()).toContain('aus Archiv zurückholen'));
  await screen.tap('Draft 1 aus Archiv zurückholen');
  await vi.waitFor(() => expect(screen.text()).toContain('Du hast keine archivierten Projekte.'));
  expect(backend.read(own('projects', projectId))).toMatchObject({ n: 'Draft 1' });
});
