/** Series as the author who leads them, somebody else of their stories' teams, and their readers see them. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { Sheets } from '../../kit/open-sheet';
import { NavigationService } from '../../shell/navigation';
import { AuthorService } from '../../studio/model/author';
import { authorPlace, cataloguePlace, collectionExportOf, collectionPlace, projectPlace } from '../../studio/places';
import { aStudioAt } from '../../studio/testing/a-studio-at';
import { WORDS } from '../../studio/words';
import { openScreen } from '../../testing/screen';
import { CollectionPage } from './collection-page';
import { CollectionadminPage } from './collectionadmin-page';
import { CollectionsPage } from './collections-page';

/**
 * Cards are found by their whole text, the title and the subtext joined by a space, so a change to
 * either in a template has to be made here too.
 */
const ADD = 'Projekt hinzufügen Füge eines deiner Projekte dieser Serie hinzu.';
const PUBLISH = 'Veröffentlichen Diese Serie im Katalog veröffentlichen.';
const WITHDRAW = 'Veröffentlichung zurückziehen Diese Serie nicht mehr im Katalog anzeigen lassen.';

// Gives the test's DOM an empty `scrollTo` if it has none. An existing one is kept.
Element.prototype.scrollTo ??= () => {};

/** A series that the player leads with a friend, at its address. */
async function aSeries() {
  const studio = await aStudioAt({ collectionId: 'lost' });
  const { backend, uid } = studio;
  // `put` and `read` work on the backend itself and not as the player, so tests can set up states
  // the player could not write, such as a story that belongs to somebody else.
  const put = (place: readonly string[], document: object) => backend.write(place.join('/'), document);
  const read = (place: readonly string[]) => backend.read(place.join('/'));
  await put(collectionPlace('lost'), { id: 'lost', n: 'Lost', d: 'Things', pub: false });
  // Leading a series takes two documents for each admin: the entry among the series' admins and
  // the link among the author's own collections, from which the list of series is drawn.
  for (const admin of [uid, 'june']) {
    await put(collectionPlace('lost', 'admins', admin), { id: admin });
    await put(authorPlace(admin, 'collections', 'lost'), { id: 'lost' });
  }
  // Without `o` the story exists and the player is its admin, but it is not in the series. The
  // comparison with undefined matters, as 0 is a valid place.
  const putStory = async (id: string, o?: number) => {
    await put(projectPlace(id), { id, n: id.toUpperCase(), im: `${id}.jpg` });
    await put(projectPlace(id, 'admins', uid), { id: uid });
    if (o !== undefined) await put(collectionPlace('lost', 'projects', id), { id, o });
  };
  return { ...studio, put, read, putStory };
}

/**
 * Reads only the first text node of the span after the book, so that other content in it does not
 * get into the title.
 */
const titles = ({ all }: { all(selector: string): HTMLElement[] }) =>
  all('app-story-row app-book + span').map(({ firstChild }) => firstChild!.textContent!.trim());

it('begins a series, and deletes it with all that links to it', async () => {
  const { backend, uid, read } = await aSeries();
  const screen = await openScreen(CollectionsPage);
  await expect.poll(() => titles(screen)).toEqual(['Lost']);
  await screen.tap('Neue Serie Erstelle eine neue Serie');
  await expect.poll(() => titles(screen)).toHaveLength(2);
  // The backend chooses the id of the new series, so the test finds it as the one that is not
  // `lost`.
  const fresh = TestBed.inject(AuthorService).collections.find(({ id }) => id !== 'lost')!;
  expect(read(collectionPlace(fresh.id, 'admins', uid))).toEqual({ id: uid });

  // Seven places in all: the series, a link and an export for each of two admins, and the links
  // below the story and its catalogue entry.
  const links = [
    collectionPlace('lost'),
    ...[uid, 'june'].flatMap(admin => [authorPlace(admin, 'collections', 'lost'), collectionExportOf(admin, 'lost')]),
    ...[projectPlace, cataloguePlace].map(place => place('fog', 'collections', 'lost')),
  ].map(path => path.join('/'));
  for (const link of links) await backend.write(link, { id: 'lost' });
  // Makes `fog` a member, so the series itself says which story has links to delete.
  await backend.write(collectionPlace('lost', 'projects', 'fog').join('/'), { id: 'fog', o: 0 });
  await screen.tap('Löschen');
  await expect.poll(() => links.filter(link => backend.read(link))).toEqual([]);
  // What remains is the series begun above, which has no name yet.
  await expect.poll(() => titles(screen)).toEqual(['Ohne Titel']);
});

it('takes in stories of which the author is an admin', async () => {
  const { read, put, putStory } = await aSeries();
  // Stands in for the picker, so each round below decides which story was chosen.
  const choose = vi.spyOn(TestBed.inject(Sheets), 'open');
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const screen = await openScreen(CollectionadminPage);
  await expect.poll(screen.text).toContain(ADD);
  // A series without stories can be added to but not published.
  expect(screen.text()).not.toContain('Veröffentlichen');

  await putStory('fog');
  await putStory('bell');
  // Three cases: `fog` has no catalogue entry, `bell` has one, and the player is no admin of
  // `stranger`.
  await put(cataloguePlace('bell'), { t: 'BELL', l: true });
  await put(projectPlace('stranger'), { id: 'stranger', n: 'STRANGER' });
  for (const id of ['fog', 'bell', 'stranger']) {
    choose.mockResolvedValueOnce({ id, im: `${id}.jpg` });
    await screen.tap(ADD);
    // A round ends when the story is listed or a refusal was told. `stranger` has to come last:
    // once `tell` has been called the condition holds at once, and a later round would no longer
    // wait for its story.
    await expect.poll(() => titles(screen).includes(id.toUpperCase()) || tell.mock.calls.length).toBeTruthy();
  }
  expect(tell.mock.calls).toEqual([[WORDS.rights]]);
  expect(titles(screen)).toEqual(['FOG', 'BELL']);
  // The first story gave the series its cover, and `bell.jpg` did not replace it.
  await expect.poll(() => read(collectionPlace('lost'))).toMatchObject({ n: 'Lost', im: 'fog.jpg' });
  expect(read(collectionPlace('lost', 'projects', 'bell'))).toEqual({ id: 'bell', o: 1 });
  const linkOf = (place: typeof projectPlace, id: string) => read(place(id, 'collections', 'lost'));
  expect([linkOf(projectPlace, 'fog'), linkOf(projectPlace, 'bell')]).toEqual([{ id: 'lost' }, { id: 'lost' }]);
  // Only `bell` has a catalogue entry, so only there is a link expected.
  expect([linkOf(cataloguePlace, 'fog'), linkOf(cataloguePlace, 'bell')]).toEqual([null, { id: 'lost' }]);

  await screen.tap('Entfernen');
  await expect.poll(() => titles(screen)).toEqual(['BELL']);
  await expect.poll(() => linkOf(projectPlace, 'fog')).toBeNull();
});

it('puts stories in another order, also those that have the same number', async () => {
  const { putStory } = await aSeries();
  // Both stories get 3, so exchanging their numbers would change nothing. The move works only
  // because all are numbered anew, as 0 and 1.
  await putStory('fog', 3);
  await putStory('bell', 3);
  // Belongs to the author but not to the series, so it must not appear among the two titles.
  await putStory('ash');
  const screen = await openScreen(CollectionadminPage);
  await expect.poll(() => titles(screen)).toHaveLength(2);
  // With equal numbers the test does not presume which story comes first but takes the order from
  // the screen.
  const [first, second] = titles(screen);
  await screen.tap(`Nach oben: ${first}`);
  // The first story has nowhere to go, so the order stays.
  expect(titles(screen)).toEqual([first, second]);
  await screen.tap(`Nach unten: ${first}`);
  await expect.poll(() => titles(screen)).toEqual([second, first]);
  await screen.tap(`Nach oben: ${first}`);
  await expect.poll(() => titles(screen)).toEqual([first, second]);
});

it('shows a published series to everybody, and lets only its admins change it', async () => {
  const { backend, uid, read, put, putStory } = await aSeries();
  await putStory('fog', 0);
  const screen = await openScreen(CollectionadminPage);
  await expect.poll(screen.text).toContain(PUBLISH);
  await screen.enter('Titel', 'Lost things');
  // Leaving the field is what gets the text stored. It has to happen before publishing, as the
  // export copies the name the series has at that moment.
  screen.all('input')[0].dispatchEvent(new Event('blur'));
  await screen.settle();
  await screen.tap(PUBLISH);
  await expect.poll(screen.text).toContain(WITHDRAW);
  const exports = () => [uid, 'june'].map(admin => read(collectionExportOf(admin, 'lost')));
  const shown = { ty: 'collection', t: 'Lost things', d: 'Things', lang: 'EN' };
  // Both admins' profiles get the export, not just that of the player who published.
  await expect.poll(exports).toEqual([shown, shown]);

  const reader = backend.newPlayer();
  await reader.auth.signInAnonymously();
  // Dropping the last segment, the series' id, leaves the path of the whole list. The reader asks
  // for published series only.
  const series = collectionPlace('lost').slice(0, -1);
  expect(await reader.documents.list(series, { where: [['pub', '==', true]] })).toHaveLength(1);
  // Being able to read a published series gives no right to change it, neither its own document
  // nor its members.
  for (const path of [collectionPlace('lost'), collectionPlace('lost', 'projects', 'fog')]) {
    await expect(reader.documents.merge(path, { o: 7 })).rejects.toMatchObject({ code: 'permission-denied' });
  }
  // Not even its admins bring in what belongs to others.
  await put(projectPlace('stranger'), { id: 'stranger' });
  // The player leads this series, yet has no admin entry at `stranger`, and that alone makes the
  // write fail.
  const foreign = backend.player.documents.set(collectionPlace('lost', 'projects', 'stranger'), {
    id: 'stranger',
    o: 1,
  });
  await expect(foreign).rejects.toMatchObject({ code: 'permission-denied' });

  await screen.tap(WITHDRAW);
  await expect.poll(exports).toEqual([null, null]);
  // Taken off the list while the page is open, the player must lose the controls without loading
  // it again.
  await backend.data.write({ type: 'delete', path: collectionPlace('lost', 'admins', uid) });
  await expect.poll(screen.text).not.toContain(ADD);
  // The prefix covers the buttons for both directions, "Nach oben" and "Nach unten".
  expect(screen.all('input, textarea, [aria-label^="Nach"]')).toEqual([]);
});

it('shows readers the stories in their order, and leaves them there', async () => {
  const { backend, put, putStory } = await aSeries();
  const push = vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_content').mockResolvedValue();
  // Stored out of order, so the expected titles can only come from sorting by `o`.
  await putStory('three', 2);
  await putStory('one', 0);
  await putStory('two', 1);
  // A member whose story does not exist. It must neither show up nor keep the others waiting.
  await put(collectionPlace('lost', 'projects', 'gone'), { id: 'gone' });
  const screen = await openScreen(CollectionPage);
  await expect.poll(() => titles(screen)).toEqual(['ONE', 'TWO', 'THREE']);
  // Sorted anew, 9 would put this story last. Waiting for "Zwei" in the same list makes sure the
  // check does not pass on the titles from before the changes.
  await put(collectionPlace('lost', 'projects', 'one'), { id: 'one', o: 9 });
  await put(projectPlace('two'), { n: 'Zwei' });
  await expect.poll(() => titles(screen)).toEqual(['ONE', 'Zwei', 'THREE']);
  screen.all('app-story-row button')[0].click();
  expect(push.mock.calls).toEqual([['one', 'one', 'episode']]);

  // With the series gone its name disappears, but the stories that still exist stay listed.
  await backend.data.write(
    { type: 'delete', path: projectPlace('three') },
    { type: 'delete', path: collectionPlace('lost') },
  );
  await expect.poll(() => titles(screen)).toEqual(['ONE', 'Zwei']);
  expect(screen.text()).not.toContain('Lost');
});
