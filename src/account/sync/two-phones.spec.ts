/*
 * Follows a second phone from its sign-in to an account that another one has filled, and phones
 * that hear of changes made elsewhere. `adaHasPlayed` sets up that account; the other phone is
 * then mostly played by writing straight into the backend. Several tests wrap `transaction`,
 * `list` or `getMany` to slow down or break one step, and then compare the phone with the account
 * through `copyOf`.
 */
import { TestBed } from '@angular/core/testing';
import { DocumentError, Documents } from '../../platform/documents';
import { testBackend, TestBackend } from '../../testing/backend';
import { adaHasPlayed, OwnPhone } from '../testing/own-phone';

/**
 * Looks in one group and then in the other, as a variable lies in either. 0 and `false` are found
 * as well, since `??` passes over nothing but `null` and `undefined`.
 */
const copyOf = (backend: TestBackend, uid: string, key: string) =>
  backend.read(`sync/${uid}/vars_s/${key}`)?.['v'] ?? backend.read(`sync/${uid}/vars_a/${key}`)?.['v'];

describe('the second phone of a player', () => {
  it('holds what the first one did after signing in, and keeps what was won on it', async () => {
    const backend = testBackend();
    const played = {
      sys_tickets: '25',
      sys_shards: '9',
      usr_name: 'Ada',
      stt_lang: 'EN',
      kst1_std: 'true',
      pin: '007',
      scrapbook: 'hers',
    };
    const first = await adaHasPlayed(backend, { ...played, arr_news: '[{"i":1}]' });
    expect(first.reloads).toBe(1);

    // A guest's own variables, which differ from Ada's on purpose: fewer tickets, more shards,
    // another language and another scrapbook.
    const own = {
      sys_tickets: '10',
      sys_shards: '40',
      stt_lang: 'DE',
      kst2_std: 'true',
      lkh1_ign: 'true',
      scrapbook: 'a guest',
    };
    const second = new OwnPhone(backend, own).start();
    await second.settled();
    await second.signIn();
    expect(second.uid).toBe(first.uid);
    expect([second.cards, second.reloads, second.said]).toEqual([0, 1, []]);
    const keys = ['sys_tickets', 'sys_shards', 'usr_name', 'stt_lang', 'kst1_std', 'kst2_std', 'pin', 'scrapbook'];
    // The higher amount wins and they are not added up: 25 over 10 and 40 over 9. Name, language
    // and scrapbook are the account's, and a story flag from either side stays.
    expect((await second.held(...keys)).map(String)).toEqual(['25', '40', 'Ada', 'EN', 'true', 'true', '007', 'hers']);
    // Ada's first phone had news of its own, which do not come along.
    expect(await second.held('arr_news')).toEqual([null]);
    // The account holds numbers and booleans where the phone's store began with strings. The pin
    // stays a string, as 7 would have lost its zeros.
    for (const [key, value] of Object.entries({ sys_shards: 40, stt_lang: 'EN', kst2_std: true, pin: '007' })) {
      expect(copyOf(backend, first.uid, key)).toBe(value);
    }
  });

  it('hears what the first one wins, but loses nothing that it changed itself without a connection', async () => {
    const backend = testBackend();
    const phone = await adaHasPlayed(backend, { sys_tickets: '25', sys_reputation: '50' });
    const elsewhere = (key: string, v: unknown) => backend.write(`sync/${phone.uid}/vars_s/${key}`, { v: v as object });
    phone.start();
    await elsewhere('sys_tickets', 30);
    await elsewhere('sys_reputation', 20);
    await elsewhere('kst1_std', true);
    // `kst1_std` was written last. Once it is here, the lower reputation before it has been heard
    // too, and the phone rightly still has 50.
    await vi.waitFor(async () => expect(await phone.held('sys_tickets', 'kst1_std')).toEqual(['30', 'true']));
    expect(await phone.held('sys_reputation')).toEqual(['50']);

    const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
    backend.cut();
    await phone.varias.decrementCurrency('tickets', 5);
    await phone.varias.incrementCurrency('shards', 3);
    await phone.varias.setVariable('usr_name', 'Ada');
    // Waits until sending has failed, so that the changes are known to be unsent when the app is
    // opened anew.
    await vi.waitFor(() => expect(logged).toHaveBeenCalled());
    await elsewhere('sys_shards', 12);
    phone.start();
    backend.restore();
    await phone.settled();
    // The changes count and not the sums: 30 less 5 is 25, and the 12 from elsewhere with the 3
    // won here is 15.
    expect(await phone.held('sys_tickets', 'sys_shards', 'usr_name')).toEqual(['25', '15', 'Ada'].map(String));
    expect(['sys_tickets', 'sys_shards', 'usr_name'].map(key => copyOf(backend, phone.uid, key))).toEqual([
      25,
      15,
      'Ada',
    ]);
  });
});

it('hears what another phone does in its order, though some of it takes longer to look up', async () => {
  const backend = testBackend();
  const phone = await adaHasPlayed(backend, { sys_tickets: '25' });
  phone.start();
  await phone.settled();
  const elsewhere = (values: Record<string, unknown>) =>
    backend.data.write(
      ...Object.entries(values).map(([key, v]) => ({
        type: 'set' as const,
        path: ['sync', phone.uid, 'vars_s', key],
        data: { v },
      })),
    );
  await elsewhere({ sys_tickets: 26 });
  // This first change shows that the phone is listening before its store is slowed down.
  await vi.waitFor(async () => expect(await phone.held('sys_tickets')).toEqual(['26']));
  const read = phone.store.getMany.bind(phone.store);
  // Holds up a single read by 50 milliseconds; later ones are as fast as before. If changes did
  // not wait for each other, 31 could be stored first and then be overwritten by the late 30.
  vi.spyOn(phone.store, 'getMany').mockImplementationOnce(async keys => {
    await new Promise(resolve => setTimeout(resolve, 50));
    return read(keys) as never;
  });
  await elsewhere({ sys_tickets: 30, kst9_std: true });
  await backend.quiet();
  await elsewhere({ sys_tickets: 31 });
  // `kst9_std` came together with the 30, so from here on the slow change is done and 31 must be
  // the last word.
  await vi.waitFor(async () => expect(await phone.held('kst9_std')).toEqual(['true']));
  await vi.waitFor(async () => expect(await phone.held('sys_tickets')).toEqual(['31']));
});

it('keeps its name while the account is being deleted', async () => {
  const backend = testBackend();
  const phone = await adaHasPlayed(backend, { usr_name: 'Ada' });
  phone.start();
  await phone.settled();
  await backend.write(`sync/${phone.uid}/vars_a/usr_name`, { v: 'Unknown' });
  await backend.write(`sync/${phone.uid}/vars_a/deleted`, { v: true });
  await backend.write(`sync/${phone.uid}/vars_a/pin`, { v: '007' });
  // The pin is written after the other two. When it has arrived, the phone has passed over both
  // the name `Unknown` and the mark `deleted`.
  await vi.waitFor(async () => expect(await phone.held('pin')).toEqual(['007']));
  expect(await phone.held('usr_name', 'deleted')).toEqual(['Ada', null]);
});

it('keeps what another phone has won while one that was offline wins and sends at once', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const backend = testBackend();
  const phone = await adaHasPlayed(backend, { sys_tickets: '10' });
  phone.start();
  backend.cut();
  await phone.varias.incrementCurrency('tickets', 1);
  await phone.varias.setVariable('usr_name', 'Ada');
  await backend.write(`sync/${phone.uid}/vars_s/sys_tickets`, { v: 30 });

  phone.start();
  const documents = TestBed.inject(Documents);
  const send = documents.transaction.bind(documents);
  // The 5 are won when the phone has already begun to send, just before its first transaction
  // runs. They must be neither left out nor counted twice.
  vi.spyOn(documents, 'transaction').mockImplementationOnce(async work => {
    await phone.varias.incrementCurrency('tickets', 5);
    return send(work);
  });
  backend.restore();
  await phone.settled();
  // 30 in the account, 1 won offline and 5 won while sending make 36 on both sides.
  expect([copyOf(backend, phone.uid, 'sys_tickets'), ...(await phone.held('sys_tickets'))].map(Number)).toEqual([
    36, 36,
  ]);
});

it('signs in also while the phone is still busy with the account that it had until now', async () => {
  const backend = testBackend();
  const first = await adaHasPlayed(backend, { usr_name: 'Ada' });
  const second = new OwnPhone(backend, { tree: 'oak' }).start();
  const documents = TestBed.inject(Documents);
  const send = documents.transaction.bind(documents);
  // Replaced by the real release once the transaction waits; until then calling it does nothing.
  let goOn = () => {};
  const slow = vi.spyOn(documents, 'transaction').mockImplementationOnce(async work => {
    await new Promise<void>(done => (goOn = done));
    return send(work);
  });
  // The sign-in may begin only when the guest account's transaction is really held up.
  await vi.waitFor(() => expect(slow).toHaveBeenCalled());
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Not awaited yet: the transaction is let go 300 milliseconds later, and a sign-in that waits
  // for it would otherwise never end.
  const signedIn = second.signIn();
  setTimeout(() => goOn(), 300);
  await signedIn;
  expect([second.uid, second.reloads, ...(await second.held('usr_name'))]).toEqual([first.uid, 1, 'Ada']);
  // What the guest had goes into Ada's account, although it was on its way to another one.
  expect(copyOf(backend, first.uid, 'tree')).toBe('oak');
});

describe('the place in a story', () => {
  it('is the further one after a sign-in, but a story begun anew on one phone is so on the other', async () => {
    const backend = testBackend();
    const first = await adaHasPlayed(backend, { sys_prog_kst: '100', sys_prog_shb: '300', sys_prog_tale: '50' });
    const second = new OwnPhone(backend, { sys_prog_kst: '2000', sys_prog_shb: '20' }).start();
    await second.settled();
    await second.signIn();
    await second.settled();
    // 2000 is further than 100, and 300 further than 20: each story is decided by itself.
    expect((await second.held('sys_prog_kst', 'sys_prog_shb')).map(String)).toEqual(['2000', '300']);
    expect(copyOf(backend, first.uid, 'sys_prog_kst')).toBe(2000);

    // 0 is behind the 50 that both have. It counts because `sys_run_tale` goes up with it, which
    // marks a new beginning and not an older state.
    for (const [key, v] of Object.entries({ sys_prog_tale: 0, sys_run_tale: 1 })) {
      await backend.write(`sync/${first.uid}/vars_a/${key}`, { v });
    }
    await second.user.synchronize(first.uid, { pull: true, push: true, bind: true, reload: true });
    expect((await second.held('sys_prog_tale')).map(String)).toEqual(['0']);
  });
});

describe('a sign-in that breaks off', () => {
  it.each(['list', 'transaction'] as const)('at its "%s" says so, and is ended by the next start', async step => {
    const backend = testBackend();
    const first = await adaHasPlayed(backend, { sys_tickets: '25', usr_name: 'Ada' });
    const second = new OwnPhone(backend, { sys_tickets: '10', usr_name: 'Bea', tree: 'oak' }).start();
    await second.settled();
    // Stays in place until `mockRestore`, so a further attempt during the sign-in fails as well.
    const broken = vi.spyOn(TestBed.inject(Documents), step).mockImplementation(async () => {
      backend.cut();
      throw new DocumentError('unavailable');
    });
    await second.signIn();
    // Without a reload the app goes on as it was, and the player can keep playing.
    expect([second.cards, second.reloads]).toEqual([0, 0]);
    expect(second.said).toEqual([expect.stringContaining('Nothing is lost')]);
    vi.spyOn(console, 'error').mockImplementation(() => {});
    // Changed between the failure and the next start. In the end `elm` must stand on the phone and
    // in the account, not the `oak` from before the sign-in.
    await second.varias.setVariable('tree', 'elm');

    broken.mockRestore();
    backend.restore();
    // The guest's name Bea has not got into the account by way of the half-finished sign-in.
    expect(copyOf(backend, first.uid, 'usr_name')).toBe('Ada');
    // No second `signIn`: the start alone has to finish what was broken off.
    second.start();
    await second.settled();
    expect(await second.held('sys_tickets', 'usr_name', 'tree')).toEqual(['25', 'Ada', 'elm']);
    expect(['sys_tickets', 'usr_name', 'tree'].map(key => copyOf(backend, first.uid, key))).toEqual([25, 'Ada', 'elm']);
  });
});
