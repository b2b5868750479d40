/** The opening and the chapters of a book. A tap reads from there. */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { hourClockText, twoDigits } from '../../kit/clock-text';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import { BookPlayer } from './book-player';
import { Audiobook } from './books';

/**
 * The opening is not among the chapters, so it has a row of its own, shown only if the player
 * finds an intro. The player also decides which row is current; the moving bars replace its number
 * only while it plays. `|| null` is needed because null removes aria-current, whereas false would
 * be written out as text and still match the [aria-current] style. The negative delays start the
 * three bars at different points of the same movement, so they are out of step from the first
 * frame.
 */
@Component({
  selector: 'app-chapter-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let shown = book();
    @if (player.hasIntro(shown)) {
      @let isHere = player.isOpeningCurrent(shown);
      <button type="button" [attr.aria-current]="isHere || null" (click)="player.playOpening(shown); click()">
        <span class="number">
          @if (isHere && player.playing()) {
            <span class="equaliser"><i></i><i></i><i></i></span>
          } @else {
            00
          }
        </span>
        <span class="title">{{ texts.audiobooks_opening }}</span>
        <span class="time">{{ fmtClock(player.introDur(shown)) }}</span>
      </button>
    }
    @for (chapter of shown.chapters; track chapter.n) {
      @let isHere = player.isChapterCurrent(shown, chapter);
      <button type="button" [attr.aria-current]="isHere || null" (click)="player.playChapter(shown, chapter); click()">
        <span class="number">
          @if (isHere && player.playing()) {
            <span class="equaliser"><i></i><i></i><i></i></span>
          } @else {
            {{ twoDigits(chapter.n) }}
          }
        </span>
        <span class="title">{{ chapter.title }}</span>
        <span class="time">{{ fmtClock(player.chDur(shown, chapter)) }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      display: grid;
      grid-template-columns: min(2.25rem, 48px) minmax(0, 1fr) auto;
      gap: 0.5rem;
      align-items: center;
      width: 100%;
      min-height: 3.25rem;
      padding: 0.5rem 0;
      border: 0;
      border-bottom: 1px solid var(--shop-line);
      background: none;
      color: inherit;
      font: inherit;
      text-align: start;
    }
    [aria-current] {
      color: var(--shop-accent);
    }
    .number,
    .time {
      color: var(--shop-quiet);
      font-size: 0.875rem;
      font-variant-numeric: tabular-nums;
    }
    .title {
      overflow-wrap: anywhere;
    }
    .equaliser {
      display: flex;
      gap: 3px;
      align-items: flex-end;
      height: 0.875rem;
      color: var(--shop-accent);
    }
    i {
      width: 3px;
      height: 100%;
      background: currentcolor;
      transform-origin: bottom;
      animation: dance 0.8s infinite alternate ease-in-out;
    }
    i:nth-child(2) {
      animation-delay: -0.5s;
    }
    i:nth-child(3) {
      animation-delay: -0.2s;
    }
    @keyframes dance {
      from {
        transform: scaleY(0.25);
      }
    }
    @media (prefers-reduced-motion: reduce) {
      i {
        animation: none;
      }
    }
  `,
})
export class ChapterList {
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * The rows both ask the player and command it, so the list needs no outputs: a parent hands in
   * the book and nothing else.
   */
  protected readonly player = inject(BookPlayer);
  protected readonly fmtClock = hourClockText;
  /**
   * Chapter 7 shows as 07, which keeps the numbers as wide as the 00 of the opening.
   */
  protected readonly twoDigits = twoDigits;

  /**
   * A placeholder from placeholderOf has no chapters, so the chapter rows appear only once the
   * full record is passed in.
   */
  readonly book = input.required<Audiobook>();

  /**
   * The template calls this after the command to the player, so the reading starts without waiting
   * for the vibration.
   */
  protected click = () => void this.vibration.click();
}
