/*
 * Compiles the shipped boards and tests each one with the game's own rules. A board must start
 * idle, the fewest moves it states must agree with what `fewestMoves` finds, and turning its tiles
 * as `solution` says must complete it.
 */
import { initializeGameState, moveBudget, rotateTile, SignalFlowLevel } from '../../src/minigames/signal-flow/rules';
import { fewestMoves } from './fewest-moves';
import { compileSignalFlow } from './signal-flow';

const levels = Object.values(compileSignalFlow()['signal-flow.json']).map(document => {
  // The compiled document keeps its lists as JSON text, so a string that opens with a bracket or
  // brace is parsed back; other values pass unchanged.
  const texts = Object.entries(document).map(([key, value]) => [key, typeof value === 'string' && /^[[{]/.test(value) ? JSON.parse(value) : value]);
  return Object.fromEntries(texts) as SignalFlowLevel;
});

it('has a level for every evening of two months', () => expect(levels).toHaveLength(60));

it.each(levels.map(level => [level.order, level.difficulty, level] as const))(
  'level %i (%s) begins unsolved, and can be solved with the moves it names',
  (_order, _difficulty, level) => {
    let state = initializeGameState(level);
    expect(state.phase).toBe('idle');
    expect(level.minMoves).toBe(fewestMoves(level, moveBudget(level)));
    // The way on which it was built leads there as well, though not always the shortest.
    (level.solution as number[]).forEach((turns, cell) => {
      for (let turn = 0; turn < turns; turn++) {
        state = rotateTile(state, Math.floor(cell / level.cols), cell % level.cols)!;
      }
    });
    expect(state.phase).toBe('complete');
  },
);
