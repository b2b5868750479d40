/** The music of the festival: a small waltz that goes round all week. */
import { Band, chord, DRUM } from '../lib/band.js';
import { filter, note, Track } from '../lib/sound.js';
import { bell } from './lake.js';

const bars = text => text.split('|').map(bar => bar.trim());

const LANE = bars(
  'Dm | Dm | Gm6 | A7 | Dm | Bb | Em7b5 | A7 | Dm | D7 | Gm | Gm6 | Dm/A | Em7b5 | A7 | Dm',
);
/**
 * Each pair is a note and its length in beats, - is a rest, and the lengths in a bar add up to 3.
 * The sixteen bars match the sixteen chords of LANE; one bar too long would push the rest of the
 * tune off its chords.
 */
const LANE_TUNE =
  'A4 1 Bb4 .5 A4 .5 G#4 1 | A4 1 D5 1 F5 1 | E5 1 D5 1 Bb4 1 | C#5 2 - 1 |' +
  'A4 1 Bb4 .5 A4 .5 G#4 1 | A4 1 D5 1 F5 1 | G5 1 F5 .5 G5 .5 Bb4 1 | E5 2 - 1 |' +
  'A5 1 G#5 .5 A5 .5 F5 1 | F#5 1 D5 1 C5 1 | Bb4 1 D5 1 G5 1 | E5 2 D5 1 |' +
  'F5 1 E5 .5 F5 .5 D5 1 | Bb4 1 D5 1 G4 1 | C#5 1 A4 1 E5 1 | D5 2 - 1';

const LIGHTS = bars(
  'F | C/E | Dm | Am | Bb | F/A | Gm7 | C7 | F | C/E | Dm | D7 | Gm | Gm6 | A7 | A7',
);
const LIGHTS_TUNE =
  'C5 2 A4 1 | G5 2 E5 1 | F5 2 D5 1 | E5 3 | D5 2 F5 1 | C5 2 A4 1 | Bb4 1 D5 1 F5 1 | E5 3 |' +
  'F5 2 C5 1 | G5 2 C5 1 | A5 2 F5 1 | F#5 2 A5 1 | G5 2 D5 1 | E5 2 Bb4 1 | C#5 1 E5 1 G5 1 | A5 2 - 1';

const MIDNIGHT = bars(
  'Dm | Dm | Bbmaj7 | Bbmaj7 | Gm6 | Gm6 | A7sus | A7 | Dm | Dm | Bbmaj7 | Bbmaj7 | Em7b5 | Em7b5 | A7sus | A7',
);
const MIDNIGHT_TUNE =
  '- 3 | A5 2 G#5 1 | A5 3 | F5 2 D5 1 | E5 3 | - 3 | D5 2 C#5 1 | E5 3 |' +
  '- 3 | A5 2 G#5 1 | A5 3 | D6 2 A5 1 | Bb5 3 | G5 2 E5 1 | D5 2 E5 1 | C#5 3';

/** The first lamps, the lane, the lane with more people in it, all the lights, midnight, the dance, and the way home. */
function festival() {
  const band = new Band({ tempo: 124, seed: 31, loose: 0.01 });
  const box = band.hire('musicBox', { level: 0.9, pan: 0.3, soft: 0.2 });
  const guitar = band.hire('nylonGuitar', { level: 0.7, pan: -0.3 });
  const bass = band.hire('bass', { level: 0.82 });
  const reed = band.hire('clarinet', { level: 0.56, pan: 0.12, soft: 0.35 });
  const accordion = band.hire('accordion', { level: 0.4, pan: -0.12, soft: 0.45 });
  const celesta = band.hire('celesta', { level: 0.5, pan: 0.38, soft: 0.2 });
  const choir = band.hire('choir', { level: 0.4, soft: 0.5 });
  const drums = band.hire('brushes', { level: 0.7 });

  const waltz = (from, names, { loud = 1, isFull = false } = {}) =>
    names.forEach((name, i) => {
      const at = from + i * 3;
      const { bass: low, upper } = chord(name, 59);
      // Every second bar takes the fifth, 7 half tones above the root, or 6 where the chord has a
      // flat fifth, as in Em7b5. A chord with a slash names its own bass and keeps it.
      bass.play(at, i % 2 && !name.includes('/') ? low + (name.includes('b5') ? 6 : 7) : low, 1.1, { loud: 0.56 * loud });
      for (const beat of [1, 2]) guitar.play(at + beat, upper, 0.5, { loud: (beat === 1 ? 0.44 : 0.38) * loud, roll: 0.012 });
      if (!isFull) return;
      drums.play(at, DRUM.kick, 0.4, { loud: 0.4 });
      for (const beat of [1, 2]) drums.play(at + beat, DRUM.tap, 0.4, { loud: beat === 1 ? 0.4 : 0.33 });
    });
  /** Broken chords high up, like lamps that are lit one by one. */
  const lamps = (from, names, loud) =>
    names.forEach((name, i) => {
      // A chord that gives only two upper notes gets the lower one again an octave higher, so that
      // each of the three beats has a key.
      const [low, middle, high = low + 12] = chord(name, 74).upper;
      [low, high, middle].forEach((key, beat) => box.play(from + i * 3 + beat, key, 2, { loud: loud * (beat ? 0.85 : 1) }));
    });

  let beat = 0;
  // Gives the beat where a section starts and moves beat on to its end: the first next(8) returns
  // 0 and leaves 24. Sections have to be asked for in playing order, and after the last one beat
  // is the length of the piece, 96 bars or 288 beats.
  const next = count => (beat += count * 3) - count * 3;

  let from = next(8);
  lamps(from, bars('Dm | Dm | Gm6 | A7 | Dm | Bb | Em7b5 | A7'), 0.44);
  bars('Dm | A7 | Dm | A7').forEach((name, i) => bass.play(from + 12 + i * 3, chord(name).bass, 2, { loud: 0.44 + i * 0.03 }));

  from = next(16);
  waltz(from, LANE, { loud: 0.9 });
  reed.sing(from, LANE_TUNE, { loud: 0.52, hold: 0.86, swell: 0.1 });

  from = next(16);
  waltz(from, LANE, { isFull: true });
  celesta.sing(from, LANE_TUNE, { loud: 0.5, up: 12, hold: 0.9 });
  // The clarinet only answers at the ends of the lines.
  reed.sing(from + 9, 'C#5 .5 E5 .5 G5 .5 E5 .5 C#5 1', { loud: 0.42, hold: 0.8 });
  reed.sing(from + 21, 'E5 .5 C#5 .5 A4 .5 C#5 .5 E5 1', { loud: 0.42, hold: 0.8 });
  // This answer starts in the twelfth bar, at 11 * 3 = 33, and its 14 beats end one beat before
  // the section does.
  reed.sing(from + 33, 'E4 1 G4 1 Bb4 1 A4 2 F4 1 G4 3 E4 1 G4 1 C#4 1 D4 2', { loud: 0.42, hold: 0.95 });

  from = next(16);
  waltz(from, LIGHTS, { isFull: true });
  accordion.sing(from, LIGHTS_TUNE, { loud: 0.6, hold: 0.97, swell: 0.14 });
  // Eight bars are 24 beats, so the chords are taken from index 8 as well: offset and slice belong
  // together.
  lamps(from + 24, LIGHTS.slice(8, 14), 0.2);

  from = next(16);
  const midnight = from;
  MIDNIGHT.forEach((name, i) => {
    const { bass: low, upper } = chord(name, 60);
    // A chord lasts two bars here, so only the first of each pair is played; the choir's 6.2 beats
    // let it overlap the next a little.
    if (i % 2) return;
    choir.play(from + i * 3, upper, 6.2, { loud: 0.36 });
    bass.play(from + i * 3, low, 5, { loud: 0.4 });
  });
  box.sing(from, MIDNIGHT_TUNE, { loud: 0.4, hold: 1.4 });

  from = next(16);
  waltz(from, LANE, { isFull: true });
  accordion.sing(from, LANE_TUNE, { loud: 0.54, hold: 0.9, swell: 0.1 });
  reed.sing(from, LANE_TUNE, { loud: 0.46, up: -12, hold: 0.9 });
  lamps(from + 24, LANE.slice(8, 15), 0.16);

  from = next(8);
  waltz(from, bars('Dm | Bb | Gm6 | A7'), { loud: 0.85 });
  reed.sing(from, 'A4 1 Bb4 .5 A4 .5 G#4 1 A4 1 D5 1 F5 1 E5 1 D5 1 Bb4 1 C#5 2 - 1', { loud: 0.42, hold: 0.9 });
  lamps(from + 12, bars('Dm | A7'), 0.36);
  // The last bars are left to the room, where players go round.
  box.play(from + 18, 'D5 A5', 4, { loud: 0.26, roll: 0.12 });

  const played = band.record();
  // 288 beats at 124 a minute are about 139.4 seconds. What still rings after that is added to the
  // beginning by the modulo below, so that the piece can go round without a cut; bell, room and
  // filter are given loop for the same reason.
  const track = new Track((beat * 60) / band.tempo);
  for (const side of ['left', 'right'])
    for (let i = 0; i < played.length; i++) track[side][i % track.length] += played[side][i];
  track.level(0.7);
  // The church clock strikes twelve, and once more.
  for (let stroke = 0; stroke < 13; stroke++)
    track.add(band.timeOf(midnight + stroke * 3), 9, bell(note('D4'), { slow: 1.1 }), { level: 0.05, pan: -0.45, loop: true });
  return track
    .room({ wet: 0.3, seconds: 2.6, dark: 2800, loop: true })
    .through(() => filter('high', 32), { loop: true })
    .breathe(0.5, 0.8)
    .level(0.5);
}

export default [{ file: 'content/media/music/halloweek1.mp3', make: festival, kbps: 96 }];
