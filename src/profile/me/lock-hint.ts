/** Tells what is still missing for something that is locked. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { RepIcon } from '../../alerts/rep-icon';

/**
 * Marks the spot in the translated sentence where the icon and the points go, since word order
 * differs between languages.
 */
const PLACEHOLDER = '[n]';

/**
 * The status role lets a screen reader announce the hint without moving the focus.
 */
@Component({
  selector: 'app-lock-hint',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, RepIcon],
  host: { role: 'status' },
  template: `
    <blm-icon name="lock" />
    <span>
      {{ words()[0] }} <span class="points"><rep-icon /> {{ points() }}</span> {{ words()[1] }}
    </span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 0.625rem;
      width: fit-content;
      max-width: 100%;
      padding: 0.625rem 1rem;
      border-radius: 1.25rem;
      background: #f1e6cc;
      box-shadow: 0 8px 24px rgb(0 0 0 / 35%);
      color: #2a241a;
      font-size: 0.9375rem;
      line-height: 1.3;
      animation: arrive 0.25s ease-out;
    }
    .points {
      font-weight: 700;
      white-space: nowrap;
    }
    @keyframes arrive {
      from {
        opacity: 0;
        transform: translateY(0.5rem);
      }
    }
  `,
})
export class LockHint {
  private readonly texts = inject(LocalizationService).texts;
  readonly points = input.required<number>();
  /**
   * A text like "Reach [n] to open this" becomes "Reach" and "to open this". Without the mark the
   * second half is empty and the points follow the whole sentence. Both halves are trimmed because
   * the template sets its own spaces around the points.
   */
  protected readonly words = computed(() => {
    const [before, after = ''] = this.texts.me_view_locked.split(PLACEHOLDER);
    return [before.trim(), after.trim()];
  });
}
