/** Outlines of the chats that are still being read. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { LocalizationService } from '../localization/localization';

/**
 * Each row is a picture and two bars without any text, so the host itself carries the status role
 * and the label that a screen reader can announce.
 */
@Component({
  selector: 'app-chat-outlines',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (row of rows(); track row) {
      <div>
        <span class="picture"></span>
        <span class="words"><span></span><span></span></span>
      </div>
    }
  `,
  styles: `
    @use '../styles/skeleton';

    :host {
      display: block;
    }
    div {
      display: flex;
      align-items: center;
      gap: 14px;
      min-height: 84px;
      padding: 12px 20px;
      @include skeleton.pulse;
    }
    span {
      border-radius: 0.5rem;
      background: var(--blm-item-active);
    }
    .picture {
      width: 56px;
      height: 56px;
      border-radius: 30%;
    }
    .words {
      display: grid;
      flex: 1;
      gap: 0.5rem;
      background: none;

      span {
        width: 35%;
        height: 1rem;
      }
      span:last-child {
        width: 80%;
      }
    }
  `,
  host: { role: 'status', '[attr.aria-label]': 'texts.loading' },
})
export class ChatOutlines {
  protected readonly texts = inject(LocalizationService).texts;

  readonly count = input.required<number>();
  /**
   * The rows are only their own numbers: a count of 3 gives 0, 1, 2. They also serve as track
   * keys, so going from 3 to 5 keeps the first three elements and adds two. A count of 0 leaves
   * just the labelled host.
   */
  protected readonly rows = computed(() => Array.from({ length: this.count() }, (_, row) => row));
}
