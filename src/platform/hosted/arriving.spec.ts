/** Until the hosted project's client is here, what is open to all is read without it, and everything else waits for it. */
import { expect, it, vi } from 'vitest';
import { hostedProject } from '../../testing/hosted/project';
import { engineAddress, HAS_ENGINE } from '../../testing/hosted/engine';
import { SETTINGS } from '../settings';
import { Documents } from '../documents';
import { ArrivingAuth, ArrivingClient, ArrivingDocuments, type HostedClient } from './arriving';
import { HostedClock } from './clock';
import { PublicDocuments } from './public-documents';

/**
 * One of each kind of value that could be lost on the way: a whole and a broken number, a boolean,
 * null, an empty map, an empty list and a time with a fraction of a second.
 */
const CATALOGUE = {
  spinoffs: [{ id: 'kst', sl: 1, o: 0.5, live: true, none: null }],
  none: {},
  empty: [],
  at: { seconds: 1_700_000_000, nanoseconds: 5_000_000 },
};

it.runIf(HAS_ENGINE)('reads what is open to all as the client does, and leaves the rest to it', async () => {
  const documents = {
    'serials/stories/langs/EN': CATALOGUE,
    'contexts/lkh': { t: 'Kestrine' },
    'users/ada': { n: 'Ada' },
  };
  const { id: projectId } = await hostedProject({ documents });
  vi.stubGlobal('__FIREBASE_DEFAULTS__', { emulatorHosts: { firestore: await engineAddress() } });
  const open = new PublicDocuments({ ...SETTINGS.backend, projectId });
  expect(await open.get(['serials', 'stories', 'langs', 'EN'])).toEqual(CATALOGUE);
  // Null says that there is no such document. Undefined, as for users/ada below, says that this
  // reader may not tell, and sends ArrivingDocuments on to the client.
  expect(await open.get(['serials', 'stories', 'langs', 'XX'])).toBeNull();
  expect(await open.list(['contexts'])).toEqual([{ id: 'lkh', data: { t: 'Kestrine' } }]);
  expect(await open.get(['users', 'ada'])).toBeUndefined();
});

it.runIf(HAS_ENGINE)("knows the time, however the phone's clock is set, and anew when it wakes", async () => {
  const { id: projectId } = await hostedProject();
  vi.stubGlobal('__FIREBASE_DEFAULTS__', { emulatorHosts: { firestore: await engineAddress() } });
  const clock = new HostedClock(new PublicDocuments({ ...SETTINGS.backend, projectId }));
  // Only Date is faked below, so performance still gives the right time while the phone's clock is
  // wrong.
  const rightTime = () => performance.timeOrigin + performance.now();
  vi.useFakeTimers({ toFake: ['Date'] });
  // Two days ahead, three days behind, and right.
  for (const days of [2, -3, 0]) {
    vi.setSystemTime(rightTime() + days * 86_400_000);
    // Makes the clock forget that it has asked. Without this the second round would still go by
    // the difference found in the first.
    document.dispatchEvent(new Event('visibilitychange'));
    // A minute leaves room for a slow engine, yet is far less than the smallest wrong setting, two
    // days or 172,800,000 ms.
    expect(Math.abs((await clock.now()) - rightTime())).toBeLessThan(60_000);
  }
});

it('brings the client to the first who needs it, and tells watchers once it is here', async () => {
  vi.useFakeTimers();
  const stop = vi.fn();
  const watch = vi.fn(() => stop);
  const hosted = {
    documents: { get: async () => 'from the client', watch },
    auth: { user: () => null, ready: async () => null },
  };
  let isLost = true;
  const fetch = vi.fn(async () => {
    if (isLost) throw new TypeError('Failed to fetch dynamically imported module');
    return hosted as unknown as HostedClient;
  });
  const client = new ArrivingClient(fetch);
  const answers: Record<string, unknown> = { open: { t: 1 }, missing: null };
  // A path that is not among the answers gives undefined, so 'private' has to go to the client.
  const open = { get: async ([path]: string[]) => answers[path] } as unknown as PublicDocuments;
  const documents: Documents = new ArrivingDocuments(client, open);

  expect([await documents.get(['open']), await documents.get(['missing'])]).toEqual([{ t: 1 }, null]);
  const auth = new ArrivingAuth(client);
  const ready = auth.ready();
  // Waiting for ready() must not fetch the client, hence no calls so far.
  expect([auth.user(), fetch.mock.calls.length]).toEqual([undefined, 0]);

  await expect(documents.get(['private'])).rejects.toMatchObject({ code: 'unavailable' });
  await expect(auth.signInAnonymously()).rejects.toMatchObject({ code: 'auth/network-request-failed' });
  const end = documents.watch(['a', 'b'], () => {});
  // Ended before the client is here, so it must never begin. That is why watch is called just once
  // below.
  documents.watch(['c', 'd'], () => {})();
  isLost = false;
  // Both watches tried to fetch while the line was still broken. The next try comes after 3,000
  // ms, the pause in untilHere().
  await vi.advanceTimersByTimeAsync(3_000);
  expect(watch).toHaveBeenCalledOnce();
  end();
  expect(stop).toHaveBeenCalledOnce();
  // Once the client is here it answers even for 'open', and the user turns from undefined, not yet
  // known, to null, nobody signed in.
  expect([await documents.get(['open']), auth.user(), await ready]).toEqual(['from the client', null, null]);
});
