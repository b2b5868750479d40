/** The tools for whole scenes, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../../kit/ask';
import { TextClipboard } from '../../../platform/text-clipboard';
import { ShareService } from '../../../kit/share';
import { anEditor } from '../../testing/an-editor';
import { choose, say, write } from '../../testing/write-items';
import { ChallengeTools } from './challenge-tools';
import { ItemClipboard } from './item-clipboard';
import { SceneTools } from './scene-tools';
import { Sending } from './sending';

// Tests the clipboard, the challenge, the scene tools and the sending against one editor per test.
// Whatever leaves the app (clipboard, share sheet, questions and messages) is replaced, and
// results are read from the desk or the backend. Within a test the order matters, because later
// steps work on what the earlier ones have left in the scene.
it('takes items along to another scene, whose ends lead to them', async () => {
  const { desk, said } = await anEditor(write(say('mara', 'Hm')));
  const itemClipboard = TestBed.inject(ItemClipboard);
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  let text: string | null = null;
  vi.spyOn(TestBed.inject(TextClipboard), 'read').mockImplementation(async () => text);
  // Keeps the text for the next `read` and answers true, as a written text is not empty.
  vi.spyOn(TestBed.inject(TextClipboard), 'write').mockImplementation(async written => !!(text = written));
  // None of these holds items: no access, no JSON, no array, an ID that is no path segment, an
  // empty array, and an entry without an ID. Each is told once, which makes six messages.
  for (const other of [null, 'Hello', '{"i":"1"}', '[{"i":"../1"}]', '[]', '[null]']) {
    text = other;
    await itemClipboard.pasteItems();
  }
  expect([said(), tell.mock.calls.length]).toEqual([['Hm'], 6]);

  // The open end of "Hm" has to lead to item 7, which leads on to 8.
  text = JSON.stringify([
    { i: '7', frs: true, m: 'Later', n: '8' },
    { i: '8', m: 'Much later', n: 'end' },
  ]);
  await itemClipboard.pasteItems();
  expect(said()).toEqual(['Hm', 'Later', 'Much later']);
  await itemClipboard.copyItems();
  // These items are in the scene already, so pasting them again must not double them.
  await itemClipboard.pasteItems();
  expect(said()).toEqual(['Hm', 'Later', 'Much later']);
  // The path is read once, before the first removal. Afterwards the same clipboard text brings
  // back all three lines.
  for (const item of desk.path()) await desk.change('remove', { id: item.i });
  await itemClipboard.pasteItems();
  expect(said()).toEqual(['Hm', 'Later', 'Much later']);
});

it('invites to a challenge, and makes one of a scene without telling who wrote it', async () => {
  const { desk, put, backend, uid, projectId } = await anEditor(write(say('mara', 'Hm')));
  const challenges = TestBed.inject(ChallengeTools);
  const share = vi.spyOn(TestBed.inject(ShareService), 'shareMessage').mockResolvedValue();
  // The project has no `chall` yet, so `createInvite` returns before it stores or shares.
  expect(challenges.canInvite()).toBe(false);
  await challenges.createInvite();
  expect(share).not.toHaveBeenCalled();
  await put('', { n: 'Shore', chall: 'spring' });
  await expect.poll(() => challenges.canInvite()).toBe(true);
  await challenges.createInvite();
  const { searchParams, pathname } = new URL(share.mock.calls[0][1]!);
  // The ID of the invite differs from run to run, so it is taken out of the comparison and used
  // below to find the document.
  const { invite, ...rest } = Object.fromEntries(searchParams);
  expect([pathname, rest]).toEqual(['/quest_challenge', { challengeId: 'spring', feed: 'lkh' }]);
  const invited = { challId: 'spring', feed: 'lkh', prjId: projectId, sceId: 'shore', ty: 'challenge', uid, usn: '' };
  expect(backend.read(`cugc/invites/invites/${invite}`)).toEqual(invited);

  await backend.write(`roles/${uid}`, { maker: true });
  vi.spyOn(TestBed.inject(Ask), 'askText').mockResolvedValue('spring');
  await challenges.exportPresetForChallenge();
  expect(backend.read('cugc/challenges/presets/spring')).toMatchObject({
    pathway: [{ m: 'Hm', ath: null }],
    contacts: [{ id: 'mara', scs: null }, { id: 'user' }],
  });
  // The export blanks the author in its copy alone; the line on the desk still has one.
  expect(desk.path()[0].ath).toBe(uid);
});

it('shows the end, names the scene, and tells once of lines in the wrong place', async () => {
  const { desk, said, put, read } = await anEditor(
    write(
      choose(['Go', 'Geh'], ['Stay', 'Bleib']),
      choose(['Left', 'Links', say('mara', 'End', 'Ende')], ['No', 'Nein']),
    ),
  );
  const sceneTools = TestBed.inject(SceneTools);
  // Turns the forks on the path to their second answers, so that the jump has to change the way to
  // reach the end.
  for (const { i, o } of desk.path()) if (o) desk.show(i, o[1].i);
  sceneTools.jumpToEnd();
  // The way by "Left" is one line longer than the one by "No", so it is the one shown.
  expect(said()).toEqual(['Geh', 'Links', 'Ende']);

  const ask = TestBed.inject(Ask);
  // Null stands for a cancelled question and leaves the title "shore"; an empty text is an answer
  // and is stored as the title.
  vi.spyOn(ask, 'askText').mockResolvedValueOnce(null).mockResolvedValueOnce('');
  await sceneTools.changeTitle();
  expect(read('scenes/shore')).toMatchObject({ t: 'shore' });
  await sceneTools.changeTitle();
  expect(read('scenes/shore')).toMatchObject({ t: '', sce: true });

  const tell = vi.spyOn(ask, 'tell').mockResolvedValue();
  vi.spyOn(console, 'error').mockReturnValue();
  for (const id of ['8', '9']) {
    // The key and the `i` inside disagree, which makes the line misplaced; it is reported by its
    // key.
    await put(`scenes/shore/items/${id}`, { i: 'elsewhere', m: 'Lost' });
    await expect.poll(() => desk.live.misplaced()).toBe(id);
    // Runs the effect, so that the timer of 8 has started before 9 arrives. The change to 9 clears
    // it and starts another, hence a single message.
    TestBed.tick();
  }
  await expect.poll(() => tell.mock.calls.length).toBe(1);
});

it('locks the corrections after three presses without a text', async () => {
  const { desk, said } = await anEditor();
  const sending = TestBed.inject(Sending);
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  for (let press = 0; press < 3; press++) await sending.sendAndAutoCorrect();
  expect(sending.autoCorrectLocked()).toBe(true);
  desk.inputText.set('Teh end');
  // Locked and not editing, so the text goes by `sendAndAutoCorrect`. "Teh" stays as typed, and
  // the one warning shows that this way was taken.
  await sending.autoSendMessage();
  expect([said(), warn.mock.calls]).toEqual([['Teh end'], [['Auto-correction is disabled.']]]);
});
