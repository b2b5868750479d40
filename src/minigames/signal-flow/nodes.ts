/** What stands in the middle of a tile: a knob or a chip that points along its cable, or the splice of a locked one. */
import type { DeskLook } from '../frame/chosen-look';
import { PALETTES } from './palette';
import { disc, drawBrackets } from './panels';
import { SignalFlowSide, SignalFlowTileState } from './rules';

type Brush = CanvasRenderingContext2D;
type Kind = 'source' | 'target' | 'other';

const { TOP, LEFT, BOTTOM } = SignalFlowSide;
const TURN = 2 * Math.PI;

/** The main side of a cable. */
export function pointerFor(sides: readonly SignalFlowSide[]): SignalFlowSide {
  // A dead end points to its one open side.
  if (sides.length === 1) return sides[0];
  if (sides.length === 2) {
    // A corner points to the side from which one clockwise step leads to its other side, so the
    // pointer turns along with the tile. The smaller number is that side except for TOP and LEFT,
    // where the count wraps from 3 to 0: [2, 3] gives 2, but [0, 3] gives 3. A straight cable has
    // no wrap and gives TOP or RIGHT.
    return sides.includes(TOP) && sides.includes(LEFT) ? LEFT : (Math.min(...sides) as SignalFlowSide);
  }
  // Points away from the closed side. All four sides add up to 6, so with side m closed the sum is
  // 6 - m and the result is (2 + m) % 4, the side opposite m. For [0, 1, 2] that is (8 - 3) % 4 =
  // 1, RIGHT, with LEFT closed.
  if (sides.length === 3) return ((8 - sides.reduce((sum: number, side) => sum + side, 0)) % 4) as SignalFlowSide;
  return TOP;
}

/**
 * Draws the middle of one tile, with x and y as its centre. Dead and empty tiles get nothing. The
 * check for a lock comes before the kind, so a locked source or target shows a plain splice
 * without halo or pointer.
 */
export function drawNode(
  brush: Brush,
  look: DeskLook,
  x: number,
  y: number,
  size: number,
  tile: SignalFlowTileState,
): void {
  if (tile.blocked || !tile.sides.length) return;
  if (tile.locked) return drawSplice(brush, look, x, y, 0.06 * size, tile.connected);
  const kind: Kind = tile.isSource ? 'source' : tile.isTarget ? 'target' : 'other';
  // A source is lit even when no signal enters its cable. A target needs the signal and an opening
  // below, the same condition by which checkFlow counts it as fed; any other tile just needs the
  // signal.
  const isLit = {
    source: true,
    target: tile.connected && tile.sides.includes(BOTTOM),
    other: tile.connected,
  }[kind];
  // Sides count clockwise from the top, while canvas angles run clockwise from the right, hence
  // the quarter turn taken off. RIGHT (1) becomes 0 and TOP (0) becomes -π/2.
  const angle = (pointerFor(tile.sides) * Math.PI) / 2 - Math.PI / 2;
  const reach = 0.22 * size * (kind === 'other' ? 1 : 1.15);
  // The halo goes first, so that the knob or chip covers its middle and just the glow shows around
  // it.
  if (isLit && kind !== 'other') drawHalo(brush, x, y, reach, PALETTES[look][`${kind}Glow`]);
  if (look === 'radio') drawKnob(brush, x, y, reach, angle, kind, isLit);
  else drawChip(brush, x, y, reach, angle, kind, isLit);
}

/**
 * Paints a blurred disc. The saved state keeps the shadow from sticking to whatever is drawn next.
 */
function drawHalo(brush: Brush, x: number, y: number, reach: number, colour: string): void {
  brush.save();
  brush.shadowColor = colour;
  // Canvas shadows ignore the transform, so the blur is multiplied by the horizontal scale: 18
  // becomes 36 on a canvas scaled by 2. A scale of 0 falls back to 1.
  brush.shadowBlur = 18 * (brush.getTransform().a || 1);
  disc(brush, x, y, reach, colour);
  brush.restore();
}

/** Cap from top to bottom, and the base under it. */
const KNOBS: Readonly<Record<Kind, Record<'lit' | 'dark', readonly [string, string, string, string]>>> = {
  source: { lit: ['#e8a838', '#d89020', '#a06808', '#805008'], dark: ['#987838', '#886830', '#604818', '#483010'] },
  target: { lit: ['#58c080', '#40a868', '#28784a', '#1a5030'], dark: ['#508858', '#406848', '#2a4830', '#1a3020'] },
  other: { lit: ['#d0c8b8', '#b8b0a0', '#908878', '#787068'], dark: ['#686860', '#585850', '#3a3a34', '#2a2a28'] },
};

/**
 * Builds the knob from the back to the front: shadow, dark ring, base, ribbed rim, cap, pointer.
 * Each layer covers part of the one before, so the order matters.
 */
function drawKnob(brush: Brush, x: number, y: number, r: number, angle: number, kind: Kind, isLit: boolean): void {
  const [top, middle, bottom, base] = KNOBS[kind][isLit ? 'lit' : 'dark'];
  disc(brush, x, y + 1.5, r + 1, 'rgba(0,0,0,0.45)');
  disc(brush, x, y, r + 2, '#111310');
  disc(brush, x, y, r, base);
  const ticks = Math.max(20, Math.floor(1.5 * r));
  brush.lineCap = 'butt';
  // Each rib takes 40% of its share of the rim. With r = 22 there are 33 ribs, each about 1.7
  // wide.
  brush.lineWidth = Math.max(1, (0.4 * TURN * r) / ticks);
  for (let tick = 0; tick < ticks; tick++) {
    brush.strokeStyle = tick % 2 ? 'rgba(0,0,0,0.25)' : 'rgba(255,255,240,0.1)';
    // The ribs run from 0.85 r to r, outside the cap of 0.8 r that is drawn next.
    spoke(brush, x, y, (tick / ticks) * TURN, 0.85 * r, r);
  }
  const cap = 0.8 * r;
  const shade = brush.createLinearGradient(0, y - cap, 0, y + cap);
  shade.addColorStop(0, top);
  shade.addColorStop(0.45, middle);
  shade.addColorStop(1, bottom);
  disc(brush, x, y, cap, shade);
  brush.strokeStyle = 'rgba(255,255,240,0.12)';
  brush.lineWidth = 0.8;
  brush.beginPath();
  // Canvas angles grow clockwise, so this arc passes over the top of the cap as a thin highlight.
  // The radius is held at 0 or more because arc() throws on a negative one.
  brush.arc(x, y, Math.max(0, cap - 1), 1.1 * Math.PI, 1.9 * Math.PI);
  brush.stroke();

  brush.lineCap = 'round';
  brush.strokeStyle = 'rgba(0,0,0,0.4)';
  brush.lineWidth = Math.max(3, 0.16 * r);
  // The pointer is drawn twice: first wider, dark and shifted by half a unit as its shadow, then
  // in its own colour on top.
  spoke(brush, x + 0.5, y + 0.5, angle, 0.15 * cap, 0.88 * cap);
  brush.strokeStyle = isLit ? '#ffffff' : '#a0a098';
  brush.lineWidth = Math.max(2.5, 0.13 * r);
  spoke(brush, x, y, angle, 0.15 * cap, 0.88 * cap);
  disc(brush, x, y, 0.1 * r, bottom);
}

/**
 * Here lit is the fill of a chip that is lit, and arrow the colour of the arrow on one that is
 * not. Edge, pads and heart use bright or dim.
 */
const CHIPS: Readonly<Record<Kind, { bright: string; dim: string; lit: string; arrow: string }>> = {
  source: { bright: '#26d7ff', dim: '#14607a', lit: '#04222c', arrow: '#4d8fa0' },
  target: { bright: '#2dff7e', dim: '#1a7c48', lit: '#052712', arrow: '#57906c' },
  other: { bright: '#2dff7e', dim: '#1d5c36', lit: '#07230f', arrow: '#57906c' },
};

function drawChip(brush: Brush, x: number, y: number, c: number, angle: number, kind: Kind, isLit: boolean): void {
  const { bright, dim, lit, arrow } = CHIPS[kind];
  const edge = isLit ? bright : dim;
  const radius = Math.max(1.5, 0.12 * c);
  // Sets the path without painting it; the caller fills or strokes. A path outlives a fill, which
  // is why the outline below can stroke the same square again.
  const square = (half: number, down = 0, corner = radius) => {
    brush.beginPath();
    brush.roundRect(x - half, y - half + down, 2 * half, 2 * half, corner);
  };
  brush.fillStyle = 'rgba(0,0,0,0.5)';
  square(c, 1.5);
  brush.fill();
  brush.fillStyle = isLit ? lit : '#060f0a';
  square(c);
  brush.fill();
  brush.strokeStyle = edge;
  brush.lineWidth = isLit ? 1.6 : 1;
  brush.stroke();

  const pad = Math.max(1.5, 0.2 * c);
  brush.fillStyle = edge;
  // This transparency holds for the pads and the extra frames of sources and targets, until it is
  // set back to 1 ahead of the arrow.
  brush.globalAlpha = isLit ? 0.8 : 0.45;
  for (const px of [-0.62, 0.62]) {
    for (const py of [-0.62, 0.62]) brush.fillRect(x + px * c - pad / 2, y + py * c - pad / 2, pad, pad);
  }
  if (kind === 'source') {
    brush.globalAlpha = isLit ? 0.6 : 0.35;
    brush.lineWidth = 0.8;
    square(c + 3, 0, radius + 1);
    brush.stroke();
  }
  if (kind === 'target') {
    brush.globalAlpha = isLit ? 0.9 : 0.5;
    brush.lineWidth = isLit ? 1.4 : 1;
    // The brackets take the edge colour that was set as strokeStyle for the outline.
    drawBrackets(brush, x, y, c + 3.5, 0.5 * c);
  }
  brush.globalAlpha = 1;

  const head = Math.max(2.5, 0.3 * c);
  brush.save();
  brush.translate(x, y);
  // The arrow is laid out pointing right and turned about the centre. With c = 20 its tip lies at
  // 13.6 and its barbs 6 further back.
  brush.rotate(angle);
  brush.strokeStyle = isLit ? '#f2fff7' : arrow;
  brush.lineWidth = Math.max(1.5, 0.14 * c);
  brush.lineCap = brush.lineJoin = 'round';
  brush.beginPath();
  brush.moveTo(0.1 * c, 0);
  brush.lineTo(0.68 * c, 0);
  brush.moveTo(0.68 * c - head, -0.6 * head);
  brush.lineTo(0.68 * c, 0);
  brush.lineTo(0.68 * c - head, 0.6 * head);
  brush.stroke();
  brush.restore();
  // Drawn after restore(), so this small square stays upright whichever way the arrow points, and
  // covers the arrow's inner end.
  const heart = Math.max(1.5, 0.16 * c);
  brush.fillStyle = edge;
  brush.fillRect(x - heart / 2, y - heart / 2, heart, heart);
}

/**
 * Draws the small mark of a locked tile, where n is the radius or half the width. It has no
 * direction, since the tile cannot be turned.
 */
function drawSplice(brush: Brush, look: DeskLook, x: number, y: number, n: number, isLit: boolean): void {
  if (look === 'radio') {
    disc(brush, x, y, n, isLit ? '#a09060' : '#4a4a44');
    disc(brush, x - 0.2 * n, y - 0.2 * n, 0.35 * n, 'rgba(255,255,240,0.12)');
    return;
  }
  // Keeps the mark visible on small tiles: at size 40 the 2.4 passed in becomes 2.5.
  const half = Math.max(2.5, n);
  brush.beginPath();
  brush.roundRect(x - half, y - half, 2 * half, 2 * half, 1);
  brush.fillStyle = isLit ? '#2dff7e' : '#12100e';
  brush.fill();
  brush.strokeStyle = isLit ? '#ccffe0' : 'rgba(255, 74, 96, 0.55)';
  brush.lineWidth = 1;
  brush.stroke();
}

/**
 * Strokes a line outwards from the centre between two distances. Colour, width and line ends are
 * whatever the caller has set on the brush.
 */
function spoke(brush: Brush, x: number, y: number, angle: number, from: number, to: number): void {
  brush.beginPath();
  brush.moveTo(x + from * Math.cos(angle), y + from * Math.sin(angle));
  brush.lineTo(x + to * Math.cos(angle), y + to * Math.sin(angle));
  brush.stroke();
}
