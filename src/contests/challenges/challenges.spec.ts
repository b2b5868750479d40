/** Challenges as authors answer them, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { HifiService } from '../../sound/hifi';
import { Ask } from '../../kit/ask';
import { Sheets } from '../../kit/open-sheet';
import { NavigationService } from '../../shell/navigation';
import { AuthorService } from '../../studio/model/author';
import { authorPlace, cataloguePlace, challengePlace, projectPlace } from '../../studio/places';
import { aStudioAt } from '../../studio/testing/a-studio-at';
import { choose, say, write } from '../../studio/testing/write-items';
import { WORDS } from '../../studio/words';
import { openScreen } from '../../testing/screen';
import { submissionCopyPlace } from '../places';
import type { Challenge, ChallengeInvite } from '../records';
import { ChallengePage } from './challenge-page';
import { ChallengesPage } from './challenges-page';

/**
 * Texts of buttons as the screen shows them, title and explanation together. Which one appears
 * tells whether the page offers a first scene, a further draft or the choice of a story.
 */
const JOIN_SCENE = 'Join Challenge Create your own chat dialog and decide how the story continues.';
const NEW_DRAFT = 'Create new draft Create your own chat dialog and decide how the story continues.';
const JOIN_STORY = 'Join Challenge Join this challenge with your own project.';

// Filled in only if the test's DOM has no such method.
Element.prototype.scrollTo ??= () => {};

/**
 * Sets up the challenge "fog" in the given folder, with an address that leads to it, and stands in
 * for music and dialogs. `more` adds to the record, `address` to the query.
 */
async function aChallenge(folder: 'challenges' | 'lkh', more: Partial<Challenge> = {}, address = {}) {
  const feed: Record<string, string> = folder === 'lkh' ? { feed: folder } : {};
  const studio = await aStudioAt({ challengeId: 'fog', ...feed, ...address });
  const put = (place: readonly string[], document: object) => studio.backend.write(place.join('/'), document);
  const read = (place: readonly string[]) => studio.backend.read(place.join('/'));
  // Writes the whole record anew, later parts winning over earlier ones. A change such as `open:
  // false` therefore keeps the title and whatever `more` held.
  const set = (changes: Partial<Challenge>) =>
    put(challengePlace('fog', folder), { t: 'Fog', open: true, ...more, ...changes });
  await set({});
  // Replaced before a screen opens, because the page starts the music by itself.
  const music = vi.spyOn(TestBed.inject(HifiService), 'ambient_switch').mockResolvedValue();
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  // The player declines unless a test says otherwise.
  const confirm = vi.spyOn(TestBed.inject(Ask), 'confirm').mockResolvedValue(false);
  const submission = (id: string) => read(challengePlace('fog', folder, 'submissions', id));
  const copy = (id: string) => read(submissionCopyPlace(studio.uid, 'fog', id));
  return { ...studio, put, read, set, music, tell, confirm, submission, copy };
}

// One story from start to end: two drafts, a submission, a scene with doubts, an update without
// its draft, and the withdrawal. Each step builds on the documents left by the one before.
it('begins scenes for a challenge in one project, submits them and withdraws them', async () => {
  const studio = await aChallenge('lkh', { mu: 'kst_low_water', im: 'fog.jpg' });
  const { put, read, uid, submission, copy, confirm } = studio;
  const mara = { id: 'mara', n: 'Mara', im: 'mara.jpg', d: '' };
  const pathway = write(say('mara', 'Do you see the lamp?'), say('mara', 'It sees you.'));
  // Must be there before the first tap, since beginning a scene applies the preset.
  await put(['cugc', 'challenges', 'presets', 'fog'], { contacts: [mara], pathway });
  // The editor does not open; its calls yield the project and scene ids that the test needs.
  const edit = vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_editor').mockResolvedValue(undefined as never);
  const screen = await openScreen(ChallengePage);
  await expect.poll(() => studio.music.mock.calls).toEqual([['kst_low_water']]);

  await expect.poll(screen.text).toContain(JOIN_SCENE);
  await screen.tap(JOIN_SCENE);
  // Wait for the first scene to be finished. The second tap must find its project, or another one
  // would be begun.
  await expect.poll(() => edit.mock.calls.length).toBe(1);
  await expect.poll(screen.text).toContain(NEW_DRAFT);
  await screen.tap(NEW_DRAFT);
  await expect.poll(() => edit.mock.calls.length).toBe(2);
  const [[projectId, first], [again, second]] = edit.mock.calls;
  expect(again).toBe(projectId);
  expect(read(projectPlace(projectId))).toMatchObject({ n: 'Fog (Challenge)', chall: 'fog', im: 'fog.jpg' });
  const link = projectPlace(projectId, 'challenges', 'fog');
  expect(read(link)).toEqual({ id: 'fog', lkh: true });
  // The newer scene is expected to be the start and to lead on to the first one.
  expect(read(projectPlace(projectId, 'scenes', second))).toMatchObject({ n: first, s: true, t: 'Draft 1' });
  expect(read(projectPlace(projectId, 'scenes', first))).toMatchObject({ s: false, mu: { i: 'kst_low_water' } });

  await expect.poll(() => screen.all('.submit').length).toBe(2);
  const id = `${projectId}_${first}`;
  screen
    .all('.draft')
    .find(draft => draft.textContent!.includes('Draft 0'))!
    .querySelector<HTMLElement>('.submit')!
    .click();
  // "Draft 0" is submitted as "No Title", with the fixed cover for scenes.
  await expect.poll(() => copy(id)).toMatchObject({ id, n: 'No Title', im: 'sample1.png', cha: 'fog' });
  expect(submission(id)).toMatchObject({ id, n: 'No Title', im: 'sample1.png', rtn: 1 });
  expect(read(['cugc', 'echoes', 'echoes', projectId, 'echoes', id])).toMatchObject({
    info: { i: id, challId: 'fog' },
    messages: [{ t: 'Do you see the lamp?' }, { t: 'It sees you.' }],
  });

  // An answer without its text is not published unheard.
  const unfinished = write(say('mara', 'Well?'), choose(['Option 1', 'Option 1'], ['Option 2', 'Option 2']));
  for (const item of unfinished) await put(projectPlace(projectId, 'scenes', second, 'items', item.i), item);
  screen
    .all('.draft')
    .find(draft => draft.textContent!.includes('Draft 1'))!
    .querySelector<HTMLElement>('.submit')!
    .click();
  // The answer is still no, so the submission must end at this question.
  await expect.poll(() => confirm.mock.lastCall?.[0].message).toContain('„Draft 1“');
  // Let pending work settle first. Otherwise the copy might be missing only because it had not
  // been written yet.
  await studio.backend.quiet();
  expect(copy(`${projectId}_${second}`)).toBeNull();
  // Forget the question about the draft, so that the later check counts only those about
  // withdrawing.
  confirm.mockClear();

  // Without its draft, the submission stays as it was.
  const drafted = projectPlace(projectId, 'scenes', first);
  // Kept so that the scene can be put back after the update has failed.
  const draft = read(drafted)!;
  await studio.backend.data.write({ type: 'delete', path: drafted });
  await screen.tap('Update submission');
  await expect.poll(() => studio.tell.mock.lastCall).toEqual([WORDS.editor.gone]);
  // Still the first version: the failed update has published nothing.
  expect(read(['cugc', 'echoes', 'echoes', projectId, 'echoes', id])).toMatchObject({ info: { v: 1 } });
  await put(drafted, draft);

  // Closing takes away the offer of new drafts but not the way to withdraw, which now asks first.
  await studio.set({ open: false });
  await expect.poll(screen.text).not.toContain(NEW_DRAFT);
  await screen.tap('Withdraw');
  expect(confirm.mock.calls).toEqual([[WORDS.challenge.closed]]);
  // Declined, so nothing is deleted; the second tap, with consent, removes it.
  expect(copy(id)).not.toBeNull();
  confirm.mockResolvedValue(true);
  await screen.tap('Withdraw');
  await expect.poll(() => copy(id)).toBeNull();
  expect([submission(id), read(projectPlace(id, 'challenges', 'fog'))]).toEqual([null, null]);
  // The project's own link to the challenge, written when it was begun, outlives the submission of
  // its scene.
  expect(read(link)).not.toBeNull();
  expect(read(authorPlace(uid, 'projects', projectId))).not.toBeNull();
});

// Three attempts: a story not yet published, a published one of somebody else, and one of the
// author's own.
it('takes published stories of which the author is an admin', async () => {
  const { put, read, projectId, submission, copy, confirm, tell } = await aChallenge('challenges');
  const choose = vi.spyOn(TestBed.inject(Sheets), 'open');
  const screen = await openScreen(ChallengePage);
  await expect.poll(screen.text).toContain(JOIN_STORY);
  const submit = async (id: string) => {
    // The sheet answers once with this story instead of opening. Its title checks that the name of
    // a draft is replaced.
    choose.mockResolvedValueOnce({ id, n: 'Draft 7', d: 'Wet', im: 'wet.jpg' });
    await screen.tap(JOIN_STORY);
  };
  await submit(projectId);
  await expect.poll(() => confirm.mock.calls).toEqual([[WORDS.challenge.unpublished]]);
  expect(copy(projectId)).toBeNull();

  // Listed in the catalogue, so it passes the first check and is turned down only when it is
  // written.
  await put(cataloguePlace('foreign'), { l: true });
  await submit('foreign');
  await expect.poll(() => tell.mock.calls).toEqual([[WORDS.rights]]);
  // The refusal covers the whole batch, leaving neither a submission nor a copy.
  expect([submission('foreign'), copy('foreign')]).toEqual([null, null]);

  await put(cataloguePlace(projectId), { l: true });
  await submit(projectId);
  const story = { id: projectId, n: 'No Title', d: 'Wet', im: 'wet.jpg' };
  await expect.poll(() => submission(projectId)).toEqual({ ...story, by: null, rtn: 1 });
  // The copy names the challenge in `cha` and has neither `by` nor `rtn`, which belong to the
  // submission.
  expect(copy(projectId)).toEqual({ ...story, cha: 'fog' });
  expect(read(projectPlace(projectId, 'challenges', 'fog'))).toEqual({ id: projectId });
});

it('lets a friend in as long as whoever asked them still leads the project', async () => {
  const { backend, put, read, projectId, uid, tell } = await aChallenge('lkh', {}, { invite: 'come' });
  // A second player on the same backend, in whose name the invitation is given.
  const friend = backend.newPlayer();
  const june = (await friend.auth.signInAnonymously()).uid;
  const invite: ChallengeInvite = {
    ty: 'challenge',
    challId: 'fog',
    feed: 'lkh',
    prjId: 'bell',
    sceId: 'rope',
    uid: june,
    usn: 'June',
  };
  // June is not an admin of this project yet, so the first attempt must be turned down.
  await put(projectPlace('bell'), { n: 'Bell', chall: 'fog' });
  await put(['cugc', 'invites', 'invites', 'come'], invite);
  const screen = await openScreen(ChallengePage);
  await expect.poll(screen.text).toContain('June has invited you to work together');
  await screen.tap('Accept invitation');
  await expect.poll(() => tell.mock.calls.length).toBe(1);
  expect(read(projectPlace('bell', 'collabs', uid))).toBeNull();

  // Now she leads the project, and the very same invitation is accepted.
  await put(projectPlace('bell', 'admins', june), { id: june });
  // Gives the page a scene to show and later to submit.
  await put(projectPlace('bell', 'scenes', 'rope'), { t: 'The rope', sce: true, n: 'end' });
  await screen.tap('Accept invitation');
  await expect.poll(screen.text).toContain('The rope');
  expect(read(projectPlace('bell', 'collabs', uid))).toMatchObject({ id: uid });
  expect(TestBed.inject(AuthorService).projects.map(({ id }) => id)).toContain('bell');
  // Drops the notice about the refused invitation before the next one is counted.
  tell.mockClear();
  await screen.tap('Submit');
  // Joining as a friend does not allow submitting. The check comes before publishing, so the
  // catalogue holds nothing of it.
  await expect.poll(() => tell.mock.calls).toEqual([[WORDS.rights]]);
  expect(read(cataloguePlace('bell_rope'))).toBeNull();

  // Nobody is let in under another's name, and a role stays as it is.
  const accept = (id: string, author = uid) => friend.functions.call('cugc_acceptInvite', { invite: id, author });
  await put(['cugc', 'invites', 'invites', 'back'], { ...invite, uid, prjId: projectId });
  // June already has a role here: accepting succeeds, but adds no second one among the `collabs`.
  await put(projectPlace(projectId, 'fellows', june), { id: june });
  expect(await accept('back')).toEqual({ status: 200, data: { succ: true, projectId } });
  expect(read(projectPlace(projectId, 'collabs', june))).toBeNull();
  await put(['cugc', 'invites', 'invites', 'other'], { ...invite, ty: 'story' });
  // An invitation of another kind and one that does not exist get the same answer.
  for (const id of ['other', 'none']) expect((await accept(id)).data).toEqual({ succ: false });
});

it('shows the calls for whole stories in their order, and a challenge that is gone', async () => {
  // The status is shown only because the address asks to collaborate.
  const { backend, put } = await aChallenge('challenges', { o: 10, status: 'Soon over' }, { collaborate: 'true' });
  await put(challengePlace('rain'), { t: 'Rain', o: 30 });
  // With 40 it would come first, so its absence shows that the list leaves out the other folder.
  await put(challengePlace('lamp', 'lkh'), { t: 'Lamp', o: 40 });
  const list = await openScreen(ChallengesPage);
  await expect.poll(() => list.all('strong').map(title => title.textContent)).toEqual(['Rain', 'Fog']);
  expect(list.text()).toContain('Soon over');
  await list.leave();

  const page = await openScreen(ChallengePage);
  await expect.poll(page.text).toContain(JOIN_STORY);
  // The page stays open meanwhile: it must notice that the challenge is gone, and also that it is
  // back, without being opened again.
  await backend.data.write({ type: 'delete', path: challengePlace('fog') });
  await expect.poll(page.text).toContain('Unable to load challenge.');
  await put(challengePlace('fog'), { t: 'Fog', open: true });
  await expect.poll(page.text).toContain(JOIN_STORY);
});
