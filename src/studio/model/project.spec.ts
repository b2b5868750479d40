/*
 * Drives the project service against a backend whose documents a test can write and read directly.
 * Most cases take a prepared studio, begin the follows they need and poll the live picture,
 * because news of a write reaches it some time after the write. An action that reads the picture
 * is called once the parts it needs have arrived. Dialogs are answered by a helper that picks
 * buttons by their text and records what was said.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { WantedTexts } from '../../kit/wanted-text';
import { Overlays } from '../../platform/overlays';
import { NavigationService } from '../../shell/navigation';
import { BACKENDS } from '../../testing/hosted/backend';
import { authorPlace, cataloguePlace, episodePlace, exportOf, projectPlace, publicInfoOf } from '../places';
import type { CatalogueEntry } from '../records';
import { aStudio } from '../testing/a-studio';
import { AuthorService } from './author';
import { ProjectService } from './project';
import { Storing } from './storing';

/** Answers every question with the button of this text, and tells what was said. */
function answerWith(...texts: string[]): string[] {
  // Handed back while still empty and filled as dialogs open, so a test looks into it after the
  // action has run.
  const said: string[] = [];
  const open = async (options: Record<string, unknown>) => {
    said.push([options['header'], options['subHeader'], options['message']].filter(Boolean).join(' · '));
    const buttons = options['buttons'] as { text: string; handler?: (entered: object) => void }[];
    // Settled in `present`, after the handler was called, so code waiting for the dismissal finds
    // the choice already made. Where no button has a wanted text, no handler runs and the dialog
    // closes all the same; `answerWith()` without texts therefore chooses nothing.
    const closed = Promise.withResolvers<void>();
    const present = async () => {
      buttons.find(({ text }) => texts.includes(text))?.handler?.({});
      closed.resolve();
    };
    return { present, onDidDismiss: () => closed.promise, dismiss: async () => true, remove: () => {} } as never;
  };
  const overlays = TestBed.inject(Overlays);
  for (const kind of ['createAlert', 'createActionSheet', 'createLoading'] as const) {
    // One function serves the three kinds of overlay, so the texts land in `said` in the order in
    // which they were asked for.
    vi.spyOn(overlays, kind).mockImplementation(open as never);
  }
  return said;
}

it('shows a project as it changes, and follows only the one that was opened last', async () => {
  const { project, projectId, put, uid, backend } = await aStudio();
  // Written before the authors are followed, because the service reads a member's public info once
  // per follow and keeps it; a name stored later would not show.
  await backend.write(publicInfoOf(uid).join('/'), { n: 'Ada' });
  project.syncProject(projectId);
  project.syncContacts(projectId);
  project.syncAuthors(projectId);
  const mirror = project.projects[projectId];
  await expect.poll(() => mirror.has('doc', 'role', 'contacts', 'authors')).toBe(true);
  expect([mirror.doc.n, mirror.role]).toEqual(['Draft 1', 'admin']);
  expect(mirror.authors).toEqual([{ id: uid, n: 'Ada', role: 'admin' }]);
  await put('contacts/mara', { n: 'Mara' });
  await put('contacts/abel', { n: 'Abel' });
  await put('contacts/mara', { n: 'Mara V.' });
  // Mara keeps her first place after the new name: a change replaces an entry where it stands, and
  // the list is not sorted by name.
  await expect.poll(() => mirror.contacts.map(({ n }) => n)).toEqual(['Mara V.', 'Abel']);

  // Opening another project ends the follows of the first. This one has no document, which is what
  // closes it.
  project.syncProject('gone');
  await expect.poll(() => project.projects['gone'].isClosed).toBe(true);
  await put('contacts/mara', { n: 'Nobody' });
  await backend.player.documents.delete(projectPlace(projectId, 'contacts', 'abel'));
  // That nothing changes cannot be polled for. Without this pause the next line could pass simply
  // because the news had not come yet.
  await backend.quiet();
  expect(mirror.contactsById['mara'].n).toBe('Mara V.');
  project.syncContacts(projectId);
  // Following again has to catch up with both changes made in between: Abel was deleted and drops
  // out, Mara brings the name she got meanwhile.
  await expect.poll(() => mirror.contacts.map(({ n }) => n)).toEqual(['Nobody']);
});

it('opens a project to who has been taken in again', async () => {
  const { project, backend, uid } = await aStudio();
  const fog = projectPlace('fog').join('/');
  await backend.write(fog, { n: 'Fog' });
  // `syncProject` comes first, since it is the call that lifts the closed mark and ends the failed
  // follows; the scenes can then be followed anew.
  const open = () => {
    project.syncProject('fog');
    project.syncScenes('fog');
  };
  open();
  await expect.poll(() => project.projects['fog'].isClosed).toBe(true);
  await backend.write(`${fog}/fellows/${uid}`, { id: uid });
  open();
  await expect.poll(() => project.projects['fog'].has('scenes')).toBe(true);
  await backend.quiet();
  // Checked after the pause, so that a late refusal from the first attempt would still be noticed
  // if it closed the project again.
  expect([project.projects['fog'].isClosed, project.projects['fog'].role]).toEqual([false, 'fellow']);
});

it('keeps the last thirty lines of the chat, the newest last', async () => {
  const { project, projectId, put } = await aStudio();
  for (let at = 1; at <= 40; at++) await put(`chat/${at}`, { t: at === 40 ? 'www.fog.example' : 'hm', at, uid: 'a' });
  project.syncChat(projectId);
  const { projects } = project;
  await expect
    .poll(() => projects[projectId].chat.map(({ at }) => at))
    .toEqual(Array.from({ length: 30 }, (_, i) => i + 11));
  expect(projects[projectId].chat.at(-1)).toMatchObject({ l: true });
});

it('copies a project with its cast and scenes, and nobody else', async () => {
  const { project, projectId, put, putScene, backend, uid } = await aStudio();
  answerWith();
  const open = vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_project').mockResolvedValue();
  vi.spyOn(TestBed.inject(NavigationService), 'pop').mockResolvedValue();
  await put('contacts/mara', { n: 'Mara', flw: [{ aid: 'x' }] });
  await putScene('shore', { s: true, flw: [{ aid: 'x' }] }, [{ i: '1', m: 'Hm' }]);
  project.syncProject(projectId);
  project.syncContacts(projectId);
  project.syncScenes(projectId);
  await expect.poll(() => project.projects[projectId].has('doc', 'contacts', 'scenes')).toBe(true);

  await project.clone(projectId);
  // The id of the copy is known from nowhere else: it is the first argument with which the mocked
  // navigation was called.
  const [copy] = open.mock.calls[0];
  const at = (path: string) => backend.read(`cugc/projects/projects/${copy}${path}`);
  expect(at('')).toMatchObject({ id: copy, n: 'Draft 1 (Clone)' });
  // An exact comparison, so that a leftover `flw` in the copied contact makes it fail.
  expect(at('/contacts/mara')).toEqual({ id: 'mara', n: 'Mara' });
  expect(at('/scenes/shore')).not.toHaveProperty('flw');
  expect(at('/scenes/shore/items/1')).toMatchObject({ m: 'Hm' });
  expect(backend.read([...authorPlace(uid, 'projects'), copy].join('/'))).toEqual({ id: copy });
});

it('lets a fellow go on with their own copy of a scene', async () => {
  const { project, projectId, put, putScene, backend, read, uid } = await aStudio();
  answerWith();
  await putScene('shore', { flw: [{ aid: 'x' }] }, [{ i: '1', m: 'Hm' }]);
  // Added as a fellow before the admin entry goes, so that the player belongs to the project at
  // each moment in between.
  await put(`fellows/${uid}`, { id: uid });
  await backend.player.documents.delete(projectPlace(projectId, 'admins', uid));
  project.syncProject(projectId);
  project.syncScenes(projectId);
  const mirror = project.projects[projectId];
  await expect.poll(() => mirror.role === 'fellow' && mirror.has('scenes')).toBe(true);
  // Its title was just typed.
  const title = TestBed.inject(WantedTexts).at('title');
  // Saving takes 50 ms, so the typed title is still on its way when the scene is cloned. The copy
  // must wait for it: its title is built from "Low water", not from what was stored before.
  title.save = async t => {
    await new Promise(resolve => setTimeout(resolve, 50));
    await put('scenes/shore', { ...read('scenes/shore'), t });
    return true;
  };
  title.type('Low water');
  title.leave();
  await project.cloneScene(projectId, 'shore');
  await expect.poll(() => mirror.scenes).toHaveLength(2);
  const copy = mirror.scenes.find(({ id }) => id !== 'shore')!;
  // The copy names the player alone in `flw`; the entry "x" of the scene it came from is not taken
  // over.
  expect(copy).toMatchObject({ t: 'Low water (Copy)', n: '', flw: [{ aid: uid }] });
  expect(read(`scenes/${copy.id}/items/1`)).toMatchObject({ m: 'Hm' });
});

it.each(BACKENDS)('goes on with a title that has just arrived (%s)', async (_, open) => {
  const backend = await open({ whenWritten: {} });
  const { uid } = await backend.player.auth.signInAnonymously();
  const place = projectPlace('ours');
  await backend.write(place.join('/'), { id: 'ours', n: 'Ours' });
  await backend.write(projectPlace('ours', 'admins', uid).join('/'), { id: uid });
  TestBed.configureTestingModule({ providers: backend.providers });
  const project = TestBed.inject(ProjectService);
  // Lets the service's effect on the player run once before a project is opened.
  TestBed.tick();
  project.syncProject('ours');
  await expect.poll(() => project.projects['ours'].has('doc', 'role')).toBe(true);
  const title = TestBed.inject(WantedTexts).at('title');
  title.save = (n, read) => TestBed.inject(Storing).storeTexts(place, { n }, { n: read });
  title.hear('Ours');
  // With even `n` (Rain, Hail, Mist) `whole` is called while the title may still be on its way to
  // the database. With odd `n` (Snow, Fog, Sun) the answer has come, but the watch may not have
  // told the mirror. Both must give the new title.
  for (const [n, text] of ['Rain', 'Snow', 'Hail', 'Fog', 'Mist', 'Sun'].entries()) {
    title.type(text);
    title.leave();
    // Its answer can come before the tap, and the news of it later.
    if (n % 2) await title.answer;
    expect((await project.whole('ours')).doc.n).toBe(text);
  }
});

it('takes a scene over from another project, with everybody who speaks in it', async () => {
  const { project, putScene, put, backend, read } = await aStudio();
  const { data } = await backend.player.functions.call<{ id: string }>('cugc_createProject');
  const target = data!.id;
  for (const id of ['mara', 'ilka', 'silent']) await put(`contacts/${id}`, { n: id });
  // Mara speaks in the item itself, Ilka only in an option inside it, and "silent" nowhere. The
  // import thus has to look into nested options, and must leave the third contact behind.
  await putScene('shore', { s: true }, [{ i: '1', spl: true, o: [{ i: '2', c: 'ilka', m: 'Hi' }], c: 'mara' }]);
  project.syncProject(target);
  project.syncContacts(target);
  project.syncScenes(target);
  await expect.poll(() => project.projects[target].has('contacts', 'scenes')).toBe(true);
  TestBed.inject(AuthorService).syncProjects();
  await expect.poll(() => TestBed.inject(AuthorService).projects).toHaveLength(2);

  // One call leads through both questions: the first text picks the project, the second the scene.
  const said = answerWith('Draft 1', 'shore');
  await project.importScene_chooseProject(target, 0);
  await expect.poll(() => project.projects[target].contacts.map(({ id }) => id).toSorted()).toEqual(['ilka', 'mara']);
  // `s` is true in the project the scene comes from and false where it arrives; the last line of
  // this test makes sure that the source was not touched.
  expect(project.projects[target].scenes).toMatchObject([{ id: 'shore', s: false }]);
  expect(said.at(-1)).toContain('importiert');
  expect(read('scenes/shore')).toMatchObject({ s: true });
});

it('hides and shows a published story everywhere at once', async () => {
  const { project, projectId, backend, uid } = await aStudio();
  const at = (place: readonly string[]) => backend.read(place.join('/'));
  const entry: Partial<CatalogueEntry> = { ty: 'ep', l: true, crat: 1 };
  // The same entry lies in three places, one of them under the author. A toggle that missed one
  // would leave the story hidden here and visible there.
  for (const place of [cataloguePlace(projectId), episodePlace(projectId), exportOf(uid, projectId)]) {
    await backend.write(place.join('/'), entry);
  }
  project.syncProject(projectId);
  project.syncAuthors(projectId);
  project.syncCatalogue(projectId);
  const mirror = project.projects[projectId];
  await expect.poll(() => mirror.has('catalogue', 'authors')).toBe(true);

  await project.togglePrivate(projectId);
  expect(at(episodePlace(projectId))).toMatchObject({ priv: true, crat: expect.objectContaining({}) });
  expect(at(exportOf(uid, projectId))).toMatchObject({ priv: true });
  await expect.poll(() => mirror.catalogue?.priv).toBe(true);
  // Remembered after hiding, to show that making the story visible again leaves `crat` as it was.
  const { crat } = mirror.catalogue!;
  await project.togglePrivate(projectId);
  expect(at(cataloguePlace(projectId))).toMatchObject({ priv: false, crat });
  await project.toggleEpisode(projectId);
  for (const place of [cataloguePlace(projectId), episodePlace(projectId), exportOf(uid, projectId)]) {
    expect(at(place)).toMatchObject({ l: false });
  }
});
