/*
 * Replays a filling found by the search through the rules of the game itself, so that both must
 * agree on which placements are allowed and when a day is full.
 */
import {
  canPlace,
  getShapeCells,
  initializeGameState,
  placePiece,
  RadioScheduleLevel,
} from '../../src/minigames/radio-schedule/rules';
import { waysToFill } from './fill-radio-schedule';
import { compileRadioSchedule, PLANS } from './radio-schedule';

const levels = Object.values(compileRadioSchedule()['radio-schedule.json']).map(document => {
  const { fixed, pieces, ...level } = document as Record<string, string>;
  return { ...level, fixed: JSON.parse(fixed), pieces: JSON.parse(pieces) } as unknown as RadioScheduleLevel;
});

it('has days of every difficulty', () => {
  expect(levels).toHaveLength(20);
  expect([...new Set(levels.map(({ difficulty }) => difficulty))]).toEqual(Object.keys(PLANS));
});

it.each(levels.map(level => [level.name, level] as const))('"%s" can be filled', (_, level) => {
  // Without any way, `way` is undefined and the replay below throws, which fails the test.
  const [way] = waysToFill(level, 1);
  const start = initializeGameState({ ...level, id: 'a' });
  const end = way.reduce((state, { piece, cells }) => {
    expect(state.complete).toBe(false);
    // A shape's first cell need not be its corner: if it lies at 0,1 and the move begins at 2,3,
    // the corner is 2,2.
    const [down, right] = getShapeCells(level.pieces[piece].shape)[0];
    const corner = [cells[0][0] - down, cells[0][1] - right] as const;
    expect(canPlace(state, piece, ...corner)).toBe(true);
    return placePiece(state, piece, ...corner);
  }, start);
  expect(end.complete).toBe(true);
});
