/** Looks through the racks by words and genre. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  model,
  output,
  viewChild,
} from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { Loading, LoadingComponent } from '../../kit/loading';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import { MsCover } from './ms-cover';
import type { RecordAlbum } from './musicstore';
import { RecordPlayer } from './record-player';
import { ALL_GENRES, searchResults } from './record-search';

/**
 * Filters the loaded records by typed words and one genre, and shows the matches as a grid of
 * covers. The list comes in from outside together with its loading state, while words and genre
 * are two-way, so a parent can hold them. Typing or choosing a genre updates those values, and the
 * matches are computed again from them. It opens nothing itself: a tapped record, the way back and
 * the field's focus are all reported as outputs.
 */
@Component({
  selector: 'app-search-screen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LoadingComponent, MsCover],
  template: `
    <button type="button" class="back" (click)="left.emit(); click()">
      <blm-icon name="arrow-left" /> {{ texts.musicstore_store }}
    </button>
    <h1>{{ texts.musicstore_searchTheRacks }}</h1>
    <label>
      <blm-icon name="magnifying-glass" />
      <input
        #field
        type="search"
        autocomplete="off"
        autocorrect="off"
        autocapitalize="off"
        spellcheck="false"
        [placeholder]="texts.musicstore_searchPlaceholder"
        [attr.aria-label]="texts.musicstore_searchPlaceholder"
        [value]="q()"
        (input)="q.set(field.value)"
        (focus)="typing.emit(true)"
        (blur)="typing.emit(false)"
      />
    </label>
    <div class="genres">
      @for (name of genres(); track name) {
        <button type="button" [attr.aria-pressed]="name === genre()" (click)="genre.set(name); click()">
          {{ name }}
        </button>
      }
    </div>

    <blm-loading [of]="albums()" />
    @if (albums().value()) {
      <div class="records">
        @for (album of found(); track album.id) {
          <button type="button" (click)="opened.emit(album); click()">
            <span class="cover">
              <ms-cover size="fluid" [album]="album" />
              @if (album.secret) {
                <span class="unlisted">{{ texts.musicstore_unlisted }}</span>
              }
              @if (player.isOwned(album)) {
                <span class="tick"><blm-icon name="check" /></span>
              }
            </span>
            <strong>{{ album.title }}</strong>
            {{ album.artist }}
          </button>
        } @empty {
          <div class="nothing">
            <blm-icon name="magnifying-glass" />
            <p role="status">{{ texts.musicstore_searchEmpty }}</p>
          </div>
        }
      </div>
    }
  `,
  styleUrl: './search-screen.scss',
})
export class SearchScreen {
  /**
   * RecordPlayer is not provided in root, so a component above must provide it. Sharing that
   * instance keeps the ticks on owned records in step with the library.
   */
  protected readonly player = inject(RecordPlayer);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly vibration = inject(VibrationService);
  /**
   * The field stands outside every condition in the template, so it is there after the first
   * rendering; reading it earlier throws.
   */
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  /**
   * The whole loading state rather than the bare list, so the template can show waiting and
   * failure as well.
   */
  readonly albums = input.required<Loading<readonly RecordAlbum[]>>();
  /**
   * Without ALL_GENRES, which is put in front below; including it here would show it twice.
   */
  readonly genreNames = input<readonly string[]>([]);
  readonly q = model('');
  readonly genre = model(ALL_GENRES);

  readonly left = output<void>();
  /**
   * Hands over the full record, so the receiver has title and cover at once.
   */
  readonly opened = output<RecordAlbum>();
  /**
   * Follows the field's focus, not its text: true as soon as it is entered, false when it is left.
   */
  readonly typing = output<boolean>();

  /**
   * ['Jazz', 'Folk'] becomes ['All', 'Jazz', 'Folk'], in the order given.
   */
  protected readonly genres = computed(() => [ALL_GENRES, ...this.genreNames()]);
  /**
   * Empty until the list has loaded. With no words and ALL_GENRES it holds every record but the
   * secret ones.
   */
  protected readonly found = computed(() => searchResults(this.albums().value() ?? [], this.q(), this.genre()));

  focus(): void {
    // Without preventScroll the browser may scroll the field into view and shift the page.
    this.field().nativeElement.focus({ preventScroll: true });
  }

  protected click(): void {
    void this.vibration.click();
  }
}
