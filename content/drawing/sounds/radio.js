/** What the town's station sends between the records: talks and adverts. */
import { breath, filter, note, struck, swell, Track } from '../lib/sound.js';
import { random, textSeed } from '../lib/random.js';
import { reading, throughOldRadio } from '../lib/voices.js';
import { ADVERTS, TALKS } from '../texts/talks.js';
import { bell, wind } from './lake.js';

const FORMAT = { kbps: 48, mono: true };
const TURN = 2 * Math.PI;

/** Under a voice, and before and after it: a slow chord, far back. */
function bed(track, chord, level) {
  // `n` gives the tones of a chord their own pace of breathing: 0.07, 0.091 and 0.112 Hz for three
  // names. They last as long as the track, so its length must be settled before.
  for (const [n, name] of chord.entries()) {
    const f = note(name);
    const tone = t =>
      (Math.sin(TURN * f * t) + 0.4 * Math.sin(TURN * f * 1.003 * t) + 0.18 * Math.sin(TURN * f * 2 * t)) *
      (0.75 + 0.25 * Math.sin(TURN * (0.07 + n * 0.021) * t + n));
    track.add(0, track.seconds, t => tone(t) * swell(t, track.seconds, 1.5, 2.5), { level });
  }
  return track;
}

/**
 * `talk` looks up BEDS and SIGNS by voice, so a new voice for a talk needs a row in both.
 */
const BEDS = {
  odette: ['D3', 'A3', 'F4'],
  henrike: ['C3', 'G3', 'D#4'],
  jost: ['G2', 'D3', 'B3'],
  pim: ['F3', 'C4', 'A4'],
  bex: ['A2', 'E3', 'C#4'],
};
const SIGNS = {
  odette: ['A4', 'F4', 'D4'],
  henrike: ['G4', 'D#4', 'C4'],
  jost: ['B4', 'G4'],
  pim: ['F5', 'A5', 'C6'],
  bex: ['E5', 'C#5', 'E5'],
};

function talk(voice, lines) {
  // The reading comes first, because its length sets that of the track.
  const said = reading(voice, lines, { before: 2.6, after: 2.4 });
  // What the chain returns is not kept: the old radio and the level have to change `said` itself,
  // which is mixed in below.
  if (voice === 'henrike' || voice === 'jost') throughOldRadio(said, voice.length).level(0.85);
  const track = new Track(said.seconds);
  bed(track, BEDS[voice], 0.018);
  // The bells start at 0.3, 0.64 and 0.98 s, within the 2.6 s asked for before the voice.
  SIGNS[voice].forEach((name, n) => track.add(0.3 + n * 0.34, 3, bell(note(name)), { level: 0.13 }));
  return track.mixIn(said, 0.9).fade(0.3, 1.4).aired();
}

/**
 * `f` may be a number or a function of the sample index, for a band that moves: with 1800 + i *
 * 0.12 it stands at 3000 by sample 10000. That is why `i` is passed on and the time is not used.
 */
const air = (seed, kind, f, q) => {
  const noise = breath(seed);
  const shaped = filter(kind, f, q);
  return (_, i) => shaped(noise(), i);
};
const glass = [
  [1, 1, 0.5],
  [2.76, 0.5, 0.3],
  [5.4, 0.25, 0.12],
];

/** Each opens an advert and comes back at its end: add(track, at, chance). */
const EFFECTS = {
  ring: (track, at) => {
    for (const d of [0, 0.09, 0.18, 0.5, 0.59, 0.68]) track.add(at + d, 0.5, struck(1480, glass), { level: 0.22 });
  },
  page: (track, at) => {
    // `d` also goes into the seed, so that the second page does not rustle like the first.
    for (const d of [0, 0.35]) {
      const rush = air(3 + d * 10, 'band', i => 1800 + i * 0.12, 1.2);
      track.add(at + d, 0.3, (t, i) => rush(t, i) * swell(t, 0.3, 0.1, 0.18), { level: 0.9 });
    }
  },
  needle: (track, at, chance) => {
    // Time and loudness of the crackles come from the shared `chance`, so the needle at the end of
    // an advert falls differently from the one at its start.
    for (let n = 0; n < 26; n++)
      track.add(at + chance() * 1.1, 0.01, air(n, 'high', 2500, 0.7), { level: 0.25 * chance() });
    track.add(at, 0.12, t => Math.sin(TURN * 70 * t) * Math.exp(-t * 40), { level: 0.7 });
  },
  bell: (track, at) => track.add(at, 2, bell(1046), { level: 0.4 }),
  swell: (track, at) =>
    ['D4', 'F#4', 'A4', 'D5'].forEach((name, n) => track.add(at + n * 0.13, 1.6, bell(note(name)), { level: 0.25 })),
  water: (track, at) => {
    const flow = air(8, 'band', i => 500 + 260 * Math.sin(i / 5200), 1.4);
    track.add(at, 1.5, (t, i) => flow(t, i) * swell(t, 1.5, 0.4, 0.7), { level: 1.1 });
  },
  // The pitch stands inside the phase, so it climbs twice as fast as the formula looks: 240 + 4800
  // * t, from 240 Hz to about 1000 at 0.16 s. Kettle, bird, drop and creak slide by the same rule.
  pop: (track, at) =>
    track.add(at, 0.16, t => Math.sin(TURN * (240 + 2400 * t) * t) * Math.exp(-t * 26), { level: 0.9 }),
  kettle: (track, at) => {
    const steam = air(5, 'high', 3000, 0.7);
    track.add(
      at,
      1.2,
      (t, i) => (steam(t, i) * 0.3 + 0.25 * Math.sin(TURN * (900 + 500 * t) * t)) * swell(t, 1.2, 0.7, 0.1),
      { level: 0.5 },
    );
  },
  // `tanh` flattens the tops of the sine, which gives the low tone its rough overtones.
  horn: (track, at) =>
    track.add(at, 1.3, t => Math.tanh(2.5 * Math.sin(TURN * 98 * t)) * swell(t, 1.3, 0.12, 0.4), { level: 0.4 }),
  rain: (track, at, chance) => {
    for (let n = 0; n < 60; n++)
      track.add(at + chance() * 1.3, 0.05, struck(1500 + 2500 * chance(), [[1, 1, 0.012]]), { level: 0.3 * chance() });
  },
  match: (track, at) => {
    const fizz = air(2, 'high', 1800, 0.7);
    track.add(at, 0.9, (t, i) => fizz(t, i) * (Math.exp(-t * 20) + 0.4 * swell(t, 0.9, 0.2, 0.6)), { level: 0.7 });
  },
  steps: (track, at) => {
    for (let n = 0; n < 5; n++)
      track.add(at + n * 0.27, 0.12, t => Math.sin(TURN * (n % 2 ? 95 : 120) * t) * Math.exp(-t * 34), { level: 0.9 });
  },
  bird: (track, at) => {
    for (const d of [0, 0.18, 0.5])
      track.add(at + d, 0.14, t => Math.sin(TURN * (2600 - 5200 * t) * t) * swell(t, 0.14, 0.02, 0.08), {
        level: 0.35,
      });
  },
  bee: (track, at) =>
    track.add(
      at,
      1.2,
      t => Math.tanh(3 * Math.sin(TURN * (205 + 14 * Math.sin(TURN * 3 * t)) * t)) * swell(t, 1.2, 0.5, 0.5),
      { level: 0.16 },
    ),
  static: (track, at) => {
    const hiss = air(9, 'band', i => 900 + i * 0.05, 0.8);
    track.add(at, 0.9, (t, i) => hiss(t, i) + 0.2 * Math.sin(TURN * (300 + 2200 * t) * t), { level: 0.4 });
  },
  // The ninth power leaves only short spikes of the sine, and being odd it keeps their sign;
  // `tanh` then rounds them off.
  creak: (track, at) =>
    track.add(at, 1, t => Math.tanh(4 * Math.sin(TURN * (70 + 60 * t) * t) ** 9) * swell(t, 1, 0.3, 0.3), {
      level: 0.4,
    }),
  glass: (track, at) =>
    [2100, 2640, 3170].forEach((f, n) => track.add(at + n * 0.11, 1, struck(f, glass), { level: 0.2 })),
  pen: (track, at, chance) => {
    for (let n = 0; n < 7; n++) {
      const scratch = air(n + 20, 'band', 3200 + 900 * chance(), 2);
      track.add(at + n * 0.13, 0.1, (t, i) => scratch(t, i) * swell(t, 0.1, 0.02, 0.05), { level: 0.8 });
    }
  },
  crunch: (track, at, chance) => {
    for (let n = 0; n < 22; n++)
      track.add(at + 0.25 * chance(), 0.03, air(n + 50, 'band', 700 + 2600 * chance(), 1.5), { level: 0.8 });
  },
  drop: (track, at) =>
    track.add(at, 0.5, t => Math.sin(TURN * (500 + 900 * t) * t) * Math.exp(-t * 14), { level: 0.6 }),
  ting: (track, at) => track.add(at, 1.2, struck(2350, glass), { level: 0.35 }),
};

function advert([voice, words, effect], n) {
  // The words are the seed, so an advert keeps its scatter of clicks or drops until its text is
  // changed.
  const chance = random(textSeed(words));
  // The split stands behind the stop and takes only the blank: "Come in! Sit down." gives "Come
  // in!" and "Sit down."
  const lines = words.split(/(?<=[.!?]) /);
  const said = reading(voice, lines, { before: 1.7, after: 2.1, gap: 0.2 });
  const track = new Track(said.seconds);
  // `effect` must be a key of EFFECTS. The second call starts 1.9 s before the end, 0.2 s into the
  // 2.1 s asked for after the voice.
  EFFECTS[effect](track, 0.25, chance);
  EFFECTS[effect](track, said.seconds - 1.9, chance);
  // Adverts take the three tunes in turn by their number. The four notes come round every 1.28 s,
  // and no new one starts in the last second.
  const tune = [
    ['C4', 'E4', 'G4', 'C5'],
    ['F4', 'A4', 'C5', 'A4'],
    ['D4', 'F4', 'A4', 'F4'],
  ][n % 3];
  // A tune that somebody's nephew plays.
  for (let beat = 0; beat * 0.32 < said.seconds - 1; beat++)
    track.add(
      beat * 0.32,
      0.5,
      struck(
        note(tune[beat % 4]),
        [
          [1, 1, 0.2],
          [2, 0.3, 0.1],
        ],
        0.01,
      ),
      { level: 0.06 },
    );
  return track.mixIn(said, 0.9).fade(0.05, 0.5).aired();
}

function jingle(notes) {
  const track = new Track(3.4);
  // The wind is laid straight into this track; what `wind` returns is not needed here.
  wind(track, { level: 0.06, seed: 2 });
  notes.forEach((name, n) => track.add(0.2 + n * 0.26, 2.6, bell(note(name)), { level: 0.34 }));
  return track.room({ wet: 0.2, seconds: 1.2 }).fade(0.02, 1).aired();
}

const radio = 'content/media/radio';

/**
 * `make` is a function, so loading the list renders nothing. The number in a file name is the
 * place in TALKS or ADVERTS: an entry put in the middle renames those after it, and gives the
 * later adverts another tune.
 */
export default [
  ...Object.entries(TALKS).flatMap(([show, { voice, talks }]) =>
    talks.map((lines, n) => ({ file: `${radio}/${show}/${show}_${n}.mp3`, make: () => talk(voice, lines), ...FORMAT })),
  ),
  ...ADVERTS.map((ad, n) => ({ file: `${radio}/ads/ads_${n}.mp3`, make: () => advert(ad, n), ...FORMAT })),
  { file: `${radio}/ads/ads_intro.mp3`, make: () => jingle(['G4', 'C5', 'E5', 'G5']), ...FORMAT },
  { file: `${radio}/ads/ads_outro.mp3`, make: () => jingle(['G5', 'E5', 'C5', 'G4']), ...FORMAT },
];
