/**
 * Two players at random: they read, answer, play scenes once more, leave and come back, lose their lines and end their apps at
 * any moment. The same number plays the same game. It ends when both have read their halves to the end.
 */
import type { TestBackend } from '../../../testing/backend';
import { randomOf } from '../../../testing/random';
import { DecisionOption } from '../../story-format';
import { isShared } from '../run';
import { PartnerPhone } from './partner-phone';

/**
 * The first 60 steps are random, which leaves up to 340 orderly ones. A game that is not done by
 * then fails as standing still.
 */
const STEPS = 400;
/** After so many the players want to know how it ends. */
const RESTLESS_STEPS = 60;

export async function playGame(backend: TestBackend, story: string, number: number): Promise<void> {
  const random = randomOf(number);
  // Each pick uses up one number of the sequence, so an added or moved pick changes what a given
  // game number plays. An empty list would answer undefined, hence the length checks before a
  // scene or an offer is drawn.
  const oneOf = <T>(choices: readonly T[]): T => choices[Math.floor(random() * choices.length)];
  const phones = [await PartnerPhone.of(backend, 'Ada'), await PartnerPhone.of(backend, 'Bea')];
  const { run: code } = await phones[0].coop.create(story, oneOf(['a', 'b']));
  await phones[1].coop.join(code);
  const runOf = async (phone: PartnerPhone) => (await phone.coop.list(story)).at(0);

  // Needs a run: for a player who has left, the assertion lets undefined through and reading stb
  // throws. Both callers look for the run first.
  const scenesOf = async (phone: PartnerPhone) => {
    const storyboard = await phone.engine.getCachedStoryboard((await runOf(phone))!.stb);
    return (storyboard?.scenes ?? []).filter(({ started }) => started).map(({ i }) => i);
  };

  const readOn = async (phone: PartnerPhone) => {
    const run = await runOf(phone);
    if (!run) return;
    await phone.engine.COOP_start(run);
    // The scenes are listed once, so one that begins during this pass is read in a later one.
    for (const scene of await scenesOf(phone)) {
      const offered = await phone.offers(scene);
      if (!offered.length) continue;
      await phone.read(scene, oneOf(offered));
    }
  };

  // Reading fills six of the twelve places, so about half of the random steps read on. Leaving has
  // one place and then a chance of 0.3, about one step in forty.
  const acts: ((phone: PartnerPhone) => Promise<unknown>)[] = [
    ...Array.from({ length: 6 }, () => readOn),
    async phone => phone.line.cut(),
    async phone => phone.line.restore(),
    async phone => void (phone.line.delayMs = oneOf([0, 1, 5])),
    async phone => {
      // The number is 0 to 4, so the app can end in the middle of reading. The failure this causes
      // is expected and swallowed, and the app starts again.
      phone.endAppAfter(Math.floor(random() * 5));
      await readOn(phone).catch(() => {});
      await phone.start();
    },
    async phone => {
      const scenes = (await runOf(phone)) ? await scenesOf(phone) : [];
      if (scenes.length) await phone.engine.SCN_restart(oneOf(scenes));
    },
    async phone => {
      const run = await runOf(phone);
      if (run && random() < 0.3) await phone.engine.COOP_leave(run);
    },
  ];

  const isDone = async (phone: PartnerPhone) => {
    const run = await runOf(phone);
    return !!run && (await phone.engine.COOP_status(run)) === 'done';
  };

  for (let step = 0; step < STEPS; step++) {
    const phone = oneOf(phones);
    if (step < RESTLESS_STEPS) {
      await oneOf(acts)(phone);
      // A player without a run joins again. A failure, as on a cut line, may pass here because
      // later steps try once more.
      if (!(await runOf(phone))) await phone.coop.join(code).catch(() => {});
      continue;
    }
    for (const each of phones) {
      each.line.delayMs = 0;
      each.line.restore();
      // The line has just been restored, so a join that fails now is not swallowed and ends the
      // game with its error.
      if (!(await runOf(each))) await each.coop.join(code);
      await readOn(each);
    }
    await backend.quiet();
    if ((await Promise.all(phones.map(isDone))).every(Boolean)) return expectAgreement(backend, phones, code, story);
  }
  const ends = await Promise.all(phones.map(async each => each.engine.COOP_status((await runOf(each))!)));
  throw new Error(`Game ${number} stands still: ${ends.join(', ')}`);
}

/** What each chat says was answered is what the partner's story has gone on with. */
async function expectAgreement(backend: TestBackend, phones: readonly PartnerPhone[], code: string, story: string) {
  for (const phone of phones) {
    const [run] = await phone.coop.list(story);
    const storyboard = await phone.engine.getCachedStoryboard(run.stb);
    for (const { i } of storyboard!.scenes!) {
      const scene = await phone.engine.getCachedScene(i);
      for (const { d, used, p, posI, t } of scene?.messages ?? []) {
        if (!d || !used) continue;
        const option = (p as DecisionOption[])[posI!];
        for (const { key, val } of (option.vars ?? []).filter(variable => isShared(variable.key))) {
          // A missing entry reads as undefined and so counts as a disagreement. Both sides are
          // compared as strings, so true and 'true' agree.
          const held = backend.read(`coop/${code}/vars/${key}`)?.['v'];
          if (String(held) !== String(val)) throw new Error(`"${t}" says ${key} = ${val}, and the run holds ${held}`);
        }
      }
    }
  }
}
