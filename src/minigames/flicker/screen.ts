/**
 * Paints the screen of flicker: dark, with a slowly turning circle and a few cracks, until a flash lights it up and shows
 * the symbol. Measures are pixels of the page.
 */
import { type Chance, numbered } from '../frame/seeds';
import { type Flash, isLit } from './flashes';
import type { Stroke, Zone } from './pen';
import type { FlickerLevel } from './rules';
import type { TraceResult } from './stroke-tracer';
import { drawInk, drawMarks, drawTarget, drawZones, type InkStroke } from './traces';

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
  /** For players whose phone is set to less motion. */
  isStill: boolean;
}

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
  const { brush, W, H, phase, tutStep, zones, params } = scene;
  if (!W || !H) return false;
  const motion = scene.isStill ? { time: 0, chance: numbered(1) } : { time, chance: Math.random };
  const lit = isScreenLit(scene, time);
  const score = hasScore(scene) ? scene.lastScore : null;

  brush.fillStyle = lit
    ? light(scene, [0, '#2a3a33'], [0.55, '#111915'], [1, '#050706'])
    : score
      ? light(scene, [0, '#1d1611'], [1, '#070505'])
      : '#050404';
  brush.fillRect(0, 0, W, H);
  noise(scene, motion, lit);
  drawCircle(scene, motion, lit ? 0.2 : score ? 0.1 : 0.035);
  drawCracks(scene, lit ? 0.22 : 0.05);

  if (score) {
    drawZones(scene, motion, false);
    drawTarget(scene, motion, 0.28);
    drawMarks(scene, score.marks);
  } else if (phase === 'tutorial') {
    if (tutStep === 1) drawTarget(scene, motion, 0.95, 22, true);
    else drawTarget(scene, motion, tutStep === 2 ? 0.14 : 0.4);
    if (tutStep === 3) drawZones(scene, motion, true);
    drawInk(scene, time);
  } else if (phase !== 'intro') {
    if (lit) drawTarget(scene, motion, 0.95, 22, true);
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

function light({ brush, W, H }: FlickerScene, ...stops: readonly (readonly [at: number, colour: string])[]) {
  const gradient = brush.createRadialGradient(W / 2, H / 2, 10, W / 2, H / 2, 0.7 * H);
  for (const [at, colour] of stops) gradient.addColorStop(at, colour);
  return gradient;
}

/** Grain; it crawls, as it falls anew each time. */
function noise({ brush, W, H }: FlickerScene, { chance }: Motion, lit: boolean): void {
  brush.fillStyle = lit ? 'rgb(207 234 219)' : 'rgb(233 220 192)';
  for (let specks = Math.floor((W * H) / (lit ? 700 : 1_300)); specks > 0; specks--) {
    brush.globalAlpha = 0.07 * chance();
    brush.fillRect(W * chance(), H * chance(), 1, 1);
  }
  brush.globalAlpha = 1;
}

function drawCircle({ brush, S, OX, OY }: FlickerScene, { time }: Motion, opacity: number): void {
  const R = 0.5 * S;
  const at = (turns: number, radius: number) =>
    [R * radius * Math.sin(TURN * turns), -R * radius * Math.cos(TURN * turns)] as const;
  const ring = (x: number, y: number, radius: number) => {
    brush.moveTo(x + R * radius, y);
    brush.arc(x, y, R * radius, 0, TURN);
  };
  brush.save();
  brush.translate(OX + R, OY + R);
  brush.rotate(RING_TURNS_A_MS * time);
  brush.lineWidth = 1;
  brush.strokeStyle = `rgb(233 220 192 / ${opacity})`;
  brush.beginPath();
  ring(0, 0, 1);
  ring(0, 0, 0.9);
  for (let tick = 0; tick < 72; tick++) {
    brush.moveTo(...at(tick / 72, 0.9));
    brush.lineTo(...at(tick / 72, tick % 6 ? 0.94 : 1));
  }
  for (let n = 0; n < 7; n++) {
    const [x, y] = at(n / 7, 1.07);
    const arm = 0.035 * 1.8 * R;
    ring(x, y, 0.035);
    brush.moveTo(x - arm, y);
    brush.lineTo(x + arm, y);
    brush.moveTo(x, y - arm);
    brush.lineTo(x, y + arm);
  }
  brush.stroke();

  brush.strokeStyle = `rgb(233 220 192 / ${opacity / 2})`;
  brush.beginPath();
  for (let n = 0; n < 7; n++) brush.lineTo(...at((3 * n) / 7, 0.9));
  brush.closePath();
  brush.stroke();
  brush.restore();
}

/** Each crack has a light edge and a dark one. */
function drawCracks({ brush, cracks }: FlickerScene, opacity: number): void {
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

function vignette({ brush, W, H }: FlickerScene): void {
  const [x, y] = [W / 2, H / 2];
  const dark = brush.createRadialGradient(x, y, 0.35 * Math.min(W, H), x, y, 0.75 * Math.max(W, H));
  dark.addColorStop(0, 'rgb(0 0 0 / 0)');
  dark.addColorStop(1, 'rgb(0 0 0 / 65%)');
  brush.fillStyle = dark;
  brush.fillRect(0, 0, W, H);
}

function glitch({ brush, W, H }: FlickerScene, { chance }: Motion, strength: number): void {
  for (let bar = 0; bar < 9; bar++) {
    const isCrimson = chance() < 0.6;
    brush.fillStyle = isCrimson ? `rgb(160 24 20 / ${0.45 * strength})` : `rgb(224 96 46 / ${0.3 * strength})`;
    brush.fillRect(40 * (chance() - 0.5), H * chance(), W, 3 + 24 * chance());
  }
}
