/** Sounds from nothing: tones, breath, echo. Samples are stereo pairs of Float32Array. */
import { spawnSync } from 'node:child_process';
import { random } from './random.js';

export const RATE = 44100;
const TURN = 2 * Math.PI;

/** The frequency of a note such as "A4" or "F#3". */
export function note(name) {
  const [, letter, sharp, octave] = /^([A-G])(#|b)?(\d)$/.exec(name);
  const step = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 }[letter] + (sharp === '#' ? 1 : sharp === 'b' ? -1 : 0);
  return 440 * 2 ** ((step - 9) / 12 + Number(octave) - 4);
}

export class Track {
  constructor(seconds) {
    this.seconds = seconds;
    this.length = Math.round(seconds * RATE);
    this.left = new Float32Array(this.length);
    this.right = new Float32Array(this.length);
  }

  /** Adds a mono sound: voice(t, i) for `duration` seconds. With loop, its tail comes back at the start. */
  add(start, duration, voice, { level = 1, pan = 0, loop = false } = {}) {
    const first = Math.round(start * RATE);
    const count = Math.round(duration * RATE);
    const l = level * Math.cos(((pan + 1) * Math.PI) / 4) * Math.SQRT2;
    const r = level * Math.sin(((pan + 1) * Math.PI) / 4) * Math.SQRT2;
    for (let i = 0; i < count; i++) {
      let at = first + i;
      if (loop) at %= this.length;
      else if (at >= this.length) break;
      const value = voice(i / RATE, i);
      this.left[at] += value * l;
      this.right[at] += value * r;
    }
    return this;
  }

  mixIn(other, level = 1) {
    for (const side of ['left', 'right']) for (let i = 0; i < this.length; i++) this[side][i] += (other[side][i] ?? 0) * level;
    return this;
  }

  /** Changes both sides by a filter that is made anew for each. With loop, it has heard the end before it starts. */
  through(makeFilter, { loop = false } = {}) {
    for (const side of ['left', 'right']) {
      const filter = makeFilter(side);
      const samples = this[side];
      if (loop) for (let i = Math.max(0, this.length - RATE * 6); i < this.length; i++) filter(samples[i], i);
      for (let i = 0; i < this.length; i++) samples[i] = filter(samples[i], i);
    }
    return this;
  }

  /** A large, dark room. */
  room({ wet = 0.3, decay = 0.84, damp = 0.35, size = 1, loop = false } = {}) {
    return this.through(
      side => {
        const spread = side === 'left' ? 0 : 23;
        const combs = [1116, 1188, 1277, 1356, 1422, 1491, 1557, 1617].map(d => comb(Math.round((d + spread) * size), decay, damp));
        const passes = [556, 441, 341, 225].map(d => allpass(Math.round((d + spread) * size)));
        return x => {
          let y = 0;
          for (const c of combs) y += c(x * 0.06);
          for (const a of passes) y = a(y);
          return x * (1 - wet * 0.5) + y * wet * 2.2;
        };
      },
      { loop },
    );
  }

  fade(fadeIn, fadeOut) {
    for (let i = 0; i < this.length; i++) {
      const gain = Math.min(1, i / RATE / fadeIn, (this.length - 1 - i) / RATE / fadeOut);
      const eased = Math.sin((Math.max(0, gain) * Math.PI) / 2);
      this.left[i] *= eased;
      this.right[i] *= eased;
    }
    return this;
  }

  /** Brings the loudest sample to `peak`. */
  level(peak = 0.8) {
    let most = 0;
    for (const side of [this.left, this.right]) for (const x of side) most = Math.max(most, Math.abs(x));
    for (const side of [this.left, this.right]) for (let i = 0; i < this.length; i++) side[i] *= peak / most;
    return this;
  }

  save(file, { kbps = 96, mono = false } = {}) {
    const pcm = Buffer.alloc(this.length * 8);
    for (let i = 0; i < this.length; i++) {
      pcm.writeFloatLE(this.left[i], i * 8);
      pcm.writeFloatLE(this.right[i], i * 8 + 4);
    }
    const args = ['-y', '-loglevel', 'error', '-f', 'f32le', '-ar', RATE, '-ac', 2, '-i', '-'];
    const { status, stderr } = spawnSync(
      'ffmpeg',
      [...args, '-ac', mono ? 1 : 2, '-map_metadata', -1, '-fflags', '+bitexact', '-flags:a', '+bitexact', '-b:a', `${kbps}k`, file].map(String),
      { input: pcm },
    );
    if (status) throw new Error(`${file}: ${stderr}`);
    console.log(file);
  }
}

function comb(length, decay, damp) {
  const buffer = new Float32Array(length);
  let at = 0;
  let low = 0;
  return x => {
    const y = buffer[at];
    low = y * (1 - damp) + low * damp;
    buffer[at] = x + low * decay;
    at = (at + 1) % length;
    return y;
  };
}

function allpass(length) {
  const buffer = new Float32Array(length);
  let at = 0;
  return x => {
    const held = buffer[at];
    buffer[at] = x + held * 0.5;
    at = (at + 1) % length;
    return held - x;
  };
}

/** "low", "high" or "band" pass; the frequency may be a function of the sample's number. */
export function filter(kind, frequency, q = 0.7) {
  let x1 = 0;
  let x2 = 0;
  let y1 = 0;
  let y2 = 0;
  let c;
  const tune = f => {
    const w = (TURN * Math.min(f, RATE * 0.45)) / RATE;
    const alpha = Math.sin(w) / (2 * q);
    const cos = Math.cos(w);
    const a0 = 1 + alpha;
    const b = { low: [(1 - cos) / 2, 1 - cos, (1 - cos) / 2], high: [(1 + cos) / 2, -1 - cos, (1 + cos) / 2], band: [alpha, 0, -alpha] }[kind];
    c = [b[0] / a0, b[1] / a0, b[2] / a0, (-2 * cos) / a0, (1 - alpha) / a0];
  };
  const moving = typeof frequency === 'function';
  if (!moving) tune(frequency);
  return (x, i) => {
    if (moving && (!c || i % 64 === 0)) tune(frequency(i));
    const y = c[0] * x + c[1] * x1 + c[2] * x2 - c[3] * y1 - c[4] * y2;
    x2 = x1;
    x1 = x;
    y2 = y1;
    y1 = y;
    return y;
  };
}

/** A struck thing: partials of [ratio, level, decay in seconds]. */
export function struck(frequency, partials, attack = 0.002) {
  return t => {
    let sum = 0;
    for (const [ratio, level, decay] of partials) sum += level * Math.exp(-t / decay) * Math.sin(TURN * frequency * ratio * t);
    return sum * Math.min(1, t / attack);
  };
}

/** White noise, the same each time. */
export function breath(seed) {
  const chance = random(seed);
  return () => chance() * 2 - 1;
}

export const swell = (t, duration, rise, fall) =>
  Math.sin((Math.min(1, t / rise) * Math.PI) / 2) ** 2 * Math.sin((Math.min(1, Math.max(0, duration - t) / fall) * Math.PI) / 2) ** 2;
