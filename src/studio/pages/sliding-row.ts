/**
 * A row that slides open to one more action. Keys and screen readers reach it, too: the row opens when the action gets the
 * focus, and its name says what it is done to, such as "Löschen: Karte".
 *
 *     <app-sliding-row action="Löschen" [to]="link.t" icon="trash" (acted)="delete(link)"> … </app-sliding-row>
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';

@Component({
  selector: 'app-sliding-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <div class="row"><ng-content /></div>
    @if (action()) {
      <button type="button" [attr.aria-label]="to() ? action() + ': ' + to() : null" (click)="act()">
        <blm-icon [name]="icon()" />{{ action() }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      overflow-x: auto;
      border-radius: 1rem;
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
      overscroll-behavior-x: contain;
    }
    .row {
      flex: 0 0 100%;
      min-width: 0;
      scroll-snap-align: start;
    }
    button {
      display: grid;
      flex: none;
      gap: 0.25rem;
      place-content: center;
      justify-items: center;
      min-width: 5.5rem;
      padding: 0.5rem 1rem;
      margin-inline-start: 0.5rem;
      border-radius: 1rem;
      background: var(--blm-color-danger-1);
      color: oklch(from var(--blm-color-danger-1) calc(0.16 + clamp(0, (0.57 - l) * 1000, 1) * 0.84) 0.01 h);
      font-size: 0.875rem;
      font-weight: 600;
      scroll-snap-align: end;
    }
  `,
})
export class SlidingRow {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  /** Without one the row stays shut. */
  readonly action = input('');
  /** What stands in the row, in a few words. */
  readonly to = input('');
  readonly icon = input('trash');
  readonly acted = output();

  protected act(): void {
    this.host.nativeElement.scrollTo({ left: 0, behavior: 'smooth' });
    this.acted.emit();
  }
}
