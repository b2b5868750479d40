/** Paper that turns, a pencil, and a dull knock: noise that swells and fades. */
import { GameSounds } from '../frame/sounds';

interface Rush {
  seconds: number;
  filter: BiquadFilterType;
  hertz: number;
  /** Where the filter has wandered by the end. */
  toHertz?: number;
  /**
   * Width of the band: the higher, the narrower, so the scribble at 4 sounds more pitched than the
   * swish at 0.8.
   */
  q: number;
  peak: number;
  /**
   * Seconds after the call, so that several rushes can follow or overlap each other.
   */
  delay?: number;
}

const SWISH: Rush = { seconds: 0.32, filter: 'bandpass', hertz: 900, toHertz: 3_200, q: 0.8, peak: 0.22 };
/**
 * The second stroke begins at 0.14 s, while the first still fades until 0.18 s.
 */
const SCRIBBLE: readonly Rush[] = [
  { seconds: 0.18, filter: 'bandpass', hertz: 2_600, toHertz: 1_800, q: 4, peak: 0.12 },
  { seconds: 0.14, filter: 'bandpass', hertz: 2_200, toHertz: 3_000, q: 4, peak: 0.1, delay: 0.14 },
];
const THUD: Rush = { seconds: 0.16, filter: 'lowpass', hertz: 220, q: 1, peak: 0.35 };
/**
 * Not 0, because an exponential ramp can neither start from nor reach zero.
 */
const SILENCE = 0.0001;

export class SecondLookSounds extends GameSounds {
  swish = () => this.rush(SWISH);
  scribble = () => this.rush(...SCRIBBLE);
  thud = () => this.rush(THUD);

  /**
   * Each rush gets its own fresh noise, sent through a filter and then a gain that shapes it.
   */
  private rush(...rushes: readonly Rush[]): void {
    this.wake();
    this.render((context, output) => {
      for (const { seconds, filter: type, hertz, toHertz, q, peak, delay = 0 } of rushes) {
        const [begin, end] = [context.currentTime + delay, context.currentTime + delay + seconds];
        const noise = context.createBuffer(1, Math.ceil(seconds * context.sampleRate), context.sampleRate);
        const samples = noise.getChannelData(0);
        for (let n = 0; n < samples.length; n++) samples[n] = 2 * Math.random() - 1;
        const source = new AudioBufferSourceNode(context, { buffer: noise });
        const filter = new BiquadFilterNode(context, { type, frequency: hertz, Q: q });
        // Pins the start of the ramp, which runs from the event before it.
        filter.frequency.setValueAtTime(hertz, begin);
        if (toHertz) filter.frequency.exponentialRampToValueAtTime(toHertz, end);
        const volume = new GainNode(context, { gain: SILENCE });
        volume.gain.setValueAtTime(SILENCE, begin);
        // Loudest after a quarter: a swish of 0.32 s peaks at 0.08 s.
        volume.gain.exponentialRampToValueAtTime(peak, begin + seconds / 4);
        volume.gain.exponentialRampToValueAtTime(SILENCE, end);
        source.connect(filter).connect(volume).connect(output);
        source.start(begin);
      }
    });
  }
}
