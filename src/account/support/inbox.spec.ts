/*
 * Plays the support conversation through from the player's side, with the real inbox against a
 * test backend: letters that are sent, gifts that are taken and answers that are announced. Each
 * test calls open first, which signs a player in and hands out the inbox together with ways to
 * look into the stored thread and to write to it as the support would. What the support writes
 * reaches the inbox only after settle, which `answer` includes. The hard cases are about lost
 * answers: a transaction is carried out, but the app never hears of it, and still nothing may be
 * doubled or lost.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { MolertsService } from '../../alerts/molerts';
import { VariasService } from '../../shell/variables/varias';
import { DocumentError } from '../../platform/documents';
import { KeyValueStore } from '../../platform/key-value-store';
import { testBackend, TestBackend } from '../../testing/backend';
import { InboxService } from './inbox';
import type { SupportMessage } from './thread';

const PICTURE = btoa('a picture');

/**
 * Must be awaited before anything else in a test, as it sets up the TestBed. The player is signed
 * in before the inbox is created, so the inbox starts with somebody there and the path of the
 * thread is known.
 */
async function open() {
  const backend = testBackend();
  const announced: string[] = [];
  // Stands in for the real message and notes the letter's text, so that a test can see which
  // answers were announced and in what order.
  const alert_supportReply = async ({ m }: SupportMessage) => void announced.push(m);
  TestBed.configureTestingModule({
    providers: [
      ...backend.providers,
      provideRouter([{ path: '**', children: [] }]),
      { provide: MolertsService, useValue: { alert_supportReply } },
    ],
  });
  const { uid } = await backend.player.auth.signInAnonymously();
  const inbox = TestBed.inject(InboxService);
  // The first tick lets effects start their work, quiet waits until the backend has answered, and
  // the second tick lets effects see what arrived. Without the last one, signals could be compared
  // too early.
  const settle = async () => {
    TestBed.tick();
    await backend.quiet();
    TestBed.tick();
  };
  await settle();
  const path = `csupport/threads/threads/${uid}`;
  // Raises `up` with each write, so that two answers with the same letters still differ as
  // documents.
  let changes = 0;
  return {
    backend,
    inbox,
    announced,
    uid,
    settle,
    // Read afresh at every call, so a test sees the thread as it is stored now and not as it was
    // when open returned.
    stored: () => backend.read(path)!,
    messages: () => (backend.read(path)?.['msgs'] ?? []) as SupportMessage[],
    async answer(...msgs: object[]) {
      await backend.write(path, { uid, unread: true, up: ++changes, msgs });
      await settle();
    },
  };
}

/** The next transaction arrives, and its answer does not. */
function loseAnswer(backend: TestBackend): void {
  const { documents } = backend.player;
  // Kept before the spy takes its place, and bound, because the method is called without its
  // object below. The spy replaces one call only; the next goes through as usual.
  const send = documents.transaction.bind(documents);
  vi.spyOn(documents, 'transaction').mockImplementationOnce(async work => {
    // The work is done in full before the error is thrown. That is the difference from a plain
    // failure: the thread has changed although the caller is told "unavailable".
    await send(work);
    throw new DocumentError('unavailable');
  });
}

describe('a letter to the support', () => {
  it('begins the conversation, and the next one goes on with it', async () => {
    const { inbox, stored, messages, settle } = await open();
    // Loaded and null together mean that there is no conversation yet, not that it is still on its
    // way.
    expect([inbox.loaded$(), inbox.thread$()]).toEqual([true, null]);
    await inbox.send('  Hello?\nAnybody there? ');
    const first = stored();
    const at = messages()[0].at;
    expect(first).toMatchObject({ at, up: at, lastIn: at, st: 'open', unread: false, lang: 'en', os: 'web' });
    expect(messages()).toMatchObject([{ d: 'in', m: 'Hello?\nAnybody there?' }]);
    await inbox.send('x'.repeat(2_500));
    // The thread's own `at` stays that of the first letter, while lastIn moves on. It is greater
    // even within the same millisecond, because timeOfNext goes at least one past the last letter.
    expect(stored()).toMatchObject({ at, lastIn: messages()[1].at });
    expect(stored()['lastIn']).toBeGreaterThan(at);
    expect(messages()[1].m).toHaveLength(2_000);
    await settle();
    expect(inbox.thread$()?.msgs).toHaveLength(2);
  });

  it('stands below what was written with a clock that was ahead', async () => {
    const { inbox, answer, messages } = await open();
    // Two hours ahead. The clock's time is smaller than ahead + 1, so timeOfNext takes the latter
    // and the new letter still stands last.
    const ahead = Date.now() + 7_200_000;
    await answer({ d: 'in', m: 'From tomorrow', at: ahead });
    await inbox.send('From today');
    expect(messages().map(({ at }) => at)).toEqual([ahead, ahead + 1]);
  });

  it('takes three pictures along, and needs no words then', async () => {
    const { inbox, messages, uid } = await open();
    await inbox.send('  ');
    expect(messages()).toEqual([]);
    // The empty picture is dropped before the rest are counted: of the five that remain, the first
    // three go along, numbered 0 to 2.
    await inbox.send(' ', ['', ...Array<string>(5).fill(PICTURE)]);
    const [{ m, at, imgs }] = messages();
    expect(m).toBe('');
    expect(imgs!.map(address => address.split('?')[0])).toEqual(
      [0, 1, 2].map(n => `/files/support/${uid}/${at}_${n}.jpg`),
    );
  });

  // The first try is stored, but send keeps it as unanswered with its time. The same words get the
  // same time again, and the transaction finds a letter with it and writes nothing.
  it('is one letter, too, when it is sent again because no answer came', async () => {
    const { inbox, backend, messages } = await open();
    loseAnswer(backend);
    await expect(inbox.send('Hello?')).rejects.toMatchObject({ code: 'unavailable' });
    await inbox.send('Hello?');
    expect(messages()).toHaveLength(1);
  });

  it('is not sent without its pictures, nor by nobody', async () => {
    const { inbox, backend, messages } = await open();
    // Pictures are uploaded before the thread is touched, so one that is too large stops the
    // letter before anything of it is stored.
    await expect(inbox.send('Look!', ['x'.repeat(8_000_000)])).rejects.toMatchObject({ code: 'resource-exhausted' });
    expect(messages()).toEqual([]);
    await backend.player.auth.signOut();
    await expect(inbox.send('Hello?')).rejects.toThrow('not signed in');
  });

  it('mends a conversation that cannot be read', async () => {
    const { inbox, backend, uid, settle, messages } = await open();
    // `msgs` is no list here. It counts as empty, and the next letter puts a proper list in its
    // place.
    await backend.write(`csupport/threads/threads/${uid}`, { uid, msgs: 'lost' });
    await settle();
    expect(inbox.thread$()?.msgs).toEqual([]);
    await inbox.send('Hello?');
    expect(messages()).toMatchObject([{ m: 'Hello?' }]);
  });
});

describe('a gift', () => {
  const tickets = () => TestBed.inject(VariasService).getCount('sys_tickets');
  // A gift of 7.9 is credited as 7, since redeem rounds down. Each test changes just the field
  // that it is about.
  const letter = (gift: object) => ({ d: 'out', at: 100, m: '', gifts: [{ id: 'a', c: 'tickets', n: 7.9, ...gift }] });

  it('is credited once, whoever reaches for it', async () => {
    const { inbox, answer, messages } = await open();
    // Both letters carry a gift with the id "a". Only the one at 100 is reached for, so the one at
    // 200 must stay unmarked: gifts are found by letter and id together.
    await answer(letter({}), { ...letter({}), at: 200 });
    const [message] = inbox.thread$()!.msgs;
    const [gift] = message.gifts!;
    // Sorted, because either of the two may win. Both still see the gift as free, and the
    // transaction decides between them.
    expect((await Promise.all([inbox.redeem(message, gift), inbox.redeem(message, gift)])).sort()).toEqual([
      false,
      true,
    ]);
    // This message was read before the gift was taken and shows no mark, so the refusal comes from
    // the stored thread.
    expect(await inbox.redeem(message, gift)).toBe(false);
    expect(await tickets()).toBe(7);
    expect(messages().map(({ gifts }) => !!gifts![0].rd)).toEqual([true, false]);
  });

  it('is credited, too, when the word that it was taken gets lost', async () => {
    const { inbox, backend, answer, settle } = await open();
    await answer(letter({}));
    loseAnswer(backend);
    const [message] = inbox.thread$()!.msgs;
    // The error still reaches the caller, but redeem has begun to watch the thread. Once the gift
    // shows the time of this very taking, it is credited.
    await expect(inbox.redeem(message, message.gifts![0])).rejects.toMatchObject({ code: 'unavailable' });
    await settle();
    expect(await tickets()).toBe(7);
    expect(await inbox.redeem(message, message.gifts![0])).toBe(false);
    // A mark with another time, as a second phone would leave it, adds nothing to the seven
    // tickets.
    await answer(letter({ rd: 5 }));
    expect(await tickets()).toBe(7);
  });

  it('is credited by the next start where the app ended while it was taken', async () => {
    const { inbox, backend, answer, settle } = await open();
    await answer(letter({}));
    const { documents } = backend.player;
    const take = documents.transaction.bind(documents);
    const taken = new Promise(resolve => {
      // Ends the app between taking and crediting: the gift is marked in the thread, but the
      // promise never settles, so redeem gets no further. `taken` tells the test when that point
      // is reached.
      vi.spyOn(documents, 'transaction').mockImplementationOnce(async work => {
        resolve(await take(work));
        return new Promise(() => {});
      });
    });
    const [message] = inbox.thread$()!.msgs;
    void inbox.redeem(message, message.gifts![0]);
    await taken;

    // Carried over into each new start, as a phone's storage would be. It holds the note that
    // redeem wrote before it reached for the gift.
    const store = TestBed.inject(KeyValueStore);
    // The first start must credit the gift. The second must not do it again, which holds because
    // the note goes in the same write that credits it.
    for (const _start of ['next', 'one more']) {
      TestBed.resetTestingModule();
      TestBed.configureTestingModule({
        providers: [...backend.providers, provideRouter([]), { provide: KeyValueStore, useValue: store }],
      });
      TestBed.inject(InboxService);
      await vi.waitFor(async () => expect(await store.get('taking_gift')).toBeNull());
      await settle();
      expect(await tickets()).toBe(7);
    }
  });

  // In order: rounded down to 0, not a number, a currency that is not credited, no id, and already
  // taken. Each is turned away before the thread is touched.
  it.each([{ n: 0.5 }, { n: 'many' }, { c: 'shards' }, { id: '' }, { rd: 5 }])('is left alone: %o', async gift => {
    const { inbox, answer, messages } = await open();
    await answer(letter(gift));
    const before = messages();
    const [message] = inbox.thread$()!.msgs;
    expect(await inbox.redeem(message, message.gifts![0])).toBe(false);
    expect(messages()).toEqual(before);
  });
});

describe('an answer', () => {
  // The text repeats the time, so the list of announcements shows which answer was meant.
  const reply = (at: number) => ({ d: 'out', at, m: `${at}` });

  it('is announced once, the newest alone', async () => {
    const { inbox, answer, announced } = await open();
    // The newest answer does not come first, and the player's own letter is newer still: neither
    // the order in the list nor a letter of their own may decide what is announced.
    await answer(reply(200), reply(100), { d: 'in', at: 300, m: 'mine' });
    expect(inbox.unread).toBe(true);
    inbox.announceReplies();
    inbox.announceReplies();
    // The same answers arrive once more, which must not announce them again.
    await answer(reply(200), reply(100));
    expect(announced).toEqual(['200']);
    await answer(reply(200), reply(300));
    expect(announced).toEqual(['200', '300']);
  });

  it('is announced later to who reads other letters', async () => {
    const { inbox, answer, announced } = await open();
    inbox.announceReplies();
    // The address carries a query, so the support page has to be recognised with one, too.
    await TestBed.inject(Router).navigateByUrl('/applets/support?from=home');
    await answer(reply(100));
    expect(announced).toEqual([]);
    await TestBed.inject(Router).navigateByUrl('/applets');
    // The same answer comes again and is announced now: held back on the support page, it did not
    // count as announced.
    await answer(reply(100));
    expect(announced).toEqual(['100']);
  });

  it('is not there for who signs in next', async () => {
    const { inbox, backend, answer, settle } = await open();
    await answer(reply(100));
    await backend.player.auth.signOut();
    await settle();
    expect([inbox.thread$(), inbox.unread]).toEqual([null, false]);
  });

  it('is read by its player alone, and goes with them', async () => {
    const { inbox, backend, answer, settle, stored, uid } = await open();
    await answer(reply(100));
    const stranger = backend.newPlayer();
    await stranger.auth.signInAnonymously();
    const path = ['csupport', 'threads', 'threads', uid];
    await expect(stranger.documents.get(path)).rejects.toMatchObject({ code: 'permission-denied' });
    await expect(stranger.documents.update(path, { unread: false })).rejects.toMatchObject({
      code: 'permission-denied',
    });
    // Even its own player cannot hand the thread to somebody else.
    await expect(backend.player.documents.update(path, { uid: 'another' })).rejects.toThrow();

    await inbox.markRead();
    // Both are checked, as the mark must change in the inbox and in the stored thread.
    expect([inbox.unread, stored()['unread']]).toEqual([false, false]);
    await backend.player.auth.deleteAccount();
    await settle();
    // With the account the thread goes, too. The inbox then counts as loaded and empty, not as
    // waiting.
    expect([inbox.thread$(), inbox.unread, inbox.loaded$(), backend.read(path.join('/'))]).toEqual([
      null,
      false,
      true,
      null,
    ]);
  });
});
