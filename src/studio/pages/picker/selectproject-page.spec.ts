/*
 * Opens the picker inside a hand-made modal element and checks what each way out of it hands back.
 * The helper collects the arguments of dismissals and a mark for the hub in one shared array, so a
 * test compares the answers and their order at once. Since the helper waits for the first project
 * to show, a test starts from a filled list and can then write further projects to the backend
 * while the picker stays open.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '../../../platform/modal-controller';
import { expect, it, vi } from 'vitest';
import { openScreen } from '../../../testing/screen';
import { NavigationService } from '../../../shell/navigation';
import { authorPlace, projectPlace } from '../../places';
import { aStudio } from '../../testing/a-studio';
import { SelectprojectPage } from './selectproject-page';

/** The picker as it lies over the page that asks. */
async function aPicker() {
  // A dismissal adds its argument list, the hub a bare string: dismiss(null) reads as [null],
  // dismiss() as [].
  const done: unknown[] = [];
  const modal = Object.assign(document.createElement('ion-modal'), {
    // The push returns the new length, at least 1, so the promise gives true, as for a modal that
    // did close.
    dismiss: async (...data: unknown[]) => !!done.push(data),
  });
  const studio = await aStudio([{ provide: ModalController, useValue: { getTop: async () => modal } }]);
  const hub = vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_overview');
  hub.mockImplementation(() => void done.push('hub'));
  const screen = await openScreen(SelectprojectPage);
  modal.append(screen.element);
  await vi.waitFor(() => expect(screen.text()).toContain('Draft 1'));
  return { ...studio, screen, done };
}

it('answers the chosen project, also one that came while it was open', async () => {
  const { backend, uid, screen, done } = await aPicker();
  const fog = { n: 'Briefe an den Nebel', d: 'Antworte!', im: 'fog.jpg' };
  await backend.write(projectPlace('fog').join('/'), fog);
  await backend.write(projectPlace('fog', 'fellows', uid).join('/'), { id: uid });
  // The entry in the author's own list comes last, when the project and the membership it points
  // to already exist.
  await backend.write(authorPlace(uid, 'projects', 'fog').join('/'), { id: 'fog' });
  await vi.waitFor(() => expect(screen.text()).toContain(fog.n));
  await screen.tap(fog.n);
  expect(done).toEqual([[{ ...fog, id: 'fog' }]]);
});

it('shows a project that has no title yet', async () => {
  const { backend, projectId, screen, done } = await aPicker();
  // This replaces the whole document, so the title 'Draft 1' is gone and the id alone is answered
  // below.
  await backend.write(projectPlace(projectId).join('/'), { id: projectId });
  await vi.waitFor(() => expect(screen.text()).toContain('Ohne Titel'));
  await screen.tap('Ohne Titel');
  expect(done).toEqual([[{ id: projectId }]]);
});

it('answers nothing to who closes it, or leaves for the hub', async () => {
  const { screen, done } = await aPicker();
  await screen.tap('Close');
  await screen.tap('Neues Projekt');
  // The cross answers null, the way to the hub dismisses without an argument, and the hub is
  // pushed after that dismissal, not before.
  expect(done).toEqual([[null], [], 'hub']);
});
