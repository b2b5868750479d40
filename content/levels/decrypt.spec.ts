/*
 * Reads the compiled levels back into the form the game plays and checks their number and names,
 * then plays each one to see that it can be won and does not get stuck.
 */
import { DecryptLevel } from '../../src/minigames/decrypt/rules';
import { rng } from '../../src/minigames/frame/seeds';
import { compileDecrypt } from './decrypt';
import { canBeWon, givesAllItsChips, play } from './play-decrypt';

const levels = Object.entries(compileDecrypt()['decrypt.json']).map(([path, document]) => {
  // Both grids are stored as JSON text inside the document and must be parsed before the rules can
  // use them.
  const { codeWall, dataGrid, ...level } = document as Record<string, unknown>;
  const grids = { codeWall: JSON.parse(codeWall as string), dataGrid: JSON.parse(dataGrid as string) };
  return { ...level, ...grids, id: path.split('/')[1] } as DecryptLevel;
});

it('has a level for each of the 43 systems', () => {
  expect(levels).toHaveLength(43);
  expect(new Set(levels.map(({ name }) => name)).size).toBe(43);
});

it.each(levels.map(level => [level.id, level.name, level] as const))(
  '%s (%s) fits on a phone, can be won within its par, and ends for everybody',
  (_id, _name, level) => {
    expect(level.codeWall.cols).toBeLessThanOrEqual(6);
    expect(canBeWon(level, level.par!)).toBe(true);
    expect(givesAllItsChips(level)).toBe(true);
    // Ten plays with settings from 0 to 0.9; seeds made of level and run let a failure be
    // repeated.
    const ends = Array.from({ length: 10 }, (_, run) => play(level, rng(`${level.id} ${run}`), run / 10, 0.2).end);
    expect(ends).not.toContain('stuck');
  },
);
