/*
 * Passes one tablet from hand to hand and checks which values stay on it, which travel to an
 * account and which come back. Most tests set up Ada's tablet and Bea's phone on one backend, end
 * Ada's session, let a guest or another phone write variables, then sign somebody in and compare
 * what the devices hold with what the backend stores. Some rewrite the tablet's store by hand
 * between `end` and `start`, to leave it as an earlier release would. The order counts: what is
 * written before a sign-out is the player's, what comes after it is the guest's.
 */
import { afterEach } from 'vitest';
import { VarValue } from '../../shell/variables/variable-values';
import { Auth } from '../../platform/auth';
import { gain } from '../../shell/variables/variable-writes';
import { testBackend, TestBackend } from '../../testing/backend';
import { BEA, Phone } from '../testing/phone';
import { UserService } from '../user';
import { ProgressSync } from './progress-sync';

type Values = Record<string, VarValue>;

const phones: Phone[] = [];
afterEach(async () => {
  await vi.dynamicImportSettled();
  for (const phone of phones.splice(0)) phone.end();
});

/** Ada has played on the tablet, and Bea on a phone of her own. */
async function setUp(adas: Values, beas: Values): Promise<{ backend: TestBackend; tablet: Phone; beasPhone: Phone }> {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const backend = testBackend();
  const tablet = await Phone.first(backend, adas);
  const beasPhone = await Phone.first(backend, beas, BEA);
  phones.push(tablet, beasPhone);
  return { backend, tablet, beasPhone };
}

/**
 * Goes through the app's own sign-out, which can refuse. Tests that need a session to end without
 * it call `Auth.signOut` instead.
 */
async function leave(tablet: Phone): Promise<void> {
  expect(await tablet.signOut()).toBe(true);
  await tablet.settled();
}

/**
 * Without `who`, it is Ada who comes back, the player that the tablet began with.
 */
async function comeAs(tablet: Phone, who?: typeof BEA): Promise<void> {
  await tablet.signIn(who);
  await tablet.settled();
}

const set = ({ varias }: Phone, values: Values) =>
  varias.writeTogether(Object.entries(values).map(([key, val]) => ({ key, val })));

/**
 * Ticket and badge are written together, and the gain names its badge. So a badge claimed on two
 * devices brings its ticket once when they are merged.
 */
const claim = ({ varias }: Phone, badge = 'rew_lake') =>
  varias.writeTogether([gain('tickets', 1, badge), { key: badge, val: true }]);

/**
 * The first item of a page is its key and title, the others are its notes: `book(['lake',
 * 'hers'])` is one page "lake" with the single note "hers". A note's text is its key too, so equal
 * notes count as the same one.
 */
const book = (...pages: [key: string, ...notes: string[]][]) =>
  encodeURIComponent(
    JSON.stringify({
      v: 1,
      pages: pages.map(([key, ...notes]) => ({ key, title: key, entries: notes.map(text => ({ key: text, text })) })),
    }),
  );
/**
 * A scrapbook that is missing comes out as the word "null", so a check that it contains a note
 * still fails.
 */
const textOf = (stored: unknown) => decodeURIComponent(String(stored));

/** Both Bea's phone and her account have come to hold it, and so does the tablet. */
async function beaHolds(tablet: Phone, beasPhone: Phone, values: Values): Promise<void> {
  const keys = Object.keys(values);
  expect(await tablet.held(...keys)).toEqual(Object.values(values));
  // The tablet has settled after the sign-in and is compared at once; the phone hears of it
  // through the account, so it is asked until it agrees.
  await vi.waitFor(async () => expect(await beasPhone.held(...keys)).toEqual(Object.values(values)));
}

describe('a guest who plays on a tablet that somebody has left', () => {
  // Each story stands for one case: the guest reads shb from 1000 to 1100, a single chat, and lkh
  // from 300 to 700, which is more than Ada had read of it.
  const adas = {
    ...{ sys_tickets: 90, usr_name: 'Ada', sys_prog_shb: 1000, shb_key: 'hers', sys_prog_lkh: 300, lkh_boat: 'red' },
    ...{ scrapbook: book(['lake', 'hers']), stt_lang: 'EN' },
  };
  const beas = { sys_tickets: 3, usr_name: 'Bea', sys_prog_kst: 100, kst_lamp: false };

  it('takes along what they have played, and nothing of the player before them', async () => {
    const { tablet, beasPhone } = await setUp(adas, beas);
    await leave(tablet);
    // Counts as a gain and not as a total: the guest sees 90 + 50 = 140, but Bea gets 3 + 50 = 53.
    await tablet.varias.incrementCurrency('tickets', 50);
    await set(tablet, { sys_prog_kst: 1500, kst_lamp: true, sys_prog_shb: 1100, shb_door: 'open', harbour: 'seen' });
    await set(tablet, { sys_prog_lkh: 700, lkh_sail: 'white' });
    // Adds to Ada's page and opens another. "hers" must drop out again although it shares a page
    // with "mine".
    await set(tablet, { scrapbook: book(['lake', 'hers', 'mine'], ['hill', 'new']) });
    await comeAs(tablet, BEA);
    await beaHolds(tablet, beasPhone, {
      ...{ sys_tickets: 53, usr_name: 'Bea', sys_prog_kst: 1500, kst_lamp: true, harbour: 'seen' },
      // A single chat more does not lift anybody to where the first player was.
      ...{ sys_prog_shb: null, shb_key: null, shb_door: null },
      // Most of it is theirs, and would make no sense without how it began.
      ...{ sys_prog_lkh: 700, lkh_boat: 'red', lkh_sail: 'white' },
    });
    for (const phone of [tablet, beasPhone]) {
      const pages = textOf((await phone.held('scrapbook'))[0]);
      expect(pages).toContain('mine');
      expect(pages).toContain('new');
      expect(pages).not.toContain('hers');
    }
  });
});

it('a guest who signs up takes along only what they have played', async () => {
  const adas = {
    sys_tickets: 90,
    usr_name: 'Ada',
    sys_prog_shb: 1000,
    scrapbook: book(['lake', 'hers']),
    scn_shb_1_std: true,
  };
  const { backend, tablet } = await setUp(adas, {});
  await leave(tablet);
  // With the ticket of the badge that makes 5 + 1 = 6 for the new account; Ada's 90 stay behind.
  await tablet.varias.incrementCurrency('tickets', 5);
  await claim(tablet);
  await set(tablet, { sys_prog_kst: 200, sys_prog_shb: 1100 });
  // A guest who signs up stays the same person, so the name they comment under is kept, unlike
  // when somebody signs in to an account that exists.
  await tablet.store.set('ugc_comment_name', 'Cleo');
  await tablet.get(UserService).signUpWithPassword('cleo@example.com', 'reed+river');
  await tablet.settled();
  expect(await tablet.store.get('ugc_comment_name')).toBe('Cleo');
  const held = {
    sys_tickets: 6,
    rew_lake: true,
    sys_prog_kst: 200,
    usr_name: null,
    sys_prog_shb: null,
    scrapbook: null,
  };
  for (const phone of [tablet, await tablet.start()]) {
    await phone.settled();
    expect(await phone.held(...Object.keys(held))).toEqual(Object.values(held));
  }
  const copies = ['vars_s', 'vars_a'].map(group =>
    Object.keys(held).map(key => backend.read(`sync/${tablet.uid}/${group}/${key}`)),
  );
  // Read group by group: tickets and progress lie in vars_s, the badge in vars_a. Entries that are
  // missing are filtered out, so this also proves that Ada's name, story and scrapbook were not
  // sent.
  expect(copies.flat().filter(Boolean)).toEqual([{ v: 6 }, { v: 200 }, { v: true }]);
  expect(backend.read(`sync/${tablet.uid}/shb/scn_shb_1_std`)).toBeNull();
});

describe('who comes back to a tablet', () => {
  const adas = { usr_name: 'Ada', lamp: 'dark', sys_tickets: 20, sys_prog_kst: 900 };

  it('goes on with what they have done there as a guest, and with what their phone has done', async () => {
    const { backend, tablet } = await setUp(adas, {});
    const phone = await Phone.next(backend);
    phones.push(phone);
    // Ada's own claim before she leaves: 20 + 1 = 21 tickets, from which both sides go on.
    await claim(tablet);
    await tablet.settled();
    await leave(tablet);
    await phone.varias.decrementCurrency('tickets', 10);
    await claim(phone, 'rew_hill');
    await set(phone, { usr_name: 'Ada Lake' });
    await phone.settled();
    // The same badge as on the phone, so its ticket must not be counted twice.
    await claim(tablet, 'rew_hill');
    await tablet.varias.incrementCurrency('tickets', 5);
    await set(tablet, { lamp: 'lit', sys_prog_kst: 1000 });
    await comeAs(tablet);
    // Tickets: 21 - 10 + 1 for rew_hill + 5 = 17. The name comes from the phone and the lamp from
    // the tablet, as each was changed on one side. The single chat from 900 to 1000 counts here,
    // because the story was Ada's before.
    const both = { sys_tickets: 17, usr_name: 'Ada Lake', lamp: 'lit', sys_prog_kst: 1000, rew_hill: true };
    for (const device of [tablet, phone]) {
      await vi.waitFor(async () => expect(await device.held(...Object.keys(both))).toEqual(Object.values(both)));
    }
  });

  it.each(['has signed out', 'was signed out elsewhere'])('comments under no name of a player who %s', async how => {
    const { tablet } = await setUp(adas, { usr_name: 'Bea' });
    await tablet.store.set('ugc_comment_name', 'Ada');
    if (how === 'has signed out') {
      await leave(tablet);
      expect(await tablet.store.get('ugc_comment_name')).toBeNull();
      await tablet.store.set('ugc_comment_name', 'a guest');
    } else await tablet.get(Auth).signOut();
    await comeAs(tablet, BEA);
    expect(await tablet.store.get('ugc_comment_name')).toBeNull();
  });

  it('finds there what only that one has of them, and takes nothing of it to their phone', async () => {
    const { backend, tablet } = await setUp(adas, { usr_name: 'Bea' });
    const phone = await Phone.next(backend);
    phones.push(phone);
    // The scores differ, so it shows at once if one device's value has slipped into the other: 50
    // belongs to the phone, 31 to Ada on the tablet, and 40 to the guest below.
    await phone.varias.keepHere('hw_highscore', 50);
    await tablet.varias.keepHere('hw_highscore', 31);
    await tablet.varias.keepHere('hero_kst', 'harbour');
    await tablet.store.set('userPic', 'Ada');
    const keys = ['hw_highscore', 'hero_kst'];
    await leave(tablet);
    await comeAs(tablet);
    expect(await tablet.held(...keys)).toEqual([31, 'harbour']);
    await leave(tablet);
    await tablet.varias.keepHere('hw_highscore', 40);
    await comeAs(tablet, BEA);
    // Bea takes along the 40 that was reached as a guest, while Ada's hero and picture are put
    // away until Ada returns.
    expect(await tablet.held(...keys)).toEqual([40, null]);
    expect(await tablet.store.get('userPic')).toBeNull();
    await leave(tablet);
    await comeAs(tablet);
    expect(await tablet.held(...keys)).toEqual([31, 'harbour']);
    expect(await tablet.store.get('userPic')).toBe('Ada');
    // Even a full exchange in both directions must leave these values out. It is silent, so no
    // card opens.
    await tablet.get(ProgressSync).synchronize(tablet.uid, { pull: true, push: true, silent: true });
    await phone.start();
    await phone.settled();
    expect(await phone.held(...keys)).toEqual([50, null]);
  });
});

it('whose session ends in a tunnel finds what was never sent when they come back, also after somebody else', async () => {
  const adas = { usr_name: 'Ada', lamp: 'dark', sys_tickets: 20, sys_prog_kst: 900, scrapbook: book(['lake', 'hers']) };
  const { backend, tablet } = await setUp(adas, { usr_name: 'Bea' });
  // Kept now, since the tablet's own uid changes with the players, and Ada's copies are read at
  // the end.
  const { uid } = tablet;
  tablet.line.cut();
  await claim(tablet);
  await set(tablet, { lamp: 'lit', sys_prog_kst: 1000, scrapbook: book(['lake', 'hers', 'late']) });
  // `tablet.signOut` would refuse without a connection and keep Ada signed in. This ends the
  // session while the changes are still unsent.
  await tablet.get(Auth).signOut();
  await tablet.start();
  tablet.line.restore();
  await tablet.settled();
  await comeAs(tablet, BEA);
  // Tickets read as 0 and not as null: Bea has none, and Ada's 21 must not show.
  expect(await tablet.held('lamp', 'sys_tickets', 'sys_prog_kst', 'scrapbook')).toEqual([null, 0, null, null]);
  await leave(tablet);
  await comeAs(tablet);
  expect(await tablet.held('lamp', 'sys_tickets', 'sys_prog_kst')).toEqual(['lit', 21, 1000]);
  const copies = { vars_a: ['lamp', 'scrapbook'], vars_s: ['sys_tickets', 'sys_prog_kst'] };
  // The order follows `copies`: lamp and scrapbook first, then tickets and progress. The scrapbook
  // is taken out because it is encoded and is searched for the late note instead.
  const [lamp, scrapbook, ...rest] = Object.entries(copies).flatMap(([group, keys]) =>
    keys.map(key => backend.read(`sync/${uid}/${group}/${key}`)?.['v']),
  );
  expect([lamp, ...rest]).toEqual(['lit', 21, 1000]);
  expect(textOf(scrapbook)).toContain('late');
});

it('a tablet that an earlier release has left to guests brings together what it can', async () => {
  const { backend, tablet } = await setUp(
    { usr_name: 'Ada', sys_prog_kst: 900, scrapbook: book(['lake', 'hers']) },
    { usr_name: 'Bea' },
  );
  const { uid } = tablet;
  await leave(tablet);
  tablet.end();
  // Ada's scrapbook as both sides last had it. It must be read before the guest's version is
  // written over it, since it is the base from which the page "hill" counts as new.
  const scrapbook = tablet.store.values.get('var_scrapbook');
  // No `hasSignedOut` and no entry of what was left, just the record: the form that
  // `LeftHere.noteLate` has to work from.
  await tablet.store.write({ [`left_${uid}`]: undefined, sync_player: { uid, records: { scrapbook } } });
  const pages = { unsent_scrapbook: scrapbook, var_scrapbook: book(['lake', 'hers'], ['hill', 'new']) };
  await tablet.store.write({ ...pages, var_sys_prog_kst: 1000, unsent_sys_prog_kst: true, var_kst_lamp: true });
  await tablet.start();
  await tablet.settled();
  // The late note must be there before Ada signs in, or there would be nothing to compare with.
  await vi.waitFor(async () => expect(await tablet.store.get(`left_${uid}`)).not.toBeNull());
  await comeAs(tablet);
  expect(await tablet.held('sys_prog_kst')).toEqual([1000]);
  expect(textOf((await tablet.held('scrapbook'))[0])).toContain('new');
  // The lamp had no unsent mark. It arrives all the same, because a late note treats what is
  // shared as unsent.
  expect(backend.read(`sync/${uid}/vars_a/kst_lamp`)).toEqual({ v: true });
});

describe('who signs up once more', () => {
  const adas = { sys_tickets: 90, usr_name: 'Ada', sys_prog_kst: 1500, kst_lamp: true, scrapbook: book(['lake']) };
  const signUp = async (tablet: Phone) => {
    await tablet.get(UserService).signUpWithPassword('ada@example.org', 'reed+river');
    await tablet.settled();
  };

  it.each(['whose account was deleted on another phone', 'with whom an earlier release has played on'])(
    '%s, keeps all that is here',
    async who => {
      const { tablet } = await setUp(adas, {});
      const { uid } = tablet;
      // Notes no `hasSignedOut`, so for the new uid `lastBefore` gives null: nobody counts as
      // having left, and the new account gets what is here.
      await tablet.get(Auth).signOut();
      await tablet.start();
      await tablet.settled();
      if (who.startsWith('with')) {
        tablet.end();
        // Also without `hasSignedOut`. The note that the start adds must not turn the player into
        // somebody who has gone.
        await tablet.store.write({ [`left_${uid}`]: undefined, sync_player: { uid, records: {} } });
        await tablet.start();
        await vi.waitFor(async () => expect(await tablet.store.get(`left_${uid}`)).not.toBeNull());
      }
      await signUp(tablet);
      expect(await tablet.held(...Object.keys(adas))).toEqual(Object.values(adas));
    },
  );

  it('keeps the high score that they have reached since they deleted their account', async () => {
    const { tablet } = await setUp(adas, {});
    await tablet.varias.keepHere('hw_highscore', 31);
    await tablet.get(UserService).deleteAccount();
    await tablet.start();
    await tablet.settled();
    // Reached after the account was gone, so the 31 from before must not come back over it at the
    // sign-up.
    await tablet.varias.keepHere('hw_highscore', 50);
    await signUp(tablet);
    expect(await tablet.held('hw_highscore')).toEqual([50]);
  });
});

it('a sign-in that an earlier release has not ended takes nothing from the account', async () => {
  const beas = { usr_name: 'Bea', sys_tickets: 30, sys_prog_kst: 900 };
  const { backend, tablet, beasPhone } = await setUp({ usr_name: 'Ada' }, beas);
  const { uid } = tablet;
  await leave(tablet);
  await comeAs(tablet, BEA);
  tablet.end();
  // The store still names Ada although Bea is signed in. Bea's values must not be mistaken for
  // something that Ada left, which would take them from the tablet and the account.
  await tablet.store.write({ [`left_${uid}`]: undefined, sync_player: { uid, records: {} } });
  await tablet.start();
  // The start ends the arrival: the store names Bea, without a mark of having signed out.
  await vi.waitFor(async () => expect(await tablet.store.get('sync_player')).toEqual({ uid: beasPhone.uid }));
  await tablet.settled();
  expect(await tablet.held(...Object.keys(beas))).toEqual(Object.values(beas));
  expect(backend.read(`sync/${beasPhone.uid}/vars_a/usr_name`)).toEqual({ v: 'Bea' });
});

describe('signing out without a connection', () => {
  it('waits until the account has all that was played', async () => {
    const { backend, tablet } = await setUp({ usr_name: 'Ada' }, {});
    tablet.line.cut();
    await set(tablet, { usr_name: 'Ada Lake', lamp: 'lit' });
    const { uid } = tablet;
    // A refusal leaves the player signed in, so the same uid can send the changes once the line is
    // back.
    expect(await tablet.signOut()).toBe(false);
    expect(tablet.uid).toBe(uid);
    tablet.line.restore();
    expect(await tablet.signOut()).toBe(true);
    expect(['usr_name', 'lamp'].map(key => backend.read(`sync/${uid}/vars_a/${key}`)?.['v'])).toEqual([
      'Ada Lake',
      'lit',
    ]);
  });

  it('gives up after ten seconds when no answer comes', async () => {
    const { tablet } = await setUp({ usr_name: 'Ada' }, {});
    // Unlike a cut line, which fails, this gives neither an answer nor an error, so nothing but
    // the time limit can end the wait.
    tablet.line.pause = () => new Promise(() => {});
    await set(tablet, { lamp: 'lit' });
    vi.useFakeTimers({ shouldAdvanceTime: true });
    const signedOut = tablet.signOut();
    // The sign-out has to be under way, with its code loaded, before the clock moves, or its limit
    // would start after the ten seconds have passed.
    await vi.dynamicImportSettled();
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    expect(await signedOut).toBe(false);
  });

  it('holds up neither a guest nor whoever has something that the account refuses for good', async () => {
    const { tablet } = await setUp({ usr_name: 'Ada' }, {});
    // 4 × 400,000 = 1,600,000 characters, too much for the account to take. Waiting would not
    // help, so the sign-out goes through.
    await set(tablet, { diary: 'long'.repeat(400_000) });
    expect(await tablet.signOut()).toBe(true);
    tablet.line.cut();
    // By now a guest has the tablet, with no account that still waits for anything, so the cut
    // line does not matter.
    expect(await tablet.signOut()).toBe(true);
  });
});
