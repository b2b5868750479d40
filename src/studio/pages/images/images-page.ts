/** The pictures that belong to a contest: a tap chooses one. */
import { ChangeDetectionStrategy, Component, computed, input, viewChild } from '@angular/core';
import { mediaUrl } from '../../../platform/media';
import { givenList, PageOrSheet } from '../page-or-sheet';
import { PictureGrid, type GridPicture } from '../picture-grid';

/**
 * `src` serves as the identity of a picture and as the path its address is built from.
 */
export interface GalleryEntry {
  src: string;
}

@Component({
  selector: 'app-images',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageOrSheet, PictureGrid],
  template: `
    <app-page-or-sheet title="Images" [asModal]="asModal()">
      <app-picture-grid wide [pictures]="pictures()" (picked)="choose($event)" />
    </app-page-or-sheet>
  `,
  styles: `
    app-picture-grid {
      margin: 0 16px;
    }
  `,
})
export class ImagesPage {
  private readonly page = viewChild.required(PageOrSheet);
  readonly asModal = input(false);
  readonly images = input([], { transform: givenList<GalleryEntry> });
  readonly presetId = input('');
  readonly selectedImageSrc = input('');

  /**
   * The id stays the bare `src`, while the grid gets the full address to draw. Labels count from
   * 1.
   */
  protected readonly pictures = computed(() =>
    this.images().map(({ src }, place) => ({ id: src, src: mediaUrl('images', src), label: `Bild ${place + 1}` })),
  );

  /**
   * Finds the entry that was handed in by its bare `src` and closes with it as `image`, so the
   * opener gets its own object back and not the grid's picture. Of several entries with the same
   * `src`, the first is returned.
   */
  protected choose({ id }: GridPicture): void {
    this.page().close({ image: this.images().find(({ src }) => src === id) });
  }
}
