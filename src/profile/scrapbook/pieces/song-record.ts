/** A record in its sleeve. It plays. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { LocalizationService } from '../../../localization/localization';
import { ScrapbookEntry } from '../entries';
import { canPlay, Songs } from '../songs';
import { PieceKind } from './piece-kind';

/**
 * The button is there just for songs that can be played. It stops `pointerdown`, so that pressing
 * it does not also take hold of the piece.
 */
@Component({
  selector: 'app-song-record-piece',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="record">
      <div class="disc" [style.--label]="label()">
        <div class="vinyl">
          <span>{{ entry().album }}</span>
        </div>
      </div>
      <div class="sleeve">
        <img [src]="src()" alt="" draggable="false" />
        @if (canPlay()) {
          <button
            type="button"
            [attr.aria-label]="isPlaying() ? texts.pause : texts.play"
            (pointerdown)="$event.stopPropagation()"
            (click)="toggle($event)"
          >
            <svg viewBox="0 0 24 24" aria-hidden="true">
              <path [attr.d]="isPlaying() ? 'M7 5h3.6v14H7zM13.4 5H17v14h-3.6z' : 'M8 4.6v14.8L20 12z'" />
            </svg>
          </button>
        }
      </div>
    </div>
    <p>
      <b>{{ entry().title }}</b>
      @if (entry().from) {
        <span>{{ entry().from }}</span>
      }
    </p>
  `,
  styleUrl: './song-record.scss',
  host: { '[class.playing]': 'isPlaying()' },
})
export class SongRecord extends PieceKind {
  private readonly songs = inject(Songs);
  protected readonly texts = inject(LocalizationService).texts;

  protected readonly label = computed(() => labelOf(this.entry()));
  protected readonly canPlay = computed(() => canPlay(this.entry()));
  /**
   * Compared by the entry's key and not by its song, so of two records of one song just the one
   * that was started turns.
   */
  protected readonly isPlaying = computed(() => this.songs.playingKey() === this.entry().key);

  protected toggle(event: Event): void {
    event.stopPropagation();
    // Hands over the entry itself, not the copy that `entry()` makes.
    void this.songs.toggleSong(this.piece().entry);
  }
}

/**
 * The colour is picked by a remainder of the list's length, so adding or removing one gives many
 * albums another label.
 */
const LABELS = ['#d9a441', '#c0503a', '#e6d5b7', '#5fb3a3', '#8f6b7a', '#4a7fb8'];

/** All songs of an album have a label of one colour. */
function labelOf({ albumId, title }: Pick<ScrapbookEntry, 'albumId' | 'title'>): string {
  let sum = 0;
  // `>>> 0` keeps the sum within 32 bits and not negative, so the remainder is a valid index. For
  // `ab` it goes from 97 to 31 * 97 + 98 = 3105, and 3105 % 6 = 3 takes the fourth colour. With
  // neither album nor title it stays 0 and takes the first.
  for (const character of albumId ?? title ?? '') sum = (Math.imul(31, sum) + character.charCodeAt(0)) >>> 0;
  return LABELS[sum % LABELS.length];
}
