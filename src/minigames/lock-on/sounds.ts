/** The sounds of lock-on, made on the spot. Where a phone has no sound to give, the game goes on silently. */
import { LockOnLook } from './rules';

type Tone = [wave: OscillatorType, from: number, to: number | null, seconds: number, gain: number, delay?: number];
type Noise = [seconds: number, gain: number, centre: number, q: number];

interface Voices {
  tones?: readonly Tone[];
  noise?: Noise;
}

interface LookSounds {
  /** Each ring sounds higher than the last. */
  hit(ring: number, perfect: boolean): Voices;
  miss: Voices;
  win: Voices;
}

const MASTER_GAIN = 0.9;
const SILENCE = 0.0001;

const chord = (wave: OscillatorType, hertz: readonly number[], seconds: number, gain: number, apart: number): Tone[] =>
  hertz.map((from, n) => [wave, from, null, seconds, gain, n * apart]);

const SOUNDS: Readonly<Record<LockOnLook, LookSounds>> = {
  hack: {
    hit: (i, perfect) => ({
      tones: [
        ['square', 880 + 120 * i, 1_760 + 120 * i, 0.07, 0.05],
        ['square', 1_320 + 160 * i, null, 0.05, 0.035, 0.06],
        ...(perfect ? [['sine', 2_640, null, 0.18, 0.04, 0.1] satisfies Tone] : []),
      ],
    }),
    miss: { tones: [['sawtooth', 160, 70, 0.35, 0.09]], noise: [0.25, 0.12, 2_400, 0.6] },
    win: { tones: chord('square', [660, 880, 1_320, 1_760], 0.09, 0.04, 0.07) },
  },
  safe: {
    hit: (_, perfect) => ({
      tones: [
        ['sine', 90, 50, 0.25, 0.22],
        ...(perfect ? [['triangle', 1_250, null, 0.4, 0.05, 0.02] satisfies Tone] : []),
      ],
      noise: [0.08, 0.5, 1_800, 2.5],
    }),
    miss: { tones: [['sawtooth', 220, 180, 0.3, 0.05]], noise: [0.4, 0.35, 600, 0.8] },
    win: {
      tones: [
        ['sine', 70, 40, 0.6, 0.3],
        ['triangle', 520, null, 0.7, 0.04, 0.25],
      ],
      noise: [0.25, 0.4, 900, 1],
    },
  },
  occult: {
    hit: (i, perfect) => ({
      tones: [
        ['sine', 660 + 110 * i, null, 1.2, 0.1],
        ['sine', 990 + 165 * i, null, 1.4, 0.05, 0.02],
        ...(perfect ? [['sine', 1_980 + 220 * i, null, 1.6, 0.03, 0.05] satisfies Tone] : []),
      ],
    }),
    miss: {
      tones: [
        ['triangle', 150, 60, 0.5, 0.12],
        ['sine', 155, 62, 0.6, 0.08],
      ],
    },
    win: { tones: chord('sine', [523, 659, 784, 1_047], 2.2, 0.06, 0.12) },
  },
};

export class LockOnSounds {
  private isOn = true;
  private context: AudioContext | null = null;
  private master: GainNode | null = null;

  setSound(on: boolean): void {
    this.isOn = on;
  }

  /** Browsers let sound begin with a tap. */
  wake(): void {
    if (!this.isOn) return;
    quietly(() => {
      if (!this.context) {
        this.context = new AudioContext();
        this.master = this.context.createGain();
        this.master.gain.value = MASTER_GAIN;
        this.master.connect(this.context.destination);
      }
      if (this.context.state === 'suspended') void this.context.resume().catch(() => {});
    });
  }

  hit = (look: LockOnLook, ring: number, perfect: boolean) => this.play(SOUNDS[look].hit(ring, perfect));
  miss = (look: LockOnLook) => this.play(SOUNDS[look].miss);
  win = (look: LockOnLook) => this.play(SOUNDS[look].win);
  /** `near` is 1 at the mark. */
  click = (near: number) => this.play({ noise: [0.018, 0.03 + 0.6 * near, 2_600 + 1_400 * near, 4] });

  close(): void {
    quietly(() => void this.context?.close().catch(() => {}));
    this.context = null;
  }

  private play({ tones = [], noise }: Voices): void {
    if (!this.isOn || !this.context) return;
    quietly(() => {
      for (const tone of tones) this.playTone(tone);
      if (noise) this.playNoise(noise);
    });
  }

  private playTone([wave, from, to, seconds, gain, delay = 0]: Tone): void {
    const begin = this.context!.currentTime + delay;
    const voice = this.context!.createOscillator();
    const volume = this.context!.createGain();
    voice.type = wave;
    voice.frequency.setValueAtTime(from, begin);
    if (to) voice.frequency.exponentialRampToValueAtTime(to, begin + seconds);
    volume.gain.setValueAtTime(gain, begin);
    volume.gain.exponentialRampToValueAtTime(SILENCE, begin + seconds);
    voice.connect(volume).connect(this.master!);
    voice.start(begin);
    voice.stop(begin + seconds + 0.05);
  }

  private playNoise([seconds, gain, centre, q]: Noise): void {
    const context = this.context!;
    const buffer = context.createBuffer(1, Math.ceil(seconds * context.sampleRate), context.sampleRate);
    const samples = buffer.getChannelData(0);
    for (let i = 0; i < samples.length; i++) samples[i] = (2 * Math.random() - 1) * (1 - i / samples.length);
    const source = context.createBufferSource();
    source.buffer = buffer;
    const filter = context.createBiquadFilter();
    filter.type = 'bandpass';
    filter.frequency.value = centre;
    filter.Q.value = q;
    const volume = context.createGain();
    volume.gain.value = gain;
    source.connect(filter).connect(volume).connect(this.master!);
    source.start();
  }
}

function quietly(work: () => void): void {
  try {
    work();
  } catch {
    // Silence is no reason to stop.
  }
}
