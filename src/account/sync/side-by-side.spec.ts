/*
 * Lets phones that share one backend change things while one or more of them is cut off, and
 * checks what they and the account hold once they are connected again. `two` opens a pair on one
 * account and enters it in `phones`, the list that `allHold` goes through and `afterEach` empties.
 * The small acts such as `win`, `claim` and `set` each take a phone, so that a row of CASES can
 * name what happens on which side. The first group of tests runs on every backend in BACKENDS, the
 * later ones on `testBackend` alone.
 */
import { afterEach } from 'vitest';
import { FILLED_FROM_ADDRESS } from '../../../backend/limits.ts';
import { CloudVariables } from '../../shell/variables/cloud-variables';
import { gain } from '../../shell/variables/variable-writes';
import { VarValue } from '../../shell/variables/variable-values';
import { testBackend, TestBackend } from '../../testing/backend';
import { BACKENDS } from '../../testing/hosted/backend';
import { BEA, Phone } from '../testing/phone';
import { ProgressSync } from './progress-sync';
import { VariableSync } from './variable-sync';

type Values = Record<string, VarValue>;

/**
 * Shared by `two`, `allHold` and `afterEach`. A test that opens a phone by itself has to push it
 * here, or it is not ended after the test.
 */
const phones: Phone[] = [];
afterEach(async () => {
  // Imports that are still loading would otherwise finish in a phone that has ended already.
  await vi.dynamicImportSettled();
  // `splice(0)` hands over the phones and empties the list in one step, so the next test starts
  // without them.
  for (const phone of phones.splice(0)) phone.end();
});

/**
 * The first phone gets the variables and the second one has to find them in the account. Errors
 * are muted because a phone without a connection logs them; a test may still ask whether one was
 * logged.
 */
async function two(backend: TestBackend, variables: Values): Promise<readonly [a: Phone, b: Phone]> {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const a = await Phone.first(backend, variables);
  const b = await Phone.next(backend);
  phones.push(a, b);
  return [a, b];
}

/** Both phones hold this at once and when they are opened again, and so does the account. */
async function allHold(backend: TestBackend, values: Values): Promise<void> {
  // The order of the keys is the order of the values in each comparison below.
  const keys = Object.keys(values);
  await Promise.all(phones.map(phone => phone.settled()));
  // The first phone's account stands for all of them, so this works only while `phones` holds
  // phones of one player.
  const { uid } = phones[0];
  // A variable lies in one of two groups, and the test need not know in which. Only `undefined`
  // counts as not found: a place of 0 or a `false` is a value to compare.
  const copyOf = (key: string) => ['vars_s', 'vars_a'].map(group => backend.read(`sync/${uid}/${group}/${key}`)?.['v']);
  expect(keys.map(key => copyOf(key).find(value => value !== undefined))).toEqual(Object.values(values));
  const hold = (phone: Phone) =>
    vi.waitFor(async () => expect(await phone.held(...keys)).toEqual(Object.values(values)));
  // The running phone is looked at first and then the same one opened anew, which shows that the
  // values were also kept in its store and not just in memory.
  for (const phone of phones) {
    await hold(phone);
    await hold(await phone.start());
  }
}

/**
 * The currency `tickets` is kept in the variable `sys_tickets`, which is what the tests compare.
 */
const win = (amount: number) => (phone: Phone) => phone.varias.incrementCurrency('tickets', amount);
const pay = (amount: number) => (phone: Phone) => phone.varias.decrementCurrency('tickets', amount);
/**
 * The ticket and the badge are written together, and the gain bears the badge's key. Two phones
 * that both claim it from 10 tickets therefore end at 11 and not at 12.
 */
const claim = ({ varias }: Phone) =>
  varias.writeTogether([gain('tickets', 1, 'rew_lake'), { key: 'rew_lake', val: true }]);
/**
 * Without `once` each gain counts: 500 with 2 and 10 makes 512. With the same `once` on both
 * phones it counts a single time: 5 with 10 twice makes 15.
 */
const impress = (points: number, once?: string) => (phone: Phone) =>
  phone.varias.writeTogether([gain('reputation', points, once)]);
const set = (values: Values) => async (phone: Phone) =>
  void (await phone.varias.writeTogether(Object.entries(values).map(([key, val]) => ({ key, val }))));

const syncNow = (phone: Phone) =>
  phone.get(ProgressSync).synchronize(phone.uid, { pull: true, push: true, silent: true });

type Act = (phone: Phone) => Promise<unknown>;

/**
 * Amounts are added up as changes and not overwritten: 12 with 1 and 30 is 43, and 10 less 7 less
 * 2 is 1. Less 7 and 8 it would be -5, so it stops at 0. A place in a story is the further one,
 * 900 over 200, unless the story was begun anew, where 0 beats 900. During a second reading the
 * new card moves `sys_realProg_kst` to 900 and leaves the reader at 100. `after` names just the
 * variables that are compared.
 */
const CASES: [what: string, before: Values, inTunnel: Act, outside: Act, after: Values][] = [
  ['a badge and a gift', { sys_tickets: 12 }, claim, win(30), { sys_tickets: 43, rew_lake: true }],
  ['the same badge', { sys_tickets: 10 }, claim, claim, { sys_tickets: 11, rew_lake: true }],
  ['two prices', { sys_tickets: 10 }, pay(7), pay(2), { sys_tickets: 1 }],
  ['more than there is', { sys_tickets: 10 }, pay(7), pay(8), { sys_tickets: 0 }],
  ['reputation', { sys_reputation: 500 }, impress(2), impress(10), { sys_reputation: 512 }],
  ['the same deed', { sys_reputation: 5 }, impress(10, 'vote:x'), impress(10, 'vote:x'), { sys_reputation: 15 }],
  [
    'a card that is still shown, and a later one',
    { sys_prog_kst: 100 },
    set({ sys_prog_kst: 200 }),
    set({ sys_prog_kst: 900 }),
    { sys_prog_kst: 900 },
  ],
  [
    'a card, and a story begun anew',
    { sys_prog_kst: 800 },
    set({ sys_prog_kst: 900 }),
    set({ sys_prog_kst: 0, sys_run_kst: 1, sys_restarted_kst: 5, sys_replay_kst: false }),
    { sys_prog_kst: 0, sys_run_kst: 1, sys_restarted_kst: 5 },
  ],
  [
    'a second reading, and a card',
    { sys_prog_kst: 800 },
    set({ sys_prog_kst: 100, sys_replay_kst: 5, sys_realProg_kst: 800 }),
    set({ sys_prog_kst: 900 }),
    { sys_prog_kst: 100, sys_replay_kst: 5, sys_realProg_kst: 900 },
  ],
  [
    'a chat that was only opened, and an answer in it',
    { sys_prog_kst: 100 },
    set({ sys_prog_kst: 200, kst_lamp: false }),
    set({ sys_prog_kst: 200, kst_lamp: true }),
    { sys_prog_kst: 200, kst_lamp: true },
  ],
];

// The first entry of each backend is for the title, the second opens it.
describe.each(BACKENDS)('on the %s backend, two phones of one player', (_, open) => {
  it.each(CASES)('keep %s, one of them from a tunnel', async (_what, before, inTunnel, outside, after) => {
    const backend = await open();
    const [a, b] = await two(backend, before);
    a.line.cut();
    await inTunnel(a);
    await outside(b);
    // The account must have what b did before a is connected again. Otherwise a might send first,
    // and its older state would meet nothing to be merged with.
    await b.settled();
    a.line.restore();
    await allHold(backend, after);
  });

  it('pay once for what arrived without an answer, also when the app has ended', async () => {
    const backend = await open();
    const [a, b] = await two(backend, { sys_tickets: 10 });
    // Not awaited here, since the write behind which the line is cut comes from the next step.
    const isCut = a.line.cutBehindWrite();
    await win(5)(a);
    // That b holds 15 proves that the win has reached the account, although a has had no answer.
    await vi.waitFor(async () => expect(await b.held('sys_tickets')).toEqual([15]));
    await isCut;
    await win(1)(a);
    // The app ends with 5 sent but not confirmed and 1 not sent. Sending both again as one sum
    // would make 21; 16 is right.
    await a.start();
    a.line.restore();
    await allHold(backend, { sys_tickets: 16 });
  });

  it('send what they hold as soon as a backend that was gone is back', async () => {
    const backend = await open();
    const [a, b] = await two(backend, { sys_tickets: 10 });
    backend.cut();
    await win(5)(a);
    await set({ boat: 'red' })(a);
    await win(2)(b);
    // Neither phone is touched after this. `allHold` compares the account before it opens a phone
    // anew, so a new start can't be what sends the changes.
    backend.restore({ atOnce: false });
    await allHold(backend, { sys_tickets: 17, boat: 'red' });
  });

  it('agree at once on the name and on what was decided', async () => {
    const backend = await open();
    const [a, b] = await two(backend, { usr_name: 'Ada', ending: 'lake', stt_darkmode: 'never' });
    // Kept on this phone alone: the account still says `never`, and b must hold `always` even
    // after a new start.
    await b.varias.keepHere('stt_darkmode', 'always');
    await set({ tale_ign: true, usr_name: 'Bea', ending: 'hill', boat: 'red' })(a);
    await vi.waitFor(async () => expect(await b.held('usr_name', 'ending', 'boat')).toEqual(['Bea', 'hill', 'red']));
    await a.settled();
    // Once b is no longer behind, the `null` below means that `tale_ign` is held back from the
    // running app, and not that it is still on its way.
    await vi.waitFor(() => expect(b.get(VariableSync).isBehind).toBe(false));
    expect(await b.held('tale_ign')).toEqual([null]);
    await b.start();
    await b.settled();
    expect(await b.held('stt_darkmode')).toEqual(['always']);
  });

  it('know what was decided before they stand where that has led to', async () => {
    const backend = await open();
    const [a, b] = await two(backend, { sys_prog_kst: 1500 });
    b.line.cut();
    // b has a place of its own that is not sent, so a's 1800 has to be merged with 1510 and is not
    // simply taken over.
    await set({ sys_prog_kst: 1510 })(b);
    await set({ lamp: 'lit' })(a);
    await set({ sys_prog_kst: 1800 })(a);
    await a.settled();
    const arrives = new Promise<unknown>(resolve => {
      // Bound before `write` is replaced, as the replacement would otherwise call itself.
      const keep = b.store.write.bind(b.store);
      b.store.write = async changes => {
        await keep(changes);
        // The lamp is looked up as soon as the place has been stored. It is there if it was
        // written earlier or in the same step; had the place gone first, this would give nothing.
        // The store holds the number as a string.
        if (changes['var_sys_prog_kst'] === '1800') resolve(await b.store.get('var_lamp'));
      };
    });
    b.line.restore();
    expect(await arrives).toBe('lit');
  });
});

it('a phone takes nothing for sent before it has arrived, however often it is sent', async () => {
  const backend = testBackend();
  const [a] = await two(backend, {});
  a.line.cut();
  await set({ lamp: 'lit' })(a);
  // The logged error tells that the first attempt to send has failed, so the lamp is still unsent
  // when the line comes back.
  await vi.waitFor(() => expect(console.error).toHaveBeenCalled());
  a.line.restore();
  // Both calls are under way before either has ended. A second call that returned early because
  // the first was still sending would find no lamp in the account yet.
  const arrived = [1, 2].map(async () => {
    await a.get(CloudVariables).sendUnsent(a.uid);
    return backend.read(`sync/${a.uid}/vars_a/lamp`);
  });
  expect(await Promise.all(arrived)).toEqual([{ v: 'lit' }, { v: 'lit' }]);
});

describe('a scrapbook', () => {
  const page = (key: string, words = '') => ({
    key,
    title: 'Lake',
    entries: words ? [{ key: `${key}1`, text: words }] : [],
  });
  // Replaces the whole scrapbook: a page that is not passed counts as torn out.
  const keep = (...pages: object[]) => set({ scrapbook: encodeURIComponent(JSON.stringify({ v: 1, pages })) });
  const keysIn = async (phone: Phone) => {
    const { pages } = JSON.parse(decodeURIComponent(String((await phone.held('scrapbook'))[0])));
    return pages.map(({ key }: { key: string }) => key);
  };

  it('has the pages of both phones, also when it is thicker than a document', async () => {
    const backend = testBackend();
    const [a, b] = await two(backend, {});
    // Three pages of 600,000 letters make over 1.8 million. `Records` cuts that at a million, so
    // the book takes two documents, the second of them in `vars_rest`.
    const thick = Array.from({ length: 3 }, (_, n) => page(`thick${n}`, 'x'.repeat(600_000)));
    await keep(page('old'), ...thick)(a);
    await vi.waitFor(async () => expect(await keysIn(b)).toHaveLength(4));
    b.line.cut();
    // b drops `old` and adds `phone` while a keeps `old` and adds `tablet`. The merged book has
    // both new pages, and `old` stays away.
    await keep(...thick, page('phone'))(b);
    await keep(page('old'), ...thick, page('tablet'))(a);
    await a.settled();
    b.line.restore();
    const all = ['thick0', 'thick1', 'thick2', 'tablet', 'phone'];
    for (const phone of [a, b]) await vi.waitFor(async () => expect(await keysIn(phone)).toEqual(all));
    // Merging what is agreed on already must neither double a page nor bring back the old one.
    await syncNow(b);
    expect(await keysIn(b)).toEqual(all);

    // A new phone has no copy of its own, so it must put the book together from both documents.
    const next = await Phone.next(backend);
    phones.push(next);
    expect(await keysIn(next)).toEqual(all);
    await keep(page('thin'))(next);
    await next.settled();
    // The thin book fits into one document, and the part that carried on the thick one has to be
    // deleted with the same write.
    expect(await next.line.list(['sync', next.uid, 'vars_rest'])).toEqual([]);
  });
});

it('a phone goes on where the other one stands, also from a network that can save nothing more', async () => {
  const backend = testBackend();
  const page = (title: string) =>
    encodeURIComponent(JSON.stringify({ v: 1, pages: [{ key: title, title, entries: [] }] }));
  const [a, b] = await two(backend, { scrapbook: page('Harbour'), sys_prog_kst: 100 });
  await a.settled();
  a.line.cut();
  // Both phones replace the page Harbour, so a's merged book differs from the account's and has to
  // be written.
  await set({ scrapbook: page('Hill') })(a);
  await set({ scrapbook: page('Lake'), sys_prog_kst: 900 })(b);
  await b.settled();
  const { dailyRoom } = backend['backend'];
  // Used up only after b has settled, so that what b did is saved and just a's own writes run into
  // the limit.
  dailyRoom.freeOnDisk = 0;
  dailyRoom.add('test', 2 * FILLED_FROM_ADDRESS.least);
  a.line.restore();
  // The refused scrapbook must not keep the place from arriving. It may take longer than the
  // second that `waitFor` allows by default.
  await vi.waitFor(async () => expect(await a.held('sys_prog_kst')).toEqual([900]), 3_000);
});

it('"Sync now" leaves what the account has refused', async () => {
  const [a, b] = await two(testBackend(), { diary: 'short' });
  // 1.6 million letters, more than a document holds. The diary is not divided like the scrapbook,
  // so the account keeps the short one and a must not lose the long one.
  const diary = 'long'.repeat(400_000);
  await set({ diary })(a);
  await syncNow(a);
  expect(await a.held('diary')).toEqual([diary]);
  expect(await b.held('diary')).toEqual(['short']);
});

describe('a phone on which the player has signed out', () => {
  const before = { sys_tickets: 10, sys_prog_kst: 800, sys_prog_shb: 100 };

  it('stands at its next sign-in where the other one has begun a story anew', async () => {
    const backend = testBackend();
    const [a, b] = await two(backend, before);
    await b.signOut();
    await set({ sys_prog_kst: 0, sys_run_kst: 1, sys_restarted_kst: 5, sys_replay_kst: false })(a);
    // Played while signed out: 300 is further than the account's 100 and counts, while the 800
    // that b still has in the other story yields to the new beginning.
    await set({ sys_prog_shb: 300 })(b);
    await a.settled();
    await b.signIn();
    await allHold(backend, { sys_prog_kst: 0, sys_run_kst: 1, sys_restarted_kst: 5, sys_prog_shb: 300 });
  });

  it('still gives the account at its next sign-in what a badge has won in a tunnel, and nobody else', async () => {
    const backend = testBackend();
    const [a, b] = await two(backend, before);
    b.line.cut();
    await claim(b);
    // The badge is unsent when the player leaves. It has to outlast the sign-out, a restored line
    // and a new start, and then joins the 30 from a: 10 with 1 and 30 is 41.
    await b.signOut();
    b.line.restore();
    await b.settled();
    await b.start();
    await win(30)(a);
    await a.settled();
    await b.signIn();
    await allHold(backend, { sys_tickets: 41, rew_lake: true });
  });
});

it('a tablet holds the story of whoever signs in, and gives them nothing of the player before them', async () => {
  const backend = testBackend();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const adas = {
    sys_tickets: 90,
    sys_prog_kst: 2000,
    usr_name: 'Ada',
    lamp: 'lit',
    scrapbook: '%7B%7D',
    rew_lake: true,
  };
  // `null` marks what Ada has and Bea does not: the tablet must show nothing there once Bea has
  // signed in.
  const beas = { sys_tickets: 10, sys_prog_kst: 100, usr_name: 'Bea', lamp: null, scrapbook: null, rew_lake: null };
  const keys = Object.keys(adas);
  const tablet = await Phone.first(backend, adas);
  phones.push(tablet);
  const own = Object.fromEntries(Object.entries(beas).filter(([, value]) => value !== null));
  const phone = await Phone.first(backend, own, BEA);
  phones.push(phone);

  await tablet.signOut();
  await tablet.settled();
  // Bea comes twice, so that the tablet passes from Ada to her, back to Ada with everything
  // restored, and to her again. `undefined` signs in the player of `Phone.first` without a name,
  // who is Ada here.
  for (const [who, values] of [
    [BEA, beas],
    [undefined, adas],
    [BEA, beas],
  ] as const) {
    await tablet.signIn(who);
    await tablet.settled();
    expect(await tablet.held(...keys)).toEqual(Object.values(values));
    await tablet.signOut();
    await tablet.settled();
  }
  // Bea's own phone would show it if the tablet had sent something of Ada's to her account.
  expect(await phone.held(...keys)).toEqual(Object.values(beas));
});

it('takes over what an earlier release has won and not sent', async () => {
  const backend = testBackend();
  const [a, b] = await two(backend, { sys_tickets: 10, sys_prog_kst: 100 });
  a.end();
  // Written straight into the store while the app is closed, in the older form with one `agreed_`
  // and one `unsent_` entry for each variable. 13 against an agreed 10 means 3 still to be sent,
  // so with b's 30 it makes 43.
  await a.store.write({
    ...{ var_sys_tickets: 13, agreed_sys_tickets: 10, unsent_sys_tickets: true },
    ...{ var_sys_prog_kst: 200, agreed_sys_prog_kst: 100, unsent_sys_prog_kst: true },
  });
  await win(30)(b);
  await b.settled();
  await a.start();
  await allHold(backend, { sys_tickets: 43, sys_prog_kst: 200 });
  // The old entries must be gone afterwards, or the same 3 could be counted again.
  expect((await a.store.keys()).filter(key => key.startsWith('agreed_'))).toEqual([]);
});
