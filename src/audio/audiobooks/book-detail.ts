/** A book as it lies on the counter: what it is, what the shopkeeper says of it, and its chapters. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { CardButton } from '../../kit/card-button';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import { AbCover } from './ab-cover';
import { BookPlayer } from './book-player';
import { BookProgresses } from './book-progress';
import { Audiobook, fmtDur } from './books';
import { ChapterList } from './chapter-list';

/**
 * Cover, title and blurb show from the start, since they are also there for a book known only by
 * its summary. The length, the listen button and the chapters wait for the loaded state, because
 * they need the chapter list. In the failed state a button asks the parent to try again.
 */
@Component({
  selector: 'app-book-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AbCover, CardButton, ChapterList, IconComponent],
  template: `
    @let shown = book();
    <ab-cover [book]="shown" />
    <h1>{{ shown.title }}</h1>
    <p class="author">{{ shown.author }}</p>
    <p class="quiet">{{ texts.audiobooks_readBy }}{{ shown.narrator }}</p>
    @if (state() === 'loaded') {
      <p class="quiet">
        {{ fmtDur(player.bookDuration(shown)) }} · {{ shown.chapters.length }}
        {{ shown.chapters.length === 1 ? texts.audiobooks_chapter : texts.audiobooks_chapters }}
        @if (shown.year) {
          · {{ texts.audiobooks_firstPrinted }} {{ shown.year }}
        }
      </p>
      <div class="actions">
        <button type="button" class="listen" (click)="player.listen(shown); click()">
          <blm-icon name="play" /> {{ player.listenLabel(shown) }}
        </button>
        @if (shelf.owned().includes(shown.id)) {
          <span class="owned"><blm-icon name="check" /> {{ texts.audiobooks_onYourShelf }}</span>
        }
      </div>
    } @else if (state() === 'loading') {
      <p class="quiet" role="status">{{ texts.audiobooks_detailLoading }}</p>
    } @else {
      <p class="quiet" role="status">{{ texts.unreachable }}</p>
      <blm-card-button color="--POSITIVE" (click)="again.emit()">{{ texts.tryAgain }}</blm-card-button>
    }
    @if (shown.blurb) {
      <p class="blurb">{{ shown.blurb }}</p>
    }
    @if (shown.keeperNote) {
      <p class="pinned">
        {{ shown.keeperNote }}
        <span>{{ shown.keeperSig || texts.audiobooks_duvoSignature }}</span>
      </p>
    }
    @if (state() === 'loaded') {
      <h2>{{ texts.audiobooks_chaptersTitle }}</h2>
      <app-chapter-list [book]="shown" />
    }
  `,
  styleUrls: ['./bookshop.scss', './book-detail.scss'],
})
export class BookDetail {
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * Not provided by this component: it is the bookshop page's own player, so listening from here
   * moves the same playback that the page shows.
   */
  protected readonly player = inject(BookPlayer);
  /**
   * The mark for an owned book reads this shelf, so it appears as soon as listening has put the
   * book there.
   */
  protected readonly shelf = inject(BookProgresses);
  protected readonly fmtDur = fmtDur;

  /**
   * May be a placeholder with nothing but the summary's data; its chapters count only once state
   * is loaded.
   */
  readonly book = input.required<Audiobook>();
  /**
   * Set by the parent alone. This component does not fetch, and changes nothing here when a book
   * arrives or fails.
   */
  readonly state = input.required<'loading' | 'loaded' | 'failed'>();
  /**
   * A request and no more: the parent has to fetch the book and set the state anew.
   */
  readonly again = output();

  /**
   * Only the vibration; the template calls it after the action itself, and does not wait for it.
   */
  protected click = () => void this.vibration.click();
}
