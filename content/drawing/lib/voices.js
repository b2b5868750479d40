/** Who speaks on the radio and in the books, each with a voice, a room and a way to breathe. Samples are mono. */
import { spawnSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { filter, RATE, Track } from './sound.js';

/** `say` makes a sound file of a text; `speed` and `pitch` change it afterwards, 1 leaves it. */
export const VOICES = {
  odette: { say: festival('cmu_us_slt_arctic_hts'), speed: 0.9, pitch: 0.93, warm: 1 },
  pim: { say: flite('rms'), speed: 1.04, pitch: 1.08 },
  bex: { say: festival('cmu_us_slt_arctic_hts'), speed: 1.06, pitch: 1.12 },
  keeper: { say: flite('awb'), speed: 0.9, pitch: 0.96, warm: 1 },
  reader: { say: flite('rms'), speed: 0.92, pitch: 0.92, warm: 1 },
  henrike: { say: espeak('de+f2', 132, 38), speed: 1, pitch: 1, warm: 1 },
  jost: { say: espeak('de+m3', 138, 32), speed: 1, pitch: 1, warm: 1 },
  crier: { say: flite('awb'), speed: 1.02, pitch: 1.08 },
  soft: { say: festival('cmu_us_slt_arctic_hts'), speed: 0.86, pitch: 1, warm: 1 },
  proud: { say: flite('rms'), speed: 0.95, pitch: 0.9 },
  ilkaish: { say: festival('cmu_us_slt_arctic_hts'), speed: 1.08, pitch: 0.98 },
};

function flite(name) {
  return (text, file) => run('flite', ['-voice', name, '-t', text, '-o', file]);
}

function festival(name) {
  return (text, file) => run('text2wave', ['-eval', `(voice_${name})`, '-o', file], text);
}

function espeak(name, speed, pitch) {
  return (text, file) => run('espeak-ng', ['-v', name, '-s', speed, '-p', pitch, '-w', file, text].map(String));
}

function run(command, args, input) {
  const { status, stderr, error } = spawnSync(command, args, { input });
  if (error || status) throw new Error(`${command}: ${error ?? stderr}`);
}

/** One breath of a voice, without the silence around it. */
export function say(name, text) {
  const { say: speak, speed, pitch } = VOICES[name];
  const folder = mkdtempSync(join(tmpdir(), 'voice-'));
  const [raw, done] = [join(folder, 'raw.wav'), join(folder, 'done.pcm')];
  try {
    speak(text, raw);
    const shaped = `aresample=${RATE},asetrate=${RATE * pitch},aresample=${RATE},atempo=${(speed / pitch).toFixed(4)},silenceremove=start_periods=1:start_threshold=-45dB,areverse,silenceremove=start_periods=1:start_threshold=-45dB,areverse`;
    run('ffmpeg', ['-loglevel', 'error', '-y', '-i', raw, '-af', shaped, '-f', 'f32le', '-ac', '1', done]);
    const bytes = readFileSync(done);
    return new Float32Array(bytes.buffer.slice(bytes.byteOffset, bytes.byteOffset + bytes.length));
  } finally {
    rmSync(folder, { recursive: true });
  }
}

const GAP = 0.42;
const SILENCE = 1.3;

/** Lines one after the other, with pauses to breathe; an empty line is a silence. `before` and `after` are left quiet. */
export function reading(name, lines, { before = 0.6, after = 1.2, level = 1, gap = GAP } = {}) {
  const said = lines.map(line => (line ? say(name, line) : null));
  const seconds = said.reduce((sum, voice) => sum + (voice ? voice.length / RATE + gap : SILENCE), before + after);
  const track = new Track(seconds);
  let at = before;
  for (const voice of said) {
    if (voice) track.add(at, voice.length / RATE, (_, i) => voice[i] ?? 0, { level });
    at += voice ? voice.length / RATE + gap : SILENCE;
  }
  return track
    .through(() => filter('high', 95))
    .through(() => squeezed(0.22))
    .through(() => filter('low', VOICES[name].warm ? 5200 : 6800))
    .level(0.85);
}

/** Brings quiet and loud words together, as a station does. */
function squeezed(threshold) {
  let heard = 0;
  return x => {
    heard = Math.max(Math.abs(x), heard * 0.9996);
    return heard > threshold ? x * (threshold / heard) ** 0.55 : x;
  };
}

/** As an old set lets it through: narrow, with a little hiss. */
export function throughOldRadio(track, seed = 1) {
  let state = seed * 7919 + 1;
  const hiss = () => ((state = (state * 16807) % 2147483647) / 2147483647 - 0.5) * 0.012;
  return track
    .through(() => filter('high', 280))
    .through(() => filter('low', 3600, 0.9))
    .through(() => x => Math.tanh(x * 1.6) * 0.7 + hiss());
}
