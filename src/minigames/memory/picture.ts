/** What a card shows, or its sign where the picture is missing. The parent sets the size. */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import type { MemoryItem } from './levels';

/**
 * The element is aria-hidden and its image has an empty alt, so a name for the card has to come
 * from the element around it.
 */
@Component({
  selector: 'app-memory-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (item(); as item) {
      @if (item.icon !== missing()) {
        <img alt="" draggable="false" decoding="sync" [src]="item.icon" (error)="missing.set(item.icon)" />
      } @else {
        {{ item.emoji }}
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      /* No higher than its place, however wide that is. */
      grid-template-rows: minmax(0, 1fr);
      place-items: center;
      width: 100%;
      height: 100%;
      /* Of a sign: it stands on paper. */
      color: #2b2118;
      line-height: 1;
    }

    img {
      width: 100%;
      height: 100%;
      object-fit: contain;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class MemoryPicture {
  readonly item = input.required<MemoryItem | undefined>();
  /**
   * Keeps the address that failed instead of a flag: when another item comes in, its icon differs
   * from this one and is tried, with nothing to reset.
   */
  protected readonly missing = signal('');
}
