/** Sounds from nothing: tones, breath, echo. Samples are stereo pairs of Float32Array. */
import { spawnSync } from 'node:child_process';
import { random } from './random.js';

export const RATE = 44100;
const TURN = 2 * Math.PI;
/** Of all that follows each other on one channel, in LUFS. */
const LOUDNESS = -16;
/** Below this nobody hears that a song goes on. */
const HEARD = 0.004;
const LAST_BREATH_S = 0.5;
/** Room for what the encoder adds to the peaks. */
const CEILING = 0.84;
const LOOKS_AHEAD_S = 0.004;
const RECOVERS_S = 0.12;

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
    for (const side of ['left', 'right'])
      for (let i = 0; i < this.length; i++) this[side][i] += (other[side][i] ?? 0) * level;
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

  /** A room that answers for `seconds`, darker towards its end. With loop, the end is still heard at the start. */
  room({ wet = 0.3, seconds = 2.5, dark = 3500, loop = false } = {}) {
    const count = Math.round(seconds * RATE);
    let size = 1;
    while (size < this.length + count) size *= 2;
    for (const side of ['left', 'right']) {
      const air = breath(side === 'left' ? 11 : 12);
      const tone = filter('low', i => 300 + dark * Math.exp((-4 * i) / count), 0.6);
      const answer = new Float64Array(size);
      let power = 0;
      for (let i = 400; i < count; i++) {
        answer[i] = tone(air(), i) * Math.exp((-6 * i) / count) * Math.min(1, (i - 400) / 900);
        power += answer[i] ** 2;
      }
      const sound = new Float64Array(size);
      sound.set(this[side]);
      const heard = convolve(sound, answer);
      const gain = wet / Math.sqrt(power);
      for (let i = 0; i < this.length; i++) this[side][i] = this[side][i] * (1 - wet * 0.4) + heard[i] * gain;
      if (loop) for (let i = this.length; i < this.length + count; i++) this[side][i - this.length] += heard[i] * gain;
    }
    return this;
  }

  /** Shortens the track to `seconds`; what lies beyond fades into its start, so that it can go round. */
  looped(seconds) {
    const length = Math.round(seconds * RATE);
    const over = this.length - length;
    for (const side of ['left', 'right']) {
      const samples = this[side];
      for (let i = 0; i < over; i++) {
        const turn = ((i / over) * Math.PI) / 2;
        samples[i] = samples[i] * Math.sin(turn) + samples[length + i] * Math.cos(turn);
      }
      this[side] = samples.slice(0, length);
    }
    this.length = length;
    this.seconds = seconds;
    return this;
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

  /** Grows quiet towards the end and comes back from the start: where a track goes round, players may stumble. */
  breathe(seconds, depth) {
    for (let i = 0; i < this.length; i++) {
      const edge = Math.min(1, Math.min(i, this.length - 1 - i) / RATE / seconds);
      const gain = 1 - depth * Math.cos((edge * Math.PI) / 2) ** 2;
      this.left[i] *= gain;
      this.right[i] *= gain;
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

  /** Ready to stand between others on the radio: as loud as they are, and over when it is over. */
  aired() {
    let end = this.length;
    const part = Math.round(RATE / 10);
    const isHeard = i => {
      let sum = 0;
      for (let k = i; k < i + part; k++) sum += this.left[k] ** 2 + this.right[k] ** 2;
      return Math.sqrt(sum / part / 2) > HEARD;
    };
    const gain = 10 ** ((LOUDNESS - this.loudness()) / 20);
    for (const side of [this.left, this.right]) for (let i = 0; i < this.length; i++) side[i] *= gain;
    while (end > part && !isHeard(end - part)) end -= part;
    this.length = Math.min(this.length, end + Math.round(RATE * LAST_BREATH_S));
    this.seconds = this.length / RATE;
    for (const side of ['left', 'right']) this[side] = this[side].slice(0, this.length);
    this.fade(0.01, 1.5 * LAST_BREATH_S);
    // What the gain has pushed beyond the scale is held back for a moment, not cut off.
    limit(this.left, this.right);
    const rest = 10 ** ((LOUDNESS - this.loudness()) / 20);
    for (const side of [this.left, this.right]) for (let i = 0; i < this.length; i++) side[i] *= Math.min(rest, 1);
    return this;
  }

  /** As broadcasters measure it, in LUFS. */
  loudness() {
    const args = ['-hide_banner', '-nostats', '-f', 'f32le', '-ar', RATE, '-ac', 2, '-i', '-', '-af', 'ebur128', '-f', 'null', '-'];
    const { stderr } = spawnSync('ffmpeg', args.map(String), { input: this.samples(), maxBuffer: 1e9 });
    return Number(/Integrated loudness:\s+I:\s+(-?[\d.]+)/.exec(String(stderr))[1]);
  }

  samples() {
    const pcm = Buffer.alloc(this.length * 8);
    for (let i = 0; i < this.length; i++) {
      pcm.writeFloatLE(this.left[i], i * 8);
      pcm.writeFloatLE(this.right[i], i * 8 + 4);
    }
    return pcm;
  }

  save(file, { kbps = 96, mono = false, hz = RATE } = {}) {
    const args = ['-y', '-loglevel', 'error', '-f', 'f32le', '-ar', RATE, '-ac', 2, '-i', '-'];
    const { status, stderr } = spawnSync(
      'ffmpeg',
      [
        ...args,
        '-ac',
        mono ? 1 : 2,
        '-ar',
        hz,
        '-map_metadata',
        -1,
        '-fflags',
        '+bitexact',
        '-flags:a',
        '+bitexact',
        '-b:a',
        `${kbps}k`,
        file,
      ].map(String),
      { input: this.samples() },
    );
    if (status) throw new Error(`${file}: ${stderr}`);
    console.log(file);
  }
}

/** Turns the sound down before a peak that is too high, and slowly up again behind it. */
function limit(left, right) {
  const ahead = Math.round(RATE * LOOKS_AHEAD_S);
  const back = Math.exp(-1 / (RATE * RECOVERS_S));
  const needed = new Float32Array(left.length).fill(1);
  for (let i = 0; i < left.length; i++) {
    const peak = Math.max(Math.abs(left[i]), Math.abs(right[i]));
    if (peak > CEILING) for (let k = Math.max(0, i - ahead); k <= i; k++) needed[k] = Math.min(needed[k], CEILING / peak);
  }
  let gain = 1;
  for (let i = 0; i < left.length; i++) {
    gain = Math.min(needed[i], 1 - (1 - gain) * back);
    left[i] *= gain;
    right[i] *= gain;
  }
}

/** Both sounds drawn through each other; their lengths are the same power of two. */
function convolve(a, b) {
  const size = a.length;
  // One transform does both: a in the real part, b in the imaginary one.
  fourier(a, b);
  const re = new Float64Array(size);
  const im = new Float64Array(size);
  for (let k = 0; k < size; k++) {
    const m = (size - k) & (size - 1);
    const [ar, ai] = [(a[k] + a[m]) / 2, (b[k] - b[m]) / 2];
    const [br, bi] = [(b[k] + b[m]) / 2, (a[m] - a[k]) / 2];
    re[k] = ar * br - ai * bi;
    im[k] = -(ar * bi + ai * br);
  }
  // The transform of the conjugate turns it back.
  fourier(re, im);
  for (let i = 0; i < size; i++) re[i] /= size;
  return re;
}

function fourier(re, im) {
  const size = re.length;
  for (let i = 1, j = 0; i < size; i++) {
    let bit = size >> 1;
    for (; j & bit; bit >>= 1) j ^= bit;
    j ^= bit;
    if (i < j) {
      [re[i], re[j]] = [re[j], re[i]];
      [im[i], im[j]] = [im[j], im[i]];
    }
  }
  for (let length = 2; length <= size; length *= 2) {
    const half = length / 2;
    const [cos, sin] = [new Float64Array(half), new Float64Array(half)];
    for (let k = 0; k < half; k++) {
      cos[k] = Math.cos((-TURN * k) / length);
      sin[k] = Math.sin((-TURN * k) / length);
    }
    for (let start = 0; start < size; start += length) {
      for (let k = 0, i = start, j = start + half; k < half; k++, i++, j++) {
        const x = re[j] * cos[k] - im[j] * sin[k];
        const y = re[j] * sin[k] + im[j] * cos[k];
        re[j] = re[i] - x;
        im[j] = im[i] - y;
        re[i] += x;
        im[i] += y;
      }
    }
  }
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
    const b = {
      low: [(1 - cos) / 2, 1 - cos, (1 - cos) / 2],
      high: [(1 + cos) / 2, -1 - cos, (1 + cos) / 2],
      band: [alpha, 0, -alpha],
    }[kind];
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
    for (const [ratio, level, decay] of partials)
      sum += level * Math.exp(-t / decay) * Math.sin(TURN * frequency * ratio * t);
    return sum * Math.min(1, t / attack);
  };
}

/** Words from the speech synthesiser, as samples. */
export function spoken(words, { voice = 'en-gb', speed = 150, pitch = 50 } = {}) {
  const wav = spawnSync('espeak-ng', ['-v', voice, '-s', speed, '-p', pitch, '--stdout', words].map(String), {
    maxBuffer: 1e8,
  }).stdout;
  const { stdout } = spawnSync(
    'ffmpeg',
    ['-loglevel', 'error', '-i', '-', '-f', 'f32le', '-ar', RATE, '-ac', 1, '-'].map(String),
    { input: wav, maxBuffer: 1e9 },
  );
  return new Float32Array(stdout.buffer.slice(stdout.byteOffset, stdout.byteOffset + stdout.length));
}

/** White noise, the same each time. */
export function breath(seed) {
  const chance = random(seed);
  return () => chance() * 2 - 1;
}

export const swell = (t, duration, rise, fall) =>
  Math.sin((Math.min(1, t / rise) * Math.PI) / 2) ** 2 *
  Math.sin((Math.min(1, Math.max(0, duration - t) / fall) * Math.PI) / 2) ** 2;
