/**
 * Sounds that a game makes on the spot, unless the player has switched them off. They end with the page that makes them.
 * Where a phone has no sound to give, the game goes on silently.
 */
import { DestroyRef, inject } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';

/**
 * The pitch starts at `from` hertz and slides to `to`, or holds when `to` is null. `seconds` and
 * `delay` are both in seconds, and `gain` is the loudest point, before the master gain.
 */
export type Tone = [
  wave: OscillatorType,
  from: number,
  to: number | null,
  seconds: number,
  gain: number,
  delay?: number,
];
/**
 * `centre` is the middle of the band in hertz that is let through; a higher `q` makes it narrower.
 */
export type Noise = [seconds: number, gain: number, centre: number, q: number];

export interface Voices {
  tones?: readonly Tone[];
  noise?: Noise;
}

const MASTER_GAIN = 0.9;
/**
 * An exponential ramp cannot end at zero, so tones fade to this instead.
 */
const SILENCE = 0.0001;

/**
 * Each note starts `apart` seconds after the one before: three pitches with 0.1 begin at 0, 0.1
 * and 0.2. With 0 they sound together.
 */
export const chord = (
  wave: OscillatorType,
  hertz: readonly number[],
  seconds: number,
  gain: number,
  apart: number,
): Tone[] => hertz.map((from, n) => [wave, from, null, seconds, gain, n * apart]);

export class GameSounds {
  private isOn = true;
  private context: AudioContext | null = null;
  private master: GainNode | null = null;
  /** Made once: it takes longer than a frame may. */
  private noise: AudioBuffer | null = null;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.close());
    // Only a stored `false` turns sound off. Until the answer comes, and if reading fails, it
    // stays on.
    inject(VariasService)
      .getVariable('stt_sound')
      .then(
        sound => (this.isOn = sound !== false),
        () => {},
      );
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

  play({ tones = [], noise }: Voices): void {
    // Without an earlier `wake` there is no context, and the call does nothing.
    if (!this.isOn || !this.context) return;
    quietly(() => {
      for (const tone of tones) this.playTone(tone);
      if (noise) this.playNoise(noise);
    });
  }

  /** For what is neither a tone nor plain noise. */
  protected render(sound: (context: AudioContext, output: AudioNode) => void): void {
    if (this.isOn && this.context) quietly(() => sound(this.context!, this.master!));
  }

  /**
   * With the context gone, `play` and `render` fall silent.
   */
  private close(): void {
    quietly(() => void this.context?.close().catch(() => {}));
    this.context = null;
  }

  private playTone([wave, from, to, seconds, gain, delay = 0]: Tone): void {
    const begin = this.context!.currentTime + delay;
    const voice = this.context!.createOscillator();
    const volume = this.context!.createGain();
    voice.type = wave;
    voice.frequency.setValueAtTime(from, begin);
    // Zero is no valid target for this ramp, so it holds the pitch just as null does.
    if (to) voice.frequency.exponentialRampToValueAtTime(to, begin + seconds);
    volume.gain.setValueAtTime(gain, begin);
    volume.gain.exponentialRampToValueAtTime(SILENCE, begin + seconds);
    voice.connect(volume).connect(this.master!);
    voice.start(begin);
    // Stops a little after the fade has ended, so that the stop does not cut into it.
    voice.stop(begin + seconds + 0.05);
  }

  private playNoise([seconds, gain, centre, q]: Noise): void {
    const context = this.context!;
    const end = context.currentTime + seconds;
    const source = context.createBufferSource();
    // A source can be started only once, so each noise gets its own; the buffer is shared by all.
    source.buffer = this.noise ??= whiteNoise(context);
    // The buffer lasts one second, so longer noises repeat it.
    source.loop = true;
    const filter = context.createBiquadFilter();
    filter.type = 'bandpass';
    filter.frequency.value = centre;
    filter.Q.value = q;
    const volume = context.createGain();
    volume.gain.setValueAtTime(gain, context.currentTime);
    volume.gain.linearRampToValueAtTime(0, end);
    source.connect(filter).connect(volume).connect(this.master!);
    source.start();
    source.stop(end);
  }
}

/** One second. */
function whiteNoise(context: AudioContext): AudioBuffer {
  const buffer = context.createBuffer(1, context.sampleRate, context.sampleRate);
  const samples = buffer.getChannelData(0);
  for (let i = 0; i < samples.length; i++) samples[i] = 2 * Math.random() - 1;
  return buffer;
}

/**
 * Catches only what is thrown at once. A promise begun inside needs its own `catch`, as in `wake`
 * and `close`.
 */
function quietly(work: () => void): void {
  try {
    work();
  } catch {
    // Silence is no reason to stop.
  }
}
