/** Plays episodes that make no sound: a place that moves on by the second, as long as the page is open. */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { getEpisode, getShow } from './catalogue';
import { chapterAt, wave } from './figures';
import { clamp } from '../../kit/clamp';

/**
 * The order is that of the button: from 1 up to 2, then 0.8, then 1 again.
 */
const SPEEDS = [1, 1.2, 1.5, 2, 0.8];
const TICK_MS = 1_000;
const FORWARD_S = 30;
const BACK_S = 15;
const FIRST = 'ep-mm-07';

@Injectable()
export class PodcastPlayer {
  readonly nowPlayingId = signal(FIRST);
  readonly playing = signal(false);
  /**
   * The place as a fraction from 0 to 1, the one value that moves. Times, chapter and remaining
   * seconds are computed from it and the episode's length.
   */
  readonly progress = signal(getEpisode(FIRST)!.progress);
  private readonly speedIdx = signal(0);
  readonly speed = computed(() => SPEEDS[this.speedIdx()]);
  private tickHandle?: ReturnType<typeof setInterval>;

  readonly currentEpisode = computed(() => getEpisode(this.nowPlayingId())!);
  readonly currentShow = computed(() => getShow(this.currentEpisode().showId)!);
  readonly currentTime = computed(() => this.progress() * this.currentEpisode().durationSec);
  readonly remaining = computed(() => this.currentEpisode().durationSec - this.currentTime());
  readonly currentChapterIdx = computed(() => chapterAt(this.currentEpisode(), this.currentTime()));
  readonly currentChapter = computed(() => this.currentEpisode().chapters?.[this.currentChapterIdx()] ?? null);
  readonly bars = computed(() => wave(this.nowPlayingId()));

  constructor() {
    // The interval would otherwise go on after the page is gone.
    inject(DestroyRef).onDestroy(() => this.stopTick());
  }

  /** From where it stands in the catalogue, also when it is loaded already. */
  play(episodeId: string): void {
    this.load(episodeId);
    this.playing.set(true);
    this.startTick();
  }

  load(episodeId: string): void {
    // The id must be set first, because the next line reads currentEpisode, which follows from it.
    // Whether it is playing stays untouched, so a running tick carries on in the new episode.
    this.nowPlayingId.set(episodeId);
    this.progress.set(this.currentEpisode().progress);
  }

  togglePlay(): void {
    this.playing.update(isPlaying => !isPlaying);
    if (this.playing()) this.startTick();
    else this.stopTick();
  }

  cycleSpeed(): void {
    this.speedIdx.update(index => (index + 1) % SPEEDS.length);
  }

  skipFwd(): void {
    this.move(FORWARD_S);
  }

  skipBack(): void {
    this.move(-BACK_S);
  }

  seekTo(seconds: number): void {
    this.progress.set(clamp(seconds / this.currentEpisode().durationSec, 0, 1));
  }

  private move(seconds: number): void {
    this.progress.update(progress => clamp(progress + seconds / this.currentEpisode().durationSec, 0, 1));
  }

  private startTick(): void {
    // Clears the old interval first, so calling play while playing does not leave two ticks
    // running at double pace.
    this.stopTick();
    this.tickHandle = setInterval(() => this.tick(), TICK_MS);
  }

  private stopTick(): void {
    clearInterval(this.tickHandle);
  }

  /** Nothing follows an episode. */
  private tick(): void {
    // Each tick adds as many seconds as the speed says: ten ticks at 1.2 add 12 s.
    this.move(this.speed());
    // The clamp in move makes the end exactly 1, so this test catches it even when a step
    // overshoots.
    if (this.progress() < 1) return;
    this.playing.set(false);
    this.stopTick();
  }
}
