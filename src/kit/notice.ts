/** Stands where a list would be: nothing is there, or it could not be loaded. Buttons go inside. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from './icon';

@Component({
  selector: 'blm-notice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <blm-icon [name]="icon()" />
    <p role="status">{{ text() }}</p>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 1.25rem;
      padding: 15vh 2rem 2rem;
      text-align: center;
    }
    blm-icon {
      font-size: 3rem;
      color: var(--blm-contrast-text-least);
    }
    p {
      max-width: 20rem;
      margin: 0;
      line-height: 1.5;
      text-wrap: balance;
    }
  `,
})
export class NoticeComponent {
  readonly icon = input.required<string>();
  readonly text = input.required<string>();
}
