/** What was decided on one phone stays decided, whatever the player looks at on another one. */
import { vi } from 'vitest';
import { ChatReader, Choosing, decides, leaves } from '../../src/account/testing/chat-reader';
import { Phone } from '../../src/account/testing/phone';
import { testBackend } from '../../src/testing/backend';
import { shippedDocuments } from '../compile';

/**
 * The tests read the real stories, so scene ids, variables and sentences named below have to exist
 * in the shipped content.
 */
const DOCUMENTS = shippedDocuments();

/**
 * Both phones share one backend, and the tablet joins after the first phone has its variables.
 * What a test passes in is spread last and wins over the defaults. It has to be called while a
 * test runs, since onTestFinished belongs to that test.
 */
async function twoPhones(variables: Record<string, unknown> = {}): Promise<[Phone, Phone]> {
  const backend = testBackend({ documents: DOCUMENTS });
  const phone = await Phone.first(backend, { stt_lang: 'EN', usr_name: 'Ada', usr_gender: 'female', ...variables });
  const tablet = await Phone.next(backend);
  onTestFinished(() => [phone, tablet].forEach(each => each.end()));
  return [phone, tablet];
}

/** Both have heard of it. */
const bothHold = (phones: readonly Phone[], variables: Record<string, unknown>) =>
  vi.waitFor(
    async () => {
      // Each attempt checks both phones from the start, and held() answers in the order of the
      // keys asked for. It returns on the first match, so it shows that a value has arrived, not
      // that no later change is on its way.
      for (const phone of phones) {
        await phone.settled();
        expect(await phone.held(...Object.keys(variables))).toEqual(Object.values(variables));
      }
    },
    { timeout: 5_000 },
  );

/** What one phone has done until now, the other one has heard. */
async function hasHeard(phone: Phone, other: Phone): Promise<void> {
  // The phone that hears comes first, the one that has acted second. The mark is written only
  // after the other has settled, and the time makes it differ from earlier marks. Tests need this
  // where they expect nothing to change, because there the old value would match at once.
  await other.settled();
  await other.varias.setVariable('told', Date.now());
  const told = await other.held('told');
  await vi.waitFor(async () => expect(await phone.held('told')).toEqual(told));
}

/** All that a story remembers. */
async function memoryOf(phone: Phone, feedId: string): Promise<Record<string, unknown>> {
  await phone.settled();
  // The store's keys carry "var_", while held() wants the bare name: "var_kst_lamp" is asked for
  // as "kst_lamp". The values are paired with the keys by index, so both must keep the same order.
  const keys = (await phone.store.keys()).filter(key => key.startsWith(`var_${feedId}_`)).sort();
  const held = await phone.held(...keys.map(key => key.slice('var_'.length)));
  // False values drop out. A variable that was set back therefore equals one that was never set,
  // which lets a second reading be compared with a first one.
  return Object.fromEntries(keys.flatMap((key, n) => (held[n] ? [[key, held[n]]] : [])));
}

/** Reads each chat on the next phone. Answers the chats. */
async function readInTurns(phones: readonly Phone[], feedId: string, choose: Choosing): Promise<string[]> {
  const read: string[] = [];
  for (;;) {
    // With two phones the first reads chats 0, 2, 4 and the second 1, 3, 5; a single phone reads
    // them all.
    const phone = phones[read.length % phones.length];
    const reader = new ChatReader(phone);
    const [next] = await reader.offered(feedId);
    if (!next) return read;
    await reader.read(feedId, next, choose);
    read.push(next);
    const progress = await phone.held(`sys_prog_${feedId}`, `ech_${next}_cmp`);
    // The next phone may only look for its chat once the progress has reached it, or it could
    // choose from an outdated list.
    await bothHold(phones, { [`sys_prog_${feedId}`]: progress[0] });
    const memory = await memoryOf(phone, feedId);
    for (const other of phones) await vi.waitFor(async () => expect(await memoryOf(other, feedId)).toEqual(memory));
  }
}

/**
 * Takes the first option that sets something to "true". If none does, findIndex gives -1 and
 * Math.max turns that into the first option.
 */
const open: Choosing = options =>
  Math.max(
    options.findIndex(({ vars }) => vars?.some(({ val }) => val === 'true')),
    0,
  );
/**
 * Takes the last option that sets nothing to "true". Of three options where only the last does so,
 * the reversed search finds 1, and 3 - 1 - 1 gives index 1. If all do, the 0 leads to the last
 * option.
 */
const silent: Choosing = options =>
  options.length -
  1 -
  Math.max(
    options.toReversed().findIndex(({ vars }) => !vars?.some(({ val }) => val === 'true')),
    0,
  );

describe('Kestrine, with the lamp chosen on the phone', () => {
  // Puts the player right before "kst_two_ways", so the earlier chats need not be read.
  const BEFORE = {
    sys_prog_kst: 1500,
    kst_told_tobin: true,
    kst_corvin_listens: true,
    ech_kst_programme_std: true,
    ech_kst_programme_cmp: true,
  };
  const LAMP = { kst_lamp: true, kst_sluice: false };
  const SLUICE = { kst_lamp: false, kst_sluice: true };

  it('keeps the lamp when the old chat is looked at on the tablet, and offers that answer alone', async () => {
    const phones = await twoPhones(BEFORE);
    const [phone, tablet] = phones.map(each => new ChatReader(each));
    await phone.read('kst', 'kst_two_ways', decides('kst_lamp'));
    await bothHold(phones, LAMP);
    await tablet.read('kst', 'kst_two_ways', leaves);
    await bothHold(phones, LAMP);
    expect(await phone.offered('kst')).toEqual(['kst_light']);
    expect(await tablet.offered('kst')).toEqual(['kst_light']);

    // The tablet asks for the sluice, yet the chat shows the sentence of the lamp: the decision
    // already made is what gets said.
    const said = await tablet.read('kst', 'kst_two_ways', decides('kst_sluice'));
    expect(said).toContain('The lamp. They have a right to know.');
    await bothHold(phones, LAMP);

    // "Restart" decides anew, for both.
    await tablet.restart('kst', 'kst_two_ways', leaves);
    await bothHold(phones, { kst_lamp: false });
    // With the decision taken back, neither ending is on offer until the choice has been made
    // again.
    for (const each of [phone, tablet]) expect(await each.offered('kst')).toEqual([]);
    await tablet.readOn('kst_two_ways', decides('kst_sluice'));
    await bothHold(phones, SLUICE);
    for (const each of [phone, tablet]) expect(await each.offered('kst')).toEqual(['kst_wheel']);
  });

  it('offers the ending on the tablet, too, where the list is open all the while', async () => {
    const phones = await twoPhones(BEFORE);
    const [phone, tablet] = phones.map(each => new ChatReader(each));
    expect(await tablet.offered('kst')).toEqual(['kst_two_ways']);
    const { feeds } = tablet;
    feeds.visibleFeedId = 'kst';
    await phone.read('kst', 'kst_two_ways', decides('kst_lamp'));
    // Looks into the feed itself and does not call offered() again, so the open list has to change
    // by itself.
    const next = () => feeds.feeds['kst'].feed.find(({ show, upcoming }) => show && upcoming)?.scn;
    await vi.waitFor(() => expect(next()).toBe('kst_light'), 5_000);
  });

  it('keeps it while the chat has not ended, until it is answered on the tablet', async () => {
    const phones = await twoPhones(BEFORE);
    const [phone, tablet] = phones.map(each => new ChatReader(each));
    // Answers the first option everywhere except at the choice with the lamp, where undefined
    // leaves the chat standing for readOn to take up.
    const untilLamp: Choosing = options => (options.some(({ t }) => t!.startsWith('The lamp')) ? undefined : 0);
    await phone.read('kst', 'kst_two_ways', untilLamp);
    await tablet.read('kst', 'kst_two_ways', untilLamp);
    await phone.readOn('kst_two_ways', decides('kst_lamp'));
    await bothHold(phones, LAMP);
    // It has ended meanwhile.
    await tablet.readOn('kst_two_ways', decides('kst_sluice'));
    await bothHold(phones, LAMP);
  });
});

// "kst" runs with both orders of answers, so each way of choosing is once the first reading and
// once the second. The index in the title tells those two rows apart.
describe.each([
  ['kst', open, silent],
  ['kst', silent, open],
  ['shb', open, silent],
] as const)('%s, read on two phones in turns (%#)', (feedId, first, second) => {
  // The yardstick: one phone reads the story alone on a backend of its own, so nothing from the
  // phones under test can colour it.
  const expected = async (choose: Choosing) => {
    const [phone] = await twoPhones();
    const scenes = await readInTurns([phone], feedId, choose);
    return { scenes, memory: await memoryOf(phone, feedId) };
  };

  it('remembers the same after each old chat was looked at, and begins a second reading clean', async () => {
    const phones = await twoPhones();
    const readers = phones.map(phone => new ChatReader(phone));
    const read = await expected(first);
    expect(await readInTurns(phones, feedId, first)).toEqual(read.scenes);
    // Opens every finished chat on both phones with the opposite way of choosing. The memory is
    // taken beforehand and must come out unchanged on both.
    const look = async (scenes: readonly string[], choose: Choosing) => {
      const memory = await memoryOf(phones[0], feedId);
      for (const scene of scenes) for (const reader of readers) await reader.read(feedId, scene, choose);
      for (const phone of phones) expect(await memoryOf(phone, feedId)).toEqual(memory);
    };
    expect(await memoryOf(phones[0], feedId)).toEqual(read.memory);
    await look(read.scenes, second);

    const again = await expected(second);
    await readers[0].beginAnew(feedId);
    await bothHold(phones, { [`sys_prog_${feedId}`]: 0 });
    // The yardstick for these answers comes from a player who never read the story before, so
    // anything left over from the first reading would show as a difference.
    expect(await readInTurns(phones, feedId, second)).toEqual(again.scenes);
    for (const phone of phones) expect(await memoryOf(phone, feedId)).toEqual(again.memory);
    await look(again.scenes, first);

    // The third reading is begun from the other phone and by the other call, and must end like the
    // first.
    await readers[1].readOnceMore(feedId);
    await bothHold(phones, { [`sys_prog_${feedId}`]: 0 });
    expect(await readInTurns(phones, feedId, first)).toEqual(read.scenes);
    for (const phone of phones) expect(await memoryOf(phone, feedId)).toEqual(read.memory);
    await look(read.scenes, second);
  });
});

it('keeps what was decided in a story by players', async () => {
  const phones = await twoPhones();
  const [phone, tablet] = phones.map(each => new ChatReader(each));
  const read: string[] = [];
  // The offer is asked for anew after each chat, since an answer can change what follows. The loop
  // ends when nothing is offered.
  for (let next; (next = (await phone.offered('lift')).at(0)); read.push(next)) await phone.read('lift', next, open);
  await hasHeard(phones[1], phones[0]);
  const memory = await memoryOf(phones[0], 'prj_lift');
  // Makes sure that there is something to keep; two empty memories would also be equal.
  expect(Object.keys(memory)).toContain('var_prj_lift_lift_told');
  for (const scene of read) await tablet.read('lift', scene, silent);
  await hasHeard(...phones);
  for (const each of phones) expect(await memoryOf(each, 'prj_lift')).toEqual(memory);
});

it('forgets the answers to a story by players as soon as it is begun anew', async () => {
  // "prj_lifts_told" only looks related: it lacks the underscore after "prj_lift", so beginning
  // "lift" anew must leave it alone.
  const [phone] = await twoPhones({ prj_lift_lift_told: true, prj_lifts_told: true, sys_prog_lift: 200 });
  await new ChatReader(phone).beginAnew('lift');
  expect(await phone.held('prj_lift_lift_told', 'prj_lifts_told')).toEqual([false, true]);
});

it('lets the guests of Pellingham check out on the phone, whatever is begun on the tablet', async () => {
  const phones = await twoPhones();
  const [phone, tablet] = phones.map(each => new ChatReader(each));
  await phone.engine.STB_start('hu1');
  await phone.readOn('hu1_desk', open);
  await phone.readOn('hu1_toast', open);
  await bothHold(phones, { hu1_heard_finch: true, hu1_bill: true });
  await tablet.engine.STB_start('hu1');
  await tablet.readOn('hu1_desk', open);
  await tablet.readOn('hu1_toast', leaves);
  // The phone held these values before the tablet began, so the check means something only after
  // the tablet's doings have arrived.
  await hasHeard(...phones);
  expect(await phones[0].held('hu1_heard_finch', 'hu1_bill')).toEqual([true, true]);
  await phone.readOn('hu1_twelve', open);
  // The values must also still work: the checkout has to start from them.
  expect((await phone.engine.getCachedScene('hu1_checkout'))!.info.started).toBe(true);
});

it('keeps what the next episode of Driftglass asks for', async () => {
  const phones = await twoPhones();
  const [phone, tablet] = phones.map(each => new ChatReader(each));
  await phone.engine.STB_start('glz2');
  await phone.readOn('glz2_boats', decides('glz2_tuesday'));
  await bothHold(phones, { glz2_tuesday: true });
  await tablet.engine.STB_start('glz2');
  await tablet.readOn('glz2_boats', leaves);
  // From here the two phones may differ: the phone keeps its answer for the next episode, while
  // the tablet, which began this one again, holds false.
  await hasHeard(...phones);
  expect(await phones[0].held('glz2_tuesday')).toEqual([true]);
  // There it is for the tablet to decide.
  expect(await phones[1].held('glz2_tuesday')).toEqual([false]);
});
