/** How the chat draws speech and recordings: a wave that fills. */

/** Heights of its bars in percent. */
export const AUDIO_WAVE_BARS = [35, 60, 45, 80, 55, 95, 40, 70, 50, 90, 38, 68, 52, 85, 44, 74, 40, 62, 56, 32];

/** 0 to 1. */
export function audPlayedFraction(position: number, duration: number): number {
  return duration > 0 ? Math.min(1, position / duration) : 0;
}
