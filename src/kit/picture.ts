/** A picture that appears softly: its small twin as soon as it is there, then the picture itself over it. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { mediaUrl } from '../platform/media';
import { SoftPicture } from './soft-picture';

@Component({
  selector: 'blm-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SoftPicture],
  template: `
    @for (address of layers(); track address) {
      <img
        appSoftPicture
        loading="lazy"
        decoding="async"
        draggable="false"
        [src]="address"
        [alt]="$last ? alt() : ''"
      />
    }
  `,
  styles: `
    @use '../styles/card';

    :host {
      position: relative;
      display: block;
      overflow: hidden;
      background: var(--blm-item-active);
    }
    img {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      object-fit: cover;
      @include card.soft-picture(0.3s);
    }
    // Keeps dark pictures apart from a dark page.
    :host::after {
      content: '';
      position: absolute;
      inset: 0;
      border-radius: inherit;
      box-shadow: inset 0 0 0 1px var(--card-edge);
    }
  `,
})
export class PictureComponent {
  /** The folder on the media host. */
  readonly folder = input.required<string>();
  readonly file = input.required<string>();
  readonly alt = input('');
  /** Shown so small that the twin is enough. */
  readonly small = input(false);

  protected readonly layers = computed(() => {
    const files = this.small() ? [thumbnailOf(this.file())] : [thumbnailOf(this.file()), this.file()];
    return files.map(file => mediaUrl(this.folder(), file));
  });
}

/** "lake.jpg" has a small twin, "lake_thumb.jpg". */
function thumbnailOf(file: string): string {
  return file.replace(/(?=\.[^.]*$)|$/, '_thumb');
}
