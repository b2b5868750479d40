/** How texts and marks of a studio scene arrive in the engine's own form. */
import { expect, it } from 'vitest';
import type { DecisionOption, Message } from '../../engine/story-format';
import type { StudioItem } from '../records';
import { ask, choose, say, set, write } from '../testing/write-items';
import { Doubts } from './doubts';
import { compileScene, UntranslatedError } from './scene-compiler';

/**
 * The smallest project the compiler accepts here, with Mara as its whole cast. Any other id counts
 * as somebody unknown.
 */
const project = { doc: { n: 'Fog' }, contactsById: { mara: { id: 'mara', n: 'Mara', im: 'mara.jpg' } } };

/**
 * Compiles items as scene `s` of project `p`. Doubts name the scene by its title, which is why
 * 'Shore' turns up in the expectations below.
 */
function compile(items: readonly StudioItem[], language = 'DE', doubts?: Doubts) {
  const node = { t: 'Shore', c: 'mara' };
  return compileScene({ projectId: 'p', sceneId: 's', stb: 'echo', node, items, project, language, doubts });
}

/**
 * Compiles a scene of one line and returns its message. The fields in `more` come last, so a case
 * can replace the speaker or add marks.
 */
const first = (m: string, more: Partial<StudioItem> = {}): Message =>
  compile([{ i: '1', frs: true, c: 'mara', n: 'end', m, ...more }]).messages[0];

// Marks are recognised only when they are complete: an AUDIO line with a heading but no text, or a
// route without a label, stays the plain text the author typed.
it.each<[text: string, more: Partial<StudioItem>, expected: object]>([
  ['IMG: boat', {}, { img: true, imgId: 'boat', imgDsp: 'boat', t: 'IMG: boat' }],
  ['VIDEO: goose', {}, { vid: true, vidId: 'goose' }],
  ['AUDIO: a --- Head --- Text', {}, { aud: true, audId: 'a', audH: 'Head', audT: 'Text' }],
  ['AUDIO: a --- Head', {}, { t: 'AUDIO: a --- Head' }],
  ['CLIP: a || Head||Text', {}, { clip: true, snipId: 'a', t: 'Head: Text' }],
  ['SONG: a||Head||Text||songchoice_1', {}, { song: true, songCh: 'songchoice_1', t: 'Head: Text' }],
  ['TIME: 12:00', { sys: true }, { sys: true, tmp: true, t: '12:00' }],
  ['/applets/weather - The sky', { lnk: true }, { lnk: true, rol: true, rou: '/applets/weather', t: 'The sky' }],
  ['/applets/weather', { lnk: true }, { t: '/applets/weather' }],
  ['www.fog.example', { lnk: true }, { lnk: true, syl: true }],
  ['Hi, [username]', { eff: 'e_fl' }, { usn: true, eff: true, e_fl: true }],
  ['Hi', { eff: 'null', c: 'nobody' }, { c: { i: 'unknown', im: 'thea.jpg', n: 'Unknown' } }],
  ['A card', { crd: true, cdi: { id: 'x', t: 'routeLink' } }, { crd: true, cdi: { i: 'x', id: 'x', t: 'routeLink' } }],
])('%s', (text, more, expected) => {
  expect(first(text, more)).toMatchObject(expected);
});

it('begins with a line of its own where the author begins with a choice, a pause or a variable', () => {
  // None of these beginnings can open a chat: a choice has no line, a variable is nothing to be
  // seen, and a pause needs something before it.
  for (const items of [
    write(choose(['Go', 'Geh'])),
    write(set('seen'), say('mara', 'Hm')),
    write(say('mara', 'Hm', 'Hm', { pau: true })),
  ]) {
    const { messages } = compile(items);
    // Exactly one message may be the start, and it leads on by a single link to what the author
    // wrote.
    expect(messages.filter(({ s }) => s)).toMatchObject([{ sys: true, t: '...', n: [{}] }]);
  }
});

it('puts variables on the way, and questions on the links', () => {
  const { messages } = compile(
    write(
      say('mara', 'Hm'),
      set('seen'),
      ask('kept', [ask('seen', [say('mara', 'Both')], [])], [set('lost', 'false')]),
      say('mara', 'End'),
    ),
  );
  // The order of the messages is not that of writing: the line inside the question comes after the
  // one behind it.
  const [hm, end, both] = messages;
  // The side that sets `lost` has no line of its own and runs into 'End' like another way does, so
  // the value is already set with the line before the question.
  expect(hm.vars).toEqual([
    { key: 'seen', val: 'true' },
    { key: 'lost', val: 'false' },
  ]);
  const is = (key: string, equ: boolean) => ({ key, val: 'true', equ });
  // One link for each way through both questions, the inner condition ahead of the outer one. With
  // `kept` true, `seen` decides between 'Both' and 'End'; with `kept` not true, the inner question
  // is not asked at all.
  expect(hm.n).toEqual([
    { n: both.i, conds: [is('seen', true), is('kept', true)] },
    { n: end.i, conds: [is('seen', false), is('kept', true)] },
    { n: end.i, conds: [is('kept', false)] },
  ]);
});

it('sets what stands behind a question with the line behind it, or warns', () => {
  const key = (val: string) => ({ key: 'in', val });
  const doubts = new Doubts();
  // Each side has something of its own that can carry the variable: a line on one, a choice on the
  // other. So nothing has to be set early, and the later question about `in` gets the right
  // answer.
  const inside = compile(
    write(
      say('mara', 'There is a key.'),
      ask(
        'took_key',
        [set('in'), say('mara', 'You are inside.')],
        [set('in', 'false'), choose(['Knock', 'Klopfen', set('knocked')], ['Wait', 'Warten'])],
      ),
      ask('in', [say('mara', 'Warm.')], [say('mara', 'Cold.')]),
    ),
    'DE',
    doubts,
  );
  const found = (text: string) => inside.messages.find(({ t }) => t === text);
  expect(found('There is a key.')?.vars).toEqual([]);
  expect(found('You are inside.')?.vars).toEqual([key('true')]);
  const options = inside.messages.find(({ d }) => d)!.p as DecisionOption[];
  // A value set before a choice goes to every option, ahead of what the option sets itself:
  // 'Klopfen' carries both, 'Warten' only the first.
  expect(options.map(({ vars }) => vars)).toEqual([[key('false'), { key: 'knocked', val: 'true' }], [key('false')]]);
  expect([...doubts.early]).toEqual([]);

  // Both sides go on with one line, a link sets nothing before it is opened, and nothing follows the last one.
  for (const side of [[set('in')], [set('in'), say('mara', '/a - b', '/a - b', { lnk: true })]]) {
    const told = new Doubts();
    // The empty side meets the other one at 'Night.', so that line cannot carry a value meant for
    // one side. It is set before the question instead, and the doubt names the variable.
    compile(write(say('mara', 'Key?'), ask('took_key', side, []), say('mara', 'Night.')), 'DE', told);
    expect([...told.early]).toEqual(['in']);
  }
  // All sides set what the question asks for.
  const again = new Doubts();
  compile(write(say('mara', 'Key?'), ask('in', [set('in')], [set('in')]), say('mara', 'Night.')), 'DE', again);
  expect([...again.early]).toEqual(['in']);
  // The question about `seen` stands before the line that sets it. Setting it with 'Hm' would
  // greet a first visitor with 'Again you!', so it has to wait for 'Come in.', and there is
  // nothing to warn about.
  const visits = new Doubts();
  const second = ask('seen', [say('mara', 'Again you!')], []);
  const { messages } = compile(write(say('mara', 'Hm'), second, set('seen'), say('mara', 'Come in.')), 'DE', visits);
  expect(messages.filter(({ vars }) => vars?.length).map(({ t }) => t)).toEqual(['Come in.']);
  expect([...visits.early]).toEqual([]);
  const waiting = new Doubts();
  // An answer still called 'Option 2' in both languages counts as unwritten and is reported under
  // the scene's title.
  compile(write(say('mara', 'Key?'), choose(['Yes', 'Ja'], ['Option 2', 'Option 2'])), 'DE', waiting);
  expect([...waiting.unwritten]).toEqual(['Shore']);
  const same = new Doubts();
  // Both sides are empty and the variable is set behind the question, so it holds whichever way is
  // taken and no warning is due.
  compile(write(say('mara', 'Key?'), ask('took_key', [], []), set('in'), say('mara', 'Night.')), 'DE', same);
  expect([...same.early]).toEqual([]);
});

it('warns where somebody speaks who is not in the cast, unless nobody sees who it is', () => {
  // Shown as a system line, so no name or picture appears and the missing speaker goes unnoticed.
  const lines = write(say('mara', 'Hm'), say('gone', 'Fog.', 'Nebel.', { sys: true }));
  const [start, ...others] = write(say('mara', 'Hm'), choose(['Yes', 'Ja']), say('gone', 'Boo'));
  // The same items warn or not depending on whether the line can be reached: once the first line
  // leads to the end, the choice and the unknown speaker behind it no longer count.
  for (const [items, expected] of [
    [lines, []],
    [[start, ...others], ['Shore']],
    // Nobody gets there.
    [[{ ...start, n: 'end' }, ...others], []],
  ] as const) {
    const doubts = new Doubts();
    compile(items, 'DE', doubts);
    expect([...doubts.uncast]).toEqual(expected);
  }
});

it('lets the player answer also where they are not in the cast', () => {
  const { messages } = compile(write(choose(['I am [username].', 'Ich bin [username].'])));
  // The project here has no contact with the id `user`, and still the answer is given to the
  // player and the mark for their name is recognised.
  expect(messages.find(({ d }) => d)!.p).toMatchObject([{ c: { i: 'user' }, usn: true }]);
});

it('gives the chat of a deleted character to whoever speaks first', () => {
  const items = write(choose(['Hello?', 'Hallo?']), say('mara', 'Hm'));
  // The scene's own picture for the chat is set in both cases. When Mara takes over she brings her
  // own, so the picture of the deleted character does not end up beside her name.
  const withWhom = (c?: string) =>
    compileScene({ projectId: 'p', sceneId: 's', stb: 'echo', node: { c, cim: 'gone.jpg' }, items, project }).info.sc;
  expect(withWhom('gone')).toEqual({ i: 'mara', n: 'Mara', im: 'mara.jpg' });
  // A scene that names nobody is a different case: it gets the helper as its partner, even though
  // Mara speaks in it.
  expect(withWhom()).toMatchObject({ i: 'helpBot' });
});

it('ends where a link leads nowhere or in a circle', () => {
  // The first option points to an item that does not exist. The second runs from 4 to 5 and back
  // to 4, through variables only, so no line would ever come.
  const items: StudioItem[] = [
    {
      i: '1',
      frs: true,
      spl: true,
      o: [
        { i: '2', n: 'gone' },
        { i: '3', n: '4' },
      ],
    },
    { i: '4', t: 'varia', k: 'a', n: '5' },
    { i: '5', t: 'varia', k: 'b', n: '4' },
  ];
  const options = compile(items).messages[0].p as DecisionOption[];
  // Both options lead to the scene's end, whose id is made of project, scene and 'end'. Without a
  // stop for circles, compiling would not finish.
  expect(options.map(({ n }) => n)).toEqual([[{ conds: [], n: 'p_s_end' }], [{ conds: [], n: 'p_s_end' }]]);
});

it('speaks the language that is asked for, or not at all', () => {
  const items = write(say('mara', 'Hello', 'Hallo'), choose(['Go', 'Geh']));
  // A message with a choice has no text of its own, so the text of its first option is taken.
  const said = (language: string) =>
    compile(items, language).messages.map(({ t, p }) => t ?? (p as DecisionOption[])[0].t);
  expect([said('DE'), said('EN')]).toEqual([
    ['Hallo', 'Geh'],
    ['Hello', 'Go'],
  ]);
  // There is no falling back to another language: one missing translation stops the whole scene,
  // so no reader gets a mixture.
  expect(() => said('FR')).toThrow(UntranslatedError);
});
