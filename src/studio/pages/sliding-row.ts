/**
 * A row that slides open to one more action. Keys and screen readers reach it, too: the row opens when the action gets the
 * focus, and is called after the row, such as "Löschen Mara".
 *
 *     <app-sliding-row action="Löschen" icon="trash" (acted)="delete(link)"> … </app-sliding-row>
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';

let rows = 0;

@Component({
  selector: 'app-sliding-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <div class="row" [id]="id"><ng-content /></div>
    @if (action()) {
      <button type="button" [id]="id + '-act'" [attr.aria-labelledby]="id + '-act ' + id" (click)="act()">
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
  protected readonly id = `sliding-row-${++rows}`;
  /** Without one the row stays shut. */
  readonly action = input('');
  readonly icon = input('trash');
  readonly acted = output();

  protected act(): void {
    this.host.nativeElement.scrollTo({ left: 0, behavior: 'smooth' });
    this.acted.emit();
  }
}
