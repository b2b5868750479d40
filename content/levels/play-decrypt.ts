/** Plays levels of decrypt without a screen: how few moves win one, and how players of different care fare. */
import { shuffled, type Chance } from '../../src/minigames/frame/seeds.ts';
import {
  accessibleCores,
  applyFillCounts,
  canPickPiece,
  checkGameOver,
  checkLevelComplete,
  clearCompletedSlots,
  findAllBottomConsumptions,
  initializeGameState,
  removeCellsAndGravity,
  tapPiece,
  useBackdoor,
  useDebugScanner,
  useRootkit,
  useVirus,
  type DataCore,
  type DecryptGameState,
  type DecryptLevel,
} from '../../src/minigames/decrypt/rules.ts';

/** More boards than this is not worth a level. */
const MOST_TRIES = 4_000;

export type End = 'won' | 'lost' | 'stuck';

/** Whether there is a way to win with so many moves and no helper. */
export function canBeWon(level: DecryptLevel, moves: number): boolean {
  const hopeless = new Set<string>();
  const tryOn = (state: DecryptGameState): boolean => {
    if (checkLevelComplete(state)) return true;
    const key = keyOf(state);
    if (state.moveCount === moves || hopeless.has(key) || hopeless.size > MOST_TRIES) return false;
    const next = choices(state).map(core => take(state, core));
    // What decrypts most comes first.
    next.sort((one, other) => cellsOf(one) - cellsOf(other));
    if (next.some(tryOn)) return true;
    hopeless.add(key);
    return false;
  };
  return tryOn(initializeGameState(level));
}

/** A careful player takes what decrypts most at once; others take what they see. Helpers are used now and then. */
export function play(level: DecryptLevel, chance: Chance, care: number, helpers = 0): { end: End; moves: number } {
  let state = initializeGameState(level);
  for (;;) {
    const moves = state.moveCount;
    if (checkLevelComplete(state)) return { end: 'won', moves };
    if (checkGameOver(state)) return { end: 'lost', moves };
    const helped = chance() < helpers ? help(state, chance) : null;
    if (helped) {
      state = settle(helped);
      continue;
    }
    const next = shuffled(choices(state), chance).map(core => take(state, core));
    if (!next.length) return { end: 'stuck', moves };
    if (chance() < care) next.sort((one, other) => cellsOf(one) - cellsOf(other));
    state = next[0];
  }
}

/** Whether each chip that can be placed comes free in the end, so that no run has a free slot and nothing for it. */
export function givesAllItsChips(level: DecryptLevel): boolean {
  const chips = level.dataGrid.pieces.flat().length;
  let state = initializeGameState({ ...level, bufferSize: chips });
  for (let [core] = choices(state); core; [core] = choices(state)) state = tapPiece(state, core.gridCol, core.gridRow)!;
  return state.dataGrid.flat().every(core => !core || core.locked || core.type === 'wall');
}

/** One of the helpers that are left, on chips that can be tapped. */
function help(state: DecryptGameState, chance: Chance): DecryptGameState | null {
  const [stock] = shuffled(
    state.powerUps.filter(({ count }) => count > 0),
    chance,
  );
  const [one, other] = shuffled([...accessibleCores(state.dataGrid)], chance).map(({ gridRow: row, gridCol: col }) => ({ row, col }));
  switch (stock?.type) {
    case 'virus':
      return useVirus(state, one.row);
    case 'backdoor':
      return other ? useBackdoor(state, one, other) : null;
    case 'rootkit':
      return useRootkit(state, state.moveCount);
    case 'debug':
      return useDebugScanner(state);
    default:
      return null;
  }
}

function choices(state: DecryptGameState): DataCore[] {
  return [...accessibleCores(state.dataGrid)].filter(core => canPickPiece(state, core));
}

function take(state: DecryptGameState, { gridCol, gridRow }: DataCore): DecryptGameState {
  return settle(tapPiece(state, gridCol, gridRow)!);
}

/** Until no slot has a match. */
function settle(state: DecryptGameState): DecryptGameState {
  for (let batch = findAllBottomConsumptions(state); batch.length; batch = findAllBottomConsumptions(state)) {
    state = clearCompletedSlots(removeCellsAndGravity(applyFillCounts(state, batch), batch));
  }
  return state;
}

function cellsOf({ codeWall }: DecryptGameState): number {
  return codeWall.reduce((sum, row) => sum + row.filter(Boolean).length, 0);
}

function keyOf({ codeWall, dataGrid, slots }: DecryptGameState): string {
  const columns = codeWall[0].map((_, col) => codeWall.filter(row => row[col]).length);
  const chips = dataGrid.map(row => row.map(core => (core ? (core.revealed ? 1 : 2) : 0)).join(''));
  const busy = slots.map(({ currentCore, fillCount }) => `${currentCore?.type === 'wildcard' ? '*' : currentCore?.color}${fillCount}`);
  return [columns, chips, busy.sort()].join('|');
}
