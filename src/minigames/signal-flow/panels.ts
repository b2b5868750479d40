/** The faces of the tiles, with their screws. */
import type { DeskLook } from '../frame/chosen-look';
import { PALETTES } from './palette';
import { SignalFlowTileState } from './rules';

type Brush = CanvasRenderingContext2D;

/**
 * Draws the face of one tile, with x and y as its top left corner, unlike drawNode, which takes
 * the centre.
 */
export function drawPanel(
  brush: Brush,
  look: DeskLook,
  x: number,
  y: number,
  size: number,
  tile: SignalFlowTileState,
): void {
  // The gap around the face is 4% of the tile, but at least 1. A tile of 100 gets a face of 92 by
  // 92 that starts at 4.
  const inset = Math.max(1, 0.04 * size);
  const box = [x + inset, y + inset, size - 2 * inset, size - 2 * inset] as const;
  if (look === 'radio') drawMetal(brush, x, y, size, inset, box, tile);
  else drawBoard(brush, x, y, size, box, tile);
}

/**
 * The order matches the arguments of fillRect, strokeRect and roundRect, so a box can be spread
 * into them.
 */
type Box = readonly [x: number, y: number, width: number, height: number];

/**
 * Metal face of the radio look. Dead and locked tiles get four screws, empty ones two, and a tile
 * with a cable that can be turned gets none.
 */
function drawMetal(
  brush: Brush,
  x: number,
  y: number,
  size: number,
  inset: number,
  box: Box,
  tile: SignalFlowTileState,
): void {
  const { blocked, blockedEdge, tileBevel, tileLocked, tile: face, tileLockedEdge, tileEdge } = PALETTES.radio;
  // Places screws at a fraction of the tile in from the edge of the face. For size 100, inset 4
  // and at 0.16 they sit at 20 and 80. With 'some', just the top left and bottom right ones are
  // drawn.
  const corners = (radius: number, at: number, only?: 'some') => {
    const [near, far] = [inset + at * size, size - inset - at * size];
    drawScrew(brush, x + near, y + near, radius);
    drawScrew(brush, x + far, y + far, radius);
    if (only) return;
    drawScrew(brush, x + far, y + near, radius);
    drawScrew(brush, x + near, y + far, radius);
  };
  if (tile.blocked) {
    roundBox(brush, box, 2, blocked, blockedEdge, 1);
    corners(Math.max(2, 0.055 * size), 0.16);
    return;
  }
  brush.fillStyle = tileBevel;
  brush.fillRect(...box);
  brush.fillStyle = tile.locked ? tileLocked : face;
  // One unit narrower and lower than the bevel beneath, which stays visible as a strip along the
  // right and the bottom.
  brush.fillRect(box[0], box[1], box[2] - 1, box[3] - 1);
  brush.strokeStyle = tile.locked ? tileLockedEdge : tileEdge;
  brush.lineWidth = 0.5;
  brush.strokeRect(...box);
  if (tile.locked) corners(Math.max(2, 0.05 * size), 0.13);
  else if (!tile.sides.length) corners(Math.max(1.5, 0.04 * size), 0.15, 'some');
}

/**
 * Circuit board face of the hack look: stripes mark a dead tile, brackets a locked one and a faint
 * cross an empty one.
 */
function drawBoard(brush: Brush, x: number, y: number, size: number, box: Box, tile: SignalFlowTileState): void {
  const { blocked, tileLocked, tile: face, tileLockedEdge, tileEdge } = PALETTES.hack;
  const [left, top, width, height] = box;
  if (tile.blocked) {
    brush.save();
    brush.beginPath();
    brush.roundRect(left, top, width, height, 1);
    brush.fillStyle = blocked;
    brush.fill();
    // The stripes below run past the face on both sides, so they are cut to its outline.
    brush.clip();
    brush.strokeStyle = 'rgba(255, 74, 96, 0.12)';
    brush.lineWidth = 1.5;
    brush.beginPath();
    // Each stripe climbs from the bottom edge to the top and moves right by the full height.
    // Starting at -height therefore fills the top left corner too. At size 100 the step is 22 and
    // nine stripes are drawn, from -92 to 84.
    for (let at = -height; at < width; at += Math.max(6, 0.22 * size)) {
      brush.moveTo(left + at, top + height);
      brush.lineTo(left + at + height, top);
    }
    brush.stroke();
    // Lifts the clip before the edge is stroked; otherwise the outer half of that line would be
    // cut off.
    brush.restore();
    brush.strokeStyle = 'rgba(255, 74, 96, 0.25)';
    brush.lineWidth = 1;
    brush.strokeRect(left, top, width, height);
    return;
  }
  roundBox(
    brush,
    box,
    1,
    tile.locked ? tileLocked : face,
    tile.locked ? tileLockedEdge : tileEdge,
    tile.locked ? 1 : 0.5,
  );
  if (tile.locked) {
    brush.strokeStyle = 'rgba(255, 74, 96, 0.6)';
    brush.lineWidth = 1.2;
    brush.lineCap = 'square';
    drawBrackets(brush, x + size / 2, y + size / 2, width / 2 - 2, Math.max(3, 0.14 * size));
  } else if (!tile.sides.length) {
    const [cx, cy, arm] = [x + size / 2, y + size / 2, Math.max(2, 0.08 * size)];
    brush.strokeStyle = 'rgba(45, 255, 126, 0.1)';
    brush.lineWidth = 1;
    brush.beginPath();
    brush.moveTo(cx - arm, cy);
    brush.lineTo(cx + arm, cy);
    brush.moveTo(cx, cy - arm);
    brush.lineTo(cx, cy + arm);
    brush.stroke();
  }
}

/** Four corners of a square that are bent inwards. */
export function drawBrackets(brush: Brush, cx: number, cy: number, reach: number, arm: number): void {
  brush.beginPath();
  for (const x of [-1, 1]) {
    for (const y of [-1, 1]) {
      // Each corner begins with its own moveTo, so the four stay separate strokes of one path. The
      // signs x and y mirror the same bend into each corner. Colour, width and line ends come from
      // the caller.
      brush.moveTo(cx + x * (reach - arm), cy + y * reach);
      brush.lineTo(cx + x * reach, cy + y * reach);
      brush.lineTo(cx + x * reach, cy + y * (reach - arm));
    }
  }
  brush.stroke();
}

/**
 * Fills before it strokes, because the line is centred on the outline and a later fill would cover
 * its inner half.
 */
function roundBox(brush: Brush, box: Box, radius: number, fill: string, edge: string, width: number): void {
  brush.beginPath();
  brush.roundRect(...box, radius);
  brush.fillStyle = fill;
  brush.fill();
  brush.strokeStyle = edge;
  brush.lineWidth = width;
  brush.stroke();
}

/**
 * Builds a cross-head screw from the back to the front: shadow, dark rim, shaded cap, sheen,
 * slots.
 */
function drawScrew(brush: Brush, x: number, y: number, r: number): void {
  disc(brush, x, y + 1, r + 0.5, 'rgba(0,0,0,0.4)');
  disc(brush, x, y, r, '#222420');
  const cap = brush.createLinearGradient(0, y - r, 0, y + r);
  cap.addColorStop(0, '#5a5850');
  cap.addColorStop(0.35, '#48463e');
  cap.addColorStop(1, '#2e2c28');
  disc(brush, x, y, 0.88 * r, cap);
  // The sheen starts a quarter radius up and to the left of the centre, so the light seems to fall
  // from there.
  const sheen = brush.createRadialGradient(x - 0.25 * r, y - 0.25 * r, 0, x - 0.25 * r, y - 0.25 * r, 0.9 * r);
  sheen.addColorStop(0, 'rgba(255,255,220,0.22)');
  sheen.addColorStop(0.5, 'rgba(255,255,220,0.05)');
  sheen.addColorStop(1, 'rgba(255,255,220,0)');
  disc(brush, x, y, 0.88 * r, sheen);
  brush.strokeStyle = 'rgba(0,0,0,0.5)';
  brush.lineWidth = Math.max(1, 0.22 * r);
  brush.lineCap = 'round';
  brush.beginPath();
  brush.moveTo(x - 0.42 * r, y);
  brush.lineTo(x + 0.42 * r, y);
  brush.moveTo(x, y - 0.42 * r);
  brush.lineTo(x, y + 0.42 * r);
  brush.stroke();
}

/**
 * Fills a circle and leaves its own style and path on the brush, so a caller must set its
 * fillStyle again afterwards. A negative radius is raised to 0, since arc() would throw on it.
 */
export function disc(brush: Brush, x: number, y: number, radius: number, style: string | CanvasGradient): void {
  brush.fillStyle = style;
  brush.beginPath();
  brush.arc(x, y, Math.max(0, radius), 0, 2 * Math.PI);
  brush.fill();
}
