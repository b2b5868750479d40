/** Introduces a writing contest that stands in a feed. Closes with `{ action }`: "open" or "cancel". */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, linkedSignal } from '@angular/core';
import { BottomSheet } from '../kit/bottom-sheet';
import { IconComponent } from '../kit/icon';
import { LocalizationService } from '../localization/localization';
import { VibrationService } from '../shell/vibration';

/**
 * Both buttons and the sheet's own `closed` event end in `close`, which hands the choice to the
 * surrounding modal. Whoever opened it reads the action from the dismiss data.
 */
@Component({
  selector: 'app-contest-intro-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, IconComponent],
  template: `
    <blm-bottom-sheet [label]="title()" (closed)="dismiss()">
      <div class="handle"></div>
      <div class="hero">
        @if (picture()) {
          <img alt="" draggable="false" [src]="picture()" (error)="picture.set('')" />
        } @else {
          <blm-icon name="trophy" />
        }
      </div>
      <p class="label">{{ texts.feed_contestIntro_label }}</p>
      <h2>{{ title() }}</h2>
      @if (teaser()) {
        <p class="teaser">{{ teaser() }}</p>
      }
      <p class="body">{{ body() }}</p>
      <button type="button" class="open" (click)="vibration.click(); open()">
        <blm-icon name="pen-nib" />
        <span>{{ texts.feed_contestIntro_link }}</span>
        <blm-icon class="chevron" name="chevron-right" />
      </button>
      <button type="button" class="dismiss" (click)="vibration.click(); dismiss()">
        {{ texts.feed_contestIntro_dismiss }}
      </button>
    </blm-bottom-sheet>
  `,
  styleUrl: './contest-intro-modal.scss',
})
export class ContestIntroModalComponent {
  /**
   * Needed to find the modal from within, as this component is given no id of it.
   */
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly title = input('');
  readonly teaser = input('');
  /** Whom one writes with. */
  readonly name = input('');
  /**
   * Feeds `picture`, which the template empties when loading fails. A new address here sets
   * `picture` anew, so the next cover gets its own try. An empty one shows the trophy at once.
   */
  readonly coverUrl = input('');

  /** The trophy stands in for one that cannot be loaded. */
  protected readonly picture = linkedSignal(() => this.coverUrl());
  /**
   * The replacement is a function so that a name with `$` signs is inserted literally. Only the
   * first `[name]` in the text is replaced.
   */
  protected readonly body = computed(() => this.texts.feed_contestIntro_body.replace('[name]', () => this.name()));

  /**
   * Only reports the choice; going to the contest is left to the opener.
   */
  protected open = () => this.close('open');
  protected dismiss = () => this.close('cancel');

  private close(action: 'open' | 'cancel'): void {
    // Outside an `ion-modal` nothing is found and the call does nothing.
    void this.host.closest('ion-modal')?.dismiss({ action });
  }
}
