/** Plays a queue of tracks one after the other: the radio, an album, a book. */
import { AudioPositionEvent, AudioQueueItem, AudioState, AudioStatus, Progress, SILENCE } from './advanced-audio';
import { Player } from './player';

export type LongformMode = 'radio' | 'album';

const MAX_RETRIES = 3;
/**
 * Doubles with each try: 500, 1000 and 2000 ms, after which the track is given up.
 */
const FIRST_RETRY_MS = 500;

export class Longform {
  mode: LongformMode | null = null;
  private queue: readonly AudioQueueItem[] = [];
  /** -1 before a queue is loaded and after its last track. */
  private index = -1;
  /** A clip has paused it, and it plays on when the clip ends. */
  private isHeld = false;
  /**
   * Counts the tries for one track. Only startTrack() sets it back to 0, so a track that breaks
   * off again and again uses them up even if it sounded in between.
   */
  private retries = 0;
  private retry?: ReturnType<typeof setTimeout>;
  private readonly player: Player;
  private readonly changed: () => void;

  constructor(changed: () => void, moved: (mode: LongformMode, event: AudioPositionEvent) => void) {
    this.changed = changed;
    this.player = new Player(changed, () =>
      moved(this.mode!, { audioId: this.queue[this.index].audioId, ...this.player.progress }),
    );
  }

  get status(): AudioStatus {
    return this.player.status;
  }

  get isEmpty(): boolean {
    return !this.queue.length;
  }

  /** Starts nothing. A start outside the list means its nearest track. */
  load(mode: LongformMode | null, items: readonly AudioQueueItem[], start = 0): void {
    this.drop();
    this.mode = mode;
    this.queue = [...items];
    // A start of 7 in a list of 3 gives 2, and one of -4 gives 0. An empty list gives -1, the same
    // as no track.
    this.index = Math.min(Math.max(start, 0), items.length - 1);
    this.changed();
  }

  /**
   * Goes on where it was paused. Otherwise the track starts from its beginning, and after the end
   * of the queue, where the index is -1, the first one does.
   */
  play(): Promise<void> {
    return this.status === 'paused' ? this.resume() : this.startTrack(Math.max(this.index, 0));
  }

  /** By hand: the end of a clip changes nothing about it. */
  pause(): void {
    this.isHeld = false;
    this.player.pause();
    this.changed();
  }

  hold(): void {
    this.isHeld = true;
    this.player.pause();
  }

  release(): void {
    if (this.isHeld) void this.resume();
  }

  /**
   * At either end of the queue nothing happens: the track that plays goes on.
   */
  async skip(by: 1 | -1): Promise<void> {
    const next = this.index + by;
    if (next >= 0 && next < this.queue.length) await this.startTrack(next);
  }

  seekTo(position: number): void {
    this.player.seekTo(position);
  }

  describe(): Pick<AudioState, 'radio' | 'album'> {
    return describeQueue(this.mode, this.queue, this.index, { status: this.status, ...this.player.progress });
  }

  private resume(): Promise<void> {
    this.isHeld = false;
    // An element with an error cannot go on, so the track starts on a new one from the same
    // position, with its tries counted anew.
    if (this.player.hasFailed) return this.startTrack(this.index, this.player.progress.position);
    return this.player.resume();
  }

  private startTrack(index: number, position = 0): Promise<void> {
    this.index = index;
    this.retries = 0;
    return this.tryTrack(position);
  }

  private tryTrack(position: number): Promise<void> {
    // Besides the old element this clears a waiting retry, which would otherwise start the new
    // track a second time.
    this.drop();
    const outcome = { ended: () => this.trackEnded(), failed: () => this.trackFailed() };
    return this.player.start(this.queue[this.index].url, outcome, position);
  }

  private trackEnded(): void {
    // Giving up on a track ends here too, so a broken file does not stop the queue.
    if (this.index + 1 < this.queue.length) return void this.startTrack(this.index + 1);
    this.drop();
    this.index = -1;
    this.changed();
  }

  private trackFailed(): void {
    // A paused track is tried again when the player wants to hear it.
    if (this.status !== 'playing') return;
    if (this.retries === MAX_RETRIES) {
      console.warn('[AdvancedAudio:web] longform load failed after retries — skipping');
      return this.trackEnded();
    }
    // The power is taken before the count goes up: the first failure waits 500 * 2 ** 0 = 500 ms
    // and is logged as retry 1.
    const delay = FIRST_RETRY_MS * 2 ** this.retries++;
    console.warn(`[AdvancedAudio:web] longform load failed, retry ${this.retries}/${MAX_RETRIES} in ${delay}ms`);
    this.retry = setTimeout(() => {
      // A track that broke off goes on where it was.
      if (this.status === 'playing') void this.tryTrack(this.player.progress.position);
    }, delay);
  }

  private drop(): void {
    clearTimeout(this.retry);
    this.isHeld = false;
    this.player.drop();
  }
}

/**
 * Fills the half that belongs to the mode; the other keeps its silent value.
 */
function describeQueue(
  mode: LongformMode | null,
  queue: readonly AudioQueueItem[],
  index: number,
  { status, ...progress }: Progress & { status: AudioStatus },
): Pick<AudioState, 'radio' | 'album'> {
  const { radio, album } = SILENCE;
  if (!mode) return { radio, album };
  const place = { status, queueIndex: index, queueLength: queue.length };
  // Missing when the index is -1, and then the current track is null while the queue length still
  // stands.
  const item: AudioQueueItem | undefined = queue[index];
  const track = item ? { ...trackOf(item), ...progress } : null;
  if (mode === 'album') return { radio, album: { ...place, currentTrack: track } };

  const { type = 'music', poolId = '' } = item ?? {};
  return {
    album,
    radio: {
      ...place,
      currentTrack: track && { ...track, type, poolId },
      activeSpeakPoolId: firstPool('speak', queue),
      activeMusicPoolId: firstPool('music', queue),
    },
  };
}

function trackOf({ audioId, title, artist, album, artwork }: AudioQueueItem) {
  return { audioId, title, artist, album, artwork };
}

/**
 * Looks through the whole queue, not at the current track, and passes over items without a pool.
 */
function firstPool(type: AudioQueueItem['type'], queue: readonly AudioQueueItem[]): string | null {
  return queue.find(item => item.type === type && item.poolId)?.poolId ?? null;
}
