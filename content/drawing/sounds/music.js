/** The music of the lake: one track without end, one waltz. */
import { breath, filter, note, struck, swell, Track } from '../lib/sound.js';
import { random } from '../lib/random.js';
import { bell, lap, wind } from './lake.js';

const TURN = 2 * Math.PI;

/** A soft held tone: partials that breathe one by one, twice, a hair apart. */
function pad(frequency, duration, { rise = 4, fall = 5, dark = 1.7, partials = 6, seed = 1 } = {}) {
  // All numbers are drawn here, before the tone is handed back, so phases and breathing rates stay
  // put from sample to sample. The row with detune 0 draws a number too, though it is multiplied
  // away; leaving that draw out would shift the later ones and change the tone.
  const chance = random(seed);
  const parts = [];
  for (let n = 1; n <= partials; n++) {
    for (const [detune, share] of [
      [0, 1],
      [0.0014, 0.4],
    ])
      parts.push([
        frequency * n * (1 + detune * chance.between(0.6, 1.3)),
        share / n ** dark,
        chance() * TURN,
        chance.between(0.05, 0.16),
        chance() * TURN,
      ]);
  }
  return t => {
    let sum = 0;
    // The breathing factor runs between 0.4 and 1, so a partial grows faint but does not vanish or
    // turn over.
    for (const [f, level, phase, breathing, start] of parts)
      sum += level * Math.sin(TURN * f * t + phase) * (0.7 + 0.3 * Math.sin(TURN * breathing * t + start));
    return sum * 0.25 * swell(t, duration, rise, fall);
  };
}

/** Plays at the first start, and round and round: a drone, slow chords, water, now and then one far bell. */
function ambient() {
  // Five chords of 16 s and four drones of 20 s both fill 80 s exactly, so a new length has to
  // suit both.
  const seconds = 80;
  const track = new Track(seconds);
  const loop = true;
  const chords = [
    ['D3', 'A3', 'F4', 'E4'],
    ['A#2', 'F3', 'D4', 'A4'],
    ['F3', 'C4', 'A4', 'G4'],
    ['G2', 'D3', 'A#3', 'A4'],
    ['D3', 'A3', 'E4', 'F4'],
  ];
  chords.forEach((chord, i) => {
    chord.forEach((name, k) => {
      // A chord tone lasts 20 s and the next chord begins after 16, so they melt together. The
      // last tone starts at 4 * 16 + 3 * 1.1 = 67.3 and runs to 87.3, past the end, which is why
      // `loop` goes along.
      const at = i * 16 + k * 1.1;
      track.add(at % seconds, 20, pad(note(name), 20, { rise: 6, fall: 8, dark: 2, partials: 5, seed: i * 9 + k }), {
        level: k > 1 ? 0.3 : 0.42,
        pan: (k - 1.5) * 0.35,
        loop,
      });
    });
  });
  for (let at = 0; at < seconds; at += 20)
    track.add(at, 30, pad(note('D2'), 30, { rise: 9, fall: 10, dark: 1.5, partials: 7, seed: at + 5 }), {
      level: 0.42,
      loop,
    });
  // Only pads and drones are in the track by now, so only they are darkened. Further down, this
  // filter would dull the high tones and the bell as well.
  track.through(() => filter('low', 1500), { loop });
  // Single high tones, like light on water.
  for (const [at, name, pan] of [
    [9, 'A4', 0.5],
    [21.5, 'D5', -0.5],
    [35, 'C5', 0.3],
    [51.5, 'F4', -0.4],
    [67, 'E5', 0.5],
  ]) {
    track.add(
      at,
      7,
      struck(
        note(name),
        [
          [1, 1, 1.9],
          [2, 0.16, 0.8],
          [3.01, 0.05, 0.3],
        ],
        0.05,
      ),
      { level: 0.075, pan, loop },
    );
  }
  for (const at of [28, 65.5]) track.add(at, 12, bell(note('D4'), { slow: 1.2 }), { level: 0.045, pan: 0.3, loop });
  track.room({ wet: 0.55, seconds: 5, dark: 2200, loop }).level(0.6);
  const lake = wind(new Track(seconds + 3), { level: 0.4, seed: 2, round: seconds }).looped(seconds);
  // 46 steps of 1.74 s make 80.04, so the waves go once round the loop. The shift of 0, 0.5 or 1 s
  // turns the even step into gaps of 2.24, 2.24 and 0.74 s.
  for (let i = 0; i < 46; i++)
    lap(lake, (i * 1.74 + (i % 3) * 0.5) % seconds, { level: 0.28, seed: 500 + i, pan: Math.sin(i * 2.3) * 0.7, loop });
  // The lake joins after the room, so the long echo lies on the music and not on the water.
  return track
    .mixIn(lake.level(0.13))
    .through(() => filter('high', 32), { loop })
    .breathe(1.6, 0.85)
    .level(0.38);
}

/** A plucked string. */
function pluck(frequency, { soft = 0.5, hold = 0.996, seed = 1 } = {}) {
  // The string is a ring of samples that is read again and again, and its length is the pitch. For
  // 440 Hz, 44100 / 440 = 100.23; the averaging below delays by half a sample, which leaves 99.73:
  // 99 whole samples and a share of 0.73 between two neighbours.
  const period = 44100 / frequency - 0.5;
  const length = Math.floor(period);
  const share = period - length;
  const air = breath(seed);
  const string = new Float32Array(length + 1);
  let low = 0;
  for (let i = 0; i < string.length; i++) string[i] = low += (air() - low) * (1 - soft);
  // The middle is taken out because averaging does not wear down a constant offset: it would go
  // round with the string and fade only by `hold`.
  const middle = string.reduce((a, b) => a + b, 0) / string.length;
  for (let i = 0; i < string.length; i++) string[i] -= middle;
  let at = 0;
  let before = 0;
  // A call moves the string on by one sample, so this must be called once per sample and in order,
  // and a note needs a pluck of its own. `t` serves only the 2 ms of attack.
  return t => {
    const next = (at + 1) % string.length;
    const now = string[at] * share + string[next] * (1 - share);
    const value = hold * 0.5 * (now + before);
    before = now;
    string[at] = value;
    at = next;
    return value * Math.min(1, t / 0.002);
  };
}

/** A concertina: two reeds that do not quite agree. */
function reed(frequency, duration) {
  return t => {
    const bend = 1 + 0.0022 * Math.sin(TURN * 4.6 * t) * Math.min(1, t / 0.5);
    let sum = 0;
    // The two reeds lie 0.3 % apart, so a tone of 440 Hz beats about 1.3 times a second.
    for (const detune of [0.9985, 1.0015])
      for (let n = 1; n <= 7; n++)
        sum += (Math.sin(TURN * frequency * n * detune * bend * t + n) * (n % 2 ? 1 : 0.55)) / n ** 1.75;
    // The caps of a third keep rise and fall from meeting in a very short note: at 0.3 s the fall
    // shrinks from 0.16 to 0.1.
    return sum * 0.3 * swell(t, duration, Math.min(0.09, duration / 3), Math.min(0.16, duration / 3));
  };
}

/**
 * The first name is the bass, plucked on beat one; the others are strummed on two and three.
 */
const CHORDS = {
  Dm: ['D3', 'F3', 'A3', 'D4'],
  Gm: ['G2', 'G3', 'A#3', 'D4'],
  Bb: ['A#2', 'F3', 'A#3', 'D4'],
  F: ['F2', 'F3', 'A3', 'C4'],
  C: ['C3', 'E3', 'G3', 'C4'],
  A7: ['A2', 'E3', 'G3', 'C#4'],
};
/**
 * BARS and TUNE share their index: bar n takes its chord here and its melody there, so both need
 * the same number of entries.
 */
const BARS = ['Dm', 'Dm', 'Gm', 'Dm', 'Bb', 'F', 'A7', 'A7', 'Dm', 'C', 'F', 'Bb', 'Gm', 'A7', 'Dm', 'Dm'];
/** Notes of each bar with their beats. */
const TUNE =
  'A4 2 D5 1|F5 2 E5 1|D5 2 A#4 1|A4 3|D5 1 C5 1 A#4 1|A4 2 C5 1|G4 2 F4 1|E4 3|A4 2 D5 1|E5 2 G5 1|F5 2 C5 1|D5 3|A#4 1 C5 1 D5 1|C#5 2 E5 1|D5 3|D5 2'.split(
    '|',
  );

/** "Low Water" by The Ferrymen: a slow waltz for a concertina, a guitar and whoever is still awake. */
function lowWater() {
  const beat = 60 / 96;
  const bar = beat * 3;
  // Two bars of Dm without a tune, the 16 bars, then the last eight again: 26 in all. `i` counts
  // the two opening bars as well, so `i >= 10` begins at bar 8 of the tune and holds through the
  // repeat.
  const order = [null, null, ...BARS.keys(), ...[8, 9, 10, 11, 12, 13, 14, 15]];
  const track = new Track(order.length * bar + 3.5);
  const chance = random(7);
  const time = at => at + chance.around(0, 0.007);
  order.forEach((n, i) => {
    const start = 0.2 + i * bar;
    const last = i === order.length - 1;
    const chord = CHORDS[n === null ? 'Dm' : BARS[n]];
    track.add(time(start), 2.6, pluck(note(chord[0]), { soft: 0.8, hold: 0.997, seed: i * 5 + 1 }), {
      level: 0.95,
      pan: -0.2,
    });
    if (!last) {
      for (const b of [1, 2]) {
        chord
          .slice(1)
          .forEach((name, k) =>
            track.add(
              time(start + b * beat + k * 0.014),
              1.5,
              pluck(note(name), { soft: 0.66, hold: 0.994, seed: i * 31 + b * 7 + k }),
              { level: (b === 1 ? 0.44 : 0.36) * chance.between(0.85, 1.1), pan: -0.3 },
            ),
          );
      }
    } else
      chord.slice(1).forEach((name, k) =>
        track.add(start + 0.05 + k * 0.06, 3.2, pluck(note(name), { soft: 0.66, hold: 0.997, seed: 900 + k }), {
          level: 0.46,
          pan: -0.3,
        }),
      );
    if (n === null) return;
    const words = TUNE[n].split(' ');
    let at = start;
    for (let k = 0; k < words.length; k += 2) {
      const length = Number(words[k + 1]) * beat;
      track.add(time(at), length * 1.04, reed(note(words[k]), length * 1.04), { level: 0.3, pan: 0.22 });
      // The second time somebody hums along, lower.
      if (i >= 10)
        track.add(
          time(at),
          length * 1.1,
          pad(note(words[k]) / 2, length * 1.1, { rise: 0.16, fall: 0.25, dark: 2.4, partials: 4, seed: i + k }),
          { level: 0.24, pan: 0.05 },
        );
      at += length;
    }
    if (i >= 10 && !last) {
      // The drum skin falls in pitch: the exponent adds about 55 Hz at the stroke and dies away,
      // so it drops from about 100 Hz to 46.
      const skin = t =>
        Math.sin(TURN * (46 * t + 2.1 * (1 - Math.exp(-t * 26)))) * Math.exp(-t / 0.13) * Math.min(1, t / 0.004);
      track.add(start, 0.6, skin, { level: 0.4 });
      for (const b of [1, 2]) {
        const air = breath(i * 3 + b);
        const brush = filter('band', 3300, 0.8);
        track.add(time(start + b * beat), 0.24, t => brush(air()) * swell(t, 0.24, 0.025, 0.2), {
          level: b === 1 ? 0.15 : 0.1,
          pan: 0.1,
        });
      }
    }
  });
  return track
    .through(() => filter('high', 45))
    .through(() => filter('low', 6500))
    .room({ wet: 0.2, seconds: 1.8 })
    .fade(0.05, 2)
    .level(0.62);
}

export default [
  { file: 'content/media/music/kst_ambient_0.mp3', make: ambient, kbps: 112 },
  { file: 'content/media/music/kst_low_water.mp3', make: lowWater, kbps: 128 },
];
