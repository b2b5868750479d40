/** The lake at night: wind, water against wood, and what can be heard from below. */
import { breath, filter, note, spoken, struck, swell, Track } from '../lib/sound.js';
import { noise, random } from '../lib/random.js';

/** Wind over water, never the same strength. With a round, its strength ends where it began. */
export function wind(track, { level = 0.3, seed = 1, round } = {}) {
  const strength = t => {
    if (!round) return noise(t / 2.3, 1, seed);
    const angle = (t / round) * 2 * Math.PI;
    return noise(50 + (round / 14) * Math.cos(angle), 50 + (round / 14) * Math.sin(angle), seed);
  };
  for (const pan of [-0.7, 0.7]) {
    const air = breath(seed * 10 + pan);
    const low = filter('low', i => 260 + 620 * strength(i / 44100 + pan * 0.4), 0.9);
    const high = filter('high', 110);
    track.add(0, track.seconds, (t, i) => high(low(air(), i)) * (0.25 + strength(t + pan * 0.4)), { level, pan });
  }
  return track;
}

/** One small wave against a boat or a post. */
export function lap(track, at, { level = 0.2, seed = 1, pan = 0, loop = false } = {}) {
  const air = breath(seed);
  const length = 0.5 + noise(seed, 3, 9) * 0.7;
  const tone = 320 + noise(seed, 1, 4) * 420;
  const body = filter('band', i => tone * (1 + 0.9 * Math.sin((i / 44100 / length) * Math.PI)), 2.6);
  return track.add(at, length, (t, i) => body(air(), i) * swell(t, length, length * 0.3, length * 0.6), {
    level,
    pan,
    loop,
  });
}

export function bell(frequency, { slow = 1 } = {}) {
  return struck(
    frequency,
    [
      [0.5, 0.5, 3.4 * slow],
      [1, 1, 2.6 * slow],
      [1.19, 0.45, 1.9 * slow],
      [1.5, 0.25, 1.4 * slow],
      [2.01, 0.5, 1 * slow],
      [2.74, 0.18, 0.5 * slow],
      [4.1, 0.1, 0.25 * slow],
    ],
    0.012,
  );
}

/** What Ilka's recorder heard: oars, and three strokes from under the lake. */
function under() {
  const track = new Track(9);
  wind(track, { level: 0.5, seed: 4 });
  for (const [i, at] of [0.5, 2.35, 4.3, 6.4].entries()) {
    // The oar goes in, pulls, drips.
    const air = breath(40 + i);
    const pull = filter('band', k => 380 + 500 * Math.sin((k / 44100 / 0.9) * Math.PI), 1.4);
    track.add(at, 0.9, (t, k) => pull(air(), k) * swell(t, 0.9, 0.16, 0.6), { level: 1.1, pan: i % 2 ? 0.35 : -0.35 });
    track.add(
      at - 0.07,
      0.16,
      struck(
        118,
        [
          [1, 1, 0.03],
          [2.3, 0.4, 0.016],
        ],
        0.003,
      ),
      { level: 0.3, pan: i % 2 ? 0.35 : -0.35 },
    );
    for (let d = 0; d < 4; d++)
      lap(track, at + 1 + d * 0.16, { level: 0.3, seed: 60 + i * 5 + d, pan: i % 2 ? 0.5 : -0.5 });
  }
  // Water lets only the low part of a bell through.
  const deep = new Track(9);
  for (const at of [3.1, 5.0, 6.9]) deep.add(at, 9 - at, bell(note('D3')), { level: 0.75 });
  deep
    .through(() => filter('low', 430, 0.9))
    .room({ wet: 0.7, seconds: 3.5, dark: 900 })
    .level(0.42);
  track.level(0.6).mixIn(deep);
  // A cheap recorder: narrow, a little overdriven.
  return track
    .through(() => filter('high', 95))
    .through(() => filter('low', 4200))
    .through(() => x => Math.tanh(x * 1.3) / 1.3)
    .fade(0.35, 0.9)
    .level(0.5);
}

/** A pencil on a window sill: a dull knock with a little wood in it. */
function knock(track, at, pitch) {
  track.add(
    at,
    0.16,
    t =>
      0.9 * Math.sin(2 * Math.PI * pitch * t) * Math.exp(-t * 55) +
      0.4 * Math.sin(2 * Math.PI * pitch * 2.7 * t) * Math.exp(-t * 110) +
      0.25 * noise(Math.round(t * 44100), 4, 8) * Math.exp(-t * 300),
    { pan: 0.15 },
  );
}

/** The sound of the film: the lake, and a pencil that taps along with the lamp. */
export function film() {
  const track = new Track(14);
  wind(track, { level: 0.42, seed: 9 });
  for (let i = 0; i < 17; i++)
    lap(track, 0.3 + i * 0.79 + noise(i, 2, 5) * 0.5, { level: 0.42, seed: 300 + i, pan: noise(i, 7, 2) - 0.5 });
  track.through(() => filter('low', 3600)).level(0.26);
  const whisper = new Track(14);
  const said = [
    [6.05, 'shh'],
    [13, 'did you get that?'],
  ];
  for (const [at, words] of said) {
    const voice = spoken(words, { voice: 'en-gb+whisper', speed: 165, pitch: 62 });
    whisper.add(at, voice.length / 44100, (t, i) => voice[i], { pan: 0.15 });
  }
  whisper
    .through(() => filter('band', 1900, 0.45))
    .room({ wet: 0.1, seconds: 0.4 })
    .level(0.42);
  const pencil = new Track(14);
  [1.1, 2.08, 3.1, 4.09, 7.1, 10.08, 11.1].forEach((at, i) => knock(pencil, at, i % 2 ? 610 : 680));
  pencil.room({ wet: 0.08, seconds: 0.3 }).level(0.3);
  return track.mixIn(whisper).mixIn(pencil).fade(0.3, 0.6).level(0.4);
}

/** The town's alert service on the telephone: a cheerful machine on a bad line. */
function bellwether() {
  const words = spoken('Good evening, flock! The Long Water stands at thirty-eight point six metres. All is wool!', {
    voice: 'en-gb+f3',
    speed: 138,
    pitch: 66,
  });
  const start = 1.5;
  const track = new Track(start + words.length / 44100 + 1);
  for (const [at, f] of [
    [0.25, 702],
    [0.62, 611],
  ])
    track.add(
      at,
      1.3,
      struck(f, [
        [1, 1, 0.3],
        [1.48, 0.7, 0.22],
        [2.57, 0.4, 0.1],
        [4.2, 0.2, 0.05],
      ]),
      { level: 0.2 },
    );
  // The tape no longer runs quite evenly.
  let head = 0;
  track.add(start, words.length / 44100, t => {
    head += 1 + 0.006 * Math.sin(t * 5.1) + 0.004 * Math.sin(t * 13.7);
    const i = Math.floor(head);
    return ((words[i] ?? 0) * (1 - head + i) + (words[i + 1] ?? 0) * (head - i)) * 1.1;
  });
  track.through(() => x => Math.tanh(x * 2.6) / 2);
  const chance = random(5);
  const hiss = breath(31);
  track.add(
    0,
    track.seconds,
    t => hiss() * 0.02 + 0.012 * Math.sin(2 * Math.PI * 50 * t) + 0.01 * Math.sin(2 * Math.PI * 150 * t),
  );
  for (let at = 0.1; at < track.seconds - 0.1; at += chance.between(0.02, 0.3)) {
    const tone = chance.between(900, 2600);
    track.add(at, 0.012, t => Math.exp(-t / 0.0014) * Math.sin(2 * Math.PI * tone * t), { level: chance() ** 4 * 0.5 });
  }
  return track
    .through(() => filter('high', 340, 0.9))
    .through(() => filter('high', 300))
    .through(() => filter('low', 3100, 0.9))
    .through(() => filter('low', 3300))
    .room({ wet: 0.05, seconds: 0.25 })
    .fade(0.05, 0.3)
    .level(0.55);
}

export default [
  { file: 'content/media/clips/kst_under.mp3', make: under, kbps: 112 },
  { file: 'content/media/clips/kst_bellwether.mp3', make: bellwether, kbps: 80, mono: true },
];
