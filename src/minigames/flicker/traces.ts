/** Paints what lies on the screen of flicker: the symbol, its zones, the player's ink, and how well it was traced. */
import type { Layer } from './layer';
import type { Zone } from './pen';
import type { FlickerScene, Motion } from './screen';
import type { Mark } from './stroke-tracer';
import { SYMBOLS } from './symbols';

/** When each point was drawn, in milliseconds. */
export type InkPoint = readonly [x: number, y: number, at: number];
export type InkStroke = readonly InkPoint[];
/** Knows how far each stroke was drawn on it. */
export type InkLayer = Layer<Map<InkStroke, number>>;

/** The symbol, without a glow. */
export function drawTarget(scene: FlickerScene, opacity: number): void {
  strokeTarget(scene, scene.brush, `rgb(226 244 234 / ${opacity})`);
}

/** In a flash it glows, and its colours lie side by side, as an old tube shows them. */
export function flashTarget(scene: FlickerScene, { chance }: Motion): void {
  const { brush: screen, S, OY, params, layers } = scene;
  const apart = 1.5 + 1.5 * chance();
  strokeTarget(scene, screen, 'rgb(200 40 40 / 35%)', 1, apart);
  strokeTarget(scene, screen, 'rgb(80 200 220 / 30%)', 1, -apart);
  layers.target.show(screen, `${params.symbol} ${S} ${OY}`, brush => {
    strokeTarget(scene, brush, 'rgb(143 214 184 / 12%)', 3.2);
    // Blurs are measured in the canvas's own pixels.
    brush.shadowBlur = 22 * brush.getTransform().a;
    brush.shadowColor = 'rgb(143 214 184 / 95%)';
    strokeTarget(scene, brush, 'rgb(226 244 234 / 95%)');
    brush.shadowBlur = 0;
  });
}

function strokeTarget(
  { S, OX, OY, params }: FlickerScene,
  brush: CanvasRenderingContext2D,
  colour: string,
  width = 1,
  shift = 0,
): void {
  brush.save();
  brush.lineCap = brush.lineJoin = 'round';
  brush.lineWidth = width * Math.max(3, 0.02 * S);
  brush.strokeStyle = colour;
  brush.beginPath();
  for (const path of SYMBOLS[params.symbol].paths) {
    path.forEach(([x, y], i) => {
      if (i) brush.lineTo(OX + x * S + shift, OY + y * S);
      else brush.moveTo(OX + x * S + shift, OY + y * S);
    });
  }
  brush.stroke();
  brush.restore();
}

const BRIGHT_ZONE = {
  fill: ['rgb(10 4 3 / 95%)', 'rgb(60 14 8 / 85%)', 'rgb(170 52 24 / 55%)'],
  edge: 'rgb(224 96 46 / 85%)',
  glow: 10,
  emberPixels: 70,
  ember: 0.7,
};
const DIM_ZONE: typeof BRIGHT_ZONE = {
  fill: ['rgb(10 4 3 / 55%)', 'rgb(40 10 6 / 35%)', 'rgb(120 36 18 / 20%)'],
  edge: 'rgb(224 96 46 / 30%)',
  glow: 4,
  emberPixels: 160,
  ember: 0.25,
};

/** They smoulder, and their edges waver in the heat. */
export function drawZones(scene: FlickerScene, { time, chance }: Motion, isBright: boolean): void {
  const { brush, S, OX, OY } = scene;
  const look = isBright ? BRIGHT_ZONE : DIM_ZONE;
  scene.zones.forEach((zone, n) => {
    const [x, y, w, h] = [OX + zone[0] * S, OY + zone[1] * S, zone[2] * S, zone[3] * S];
    const outline = new Path2D();
    for (let k = 0; k <= 22; k++) {
      const [px, py] = border(zone, k / 22);
      const off = 1.6 * Math.sin(2.7 * k + 5 * n + 0.003 * time);
      outline.lineTo(OX + px * S + off, OY + py * S - off);
    }
    outline.closePath();

    const fill = brush.createRadialGradient(x + w / 2, y + h / 2, 1, x + w / 2, y + h / 2, 0.75 * Math.max(w, h));
    [0, 0.6, 1].forEach((at, i) => fill.addColorStop(at, look.fill[i]));
    brush.save();
    brush.fillStyle = fill;
    brush.fill(outline);
    brush.lineWidth = 1.2;
    brush.strokeStyle = look.edge;
    brush.shadowBlur = look.glow * brush.getTransform().a;
    brush.shadowColor = 'rgb(224 96 46)';
    brush.stroke(outline);

    brush.shadowBlur = 0;
    brush.clip(outline);
    for (let embers = Math.floor((w * h) / look.emberPixels); embers > 0; embers--) {
      const size = 1 + 1.5 * chance();
      brush.fillStyle = `rgb(255 ${120 + Math.floor(90 * chance())} 60 / ${look.ember * chance()})`;
      brush.fillRect(x + w * chance(), y + h * chance(), size, size);
    }
    brush.restore();
  });
}

/** A point at a part of the way around, clockwise from the upper left corner. */
function border([x, y, width, height]: Zone, part: number): [x: number, y: number] {
  const side = Math.min(3, Math.floor(4 * part));
  const along = 4 * part - side;
  const [across, down] = [
    [along, 0],
    [1, along],
    [1 - along, 1],
    [0, 1 - along],
  ][side];
  return [x + width * across, y + height * down];
}

/** Lines that are about as faded are drawn as one. */
const FADE_STEPS = 24;

const INK = [
  { colour: '201 150 80', opacity: 0.16, width: 3 },
  { colour: '239 227 200', opacity: 0.92, width: 1 },
];

/** Ink glows warm. On harder levels it fades from the moment it is drawn. */
export function drawInk(scene: FlickerScene, time: number): void {
  const { brush, S, strokes, params, layers } = scene;
  if (!strokes.length) return;
  INK.forEach(({ colour, opacity, width }, i) => {
    const lineWidth = width * Math.max(2.5, 0.012 * S);
    if (!params.fadeMs) {
      const pen = Object.assign(layers.ink[i].brushFor(brush), { lineWidth, strokeStyle: `rgb(${colour})` });
      addInk(scene, pen, layers.ink[i]);
      return layers.ink[i].layOn(brush, opacity);
    }
    brush.save();
    brush.lineWidth = lineWidth;
    brush.lineJoin = 'round';
    // Where faded pieces meet, round ends would lie on each other and show as beads.
    brush.lineCap = 'butt';
    for (const stroke of strokes) strokeInk(scene, stroke, time, strength => `rgb(${colour} / ${opacity * strength})`);
    brush.restore();
  });
}

/** Ink that stays is drawn once: each picture adds what the finger has drawn since the last one. */
function addInk({ S, OX, OY, strokes }: FlickerScene, pen: CanvasRenderingContext2D, layer: InkLayer): void {
  const drawn = (layer.content ??= new Map<InkStroke, number>());
  if ([...drawn.keys()].some(stroke => !strokes.includes(stroke))) {
    layer.wipe();
    drawn.clear();
  }
  pen.lineCap = pen.lineJoin = 'round';
  pen.beginPath();
  for (const stroke of strokes) {
    const last = drawn.get(stroke) ?? 0;
    drawn.set(stroke, stroke.length - 1);
    if (last === stroke.length - 1) continue;
    stroke.slice(last).forEach(([x, y], i) => {
      if (i) pen.lineTo(OX + x * S, OY + y * S);
      else pen.moveTo(OX + x * S, OY + y * S);
    });
  }
  pen.stroke();
}

function strokeInk(
  { brush, S, OX, OY, params: { fadeMs } }: FlickerScene,
  stroke: InkStroke,
  time: number,
  colourOf: (strength: number) => string,
): void {
  const strengthOf = (at: number) => Math.max(0, Math.ceil(FADE_STEPS * (1 - (time - at) / fadeMs)) / FADE_STEPS);
  let before = 0;
  for (let i = 1; i < stroke.length; i++) {
    const [fromX, fromY] = stroke[i - 1];
    const [x, y, at] = stroke[i];
    const strength = strengthOf(at);
    if (strength !== before) {
      if (before) brush.stroke();
      brush.beginPath();
      brush.moveTo(OX + fromX * S, OY + fromY * S);
      brush.strokeStyle = colourOf(strength);
      before = strength;
    }
    if (strength) brush.lineTo(OX + x * S, OY + y * S);
  }
  if (before) brush.stroke();
}

/** Every step of the trace: green on the symbol, red beside it. */
export function drawMarks({ brush, S, OX, OY }: FlickerScene, marks: readonly Mark[]): void {
  const radius = Math.max(2, 0.0085 * S);
  brush.save();
  brush.shadowBlur = 6 * brush.getTransform().a;
  for (const [isOn, colour, glow] of [
    [true, '#cfeadb', 'rgb(143 214 184 / 80%)'],
    [false, '#b3271f', 'rgb(179 39 31 / 80%)'],
  ] as const) {
    brush.fillStyle = colour;
    brush.shadowColor = glow;
    brush.beginPath();
    for (const { x, y, on } of marks) {
      if (on !== isOn) continue;
      brush.moveTo(OX + x * S + radius, OY + y * S);
      brush.arc(OX + x * S, OY + y * S, radius, 0, 2 * Math.PI);
    }
    brush.fill();
  }
  brush.restore();
}
