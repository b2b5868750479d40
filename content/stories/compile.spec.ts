/*
 * Compiles small scripts written in place and compares the documents, links and error messages
 * that come out. Most of them are a fixed header with a few steps behind it, read back through
 * `messagesOf` or as whole documents. A separate test checks which media files a document calls
 * for. The last part takes the shipped stories instead and walks their links under every
 * combination of the facts they ask about, to see that no reader gets stuck.
 */
import { describe, expect, it } from 'vitest';
import { shippedDocuments } from '../compile.ts';
import { compile } from './compile.ts';
import type { Link } from './flow.ts';
import type { Message } from './lines.ts';
import { mediaOf } from './media.ts';
import { readScript, type Test } from './script.ts';

/**
 * The header fills six rows, so the first step stands in row 7. The row numbers expected in the
 * errors below count on this, and a row added here would shift them.
 */
const HEADER = `feed kst
=== kst_test
  with tobin
  title Test | =
  about Test | =
  beat 100
`;

/**
 * Returns the messages of the one scene in one language. Errors from reading or compiling pass
 * through, which the table of refused scripts needs.
 */
function messagesOf(steps: string, language = 'EN'): Message[] {
  const files = compile([readScript('test.story', HEADER + steps)]);
  const path = `cugc/echoes/echoes/kst/echoes/kst_test/langs/${language}`;
  return (files['test.json'][path] as { messages: Message[] }).messages;
}

/**
 * Looks a message up by its text, as ids are made by the compiler. Of several with the same text
 * it finds the first, so the tests give each line its own.
 */
const linksOf = (messages: Message[], text: string) => messages.find(message => message.t === text)?.n;

describe('compiling a story', () => {
  it('lets the branches of a choice meet again, and each condition lead one way', () => {
    const messages = messagesOf(`
tobin: start | =
- yes | =
  .set kst_a
  tobin: good | =
- no | =
  .set kst_b
tobin: on | =
if kst_a, kst_b
  tobin: both | =
else if kst_a
  tobin: first | =
tobin: last | =
`);
    const id = (text: string) => messages.find(message => message.t === text)?.i;
    // The line of the first answer skips the second answer and goes straight to the line behind
    // the choice.
    expect(linksOf(messages, 'good')).toEqual([{ conds: [], n: id('on') }]);
    const links = linksOf(messages, 'on') as { conds: { key: string; equ: boolean }[]; n: string }[];
    for (const a of [true, false]) {
      for (const b of [true, false]) {
        // Keeps the links whose tests all hold for this pair of values. Comparing with a list of
        // one id proves that exactly one is open: with both set it is "both", with only `kst_a`
        // "first", and otherwise "last".
        const held = links.filter(link => link.conds.every(test => (test.key === 'kst_a' ? a : b) === test.equ));
        expect(held.map(link => link.n)).toEqual([id(a ? (b ? 'both' : 'first') : 'last')]);
      }
    }
    expect(linksOf(messages, 'last')).toEqual([{ conds: [], n: 'end' }]);
  });

  it('writes each language with its own texts and the same ids', () => {
    const steps = 'tobin [1m30s]: are you new | bist du neu\n  .female | bist du die neue\n';
    const [english] = messagesOf(steps, 'EN');
    const [german] = messagesOf(steps, 'DE');
    // The delay of 1m30s comes out as 1.5, in minutes. Only the German has a female form, so only
    // there are `t_f` and `gend` written.
    expect(english).toMatchObject({ i: german.i, t: 'are you new', p: 1.5 });
    expect(english).not.toHaveProperty('gend');
    expect(german).toMatchObject({ t: 'bist du neu', t_f: 'bist du die neue', gend: 2 });
  });

  // Three cases: two spoken lines are joined, the narrator steps in when nobody speaks before the
  // choice, and a scene that opens with a choice falls back on the first line spoken later.
  it.each([
    ['tobin: first | =\ntobin: second | =\n- a | =', 'first · second'],
    ['narrator: A note. | =\n- a | =\n  tobin: answer | =\ntobin: later | =', 'A note.'],
    ['- a | =\n\ntobin: later | =', 'later'],
  ])('shows in the list what stands there before the first choice (%#)', (steps, txt) => {
    const documents = compile([readScript('test.story', HEADER + steps)])['test.json'];
    expect(documents['feed/kst/beats/public/EN/kst_test']).toMatchObject({ txt });
  });

  it('begins a second choice after an empty row', () => {
    // The options in neighbouring rows form one choice of two; the empty row closes it, so the
    // third stands in a choice of its own.
    const messages = messagesOf('- a | =\n- b | =\n\n- c | =\n');
    expect(messages.map(message => (message.p as Message[]).length)).toEqual([2, 1]);
  });

  it('makes a choice important when one of its answers is', () => {
    const [choice] = messagesOf('- a | =\n  .important\n- b | =\n');
    // The mark on one answer spreads to the choice and to the other answer.
    expect(choice).toMatchObject({ imp: true, p: [{ imp: true }, { imp: true }] });
  });

  it('goes on in two places at once', () => {
    // `+>` opens a second way without leaving the first, so "start" gets two links without
    // conditions. The `-> end` keeps the first way from running on into the aside.
    const messages = messagesOf('tobin: start | =\n+> aside\ntobin: on | =\n-> end\n#aside\ntobin: aside | =');
    expect(linksOf(messages, 'start')).toEqual([
      { conds: [], n: 'kst_test_aside' },
      { conds: [], n: messages.find(message => message.t === 'on')?.i },
    ]);
  });

  it('starts a scene with its early lines, and only there', () => {
    const compiled = (steps: string) => compile([readScript('test.story', HEADER + steps)])['test.json'];
    const documents = compiled('tobin [early]: a | =\ntobin [early]: b | =\ntobin: c | =');
    expect(documents['cugc/echoes/echoes/kst/echoes/kst_test/langs/EN']).toMatchObject({ info: { pres: true } });
    // An ordinary line has gone before, so the early one is refused.
    expect(() => compiled('tobin: a | =\ntobin [early]: b | =')).toThrow('must stand at the beginning');
  });

  it('keeps a scene with endings of its own apart from the feed', () => {
    // `alone` takes the place of the beat, and the exclamation mark after `ending` becomes `mte:
    // true`.
    const source = HEADER.replace('beat 100', 'alone\n  ending! dry Dry | Trocken\n  ending wet Wet | Nass');
    const documents = compile([readScript('test.story', `${source}tobin: a | =\n  .ending dry`)])['test.json'];
    // The exact list of keys also proves that no beat and no feed document is written.
    expect(Object.keys(documents)).toEqual(['echoes_EN/kst_test', 'echoes/kst_test']);
    expect(documents['echoes/kst_test']).toMatchObject({
      info: {
        stb: 'echo',
        e: [
          { i: 'dry', mte: true },
          { i: 'wet', mte: false },
        ],
        r: [{ v: 'dry', t: 'Trocken' }, { v: 'wet' }],
      },
      messages: [{ enn: 'dry', vars: [{ key: 'ending', val: 'dry' }] }],
    });
  });

  it('refuses an episode that leads to a scene it lacks', () => {
    // The header is turned into that of an episode, with `start` in place of the beat. The `next`
    // added behind it stands in row 7, where the error must point.
    const episode = HEADER.replace('feed kst', 'episode hu1')
      .replace('kst_test', 'hu1_test')
      .replace('beat 100', 'start');
    const script = readScript('test.story', `${episode}  next hu1_lost\ntobin: a | =`);
    expect(() => compile([script])).toThrow('test.story:7: there is no scene "hu1_lost" in this episode');
  });

  it('tells what the player will remember of an episode', () => {
    const source = HEADER.replace('feed kst', 'series drfgl 2')
      .replace('kst_test', 'glz2_test')
      .replace('beat 100', 'start\n  recap It rained. | Es regnete.\n  recap if glz2_a, not glz2_b: You sang. | Du sangst.');
    // The recap asks about two variables, so some line has to set both. Without these lines the
    // same header is refused, as the last check shows.
    const lines = 'tobin: a | =\n- a | =\n  .set glz2_a\n- b | =\n  .set glz2_b';
    const documents = compile([readScript('test.story', source + lines)])['library.json'];
    const { episodes } = documents['serials/drfgl/langs/DE'] as { episodes: Message[] };
    // `not` in the recap turns into `equ: false`; the value compared stays "true".
    const conds = [
      { key: 'glz2_a', val: 'true', equ: true },
      { key: 'glz2_b', val: 'true', equ: false },
    ];
    expect(episodes).toMatchObject([{ id: 'glz2', n: 2, r: [{ t: 'Es regnete.' }, { t: 'Du sangst.', conds }] }]);
    expect(() => compile([readScript('test.story', source + 'tobin: a | =')])).toThrow('nothing ever sets "glz2_a"');
  });

  it('refuses a variable that two scenes set, as neither could forget it', () => {
    const scene = `${HEADER}- a | =\n  .set kst_a\n`;
    // Without its feed row the second scene falls under the feed of the first, and its own id and
    // beat leave the variable as the only clash.
    const second = scene.replace('feed kst\n', '').replace('kst_test', 'kst_next').replace('100', '200');
    expect(() => compile([readScript('test.story', scene + second)])).toThrow('"kst_a" is set in "kst_test" already');
  });

  // Each case gives the steps, the row that the error must name, and a part of its reason. A
  // condition on what the scene itself sets first is reported at row 2, where the scene begins.
  it.each([
    ['tobin: hello', 7, 'the German is missing'],
    ['tobin: a | =\n-> nowhere', 8, 'no line "#nowhere"'],
    ['tobin: a | =\n-> end\ntobin: b | =', 9, 'nothing leads to this line'],
    ['#a\ntobin: a | =\n#a\ntobin: b | =', 10, 'stands twice'],
    ['#a\ntobin: a | =\n-> a', 8, 'comes back'],
    ['nobody: a | =', 7, 'nobody is called "nobody"'],
    ['tobin: a | =\n  .colour red', 8, 'no property ".colour"'],
    ['narrator: a | =\n  .image kst_boat', 7, 'somebody must send this'],
    ['tobin [1h]: a | =\n  .game flicker moon', 8, '"flicker" knows no "moon"'],
    ['tobin: a | =\nif kst_typo\n  tobin: b | =', 8, 'nothing ever sets "kst_typo"'],
    ['tobin: a | =\nif ech_kst_other_cmp\n  tobin: b | =', 8, 'nothing ever sets'],
    ['tobin: a | =\n  .set kst_a\nif kst_a\n  tobin: b | =', 2, 'comes too early'],
    ['- a | =\n  .set kst_a\n\n- b | =\n  .if kst_a', 10, 'no option'],
    ['- a | =\n  .set kst_a one-two', 8, 'would be read as a sum'],
  ])('refuses %j', (steps, line, reason) => {
    // The reason is put into a pattern, so signs with a meaning in regular expressions would need
    // escaping in the table.
    expect(() => messagesOf(steps)).toThrow(new RegExp(`^test\\.story:${line}: .*${reason}`));
  });
});

it('names the files that a document needs', () => {
  const vars = [{ key: 'wallpaper_ilka', val: 'reeds.jpg#111111#222222' }];
  const message = { c: { im: 'ilka.jpg' }, snip: true, snipId: 'tune', song: true, vars };
  const documents = { 'themes/themes2': { themes: [{ hrs: [{ src: 'lake.jpg' }] }] }, scene: { messages: [message] } };
  // Order counts here. Pictures bring their thumbnail along, the song brings its sound and one
  // image, and the wallpaper's value is cut at the first "#" to get the file name.
  expect([...mediaOf(documents)]).toEqual([
    'heros/lake.jpg',
    'heros/lake_thumb.jpg',
    'contacts/ilka.jpg',
    'contacts/ilka_thumb.jpg',
    'music/tune.mp3',
    'images/tune.jpg',
    'wallpapers/reeds.jpg',
    'wallpapers/reeds_thumb.jpg',
  ]);
});

describe('what the stories tell', () => {
  const scenes = Object.entries(shippedDocuments()).filter((entry): entry is [string, { messages: Message[] }] => {
    // Who waits for a partner is looked at together with them.
    return 'messages' in entry[1] && !JSON.stringify(entry[1]).includes('"co_');
  });

  // Follows the links from the first message, once for each world, and fails on a missing line, a
  // circle or a place with no way on.
  it.each(scenes)('%s comes to its end, whatever the player did before', (_, { messages }) => {
    const byId = new Map(messages.map(message => [message.i, message]));
    const optionsOf = (message: Message) => (message.d ? (message.p as Message[]) : []);
    const condsOf = (part: Message) => (part.conds ?? []) as Test[];
    const linksOf = (part: Message) => part.n as Link[];
    const parts = messages.flatMap(message => (message.d ? optionsOf(message) : [message]));
    const tests = parts.flatMap(part => [...condsOf(part), ...linksOf(part).flatMap(({ conds }) => conds)]);
    // Each pair of key and value that some condition names is one fact, which holds or does not.
    // Three facts give 2 ** 3 = 8 worlds, so each further fact doubles the work.
    const facts = [...new Set(tests.map(({ key, val }) => `${key} ${val}`))];

    for (let world = 0; world < 2 ** facts.length; world++) {
      const holds = (conds: readonly Test[]) =>
        conds.every(({ key, val, equ }) => !!(world & (2 ** facts.indexOf(`${key} ${val}`))) === equ);
      // Holds the ids already known to reach the end in this world. Branches that meet again are
      // then walked once, not once for each way that leads there.
      const ends = new Set<unknown>(['end']);
      const follow = (id: unknown, way: readonly unknown[]): void => {
        if (ends.has(id)) return;
        const message = byId.get(id);
        expect(message, `${way.at(-1)} leads to ${id}`).toBeDefined();
        // `way` holds the ids passed so far, so coming upon one of them again means a circle.
        expect(way).not.toContain(id);
        // At a choice every option that this world offers is followed; any other message counts as
        // its own single part.
        const offered = message!.d ? optionsOf(message!).filter(option => holds(condsOf(option))) : [message!];
        const next = offered.map(part => linksOf(part).filter(({ conds }) => holds(conds)));
        // The length is tested as well because `every` is true for an empty list, and a choice
        // without a single option on offer would pass.
        expect(next.length && next.every(links => links.length), `behind ${id}`).toBeTruthy();
        next.flat().forEach(link => follow(link.n, [...way, id]));
        ends.add(id);
      };
      // The walk starts at the message marked `s`. If there is none, the id is undefined and the
      // check for a missing line fails.
      follow(messages.find(({ s }) => s)?.i, []);
    }
  });
});
