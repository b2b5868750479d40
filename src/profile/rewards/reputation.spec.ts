/*
 * Runs the reputation service on a memory store, with mocked alerts and a fake clock, and checks
 * what it pays, stores and announces. `setUp` starts the service; `ask` publishes requests as
 * events, lets the work settle and reads the balance. Visits and listening are driven by moving
 * the clock instead. `heard` records toasts and cards in one list, so their order can be checked.
 */
import { TestBed } from '@angular/core/testing';
import { MolertsService } from '../../alerts/molerts';
import { HifiService } from '../../sound/hifi';
import { LocalizationService } from '../../localization/localization';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { EventsService } from '../../platform/events';
import { ReputationService } from './reputation';

const HOUR_MS = 3_600_000;

/** With the visit of this start paid already. */
async function setUp(stored: Record<string, unknown> = {}, language: string | null = 'EN') {
  // A last visit of now keeps the start from paying, so balances begin at what was stored; tests
  // of visits override it with 0.
  const store = new MemoryStore(Object.entries({ reputation_last_visit: Date.now(), ...stored }));
  const heard: string[] = [];
  const alerts = {
    toast_reputationGained: vi.fn(async () => void heard.push('toast')),
    alert_reputationRankUp: vi.fn(async () => void heard.push('card')),
  };
  // Tests flip these flags while the service is running.
  const hifi = { radio_isPlaying: false, album_isPlaying: false };
  TestBed.configureTestingModule({
    providers: [
      { provide: KeyValueStore, useValue: store },
      { provide: MolertsService, useValue: alerts },
      { provide: HifiService, useValue: hifi },
    ],
  });
  const reputation = TestBed.inject(ReputationService);
  const localization = TestBed.inject(LocalizationService);
  // Null leaves the language unset, for the test in which the announcement has to wait.
  if (language) void localization.setLanguage(language, false);
  const events = TestBed.inject(EventsService);
  // Dynamic imports don't run on the fake clock, so they are awaited between two small steps: the
  // first lets the work reach an import, the second lets what follows it finish.
  const settle = async () => {
    await vi.advanceTimersByTimeAsync(1);
    await vi.dynamicImportSettled();
    await vi.advanceTimersByTimeAsync(1);
  };
  const ask = async (...requests: { source: string; id?: string; turns?: number }[]) => {
    // All requests go out before anything settles, so they overlap, which is what the test of
    // double payment needs.
    for (const request of requests) events.publish('reputation', request);
    await settle();
    return reputation.points();
  };
  await settle();
  return { reputation, localization, events, store, alerts, heard, hifi, ask, settle };
}

// Must come before `setUp`, which reads the time and starts the service.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('pays once for each thing, also when two ask at the same time and after a restart', async () => {
  const { ask, store } = await setUp();
  const heart = { source: 'reaction', id: 'post' };
  // The two equal hearts pay 1, the other reaction 1, and the scene without an id nothing.
  expect(await ask(heart, heart, { source: 'reaction', id: 'other' }, { source: 'scene', id: '' })).toBe(2);
  expect(await ask(heart)).toBe(2);
  // A fresh injector makes a new service that knows only what the old store held.
  TestBed.resetTestingModule();
  const restarted = await setUp(Object.fromEntries(store.values));
  // The heart stays paid, while both runs of 24 turns pay 2 each, since they carry no key: 2 + 2 +
  // 2 = 6.
  expect(await restarted.ask(heart, { source: 'halloweek', turns: 24 }, { source: 'halloweek', turns: 24 })).toBe(6);
});

it('stores the points and what they were for in one step', async () => {
  const { ask, store } = await setUp({ var_sys_reputation: 7 });
  const write = vi.spyOn(store, 'write');
  await ask({ source: 'scene', id: 'lake' });
  // Other writes may happen too, so the one that holds the balance is picked out.
  const paid = write.mock.calls.find(([changes]) => 'var_sys_reputation' in changes)!;
  // Balance and key must share one write: if the app stopped between two, a thing could be paid
  // twice or marked without being paid. The balance is stored as text.
  expect(paid[0]).toMatchObject({ var_sys_reputation: '8', reputation_rewarded: { 'scene:lake': true } });
});

it('shows an episode first and then the rank that it brought', async () => {
  const { ask, alerts, events, heard } = await setUp({ var_sys_reputation: 3_990 });
  const changed = vi.fn();
  events.subscribe('reputationChanged', changed);
  // 3,990 + 50 passes the 4,000 of the top rank, so both announcements are due, and `nextName` is
  // empty.
  expect(await ask({ source: 'episode', id: 'hu1' })).toBe(4_040);
  expect(heard).toEqual(['toast', 'card']);
  const moment = { gained: 50, rank: 8, ranksTotal: 8, rankName: 'Town Legend', nextName: '', progressFrom: 0 };
  expect(alerts.toast_reputationGained).toHaveBeenCalledWith(expect.objectContaining(moment));
  expect(changed.mock.calls).toMatchObject([[{ points: 4_040, gained: 50, standing: { rank: 8 }, rankUp: true }]]);
});

it('says nothing of small things, but always of a new rank', async () => {
  const { ask, heard } = await setUp({ var_sys_reputation: 28 });
  // The first link makes 29, one short of the second rank at 30; the next one reaches it and
  // brings the card without a toast.
  await ask({ source: 'link', id: 'one' });
  expect(heard).toEqual([]);
  await ask({ source: 'link', id: 'two' });
  expect(heard).toEqual(['card']);
});

it('tells of a rank once it speaks the language of the player', async () => {
  // The visit due at this start lifts 29 to 30, but without a language the card has to wait.
  const { heard, localization, settle } = await setUp({ var_sys_reputation: 29, reputation_last_visit: 0 }, null);
  expect(heard).toEqual([]);
  await localization.setLanguage('EN', false);
  await settle();
  expect(heard).toEqual(['card']);
});

it('pays a visit every three hours', async () => {
  const { reputation, settle } = await setUp({ reputation_last_visit: 0 });
  const comeBack = async (afterHours: number) => {
    // Moves the date without firing timers, so the return to the page is what triggers the check.
    vi.setSystemTime(Date.now() + afterHours * HOUR_MS);
    document.dispatchEvent(new Event('visibilitychange'));
    await settle();
    return reputation.points();
  };
  expect(await reputation.points()).toBe(1);
  expect(await comeBack(2)).toBe(1);
  // Two hours and one more make three since the last paid visit; the check in between must not
  // restart the count.
  expect(await comeBack(1)).toBe(2);
});

it('pays ten minutes of listening, however they come together', async () => {
  const { reputation, hifi } = await setUp();
  const pass = (minutes: number) => vi.advanceTimersByTimeAsync(minutes * 60_000);
  hifi.radio_isPlaying = true;
  await pass(6);
  hifi.radio_isPlaying = false;
  await pass(30);
  hifi.album_isPlaying = true;
  // 6 + 3.5 minutes make 9.5; the half hour of silence doesn't count.
  await pass(3.5);
  // The phone sleeps for a while.
  vi.setSystemTime(Date.now() + HOUR_MS);
  // The hour that the clock jumped must not count as listening; only the last half minute
  // completes the ten.
  expect(await reputation.points()).toBe(0);
  await pass(0.5);
  expect(await reputation.points()).toBe(1);
});

it('goes on paying while a card waits for the phone to be looked at', async () => {
  const { reputation, hifi, alerts } = await setUp({ var_sys_reputation: 29 });
  // Never settles, like a card that nobody closes.
  alerts.alert_reputationRankUp.mockReturnValue(new Promise(() => {}));
  hifi.radio_isPlaying = true;
  await vi.advanceTimersByTimeAsync(30 * 60_000);
  // The first ten minutes reach 30 and open the card; the other two points must come although it
  // is still open: 29 + 3 = 32.
  expect(await reputation.points()).toBe(32);
});

it('takes nothing from who sets the clock back', async () => {
  const { reputation, hifi, settle } = await setUp({ var_sys_reputation: 500 });
  hifi.radio_isPlaying = true;
  // The stored visit now lies almost a day ahead of the clock.
  vi.setSystemTime(Date.now() - 24 * HOUR_MS);
  await vi.advanceTimersByTimeAsync(10.5 * 60_000);
  expect(await reputation.points()).toBe(501);
  document.dispatchEvent(new Event('visibilitychange'));
  await settle();
  // The visit is paid at once instead of waiting for the clock to catch up with the stored time.
  expect(await reputation.points()).toBe(502);
});
