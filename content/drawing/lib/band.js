/**
 * Real instruments: what is written down in beats is played by fluidsynth, a little unevenly, as people do.
 *
 *     const band = new Band({ tempo: 72, seed: 3 });
 *     const piano = band.hire('piano', { pan: -0.2 });
 *     piano.play(0, 'D3 A3 F4', 4, { loud: 0.4 });
 *     piano.sing(4, 'A4 2 D5 1 - 1');
 *     const track = band.record();
 */
import { spawnSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { random } from './random.js';
import { RATE, Track } from './sound.js';

const SOUNDS = '/usr/share/sounds/sf2/FluidR3_GM.sf2';
const PROGRAMS = {
  piano: 0,
  epiano: 4,
  harpsichord: 6,
  celesta: 8,
  musicBox: 10,
  vibraphone: 11,
  kalimba: 108,
  timpani: 47,
  organ: 19,
  accordion: 21,
  harmonica: 22,
  nylonGuitar: 24,
  steelGuitar: 25,
  jazzGuitar: 26,
  mutedGuitar: 28,
  drivenGuitar: 29,
  bass: 32,
  pickedBass: 34,
  synthBass: 38,
  cello: 42,
  tremolo: 44,
  pizzicato: 45,
  harp: 46,
  strings: 48,
  choir: 52,
  trombone: 57,
  tuba: 58,
  mutedTrumpet: 59,
  horn: 60,
  clarinet: 71,
  flute: 73,
  panFlute: 75,
  bamboo: 77,
  square: 80,
  saw: 81,
  softPad: 89,
  synthStrings: 90,
  bowedPad: 92,
  haloPad: 94,
  sweepPad: 95,
  crystal: 98,
  atmosphere: 99,
  echoes: 102,
  taiko: 116,
};
const DRUMS = { brushes: 40, drums: 0, machine: 25 };
/** Where a note stands for a drum. */
export const DRUM = {
  kick: 36,
  tap: 38,
  clap: 39,
  swish: 40,
  lowTom: 41,
  closedHat: 42,
  highTom: 48,
  pedalHat: 44,
  openHat: 46,
  ride: 51,
  shaker: 70,
  lowConga: 64,
  highConga: 62,
};
const DRUM_CHANNEL = 9;
const TAIL_S = 5;

/** "A4", "F#3" or "Bb2" as its number. */
export function pitch(name) {
  if (typeof name === 'number') return name;
  const [, letter, sign, octave] = /^([A-G])(#|b)?(-?\d)$/.exec(name);
  const step = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 }[letter];
  return step + (sign ? { '#': 1, b: -1 }[sign] : 0) + 12 * (Number(octave) + 1);
}

const QUALITIES = {
  '': [0, 4, 7],
  m: [0, 3, 7],
  6: [0, 4, 7, 9],
  m6: [0, 3, 7, 9],
  7: [0, 4, 7, 10],
  m7: [0, 3, 7, 10],
  maj7: [0, 4, 7, 11],
  9: [0, 4, 10, 14],
  m9: [0, 3, 10, 14],
  maj9: [0, 4, 11, 14],
  13: [0, 4, 10, 21],
  add9: [0, 4, 7, 14],
  madd9: [0, 3, 7, 14],
  sus: [0, 5, 7],
  '7sus': [0, 5, 7, 10],
  '7b9': [0, 4, 10, 13],
  m7b5: [0, 3, 6, 10],
  dim: [0, 3, 6, 9],
};

/** The notes of "Dm9" or "G/B": its lowest, and the others as near as they can be to `middle`, a note's number. */
export function chord(name, middle = 60) {
  const [, root, quality, under] = /^([A-G][#b]?)([^/]*)(?:\/([A-G][#b]?))?$/.exec(name);
  const first = pitch(`${root}2`);
  const near = step => {
    const from = middle - 6;
    return from + ((((first + step - from) % 12) + 12) % 12);
  };
  const low = pitch(`${under ?? root}2`);
  const steps = QUALITIES[quality];
  // The bass has the root already, where there is enough besides.
  const upper = (steps.length > 3 && !under ? steps.slice(1) : steps).map(near).sort((a, b) => a - b);
  // Side by side they rub; an octave apart they shine.
  const rubs = upper.findIndex((key, i) => upper[i + 1] === key + 1);
  if (rubs >= 0) upper.push(upper.splice(rubs, 1)[0] + 12);
  return { bass: low > pitch('G2') ? low - 12 : low, upper };
}

class Player {
  constructor(band, channel) {
    this.band = band;
    this.channel = channel;
  }

  /** Notes together, such as "D3 A3" or numbers, for so many beats. `roll` spreads them, in seconds. */
  play(beat, notes, beats, { loud = 0.6, roll = 0 } = {}) {
    const list = typeof notes === 'string' ? notes.split(' ') : [notes].flat();
    const { chance } = this.band;
    list.forEach((name, i) => {
      const start = this.band.timeOf(beat) + i * roll + chance.around(0, this.band.loose);
      const velocity = Math.round(127 * Math.min(1, Math.max(0.05, loud * chance.between(0.92, 1.08))));
      this.band.notes.push({
        channel: this.channel,
        key: pitch(name),
        velocity,
        from: Math.max(0, start),
        to: Math.max(0, start) + (this.band.timeOf(beat + beats) - this.band.timeOf(beat)),
      });
    });
    return this;
  }

  /** A tune: notes and their beats in turn, "-" rests. Answers the beat at which it ends. */
  sing(beat, tune, { loud = 0.6, up = 0, hold = 1, swell = 0 } = {}) {
    const words = tune.replaceAll('|', ' ').trim().split(/\s+/);
    const total = words.length / 2;
    let at = beat;
    for (let i = 0; i < words.length; i += 2) {
      const beats = Number(words[i + 1]);
      const arch = Math.sin((Math.PI * (i / 2 + 0.5)) / total);
      if (words[i] !== '-') this.play(at, pitch(words[i]) + up, beats * hold, { loud: loud + swell * (arch - 0.5) });
      at += beats;
    }
    return at;
  }
}

export class Band {
  /** `swing` is what the second half of a beat comes late, `loose` how unevenly they play, in seconds. */
  constructor({ tempo, seed = 1, swing = 0, loose = 0.008, slowing = [] }) {
    this.tempo = tempo;
    this.swing = swing;
    this.loose = loose;
    /** Beats from which each lasts longer: [beat, factor]. */
    this.slowing = slowing;
    this.chance = random(seed);
    this.notes = [];
    this.setup = [];
    this.free = 0;
  }

  timeOf(beat) {
    const part = beat - Math.floor(beat);
    const late = part >= 0.45 && part < 0.99 ? this.swing * (1 - Math.abs(part - 0.5) * 2) : 0;
    let time = 0.15;
    let before = 0;
    let factor = 1;
    for (const [from, next] of this.slowing) {
      if (from >= beat) break;
      time += ((from - before) * factor * 60) / this.tempo;
      [before, factor] = [from, next];
    }
    return time + ((beat + late - before) * factor * 60) / this.tempo;
  }

  /** `pan` from -1 to 1, `level` to 1; `soft` takes its brightness, 0.3 a little and 0.6 much. */
  hire(name, { pan = 0, level = 0.8, soft = 0 } = {}) {
    if (this.free === DRUM_CHANNEL) this.free++;
    const channel = name in DRUMS ? DRUM_CHANNEL : this.free++;
    const control = (number, value) => this.setup.push([0xb0 | channel, number, Math.round(value)]);
    this.setup.push([0xc0 | channel, PROGRAMS[name] ?? DRUMS[name]]);
    control(7, 127 * level);
    control(10, 64 + 63 * pan);
    // Closes the filter of the instrument, which only a number of its own reaches.
    const closed = 8192 - Math.round(4000 * soft);
    for (const [number, value] of [[99, 120], [98, 8], [38, closed & 127], [6, closed >> 7]]) control(number, value);
    control(91, 0);
    control(93, 0);
    return new Player(this, channel);
  }

  record() {
    const folder = mkdtempSync(join(tmpdir(), 'band-'));
    try {
      const [midi, sound] = [join(folder, 'a.mid'), join(folder, 'a.raw')];
      writeFileSync(midi, this.sheet());
      const options = ['-ni', '-q', '-R', 0, '-C', 0, '-g', 0.7, '-r', RATE, '-T', 'raw', '-O', 'float', '-F', sound];
      const { status, stderr } = spawnSync('fluidsynth', [...options, SOUNDS, midi].map(String));
      if (status) throw new Error(`fluidsynth: ${stderr}`);
      const raw = readFileSync(sound);
      const end = Math.max(...this.notes.map(({ to }) => to)) + TAIL_S;
      const track = new Track(end);
      const heard = Math.min(track.length, raw.length / 8);
      for (let i = 0; i < heard; i++) {
        track.left[i] = raw.readFloatLE(i * 8);
        track.right[i] = raw.readFloatLE(i * 8 + 4);
      }
      return track;
    } finally {
      rmSync(folder, { recursive: true });
    }
  }

  /** Everything as one MIDI track whose ticks are milliseconds. */
  sheet() {
    const ms = seconds => Math.round(seconds * 1000);
    const events = this.setup.map(bytes => ({ at: 0, bytes, order: 0 }));
    const next = new Map();
    for (const note of this.notes.toSorted((a, b) => b.from - a.from)) {
      const { channel, key, velocity, from } = note;
      // A key that is struck again was let go before.
      const to = Math.min(note.to, next.get(`${channel} ${key}`) ?? Infinity);
      next.set(`${channel} ${key}`, from);
      events.push({ at: ms(from), bytes: [0x90 | channel, key, velocity], order: 2 });
      events.push({ at: ms(Math.max(to, from + 0.03)), bytes: [0x80 | channel, key, 0], order: 1 });
    }
    events.sort((a, b) => a.at - b.at || a.order - b.order);
    const last = events.at(-1).at + TAIL_S * 1000;
    const bytes = [];
    let now = 0;
    for (const { at, bytes: event } of [...events, { at: last, bytes: [0xff, 0x2f, 0] }]) {
      bytes.push(...lengthOf(at - now), ...event);
      now = at;
    }
    const tempo = [0, 0xff, 0x51, 3, 0x07, 0xa1, 0x20];
    const body = Buffer.from([...tempo, ...bytes]);
    const head = Buffer.from('MThd\0\0\0\x06\0\0\0\x01\0\0MTrk\0\0\0\0', 'latin1');
    head.writeUInt16BE(500, 12);
    head.writeUInt32BE(body.length, 18);
    return Buffer.concat([head, body]);
  }
}

function lengthOf(ticks) {
  const bytes = [ticks & 0x7f];
  for (let rest = ticks >> 7; rest; rest >>= 7) bytes.unshift((rest & 0x7f) | 0x80);
  return bytes;
}
