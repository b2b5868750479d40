/** Plays what a line does to the chat when it arrives or is sent. What it does to the story, the engine has done. */
import { inject, Injectable } from '@angular/core';
import { HifiService } from '../sound/hifi';
import { Effects } from '../engine/story-format';
import { VibrationService } from '../shell/vibration';
import { wantsLessMotion } from '../kit/canvas';

/** How dark the screen is, from when on, and for how long. */
interface Darkness {
  /** Shares of the whole, each with the brightness that is reached then. */
  steps: readonly (readonly [offset: number, opacity: number])[];
  durationMs: number;
  delayMs: number;
  easing: string;
}

const FLICKER: Darkness = {
  steps: [
    [0, 1],
    [0.1, 0],
    [0.3, 0],
    [0.4, 1],
    [0.5, 0],
    [0.7, 0],
    [0.8, 1],
    [0.9, 0],
    [1, 1],
  ],
  durationMs: 1_000,
  delayMs: 0,
  easing: 'linear',
};
const FAST_FADE = fade(3_000, 0.05);
const SLOW_FADE = fade(5_000, 0.2);

const IMPACTS = [
  ['heavy', 0],
  ['medium', 100],
  ['light', 200],
] as const;

@Injectable({ providedIn: 'root' })
export class ChatEffects {
  private readonly hifi = inject(HifiService);
  private readonly vibration = inject(VibrationService);

  /** `screen` is what goes dark: the conversation and the main button. */
  play(line: Effects, screen: readonly Element[]): void {
    if (!line.eff) return;
    if (line.e_fl) darken(screen, FLICKER);
    if (line.e_ff) darken(screen, FAST_FADE);
    if (line.e_sf) darken(screen, SLOW_FADE);
    if (line.e_vb) this.vibrate();
    if (line.e_sn) void this.hifi.sound_play('receiveMessage');
  }

  /** Also felt when something important is said. */
  vibrate(): void {
    for (const [strength, delayMs] of IMPACTS) setTimeout(() => void this.vibration.impact(strength), delayMs);
  }
}

function fade(durationMs: number, share: number): Darkness {
  const steps = [
    [0, 1],
    [share, 0],
    [1 - share, 0],
    [1, 1],
  ] as const;
  return { steps, durationMs, delayMs: 1_000, easing: 'ease-in-out' };
}

function darken(screen: readonly Element[], { steps, durationMs, delayMs, easing }: Darkness): void {
  if (wantsLessMotion()) return;
  const keyframes = steps.map(([offset, opacity]) => ({ offset, opacity, easing }));
  for (const element of screen) element.animate(keyframes, { duration: durationMs, delay: delayMs });
}
