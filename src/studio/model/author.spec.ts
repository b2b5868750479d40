/*
 * Runs the author service on a test studio with a second signed-in player, Bea, whose public
 * record others can read. One part of each test acts through the service, another writes as Bea or
 * straight into the backend, and the expectations then look at what is stored or at the service's
 * lists. The lists are fed by watches, so most checks of them poll until the change has come. A
 * sync method has to be called before its list follows anything; the profile alone is followed
 * from the start.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { authorPlace, projectPlace, publicInfoOf } from '../places';
import { WORDS } from '../words';
import { aStudio } from '../testing/a-studio';
import { AuthorService } from './author';

async function twoAuthors() {
  const desk = await aStudio();
  const author = TestBed.inject(AuthorService);
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const other = desk.backend.newPlayer();
  const { uid: otherId } = await other.auth.signInAnonymously();
  await other.documents.set(publicInfoOf(otherId), { n: 'Bea' });
  return { ...desk, author, tell, other, otherId };
}

it('asks another author, who agrees, and both are friends', async () => {
  const { author, tell, other, otherId, uid } = await twoAuthors();
  author.syncFriends();
  author.syncFriendrequests();
  await author.createFriendRequest('nobody', 'Hi');
  await author.createFriendRequest(uid, 'Hi');
  // An id without a public record and the player's own id are turned down with the same words.
  expect(tell.mock.calls).toEqual([[WORDS.friends.unknown], [WORDS.friends.unknown]]);
  await author.createFriendRequest(otherId, 'Hi');
  await expect.poll(() => author.outgoingFriendrequests).toMatchObject([{ id: otherId, n: 'Bea', m: 'Hi' }]);
  // The same request lies with the other author, ids swapped and with `in` set, which sorts it
  // among the incoming ones there.
  expect(await other.documents.get(authorPlace(otherId, 'friendrequests', uid))).toMatchObject({
    n: 'Unknwon',
    in: true,
  });

  await other.documents.set(authorPlace(otherId, 'friends', uid), { id: uid });
  await other.documents.set(authorPlace(uid, 'friends', otherId), { id: otherId });
  // The links written above hold only an id, so the name Bea can come only from this reading of
  // her public record.
  await author.namingFriends();
  await expect.poll(() => author.friends).toEqual([{ id: otherId, n: 'Bea' }]);
  await author.deleteFriendrequest({ id: otherId });
  await expect.poll(() => author.friendrequests).toEqual([]);
  // The list is empty again by now, but this flag stays until the account changes.
  expect(author.hadOutgoingFriendrequests).toBe(true);

  vi.spyOn(TestBed.inject(Ask), 'confirm').mockResolvedValue(true);
  await author.removeFriend({ id: otherId });
  expect(await other.documents.list(authorPlace(otherId, 'friends'))).toEqual([]);
});

it('names who asks, and keeps what others read of them, though the profile is still on its way', async () => {
  const { author, backend, uid, otherId } = await twoAuthors();
  await backend.write(authorPlace(uid).join('/'), { n: 'Ada', d: 'Writes' });
  await backend.write(publicInfoOf(uid).join('/'), { n: 'Ada', d: 'Writes', id: uid });
  // Stands for a profile that has not arrived: the name in the request then has to come from the
  // stored record.
  author.profile = {};
  await author.createFriendRequest(otherId, 'Hi');
  expect(backend.read(authorPlace(otherId, 'friendrequests', uid).join('/'))).toMatchObject({ n: 'Ada' });
  author.profile = { n: 'Ada L.' };
  await author.updateProfile();
  // The profile on the screen has no `d`, and the merge leaves the stored one as it was.
  expect(backend.read(publicInfoOf(uid).join('/'))).toEqual({ n: 'Ada L.', d: 'Writes', id: uid });
  // On another phone, the same author has changed the name.
  await author.updateProfile({ d: 'Reads' });
  expect(backend.read(publicInfoOf(uid).join('/'))).toEqual({ n: 'Ada L.', d: 'Reads', id: uid });
});

it('changes the name that others read, and forgets all with the account', async () => {
  const { author, backend, uid, projectId } = await twoAuthors();
  author.syncProjects();
  await expect.poll(() => author.projects.map(({ id }) => id)).toEqual([projectId]);
  await backend.write(projectPlace(projectId).join('/'), { n: 'Fog' });
  await expect.poll(() => author.projects).toEqual([{ id: projectId, n: 'Fog' }]);
  await backend.write(authorPlace(uid).join('/'), { n: 'Old', newn: 'New', d: 'Writes' });
  await expect.poll(() => author.profile.n).toBe('Old');
  await author.requestNameChange('New');
  // The merge keeps `d`, while `newn` is taken out together with the change of the name.
  expect(backend.read(authorPlace(uid).join('/'))).toEqual({ n: 'New', d: 'Writes' });
  await expect.poll(() => author.profile.n).toBe('New');
  await author.updateProfile();
  expect(backend.read(publicInfoOf(uid).join('/'))).toEqual({ n: 'New', d: 'Writes', id: uid });

  await backend.player.auth.signOut();
  await backend.player.auth.signInAnonymously();
  // Lets the service's effect see the new account, after which everything is empty at once,
  // without polling.
  TestBed.tick();
  expect([author.profile, author.projects]).toEqual([{}, []]);
  // The list was asked for under the old account and is followed for the new one without another
  // call.
  await expect.poll(() => author.projectsLoaded).toBe(true);
  expect(author.projects).toEqual([]);
});
