/*
 * Checks that waveformOf reads a brought wave digit by digit, and otherwise derives a repeatable
 * one from the clip's id.
 */
import { waveformOf } from './waveform';

it('draws the wave that a clip brings', () => {
  const bars = waveformOf('siren', '0000zzZZ');
  expect(bars.slice(0, 24)).toEqual(Array(24).fill(16));
  expect(bars.slice(24)).toEqual(Array(24).fill(100));
  expect(waveformOf('siren', '????????')).toEqual(Array(48).fill(16));
});

it('invents one for a clip without, always the same', () => {
  // Seven digits, one too few, so the id decides.
  const bars = waveformOf('siren', '0000zzz');
  expect(bars).toEqual(waveformOf('siren'));
  expect(bars).not.toEqual(waveformOf('sirens'));
  expect(new Set(bars).size).toBeGreaterThan(40);
  expect(bars.every(height => height >= 18 && height <= 82)).toBe(true);
});
