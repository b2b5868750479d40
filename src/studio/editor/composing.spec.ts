/** Writing a scene, with the real backend and a co-author. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { LocalizationService } from '../../localization/localization';
import { Overlays } from '../../platform/overlays';
import { SignalService } from '../../shell/signal';
import { projectPlace } from '../places';
import type { StudioItem } from '../records';
import { aStudio } from '../testing/a-studio';
import { choose, say, write } from '../testing/write-items';
import { Composing } from './composing';
import { EditorDesk } from './desk';
import { BranchLinks } from './branch-links';
import { LiveScene } from './live-scene';
import { pathOf } from './shown-path';
import { WritingPresence } from './writing-presence';

/** Opens the scene, and tells what the path says. */
async function open(items: readonly StudioItem[] = []) {
  const studio = await aStudio([LiveScene, EditorDesk, WritingPresence, Composing, BranchLinks]);
  await studio.put('contacts/mara', { n: 'Mara' });
  await studio.put('contacts/user', { n: 'Du' });
  // The scene is in the backend before the desk opens it, so the first arrival already brings the
  // items.
  await studio.putScene('shore', { s: true }, items);
  studio.project.syncProject(studio.projectId);
  studio.project.syncContacts(studio.projectId);
  await TestBed.inject(LocalizationService).complete();
  const desk = TestBed.inject(EditorDesk);
  desk.live.open(studio.projectId, 'shore');
  const composing = TestBed.inject(Composing);
  TestBed.tick();
  // The scene and the project's contacts and role arrive separately. Without both, `canSend` or
  // `isReadOnly` would be judged on half the data.
  await expect.poll(() => desk.live.hasArrived() && !!desk.mirror()?.has('contacts', 'role')).toBe(true);
  TestBed.tick();
  const said = () => desk.path().map(({ m }) => m);
  const send = async (text: string) => {
    desk.inputText.set(text);
    await composing.sendMessage();
  };
  /** What readers would get. */
  const stored = () => {
    // Each item is read back from the backend, not from the desk, and the empty choice leaves out
    // what this author has shown for himself. Items not stored yet drop out.
    const items = desk.pathway().flatMap(({ i }) => studio.backend.read(desk.live.place('items', i).join('/')) ?? []);
    return pathOf(items as unknown as StudioItem[], {}).map(({ m }) => m);
  };
  return { ...studio, stored, desk, composing, links: TestBed.inject(BranchLinks), said, send };
}

it('writes line by line, forks, fills the waiting answer and goes on behind it', async () => {
  const { desk, composing, said, send, read } = await open();
  await send('Is anybody there?');
  await send('Hello?');
  expect(said()).toEqual(['Is anybody there?', 'Hello?']);
  const [first, second] = desk.path();
  // The first line opens the scene and names the second as its next. The second knows that the
  // same contact goes on speaking.
  expect([first.frs, first.n, second.sameContact]).toEqual([true, second.i, true]);

  // The plain line becomes the first answer, and the second one is shown with a text still to be
  // written. The next message therefore fills it and adds no item; only the one after that stands
  // behind it.
  await composing.convertSingularToDecision(second);
  expect(desk.last()).toMatchObject({ spl: true, placeholderOption: true });
  await send('Goodbye.');
  await send('The line is dead.');
  expect(said()).toEqual(['Is anybody there?', 'Goodbye.', 'The line is dead.']);
  desk.show(second.i, desk.last()!.i);
  const fork = desk.getStep(second.i)!;
  desk.show(fork.i, fork.o![0].i);
  expect(said()).toEqual(['Is anybody there?', 'Hello?']);
  // The old line was the last one, so its answer still leads to the end. What was sent after the
  // fork hangs on the second answer alone.
  expect(read(`scenes/shore/items/${fork.i}`)).toMatchObject({ o: [{ m: 'Hello?', n: 'end' }, { m: 'Goodbye.' }] });
});

it('warns of a long chain with its 22nd line, and not before', async () => {
  // The warning looks at the path as it was before sending. With 20 lines before it, the 21st is
  // not over the limit of 20; with 21 before it, the 22nd is.
  const { send, desk } = await open(write(...Array.from({ length: 20 }, (_, n) => say('mara', `Line ${n}`))));
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  await send('The 21st');
  expect([desk.path().length, tell.mock.calls.length]).toEqual([21, 0]);
  await send('The 22nd');
  expect(tell).toHaveBeenCalledOnce();
});

it('writes over no line, though the clock was set back', async () => {
  const { said, send } = await open();
  const now = Date.now();
  // Three lines are written at the very same moment, and the fourth 2 ms earlier than those. All
  // four must remain, in the order in which they were sent.
  const clock = vi.spyOn(Date, 'now').mockReturnValue(now);
  for (const text of ['One', 'Two', 'Three']) await send(text);
  clock.mockReturnValue(now - 2);
  await send('Four');
  clock.mockRestore();
  expect(said()).toEqual(['One', 'Two', 'Three', 'Four']);
});

it('keeps every way in when something is put between or taken out', async () => {
  const { desk, composing, said, send } = await open(
    write(choose(['Left', 'Links'], ['Right', 'Rechts']), say('mara', 'A door.', 'Eine Tür.')),
  );
  const [fork, door] = desk.path();
  // Both answers lead to the door, and the left one is shown. The new line must go between that
  // answer and the door, without bending the other way.
  composing.startInserting('before', door);
  await send('Schritte.');
  expect(said()).toEqual(['Links', 'Schritte.', 'Eine Tür.']);
  desk.show(fork.i, fork.o![1].i);
  // Only the way that was shown leads through the new line.
  expect(said()).toEqual(['Rechts', 'Eine Tür.']);

  // The door was the end of both ways. The right answer now has nothing behind it, while the left
  // one keeps its inserted line.
  await composing.deleteStep(door);
  expect(said()).toEqual(['Rechts']);
  // The right answer is shown, and converting keeps the other one: the left answer becomes a plain
  // line and brings along what follows it.
  await composing.promptConvertDecisionToSingular(desk.path()[0], true);
  expect(said()).toEqual(['Links', 'Schritte.']);
  // With the first line gone, the next must take over as the opening of the scene, or no path
  // would begin anywhere.
  await composing.deleteStep(desk.path()[0]);
  expect(desk.path()).toMatchObject([{ m: 'Schritte.', frs: true }]);
});

it('asks for a variable before a line, and takes the question out again', async () => {
  const { desk, composing, said } = await open(write(say('mara', 'Hm'), say('mara', 'Well')));
  const questions = TestBed.inject(Ask);
  // The scene has no variables yet, so the name is asked for at once, without a list to pick from.
  // The blank in it becomes an underscore.
  vi.spyOn(questions, 'askText').mockResolvedValue('saw it');
  await composing.insertQuery(desk.path()[1]);
  expect(desk.path()[1]).toMatchObject({ t: 'query', k: 'saw_it', checked: true });
  // The second answer of the question ends the path, as the old line went behind the first one.
  desk.show(desk.path()[1].i, desk.path()[1].o![1].i);
  expect(said()).toEqual(['Hm', 'false']);
  vi.spyOn(questions, 'confirm').mockResolvedValue(true);
  // Deleting keeps the way that is shown. The first answer must be on view again, or 'Well' would
  // not follow 'Hm' afterwards.
  desk.show(desk.path()[1].i, desk.path()[1].o![0].i);
  await composing.deleteQuery(desk.path()[1]);
  expect(said()).toEqual(['Hm', 'Well']);
});

it("shows the author's own way, whatever a co-author writes", async () => {
  const { desk, put, said } = await open(write(choose(['Go', 'Geh'], ['Stay', 'Bleib']), say('mara', 'Hm')));
  const [fork] = desk.path();
  await put(`scenes/shore/items/${fork.i}`, { ...fork, chs: fork.o![1].i });
  // Waits until the co-author's choice has reached the desk. Otherwise the path would be checked
  // before anything could have changed it.
  await expect.poll(() => desk.getStep(fork.i)?.chs).toBe(fork.o![1].i);
  expect(said()).toEqual(['Geh', 'Hm']);
});

it('changes the German text that readers get, and gives back a line that could not be stored', async () => {
  const { desk, composing, send, read, backend } = await open(write(say('mara', 'Hello', 'Hallo')));
  const [hello] = desk.path();
  composing.startEditing(hello);
  expect(desk.inputText()).toBe('Hallo');
  await send('Guten Abend');
  // The German text and the one that is read change together, and the English one stays as it was.
  expect(read(`scenes/shore/items/${hello.i}`)).toMatchObject({ m: 'Guten Abend', m_DE: 'Guten Abend', m_EN: 'Hello' });

  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  // Without this entry the author may no longer write, so the next line is refused.
  await backend.data.write({ type: 'delete', path: projectPlace(desk.projectId(), 'admins', desk.author.uid) });
  await send('Lost');
  // Sending empties the field at once, and the words come back only after the refusal, hence the
  // poll.
  await expect.poll(() => desk.inputText()).toBe('Lost');
});

it('keeps what is written without a connection, and stores it later', async () => {
  const { desk, said, send, backend, stored } = await open(write(say('mara', 'Hello')));
  const told = vi.spyOn(TestBed.inject(SignalService), 'alertNoConnection').mockReturnValue();
  backend.cut();
  // Not awaited: the promises are kept until the connection is back, and the path must show both
  // lines before that.
  const sent = [send('One'), send('Two')];
  await expect.poll(() => desk.live.unsent().size).toBe(3);
  expect([said(), desk.inputText()]).toEqual([['Hello', 'One', 'Two'], '']);
  backend.restore();
  await Promise.all(sent);
  expect(desk.live.unsent().size).toBe(0);
  expect(stored()).toEqual(['Hello', 'One', 'Two']);
  expect(told).not.toHaveBeenCalled();
});

it('makes a line of what was typed when a co-author deletes the one that was being changed', async () => {
  const { desk, composing, said, send, backend } = await open(write(say('mara', 'Hello'), say('mara', 'Bye')));
  const [hello] = desk.path();
  // Once for a line being corrected and once for a line being the anchor of an insertion: the two
  // cases differ in where the id of the endangered line is kept.
  for (const begin of [() => composing.startEditing(hello), () => composing.startInserting('before', desk.path()[0])]) {
    begin();
    // Set directly and not through `type`, so the words are kept nowhere else and must be carried
    // over when the line vanishes.
    desk.inputText.set('Hm');
    const { i } = desk.path()[0];
    // Goes straight to the backend, as a co-author's change would, past the desk's own way of
    // removing a line.
    await backend.data.write({ type: 'delete', path: [...desk.live.place('items', i)] });
    await expect.poll(() => [desk.inputMode(), desk.inputText()]).toEqual(['creating', 'Hm']);
    await send('Hm');
  }
  // Each round deletes the head of the path, so only the line made in the last round is still
  // told.
  expect(said()).toEqual(['Hm']);
});

it('leaves nothing of a decision without a written answer', async () => {
  const { desk, composing, said, read } = await open(write(say('mara', 'Hello')));
  await composing.addStep('decision', 'Option 1');
  const [hello, decision] = desk.path();
  // Converting keeps the answer that is not shown. This one has no text of its own, so the whole
  // decision goes, and the line before it ends the scene again.
  await composing.promptConvertDecisionToSingular(decision, true);
  expect(said()).toEqual(['Hello']);
  expect(read(`scenes/shore/items/${hello.i}`)).toMatchObject({ n: 'end' });
});

it('joins branches, and lets go only what is also reached otherwise', async () => {
  const { desk, links, said } = await open(
    write(choose(['Go', 'Geh', say('mara', 'Out')], ['Stay', 'Bleib', say('mara', 'In')]), say('mara', 'End')),
  );
  const [, out, end] = desk.path();
  // The end is also reached from the other branch, so the first one may let go of it. The last
  // line leads nowhere, and has no link to break.
  expect([out.linkCanBeBroken, end.linkCanBeBroken]).toEqual([true, false]);
  await links.break(out);
  expect(said()).toEqual(['Geh', 'Out']);
  // Only what `BranchLinks` calls on a notice that is shown and then ended.
  const toast = { present: async () => {}, dismiss: async () => true } as HTMLIonToastElement;
  vi.spyOn(TestBed.inject(Overlays), 'createToast').mockResolvedValue(toast);
  await links.startNew(desk.path()[1]);
  expect(links.linking()).toBe(true);
  // `end` comes from the path before the link was broken. That does no harm, as only its id is
  // used.
  await links.finishNew(end);
  expect([said(), links.linking()]).toEqual([['Geh', 'Out', 'End'], false]);
});
