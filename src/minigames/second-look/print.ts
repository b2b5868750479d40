/** The print on the desk: in front the photograph with its changes, on the back the untouched one. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { wantsLessMotion } from '../../kit/canvas';
import { Crosshair, Place } from '../frame/crosshair';
import { Cross, Ring } from './marks';
import { SecondLookPhoto, SecondLookSpot } from './photo';
import { addressesOf } from './pictures';

export const TURN_MS = 700;
const SHAKE_MS = 320;
/**
 * Screen pixels, measured from press to release. 50 across and 30 down is a swipe, as 50 exceeds
 * both 45 and 1.5 * 30. 50 across and 40 down is not, as that would take more than 60.
 */
const SWIPE_PX = 45;
const SWIPE_SLOPE = 1.5;
/**
 * A finger may slip this far and still tap. What goes further without being a swipe does nothing.
 */
const STILL_PX = 12;

/**
 * An empty keyframe stands for the sheet's own style, so the lift begins and ends at rest.
 * translate and scale are properties of their own and leave a transform on the sheet untouched.
 */
const LIFT: Keyframe[] = [{}, { translate: '0 -10px', scale: 1.03 }, {}];
const SHAKE: Keyframe[] = ['0', '-6px', '5px', '-3px', '0'].map(translate => ({ translate }));

/**
 * Turns pointer events into touched, swiped and tapped, and leaves it to the parent what they
 * mean. It does not turn by itself after a swipe: the parent calls turn, and shake after a miss.
 */
@Component({
  selector: 'app-secondlook-print',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Crosshair],
  templateUrl: './print.html',
  styleUrl: './print.scss',
  host: {
    '[style.--ratio]': 'photo().w / photo().h',
    '(pointerdown)': 'press($event)',
    '(pointercancel)': 'pressed = null',
    '(pointerup)': 'release($event)',
  },
})
export class SecondLookPrint {
  readonly photo = input.required<SecondLookPhoto>();
  /** What differs in front. */
  readonly changes = input.required<readonly SecondLookSpot[]>();
  readonly rings = input.required<readonly Ring[]>();
  readonly crosses = input.required<readonly Cross[]>();
  /** Seconds for which the back is seen; none while the print lies face up. */
  readonly peek = input.required<number | null>();
  readonly isBlank = input(false);
  /** What the keyboard finds there. */
  readonly label = input.required<string>();

  readonly touched = output<void>();
  readonly swiped = output<void>();
  /** In pixels of the photograph. */
  readonly tapped = output<Place>();

  private readonly picture = viewChild.required<ElementRef<HTMLElement>>('picture');
  private readonly sheet = viewChild.required<ElementRef<HTMLElement>>('sheet');
  /**
   * Lets marks and parts be drawn in pixels of the photograph, whatever size the print has on the
   * screen.
   */
  protected readonly viewBox = computed(() => `0 0 ${this.photo().w} ${this.photo().h}`);
  protected readonly addresses = computed(() => addressesOf(this.photo()));
  /** Everything else in front comes from the original. */
  protected readonly parts = computed(() =>
    this.changes()
      .flatMap(({ box, more = [], fill = [] }) => [box, ...more, ...fill])
      .map(([x1, y1, x2, y2]) => `M${x1} ${y1}H${x2}V${y2}H${x1}Z`)
      .join(''),
  );
  /** It always turns the same way. */
  protected readonly turns = signal(0);
  /**
   * Where the current press began; null without one, so a release after a cancelled press is
   * ignored.
   */
  protected pressed: { x: number; y: number } | null = null;

  turn(): void {
    this.turns.update(turns => turns + 1);
    this.move(LIFT, { duration: TURN_MS, easing: 'ease-in-out' });
  }

  shake(): void {
    this.move(SHAKE, { duration: SHAKE_MS });
  }

  protected press(event: PointerEvent): void {
    // The release then arrives here even if the finger has left the print.
    (event.currentTarget as Element).setPointerCapture(event.pointerId);
    this.pressed = { x: event.clientX, y: event.clientY };
    this.touched.emit();
  }

  protected release({ clientX, clientY }: PointerEvent): void {
    if (!this.pressed) return;
    const [dx, dy] = [clientX - this.pressed.x, clientY - this.pressed.y];
    this.pressed = null;
    if (Math.abs(dx) > SWIPE_PX && Math.abs(dx) > SWIPE_SLOPE * Math.abs(dy)) return this.swiped.emit();
    if (Math.hypot(dx, dy) > STILL_PX) return;
    // Measured at each release, since the print's size and position can change. The tap becomes a
    // share of the picture, from 0 to 1.
    const { left, top, width, height } = this.picture().nativeElement.getBoundingClientRect();
    this.tapAt({ x: (clientX - left) / width, y: (clientY - top) / height });
  }

  protected tapAt({ x, y }: Place): void {
    const { w, h } = this.photo();
    // Drops taps beside the picture; its edges still count. In a photograph 800 wide, 0.25 becomes
    // 200.
    if (x >= 0 && x <= 1 && y >= 0 && y <= 1) this.tapped.emit({ x: x * w, y: y * h });
  }

  private move(frames: Keyframe[], timing: KeyframeAnimationOptions): void {
    // Only the extra movement is left out; turn has counted on before this.
    if (!wantsLessMotion()) this.sheet().nativeElement.animate(frames, timing);
  }
}
