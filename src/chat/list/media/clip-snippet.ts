/** A short recording with its title. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { HifiService } from '../../../sound/hifi';
import { IconComponent } from '../../../kit/icon';
import { LocalizationService } from '../../../localization/localization';
import { Line } from '../../lines';
import { Media } from '../../media';

/**
 * One button both starts and pauses. The click goes to Media, while the icon and the hidden word
 * follow what HifiService reports, so there is no playing state here that could drift from the
 * sound. The hidden word and its colon stand before the title, which makes a screen reader say
 * "Play: Bell". The note about a missing recording is a status, so it can be announced without
 * moving the focus.
 */
@Component({
  selector: 'app-clip-snippet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <button type="button" (click)="media.toggleSnippet(line())">
      <span class="disc"><blm-icon [name]="isPlaying() ? 'pause' : 'play'" /></span>
      <span class="visually-hidden">{{ isPlaying() ? texts.pause : texts.play }}:</span>
      <span class="words">
        <span class="title">{{ line().snipH }}</span>
        <span>{{ line().snipT }}</span>
        @if (media.isMissing(line().snipId)) {
          <span class="missing" role="status">{{ texts.sound_missing }}</span>
        }
      </span>
    </button>
  `,
  styles: `
    @use 'disc';

    button {
      display: flex;
      // Large texts go below.
      flex-wrap: wrap;
      align-items: center;
      gap: 4px 0.75rem;
      max-width: 100%;
      text-align: start;
    }
    .disc {
      @include disc.disc;
    }
    .words {
      flex: 1 1 7.5rem;
      display: grid;
      min-width: 0;
      font-size: 0.9375rem;
      line-height: 1.35;
    }
    .title {
      font-size: 1rem;
      font-weight: 600;
    }
    .missing {
      font-style: italic;
    }
  `,
})
export class ClipSnippet {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly media = inject(Media);
  private readonly hifi = inject(HifiService);

  readonly line = input.required<Line>();

  /**
   * Playing is asked by snipId and not by line, so two lines with the same recording switch to
   * pause together.
   */
  protected readonly isPlaying = computed(() => this.hifi.clip_isPlayingById(this.line().snipId ?? ''));
}
