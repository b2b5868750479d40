/**
 * A picture in a frame, as a rule a round one. The next picture fades in over the one before, and what stands between
 * the tags lies on top.
 */
import { ChangeDetectionStrategy, Component, computed, effect, input, output, signal } from '@angular/core';
import { cssUrl, mediaUrl, webUrl } from '../../platform/media';

const PLACEHOLDER = 'assets/img/misc/blanko.png';
/** Of pictures that change faster, only the last one is fetched. */
const SETTLES_MS = 400;

interface Shown {
  image: string;
  fades: boolean;
}

@Component({
  selector: 'blm-image',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="inner" [style]="movement()">
      @for (picture of pictures(); track picture) {
        <div
          class="picture"
          [class.fades]="picture.fades"
          [style.background-image]="picture.image"
          (animationend)="dropBefore(picture)"
        ></div>
      }
      <ng-content />
    </div>
  `,
  styleUrl: './image.scss',
  host: {
    '[class.rectangle]': 'rectangle()',
    '[class.square]': 'noBorderRadius()',
    '[class.contain]': 'contain()',
    '[class.blm-neuo-image]': 'neuo()',
    '[class.invert]': 'invert()',
    '[class.inset]': 'insetshadow()',
    '[class.transparent]': 'transparent()',
    '[class.flip]': 'flip()',
  },
})
export class ImageComponent {
  /** A path on the web site, or "contacts/…" on the media host. */
  readonly src = input.required<string>();
  /** Looks among the app's own pictures first. */
  readonly local = input(false);
  /** The first picture fades in like all others. */
  readonly fadeIn = input(false);
  readonly rectangle = input(false);
  readonly noBorderRadius = input(false);
  /** The whole picture, with room around it, instead of a full frame. */
  readonly contain = input(false);
  readonly neuo = input(false);
  /** The picture before stays visible while the next one fades in. */
  readonly useOuter = input(true);
  readonly invert = input(false);
  readonly insetshadow = input(false);
  readonly transparent = input(false);
  readonly flip = input(false);
  /** In a page's header: how far the page is scrolled, and how high the header is. */
  readonly scrollTop = input(0);
  readonly height = input(100);

  /** The first picture is there. */
  readonly blmLoad = output<void>();

  protected readonly pictures = signal<readonly Shown[]>([]);
  protected readonly movement = computed(() => headerMovement(this.scrollTop(), this.height()));

  constructor() {
    let waitMs = 0;
    effect(onCleanup => {
      const path = this.src();
      const timer = setTimeout(() => void this.find(path), waitMs);
      waitMs = SETTLES_MS;
      onCleanup(() => clearTimeout(timer));
    });
  }

  protected dropBefore(picture: Shown): void {
    if (picture === this.pictures().at(-1)) this.pictures.set([picture]);
  }

  private async find(path: string): Promise<void> {
    const own = this.local() && (await load(`assets/img/${path}`));
    const address = own || (await load(serverAddress(path))) || (await load(PLACEHOLDER));
    if (address && path === this.src()) this.show(address);
  }

  private show(address: string): void {
    const before = this.pictures().at(-1);
    const next = { image: cssUrl(address), fades: !!before || this.fadeIn() };
    this.pictures.set(before && this.useOuter() ? [before, next] : [next]);
    if (!before) this.blmLoad.emit();
  }
}

/** Pulled down, the picture grows; scrolled away, it blurs and lifts. */
export function headerMovement(scrollTop: number, height: number): { transform?: string; filter?: string } {
  if (scrollTop === 0) return {};
  if (scrollTop < 0) return { transform: `scale(${1 + (-scrollTop / height) * 1.8})` };
  const away = Math.min(1, scrollTop / height);
  return { transform: `translateY(${-0.5 * away * height}px)`, filter: `blur(${5 * away}px)` };
}

function serverAddress(path: string): string {
  return path.startsWith('contacts/') ? mediaUrl(path) : webUrl(path);
}

function load(address: string): Promise<string | null> {
  return new Promise(resolve => {
    const picture = new Image();
    picture.onload = () => resolve(address);
    picture.onerror = () => resolve(null);
    picture.src = address;
  });
}
