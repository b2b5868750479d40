/** An item's picture, or its sign where the picture is missing. The parent sets the size. */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { MergeItemsService } from './items';

@Component({
  selector: 'app-merge-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (icon(); as address) {
      <img alt="" draggable="false" decoding="sync" [src]="address" (error)="missing.set(address)" />
    } @else {
      {{ emoji() }}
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
export class MergePicture {
  private readonly items = inject(MergeItemsService);
  readonly item = input.required<number>();
  /**
   * Holds the address that failed to load rather than a flag. When the item changes to one with
   * another address, that picture gets its own try without any reset.
   */
  protected readonly missing = signal('');
  /**
   * Gives undefined once the address is the one that failed, which moves the template to its else
   * branch. The error handler sets the signal, and this value follows from it.
   */
  protected readonly icon = computed(() => {
    const icon = this.items.getIcon(this.item());
    return icon === this.missing() ? undefined : icon;
  });
  /**
   * Computed lazily, so it is looked up only when the template has no picture to show.
   */
  protected readonly emoji = computed(() => this.items.getEmoji(this.item()));
}
