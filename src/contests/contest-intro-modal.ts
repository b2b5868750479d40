/** Introduces a writing contest that stands in a feed. Closes with `{ action }`: "open" or "cancel". */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, linkedSignal } from '@angular/core';
import { Card } from '../kit/card';
import { CardButton } from '../kit/card-button';
import { IconComponent } from '../kit/icon';
import { LocalizationService } from '../localization/localization';

/**
 * Shows a contest's cover, title, optional teaser and a line of text built around `name`, for use
 * inside an Ionic modal. The inputs default to empty strings, so it can be drawn before they are
 * set. Both buttons and a click beside the card end in `close`, which finds the surrounding modal
 * and dismisses it with the chosen action.
 */
@Component({
  selector: 'app-contest-intro',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Card, CardButton, IconComponent],
  template: `
    <blm-card class="--WARNING">
      <div picture class="cover">
        @if (shownCover()) {
          <img alt="" [src]="shownCover()" (error)="shownCover.set('')" />
        } @else {
          <blm-icon name="trophy" />
        }
      </div>
      <p class="label">{{ texts.feed_contestIntro_label }}</p>
      <h2>{{ title() }}</h2>
      @if (teaser()) {
        <p>{{ teaser() }}</p>
      }
      <p class="about">{{ about() }}</p>
      <blm-card-button (click)="close('open')">{{ texts.feed_contestIntro_link }}</blm-card-button>
      <blm-card-button look="--LESS" (click)="close('cancel')">{{ texts.feed_contestIntro_dismiss }}</blm-card-button>
    </blm-card>
  `,
  styles: `
    @use '../styles/card';

    .cover {
      display: grid;
      place-items: center;
      height: 180px;
      background: radial-gradient(circle at 50% 30%, #3a5651, #16211f);
      color: #f0c364;
      font-size: 64px;
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
    .label {
      @include card.kicker;
    }
    h2 {
      @include card.title;
    }
    p:not(.label) {
      @include card.text;
    }
    .about {
      padding-block: 0.25rem 0.5rem;
      font-size: 0.875rem;
    }
  `,
  host: { class: 'molert', '(click)': 'closeBeside($event)' },
})
export class ContestIntroModalComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly texts = inject(LocalizationService).texts;

  readonly title = input('');
  readonly teaser = input('');
  readonly name = input('');
  readonly coverUrl = input('');

  /**
   * Linked rather than computed, because the template empties it when the picture fails to load,
   * which brings up the trophy. A new `coverUrl` overrides that and is tried afresh.
   */
  protected readonly shownCover = linkedSignal(() => this.coverUrl());
  /**
   * The function keeps a name with `$&` or `$1` in it literal, as `replace` would expand these in
   * a plain string. Just the first `[name]` is filled in.
   */
  protected readonly about = computed(() => this.texts.feed_contestIntro_body.replace('[name]', () => this.name()));

  protected closeBeside(event: Event): void {
    // Clicks inside the card bubble up to the host as well. Without this check the "open" button
    // would also cancel.
    if (event.target === event.currentTarget) this.close('cancel');
  }

  protected close(action: 'open' | 'cancel'): void {
    // Outside an `ion-modal` nothing is found and nothing happens.
    void this.host.nativeElement.closest('ion-modal')?.dismiss({ action });
  }
}
