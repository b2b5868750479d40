/** Audio elements that load, play and end in the time of the test, where jsdom has only silent ones. */
import { vi } from 'vitest';

const LOADING_MS = 10;

/** Takes the place of the browser's `Audio`; use fake timers. */
export function pretendAudio(): FakeAudioFiles {
  const files = new FakeAudioFiles();
  // Each element made from now on enters itself in this call's `files`, through which the test
  // steers it. The stub stays until vitest's globals are unstubbed.
  vi.stubGlobal(
    'Audio',
    class extends FakeAudio {
      constructor(url: string) {
        super(url, files);
      }
    },
  );
  return files;
}

export class FakeAudioFiles {
  readonly elements: FakeAudio[] = [];
  /** By the file's name without its ending, in seconds. */
  readonly lengths: Record<string, number> = {};
  readonly missing = new Set<string>();
  /** False before the page was touched. */
  mayStart = true;

  /** What can be heard: "lake at 2". */
  get heard(): string[] {
    return this.sounding.map(({ file, currentTime }) => `${file} at ${Math.round(currentTime)}`);
  }

  /**
   * Undefined while the file is still loading, paused or over, since only sounding elements are
   * searched; of two with the same file, the first one made counts.
   */
  volumeOf(file: string): number | undefined {
    return this.sounding.find(element => element.file === file)?.volume;
  }

  /** The connection is lost. */
  breakOff(file: string): void {
    this.sounding.find(element => element.file === file)!.fail();
  }

  private get sounding(): FakeAudio[] {
    return this.elements.filter(element => element.isSounding);
  }
}

class FakeAudio {
  onended: (() => void) | null = null;
  onerror: (() => void) | null = null;
  onplaying: (() => void) | null = null;
  loop = false;
  volume = 1;
  paused = true;
  readyState = 0;
  error: { code: number } | null = null;
  isSounding = false;
  readonly file: string;
  private readonly files: FakeAudioFiles;
  private position = 0;
  private since = 0;
  private timer?: ReturnType<typeof setTimeout>;
  private rejectStart?: (error: Error) => void;

  constructor(url: string, files: FakeAudioFiles) {
    // '/audio/old%20lake.mp3' becomes 'old lake', the key for `lengths` and `missing`. Decoding
    // comes last, so an encoded slash stays in the name.
    this.file = decodeURIComponent(url.replace(/.*\/|\.mp3$/g, ''));
    this.files = files;
    files.elements.push(this);
  }

  /**
   * NaN until loaded, as in the browser; then 60 seconds unless the test has set a length.
   */
  get duration(): number {
    return this.readyState ? (this.files.lengths[this.file] ?? 60) : NaN;
  }

  get currentTime(): number {
    return this.position + (this.isSounding ? (Date.now() - this.since) / 1_000 : 0);
  }

  set currentTime(seconds: number) {
    this.position = seconds;
    this.since = Date.now();
    if (this.isSounding) this.endInTime();
  }

  play(): Promise<void> {
    if (!this.files.mayStart) return Promise.reject(new DOMException('Not touched yet', 'NotAllowedError'));
    this.paused = false;
    return new Promise((resolve, reject) => {
      this.rejectStart = reject;
      this.timer = setTimeout(() => {
        // Looked up only when loading ends, so a file can still go missing after `play` was
        // called.
        if (this.files.missing.has(this.file)) return this.fail();
        this.readyState = 4;
        this.since = Date.now();
        this.isSounding = true;
        this.endInTime();
        this.onplaying?.();
        resolve();
      }, LOADING_MS);
    });
  }

  pause(): void {
    this.stop();
    this.paused = true;
    // Has no effect once the start has been resolved; a start still loading is rejected, as its
    // timer is gone.
    this.rejectStart?.(new DOMException('Paused', 'AbortError'));
  }

  fail(): void {
    this.stop();
    this.error = { code: 4 };
    this.onerror?.();
    this.rejectStart?.(new DOMException('No source', 'NotSupportedError'));
  }

  removeAttribute(): void {}
  load(): void {}

  private stop(): void {
    clearTimeout(this.timer);
    // Must come before `isSounding` is cleared, or the time since `since` is lost: started at 2
    // and heard for 3 seconds, it rests at 5.
    this.position = this.currentTime;
    this.isSounding = false;
  }

  /**
   * Counts from `position`, so callers set `since` to now beforehand: at 45 of 60 seconds the end
   * comes in 15,000 ms. Loading and ending share one timer, which lets `stop` cancel either.
   */
  private endInTime(): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(
      () => {
        this.stop();
        this.position = 0;
        // A loop loads again, so each round begins with a short silence and calls `onplaying`, but
        // never `onended`.
        if (this.loop) return void this.play();
        this.paused = true;
        this.onended?.();
      },
      (this.duration - this.position) * 1_000,
    );
  }
}
