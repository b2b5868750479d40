/*
 * Checks the variable service from outside: each test fills an in-memory store, writes variables
 * through `VariasService` and compares what comes of it in memory, in the store, at the backend
 * and among the published events. `setUp` has to have the store filled before it creates the
 * service, because the constructor already starts loading settings, player data and balances. An
 * awaited write covers the step and the actions it starts, but not the copy to the cloud, nor an
 * answer to a dialog. Tests of those therefore wait with `vi.waitFor`, or let a timer turn pass
 * where they expect that nothing happens.
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { vi } from 'vitest';
import { Auth } from '../../platform/auth';
import { ConsentPlatform } from '../../platform/consent/consent-platform';
import { Documents } from '../../platform/documents';
import { Functions } from '../../platform/functions';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { VariableActions } from '../../engine/variable-actions';
import { EventsService } from '../../platform/events';
import { cloudGroup } from './cloud-groups';
import { CloudVariables } from './cloud-variables';
import { Ledger } from './ledger';
import { VariasService } from './varias';

/** The service over a store, a signed-in player and a backend that remembers what was copied. */
function setUp(stored: Record<string, unknown> = {}) {
  // Keys are given as the store holds them: variables with `var_` in front, marks such as
  // `sync_owner` and `unsent_x` without.
  const store = new MemoryStore(Object.entries(stored));
  // `ready` and `user` both hand out this one object, so a test changes the account by setting
  // `uid` on it.
  const player = { uid: 'ada' };
  // A path is taken apart by position, its second part being the account and its fourth the
  // variable. Only the standard `set` adds to `copies`; a call that a test has replaced for once
  // leaves no trace there.
  const backend = {
    copies: [] as unknown[],
    get: vi.fn(async () => null as unknown),
    set: vi.fn(async ([, uid, , key]: string[], { v }: { v: unknown }) => void backend.copies.push([uid, key, v])),
    // Writes are held back until `work` has finished and then go through `backend.set`, so a
    // single failure planned for `set` strikes here as well. When `work` fails, none of them is
    // made.
    transaction: async (work: (transaction: object) => Promise<void>) => {
      const writes: Parameters<typeof backend.set>[] = [];
      await work({ set: (...write: Parameters<typeof backend.set>) => writes.push(write) });
      for (const write of writes) await backend.set(...write);
    },
  };
  const alerts: { buttons: { handler?: (entered: unknown) => void }[] }[] = [];
  const alert = async (options: (typeof alerts)[number]) => {
    alerts.push(options);
    // The dismissal never completes, so a dialog is answered only when a test calls the handler of
    // one of its buttons.
    return { present: async () => {}, onDidDismiss: () => new Promise(() => {}), querySelector: () => null };
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: KeyValueStore, useValue: store },
      { provide: Auth, useValue: { ready: async () => player, user: () => player } },
      { provide: Documents, useValue: backend },
      { provide: Functions, useValue: {} },
      { provide: ConsentPlatform, useValue: {} },
      { provide: AlertController, useValue: { create: alert } },
    ],
  });
  const heard: unknown[] = [];
  // Replaced, not just watched: no subscriber runs, and `heard` shows what was asked for rather
  // than what came of it.
  const publish = vi.spyOn(TestBed.inject(EventsService), 'publish');
  // Feeds hear of each restored variable, which starts nothing.
  publish.mockImplementation((...event: unknown[]) => void (event[0] !== 'variableHeard' && heard.push(event)));
  // Created for its effect alone. With the default `startAction` each written variable would
  // publish `variableWritten`, and the exact lists expected of `heard` would not match.
  TestBed.inject(VariableActions);
  return { varias: TestBed.inject(VariasService), store, backend, player, alerts, heard };
}

/**
 * Takes a plain copy, which can be compared as a whole or handed to a second `setUp` as what a
 * restart finds.
 */
const stored = (store: MemoryStore) => Object.fromEntries(store.values);

describe('a story variable', () => {
  // Only a text that prints the same as a number becomes one: "1e3" would print as 1000, "2.50" as
  // 2.5 and "" as 0, so all three stay texts. The number -2 is set as it is, since only a text
  // with a sign counts up or down.
  it.each([
    [true, true],
    ['true', true],
    ['12', 12],
    [2.5, 2.5],
    [-2, -2],
    ['007', '007'],
    ['2.50', '2.50'],
    ['1e3', '1e3'],
    ['2Pac', '2Pac'],
    ['12 monkeys', '12 monkeys'],
    [`O'Neil said "no"`, `O'Neil said "no"`],
    ['', ''],
    [null, 'none'],
    ['10-5', '10-5'],
    ['a+1.jpg', 'a+1.jpg'],
  ])('written as %j reads as %j, also after a restart', async (written, read) => {
    const { varias, store } = setUp();
    await varias.setVariable('x', written);
    expect(await varias.getVariable('x')).toBe(read);

    // Drops the services with all they hold in memory. The next `setUp` gets nothing but the
    // store's entries, so the value must come back from its stored form.
    TestBed.resetTestingModule();
    expect(await setUp(stored(store)).varias.getVariable('x')).toBe(read);
  });

  // Under any other key "42" would read as a number and "+1" would count. `usr_name` is exempt
  // from both.
  it.each(['42', '+1'])('keeps a name as it was typed: %s', async name => {
    const { varias } = setUp();
    await varias.setVariable('usr_name', name);
    expect(varias.vars['usr_name']).toBe(name);
  });

  // Without a held number the sign is dropped and the digits become the value, so "-2" on nothing
  // gives 2 and not -2. A held "true" is no number either, hence 3.
  it.each([
    [undefined, '+3', 3],
    ['5', '+3', 8],
    ['5', '-2', 3],
    ['true', '+3', 3],
    [undefined, '-2', 2],
  ])('that holds %j and is written %j counts to %j', async (held, step, result) => {
    const { varias } = setUp(held ? { var_x: held } : {});
    await varias.setVariable('x', step);
    expect(await varias.getVariable('x')).toBe(result);
  });

  it('is null when it was never set, unless it has a default', async () => {
    const { varias, store } = setUp({ var_stt_sound: 'false' });
    expect(await varias.getVariable('x')).toBeNull();
    expect(await varias.getVariable('stt_sound')).toBe(false);
    expect(await varias.getVariable('stt_music')).toBe(true);
    // Reading `stt_music` has written its default. The stored false of `stt_sound` is a value and
    // not replaced, and `x`, which has no default, leaves no entry.
    expect(stored(store)).toEqual({ var_stt_sound: 'false', var_stt_music: 'true' });
  });

  it('redraws who reads it', async () => {
    const { varias } = setUp();
    const label = TestBed.runInInjectionContext(() => computed(() => `${varias.vars['sys_tickets']} tickets`));
    await varias.setVariable('sys_tickets', 4);
    // The first reading matters: it fixes the computed text, which changes afterwards only if the
    // variable tells its readers.
    expect(label()).toBe('4 tickets');
    await varias.incrementCurrency('tickets', 1);
    expect(label()).toBe('5 tickets');
  });

  it('reads as the balance in conditions on tickets', async () => {
    const { varias } = setUp({ var_sys_tickets: '10', var_tickets: '3', var_seen: 'true' });
    // `tickets` itself holds 3 and would fail here; the 10 in `sys_tickets` is what counts.
    const rich = { key: 'tickets', val: '>=10', equ: true };
    expect(await varias.checkConditions([])).toBe(true);
    expect(await varias.checkConditions([rich, { key: 'seen', val: 'true', equ: true }])).toBe(true);
    expect(await varias.checkConditions([rich, { key: 'seen', val: 'true', equ: false }])).toBe(false);
  });
});

describe('changes that overlap', () => {
  it('all count, though the balance must first be read', async () => {
    const { varias, store } = setUp({ var_sys_tickets: '10' });
    // All four start before the balance is known. In order they make 10 + 2 = 12, then 14 through
    // the "tickets" command, 15, and 11 after paying 4. A step that started from an old balance
    // would lose a change.
    await Promise.all([
      varias.incrementCurrency('tickets', 2),
      varias.setVariable('tickets', '2'),
      varias.setVariable('sys_tickets', '+1'),
      varias.decrementCurrency('tickets', 4),
    ]);
    expect(store.values.get('var_sys_tickets')).toBe('11');
    expect(varias.vars['sys_tickets']).toBe(11);
  });

  it('keep their order', async () => {
    const { varias } = setUp({ var_x: '1' });
    void varias.setVariable('x', '+1');
    // Setting 10 needs no earlier value and could be done at once, but it must queue behind the
    // step that is still reading. Had it overtaken that one, the result would be 11.
    void varias.setVariable('x', 10);
    expect(await varias.getVariable('x')).toBe(10);
  });

  it('never pay twice with the same tickets', async () => {
    const { varias } = setUp({ var_sys_tickets: '3' });
    // Coverage is checked inside each step, not when the call is made. The first takes 3 down to
    // 0, and the second then finds 0 and changes nothing.
    const paid = await Promise.all([varias.decrementCurrency('tickets', 3), varias.decrementCurrency('tickets', 3)]);
    expect(paid).toEqual([true, false]);
    expect(await varias.getCount('sys_tickets')).toBe(0);
  });

  it('share one list', async () => {
    const { varias, store } = setUp({ var_arr_x: '[{"i":1},{"i":2}]' });
    const lists = await Promise.all([varias.getArray<{ i: number }>('arr_x'), varias.getArray('arr_x')]);
    // Both calls may read the store, but the later one must take over the list already kept.
    // Otherwise an item pushed to one copy would be missing from the other.
    expect(lists[0]).toBe(lists[1]);
    lists[0].push({ i: 3 });
    // Ids are compared as texts, so "1" removes the item with the number 1. Saving the rest also
    // stores item 3, for which `setArray` was never called.
    await varias.removeFromArray('arr_x', '1');
    expect(store.values.get('var_arr_x')).toBe('[{"i":2},{"i":3}]');
  });

  it('leave a list alone that cannot be read', async () => {
    const { varias, store } = setUp({ var_arr_x: '[1]' });
    // In the first round the reader gets an empty list that is not kept, so the 2 is lost and
    // `setArray` finds nothing to save. Writing that list would have replaced [1] with [2].
    vi.spyOn(store, 'get').mockRejectedValueOnce(new Error('The connection was lost'));
    for (const added of [2, 3]) {
      (await varias.getArray('arr_x')).push(added);
      await varias.setArray('arr_x');
    }
    expect(store.values.get('var_arr_x')).toBe('[1,3]');
  });
});

describe('what one line changes', () => {
  const line = [
    { key: 'tickets', val: '5' },
    { key: 'ending', val: 'lake' },
    { key: 'x', val: '+1' },
    { key: 'x', val: '+1' },
  ];

  it('reaches the store in one write, with the records of the caller', async () => {
    const { varias, store } = setUp({ var_sys_tickets: '2' });
    const write = vi.spyOn(store, 'write');
    expect(await varias.writeTogether(line, () => ({ scn_1: 'sent' }))).toBe(true);
    expect(write.mock.calls).toHaveLength(1);
    // `x` is a number here and the others are texts: the first "+1" finds nothing and gives "1",
    // the second counts 1 + 1. The balance is 2 + 5.
    const variables = { var_tickets: '5', var_sys_tickets: '7', var_ending: 'lake', var_end_lake: 'true', var_x: 2 };
    // Compared in part, because marks for later work may go into the same write.
    expect(write.mock.calls[0][0]).toMatchObject({ scn_1: 'sent', ...variables });
  });

  it('is taken back whole when the caller finds it done', async () => {
    const { varias, store, heard } = setUp();
    expect(await varias.writeTogether([...line, { key: 'goToRadio', val: true }], () => null)).toBe(false);
    // Not even a default of the balance is left behind, although the gain had to read it.
    expect(stored(store)).toEqual({});
    expect(await varias.getVariable('x')).toBeNull();
    expect(heard).toEqual([]);
  });

  it('can be looked at ahead without changing anything', async () => {
    const { varias, store } = setUp({ var_x: '1' });
    const first = await varias.foresee(line);
    // `first` ends with `x` at 1 + 1 + 1 = 3, and this builds on it to reach 4, without altering
    // `first`.
    const second = await varias.foresee([{ key: 'x', val: '+1' }], first);
    const isFour = [{ key: 'x', val: 4, equ: true }];
    expect(await varias.checkConditions(isFour, second)).toBe(true);
    expect(await varias.checkConditions(isFour, first)).toBe(false);
    expect(await varias.checkConditions([{ key: 'tickets', val: '>=5', equ: true }], first)).toBe(true);
    expect(stored(store)).toEqual({ var_x: '1' });
    expect(varias.vars['x']).toBe(1);
  });
});

describe('the cloud copy', () => {
  it('is made once per value, and again until the backend has confirmed it', async () => {
    // Copies go out because the recorded owner is the signed-in player.
    const { varias, backend } = setUp({ sync_owner: 'ada' });
    backend.set.mockRejectedValueOnce(new Error('unavailable'));
    const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
    for (const value of [1, 1, 1, 2, 1]) {
      await varias.setVariable('x', value);
      // The latest attempt must be settled before the next value, since its outcome decides
      // whether the same value is sent again. The first 1 is refused, the second arrives, the
      // third is no longer needed.
      await vi.waitFor(() => expect(backend.set.mock.settledResults.at(-1)?.type).not.toBe('incomplete'));
    }
    expect(backend.copies).toEqual([1, 2, 1].map(value => ['ada', 'x', value]));
    expect(logged).toHaveBeenCalledWith('ERROR 1: x -> 1', expect.any(Error));
  });

  it('ends with the last value, though it is the one before the last again', async () => {
    const { varias, backend, store } = setUp({ sync_owner: 'ada' });
    // The mark goes only when the copy is confirmed, so its absence shows that nothing is owed for
    // `x`.
    const isSent = () => vi.waitFor(() => expect(stored(store)).not.toHaveProperty('unsent_x'));
    await varias.setVariable('x', 1);
    await isSent();
    // Not awaited, so that 2 and 1 follow closely. The backend already has 1, and a comparison
    // with that alone could leave it at 2.
    void varias.setVariable('x', 2);
    await varias.setVariable('x', 1);
    await isSent();
    expect(backend.copies.at(-1)).toEqual(['ada', 'x', 1]);

    const [first, second] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
    const write = vi.spyOn(store, 'write');
    // Keeps both store writes open, and with them the copies, which wait for the save. Once the
    // first is released, the 2 is out of date and must neither be sent nor settle what is owed for
    // the 1.
    for (const { promise } of [first, second]) write.mockImplementationOnce(() => promise);
    for (const value of [2, 1]) await varias.setVariable('x', value);
    first.resolve();
    await new Promise(resolve => setTimeout(resolve));
    second.resolve();
    await vi.waitFor(() => expect(varias.syncVars).toEqual({ x: 1 }));
  });

  it('ends with what is written while older values are being sent', async () => {
    const { varias, backend } = setUp({ sync_owner: 'ada', unsent_x: true, var_x: 10 });
    // The new write falls in the middle of sending 10. Confirming the 10 must not clear the mark
    // for 12.
    backend.set.mockImplementationOnce(async () => void (await varias.setVariable('x', '+2')));
    await TestBed.inject(CloudVariables).sendUnsent('ada');
    await vi.waitFor(() => expect(varias.syncVars).toEqual({ x: 12 }));
    expect(backend.copies.at(-1)).toEqual(['ada', 'x', 12]);
  });

  it('ends with what is written while the answer to an older value arrives', async () => {
    const { varias, backend, store } = setUp({ sync_owner: 'ada' });
    const answer = Promise.withResolvers<void>();
    const stored = Promise.withResolvers<void>();
    backend.set.mockImplementationOnce(async () => void (await answer.promise));
    await varias.setVariable('x', 1);
    // Only when the backend has been called is the next store write sure to be the one for 2,
    // which is held back below.
    await vi.waitFor(() => expect(backend.set).toHaveBeenCalled());
    vi.spyOn(store, 'write').mockImplementationOnce(() => stored.promise);
    await varias.setVariable('x', 2);
    // The answer for 1 comes while 2 is in memory but not yet saved. It must leave 2 marked as
    // owed; the 1 is missing from `copies` because its call was replaced.
    answer.resolve();
    await new Promise(resolve => setTimeout(resolve));
    stored.resolve();
    await vi.waitFor(() => expect(backend.copies).toEqual([['ada', 'x', 2]]));
  });

  it('hears nothing of a window that another one has taken over while it slept', async () => {
    const { varias, backend, store } = setUp({ sync_owner: 'ada', var_sys_tickets: 10 });
    vi.spyOn(store, 'write').mockImplementationOnce(async () => {
      // The failed save itself is swallowed, so the caller notices nothing. That the store has
      // stopped is what holds back the copy.
      store.stopKeeping();
      throw new Error('Another window writes here');
    });
    await varias.incrementCurrency('tickets', 2);
    // Gives a copy the time to go out; checked at once, the empty list would prove nothing.
    await new Promise(resolve => setTimeout(resolve));
    expect(backend.copies).toEqual([]);
  });

  it('waits until another account and this device have come together', async () => {
    const { varias, backend, player, store } = setUp({ sync_owner: 'ada' });
    await varias.setVariable('x', 1);
    await vi.waitFor(() => expect(varias.syncVars).toEqual({ x: 1 }));
    player.uid = 'bea';
    // The device still belongs to ada while bea is signed in, so `y` is only marked and goes to
    // neither account.
    await varias.setVariable('y', 1);
    const ledger = TestBed.inject(Ledger);
    // What was confirmed for ada says nothing about bea's copy, so the same value of `x` is sent
    // again below.
    await store.write(ledger.takeover('bea', ['x']));
    expect(varias.syncVars).toEqual({});
    await varias.setVariable('x', 1);
    await vi.waitFor(() => expect(varias.syncVars).toEqual({ x: 1 }));
    expect(backend.copies).toEqual(['ada', 'bea'].map(uid => [uid, 'x', 1]));
    expect(ledger.isUnsent('y')).toBe(true);
  });

  it('leaves out what stays on the device', async () => {
    const { varias, backend } = setUp({ sync_owner: 'ada' });
    await varias.setVariable('cnt_anna', true);
    await varias.setVariable('met_cnt_anna', true);
    await varias.setVariable('stt_theme', 'day');
    await varias.setVariable('x', 1, true);
    // Written last as a signal: once `y` has arrived alone, the ones before it were left out and
    // not merely late.
    await varias.setVariable('y', 1);
    await vi.waitFor(() => expect(backend.copies).toEqual([['ada', 'y', 1]]));
  });

  it.each([
    ['scn_lkh1_4_std', 'lkh1'],
    ['scn_intro_cmp', 'intro'],
    ['ech_7_cmp', 'vars_s'],
    ['lkh1_std', 'vars_s'],
    ['stt_lang', 'vars_s'],
    ['sys_lkhapp_prog', 'vars_s'],
    ['sys_other_prog', 'vars_a'],
    ['usr_name', 'vars_a'],
  ])('of %s lies in %s', (key, group) => {
    // The second argument matters for progress keys: `sys_lkhapp_prog` contains it and lies in
    // `vars_s`, while `sys_other_prog` falls to `vars_a`.
    expect(cloudGroup(key, 'lkhapp')).toBe(group);
  });
});

describe('a command', () => {
  it.each([
    ['scene', 'hlp_1', ['ECH_downloadAndStartTutoring', { sceneId: 'hlp_1' }]],
    ['startEpisode', 'lkh1', ['STB_start', { episodeId: 'lkh1' }]],
    ['restartEcho', 7, ['ECH_downloadAndStart', { sceneId: '7' }]],
    ['notifications', true, ['askForNotifications']],
    ['usr_name', 'Ada', ['reputation', { source: 'profileName' }]],
    ['ach_pic', 'true', ['reputation', { source: 'profilePicture' }]],
  ])('%s starts something, but not when it is restored', async (key, value, event) => {
    const { varias, heard } = setUp();
    await varias.setVariable(key, value, true, true);
    expect(heard).toEqual([]);
    // The value is the one just restored, yet the action starts: what counts is `silent`, not
    // whether the value changed.
    await varias.setVariable(key, value);
    expect(heard).toEqual([event]);
  });

  it('to a push topic also counts when it is restored', async () => {
    const { varias, heard } = setUp();
    await varias.setVariable('topic_news', 'true', true, true);
    await varias.setVariable('topic_news', false);
    await varias.setVariable('topic_news', 'maybe');
    // Three writes lead to two events, as "maybe" neither subscribes nor unsubscribes.
    expect(heard).toEqual([
      ['subscribeTopic', { topic: 'news' }],
      ['unsubscribeTopic', { topic: 'news' }],
    ]);
  });

  it('releases a post at this moment', async () => {
    vi.useFakeTimers({ now: 5000 });
    const { varias, heard } = setUp();
    // The written true is not kept. For such a key the time of the step takes its place, here
    // 5000.
    await varias.setVariable('trgpost_a', true);
    expect(heard).toEqual([['socialsPostTriggered', { postId: 'a', at: 5000 }]]);
    expect(varias.vars['trgpost_a']).toBe(5000);
  });

  it('gives tickets, but none for a restore or a text', async () => {
    const { varias } = setUp();
    await varias.setVariable('tickets', '5', true, true);
    // A text without a leading number counts as 0, so the balance gains 0 rather than becoming
    // invalid.
    await varias.setVariable('tickets', 'many');
    expect(await varias.getVariable('sys_tickets')).toBe(0);
    await varias.setVariable('tickets', '5');
    expect(await varias.getVariable('sys_tickets')).toBe(5);
    expect(varias.vars['tickets']).toBe(5);
  });

  it('asks for the gender once', async () => {
    const { varias, alerts } = setUp();
    await varias.setVariable('usergender', 'input');
    await vi.waitFor(() => expect(alerts).toHaveLength(1));
    alerts[0].buttons[1].handler?.({});
    await vi.waitFor(() => expect(varias.vars['usr_gender']).toBe('female'));
    expect(varias.vars['usergender']).toBe('female');

    for (const gender of ['third', 'other']) {
      await varias.setVariable('usr_gender', gender);
      // The gender is known by now, so "input" must neither open a second dialog nor overwrite it.
      await varias.setVariable('usergender', 'input');
      expect(await varias.getVariable('usr_gender')).toBe(gender);
    }
    expect(alerts).toHaveLength(1);
  });

  it('asks for the name while there is none, or when told to', async () => {
    const { varias, alerts } = setUp();
    await varias.setVariable('username', 'ask');
    await vi.waitFor(() => expect(alerts).toHaveLength(1));
    alerts[0].buttons[1].handler?.({ text: 'Ada' });
    await vi.waitFor(() => expect(varias.vars['usr_name']).toBe('Ada'));
    await varias.setVariable('username', 'ask');
    // "ask" opens nothing now that there is a name, so the second dialog comes from "force".
    await varias.setVariable('username', 'force');
    await vi.waitFor(() => expect(alerts).toHaveLength(2));
  });

  it('recommends an echo once, and none that was started', async () => {
    const { varias, backend } = setUp({ var_ech_old_std: 'true' });
    backend.get.mockResolvedValue({ t: 'Lake', sc: { i: 'anna' }, more: 1 });
    // Both requests for "new" overlap and must still leave one entry, while "old" is ruled out by
    // its stored `ech_old_std`. The extra field `more` is not taken into the list.
    await Promise.all(['new', 'old', 'new'].map(echo => varias.setVariable('echo', echo)));
    expect(await varias.getArray('arr_recech')).toEqual([{ i: 'new', t: 'Lake', sc: { i: 'anna' } }]);
  });
});
