/** The waveform of a clip: heights of its bars in percent. */
const BARS = 48;
const DIGITS = '0123456789abcdefghijklmnopqrstuvwxyz';
const SHORTEST_WAVE = 8;
const WORD = 2 ** 32;

/** From digits of base 36, or else one that looks like a clip's, and always the same. */
export function waveformOf(clipId: string, wave = ''): number[] {
  return wave.length >= SHORTEST_WAVE ? readWave(wave.toLowerCase()) : inventWave(clipId || 'x');
}

function readWave(wave: string): number[] {
  return Array.from({ length: BARS }, (_, bar) => {
    const digit = wave.charAt(Math.floor((bar * wave.length) / BARS));
    return 16 + (Math.max(0, DIGITS.indexOf(digit)) / 35) * 84;
  });
}

function inventWave(clipId: string): number[] {
  let chance = 0;
  for (let at = 0; at < clipId.length; at++) chance = (31 * chance + clipId.charCodeAt(at)) % WORD;
  return Array.from({ length: BARS }, (_, bar) => {
    chance = (1103515245 * chance + 12345) % WORD;
    return 28 + ((chance % 1000) / 1000) * 44 + 10 * Math.sin(bar / 3);
  });
}
