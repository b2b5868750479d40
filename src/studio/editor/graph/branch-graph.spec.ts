/** The map beside the lines, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { anEditor } from '../../testing/an-editor';
import { choose, say, write } from '../../testing/write-items';
import { Composing } from '../composing';
import { Shortcuts } from '../menus/shortcuts';
import { SceneTools } from '../tools/scene-tools';
import { BranchGraph } from './branch-graph';

// The replaced `matchMedia` is global and would otherwise stay in place for later tests.
afterEach(() => vi.restoreAllMocks());

async function aMap() {
  // Plays a wide window, without which the map stays hidden. The listener methods must exist,
  // because `BranchGraph` adds one when it is made and removes it when destroyed.
  vi.spyOn(globalThis, 'matchMedia').mockReturnValue({
    matches: true,
    addEventListener: () => {},
    removeEventListener: () => {},
  } as unknown as MediaQueryList);
  const more = [say('mara', 'Up'), say('mara', 'Down')];
  const editor = await anEditor(write(say('mara', 'Hm'), choose(['Go', 'Geh'], ['Stay', 'Bleib', ...more])));
  const graph = TestBed.inject(BranchGraph);
  // The first drawing waits for a timer, so there are no boxes to find before this.
  await expect.poll(() => graph.showGraph()).toBe(true);
  const box = (text: string) => graph.graphNodes().find(({ m }) => m === text);
  return { ...editor, graph, box, focused: () => graph.focusedNode()?.m };
}

it('leads the lines through the box that is chosen', async () => {
  const { graph, box, said, focused } = await aMap();
  expect(said()).toEqual(['Hm', 'Geh']);
  // "Up" lies behind the answer that is not shown, so the fork has to switch to "Bleib".
  graph.graph_focusNode(box('Up'));
  expect([said(), focused()]).toEqual([['Hm', 'Bleib', 'Up', 'Down'], 'Up']);
  // "Hm" is on the path already. Going back to it leaves the fork as chosen, and all four lines
  // stay.
  graph.graph_focusNode(box('Hm'));
  expect(said()).toHaveLength(4);
});

it('goes to the deepest box, and on by the arrow keys', async () => {
  const { desk, said, focused } = await aMap();
  TestBed.inject(SceneTools).jumpToEnd();
  expect([said().length, focused()]).toEqual([4, 'Down']);
  const stop = TestBed.inject(Shortcuts).listenKeyEvents();
  const press = (key: string) => {
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
    return focused();
  };
  // The last press finds nothing further left, and the focus stays on "Geh".
  expect(['ArrowUp', 'ArrowUp', 'ArrowLeft', 'ArrowLeft'].map(press)).toEqual(['Up', 'Bleib', 'Geh', 'Geh']);
  desk.typing.set(true);
  // "Bleib" stands to the right, but while the author types the arrow keys do not move through the
  // map.
  expect(press('ArrowRight')).toBe('Geh');
  stop();
});

it('looks at the line that the author has just written', async () => {
  const { focused } = await aMap();
  await TestBed.inject(Composing).addStep('text', 'So', 'mara');
  // The focus moves when the map is drawn anew, some time after the line is written.
  await expect.poll(focused).toBe('So');
});
