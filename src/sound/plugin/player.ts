/**
 * Plays one sound at a time on an audio element of the page.
 *
 * Whether it plays is what the element says: one that the browser refuses to start stays paused. So whatever happens
 * late, such as a slow file or another try, finds out by itself that the player has paused or gone on.
 */
import { AudioStatus, Progress } from './advanced-audio';

const POSITION_TICK_MS = 1_000;

export interface Outcome {
  ended: () => void;
  failed: () => void;
}

export class Player {
  private element: HTMLAudioElement | null = null;
  private tick?: ReturnType<typeof setInterval>;
  private readonly changed: () => void;
  private readonly moved: () => void;

  /** `moved` is called every second while it plays. */
  constructor(changed: () => void, moved: () => void) {
    this.changed = changed;
    this.moved = moved;
  }

  get status(): AudioStatus {
    if (!this.element) return 'idle';
    return this.element.paused ? 'paused' : 'playing';
  }

  get progress(): Progress {
    const { currentTime: position = 0, duration = 0 } = this.element ?? {};
    return { position, duration: Number.isFinite(duration) ? duration : 0 };
  }

  /** The file did not load or broke off: it has to start anew. */
  get hasFailed(): boolean {
    return !!this.element?.error;
  }

  start(url: string, outcome: Outcome, position = 0): Promise<void> {
    this.drop();
    this.element = audioElement(url, outcome);
    if (position) this.seekTo(position);
    return this.resume();
  }

  /** Completes when it sounds. It counts as playing before, so that a tap is answered however slow the file is. */
  async resume(): Promise<void> {
    const element = this.element!;
    const started = element.play();
    this.changed();
    try {
      await started;
    } catch (error) {
      if (wasRefused(error)) console.warn('[AdvancedAudio:web] play() rejected', error);
    }
    if (element !== this.element) return;
    clearInterval(this.tick);
    const isSounding = () => !element.paused && !element.error;
    if (isSounding()) this.tick = setInterval(() => isSounding() && this.moved(), POSITION_TICK_MS);
    this.changed();
  }

  pause(): void {
    clearInterval(this.tick);
    this.element?.pause();
  }

  seekTo(position: number): void {
    if (this.element) this.element.currentTime = position;
  }

  drop(): void {
    clearInterval(this.tick);
    if (this.element) discard(this.element);
    this.element = null;
  }
}

/** Made for one address, and discarded after use. */
export function audioElement(url: string, { ended, failed }: Outcome): HTMLAudioElement {
  const element = new Audio(url);
  element.onended = ended;
  element.onerror = failed;
  return element;
}

/** Before the page was touched, a browser lets nothing sound. */
export function wasRefused(error: unknown): boolean {
  return (error as Error).name === 'NotAllowedError';
}

/** Silences it for good: it reports nothing more, and its file is freed. */
export function discard(element: HTMLAudioElement): void {
  element.onended = element.onerror = element.onplaying = null;
  element.pause();
  element.removeAttribute('src');
  element.load();
}
