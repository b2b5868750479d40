/** The buttons on the large story at the top: one plays it at once, the other tells about it. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IconComponent } from './icon';
import { LocalizationService } from '../localization/localization';

@Component({
  selector: 'app-hero-buttons',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (play(); as word) {
      <button type="button" class="play" (click)="played.emit()">
        <blm-icon name="play" />{{ word }} <span class="visually-hidden">{{ title() }}</span>
      </button>
    }
    <button type="button" (click)="opened.emit()">
      {{ texts.stories_details }} <span class="visually-hidden">{{ title() }}</span>
    </button>
  `,
  styles: `
    @use '../library/lamp';

    :host {
      position: relative;
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 10px;
      margin-top: 1rem;
      // Between them a tap reaches the story.
      pointer-events: none;
    }
    button {
      display: inline-flex;
      align-items: center;
      justify-content: center;
      gap: 0.5rem;
      min-width: 8.5rem;
      min-height: max(44px, 2.875rem);
      padding: 0.375rem 1.25rem;
      border-radius: 2rem;
      background: rgb(255 255 255 / 20%);
      font-size: 1rem;
      font-weight: 650;
      pointer-events: auto;
    }
    .play {
      background: lamp.$lamp;
      color: #17211f;
    }
    blm-icon {
      font-size: 0.8125rem;
    }
  `,
})
export class HeroButtons {
  protected readonly texts = inject(LocalizationService).texts;

  /** Of the story. */
  readonly title = input<string>();
  /** What the button says that plays it; without a word there is none. */
  readonly play = input('');
  readonly played = output();
  readonly opened = output();
}
