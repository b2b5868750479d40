/*
 * Checks three ways in which something reaches a player's variables from outside: a move between
 * phones, a promo code and the account of the earlier app. Each test puts one or more phones on a
 * test backend, starts the app, replaces what would need a screen or a real sign-in, and then
 * looks at what was said, what the phone holds and what the backend has stored. Services are taken
 * from TestBed only after a phone has started, so the order of these calls matters.
 */
import { TestBed } from '@angular/core/testing';
import { Ask } from '../../kit/ask';
import { Auth } from '../../platform/auth';
import { EarlierProject } from '../../platform/earlier-project';
import { Functions } from '../../platform/functions';
import { Overlays } from '../../platform/overlays';
import { SharedClock } from '../../platform/shared-clock';
import { SignalService } from '../../shell/signal';
import { TestBackend, testBackend } from '../../testing/backend';
import { CouponService } from '../coupon';
import { LegacyService } from '../legacy';
import { adaHasPlayed, OwnPhone } from '../testing/own-phone';
import { DeviceMigration } from './device-migration';

const HOUR_MS = 3_600_000;

describe('moving to a new phone', () => {
  /** The player's mail is confirmed. */
  function transfer(phone: OwnPhone): DeviceMigration {
    // Started for each transfer, so that the services injected below belong to this phone and not
    // to the one used before.
    phone.start();
    const auth = TestBed.inject(Auth);
    // Lets `provenPlayer` pass: it judges the user that `reload` answers, not the one known from
    // the sign-in.
    vi.spyOn(auth, 'reload').mockImplementation(async () => ({ ...auth.user()!, emailVerified: true }));
    vi.spyOn(TestBed.inject(Overlays), 'createLoading').mockResolvedValue({
      present: vi.fn(),
      dismiss: vi.fn(),
    } as never);
    return TestBed.inject(DeviceMigration);
  }

  async function twoPhones(backend: TestBackend, variables: Record<string, unknown>): Promise<[OwnPhone, OwnPhone]> {
    const first = await adaHasPlayed(backend, variables);
    // The second phone starts with an empty store and then signs in to the same account.
    const second = new OwnPhone(backend, {}).start();
    await second.settled();
    await second.signIn();
    return [first, second];
  }

  it('brings everything as it was, lists too, and the newer value of what the account knows', async () => {
    const backend = testBackend();
    const list = '[{"i":1}]';
    const [first, second] = await twoPhones(backend, { sys_tickets: '25', depth: '-2', arr_news: list });
    await transfer(first).uploadData();
    expect(first.said).toEqual([expect.stringContaining('new device')]);
    // Now the uploaded record says 25 and the account's copy 20, so the 20 expected below can only
    // have come from the copy.
    await backend.write(`sync/${first.uid}/vars_s/sys_tickets`, { v: 20 });

    await transfer(second).downloadData();
    expect(second.said).toEqual([expect.stringContaining('downloaded successfully')]);
    // Turned into text, because the values are compared here whether they are held as numbers or
    // as strings.
    expect((await second.held('sys_tickets', 'depth', 'arr_news')).map(String)).toEqual(['20', '-2', list]);
    expect(await second.varias.getArray('arr_news')).toEqual([{ i: 1 }]);
    expect(backend.read(`users/${first.uid}`)).toMatchObject({ uC: 1, dC: 1 });

    // The download before set `dM` and `dC`, which now refuse a second download and, two lines on,
    // an upload from the first phone as well.
    await transfer(second).downloadData();
    expect(second.said.at(-1)).toContain('180 days');
    await transfer(first).uploadData();
    expect(first.said.at(-1)).toContain('180 days');
    await transfer(first).resetMigrationLimits();
    // No new upload is needed, since the reset clears the limits but leaves the variables in the
    // record.
    await transfer(second).downloadData();
    expect(second.said.at(-1)).toContain('downloaded successfully');
  });

  it('refuses the phone that uploaded, and a fourth upload within a day', async () => {
    const backend = testBackend();
    const phone = await adaHasPlayed(backend, { sys_tickets: '25' });
    for (let uploads = 0; uploads < 3; uploads++) await transfer(phone).uploadData();
    // The marker this phone kept from its uploads equals the `uM` of the record, and that is
    // compared before any limit.
    await transfer(phone).downloadData();
    expect(phone.said.at(-1)).toContain('this very device');
    await transfer(phone).uploadData();
    expect(phone.said.at(-1)).toContain('three times');
    const record = backend.read(`users/${phone.uid}`)!;
    // Moving the first upload back by 25 hours puts it outside the 24, so the next one passes and
    // the count goes from 3 to 4.
    await backend.write(`users/${phone.uid}`, { ...record, uM: Date.now() - 25 * HOUR_MS });
    await transfer(phone).uploadData();
    expect(backend.read(`users/${phone.uid}`)).toMatchObject({ uC: 4 });
  });

  it('counts its days by the time of the backend, as the clock of either phone may be months ahead', async () => {
    const backend = testBackend();
    const [first, second] = await twoPhones(backend, { sys_tickets: '25' });
    const at = (now: number, phone: OwnPhone) => {
      // `transfer` comes first because it starts the app; the clock has to be replaced in the app
      // that is then running.
      const migration = transfer(phone);
      vi.spyOn(TestBed.inject(SharedClock), 'now').mockResolvedValue(now);
      return migration;
    };
    // Times this close to 1970 cannot come from the phone's own clock, so finding them in the
    // record shows which clock was asked.
    await at(1_000, first).uploadData();
    await at(2_000, second).downloadData();
    expect(backend.read(`users/${first.uid}`)).toMatchObject({ uM: 1_000, dM: 2_000 });
  });

  it('keeps the earlier record when the new one is too large or does not arrive, and says so', async () => {
    const backend = testBackend();
    const phone = await adaHasPlayed(backend, { sys_tickets: '25' });
    await transfer(phone).uploadData();
    const before = backend.read(`users/${phone.uid}`);
    vi.spyOn(console, 'error').mockImplementation(() => {});
    // The prefix makes `everything` take this along, and with over a million characters the record
    // becomes too large to be written.
    await phone.store.set('var_book', 'x'.repeat(1_100_000));
    await transfer(phone).uploadData();
    expect(phone.said.at(-1)).toContain('Nothing has changed');
    // Equal in full, so the failed upload has not raised the count either.
    expect(backend.read(`users/${phone.uid}`)).toEqual(before);
  });
});

describe('a promo code', () => {
  const coupons = {
    'coupons/lamp': {
      once: true,
      gives: [
        { m: 'tickets', v: 5 },
        { m: 'tickets', v: '10.9' },
        { m: 'cake', v: 1 },
      ],
    },
    'coupons/ferry': { uses: 1, gives: [{ m: 'var', v: 'boat:red:blue' }] },
  };

  async function redeemer(phone: OwnPhone): Promise<(code: string) => Promise<string>> {
    phone.start();
    await TestBed.inject(Auth).ready();
    let said = '';
    const overlays = TestBed.inject(Overlays);
    vi.spyOn(overlays, 'createLoading').mockResolvedValue({ present: vi.fn(), dismiss: vi.fn() } as never);
    vi.spyOn(overlays, 'showAlert').mockImplementation(async ({ message }) => (said = String(message)) as never);
    return async code => {
      // Emptied before each code, so that the message of an earlier one cannot pass for the answer
      // to this one.
      said = '';
      await TestBed.inject(CouponService).redeem(code);
      return said;
    };
  }

  it('gives what it promises, once to each player and as often as it may be used', async () => {
    const backend = testBackend({ documents: coupons });
    const phone = await adaHasPlayed(backend, { sys_tickets: '1' });
    const redeem = await redeemer(phone);
    // Spaces and capitals do not matter: this finds `coupons/lamp`, and the next call counts as
    // the same code.
    expect(await redeem(' LAMP ')).toContain('Enjoy');
    expect(await redeem('lamp')).toContain('already redeemed this code');
    expect(await redeem('ferry')).toContain('Enjoy');
    expect(await redeem('ferry')).toContain('This code has already');
    expect(await redeem('a&b=c')).toContain('could not be redeemed');
    expect(await redeem('../lamp')).toBe('');
    // The tickets are 1 from before, 5, and 10 out of `10.9`, which makes 16; `cake` adds none. Of
    // `boat:red:blue`, the variable `boat` gets `red`.
    expect((await phone.held('sys_tickets', 'boat', 'cou_lamp')).map(String)).toEqual(['16', 'red', 'true']);
    // The refused second try with `lamp` is not counted as a use.
    expect(backend.read('coupon_uses/lamp')).toEqual({ count: 1 });
  });

  it('cannot be read by players, and asks nobody while there is no connection', async () => {
    const backend = testBackend({ documents: coupons });
    await expect(backend.player.documents.get(['coupons', 'lamp'])).rejects.toThrow('No right');
    const redeem = await redeemer(new OwnPhone(backend));
    const ask = vi.spyOn(TestBed.inject(Functions), 'get');
    await redeem('');
    const network = TestBed.inject(SignalService);
    network.connected = false;
    const alert = vi.spyOn(network, 'alertNoConnection').mockReturnValue();
    await redeem('lamp');
    // Neither the empty code nor the one without a connection led to a request, and only the
    // latter raised the alert.
    expect([ask.mock.calls.length, alert.mock.calls.length]).toEqual([0, 1]);
  });
});

describe('what was played in the earlier app', () => {
  const account = {
    'users/old': { name: 'Ada', gender: 'f', tickets: 3, skips: 7 },
    'users/old/episodes/nightshift': { free: true, complete: true },
    'users/old/episodes/lowWater': { free: false, complete: true },
    'users/old/episodes/lost': { free: true },
    'users/old/superVariables/lantern': { value: 'green' },
  };

  it('comes over once, all or nothing', async () => {
    const earlier = testBackend();
    for (const [path, data] of Object.entries(account)) await earlier.write(path, data);
    // Makes the first try break off while the last part is being listed, and is turned off for the
    // second.
    let fails = true;
    const documents = {
      get: async (path: readonly string[]) => earlier.read(path.join('/')),
      list: async (path: readonly string[]) => {
        if (fails && path.at(-1) === 'superVariables') throw new Error('broken off');
        // The test data is a flat list of paths, so a collection is whatever begins with its path
        // and a slash, and the last part of the path is the id.
        const below = Object.keys(account).filter(key => key.startsWith(`${path.join('/')}/`));
        return below.map(key => ({ id: key.split('/').at(-1)!, data: earlier.read(key) }));
      },
      merge: async (path: readonly string[], data: object) =>
        earlier.write(path.join('/'), { ...earlier.read(path.join('/')), ...data }),
    };
    const phone = await adaHasPlayed(testBackend(), { sys_tickets: '1' });
    phone.start();
    const auth = { ready: async () => null, signIn: async () => ({ uid: 'old' }) };
    vi.spyOn(TestBed.inject(EarlierProject), 'open').mockResolvedValue({ auth, documents } as never);
    const ask = TestBed.inject(Ask);
    ask.choose = async () => 'google' as never;
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const legacy = TestBed.inject(LegacyService);

    await legacy.promptRequestLegacyData();
    expect(phone.said).toEqual([expect.stringContaining('Nothing has changed')]);
    // Null for both shows that nothing read before the break was written to the phone.
    expect((await phone.held('drfglToLKH', 'usr_name')).map(String)).toEqual(['null', 'null']);

    fails = false;
    await legacy.promptRequestLegacyData();
    // Asked a second time on purpose: tickets must not be added again, and the player hears that
    // it was done already.
    await legacy.promptRequestLegacyData();
    expect(phone.said.slice(1)).toEqual([expect.stringContaining('have been'), expect.stringContaining('already')]);
    const keys = [
      'glz5_std',
      'glz5_cmp',
      'glz7_std',
      'glz8_cmp',
      'lantern',
      'usr_name',
      'sys_tickets',
      'sys_nutrition',
    ];
    // `nightshift` gives `glz5` both marks. `lowWater` stands for `glz7` and `glz8` and was
    // complete but not free, hence null for `glz7_std` and true for `glz8_cmp`. Tickets are added,
    // 1 and 3 making 4, and the 7 skips arrive as `sys_nutrition`.
    expect((await phone.held(...keys)).map(String)).toEqual(['true', 'true', 'null', 'true', 'green', 'Ada', '4', '7']);
    expect(earlier.read('users/old')).toMatchObject({ version2: true });
  });
});
