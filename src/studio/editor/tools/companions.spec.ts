/** The comments on a line, which a co-author changes, too. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../../kit/ask';
import { Sheets } from '../../../kit/open-sheet';
import { DocumentError, Documents } from '../../../platform/documents';
import { openScreen } from '../../../testing/screen';
import { anEditor } from '../../testing/an-editor';
import { choose, say, write } from '../../testing/write-items';
import { WORDS } from '../../words';
import { Composing } from '../composing';
import { unbranched } from '../new-items';
import { Companions } from './companions';

// Tests how text typed beside the comments survives co-authors, lost connections and forks.
// `aLine` sets up an editor with one line, and its `open` mounts the chat page with the very
// inputs that `Companions` hands to the sheet, so that `said` and `pushStep` are the real ones.
// `theirs` changes the same line from outside, and a rejected `transaction` plays the tunnel. The
// tests then compare the sheet's field, the editor's line, the editor's input and the messages
// told. The stub gives the page a `ResizeObserver` that does nothing.
vi.stubGlobal(
  'ResizeObserver',
  class {
    observe() {}
    disconnect() {}
  },
);

/**
 * Takes the first written item; without an argument that is Mara's line "One".
 */
async function aLine([line] = write(say('mara', 'One'))) {
  const editor = await anEditor([line]);
  const { desk, put, projectId, backend } = editor;
  const place = `scenes/shore/items/${line.i}`;
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  return {
    ...editor,
    tell,
    /** Opens the comments, above which the line stands in a field. */
    async open() {
      // No real sheet opens: the recorded arguments are used to build the page. `lastCall` is the
      // latest opening, as some tests open the comments two or three times.
      const opened = vi.spyOn(TestBed.inject(Sheets), 'open').mockResolvedValueOnce(undefined);
      await TestBed.inject(Companions).openChat('comment', desk.path()[0]);
      const [page, { inputs }] = opened.mock.lastCall!;
      const screen = await openScreen(await page(), { ...inputs, projectId });
      const [field] = screen.all<HTMLTextAreaElement>('textarea');
      return {
        ...screen,
        field,
        async change(text: string) {
          await screen.enter(WORDS.chat.message, text);
          // Leaving the field is a step of its own, apart from typing, so a test can let a
          // co-author act between the two.
          field.dispatchEvent(new Event('blur'));
          await screen.settle();
        },
      };
    },
    /** What a co-author does with it. */
    theirs: {
      write: (text: string) => put(place, { ...line, ...textOf(text) }),
      // The fork gets the line's old ID, so for the editor it is the same line with two answers,
      // the first of which still reads "One".
      fork: () => put(place, { ...write(choose(['One', 'One'], ['No', 'No']))[0], i: line.i }),
      // Turns the fork into a plain line that keeps the answer with this text. It starts from the
      // line as first written, so nothing typed since is in it.
      unfork: (text: string) =>
        put(place, {
          ...unbranched(
            line,
            line.o!.find(({ m }) => m === text)!,
          ),
        }),
      // Needs the whole path, unlike `put`: the parts of `place` (scenes, shore, items, ID) follow
      // the project's own.
      delete: () => backend.player.documents.delete(['cugc', 'projects', 'projects', projectId, ...place.split('/')]),
    },
  };
}

type Line = Awaited<ReturnType<typeof aLine>>;

/**
 * Fills both fields, so that it makes no difference which of them the editor shows.
 */
const textOf = (m: string) => ({ m, m_DE: m });

it('shows the line as co-authors leave it, and adds to their words', async () => {
  const { open, theirs, said } = await aLine();
  const sheet = await open();
  await theirs.write('Two');
  await expect.poll(() => sheet.field.value).toBe('Two');
  await sheet.change('Two!');
  await expect.poll(said).toEqual(['Two!']);
});

it('changes the answer that was shown, whichever its author looks at later', async () => {
  const [line] = write(choose(['Go', 'Go'], ['Stay', 'Stay']));
  const { open, desk, stored } = await aLine([line]);
  const [go, stay] = line.o!;
  // The sheet is opened on "Stay" and the desk then turns to "Go". The sheet has to stay with the
  // item it was given, or "Stay!" would land in the wrong answer.
  desk.show(line.i, stay.i);
  const sheet = await open();
  desk.show(line.i, go.i);
  expect(sheet.field.value).toBe('Stay');
  await sheet.change('Stay!');
  await expect.poll(() => stored(line)).toMatchObject({ o: [{ m: 'Go' }, { m: 'Stay!' }] });
});

it('keeps what is typed for each answer in a tunnel from the other one', async () => {
  const [line] = write(choose(['Go', 'Go'], ['Stay', 'Stay']));
  const { open, desk, stored } = await aLine([line]);
  // Fails each transaction until `mockRestore`. What a co-author writes by `put` still arrives.
  const offline = vi
    .spyOn(TestBed.inject(Documents), 'transaction')
    .mockRejectedValue(new DocumentError('unavailable'));
  const shown: string[] = [];
  for (const { i } of line.o!) {
    desk.show(line.i, i);
    const sheet = await open();
    // Read before typing: the second round has to find "Stay", although "Run" already waits for
    // the first answer.
    shown.push(sheet.field.value);
    await sheet.change('Run');
    await sheet.leave();
  }
  expect(shown).toEqual(['Go', 'Stay']);
  offline.mockRestore();
  // Polling gives up after one second by default, which may be too short for the waiting texts to
  // be sent again.
  await expect.poll(() => stored(line), { timeout: 10_000 }).toMatchObject({ o: [{ m: 'Run' }, { m: 'Run' }] });
});

it('shows what was typed for an answer in a tunnel where that is the whole line by now', async () => {
  const [line] = write(choose(['Go', 'Go'], ['Stay', 'Stay']));
  const { open, desk, stored } = await aLine([line]);
  const [go, stay] = line.o!;
  const offline = vi
    .spyOn(TestBed.inject(Documents), 'transaction')
    .mockRejectedValue(new DocumentError('unavailable'));
  // "Go" is shown and typed last, so the "Stay!" expected below cannot be there merely because it
  // was the latest text.
  for (const { i, m } of [stay, go]) {
    desk.show(line.i, i);
    const sheet = await open();
    await sheet.change(`${m}!`);
    await sheet.leave();
  }
  void desk.change('unfork', { id: line.i });
  const second = await open();
  // The typed text stands in the field, and the rest of the page shows no second version, since
  // nobody else has changed the line.
  expect([second.field.value, second.text()]).toEqual(['Stay!', expect.not.stringContaining('Stay')]);
  await second.change('Stay!!');
  await second.change('Stay!!!');
  await second.leave();
  offline.mockRestore();
  await expect.poll(() => stored(line), { timeout: 10_000 }).toMatchObject({ m: 'Stay!!!' });
});

const { changedBesideComments, deleted } = WORDS.editor.homeless;

// With `true` the field was left before the co-author deletes the answer, so the change already
// waits to be stored; with `false` the text is still only in the field.
it.each([true, false])(
  'gives back what was typed for an answer that a co-author has deleted: left before, %s',
  async isLeft => {
    const [line] = write(choose(['Go', 'Go'], ['Stay', 'Stay']));
    const { open, theirs, desk, said, tell } = await aLine([line]);
    // Asked for just so that the service exists; its result is not used.
    TestBed.inject(Composing);
    const offline = vi
      .spyOn(TestBed.inject(Documents), 'transaction')
      .mockRejectedValue(new DocumentError('unavailable'));
    desk.show(line.i, line.o![1].i);
    const sheet = await open();
    if (isLeft) await sheet.change('Stay!');
    else await sheet.enter(WORDS.chat.message, 'Stay!');
    await theirs.unfork('Go');
    // The desk must know of the deletion before the connection returns or the field is left, or
    // the test would run another order of events.
    await expect.poll(() => desk.path()[0].spl).toBe(false);
    offline.mockRestore();
    if (!isLeft) sheet.field.dispatchEvent(new Event('blur'));
    await expect.poll(() => desk.inputText(), { timeout: 10_000 }).toBe('Stay!');
    // The line keeps the co-author's "Go", the typed text moves to the editor's field, and the
    // author is told once.
    expect([said(), tell.mock.calls.flat()]).toEqual([['Go'], [deleted]]);
    await sheet.settle();
    expect(sheet.field.value).toBe('Stay!');
  },
);

// After the co-author's act, the columns give the lines of the scene, the editor's input field,
// and the messages told.
it.each<
  [what: string, act: (theirs: Line['theirs']) => Promise<unknown>, said: string[], field: string, told: unknown[]]
>([
  [
    'both texts stand there, where a co-author has changed it',
    t => t.write('Two'),
    ['Two'],
    '',
    [changedBesideComments],
  ],
  ['it becomes the first answer of what a co-author has made of the line', t => t.fork(), ['One!'], '', []],
  ['it becomes the next line where a co-author has deleted that one', t => t.delete(), [], 'One!', [deleted]],
])('changes a line while its co-author is quicker: %s', async (_, act, result, field, told) => {
  const { open, theirs, said, tell, desk } = await aLine();
  TestBed.inject(Composing);
  const sheet = await open();
  const documents = TestBed.inject(Documents);
  // Bound before the spy is set, so it reaches the real method.
  const transaction = documents.transaction.bind(documents);
  // Lets the co-author act after the desk has begun its change and just before the real
  // transaction runs, which therefore meets a line other than the one the author saw. Later
  // transactions run undisturbed.
  vi.spyOn(documents, 'transaction').mockImplementationOnce(async work => {
    await act(theirs);
    return transaction(work);
  });
  await sheet.change('One!');
  await expect.poll(() => [said(), desk.inputText(), tell.mock.calls.flat()]).toEqual([result, field, told]);
  await sheet.settle();
  expect(sheet.field.value).toBe('One!');
  // Where the co-author's text has won, it is shown beside the author's own; in the other two
  // cases there is nothing to compare.
  expect(sheet.text().includes('Two')).toBe(result[0] === 'Two');
});

it('keeps both texts beside the comments for whoever has closed them in a tunnel', async () => {
  const { open, theirs, said, tell } = await aLine();
  const documents = TestBed.inject(Documents);
  const offline = vi.spyOn(documents, 'transaction').mockRejectedValue(new DocumentError('unavailable'));
  const first = await open();
  await first.change('One!');
  await first.change('One!!');
  await first.leave();
  // The editor already shows the last typed text, although no transaction has gone through.
  expect(said()).toEqual(['One!!']);
  const second = await open();
  expect([second.field.value, second.text()]).toEqual(['One!!', expect.not.stringContaining('One')]);
  await second.leave();
  // The waiting "One!!" was typed over "One". When it is sent at last it meets "Two", so the
  // co-author's text stays in the line and the author's is kept beside the comments.
  await theirs.write('Two');
  offline.mockRestore();
  await expect.poll(() => tell.mock.calls.flat(), { timeout: 10_000 }).toEqual([changedBesideComments]);
  const third = await open();
  expect([third.field.value, third.text(), said()]).toEqual(['One!!', expect.stringContaining('Two'), ['Two']]);
});
