/** Two authors write in the same moment, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import type { StudioItem } from '../records';
import { anEditor } from '../testing/an-editor';
import { choose, say, write } from '../testing/write-items';
import { Composing } from './composing';
import { PassedOver } from './passed-over';

async function open(items: readonly StudioItem[] = []) {
  const editor = await anEditor(items);
  // PassedOver calls inject() and effect() while it is constructed, so it needs an injection
  // context.
  TestBed.runInInjectionContext(() => new PassedOver());
  // The first run of its effect only remembers the items; comparing starts with the next change,
  // if there were any.
  TestBed.tick();
  /** What a co-author has stored, who has not seen the latest lines. */
  const store = (item: StudioItem) => editor.put(`scenes/shore/items/${item.i}`, item);
  return { ...editor, store, composing: TestBed.inject(Composing) };
}

/**
 * Of two starts the lower number stays first, so 7 must be below the id of the author's own line.
 */
const theirs: StudioItem = { i: '7', spl: false, m: 'Theirs', c: 'mara', ath: 'june', n: 'end' };

it('hangs a line behind that of a co-author who was later', async () => {
  const { desk, said, store, composing } = await open(write(say('mara', 'Hm')));
  const [hm] = desk.path();
  await composing.addStep('text', 'Mine');
  await composing.addStep('text', 'And mine');
  // Lets the effect see that Hm leads to Mine. Otherwise the co-author's write would not count as
  // a lost link.
  TestBed.tick();
  await store(theirs);
  // Hm now leads to 7 instead of Mine. After 500 ms the walk Hm, 7, end hangs Mine behind 7, and
  // And mine follows by its own link.
  await store({ ...desk.getStep(hm.i)!, n: theirs.i });
  await expect.poll(said).toEqual(['Hm', 'Theirs', 'Mine', 'And mine']);
});

it('keeps a line behind its answer when a co-author goes on behind the other one', async () => {
  const { desk, said, store, composing } = await open(write(choose(['Go', 'Geh'], ['Stay', 'Bleib'])));
  const [fork] = desk.pathway();
  const [go, stay] = fork.o!;
  desk.show(fork.i, go.i);
  await composing.addStep('text', 'Mine');
  TestBed.tick();
  await store(theirs);
  // This fork was read before Mine was added, so storing it also takes the link away from the
  // first answer.
  await store({ ...fork, o: [go, { ...stay, n: theirs.i }] });
  await expect.poll(said).toEqual(['Geh', 'Mine']);
  desk.show(fork.i, stay.i);
  expect(said()).toEqual(['Bleib', 'Theirs']);
});

it('begins a scene once', async () => {
  const { desk, said, store, composing } = await open();
  await composing.addStep('text', 'Mine');
  TestBed.tick();
  await store({ ...theirs, frs: true });
  await expect.poll(said).toEqual(['Theirs', 'Mine']);
  await expect.poll(() => desk.pathway().filter(({ frs }) => frs).length).toBe(1);
});
