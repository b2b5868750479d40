/** An author's page as a stranger, a friend and the author see it. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { ENGLISH } from '../../localization/english';
import { NavigationService } from '../../shell/navigation';
import { authorPlace, collectionExportOf, exportOf, publicInfoOf } from '../../studio/places';
import { aStudioAt } from '../../studio/testing/a-studio-at';
import { openScreen } from '../../testing/screen';
import { AuthorPage } from './author-page';

/**
 * Sets up a studio whose address names `authorId`, and silences `Ask.tell` so that no message
 * waits for an answer. `put` writes straight to the backend, as if another device had done it;
 * call it before `openScreen` for what the page should find at once.
 */
async function visit(authorId: string) {
  const studio = await aStudioAt({ authorId });
  vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const put = (place: readonly string[], data: object) => studio.backend.write(place.join('/'), data);
  return { ...studio, put };
}

it('shows what an author has published for everybody', async () => {
  const { put } = await visit('june');
  const push = vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_content').mockResolvedValue();
  await put(publicInfoOf('june'), { n: 'June', d: 'Writes at night.' });
  // Published and not private unless `more` says otherwise, since it is spread last.
  const publish = (id: string, more: object) => put(exportOf('june', id), { l: true, priv: false, ...more });
  await publish('fog', { ty: 'episode', t: 'Fog' });
  await publish('secret', { ty: 'episode', t: 'Secret', priv: true });
  await publish('taken', { ty: 'episode', t: 'Taken back', l: false });
  await publish('fog_bell', { ty: 'echo', t: 'Bell', prj: 'fog' });
  const screen = await openScreen(AuthorPage);
  await expect.poll(screen.text).toContain('Writes at night.');
  const rows = () => screen.all('app-story-row button');
  // A row's title stands in the `span` right after the book.
  const books = () => rows().map(row => row.querySelector('app-book + span')!.textContent!.trim());
  expect(books()).toEqual(['Fog', 'Bell']);
  expect(screen.text()).toContain('Noch keine Serien');

  // An episode opens under its own id, an echo under the project it belongs to: `fog_bell` has
  // `prj: 'fog'`, so `fog` comes first in the call.
  for (const row of rows()) row.click();
  expect(push.mock.calls).toEqual([
    ['fog', 'fog', 'episode'],
    ['fog', 'fog_bell', 'echo'],
  ]);
  // Written again without `priv: true`, the episode appears while the page is open. It stands
  // before `Bell` because the shelf of episodes comes before that of echoes.
  await publish('secret', { ty: 'episode', t: 'Secret' });
  await expect.poll(books).toEqual(['Fog', 'Secret', 'Bell']);
});

it('shows the rest, whatever stands in one entry', async () => {
  const { put } = await visit('june');
  await put(publicInfoOf('june'), { n: 'June', d: 5 });
  // Language, title, description and picture all have a wrong type. Both entries made from it must
  // still get a row, and must not keep `Fog` from being shown: three rows in all.
  const odd = { l: true, ty: 'episode', lang: 5, t: ['x'], d: {}, im: 7 };
  await put(exportOf('june', 'a'), odd);
  await put(collectionExportOf('june', 'b'), { ...odd, ty: 'collection' });
  await put(exportOf('june', 'fog'), { l: true, ty: 'episode', t: 'Fog' });
  const screen = await openScreen(AuthorPage);
  await expect.poll(screen.text).toContain('Fog');
  expect(screen.all('app-story-row button')).toHaveLength(3);
});

it('lets a stranger ask to be a friend, and nobody else', async () => {
  const { put, backend, uid } = await visit('june');
  await put(publicInfoOf('june'), { n: 'June' });
  const screen = await openScreen(AuthorPage);
  await expect.poll(screen.text).toContain('Anfrage abschicken');
  await screen.enter('Nachricht', 'Hi');
  await screen.tap('Anfrage abschicken');
  await expect.poll(screen.text).toContain('Freundschaftsanfrage verschickt');
  // The request lies with June, under the id of the one who asks.
  expect(backend.read(authorPlace('june', 'friendrequests', uid).join('/'))).toMatchObject({ in: true, m: 'Hi' });

  // The page reads the friendship only once, so it has to be left and opened again to notice the
  // new friend.
  await put(authorPlace(uid, 'friends', 'june'), { id: 'june' });
  await screen.leave();
  const later = await openScreen(AuthorPage);
  await expect.poll(later.text).toContain('Noch keine Echos');
  expect(later.text()).not.toContain('Freundschaftsanfrage');
});

// Three ways not to exist: an id without any record, one that cannot be a single path segment
// because of its slash, and none at all.
it.each(['nobody', 'a/b', ''])('has nothing to show of an author who does not exist: "%s"', async authorId => {
  await visit(authorId);
  const screen = await openScreen(AuthorPage);
  await expect.poll(screen.text).toBe('Profile Profile Keine Profilbeschreibung vorhanden');
});

it('tells when an author cannot be read, and reads on when the line is back', async () => {
  const { put, backend } = await visit('june');
  await put(publicInfoOf('june'), { n: 'June' });
  // Cut before the page opens, so that its very first read fails. The page is not opened again
  // afterwards: it has to recover by itself.
  backend.cut();
  const screen = await openScreen(AuthorPage);
  await expect.poll(screen.text).toContain(ENGLISH.unreachable);
  backend.restore();
  await expect.poll(screen.text).toContain('Noch keine Episoden');
});
