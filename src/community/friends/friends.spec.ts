/** Two authors who find each other, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { FirerrService } from '../../engine/firerr';
import { Ask } from '../../kit/ask';
import { Documents, DocumentError } from '../../platform/documents';
import { openScreen, type OpenScreen } from '../../testing/screen';
import { authorPlace, projectPlace, publicInfoOf } from '../../studio/places';
import { aStudioAt } from '../../studio/testing/a-studio-at';
import { WORDS } from '../../studio/words';
import { FriendsPage } from './friends-page';
import { FriendslistPage } from './friendslist-page';

// Where the test's DOM has no `scrollTo`, an empty one stands in. One that exists is kept.
Element.prototype.scrollTo ??= () => {};

/**
 * Signs in Ada as the studio's own player and Bea as a second one, each with a public name. They
 * are not friends yet: a test calls `befriend` where it needs that. `address` is handed on to the
 * studio, which is how a test chooses the mode of the friends list.
 */
async function twoAuthors(address: Record<string, string> = {}) {
  const studio = await aStudioAt(address);
  const { backend, uid } = studio;
  // Answers at once, so that no test waits for somebody to close a message, and records what was
  // told.
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const bea = backend.newPlayer();
  const { uid: beaId } = await bea.auth.signInAnonymously();
  await bea.documents.set(publicInfoOf(beaId), { id: beaId, n: 'Bea' });
  await backend.player.documents.set(publicInfoOf(uid), { id: uid, n: 'Ada' });
  // A friendship is two records, one under each author. Both are written straight to the backend,
  // without requests going before.
  const befriend = async () => {
    await backend.write(authorPlace(uid, 'friends', beaId).join('/'), { id: beaId });
    await backend.write(authorPlace(beaId, 'friends', uid).join('/'), { id: uid });
  };
  return { ...studio, tell, bea, beaId, befriend };
}

/** Their names and what they write. */
const requestsOn = (screen: OpenScreen<unknown>) =>
  screen.all('article').map(row => [...row.querySelectorAll('span, small')].map(({ textContent }) => textContent));

it('asks by an id that was pasted, and keeps the words when the line is lost', async () => {
  const { backend, tell, beaId, uid } = await twoAuthors();
  const screen = await openScreen(FriendsPage);
  // Goes through the visible form, so trimming, clearing and restoring the fields are tested along
  // with the request.
  const send = async (id: string) => {
    await screen.enter('AuthorID', id);
    await screen.enter('Nachricht', 'Shall we?');
    await screen.tap('Anfrage abschicken');
  };
  // The textarea with the author's own id stands outside the request form and is left out here.
  const typed = () => screen.all<HTMLInputElement>('input, app-request-form textarea').map(({ value }) => value);

  vi.spyOn(TestBed.inject(FirerrService), 'error').mockReturnValue();
  // Fails a single read, after which reads work again. It is set up once the screen is open, so
  // that the failure meets the request and not the opening of the page.
  vi.spyOn(TestBed.inject(Documents), 'get').mockRejectedValueOnce(new DocumentError('unavailable'));
  await send(beaId);
  await expect.poll(typed).toEqual([beaId, 'Shall we?']);

  // The blank and the line break imitate a careless paste. The request must still arrive under the
  // bare id.
  await send(` ${beaId}\n`);
  await expect.poll(() => tell.mock.lastCall).toEqual([WORDS.friends.sent]);
  expect(typed()).toEqual(['', '']);
  // The request lies with Bea under Ada's id, and `in` is true because from Bea's side it is
  // incoming.
  expect(backend.read(authorPlace(beaId, 'friendrequests', uid).join('/'))).toMatchObject({ in: true, m: 'Shall we?' });
  await expect.poll(() => requestsOn(screen)).toEqual([['Bea', 'Shall we?']]);
  await screen.tap('Zurückziehen');
  await expect.poll(screen.text).toContain('Keine verschickten Anfragen offen.');
});

it('shows an id only when others can find its author by it', async () => {
  const { backend, uid, bea } = await twoAuthors();
  // Takes away the record that `twoAuthors` made. The page has to write it again before it shows
  // the id, and Bea's read below proves that others can find it. It holds no name, since just the
  // id is put back.
  await backend.data.write({ type: 'delete', path: publicInfoOf(uid) });
  const screen = await openScreen(FriendsPage);
  const shown = () => screen.all<HTMLTextAreaElement>('textarea.own-id')[0].value;
  await expect.poll(shown).toBe(uid);
  expect(await bea.documents.get(publicInfoOf(uid))).toEqual({ id: uid });
});

it('agrees to one request and declines another', async () => {
  const { backend, bea, beaId, tell, uid } = await twoAuthors();
  // Bea's request has both its halves, outgoing with her and incoming with Ada, so that accepting
  // can be seen to clear hers as well. Cid's has the incoming half alone.
  await bea.documents.set(authorPlace(beaId, 'friendrequests', uid), { acc: false, dec: false, in: false, m: '' });
  const asked = { acc: false, dec: false, in: true, m: 'Hello' };
  await bea.documents.set(authorPlace(uid, 'friendrequests', beaId), { ...asked, n: 'Bea' });
  await backend.write(authorPlace(uid, 'friendrequests', 'cid').join('/'), { ...asked, n: 'Cid' });
  const screen = await openScreen(FriendsPage);
  await expect.poll(() => requestsOn(screen).length).toBe(2);

  await screen.tap('Ablehnen: Cid');
  // Some tap twice.
  screen.all('button[aria-label="Annehmen: Bea"]')[0].click();
  // Follows the click above without waiting for it. The single message expected at the end shows
  // that the second tap did not accept again.
  await screen.tap('Annehmen: Bea');
  await expect.poll(() => screen.all('.list span').at(-1)?.textContent).toBe('1');
  await expect.poll(screen.text).toContain('Keine eingehenden Anfragen offen.');
  // Read as Bea: accepting must have written the friendship on her side too and removed her
  // outgoing request.
  expect(await bea.documents.get(authorPlace(beaId, 'friends', uid))).toEqual({ id: uid });
  expect(await bea.documents.list(authorPlace(beaId, 'friendrequests'))).toEqual([]);
  expect(tell.mock.calls).toEqual([[WORDS.friends.accepted]]);
});

it('shows a request whatever stands in it, so that it can be declined', async () => {
  const { backend, uid } = await twoAuthors();
  // The name is a number and the message an object. The row must still be drawn, with 7 as the
  // name on its button.
  await backend.write(authorPlace(uid, 'friendrequests', 'eve').join('/'), { in: true, n: 7, m: { no: 'text' } });
  const screen = await openScreen(FriendsPage);
  await expect.poll(() => requestsOn(screen).length).toBe(1);
  await screen.tap('Ablehnen: 7');
  await expect.poll(screen.text).toContain('Keine eingehenden Anfragen offen.');
});

/** Opens the list, and taps its only friend. */
async function friendslist() {
  // Waits for the name, because rows can appear before the names are loaded.
  const screen = await openScreen(FriendslistPage);
  await expect.poll(screen.text).toContain('Bea');
  return async () => {
    screen.all('app-sliding-row .row button')[0].click();
    await screen.settle();
  };
}

it('asks a friend into a project, who keeps a role that they have', async () => {
  const { backend, befriend, bea, beaId, project, projectId, put, read, tell, uid } = await twoAuthors({
    mode: 'invite',
  });
  await befriend();
  // Gives Bea a role other than collab, so the first tap must be refused.
  await put(`fellows/${beaId}`, { id: beaId });
  const tapFriend = await friendslist();
  const mirror = () => project.projects[projectId];
  // Inviting looks Bea up in the mirror, so the tap has to wait until both authors have reached
  // it.
  await expect.poll(() => mirror().authors.length).toBe(2);
  await tapFriend();
  expect(tell).toHaveBeenLastCalledWith(WORDS.friends.isMember('Bea'));

  await bea.documents.delete(projectPlace(projectId, 'fellows', beaId));
  await expect.poll(() => mirror().authors.length).toBe(1);
  await tapFriend();
  await expect.poll(() => tell.mock.lastCall).toEqual([WORDS.friends.invited]);
  // One tap leaves two records: the role in the project and the invitation with Bea.
  expect(read(`collabs/${beaId}`)).toEqual({ id: beaId, n: 'Bea' });
  expect(await bea.documents.get(authorPlace(beaId, 'invites', projectId))).toEqual({ id: projectId });

  // Ada becomes a collab before she loses her admin record, so she has a role in the project
  // throughout. Without admin rights the tap must end in a refusal.
  await put(`collabs/${uid}`, { id: uid });
  await backend.data.write({ type: 'delete', path: projectPlace(projectId, 'admins', uid) });
  await expect.poll(() => mirror().role).toBe('collab');
  await tapFriend();
  expect(tell).toHaveBeenLastCalledWith(WORDS.rights);
});

it('thanks a friend in the credits', async () => {
  const { befriend, beaId, put, read, tell } = await twoAuthors({ mode: 'credit' });
  await befriend();
  // An older credit with another name and a `cr`. Thanking replaces the whole record, so neither
  // is left at the end.
  await put(`credits/${beaId}`, { id: beaId, n: 'B.', cr: 'Rain' });
  const tapFriend = await friendslist();
  await tapFriend();
  await expect.poll(() => tell.mock.lastCall).toEqual([WORDS.friends.credited('Bea')]);
  expect(read(`credits/${beaId}`)).toEqual({ id: beaId, n: 'Bea' });
});
