/** One picture over the whole screen. Two fingers enlarge it, a tap closes it. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IconComponent } from '../icon';
import { NoticeComponent } from '../notice';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { hideSplash } from '../../shell/launch-cover';
import { NavigationService } from '../../shell/navigation';
import { fitted, follow, Point, settle, WHOLE } from './zoom';

/** A finger that moves further does not tap. */
const TAP_PX = 10;

/**
 * Pointer events keep `fingers` and `view` up to date: `hold` notes a finger, `move` shifts or
 * enlarges the picture, and `release` settles it when the last finger is gone. The click follows
 * the release, and `tap` closes the page only if `isTap` is still true by then.
 */
@Component({
  selector: 'app-image',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonSpinner, IconComponent, NoticeComponent],
  templateUrl: './image-page.html',
  styleUrl: './image-page.scss',
  host: {
    '(click)': 'tap($event)',
    '(pointerdown)': 'hold($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'release($event)',
    '(pointercancel)': 'release($event)',
  },
})
export class ImagePage implements ViewWillEnter {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly navigation = inject(NavigationService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly picture = viewChild<ElementRef<HTMLImageElement>>('picture');

  /** A file in the folder of the story's pictures. */
  readonly imgSrc = input<string>();
  readonly caption = input('');

  protected readonly address = computed(() => (this.imgSrc() ? mediaUrl('images', this.imgSrc()!) : null));
  protected readonly state = signal<'loading' | 'here' | 'missing'>('loading');

  protected readonly view = signal(WHOLE);
  /**
   * The order matters: with translate first, x and y are screen pixels at any scale. An x of 30 at
   * scale 2 moves the picture by 30 pixels, not 60.
   */
  protected readonly transform = computed(() => {
    const { x, y, scale } = this.view();
    return `translate(${x}px, ${y}px) scale(${scale})`;
  });
  protected readonly isHeld = signal(false);
  /**
   * Last known places by pointer id. Setting an id again keeps its position in the Map, so places
   * taken before and after a move pair up finger by finger.
   */
  private readonly fingers = new Map<number, Point>();
  private isTap = true;

  ionViewWillEnter(): void {
    hideSplash();
  }

  protected tap(click: MouseEvent): void {
    // The keyboard's clicks have no finger before them.
    if (!this.isTap && click.detail) return;
    // Shown as a modal, the page has no route of its own to pop, so the modal around it is
    // dismissed instead.
    const modal = this.host.closest('ion-modal');
    if (modal) void modal.dismiss();
    else void this.navigation.pop();
  }

  protected hold(event: PointerEvent): void {
    // Reset only by the first finger. One laid down again during a pinch must not turn the gesture
    // back into a tap.
    if (!this.fingers.size) this.isTap = true;
    this.fingers.set(event.pointerId, this.pointOf(event));
    if (this.fingers.size > 1) this.isTap = false;
    this.isHeld.set(true);
  }

  protected move(event: PointerEvent): void {
    // A mouse also moves with no button pressed; without a `hold` before it, nothing is known of
    // it here.
    const before = this.fingers.get(event.pointerId);
    if (!before) return;
    const after = this.pointOf(event);
    // Returns before the new place is stored, so distance counts from where the finger came down
    // and slow steps add up. Moving 6 across and 8 down makes 10, which no longer is a tap.
    if (this.isTap && Math.hypot(after.x - before.x, after.y - before.y) < TAP_PX) return;
    this.isTap = false;
    // Copied before the new place is set, otherwise both lists would be equal and the picture
    // would not move.
    const held = [...this.fingers.values()];
    this.fingers.set(event.pointerId, after);
    // One finger moves only an enlarged picture, two work at any scale, and further fingers are
    // left out.
    if (held.length > 1 || this.view().scale > 1) {
      this.view.update(view => follow(view, held.slice(0, 2), [...this.fingers.values()].slice(0, 2)));
    }
  }

  protected release(event: PointerEvent): void {
    this.fingers.delete(event.pointerId);
    if (this.fingers.size) return;
    this.isHeld.set(false);
    const picture = this.picture()?.nativeElement;
    // The natural width is 0 until the picture has loaded, and then there is no size to fit.
    if (!picture?.naturalWidth) return;
    const screen = this.host.getBoundingClientRect();
    const size = fitted({ width: picture.naturalWidth, height: picture.naturalHeight }, screen);
    this.view.update(view => settle(view, size, screen));
  }

  /** Seen from the middle of the screen. */
  private pointOf({ clientX, clientY }: PointerEvent): Point {
    // On a host 400 wide at the left edge, a clientX of 300 gives an x of 100.
    const { left, top, width, height } = this.host.getBoundingClientRect();
    return { x: clientX - left - width / 2, y: clientY - top - height / 2 };
  }
}
