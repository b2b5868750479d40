/** Where the cables of a position run, and which pieces of them turn with a tile. */
import type { DeskLook } from '../frame/chosen-look';
import { Cable, PALETTES } from './palette';
import { COLUMN_STEP, OPPOSITE, ROW_STEP, SignalFlowGameState, SignalFlowSide } from './rules';

type Point = readonly [x: number, y: number];
/**
 * A quadratic curve: it starts at the first point, is drawn towards the second and ends at the
 * third.
 */
type Curve = readonly [from: Point, control: Point, to: Point];

export interface CablePiece {
  curve: Curve;
  colours: Cable;
  /** None for a cable without signal. */
  glow: string;
  /** The tile that it turns with; none for one that lies still. */
  cell: number | null;
}

/**
 * Sizes in the pixels of the layout. The board passes its own layout, which has these fields among
 * others.
 */
export interface BoardLayout {
  tileSize: number;
  /** The margin above and below the grid. */
  gridOffsetY: number;
  canvasH: number;
}

const { TOP, BOTTOM } = SignalFlowSide;

/**
 * Goes through the open sides of each tile that is not blocked. A side leads to a plate, meets an
 * open side of its neighbour, or ends loose. Wherever a turning tile is involved, the cable is
 * cut, so that only the part on that tile moves.
 */
export function cablesOf(
  { grid, cols }: SignalFlowGameState,
  look: DeskLook,
  { tileSize, gridOffsetY, canvasH }: BoardLayout,
  turning: ReadonlySet<number>,
): CablePiece[] {
  const palette = PALETTES[look];
  const pieces: CablePiece[] = [];
  const middle = (row: number, col: number): Point => [(col + 0.5) * tileSize, (row + 0.5) * tileSize + gridOffsetY];
  // A piece of a tile at rest gets null, even if the tile at its other end is turning.
  const turningCell = (cell: number) => (turning.has(cell) ? cell : null);

  grid.forEach((line, row) =>
    line.forEach((tile, col) => {
      if (tile.blocked) return;
      const cell = row * cols + col;
      const from = middle(row, col);
      for (const side of tile.sides) {
        // Undefined beyond the rim, also for row or column -1. That is how plates are told from
        // neighbours.
        const neighbour = grid[row + ROW_STEP[side]]?.[col + COLUMN_STEP[side]];
        const isInlet = side === TOP && tile.isSource && !neighbour;
        const isOutlet = side === BOTTOM && tile.isTarget && !neighbour;
        if (isInlet || isOutlet) {
          // Ends at four tenths of the margin from the canvas edge, behind the plate.
          const end: Point = [from[0], isInlet ? 0.4 * gridOffsetY : canvasH - 0.4 * gridOffsetY];
          const edge = isInlet ? gridOffsetY : canvasH - gridOffsetY;
          const active = isInlet ? palette.cableActive : palette.cableTargetActive;
          const style = {
            colours: tile.connected ? active : palette.cable,
            glow: tile.connected ? (isInlet ? palette.cableGlow : palette.targetGlow) : '',
          };
          const curve = curveOf(look, from, end);
          if (!turning.has(cell)) pieces.push({ curve, ...style, cell: null });
          else {
            // The share of the way at which the cable leaves the tile. With tiles of 80 and a
            // margin of 40, an inlet runs from height 80 to 16 and crosses the edge at 40: 40 / 64
            // = 0.625. The control point lies halfway in height, so cutting there hits the edge
            // exactly. The limits keep both pieces from vanishing.
            const at = Math.abs(from[1] - edge) / (Math.abs(from[1] - end[1]) || 1);
            const [inner, outer] = split(curve, Math.min(0.95, Math.max(0.05, at)));
            pieces.push({ curve: inner, ...style, cell }, { curve: outer, ...style, cell: null });
          }
        } else if (neighbour && !neighbour.blocked && neighbour.sides.includes(OPPOSITE[side])) {
          // Both ends know of the cable: the first one draws it.
          const other = cell + ROW_STEP[side] * cols + COLUMN_STEP[side];
          // In 3 columns, cell 4 draws its cables to 5 and 7 and leaves those to 1 and 3 to these
          // cells.
          if (other < cell) continue;
          // Signal on one side is not enough: both tiles must have it. The locked colour also
          // needs both to be locked.
          const isActive = tile.connected && neighbour.connected;
          const idle = tile.locked && neighbour.locked ? palette.cableLocked : palette.cable;
          const style = { colours: isActive ? palette.cableActive : idle, glow: isActive ? palette.cableGlow : '' };
          const curve = curveOf(look, from, middle(row + ROW_STEP[side], col + COLUMN_STEP[side]));
          if (!turning.has(cell) && !turning.has(other)) pieces.push({ curve, ...style, cell: null });
          else {
            // The middles of two tiles are equally far from their common edge, so half the curve
            // belongs to each. If both tiles turn, each takes its own half along.
            const [near, far] = split(curve, 0.5);
            pieces.push({ curve: near, ...style, cell: turningCell(cell) });
            pieces.push({ curve: far, ...style, cell: turningCell(other) });
          }
        } else {
          // A loose end stops short of the tile's edge, which is at 0.5. It stays dark even on a
          // tile with signal.
          const length = 0.38 * tileSize;
          const end: Point = [from[0] + COLUMN_STEP[side] * length, from[1] + ROW_STEP[side] * length];
          const colours = tile.locked ? palette.cableLocked : palette.cable;
          pieces.push({ curve: curveOf(look, from, end), colours, glow: '', cell: turningCell(cell) });
        }
      }
    }),
  );
  return pieces;
}

/**
 * Paints from back to front: the glow if there is one, the widest stroke as shadow, a narrower
 * body and a thin highlight. Each later stroke leaves the rim of the one before visible.
 */
export function strokeCable(
  brush: CanvasRenderingContext2D,
  look: DeskLook,
  { curve, colours, glow }: CablePiece,
  width: number,
  boost: number,
): void {
  const isRadio = look === 'radio';
  const stroke = ([from, control, to]: Curve, style: string, thick: number) => {
    brush.strokeStyle = style;
    brush.lineWidth = thick;
    brush.beginPath();
    brush.moveTo(...from);
    brush.quadraticCurveTo(...control, ...to);
    brush.stroke();
  };
  brush.lineCap = 'round';
  // The shadow settings are saved and restored, or the strokes that follow would glow too. The
  // boost widens only the blur: at 1 it is twice as wide.
  if (glow) {
    brush.save();
    brush.shadowColor = glow;
    // Shadows know nothing of the pixel ratio.
    brush.shadowBlur = width * (isRadio ? 3 : 3.2) * (1 + boost) * (brush.getTransform().a || 1);
    stroke(curve, glow, width * (isRadio ? 0.9 : 0.8));
    brush.restore();
  }
  stroke(curve, colours.shadow, width);
  stroke(curve, colours.body, width * (isRadio ? 0.7 : 0.62));
  // The highlight is at least one unit thick, so that it does not disappear on small tiles.
  if (!isRadio) return stroke(curve, colours.highlight, Math.max(1, 0.24 * width));
  const [from, [x, y], to] = curve;
  // Only the control point moves, upwards for a level cable and to the left for an upright one.
  // The highlight thus bends off the middle but meets the cable at both ends.
  const sheen: Point = isLevel(from, to) ? [x, y - 0.12 * width] : [x - 0.12 * width, y];
  stroke([from, sheen, to], colours.highlight, Math.max(1, 0.2 * width));
}

/** On the patch panel cables sag; on the board they are straight. */
function curveOf(look: DeskLook, from: Point, to: Point): Curve {
  const [x, y] = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2];
  if (look === 'hack') return [from, [x, y], to];
  // The control point is moved by 0.16 of the length, and the curve itself by half of that: a
  // cable of 80 has its control point 12.8 off and sags by 6.4.
  const sag = 0.16 * Math.hypot(to[0] - from[0], to[1] - from[1]);
  return [from, isLevel(from, to) ? [x, y + sag] : [x + sag, y], to];
}

/**
 * An exact diagonal counts as level.
 */
const isLevel = (from: Point, to: Point) => Math.abs(to[0] - from[0]) >= Math.abs(to[1] - from[1]);

/**
 * Divides the curve by repeated interpolation (de Casteljau). The two pieces together trace the
 * same line as the whole and share the point in the middle, so a cut cable shows no step while its
 * tile is at rest.
 */
function split([from, control, to]: Curve, at: number): readonly [Curve, Curve] {
  const between = (one: Point, other: Point): Point => [
    one[0] + (other[0] - one[0]) * at,
    one[1] + (other[1] - one[1]) * at,
  ];
  const [first, second] = [between(from, control), between(control, to)];
  const middle = between(first, second);
  return [
    [from, first, middle],
    [middle, second, to],
  ];
}
