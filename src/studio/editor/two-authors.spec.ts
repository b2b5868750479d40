/** Two authors write one scene in the same moment, over slow and broken lines, on both backends. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { DocumentError } from '../../platform/documents';
import { BACKENDS } from '../../testing/hosted/backend';
import type { StudioScene } from '../records';
import { choose, say, write } from '../testing/write-items';
import { twoAuthors, type TestAuthor } from '../testing/two-authors';
import { WORDS } from '../words';

type Act = (author: TestAuthor) => unknown;

/**
 * Passed to twoAuthors() where a test wants both lines slow, so that the writes of both authors
 * overlap instead of finishing one after the other.
 */
const SLOW_MS = 20;
/**
 * Sorts the messages told and those expected in the same way, so that a test doesn't depend on
 * which was told first.
 */
const byText = (one: { message?: string }, other: { message?: string }) => (one.message! < other.message! ? -1 : 1);
const branch: Act = ({ composing, find }) => composing.convertSingularToDecision(find('Two'));
/**
 * Starts its writes one after another without waiting for any, so several are under way at once.
 * The order of the texts is still expected to hold.
 */
const writes =
  (...texts: string[]): Act =>
  author =>
    texts.forEach(text => void author.write(text));

/** The scene says "One" and "Two". */
const CASES: readonly (readonly [what: string, one: Act, other: Act, said: readonly string[]])[] = [
  [
    'a line is corrected while the next one is written',
    a => a.correct('Two', 'Zwei'),
    writes('Three'),
    ['One', 'Zwei', 'Three'],
  ],
  ['a line is forked while the next one is written', branch, writes('Three'), ['One', 'Two', 'Three']],
  ['two lines each behind the same one', writes('a', 'b'), writes('c', 'd'), ['One', 'Two', 'a', 'b', 'c', 'd']],
  [
    'lines before and behind a deleted one',
    a => a.composing.deleteStep(a.find('One')),
    writes('Three'),
    ['Two', 'Three'],
  ],
];

// Registers each test below once for every backend, with the backend's name in the title. Both
// have to lead to the same result.
for (const [backend, start] of BACKENDS) {
  // The copies that are kept of a scene have tests of their own, and a test would wait for them at its end.
  const open = () => start({ whenWritten: {} });

  it.each(CASES)(`keeps both: %s (${backend})`, async (_, one, other, said) => {
    const { ada, bea, settle } = await twoAuthors(await open(), write(say('mara', 'One'), say('mara', 'Two')), SLOW_MS);
    // With unequal delays the two authors' changes don't reach the backend in step.
    bea.line.delayMs *= 2;
    one(ada);
    other(bea);
    await settle();
    // Only the case with branch leaves a fork on the path. The expected lines, "Three" included,
    // stand behind its first option, so ada is turned to that one before the comparison.
    const [fork] = ada.desk.pathway().filter(({ spl }) => spl);
    if (fork) ada.desk.show(fork.i, fork.o![0].i);
    expect(ada.said()).toEqual(said);
    expect(bea.said()).toEqual(said);
  });

  it(`gives back what was written behind a deleted line (${backend})`, async () => {
    const { ada, bea, settle } = await twoAuthors(await open(), write(say('mara', 'One'), say('mara', 'Two')));
    bea.line.cut();
    // This is awaited while bea is cut off, so "Two" is already gone from the backend when bea's
    // lines behind it are sent.
    await ada.composing.deleteStep(ada.find('Two'));
    writes('Three', 'Four')(bea);
    // Without a connection bea still sees "Two" and the unsent lines behind it. After the line is
    // restored they have nothing to stand behind, so they leave the scene and return to the input,
    // joined by a line break.
    await expect.poll(() => bea.said()).toEqual(['One', 'Two', 'Three', 'Four']);
    bea.line.restore();
    await settle();
    expect(bea.said()).toEqual(['One']);
    await expect.poll(() => bea.desk.inputText()).toBe('Three\nFour');
  });

  it(`keeps what has come back until it is sent or emptied by hand (${backend})`, async () => {
    const { ada, bea, settle } = await twoAuthors(await open(), write(say('mara', 'One'), say('mara', 'Two')));
    const comesBack = (text: string) => expect.poll(() => bea.desk.inputText()).toBe(text);
    bea.line.cut();
    writes('Three', 'Four')(bea);
    await expect.poll(() => bea.said()).toEqual(['One', 'Two', 'Three', 'Four']);
    // The app closes with both lines unsent, and "Two" is deleted before it opens again. The lines
    // must therefore outlast the restart before they can be given back. No restore() follows the
    // cut, so the test relies on openApp() bringing a working line.
    bea.closeApp();
    await ada.composing.deleteStep(ada.find('Two'));
    bea.openApp();
    await settle();
    await comesBack('Three\nFour');
    // A correction borrows the input for a moment. Once it is dropped, the text that came back
    // must stand there again.
    bea.composing.startEditing(bea.find('One'));
    bea.composing.resetInput();
    await comesBack('Three\nFour');
    // What is typed over the returned text takes its place, and it is this newer text that has to
    // survive the next restart.
    bea.composing.type('Three and four');
    bea.closeApp();
    bea.openApp();
    await comesBack('Three and four');
    await expect.poll(() => bea.isThere).toBe(true);
    await bea.composing.sendMessage();
    expect(bea.said()).toEqual(['One', 'Three and four']);
    // The last restart shows that sending has used the text up: it is in the scene for both, and
    // the input stays empty instead of getting it back.
    bea.closeApp();
    bea.openApp();
    await settle();
    expect([ada.said(), bea.desk.inputText()]).toEqual([['One', 'Three and four'], '']);
  });

  it(`keeps the next line while it is typed, whatever else its author does (${backend})`, async () => {
    const { bea, settle } = await twoAuthors(await open(), write(say('mara', 'One'), say('mara', 'Two')));
    const stands = () => expect.poll(() => bea.desk.inputText()).toBe('Thr');
    bea.composing.type('Thr');
    bea.closeApp();
    bea.openApp();
    await stands();
    await expect.poll(() => bea.isThere).toBe(true);
    // Correcting another line must not use up or overwrite the draft "Thr".
    await bea.correct('One', 'Uno');
    await stands();
    // An insertion that is begun and given up leaves the draft alone. The second one is sent, so
    // the same draft lands before "Two" and not at the end: Uno, Thr, Two.
    bea.composing.startInserting('before', bea.find('Two'));
    bea.composing.stopInserting();
    await stands();
    bea.composing.startInserting('before', bea.find('Two'));
    await bea.composing.sendMessage();
    await settle();
    expect([bea.said(), bea.desk.inputText()]).toEqual([['Uno', 'Thr', 'Two'], '']);
  });

  it(`keeps a correction while it is typed, and makes it the next line where a co-author was quicker (${backend})`, async () => {
    const { ada, bea, settle } = await twoAuthors(await open(), write(say('mara', 'One')));
    // Restarts the app and opens the same line again. The line is found by what it says at that
    // moment, so after ada's correction the caller has to pass the new text.
    const startAgain = async (text: string) => {
      bea.closeApp();
      bea.openApp();
      await expect.poll(() => bea.isThere).toBe(true);
      bea.composing.startEditing(bea.find(text));
    };
    const stands = (text: string) => expect.poll(() => bea.desk.inputText()).toBe(text);
    bea.composing.startEditing(bea.find('One'));
    bea.composing.type('One mo');
    await startAgain('One');
    await stands('One mo');
    // The draft "One mo" was begun on "One". Now that the line says "Two", opening it shows "Two",
    // and the draft appears only after resetInput(), as the text of a next line.
    await ada.correct('One', 'Two');
    await settle();
    await startAgain('Two');
    await stands('Two');
    bea.composing.resetInput();
    await stands('One mo');
  });

  it(`takes back no correction that came while its author was still typing another one (${backend})`, async () => {
    const { ada, bea, settle } = await twoAuthors(await open(), write(say('mara', 'One'), say('mara', 'Two')));
    for (const text of ['One', 'Two']) {
      bea.composing.startEditing(bea.find(text));
      // The first round changes the text and the second only the speaker, while ada corrects the
      // text both times. "One!" clashes with "One more" and goes back to the input. In the second
      // round both changes fit together: ada's "Two more", said by bea's "user". Hence one message
      // and not two.
      if (text === 'One') bea.composing.type('One!');
      else bea.desk.selectedContact.set('user');
      await ada.correct(text, `${text} more`);
      await settle();
      await bea.composing.sendMessage();
      await settle();
    }
    expect(ada.desk.path().map(({ m, c }) => [m, c])).toEqual([
      ['One more', 'mara'],
      ['Two more', 'user'],
    ]);
    await expect.poll(() => bea.desk.inputText()).toBe('One!');
    expect(TestBed.inject(Ask).tell).toHaveBeenCalledExactlyOnceWith(WORDS.editor.homeless.changed);
  });

  it(`leaves in its own field what was typed above a line's comments, also in a new app (${backend})`, async () => {
    const { ada, bea, settle } = await twoAuthors(await open(), write(say('mara', 'One')));
    const [{ i }] = bea.desk.path();
    // The argument read is the text that the change started from. It lets a change be told from
    // one that a co-author has made in between.
    const change = (m: string, read: string) => bea.desk.change('setText', { id: i, m, read }, m, i);
    // Each transaction fails as unavailable until mockRestore(), so bea's changes stay unsent and
    // have to survive the restart.
    const inTunnel = vi.spyOn(bea.line, 'transaction').mockRejectedValue(new DocumentError('unavailable'));
    void change('One!', 'One');
    void bea.correct('One!', 'One!!');
    bea.closeApp();
    bea.openApp();
    await expect.poll(() => bea.isThere && bea.said()).toEqual(['One!!']);
    // The field opens again.
    void change('One!', 'One!!');
    // From here on the waiting changes can reach the backend. Settling has to end with "One!!",
    // the text of the later correction.
    inTunnel.mockRestore();
    await settle();
    expect(ada.said()).toEqual(['One!!']);

    bea.line.cut();
    // This change started from "One!!", but ada's "Three" is stored before bea's app opens again.
    // The co-author's text stays, and "Two" is not moved to the input, unlike a line that lost its
    // place. The author is only told, once in the whole test.
    void change('Two', 'One!!');
    bea.closeApp();
    await ada.correct('One!!', 'Three');
    bea.openApp();
    await settle();
    expect([bea.said(), bea.desk.inputText()]).toEqual([['Three'], '']);
    const { changedBesideComments } = WORDS.editor.homeless;
    expect(TestBed.inject(Ask).tell).toHaveBeenCalledExactlyOnceWith(changedBesideComments);
  });

  it(`gives back an answer whose way a co-author has taken away, and what would correct their words (${backend})`, async () => {
    const scene = write(
      say('mara', 'One'),
      choose(['Go', 'Go', choose(['Run', 'Run'], ['Option 2', 'Option 2'])], ['Stay', 'Stay']),
    );
    const { ada, bea, settle } = await twoAuthors(await open(), scene);
    // The inner fork stands behind "Go". Showing its second option makes "Walk" an answer there,
    // two forks deep.
    const [, second] = bea.find('Run').o!;
    bea.desk.show(bea.find('Run').i, second.i);
    bea.line.cut();
    writes('Walk')(bea);
    void bea.correct('One', 'Uno');
    // Takes the way behind "Go" out of the scene, and the inner fork with it, so "Walk" has no
    // place left. "Uno" fails for another reason: ada has changed the same line to "Eins". That is
    // why two different messages are expected.
    await ada.composing.convertDecisionToSingular(ada.find('Go'));
    await ada.correct('One', 'Eins');
    bea.line.restore();
    await settle();
    expect(bea.said()).toEqual(['Eins', 'Stay']);
    // Which of the two comes back first is left open, so the lines are sorted before they are
    // compared.
    await expect.poll(() => bea.desk.inputText().split('\n').sort()).toEqual(['Uno', 'Walk']);
    const { changed, deleted } = WORDS.editor.homeless;
    expect(vi.mocked(TestBed.inject(Ask).tell).mock.calls.flat().sort(byText)).toEqual([deleted, changed].sort(byText));
  });

  it(`keeps one of two ways when each author takes one away (${backend})`, async () => {
    const ways = choose(['Go', 'Go', say('mara', 'Far')], ['Stay', 'Stay', say('mara', 'Near')]);
    const { ada, bea, settle } = await twoAuthors(await open(), write(say('mara', 'One'), ways, say('mara', 'End')));
    // The longer delay lets ada's change be stored first, so bea's arrives at a scene that has
    // only one way left.
    bea.line.delayMs = 100;
    const fork = ada.find('Go');
    // Bea looks at the second way and breaks the link to "Near" there, while ada removes the
    // first. If both went through, neither way would remain. The expected lines show that ada's
    // change holds and bea's is dropped.
    bea.desk.show(fork.i, fork.o![1].i);
    void ada.composing.convertDecisionToSingular(fork);
    void bea.links.break(bea.find('Near'));
    await settle();
    expect(ada.said()).toEqual(['One', 'Stay', 'Near', 'End']);
  });

  it(`gives back what found no place beside a line whose answer was lost (${backend})`, async () => {
    const { ada, bea, settle } = await twoAuthors(await open(), write(say('mara', 'One'), say('mara', 'Two')));
    bea.line.cut();
    void bea.correct('Two', 'Zwei');
    writes('Three')(bea);
    void bea.correct('One', 'Eins');
    await ada.composing.deleteStep(ada.find('Two'));
    bea.line.restore();
    // Requested directly after restore(), before the waiting changes have gone out. The line
    // breaks again once a write has got through, so ada sees "Eins" while bea gets no answer to
    // it.
    const isCut = bea.line.cutBehindWrite();
    await expect.poll(() => ada.said()).toEqual(['Eins']);
    await isCut;
    // Now bea's app sends again without knowing that "Eins" is stored. It must not take its own
    // correction for somebody else's: only "Three" and "Zwei", which belonged to the deleted line,
    // come back.
    bea.line.restore();
    await settle();
    expect(ada.said()).toEqual(['Eins']);
    await expect.poll(() => bea.desk.inputText().split('\n').sort()).toEqual(['Three', 'Zwei']);
  });

  it(`puts in its place what comes out of a tunnel, though its author has left (${backend})`, async () => {
    const { ada, bea, settle } = await twoAuthors(await open(), write(say('mara', 'One')));
    bea.line.cut();
    writes('c', 'd')(bea);
    // Bea leaves the scene with two lines unsent. They are expected in it before enter() is
    // called, so sending must not depend on the scene being open. As ada's lines were stored
    // first, "c" and "d" follow "a" and "b".
    bea.leave();
    await ada.write('a');
    await ada.write('b');
    bea.line.restore();
    await expect.poll(() => ada.said()).toEqual(['One', 'a', 'b', 'c', 'd']);
    bea.enter();
    await settle();
    expect(bea.said()).toEqual(['One', 'a', 'b', 'c', 'd']);
  });

  it(`goes on with what was not sent when its author closed the app (${backend})`, async () => {
    const lines = ['One', 'Two', 'Three', 'Four'].map(text => say('mara', text));
    const { ada, bea, settle } = await twoAuthors(await open(), write(...lines));
    bea.line.cut();
    void bea.composing.deleteStep(bea.find('One'));
    void bea.correct('Four', 'Vier');
    void branch(bea);
    writes('Five', 'Six')(bea);
    void bea.desk.live.updateScene({ t: 'Coast' });
    // Branching has turned bea to the new way, where only "Five" and "Six" stand. The corrected
    // "Vier" is on the other one.
    await expect.poll(() => [bea.said(), bea.titles()]).toEqual([['Five', 'Six'], ['Coast']]);
    bea.closeApp();
    void ada.correct('Three', 'Drei');
    writes('More')(ada);
    // Ada's changes must be stored before bea's app opens, so that bea's waiting ones meet a scene
    // that has changed meanwhile.
    await expect.poll(() => ada.desk.live.unsent().size).toBe(0);
    bea.openApp();
    await settle();
    const [fork] = ada.desk.path();
    // Shows the options in turn, since said() tells only the shown way. The first holds the old
    // lines with both corrections and ada's "More", the second what bea wrote after forking.
    const ways = fork.o!.map(({ i }) => {
      ada.desk.show(fork.i, i);
      return ada.said();
    });
    expect(ways).toEqual([
      ['Two', 'Drei', 'Vier', 'More'],
      ['Five', 'Six'],
    ]);
    expect([ada.titles(), bea.desk.inputText()]).toEqual([['Coast'], '']);
  });

  it(`begins a scene once (${backend})`, async () => {
    const { ada, bea, settle } = await twoAuthors(await open(), [], SLOW_MS);
    writes('a', 'b')(ada);
    writes('c')(bea);
    await settle();
    // Whether "c" comes before or after ada's lines depends on which write arrives first, so only
    // the presence of all three is checked.
    expect([...ada.said()].sort()).toEqual(['a', 'b', 'c']);
    await settle();
    // Both authors found the scene empty, and either could have begun it. Exactly one item may
    // carry frs, otherwise there would be two beginnings.
    expect(ada.desk.pathway().filter(({ frs }) => frs)).toHaveLength(1);
  });

  it(`shows a scene's new title from its first moment on, also until the news of it arrive (${backend})`, async () => {
    const { ada } = await twoAuthors(await open());
    // Not awaited yet, so the first check sees the title before it is stored. The second covers
    // the gap between the answer to the write and the news of it.
    const stored = ada.desk.live.updateScene({ t: 'Coast' });
    expect(ada.desk.live.scene()?.t).toBe('Coast');
    await stored;
    expect(ada.desk.live.scene()?.t).toBe('Coast');
  });

  it(`leaves a title as a co-author has written it while another one was in a tunnel (${backend})`, async () => {
    const { ada, bea, settle } = await twoAuthors(await open());
    const rename = ({ board }: TestAuthor, t: string) =>
      board.rewrite(board.storyboard()[0] as StudioScene, { t }, 'shore');
    bea.line.cut();
    const isStored = rename(bea, 'Coast');
    // Ada's title is stored while bea's waits. Bea's was based on the old title, so its rewrite()
    // answers false, and both end up with "Lake".
    expect(await rename(ada, 'Lake')).toBe(true);
    bea.line.restore();
    expect(await isStored).toBe(false);
    await settle();
    expect([ada.titles(), bea.titles()]).toEqual([['Lake'], ['Lake']]);
  });

  it(`keeps both on the storyboard: a new title, and two scenes at its end (${backend})`, async () => {
    const { ada, bea, settle } = await twoAuthors(await open(), [], SLOW_MS);
    const add =
      (title: string): Act =>
      ({ board }) =>
        board.createStep({ kind: 'scene', position: 'end', refId: null, title });
    // The new title and the two scenes are all under way at once. "Coast" has to stay first, while
    // the order of "Lake" and "Hill" behind it is left open.
    void ada.board.update(ada.board.storyboard()[0], { t: 'Coast' });
    add('Lake')(ada);
    add('Hill')(bea);
    await settle();
    expect(ada.titles()[0]).toBe('Coast');
    expect([...bea.titles()].sort()).toEqual(['Coast', 'Hill', 'Lake']);
  });
}
