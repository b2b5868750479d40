/*
 * Plays a visit to the support page from the player's side, with a test backend in place of the
 * server and doubles for the photos and the notices. The tests start from open, which signs a
 * player in, stores the given messages and only then opens the page; the one on days and sides
 * calls toLetters directly. What a test does travels through the page to the backend and comes
 * back as a changed thread, so backend.quiet and then screen.settle have to run before the screen
 * is read. Unsent letters outlive a page, which is why some tests open it several times within one
 * test.
 */
import { TestBed } from '@angular/core/testing';
import { MolertsService } from '../../alerts/molerts';
import { Ask, Words } from '../../kit/ask';
import { UnsentWords } from '../../kit/unsent-words';
import { byPassword } from '../../platform/auth';
import { PhotoLibrary } from '../../platform/phone/photo-library';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { toLetters } from './letters';
import { SupportPage } from './support-page';
import type { SupportMessage } from './thread';

/**
 * Without messages no thread is stored, and the page shows its greeting. The player must be signed
 * in before the path can be built, and the providers must be set before the page asks for them.
 */
async function open(...msgs: object[]) {
  const backend = testBackend();
  const said: Words[] = [];
  const gained: number[] = [];
  // Only what follows the comma is sent as the picture; the whole string serves as its preview.
  const photos = { mayOpen: vi.fn(async () => true), choose: vi.fn(async () => 'data:image/jpeg;base64,cGljdHVyZQ==') };
  const alert_ticketsGained = async (amount: number) => void gained.push(amount);
  TestBed.configureTestingModule({
    providers: [
      ...backend.providers,
      { provide: Ask, useValue: { tell: async (words: Words) => void said.push(words) } },
      { provide: MolertsService, useValue: { alert_ticketsGained } },
      { provide: PhotoLibrary, useValue: photos },
    ],
  });
  const { uid } = await backend.player.auth.signInAnonymously();
  const path = `csupport/threads/threads/${uid}`;
  // The thread is marked unread, and msgs holds just the messages of this call, not those of an
  // earlier one.
  const answer = (...answers: object[]) => backend.write(path, { uid, unread: true, msgs: answers });
  if (msgs.length) await answer(...msgs);
  const screen = await openScreen(SupportPage);
  await backend.quiet();
  await screen.settle();
  return { backend, screen, said, gained, photos, answer, stored: () => backend.read(path)! };
}

const isReady = (button: HTMLElement) => !(button as HTMLButtonElement).disabled;

it('greets who has not written yet, and shows what they write', async () => {
  const { screen, backend } = await open();
  expect(screen.text()).toContain('This is not a chatbot.');
  const [send] = screen.all('.send');
  expect(isReady(send)).toBe(false);
  // Spaces alone are trimmed to nothing, so they do not make a letter.
  await screen.enter('Write a message', '  ');
  expect(isReady(send)).toBe(false);
  // The count stays hidden up to 1,800 characters and appears with the next one.
  await screen.enter('Write a message', 'x'.repeat(1_800));
  expect(screen.text()).not.toContain('/ 2000');
  await screen.enter('Write a message', 'x'.repeat(1_801));
  expect(screen.text()).toContain('1801 / 2000');
  await screen.enter('Write a message', 'Hello?');
  await screen.page.send();
  await backend.quiet();
  await screen.settle();
  expect(screen.all('app-letter-bubble')).toHaveLength(1);
  expect(screen.text()).toContain('Sent. We will get back to you here.');
  expect(screen.page.text()).toBe('');
});

it('brings a letter back that was begun before the game was closed, until it is sent', async () => {
  const { screen, backend } = await open();
  await screen.enter('Write a message', 'Where is');
  const again = async () => {
    const next = await openScreen(SupportPage);
    await backend.quiet();
    await next.settle();
    return next;
  };
  const next = await again();
  expect(next.page.text()).toBe('Where is');
  // The game is closed before it has heard that the letter arrived.
  const forget = vi.spyOn(TestBed.inject(UnsentWords), 'forget').mockResolvedValue();
  await next.page.send();
  forget.mockRestore();
  // The words are still kept, as forget did nothing. The page recalls 'Where is', finds the same
  // text in the player's newest message and takes the letter for delivered, so it empties the
  // field and forgets the words for good.
  expect((await again()).page.text()).toBe('');
  expect(await TestBed.inject(UnsentWords).recall('support')).toBeNull();
});

it('leaves a letter that was written without an account to the first one that opens it, or sends it', async () => {
  const { screen, backend } = await open();
  const { auth } = backend.player;
  await auth.signOut();
  await screen.enter('Write a message', 'Nothing works');
  await screen.leave();
  // The first account takes the letter over when it opens the page. The second one, signed in
  // afterwards, must find nothing of it.
  for (const text of ['Nothing works', '']) {
    await auth.signInAnonymously();
    const page = await openScreen(SupportPage);
    expect(page.page.text()).toBe(text);
    await page.leave();
    await auth.signOut();
  }

  // Here the sign-in happens while the page is open. The words must move to the account at that
  // moment, or they would be left behind without an account after the letter was sent, and turn up
  // again after the sign-out.
  const page = await openScreen(SupportPage);
  await page.enter('Write a message', 'Still nothing');
  await auth.signInAnonymously();
  await page.settle();
  await page.page.send();
  await auth.signOut();
  expect(await TestBed.inject(UnsentWords).recall('support')).toBeNull();
});

it('keeps a letter that its player had begun before they were signed out', async () => {
  const { backend } = await open();
  const { auth } = backend.player;
  const ada = ['ada@example.org', 'lake+lantern'] as const;
  const unsent = TestBed.inject(UnsentWords);
  await auth.signUp(...ada);
  await unsent.keep('support', { text: 'Mine', before: '' });
  // What was typed while signed out meets the 'Mine' that the account still holds. An empty or
  // unrelated text leaves that as it was; 'Mine, too', which goes on from it, takes its place. The
  // rounds build on each other, so their order matters.
  for (const [typed, text] of [
    ['', 'Mine'],
    ['Hello?', 'Mine'],
    ['Mine, too', 'Mine, too'],
  ]) {
    await auth.signOut();
    await unsent.keep('support', { text: typed, before: '' });
    await auth.signIn(byPassword(...ada));
    const screen = await openScreen(SupportPage);
    expect(screen.page.text()).toBe(text);
    await screen.leave();
  }
});

it('attaches up to three pictures, and keeps them with the letter when they cannot be sent', async () => {
  const { screen, said, photos, backend } = await open();
  const [attach] = screen.all('.attach');
  // The third picture reaches the limit and disables the button; deleting one opens it again and
  // leaves two for the failed letter below.
  for (let n = 0; n < 3; n++) await screen.tap('Add screenshot');
  expect(isReady(attach)).toBe(false);
  await screen.tap('Delete');
  expect(isReady(attach)).toBe(true);

  vi.spyOn(console, 'error').mockReturnValue();
  // The upload fails as a server does that has no room left. That code has a text of its own,
  // which is shown in place of the general one.
  vi.spyOn(backend.player.files, 'upload').mockRejectedValue({ code: 'resource-exhausted' });
  await screen.enter('Write a message', 'See for yourself.');
  await screen.page.send();
  expect(said.pop()?.message).toBe('That is more than the game can take. Try less, or try again later.');
  expect([screen.page.text(), screen.page.images().length]).toEqual(['See for yourself.', 2]);

  // Closing the photo library rejects as well, but it is the player's choice and no failure, so
  // nothing is said. The earlier message was popped from the list, which is why it has to be empty
  // here.
  photos.choose.mockRejectedValue(new Error('User cancelled photos app'));
  await screen.tap('Add screenshot');
  expect(said).toEqual([]);
  photos.mayOpen.mockResolvedValue(false);
  await screen.tap('Add screenshot');
  expect(said.pop()?.message).toContain('denied access');
});

it('gives a gift away once', async () => {
  const gifts = ['a', 'b'].map(id => ({ id, c: 'tickets', n: 5 }));
  const { screen, gained, backend } = await open({ d: 'out', at: 100, m: 'For you', gifts });
  const [first, second] = screen.all('.gift button');
  // Both taps come before the first gift is through. The second is ignored while the first is
  // being taken, so five tickets are gained and not ten, and the other gift can still be taken
  // later.
  first.click();
  second.click();
  await vi.waitFor(() => expect(gained).toEqual([5]));
  await backend.quiet();
  await screen.settle();
  expect(screen.all('.gift').map(gift => gift.querySelector('.taken, button')!.textContent!.trim())).toEqual([
    'Redeemed',
    'Redeem',
  ]);
});

it('leaves an answer unread while the player looks at the mail', async () => {
  const { screen, backend, answer, stored } = await open({ d: 'out', at: 100, m: 'Hello' });
  // Opening the page on the chat has already marked the first answer read.
  expect(stored()['unread']).toBe(false);
  await screen.tap('Email');
  await answer({ d: 'out', at: 200, m: 'Still there?' });
  await backend.quiet();
  await screen.settle();
  expect([stored()['unread'], screen.all('.dot').length]).toEqual([true, 1]);
  // Going back to the chat is enough to mark the answer read, without a new message or a new
  // visit.
  await screen.tap('Chat You have a new reply.');
  await backend.quiet();
  expect([stored()['unread'], screen.all('.dot').length]).toEqual([false, 0]);
});

it('parts the letters by day and by side', () => {
  // Months count from 0, so this is noon on 31 October. Noon keeps the steps of a millisecond
  // clear of midnight.
  const now = new Date(2026, 9, 31, 12).getTime();
  const day = 24 * 60 * 60_000;
  const letter = (d: 'in' | 'out', at: number): SupportMessage => ({ d, at, m: '' });
  // The letters are out of order on purpose. Sorted, they are two from the support on the 30th,
  // one from the support on the 31st and one from the player a millisecond later. The third begins
  // a day and so counts as first although the side is the same; the fourth is first because the
  // side changes.
  const letters = [letter('out', now), letter('out', now - day), letter('out', now - day + 1), letter('in', now + 1)];
  const seen = (lang: string) => toLetters(letters, lang, 'Heute', now).map(({ day, isFirst }) => [day, isFirst]);
  expect(seen('de')).toEqual([
    ['30. Oktober 2026', true],
    ['', false],
    ['Heute', true],
    ['', true],
  ]);
  // A malformed language tag makes the date formatting throw, and the phone's own language is used
  // instead. Its wording is unknown here, so only the year is checked.
  expect(seen('no such language')[0][0]).toContain('2026');
});
