/** Stories for two: whatever the players answer, neither waits for ever. */
import { expect, it, vi } from 'vitest';
import { PartnerPhone } from '../../src/engine/coop/testing/partner-phone';
import { testBackend } from '../../src/testing/backend';
import { pairs } from '../catalogue/pairs';
import { shippedDocuments } from '../compile';
import { compile } from './compile';
import type { Link } from './flow';
import type { Message } from './lines';
import { readScript, type Test } from './script';

const DOCUMENTS = shippedDocuments();

/**
 * Writes the smallest scene of one lead; its id "fara_test" or "farb_test" tells joinLeads whose
 * half it is. A header of several lines must bring its own indentation after the first.
 */
const scene = (lead: string, steps: string, header = 'start') => `
=== far${lead}_test
  with partner
  title Test | =
  about Test | =
  ${header}
${steps}`;

/**
 * Reading and compiling happen in one call, so a refusal from either step reaches the test.
 */
const compiled = (a: string, b: string, header?: string) =>
  compile([readScript('test.story', `pair far\n${scene('a', a)}${scene('b', b, header)}`)])['test.json'];

it("lets one lead's story stand still until the other has answered, and hear the answer", () => {
  const documents = compiled('- left | links\n  .set co_way left\n- right | rechts\n  .set co_way right', 'pym: a | =\nhear co_way');
  const { messages } = documents['episodes/farb/versions/40/scenes/farb_test'] as { messages: Message[] };
  const [first, ...heard] = messages;
  const links = first.n as Link[];
  // "hear" becomes a fork with one arm for each answer the partner can give. No link is without a
  // condition, so the story cannot go on before "co_way" is set.
  expect(links.map(({ conds }) => conds)).toEqual(
    ['left', 'right'].map(val => [{ key: 'co_way', val, equ: true }]),
  );
  // Each link leads to the partner's own words for that answer, here the second half of "left |
  // links".
  expect(heard.map(({ i, t, c }) => ({ i, t, who: (c as Message).i }))).toEqual([
    { i: links[0].n, t: 'links', who: 'partner' },
    { i: links[1].n, t: 'rechts', who: 'partner' },
  ]);
});

const answer = '- a | =\n  .set co_a yes\n- b | =\n  .set co_a no';
// Each row breaks one rule of joinLeads, and the reason is a part of the message expected. The
// fourth, for example, waits for "yes" alone, though the partner can also say "no" and would leave
// the player standing. An undefined header falls back to "start".
it.each([
  [answer, answer, undefined, 'both leads set "co_a"'],
  [answer, 'pym: a | =', 'start\n  next farb_test if co_a = yes', 'inside a scene, not between two'],
  [answer, 'pym: a | =\nif co_a = yes\n  pym: b | =', undefined, 'may not have come yet'],
  [answer, 'pym: a | =\nwait co_a = yes\n  pym: b | =', undefined, 'can also answer "co_a = no"'],
  [answer, 'pym: a | =\nhear co_b', undefined, 'the partner never sets "co_b"'],
  [`${answer}\n\n- c | =\n  .set co_a no`, 'pym: a | =', undefined, 'set in another choice already'],
  ['pym: a | =\n  .set co_a', 'pym: a | =', undefined, 'must be set in an option'],
])('refuses %j beside %j', (a, b, header, reason) => {
  expect(() => compiled(a, b, header)).toThrow(reason);
});

it.each(Object.keys(pairs))('%s comes to its end for both, whatever they answer', id => {
  const scenes = Object.entries(DOCUMENTS)
    .filter(([path]) => new RegExp(`^episodes_EN/${id}[ab]/versions`).test(path))
    .map(([, document]) => document as { info: Message; messages: Message[] });
  // Messages of both leads lie in one map, so their ids must not repeat between scenes.
  const messages = new Map(scenes.flatMap(({ messages: all }) => all.map(message => [message.i, message])));
  // An empty list means that this lead has come to the end: there is no further scene to open.
  const firstOf = (sceneId: unknown) => {
    const found = scenes.find(({ info }) => info.i === sceneId)?.messages.find(({ s }) => s);
    return found ? [{ conds: [], n: found.i as string }] : [];
  };
  /** Leads on to the scene that follows. */
  const behind = ({ scn }: Message) => firstOf((scenes.find(({ info }) => info.i === scn)!.info.n as Link[])[0].n);

  const GAMES = 400;
  for (let game = 0; game < GAMES; game++) {
    // The seed depends on the game alone, so a failing game can be played again exactly. It starts
    // at 1 because a zero would stay zero through every multiplication. In game 0 the first roll
    // makes 48271, which for two options picks the second.
    let dice = game + 1;
    const roll = (sides: number) => (dice = (dice * 48_271) % 2_147_483_647) % sides;
    const facts: Record<string, string> = {};
    const open = scenes.filter(({ info }) => info.s).map(({ info }) => firstOf(info.i) as Link[]);
    // A variable not yet set equals no value: a condition that asks for one fails, and the lead
    // waits, while a negated one holds.
    const holds = ({ conds }: Link) => conds.every(({ key, val, equ }) => (facts[key] === val) === equ);
    // What was set stays, so it does not matter who goes on first.
    for (;;) {
      // Finds a lead who can move. If there is none, both have ended or somebody is stuck; the
      // check after the loop tells which, since a stuck lead still has links.
      const lead = open.findIndex(links => links.some(holds));
      if (lead < 0) break;
      const links = open[lead].filter(holds);
      // Two open links would make the way ambiguous.
      expect(links).toHaveLength(1);
      const message = messages.get(links[0].n)!;
      // A plain message counts as its own single option, so roll(1) gives 0.
      const options = message.d ? (message.p as Message[]) : [message];
      const said = options[roll(options.length)];
      // The first answer stays, as joinLeads demands of shared variables.
      for (const { key, val } of (said.vars ?? []) as Test[]) facts[key] ??= val;
      const next = said.n as Link[];
      open[lead] = next[0].n === 'end' ? behind(message) : next;
    }
    expect(open, JSON.stringify(facts)).toEqual([[], []]);
  }
});

it('lets two phones play Farshore to its end', async () => {
  const backend = testBackend({ documents: DOCUMENTS });
  const ada = await PartnerPhone.of(backend, 'Ada', { usr_gender: 'female' });
  const bea = await PartnerPhone.of(backend, 'Bea');
  const { run: code } = await ada.coop.create('far', 'a');
  await bea.coop.join(code, 'far');
  const runOf = async (phone: PartnerPhone) => (await phone.coop.list('far'))[0];
  // Ada's list has to show her partner before either begins to play.
  await vi.waitFor(async () => expect((await runOf(ada)).partner?.n).toBe('Bea'));

  const said: string[][] = [];
  const play = async (phone: PartnerPhone, scenes: readonly string[], answers: string[]) => {
    await phone.engine.COOP_start(await runOf(phone));
    for (const name of scenes) {
      // The code of the run goes before the first underscore: with a code "X1", "a_office" becomes
      // "faraX1_office".
      const id = `far${name.replace('_', `${code}_`)}`;
      let lines: string[] = [];
      while (!(await phone.engine.getCachedScene(id))?.completed) {
        lines = await phone.read(id, answers[0]);
        // An answer is used up only once it appears among the lines. Otherwise the partner may
        // still have to speak, so the scene is read again after a short pause.
        if (lines.includes(answers[0])) answers.shift();
        else await new Promise(resolve => setTimeout(resolve, 20));
      }
      said.push(lines);
    }
    // An answer left over was never given, so the story took another way than planned.
    expect(answers).toEqual([]);
  };
  // Both have to play at the same time, since each waits for answers of the other.
  await Promise.all([
    play(ada, ['a_office', 'a_lake'], [
      'We do.',
      'Who is it?',
      "Why don't you tell the lamp?",
      'Red. That looks warmer.',
      "NOT RED. Green! It's on the oar!",
      "There's a heron here. Which side do I pass?",
      "I've got the passenger. They want to know who has the lamp.",
      'Bea.',
      'They think that she sent them away. Fifty years ago, with a red light.',
      'Ask her.',
    ]),
    play(bea, ['b_hut', 'b_lamp'], [
      'I pushed.',
      'I count the cups.',
      'A bird is a bird.',
      'Who are you?',
      "I've got three glasses here: green, red, white. Which one goes in?",
      "It's lit. Can you see it?",
      'Left! Pass it on the left!',
      'Just say it.',
      'Tickets, please.',
      'Green.',
      "She can't tell red from green! She just took the nearest glass!",
      'Yes. Put the kettle on.',
    ]),
  ]);
  const all = said.flat();
  expect(all).toContain('And this tin came ashore. I took the liberty of one.');
  expect(all).toContain('Your name is in the book now, right under Bess.');
  // The placeholder must have given way to a name in every line collected.
  expect(all.join()).not.toContain('[partnername]');
  await vi.waitFor(async () => expect(await ada.engine.COOP_status(await runOf(ada))).toBe('done'));
});
