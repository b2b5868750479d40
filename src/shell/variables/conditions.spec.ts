/*
 * Runs a table of values and wanted texts through `holds`, three times a row: with `equ` true,
 * false and absent.
 */
import { holds } from './conditions';
import { VarValue } from './variable-values';

describe('a condition', () => {
  it.each<[value: VarValue, wanted: string | number | boolean, holds: boolean]>([
    [true, 'true', true],
    [5, 5, true],
    [5, '5', true],
    ['lake', 'lake', true],
    ['lake', 'Lake', false],
    [null, 'null', true],
    [null, 'true', false],
    [3, '>=3', true],
    [2, '>=3', false],
    [3, '<=3', true],
    [3, '>3', false],
    [2, '<3', true],
    ['12 monkeys', '>11', true],
    [-1, '>-2', true],
    // Without two numbers there is nothing to compare.
    [null, '>=3', false],
    [true, '<3', false],
    ['lake', '>=3', false],
    [3, '>=', false],
  ])('on %s with the value %s is %s', (value, val, expected) => {
    expect(holds({ key: 'x', val, equ: true }, value)).toBe(expected);
    // Turning round also covers rows that cannot be compared: null against `>=3` fails, so with
    // `equ` false the condition holds.
    expect(holds({ key: 'x', val, equ: false }, value)).toBe(!expected);
    expect(holds({ key: 'x', val }, value)).toBe(!expected);
  });
});
