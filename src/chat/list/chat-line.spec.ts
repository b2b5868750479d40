/*
 * Draws single chat lines and compares them as short strings, one for each visible row. `rowsOf`
 * creates the component, sets its inputs, waits until it is stable and reduces the page to class
 * names and words. The conversation and the endings are fakes; the signal `hidesEndings` is shared
 * by the tests and reset before each. The last test draws nothing and checks the marks that
 * `toLines` computes.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { genderedText } from '../../engine/message-texts';
import { Message } from '../../engine/story-format';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { Conversation } from '../conversation';
import { Endings } from '../endings';
import { LineMarks, toLines } from '../lines';
import { ChatLine } from './chat-line';

const ANNA = { i: 'anna', n: 'Anna' };
const BEN = { i: 'ben', n: 'Ben' };
const YOU = { i: 'user', n: 'You' };
const LOG = { i: 'mmorpg', n: 'Log' };
const hidesEndings = signal(false);

/** What is drawn, from top to bottom, such as "other: ANNA Hello" for somebody's bubble. */
async function rowsOf(message: Partial<Message> & LineMarks): Promise<string[]> {
  const fixture = TestBed.createComponent(ChatLine);
  // The message is spread last, so a case states just what differs from a plain line by Anna.
  fixture.componentRef.setInput('line', { i: 'm1', scn: 's', t: 'Hello', c: ANNA, ...message });
  // Set for every line, yet expected only in the row of a lost game.
  fixture.componentRef.setInput('quip', 'Too late.');
  // Nothing is read before the component has settled.
  await fixture.whenStable();
  const rows = [
    ...(fixture.nativeElement as HTMLElement).querySelectorAll('.hint, .said, .log, .note, .narrator, .game-over'),
  ];
  return rows.map(row => {
    // Line breaks and indentation of the template collapse to single spaces. Neighbouring elements
    // without space between them run together, hence `YesNo`.
    const words = row.textContent.replace(/\s+/g, ' ').trim();
    // Drops a leading `said ` and keeps the first class after it, so `said other` becomes `other`.
    return `${row.className.replace(/^said /, '').split(' ')[0]}: ${words}`;
  });
}

beforeEach(() => {
  hidesEndings.set(false);
  // The gender is fixed to `third`, so variants in `t_t` are chosen. An empty one falls back to
  // `t`, and `t_f` does not step in.
  const conversation = { gender: () => 'third', textOf: (text: Message) => genderedText(text, 'third') };
  TestBed.configureTestingModule({
    providers: [
      { provide: KeyValueStore, useValue: new MemoryStore() },
      { provide: Conversation, useValue: conversation },
      { provide: Endings, useValue: { hideEndings: hidesEndings, isSample: signal(false) } },
    ],
  });
});

// Several cases fix which mark wins: a status replaces the stage note, and the system ignores the
// variant. An own line that is also the system's or the narrator's gives two rows, the bubble
// first.
it.each<[string, Partial<Message> & LineMarks, string[]]>([
  ['a line', { in: true }, ['other: Anna Hello']],
  ['a variant', { in: true, t_t: 'Hi' }, ['other: Anna Hi']],
  ['an empty variant', { in: true, t_t: '', t_f: 'Hi' }, ['other: Anna Hello']],
  ['a note', { in: true, stg: '(quietly)' }, ['other: Anna (quietly) Hello']],
  ['a status', { in: true, sta: 'is late', stg: '(quietly)' }, ['other: Anna is late Hello']],
  ['a redirected line', { in: true, frw: true, frwc: BEN }, ['other: Ben (redirected) Hello']],
  ['a hint', { in: true, inf: true }, ['hint: See Profile for more information', 'other: Anna Hello']],
  ['the system', { in: true, sys: true }, ['note: Hello']],
  ['the system, with a variant', { in: true, tmp: true, t_t: 'Hi' }, ['note: Hello']],
  ['the narrator', { in: true, nar: true }, ['narrator: Hello']],
  ['a log with a picture', { in: true, c: LOG, img: true, imgId: 'a' }, ['log: Hello']],
  ['an own line', { c: YOU, stg: '(quietly)' }, ['own: You Hello']],
  ['an own line of the system', { c: YOU, sys: true }, ['own: You Hello', 'note: Hello']],
  ['an own narration', { c: YOU, nar: true }, ['own: You Hello', 'narrator: Hello']],
  ['an answer', { d: true, c: YOU }, ['own: Hello']],
  ['an answer for somebody', { d: true, nar: true }, ['own: Anna Hello']],
  ['a decision', { d: true, c: YOU, choice: true, p: [{ t: 'Yes' }, { t: 'No' }] }, ['own: YesNo']],
  ['a decision for somebody', { d: true, choice: true, p: [{ t: 'Yes' }] }, ['own: AnnaYes']],
  ['songs for somebody', { d: true, choice: true, p: [{ song: true, snipId: 'a', snipH: 'Fog' }] }, ['own: Fog']],
])('draws %s', async (_name, message, rows) => {
  expect(await rowsOf(message)).toEqual(rows);
});

it('takes the card of the lost game away when the endings are hidden', async () => {
  expect(await rowsOf({ in: true, gmo: true })).toEqual(['game-over: HelloToo late.']);
  // Changed before the second call, which creates a new component; the first one is not looked at
  // again.
  hidesEndings.set(true);
  expect(await rowsOf({ in: true, gmo: true })).toEqual([]);
});

it('shows one portrait for several lines in a row, and counts a redirected line as its first sender', () => {
  const said: Partial<Message>[] = [
    { c: ANNA },
    { c: BEN, frw: true, frwc: ANNA },
    { c: ANNA },
    { c: BEN },
    { c: LOG },
  ];
  // No marks and no rows from before, so the result rests on the messages alone.
  const lines = toLines(
    said.map((line, nr) => ({ i: `m${nr}`, scn: 's', in: true, ...line })),
    new Map(),
    [],
  );
  // The speakers are Anna, Anna, Anna, Ben and the log. The first two are followed by the same
  // speaker and hide their portrait; the third is followed by Ben, the fourth by the log, and the
  // last by nothing, so these do not.
  expect(lines.map(({ avatarHidden }) => avatarHidden)).toEqual([true, true, false, false, false]);
});
