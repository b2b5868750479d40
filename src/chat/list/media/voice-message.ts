/** A recording whose wave fills while it plays. A tap on the wave goes there. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { HifiService } from '../../../sound/hifi';
import { clockText } from '../../../kit/clock-text';
import { IconComponent } from '../../../kit/icon';
import { LocalizationService } from '../../../localization/localization';
import { audPlayedFraction, AUDIO_WAVE_BARS } from '../../audio-wave';
import { Line } from '../../lines';
import { Media } from '../../media';

/**
 * Draws a recording with a button, a wave of bars and a clock. The line's `audId` goes to the
 * audio service, which tells whether it plays, its length and its position; the fraction, the
 * clock and the filled bars follow from these. Taps and seeks go through the media service, and
 * their effect is seen through the same readings.
 */
@Component({
  selector: 'app-voice-message',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (line().audH) {
      <strong>{{ line().audH }}</strong>
    }
    @if (line().audT) {
      <p>{{ line().audT }}</p>
    }
    <div class="player">
      <button type="button" [attr.aria-label]="label()" (click)="media.toggleAud(line())">
        <blm-icon [name]="isPlaying() ? 'pause' : 'play'" />
      </button>
      <div class="wave" [class.playing]="isPlaying()">
        @for (height of bars; track $index) {
          <span [style.height.%]="height" [class.played]="fraction() >= ($index + 0.5) / bars.length"></span>
        }
        @if (duration()) {
          <input
            type="range"
            min="0"
            max="1"
            step="0.01"
            aria-label="Position"
            [attr.aria-valuetext]="time()"
            [value]="fraction()"
            (input)="seek($event)"
          />
        }
      </div>
      <span class="time">{{ time() }}</span>
    </div>
    @if (media.isMissing(line().audId)) {
      <p class="missing" role="status">{{ texts.sound_missing }}</p>
    }
  `,
  styleUrl: './voice-message.scss',
})
export class VoiceMessage {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly media = inject(Media);
  private readonly hifi = inject(HifiService);
  /**
   * A bar fills when the fraction reaches its middle. With 10 bars, the third one (index 2) would
   * fill at 2.5 / 10 = 0.25.
   */
  protected readonly bars = AUDIO_WAVE_BARS;

  readonly line = input.required<Line>();

  private readonly id = computed(() => this.line().audId ?? '');
  protected readonly isPlaying = computed(() => this.hifi.aud_isPlayingById(this.id()));
  /**
   * While this is 0, the template leaves out the range input and the clock stays empty, so nobody
   * can seek in a recording of unknown length.
   */
  protected readonly duration = computed(() => this.hifi.aud_durationById(this.id()));
  private readonly position = computed(() => this.hifi.aud_positionById(this.id()));
  protected readonly fraction = computed(() => audPlayedFraction(this.position(), this.duration()));
  /** Only of the current recording, once its length is known. */
  protected readonly time = computed(() =>
    this.duration() ? `${clockText(this.position())} / ${clockText(this.duration())}` : '',
  );
  /**
   * The action comes first, then the title after a colon. Without an `audH` the filter drops the
   * second part, and no colon is left hanging.
   */
  protected readonly label = computed(() =>
    [this.isPlaying() ? this.texts.pause : this.texts.play, this.line().audH].filter(Boolean).join(': '),
  );

  /**
   * The range runs from 0 to 1, so its value is already the fraction that `seekAud` multiplies by
   * the duration: 0.25 of a duration of 40 seeks to 10.
   */
  protected seek(event: Event): void {
    void this.media.seekAud(this.line(), (event.target as HTMLInputElement).valueAsNumber);
  }
}
