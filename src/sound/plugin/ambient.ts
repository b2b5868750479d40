/** The background music: one track that fades in, and out when another takes its place. */
import { AmbientTrack, AudioStatus } from './advanced-audio';
import { audioElement, discard, wasRefused } from './player';

const FADE_MS = 450;
const FADE_STEPS = 12;
/** Not 0: some browsers let silence start before the first tap, and stop it once it can be heard. */
const QUIET = 1 / FADE_STEPS;

type Hold = 'clip' | 'hidden';

export class Ambient {
  /** Remembered while it is silent. */
  track: AmbientTrack | null = null;
  private element: HTMLAudioElement | null = null;
  /** It plays on when the clip ends, and the app is looked at again. */
  private readonly holds = new Set<Hold>();
  private readonly changed: () => void;
  private readonly mayPlay: () => boolean;

  constructor(changed: () => void, mayPlay: () => boolean) {
    this.changed = changed;
    this.mayPlay = mayPlay;
  }

  get status(): AudioStatus {
    if (this.element && !this.element.paused) return 'playing';
    return this.element && this.holds.size ? 'paused' : 'idle';
  }

  /** The same track plays on; another one starts if it may, and is only remembered if not. */
  async set(track: AmbientTrack): Promise<void> {
    if (track.trackId !== this.track?.trackId) this.fadeOutAndStop();
    this.track = track;
    if (this.element) this.element.loop = track.loop ?? true;
    if (this.status === 'playing') return;
    if (!this.mayPlay()) return this.changed();
    this.element ??= this.load(track);
    this.element.volume = QUIET;
    if (this.holds.size) this.changed();
    else await this.play(this.element);
  }

  hold(by: Hold): void {
    this.holds.add(by);
    this.element?.pause();
  }

  release(by: Hold): void {
    const wasHeld = this.holds.delete(by);
    if (wasHeld && !this.holds.size && this.element && this.mayPlay()) void this.play(this.element);
  }

  /** At once. The track stays remembered. */
  silence(): void {
    this.holds.delete('clip');
    if (this.element) discard(this.element);
    this.element = null;
  }

  forget(): void {
    this.silence();
    this.track = null;
    this.changed();
  }

  private load({ url, loop = true }: AmbientTrack): HTMLAudioElement {
    const forget = () => this.forget();
    const element = audioElement(url, { ended: forget, failed: forget });
    element.loop = loop;
    // Music that may not sound before the first tap leaves the line to the pictures.
    element.preload = 'none';
    return element;
  }

  private async play(element: HTMLAudioElement): Promise<void> {
    try {
      await element.play();
      if (element.volume === QUIET) this.fadeIn(element);
    } catch (error) {
      if (wasRefused(error)) atNextTap(() => element === this.element && this.mayPlay() && this.play(element));
    }
    this.changed();
  }

  private fadeIn(element: HTMLAudioElement): void {
    inSteps(part => {
      if (element !== this.element) return false;
      element.volume = part;
      return true;
    });
  }

  private fadeOutAndStop(): void {
    const element = this.element;
    this.element = null;
    this.holds.delete('clip');
    if (!element) return;
    element.onended = element.onerror = null;
    const volume = element.volume;
    inSteps(part => {
      element.volume = volume * (1 - part);
      // iOS leaves the volume to the phone's buttons: two tracks would sound together.
      const isOver = part === 1 || element.volume === 1;
      if (isOver) discard(element);
      return !isOver;
    });
  }
}

/** The first step is taken at once; false ends them early. */
function inSteps(step: (part: number) => boolean): void {
  let steps = 0;
  const next = () => {
    if (step(++steps / FADE_STEPS) && steps < FADE_STEPS) setTimeout(next, FADE_MS / FADE_STEPS);
  };
  next();
}

function atNextTap(act: () => unknown): void {
  const tapped = new AbortController();
  const hear = () => {
    tapped.abort();
    act();
  };
  for (const event of ['click', 'keydown']) addEventListener(event, hear, { capture: true, signal: tapped.signal });
}
