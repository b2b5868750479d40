/*
 * Renders the grid, a single chip and the bar of helpers, each by itself, and checks what they
 * show, say and emit. Grids come from the real rules, so ids and hidden or locked states are those
 * of the game. Vibration is replaced by a spy, whose calls count the taps that were accepted.
 */
import { TestBed } from '@angular/core/testing';
import { VibrationService } from '../../shell/vibration';
import { openScreen } from '../../testing/screen';
import { vi } from 'vitest';
import { DataCoreComponent } from './data-core';
import { DataGridComponent } from './data-grid';
import { PowerUpBarComponent } from './power-up-bar';
import { initializeGameState, PieceType } from './rules';

/**
 * The wall of one cell only completes the level; the grid is all that is returned.
 */
function aGrid(...rows: PieceType[][]) {
  const pieces = rows.map(row => row.map(type => ({ color: 'red' as const, type })));
  const codeWall = { cols: 1, pattern: [['red' as const]] };
  return initializeGameState({ id: 'a', order: 1, bufferSize: 1, codeWall, dataGrid: { pieces } }).dataGrid;
}

/**
 * Chips are pressed with pointerdown, whereas the helpers further down are clicked.
 */
const press = (element: Element) => element.dispatchEvent(new Event('pointerdown'));

it('answers only where a chip can be reached, and hides what is not revealed', async () => {
  const impact = vi.spyOn(TestBed.inject(VibrationService), 'impact').mockResolvedValue();
  const grid = aGrid(['normal', 'stealth'], ['key', 'encrypted']);
  const screen = await openScreen(DataGridComponent, { grid, colorblindMode: true });
  const tapped: string[] = [];
  screen.page.pieceTapped.subscribe(({ id }) => tapped.push(id));

  const chips = screen.all('button');
  expect(chips.map(chip => chip.ariaLabel ?? chip.getAttribute('aria-label'))).toEqual([
    'red',
    'hidden',
    'red',
    'red, locked',
  ]);
  // Ids name the column before the row: the third chip, in row 1 and column 0, is core_0_1 and
  // reads 0001.
  expect(chips.map(chip => chip.textContent.replace(/\s/g, ''))).toEqual(['E8-0000#', '?', 'E8-0001#', 'E8-0011#']);
  chips.forEach(press);
  // All four are pressed, but only the top row answers, the hidden chip included.
  expect([tapped, impact.mock.calls.length]).toEqual([['core_0_0', 'core_1_0'], 2]);
});

// Thirds are rounded up: 2 of 4 cells make 1.5 and light two.
it.each([
  [0, 0],
  [1, 1],
  [2, 2],
  [3, 3],
  [4, 3],
])('lights up a knob by thirds: %i of 4 cells are %i', async (fillCount, thirds) => {
  const core = aGrid(['normal'])[0][0];
  const inputs = { core, fillCount, fillTarget: 4, theme: 'radio', compact: true };
  const screen = await openScreen(DataCoreComponent, inputs);
  expect(screen.all('.sector')[0].style.strokeDasharray).toBe(`${thirds} 3`);
});

it('offers the helpers that are left', async () => {
  const powerUps = [
    { type: 'virus', count: 1 },
    { type: 'debug', count: 0 },
  ];
  const screen = await openScreen(PowerUpBarComponent, { powerUps, theme: 'radio' });
  const used: string[] = [];
  screen.page.powerUpUsed.subscribe(type => used.push(type));
  screen.all('button').forEach(button => button.click());
  // Both buttons are clicked, yet the helper with none left emits nothing.
  expect([screen.text(), used]).toEqual(['x1SWEEPx0SCAN', ['virus']]);
});
