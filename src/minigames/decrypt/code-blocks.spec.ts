/*
 * Drives CodeBlocks by hand, with walls made by the rules and times passed in as numbers, so that
 * no canvas or clock is needed. One run follows a cell from its marking through the loss of its
 * digits to the fall of its column, and the other gathers the places where digits flicker.
 */
import { Block, CodeBlocks } from './code-blocks';
import { CodeCell, CoreColor, initializeGameState, markConsumingBatch, removeCellsAndGravity } from './rules';

const COLORS: Readonly<Record<string, CoreColor>> = { r: 'red', g: 'green' };

/**
 * A sign that COLORS lacks, such as the dot, becomes a gap in the wall.
 */
function aWall(...rows: string[]) {
  const pattern = rows.map(row => [...row].map(sign => COLORS[sign] ?? null));
  const pieces = [[{ color: 'red' as const }]];
  return initializeGameState({
    id: 'a',
    order: 1,
    bufferSize: 1,
    codeWall: { cols: rows[0].length, pattern },
    dataGrid: { pieces },
  });
}

const show = (blocks: CodeBlocks, codeWall: readonly (readonly (CodeCell | null)[])[], now: number) =>
  blocks.show(codeWall, { symbols: false, moves: true, now });
const gaps = ({ signs }: Block) => signs.filter(sign => sign === ' ').length;

it('dissolves a marked cell digit by digit, and lets what stood above fall', () => {
  const blocks = new CodeBlocks(8);
  const start = aWall('r.', 'gg', 'rg');
  show(blocks, start.codeWall, 0);

  const marked = markConsumingBatch(start, [{ row: 2, col: 0 }]);
  show(blocks, marked.codeWall, 1_000);
  const dissolving = [...blocks.all].find(({ dissolve }) => dissolve)!;
  blocks.dissolve(1_275);
  // A block holds 8 × 5 = 40 digits, and 275 of 550 ms have passed, so 20 are gone.
  expect(gaps(dissolving)).toBe(20);
  // Whatever else changes meanwhile, it goes on from there.
  show(blocks, markConsumingBatch(marked, []).codeWall, 1_300);
  blocks.dissolve(1_550);
  expect([...blocks.all].map(gaps).filter(Boolean)).toEqual([40]);

  const left = removeCellsAndGravity(marked, [{ row: 2, col: 0 }]);
  show(blocks, left.codeWall, 2_000);
  // Blocks come row by row: those of column 0 have dropped one step of 56 pixels, those of column
  // 1 stay.
  expect([...blocks.all].map(({ fall }) => fall)).toEqual([-56, 0, -56, 0]);
  // Halfway through the 200 ms, 1 - 0.5 × 1.5 = 0.25 is left.
  expect([2_000, 2_100, 2_200].map(now => blocks.fallAhead(now))).toEqual([1, 0.25, 0]);
  // The next batch begins while they still fall.
  show(blocks, markConsumingBatch(left, [{ row: 2, col: 1 }]).codeWall, 2_060);
  expect([...blocks.all].map(({ fall }) => fall)).toEqual([-56, 0, -56, 0]);
});

it('flickers only near the floor, and not where a cell dissolves', () => {
  const blocks = new CodeBlocks(8);
  const wall = aWall('r', 'r', 'r', 'r', 'r', 'r');
  show(blocks, markConsumingBatch(wall, [{ row: 5, col: 0 }]).codeWall, 0);
  const changes = Array.from({ length: 50 }, () => blocks.flicker()).flat();
  // The last four of six rows begin at y = 4 + 2 × 56 = 116; the lowest, at 284, is dissolving.
  expect(new Set(changes.map(({ block }) => block.y))).toEqual(new Set([116, 172, 228]));
});
