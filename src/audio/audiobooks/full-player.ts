/** The book that is being read, over the whole shop: its place, a candle to fall asleep by, and its chapters. */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { hourClockText } from '../../kit/clock-text';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import { PositionBar } from '../shop/position-bar';
import { BookPlayer } from './book-player';
import { Audiobook, TONE } from './books';
import { ChapterList } from './chapter-list';
import { SleepTimer } from './sleep-timer';

/**
 * While the chapters are open, the hero and the desk are inert, so focus and taps cannot reach the
 * controls beneath; a tap on the veil closes the list again. The position bar reports in two ways:
 * `scrubbed` changes only what is shown, `sought` goes through seek and moves the sound. Without a
 * current chapter, the title line names the opening.
 */
@Component({
  selector: 'app-full-player',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ChapterList, IconComponent, PositionBar],
  host: { role: 'dialog', 'aria-modal': 'true', '[attr.aria-label]': 'book().title' },
  template: `
    <div
      class="hero"
      [inert]="player.chaptersOpen()"
      [class]="'motif-' + (book().motif ?? 0)"
      [style.--tone]="book().tone || plain"
    >
      <button
        type="button"
        class="close"
        [attr.aria-label]="texts.audiobooks_closePlayer"
        (click)="player.closePlayer(); click()"
      >
        <blm-icon name="chevron-down" />
      </button>
      <div class="words">
        <p class="author">{{ book().author }}</p>
        <h1>{{ book().title }}</h1>
        <p class="rule" aria-hidden="true">❦</p>
        <p>{{ texts.audiobooks_readBy }}{{ book().narrator }}</p>
        <p class="chapter">{{ player.currentChapter()?.title ?? texts.audiobooks_opening }}</p>
      </div>
    </div>
    <div class="desk" [inert]="player.chaptersOpen()">
      <app-position-bar
        [fraction]="chapterFraction()"
        [time]="elapsedLabel()"
        (scrubbed)="scrubFraction.set($event)"
        (sought)="seek($event)"
      />
      <p class="times">
        <span>{{ elapsedLabel() }}</span>
        <span>{{ remainingLabel() }}</span>
      </p>
      <div class="controls">
        <button type="button" (click)="player.skipBy(-15); click()">{{ texts.audiobooks_skipBack15 }}</button>
        <button
          type="button"
          class="play"
          [attr.aria-label]="player.playing() ? texts.pause : texts.play"
          (click)="player.togglePlay(); click()"
        >
          <blm-icon [name]="player.playing() ? 'pause' : 'play'" />
        </button>
        <button type="button" (click)="player.skipBy(30); click()">{{ texts.audiobooks_skipForward30 }}</button>
      </div>
      <div class="chips">
        <button type="button" [class.lit]="candle.candleLit()" (click)="candle.cycleCandle(); click()">
          <blm-icon name="moon" /> {{ candle.candleLabel() }}
        </button>
        <button
          type="button"
          [class.lit]="player.chaptersOpen()"
          [attr.aria-expanded]="player.chaptersOpen()"
          (click)="player.toggleChapters(); click()"
        >
          <blm-icon name="list" /> {{ texts.audiobooks_chapters }}
        </button>
      </div>
    </div>
    @if (player.chaptersOpen()) {
      <div class="veil" aria-hidden="true" (click)="player.toggleChapters()"></div>
      <section class="chapters">
        <h2>{{ texts.audiobooks_chaptersTitle }}</h2>
        <app-chapter-list [book]="book()" />
      </section>
    }
  `,
  styleUrl: './full-player.scss',
})
export class FullPlayer {
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly player = inject(BookPlayer);
  /**
   * This component does not provide it, so an injector above must. The candle therefore does not
   * go out just because this view is closed.
   */
  protected readonly candle = inject(SleepTimer);
  /**
   * The ground colour for a book whose tone is missing or empty.
   */
  protected readonly plain = TONE;

  readonly book = input.required<Audiobook>();

  /** While the player drags, bar and times follow the finger. */
  protected readonly scrubFraction = signal<number | null>(null);
  /**
   * Seconds into the chapter as shown, which both labels build on. A finger at 0.25 of a
   * 1200-second chapter gives 300. The test is for null because 0 is a real place, the very start.
   */
  private readonly elapsed = computed(() => {
    const fraction = this.scrubFraction();
    return fraction === null ? this.player.chapterPos() : fraction * this.player.chapterDur();
  });
  /**
   * The finger's own fraction goes straight through. Otherwise it is worked out from the seconds:
   * 0 while the duration is 0, which avoids a division by zero, and at most 1 if the position runs
   * past the end.
   */
  protected readonly chapterFraction = computed(() => {
    const duration = this.player.chapterDur();
    return this.scrubFraction() ?? (duration ? Math.min(1, this.elapsed() / duration) : 0);
  });
  protected readonly elapsedLabel = computed(() => hourClockText(this.elapsed()));
  /**
   * Counts down as the chapter goes on: at 300 of 1200 seconds it shows the clock text for 900
   * behind a minus sign.
   */
  protected readonly remainingLabel = computed(() => `−${hourClockText(this.player.chapterDur() - this.elapsed())}`);

  protected seek(fraction: number): void {
    // Cleared even when no seek follows; left set, it would hold the bar and the times at the spot
    // where the finger was lifted.
    this.scrubFraction.set(null);
    // The bar speaks in fractions, the player in seconds: 0.5 of 1200 becomes 600. With a duration
    // of 0 any fraction would mean the start, so the player is left where it is.
    if (this.player.chapterDur()) this.player.seekTo(fraction * this.player.chapterDur());
  }

  protected click = () => void this.vibration.click();
}
