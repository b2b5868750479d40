/** The two records of the Office of Wishes. Each goes round and round, as the gramophone does. */
import { Band, chord, DRUM } from '../lib/band.js';
import { filter, Track } from '../lib/sound.js';

/**
 * One chord name for each bar, without the spaces around it.
 */
const bars = text => text.split('|').map(bar => bar.trim());

/** What still sounds at the end is heard at the beginning. */
function round(band, beats) {
  // The recording runs past the last beat while notes die away. The loop has exactly the length of
  // the beats, and the remainder wraps round by its index, however long it is.
  const played = band.record();
  const track = new Track((beats * 60) / band.tempo);
  for (const side of ['left', 'right'])
    for (let i = 0; i < played.length; i++) track[side][i % track.length] += played[side][i];
  return track;
}

/** "Low Bucket" by The Plumb Line: a guitar that lets down the rope, and drops. */
function lowBucket() {
  // Sixteen bars of four beats, 64 in all, or about 49 seconds at this tempo.
  const band = new Band({ tempo: 78, seed: 41, loose: 0.009, swing: 0.08 });
  const guitar = band.hire('nylonGuitar', { level: 0.8, pan: -0.2 });
  const bass = band.hire('bass', { level: 0.8 });
  const reed = band.hire('clarinet', { level: 0.5, pan: 0.15, soft: 0.45 });
  const drops = band.hire('vibraphone', { level: 0.55, pan: 0.45, soft: 0.3 });
  const order = bars(
    'Dadd9 | G/D | Dadd9 | A7sus | Bm7 | Gmaj7 | Em7 | A7 | Dadd9 | G/D | Bm7 | F#m7 | Gmaj7 | D/F# | Em7 | A7sus',
  );
  order.forEach((name, i) => {
    const { bass: low, upper } = chord(name, 60);
    // The root, then from the middle of the bar its octave in even bars and its fifth in odd ones.
    bass.play(i * 4, low, 2.4, { loud: 0.62 }).play(i * 4 + 2.5, low + (i % 2 ? 7 : 12), 1.4, { loud: 0.46 });
    // Chords with only two upper notes borrow the first an octave up as their third; notes beyond
    // the third are not picked.
    const [a, b, c = upper[0] + 12] = upper;
    // Eight notes half a beat apart, the first and fifth stronger.
    [a, c, b, c, a + 12, c, b, c].forEach((key, n) =>
      guitar.play(i * 4 + n / 2, key, 1.4, { loud: n % 4 ? 0.42 : 0.54 }),
    );
    // The second drop rings into the next bar. In the last bar it starts at beat 63.5 and lasts
    // three, so round() carries its end over the beginning.
    if (i % 2) drops.play(i * 4 + 3, c + 12, 2, { loud: 0.4 }).play(i * 4 + 3.5, a + 24, 3, { loud: 0.3 });
  });
  // Pairs of a pitch and its beats, with "-" for a rest. This phrase fills 16 beats, as does the
  // rest of the next line, so the reed sings from 16 to 48 and its last phrase from 48 to 64.
  const first = '- 1 F#4 1 A4 1.5 B4 .5 A4 3 F#4 1 E4 1 F#4 1 D4 2 - 2 E4 2';
  reed.sing(16, `${first} D5 1.5 C#5 .5 B4 2 A4 1 F#4 1 B4 2 G4 3 F#4 1 E4 4`, { loud: 0.5, swell: 0.14 });
  reed.sing(48, 'B4 2 D5 1 B4 1 A4 3 F#4 1 G4 1 F#4 1 E4 1 G4 1 A4 4', { loud: 0.48, swell: 0.12 });
  return round(band, order.length * 4)
    .room({ wet: 0.26, seconds: 2.2, dark: 2800, loop: true })
    .level(0.5);
}

/** "Brass Band at the Bottom" by Murmur & Daughters. One hears it from above. */
function brassBand() {
  // Here a bar has two beats, hence i * 2 below: 32 bars make 64 beats, or 40 seconds.
  const band = new Band({ tempo: 96, seed: 52, loose: 0.014 });
  const tuba = band.hire('tuba', { level: 0.95 });
  const horns = band.hire('horn', { level: 0.55, pan: -0.3, soft: 0.3 });
  const lead = band.hire('mutedTrumpet', { level: 0.62, pan: 0.2, soft: 0.3 });
  const slide = band.hire('trombone', { level: 0.5, pan: 0.35, soft: 0.4 });
  const drums = band.hire('brushes', { level: 0.5 });
  const order = bars(
    'Bb | Bb | Eb | Bb | F7 | F7 | Bb | Bb | Bb | Bb7 | Eb | Eb | Bb | F7 | Bb | Bb | ' +
      'Gm | Gm | Cm | Gm | Eb | Bb | F7 | F7 | Bb | Bb7 | Eb | Eb | Bb | F7 | Bb | F7',
  );
  order.forEach((name, i) => {
    const { bass, upper } = chord(name, 60);
    // Tuba on the first beat, horns on the second. Every other bar the tuba goes five semitones
    // below the bass note, from Bb down to F.
    tuba.play(i * 2, i % 2 ? bass - 5 : bass, 0.7, { loud: 0.7 });
    horns.play(i * 2 + 1, upper, 0.45, { loud: 0.5 });
    drums.play(i * 2, DRUM.kick, 0.5, { loud: 0.4 }).play(i * 2 + 1, DRUM.tap, 0.5, { loud: 0.26 });
  });
  // Both halves are 16 beats long, so they meet exactly; the trombone takes over from 32 to 48,
  // and the close returns to end the round.
  const tune = 'D5 1 F5 .5 D5 .5 | C5 .5 D5 .5 Bb4 1 | G4 1 Bb4 1 | F4 2 | A4 1 C5 .5 A4 .5 | G4 .5 A4 .5 F4 1 | Bb4 1 D5 1 | Bb4 2';
  const close = 'D5 1 F5 .5 D5 .5 | Ab4 .5 Bb4 .5 D5 1 | G5 1 F5 .5 Eb5 .5 | C5 1 Eb5 1 | D5 1 Bb4 1 | A4 .5 C5 .5 Eb5 1 | D5 1 C5 1 | Bb4 2';
  lead.sing(0, tune, { loud: 0.6, hold: 0.85 });
  lead.sing(16, close, { loud: 0.62, hold: 0.85 });
  slide.sing(32, 'Bb3 2 D4 2 C4 1 Eb4 1 D4 2 G3 2 Bb3 2 A3 2 C4 2', { loud: 0.62, hold: 0.95 });
  lead.sing(48, close, { loud: 0.64, hold: 0.85 });
  // The filter follows the room so that it dulls the echo too, which makes the band sound far
  // below.
  return round(band, order.length * 2)
    .room({ wet: 0.42, seconds: 3.4, dark: 1700, loop: true })
    .through(() => filter('low', 2600), { loop: true })
    .level(0.5);
}

export default [
  { file: 'content/media/music/shb_song1.mp3', make: lowBucket, kbps: 96 },
  { file: 'content/media/music/shb_song2.mp3', make: brassBand, kbps: 96 },
];
