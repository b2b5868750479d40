/** Building a storyboard, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { Overlays } from '../../platform/overlays';
import { TextClipboard } from '../../platform/text-clipboard';
import { NavigationService } from '../../shell/navigation';
import { FirstLines } from '../first-lines';
import { Graph, idOf } from '../item-graph';
import type { StoryboardNode } from '../records';
import { aStudio } from '../testing/a-studio';
import { WORDS } from '../words';
import { Board } from './board';

/**
 * The expected messages come from the same word list the board uses, so changing the wording
 * leaves these tests standing.
 */
const words = WORDS.storyboard;

/**
 * Waits until the project has its scenes before handing anything out, because the board shows an
 * empty storyboard for a project it does not know yet. Every question is answered by a spy, so no
 * dialog holds a test up.
 */
async function aBoard() {
  const studio = await aStudio([Board]);
  const board = TestBed.inject(Board);
  studio.project.syncProject(studio.projectId);
  studio.project.syncScenes(studio.projectId);
  board.projectId.set(studio.projectId);
  await expect.poll(() => studio.project.projects[studio.projectId].has('scenes')).toBe(true);
  const ask = TestBed.inject(Ask);
  const tell = vi.spyOn(ask, 'tell').mockResolvedValue();
  vi.spyOn(ask, 'confirm').mockResolvedValue(true);
  // The stub has just what startLink and stopLink call on a toast that is still wanted. The tests
  // await startLink before they go on, so the branch that removes an overtaken toast is not
  // reached.
  const toast = { present: async () => {}, dismiss: async () => true } as HTMLIonToastElement;
  vi.spyOn(TestBed.inject(Overlays), 'createToast').mockResolvedValue(toast);
  const name = (node: StoryboardNode | undefined) => node && ('k' in node ? `?${node.k}` : node.t);
  // The exclamation mark only quiets the type checker: a title that is not there gives undefined,
  // and the fork test relies on that for a deleted marker.
  const find = (title: string) => board.storyboard().find(node => name(node) === title)!;
  return {
    ...studio,
    board,
    ask,
    tell,
    find,
    path: () => board.path().map(({ node }) => name(node)),
    starts: () =>
      board
        .storyboard()
        .filter(({ s }) => s)
        .map(name),
    /** Puts one in front of another, or at the end. */
    add: (title: string, before?: string) =>
      board.createStep({
        kind: 'scene',
        position: before ? 'before' : 'end',
        refId: before ? find(before).id : null,
        title,
      }),
    mark: (key: string, before?: string) =>
      board.createStep({
        kind: 'query',
        position: before ? 'before' : 'end',
        refId: before ? find(before).id : null,
        key,
      }),
    // Switches a marker to the branch not shown now. The marker has to lie on the shown path,
    // otherwise it has no shown option to compare with.
    other: async (key: string) => {
      const marker = find(`?${key}`) as StoryboardNode & { que: true };
      const shown = board.path().find(({ node }) => node.id === marker.id)!.shown!;
      await board.showBranch(marker, marker.o.find(({ i }) => i !== shown.i)!.i);
    },
  };
}

it('puts scenes in and takes them out, and always knows where it begins', async () => {
  const { board, add, path, starts, find, tell } = await aBoard();
  await add('B');
  await add('C');
  await add('A', 'B');
  expect([path(), starts()]).toEqual([['A', 'B', 'C'], ['A']]);
  // Taking out the start hands the beginning on to B. The scene itself stays in the storyboard's
  // list, which is why it can be connected again below.
  await board.requestDeleteStep(find('A'));
  expect([path(), starts()]).toEqual([['B', 'C'], ['B']]);
  expect(find('A')).toMatchObject({ n: '', s: false });
  await board.connect(find('A'), 'before', find('C').id);
  expect(path()).toEqual(['B', 'A', 'C']);

  // Index 0 with 'before' would make the marker the first step, so it is refused before a name is
  // asked for.
  await board.requestNewStep(0, 'query', 'before', find('B').id);
  expect(tell).toHaveBeenLastCalledWith(words.noMarkerFirst);
  // The order matters: with B, A, C on the path, C and A go first, and B is left as a start with
  // nothing after it.
  for (const title of ['C', 'A', 'B']) await board.requestDeleteStep(find(title));
  expect(path()).toEqual(['B']);
  expect(tell).toHaveBeenLastCalledWith(words.onlyScene);
});

it('forks, joins the branches, and refuses circles', async () => {
  const { board, add, mark, other, path, find, tell } = await aBoard();
  await add('A');
  await mark('told');
  await add('B');
  // B was hung only on the branch shown at the time, so the other branch still ends at the marker.
  await other('told');
  expect(path()).toEqual(['A', '?told']);
  await add('C');
  await board.startLink();
  // The link remembers C as its open end, so the view may change to the other branch before the
  // target is picked.
  await other('told');
  expect(path()).toEqual(['A', '?told', 'B']);
  await board.finishLink(find('B'));
  expect(board.isLinking()).toBe(false);
  await other('told');
  expect(path()).toEqual(['A', '?told', 'C', 'B']);
  expect(board.path().map(({ linkCanBeBroken }) => linkCanBeBroken)).toEqual([false, false, true, false]);

  await board.startLink();
  // C already leads to B, so leading B to C would close a circle.
  await board.finishLink(find('C'));
  expect(tell).toHaveBeenLastCalledWith(words.endlessLoop);
  await board.breakLink(find('C'));
  expect(path()).toEqual(['A', '?told', 'C']);

  // The branch shown is the one with C, so that one survives and B drops out of reach.
  await board.requestDeleteStep(find('?told'));
  expect(path()).toEqual(['A', 'C']);
  expect(find('?told')).toBeUndefined();
  const reached = new Graph(board.storyboard()).reachedFrom([find('A')]);
  expect([...reached].map(idOf)).not.toContain(find('B').id);
});

it('leads every way to a scene through what is put before it', async () => {
  const { add, mark, other, path, board, find } = await aBoard();
  await add('A');
  await add('End');
  await mark('told', 'End');
  await other('told');
  // The path ends at the marker itself here, so the link starts from its shown option and not from
  // a scene.
  await board.startLink();
  await other('told');
  await board.finishLink(find('End'));
  // End now has two ways in, one for each option, and the new scene has to catch both.
  await add('Morning', 'End');
  expect(path()).toEqual(['A', '?told', 'Morning', 'End']);
  await other('told');
  expect(path()).toEqual(['A', '?told', 'Morning', 'End']);
});

it('hands the dialogue of the clipboard over to the editor of the new scene', async () => {
  const { board, ask, find } = await aBoard();
  const dialogue = '# Szene Das Boot\nMara: Wer ist da?';
  vi.spyOn(TestBed.inject(TextClipboard), 'read').mockResolvedValue(dialogue);
  vi.spyOn(ask, 'choose').mockResolvedValue('clipboard');
  const open = vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_editor').mockReturnValue();
  await board.requestNewStep(null, 'scene', 'end', null);
  await expect.poll(() => find('Das Boot')).toBeTruthy();
  const { id } = find('Das Boot');
  expect(open).toHaveBeenCalledWith(board.projectId(), id);
  // The editor gets the whole text, heading included, though the title was cut out of it.
  expect(TestBed.inject(FirstLines).take(id)).toBe(dialogue);
});
