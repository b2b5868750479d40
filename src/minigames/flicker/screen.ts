/**
 * Paints the screen of flicker: dark, with a slowly turning circle and a few cracks, until a flash lights it up and shows
 * the symbol. Measures are pixels of the page.
 */
import { type Chance, numbered } from '../frame/seeds';
import { type Flash, isLit } from './flashes';
import type { Stroke, Zone } from './pen';
import type { FlickerLevel } from './rules';
import type { TraceResult } from './stroke-tracer';
import { Layer } from './layer';
import type { Signs } from './signs';
import { drawInk, drawMarks, drawTarget, drawZones, flashTarget, type InkLayer, type InkStroke } from './traces';

export type FlickerPhase = 'intro' | 'tutorial' | 'play' | 'check' | 'won' | 'lost';
export type FlickerVerdict = 'won' | 'dead' | 'off' | 'expired';

export interface FlickerScene {
  brush: CanvasRenderingContext2D;
  W: number;
  H: number;
  /** The symbol's square: its side, and its upper left corner. */
  S: number;
  OX: number;
  OY: number;
  phase: FlickerPhase;
  /** 0 outside of the tutorial. */
  tutStep: number;
  verdict: FlickerVerdict | null;
  lastScore: TraceResult | null;
  flash: Flash | null;
  params: FlickerLevel;
  zones: readonly Zone[];
  strokes: readonly InkStroke[];
  glitchUntil: number;
  cracks: readonly Stroke[];
  signs: Signs;
  /** For players whose phone is set to less motion. */
  isStill: boolean;
  layers: Layers;
}

export const newLayers = () => ({
  /** The glass while it is lit, and while it isn't. */
  lit: new Layer(),
  dark: new Layer(),
  grain: new Layer(),
  target: new Layer(),
  edge: new Layer(),
  ink: [new Layer(), new Layer()] as InkLayer[],
});
export type Layers = ReturnType<typeof newLayers>;

/** What moves a picture. A still one is drawn by the same chance each time, at a time that stands still. */
export interface Motion {
  time: number;
  chance: Chance;
}

const TURN = 2 * Math.PI;
const RING_TURNS_A_MS = 0.000025;
const GLITCH_FADES_MS = 380;

/** Answers whether the screen is lit. */
export function frame(scene: FlickerScene, time: number): boolean {
  const { W, H, phase, tutStep, zones, params } = scene;
  if (!W || !H) return false;
  const motion = scene.isStill ? { time: 0, chance: numbered(1) } : { time, chance: Math.random };
  const lit = isScreenLit(scene, time);
  const score = hasScore(scene) ? scene.lastScore : null;

  const glass = lit ? LIT_GLASS : score ? SCORED_GLASS : DARK_GLASS;
  drawGlass(scene, lit ? scene.layers.lit : scene.layers.dark, glass);
  drawGrain(scene, motion, glass);
  drawSigns(scene, motion, glass.circle);

  if (score) {
    drawZones(scene, motion, false);
    drawTarget(scene, 0.28);
    drawMarks(scene, score.marks);
  } else if (phase === 'tutorial') {
    if (tutStep === 1) flashTarget(scene, motion);
    else drawTarget(scene, tutStep === 2 ? 0.14 : 0.4);
    if (tutStep === 3) drawZones(scene, motion, true);
    drawInk(scene, time);
  } else if (phase !== 'intro') {
    if (lit) flashTarget(scene, motion);
    if (zones.length && (lit || params.zonesAlways)) drawZones(scene, motion, lit);
    drawInk(scene, time);
  }

  vignette(scene);
  if (time < scene.glitchUntil) glitch(scene, motion, Math.min(1, (scene.glitchUntil - time) / GLITCH_FADES_MS));
  return lit;
}

function isScreenLit({ phase, tutStep, flash }: FlickerScene, time: number): boolean {
  return phase === 'play' ? isLit(flash, time) : phase === 'tutorial' && tutStep !== 2;
}

function hasScore({ phase, verdict }: FlickerScene): boolean {
  return phase === 'check' || phase === 'won' || verdict === 'off';
}

interface Glass {
  /** From its middle to its edge. */
  light: readonly (readonly [at: number, colour: string])[];
  cracks: number;
  circle: number;
  grain: string;
  pixelsAGrain: number;
}

/** The brighter it is, the more shows of what is on it. */
const LIT_GLASS: Glass = {
  light: [
    [0, '#2a3a33'],
    [0.55, '#111915'],
    [1, '#050706'],
  ],
  cracks: 0.22,
  circle: 0.2,
  grain: 'rgb(207 234 219)',
  pixelsAGrain: 700,
};
const DARK_GLASS: Glass = {
  light: [[0, '#050404']],
  cracks: 0.05,
  circle: 0.035,
  grain: 'rgb(233 220 192)',
  pixelsAGrain: 1_300,
};
const SCORED_GLASS: Glass = {
  ...DARK_GLASS,
  light: [
    [0, '#1d1611'],
    [1, '#070505'],
  ],
  circle: 0.1,
};

function drawGlass({ brush: screen, W, H, S, OX, OY, cracks }: FlickerScene, layer: Layer, glass: Glass): void {
  layer.show(screen, `${glass.light[0]} ${OY}`, brush => {
    const light = brush.createRadialGradient(W / 2, H / 2, 10, W / 2, H / 2, 0.7 * H);
    for (const [at, colour] of glass.light) light.addColorStop(at, colour);
    brush.fillStyle = light;
    brush.fillRect(0, 0, W, H);
    drawCracks(brush, cracks, glass.cracks);
    brush.lineWidth = 1;
    brush.strokeStyle = `rgb(233 220 192 / ${glass.circle})`;
    for (const radius of [0.5 * S, 0.45 * S]) {
      brush.beginPath();
      brush.arc(OX + S / 2, OY + S / 2, radius, 0, TURN);
      brush.stroke();
    }
  });
}

/** It crawls: the same grain falls to another place in each picture. */
function drawGrain({ brush: screen, W, H, layers }: FlickerScene, { chance }: Motion, glass: Glass): void {
  const { width, height } = screen.canvas;
  const [x, y] = [Math.floor(width * chance()), Math.floor(height * chance())];
  layers.grain.draw(screen, glass.grain, brush => {
    brush.fillStyle = glass.grain;
    for (let specks = Math.floor((W * H) / glass.pixelsAGrain); specks > 0; specks--) {
      brush.globalAlpha = 0.07 * chance();
      brush.fillRect(W * chance(), H * chance(), 1, 1);
    }
    brush.globalAlpha = 1;
  });
  for (const left of [x, x - width]) for (const top of [y, y - height]) layers.grain.layOn(screen, 1, left, top);
}

function drawSigns({ brush, S, OX, OY, signs }: FlickerScene, { time }: Motion, opacity: number): void {
  brush.save();
  brush.translate(OX + S / 2, OY + S / 2);
  brush.rotate(RING_TURNS_A_MS * time);
  brush.lineWidth = 1;
  brush.strokeStyle = `rgb(233 220 192 / ${opacity})`;
  brush.stroke(signs.marks);
  brush.strokeStyle = `rgb(233 220 192 / ${opacity / 2})`;
  brush.stroke(signs.star);
  brush.restore();
}

/** Each crack has a light edge and a dark one. */
function drawCracks(brush: CanvasRenderingContext2D, cracks: readonly Stroke[], opacity: number): void {
  brush.lineWidth = 0.8;
  brush.lineJoin = 'miter';
  for (const [shift, colour] of [
    [0, `rgb(220 235 228 / ${opacity})`],
    [1, `rgb(0 0 0 / ${1.5 * opacity})`],
  ] as const) {
    brush.strokeStyle = colour;
    brush.beginPath();
    for (const crack of cracks) {
      crack.forEach(([x, y], i) => (i ? brush.lineTo(x + shift, y + shift) : brush.moveTo(x + shift, y + shift)));
    }
    brush.stroke();
  }
}

/** The screen's edge lies in the dark. */
function vignette({ brush: screen, W, H, layers }: FlickerScene): void {
  layers.edge.show(screen, 'dark', brush => {
    const [x, y] = [W / 2, H / 2];
    const dark = brush.createRadialGradient(x, y, 0.35 * Math.min(W, H), x, y, 0.75 * Math.max(W, H));
    dark.addColorStop(0, 'rgb(0 0 0 / 0)');
    dark.addColorStop(1, 'rgb(0 0 0 / 65%)');
    brush.fillStyle = dark;
    brush.fillRect(0, 0, W, H);
  });
}

function glitch({ brush, W, H }: FlickerScene, { chance }: Motion, strength: number): void {
  for (let bar = 0; bar < 9; bar++) {
    const isCrimson = chance() < 0.6;
    brush.fillStyle = isCrimson ? `rgb(160 24 20 / ${0.45 * strength})` : `rgb(224 96 46 / ${0.3 * strength})`;
    brush.fillRect(40 * (chance() - 0.5), H * chance(), W, 3 + 24 * chance());
  }
}
