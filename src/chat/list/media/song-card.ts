/** A song as its record: a tap makes it the music behind the chat. */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { HifiService } from '../../../sound/hifi';
import { IconComponent } from '../../../kit/icon';
import { LocalizationService } from '../../../localization/localization';
import { mediaUrl } from '../../../platform/media';
import { Line } from '../../lines';
import { Media } from '../../media';

/**
 * Draws one line of the chat as a song, with its cover, its words and a bar to play it, and leaves
 * the playing to the media service. A tap passes the whole line to `toggleMusic`; the card keeps
 * no playing state of its own, but asks the audio service whether this song sounds, so icon,
 * hidden label, equaliser and host class change together.
 */
@Component({
  selector: 'app-song-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: { '[class.--PLAYING]': 'isPlaying()' },
  template: `
    @if (isCoverMissing()) {
      <blm-icon class="blank" name="record-vinyl" />
    } @else {
      <img alt="" draggable="false" [src]="cover()" (error)="isCoverMissing.set(true)" />
    }
    <button type="button" class="bar" (click)="media.toggleMusic(line())">
      <span class="disc"><blm-icon [name]="isPlaying() ? 'pause' : 'play'" /></span>
      <span class="visually-hidden">{{ isPlaying() ? texts.pause : texts.play }}:</span>
      <span class="words">
        <span class="title">{{ line().snipH }}</span>
        @if (media.isMissing(line().snipId)) {
          <span role="status">{{ texts.sound_missing }}</span>
        } @else if (line().snipT) {
          <span>{{ line().snipT }}</span>
        }
      </span>
      @if (isPlaying()) {
        <span class="equaliser" aria-hidden="true"><i></i><i></i><i></i><i></i></span>
      }
    </button>
    @if (line().albId) {
      <button type="button" class="album" (click)="media.openAlbumInStore(line())">
        <blm-icon name="record-vinyl" />{{ texts.music_viewAlbum }}
      </button>
    }
  `,
  styleUrl: './song-card.scss',
})
export class SongCard {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly media = inject(Media);
  private readonly hifi = inject(HifiService);

  readonly line = input.required<Line>();

  /**
   * The cover goes by the same id as the sound: a `snipId` of `abc` asks for `abc.jpg` among the
   * images.
   */
  protected readonly cover = computed(() => mediaUrl('images', `${this.line().snipId}.jpg`));
  /**
   * Turned on by the image's error event; the template then draws the record icon in place of the
   * image.
   */
  protected readonly isCoverMissing = signal(false);
  /**
   * The lookup takes a string, so a line without a `snipId` asks with an empty one.
   */
  protected readonly isPlaying = computed(() => this.hifi.ambient_isPlayingById(this.line().snipId ?? ''));
}
