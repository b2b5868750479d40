/** What the three painters share: where things stand, and how they are drawn. Angles grow clockwise from the right. */
import { LockOnEngineState } from './rings';

export interface LockOnLayout {
  width: number;
  height: number;
  cx: number;
  cy: number;
  /** The outer ring's radius. */
  R: number;
  hub: number;
  /** Each next ring lies so much further in. */
  band: number;
  s: number;
}

export interface LockOnParticle {
  x: number;
  y: number;
  vx: number;
  vy: number;
  /** From 1 to 0. */
  life: number;
  size: number;
  rot: number;
}

export interface LockOnScene extends LockOnLayout {
  brush: CanvasRenderingContext2D;
  state: LockOnEngineState;
  particles: readonly LockOnParticle[];
  /** Seconds. */
  t: number;
  /** The win plays for a second: from 0 to 1. */
  p: number;
}

export type Painter = (scene: LockOnScene) => void;

export function layoutOf(width: number, height: number, rings: number): LockOnLayout {
  const s = Math.min(width, 0.92 * height);
  const R = 0.4 * s;
  const hub = 0.1 * s;
  return { width, height, s, R, hub, cx: width / 2, cy: height / 2 + 0.03 * s, band: (R - hub) / (rings || 3) };
}

export function isOpen({ phase }: LockOnEngineState): boolean {
  return phase === 'idle' || phase === 'play';
}

export function arc(brush: CanvasRenderingContext2D, x: number, y: number, radius: number, from = 0, to = 2 * Math.PI) {
  brush.beginPath();
  brush.arc(x, y, Math.max(0, radius), from, to);
}

export function ray(
  brush: CanvasRenderingContext2D,
  x: number,
  y: number,
  angle: number,
  from: number,
  to: number,
): void {
  brush.moveTo(x + from * Math.cos(angle), y + from * Math.sin(angle));
  brush.lineTo(x + to * Math.cos(angle), y + to * Math.sin(angle));
}

/** A light that fades from its middle. */
export function glow(
  brush: CanvasRenderingContext2D,
  x: number,
  y: number,
  radius: number,
  rgb: string,
  alpha: number,
  from = 0,
): void {
  if (radius <= 0 || alpha <= 0) return;
  const light = brush.createRadialGradient(x, y, from, x, y, radius);
  light.addColorStop(0, `rgb(${rgb} / ${alpha})`);
  light.addColorStop(1, `rgb(${rgb} / 0)`);
  brush.fillStyle = light;
  arc(brush, x, y, radius);
  if (from) brush.arc(x, y, from, 0, 2 * Math.PI, true);
  brush.fill();
}
