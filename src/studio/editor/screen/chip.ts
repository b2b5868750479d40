/**
 * A note on a line that can be taken away: a pause, an effect, a link.
 *
 *     <app-chip icon="link" remove="Remove the connection" (removed)="…">Connection</app-chip>
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IconComponent } from '../../../kit/icon';

@Component({
  selector: 'app-chip',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <blm-icon [name]="icon()" [animation]="animation()" />
    <ng-content />
    @if (remove()) {
      <button type="button" class="remove" [attr.aria-label]="remove()" (click)="removed.emit()">
        <blm-icon name="xmark" />
      </button>
    }
  `,
  styles: `
    // The pill is lower than what can be touched.
    :host {
      display: flex;
      align-items: center;
      gap: 0.25rem 0.5rem;
      width: fit-content;
      max-width: 100%;
      min-height: 44px;
      padding-inline: 0.875rem;
      box-sizing: border-box;
      border-block: 5px solid transparent;
      border-radius: 1.75rem;
      background: var(--chip, var(--blm-item-active)) padding-box;
      color: var(--chip-ink, var(--card-text));
      // Words stay whole beside the cross, however large the letters are.
      font-size: min(0.8125rem, 5.5vw);
      line-height: 1.3;
      overflow-wrap: anywhere;
    }
    .remove {
      flex: none;
      width: 44px;
      height: 44px;
      margin-block: -5px;
      margin-inline-end: -0.875rem;
      opacity: 0.75;
    }
  `,
})
export class Chip {
  readonly icon = input.required<string>();
  readonly animation = input('');
  /** What a screen reader calls the cross. Without it there is none. */
  readonly remove = input('');
  readonly removed = output();
}
