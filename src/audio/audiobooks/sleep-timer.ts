/** The candle beside the bed: when it has burnt down, the book pauses. */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { AdvancedAudio } from '../../sound/plugin/advanced-audio';
import { BookPlayer } from './book-player';
import { BookProgresses } from './book-progress';

const MINUTE_MS = 60_000;
/**
 * Minutes, with 0 for unlit. After 45 the remainder in cycleCandle leads back to 0: (3 + 1) % 4.
 */
const CANDLE_STEPS = [0, 15, 30, 45];

@Injectable()
export class SleepTimer {
  private readonly player = inject(BookPlayer);
  private readonly books = inject(BookProgresses);
  private readonly texts = inject(LocalizationService).texts;
  private readonly candleMins = signal(0);
  private readonly candleUntil = signal(0);
  /**
   * A computed does not notice time passing, so the label moves on only when this signal is set.
   */
  private readonly now = signal(Date.now());

  readonly candleLit = computed(() => this.candleMins() > 0);
  readonly candleLabel = computed(() => {
    const { audiobooks_sleepTimer, audiobooks_sleepInPrefix, audiobooks_sleepMinSuffix } = this.texts;
    if (!this.candleLit()) return audiobooks_sleepTimer;
    // Rounded up, so 14 minutes and 10 seconds show as 15; a late check shows 0 rather than a
    // negative number.
    const left = Math.max(0, Math.ceil((this.candleUntil() - this.now()) / MINUTE_MS));
    return `${audiobooks_sleepInPrefix}${left}${audiobooks_sleepMinSuffix}`;
  });

  constructor() {
    // It burns on while the shop lies beneath another page, where no clock of ours runs.
    const listener = AdvancedAudio.addListener('albumPositionChanged', () => this.checkCandle());
    // The handle arrives through a promise, so the removal also works if this is destroyed before
    // it is there.
    inject(DestroyRef).onDestroy(() => void listener.then(handle => handle.remove()));
  }

  cycleCandle(): void {
    const minutes = CANDLE_STEPS[(CANDLE_STEPS.indexOf(this.candleMins()) + 1) % CANDLE_STEPS.length];
    this.candleMins.set(minutes);
    this.now.set(Date.now());
    this.candleUntil.set(Date.now() + minutes * MINUTE_MS);
  }

  checkCandle(): void {
    this.now.set(Date.now());
    if (!this.candleLit() || Date.now() < this.candleUntil()) return;
    // Put out before the pause, so that later position events do not pause a book the listener has
    // started again.
    this.candleMins.set(0);
    if (this.player.playing()) void AdvancedAudio.albumPause();
    // Forced, since the last save may lie less than five seconds back.
    this.books.persistProgress(true);
  }
}
