/**
 * Two phones of one player at random: they win, pay, claim, read, decide, begin stories anew, read them once more, write,
 * sign out and in, go on as guests meanwhile, lend a phone to a friend, who is a guest at first, lose their line in the
 * middle of a question and end at any moment. The same number plays the same run.
 */
import { readBook, writeBook } from '../../profile/scrapbook/book-text';
import { ScrapbookLeaf } from '../../profile/scrapbook/entries';
import { PLACE } from '../../shell/variables/story-places';
import { VarValue } from '../../shell/variables/variable-values';
import { gain, VariableWrite } from '../../shell/variables/variable-writes';
import { testBackend } from '../../testing/backend';
import { belowOf, repeatably } from './chance';
import { claim } from './deeds';
import { DECISIONS, OldChats, PIER, STORY } from './old-chats';
import { BEA, Phone } from './phone';
import { WRITTEN, WrittenWords } from './written-words';

const FIRST_TICKETS = 10_000;
const BADGES = 40;
/** Two are only read, one is also begun anew, and one is begun anew and read once more. */
const STORIES = ['shb', 'lkh', 'kst', 'tale'];
/** In this one each step is decided. */
const DECIDED = 'eve';

export const playAtRandom = repeatably(play, 1_000);

async function play(number: number, steps: number): Promise<void> {
  // The acts, WrittenWords and OldChats all draw from this one generator, in the order they are
  // called. An added or removed draw shifts all that follow, so a known run number then plays
  // another run.
  const below = belowOf(number);
  const backend = testBackend({ documents: PIER });
  const phones = [await Phone.first(backend, { sys_tickets: FIRST_TICKETS }), await Phone.next(backend)];
  const { uid } = phones[0];
  /** All that runs without waiting comes to its end. */
  const rest = async () => {
    await vi.dynamicImportSettled();
    await vi.advanceTimersByTimeAsync(20);
  };

  // What the account must hold at the end is reckoned here, apart from the phones. An act that
  // should change the balance has to change this figure too.
  let tickets = FIRST_TICKETS;
  let reputation = 0;
  const claimed = new Set<string>();
  /** By run of a story, how far anybody has read in it. */
  const furthest = new Map<string, number>();

  /** Here the player goes on as a guest. */
  const away = new Set<Phone>();

  /** What Bea has, who borrows a phone now and then. */
  const beas = { sys_tickets: 20_000, sys_prog_shb: 50_000, eve_0: 7, sys_prog_bay: 100, bay_oar: 0 };
  const beasPages: ScrapbookLeaf[] = [];
  // Bea's account is filled from a phone of her own, which ends before the run starts, so that
  // later only borrowed phones change what she has.
  const beasOwn = await Phone.first(backend, beas, BEA);
  await rest();
  beasOwn.end();

  const words = new WrittenWords(below);
  const chats = new OldChats(below);
  const write = ({ varias }: Phone, ...writes: VariableWrite[]) => varias.writeTogether(writes);
  const read = async ({ varias }: Phone, story: string) => {
    const [progress, run, restarted] = await varias.getVariables(
      [PLACE.progress, PLACE.run, PLACE.restarted].map(start => start + story),
    );
    // Names the run as well as the story, such as `lkh 1 482113`. Two phones may both begin run 1
    // while apart; the random third part keeps their progress from being compared as one.
    return { progress: Number(progress ?? 0), run: `${story} ${run ?? 0} ${restarted ?? 0}` };
  };

  /** Leaves the account, if there is a line for what it has not heard yet. */
  const leave = async (phone: Phone) => {
    await vi.dynamicImportSettled();
    let hasLeft: boolean | undefined;
    void phone.signOut().then(answer => (hasLeft = answer));
    // Signing out may wait for a timer, and time moves only in `rest`. Awaiting the answer
    // directly could therefore hang, so time is moved on until it is there.
    while (hasLeft === undefined) await rest();
    return hasLeft;
  };

  const acts: ((phone: Phone) => Promise<unknown>)[] = [
    async phone => {
      const amount = 1 + below(9);
      tickets += amount;
      await phone.varias.incrementCurrency('tickets', amount);
    },
    async phone => {
      const price = 1 + below(9);
      // The price leaves the reckoning only when the phone says it was paid; a refused payment
      // changes nothing.
      if (await phone.varias.decrementCurrency('tickets', price)) tickets -= price;
    },
    async phone => {
      const badge = `rew_${below(BADGES)}`;
      if (await phone.varias.getVariable(badge)) return;
      // A phone that has not heard of the other's claim may claim the same badge again. The
      // reckoning adds its 5 tickets only once, so a badge claimed on both phones must not bring
      // 10.
      if (!claimed.has(badge)) tickets += 5;
      claimed.add(badge);
      await claim(phone, badge, 5);
    },
    async phone => {
      const deed = `vote:${below(BADGES)}`;
      if (!claimed.has(deed)) reputation += 3;
      claimed.add(deed);
      await write(phone, gain('reputation', 3, deed));
    },
    async phone => {
      const story = STORIES[below(STORIES.length)];
      const { progress, run } = await read(phone, story);
      // Two phones that both go from 300 to 400 have read to 400, not 500, so the larger value
      // counts and not the sum.
      furthest.set(run, Math.max(furthest.get(run) ?? 0, progress + 100));
      await write(phone, { key: PLACE.progress + story, val: progress + 100 });
    },
    async phone => {
      if (below(5)) return;
      const story = STORIES[1 + below(2)];
      const [run, restarted] = [PLACE.run + story, PLACE.restarted + story];
      // These belong in one write: `read` names the run by two of them, and a progress of 0 under
      // the old name would fall short of `furthest`.
      await write(
        phone,
        { key: PLACE.progress + story, val: 0 },
        { key: run, change: runs => Number(runs ?? 0) + 1 },
        { key: restarted, val: 1 + below(1_000_000) },
        { key: PLACE.replay + story, val: false },
      );
    },
    async phone => {
      const [progress, replay, reached] = [PLACE.progress, PLACE.replay, PLACE.reached].map(start => `${start}kst`);
      const [now, isReplay, before] = await phone.varias.getVariables([progress, replay, reached]);
      // The second call ends what the first began. At 500, the first keeps 500 as reached and sets
      // progress to 0; after reading on to 200, the second restores the larger of 200 and 500.
      if (isReplay) {
        const furthest = Math.max(Number(now), Number(before));
        return write(phone, { key: progress, val: furthest }, { key: replay, val: false });
      }
      const begun = { key: replay, val: 1 + below(1_000_000) };
      return write(phone, { key: progress, val: 0 }, { key: reached, val: Number(now ?? 0) }, begun);
    },
    async phone => {
      const { progress } = await read(phone, DECIDED);
      // The decision goes before the progress that counts it, as `checkDecisions` expects `eve_0`
      // to `eve_4` wherever progress is 5. Its value starts at 1, because `inAccount` treats 0 as
      // missing.
      await write(phone, { key: `${DECIDED}_${progress}`, val: 1 + below(100) });
      await write(phone, { key: PLACE.progress + DECIDED, val: progress + 1 });
    },
    phone => words.acts[below(words.acts.length)](phone),
    phone => words.acts[below(words.acts.length)](phone),
    async phone => away.has(phone) || chats.open(phone),
    async phone => away.has(phone) || chats.open(phone),
    phone => write(phone, { key: 'usr_name', val: `Ada ${below(100)}` }),
    phone => write(phone, { key: 'stt_lang', val: ['EN', 'DE', 'FR'][below(3)] }),
    async phone => phone.line.cut(),
    async phone => phone.line.restore(),
    async phone => phone.line.restore(),
    async phone => {
      if (below(10)) return;
      await vi.dynamicImportSettled();
      await phone.start();
      await rest();
    },
    async phone => {
      if (below(10)) return;
      await vi.dynamicImportSettled();
      // `delete` answers true only for a phone that was away, which then signs in. That is not
      // awaited, so later acts can fall into the middle of it.
      if (away.delete(phone)) void phone.signIn();
      else if (await leave(phone)) away.add(phone);
      await rest();
    },
    async phone => {
      if (away.has(phone) || below(20)) return;
      // With the line back and everything settled, nothing can hold up the sign-out, so here it
      // must succeed; elsewhere a refusal is allowed.
      phone.line.restore();
      await phone.settled();
      expect(await leave(phone), `run ${number}`).toBe(true);
      await phone.settled();

      const won = 1 + below(9);
      await phone.varias.incrementCurrency('tickets', won);
      // What the guest does is expected in Bea's account after she signs in: tickets are added to
      // hers, while the progress, the variable and the page are taken as written.
      beas.sys_tickets += won;
      beas.sys_prog_bay += 100;
      beas.bay_oar = below(100);
      beasPages.push({ key: `bea${beas.sys_prog_bay}`, title: 'Bea', entries: [] });
      const book = [...readBook((await phone.held('scrapbook'))[0])!, beasPages.at(-1)!];
      const { sys_prog_bay, bay_oar } = beas;
      const guests = { sys_prog_bay, bay_oar, scrapbook: writeBook(book) };
      await write(phone, ...Object.entries(guests).map(([key, val]) => ({ key, val })));
      const { progress } = await read(phone, 'shb');
      // This one is not reckoned for Bea: her own progress in `shb`, 50,000 or more, is expected
      // to stand against the guest's.
      await write(phone, { key: 'sys_prog_shb', val: progress + 100 });
      // Half of the time Bea signs in before the guest's last writes have settled.
      if (below(2)) await phone.settled();
      await phone.signIn(BEA);
      await phone.settled();

      const held = await phone.held(...Object.keys(beas), 'eve_1', 'me_album', 'me_people');
      // The three nulls stand for Ada's decision, album and people, none of which may show up with
      // Bea.
      expect(held, `run ${number}`).toEqual([...Object.values(beas), null, null, null]);
      expect(readBook((await phone.held('scrapbook'))[0]), `run ${number}`).toEqual(beasPages);
      beas.sys_tickets += 1 + below(9);
      beas.sys_prog_shb += 100;
      beas.eve_0 = below(100);
      await write(phone, ...Object.entries(beas).map(([key, val]) => ({ key, val })));
      await phone.settled();
      expect(await leave(phone), `run ${number}`).toBe(true);
      await phone.settled();
      await phone.signIn();
      await phone.settled();
    },
    rest,
    () => vi.advanceTimersByTimeAsync(1),
  ];
  const inAccount = (key: string) =>
    ['vars_s', 'vars_a'].map(group => backend.read(`sync/${uid}/${group}/${key}`)?.['v'] as VarValue).find(Boolean);
  const decisionsBefore = (place: unknown) => Array.from({ length: Number(place ?? 0) }, (_, n) => `${DECIDED}_${n}`);
  /** Wherever the player stands, it is also known what was decided on the way. */
  const checkDecisions = async () => {
    const place = PLACE.progress + DECIDED;
    // This runs after each step, so only the last five decisions are looked at; the comparison at
    // the end covers them all.
    const copies = decisionsBefore(inAccount(place)).slice(-5).map(inAccount);
    expect(copies, `run ${number}`).not.toContain(undefined);
    for (const phone of phones) {
      const last = decisionsBefore((await phone.held(place))[0]).slice(-5);
      expect(await phone.held(...last), `run ${number}`).not.toContain(null);
    }
  };

  await rest();
  // The pauses have a generator of their own. How often a line pauses depends on timing, and
  // drawing from `below` would let that change which acts follow.
  const turns = belowOf(number);
  for (const { line } of phones) {
    line.pause = async () => {
      for (let n = turns(20); n > 0; n--) await null;
    };
  }
  for (let step = 0; step < steps; step++) {
    await acts[below(acts.length)](phones[below(2)]);
    await checkDecisions();
  }

  for (const { line } of phones) line.restore();
  for (const phone of away) await phone.signIn();
  await rest();
  for (const phone of phones) await phone.settled();
  // What had no answer is asked for again.
  await vi.advanceTimersByTimeAsync(20_000);
  await vi.dynamicImportSettled();

  const keys = ['sys_tickets', 'sys_reputation', 'usr_name', 'stt_lang', ...DECISIONS, ...WRITTEN];
  const places = [...STORIES, DECIDED, STORY].flatMap(story => Object.values(PLACE).map(start => start + story));
  const all = [...keys, ...places, ...decisionsBefore(inAccount(PLACE.progress + DECIDED))];
  const copies = all.map(inAccount);
  const plain = (values: readonly unknown[]) => values.map(value => value || null);
  for (const phone of phones) {
    expect(plain(await phone.held(...all)), `run ${number}`).toEqual(plain(copies));
  }
  // Relies on tickets and reputation being the first two of `keys`. A reputation of 0 is compared
  // as undefined, since `inAccount` gives it so.
  expect(copies.slice(0, 2), `run ${number}`).toEqual([tickets, reputation || undefined]);
  expect(decodeURIComponent(String(inAccount('scrapbook'))), `run ${number}`).not.toContain('"Bea"');
  expect(words.lostIn(await phones[0].held(...WRITTEN)), `run ${number}`).toEqual([]);
  // `kst` is left out, because reading it once more sets its progress back within the same run.
  for (const story of ['shb', 'lkh', 'tale']) {
    const { progress, run } = await read(phones[0], story);
    // The run stands on both sides only so that a failure shows its name.
    expect([run, progress], `run ${number}`).toEqual([run, furthest.get(run) ?? 0]);
  }
  for (const phone of phones) phone.end();
}
