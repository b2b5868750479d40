/**
 * The player's hand on the page: it picks a piece, moves, sizes and turns it.
 *
 * What moves follows the finger without a drawing by the framework; the book is told when the finger lifts. Steps by keys
 * and taps are told when they have come to rest.
 */
import { afterRenderEffect, computed, DestroyRef, inject, Injectable, signal, untracked } from '@angular/core';
import { drawnAt } from '../../kit/on-its-side';
import { VibrationService } from '../../shell/vibration';
import { ScrapbookEntry } from './entries';
import { angleOf, Leaves, scaleOf, ScrapbookPiece } from './leaves';
import { rounded, ScrapbookService } from './scrapbook';
import { clamp } from '../../kit/clamp';

/**
 * Both thresholds are in screen pixels. Below them a press counts as a tap, which picks a piece or
 * resets its size or tilt.
 */
const LIFTED_FROM_PX = 7;
const HANDLE_FROM_PX = 5;
const LIFT_MS = 10;
/**
 * A dragged size within `snap` of 1 becomes exactly 1, so 0.97 ends as 1.
 */
const SCALE = { least: 0.45, most: 2.6, snap: 0.05 };
const STRAIGHT_BELOW_DEGREES = 3;
const STORED_AFTER_MS = 500;

/** The piece's box on the canvas, without its scale and tilt. */
export interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

/**
 * Amounts to add to what the piece has now: x and y in percent of the page, scale as a plain
 * difference.
 */
export interface Step {
  x?: number;
  y?: number;
  scale?: number;
  degrees?: number;
}

interface Point {
  x: number;
  y: number;
}

@Injectable()
export class PieceHand {
  private readonly leaves = inject(Leaves);
  private readonly scrapbook = inject(ScrapbookService);
  private readonly vibration = inject(VibrationService);

  /**
   * Holds the entry and not the piece, because redraw() and show() put new piece objects around
   * the same entry.
   */
  private readonly pickedEntry = signal<ScrapbookEntry | null>(null);
  readonly picked = computed(() => this.leaves.pieces().find(({ entry }) => entry === this.pickedEntry()) ?? null);
  readonly tools = signal<Box | null>(null);
  /** The row of buttons that do all this without a drag. */
  readonly hasSteps = signal(false);

  /**
   * One gesture at a time: grab() and hold() refuse to start while this is set.
   */
  private readonly gesture = signal<'dragging' | 'sizing' | 'turning' | null>(null);
  /**
   * Steps already visible on the entry but not yet passed to the book. They belong to the picked
   * entry, since pick() stores them before it changes the pick.
   */
  private steps: {
    entry: ScrapbookEntry;
    changes: Partial<ScrapbookEntry>;
    timer: ReturnType<typeof setTimeout>;
  } | null = null;

  constructor() {
    afterRenderEffect({
      read: () => {
        const picked = this.picked();
        // It may lie on a page that was turned.
        if (!picked) untracked(() => this.letGo());
        else if (this.gesture() !== 'dragging') untracked(() => this.measure(picked.entry));
      },
    });
    // Steps still waiting for their timer would otherwise be lost with the page.
    inject(DestroyRef).onDestroy(() => this.storeSteps());
  }

  get isBusy(): boolean {
    return this.gesture() !== null;
  }

  pick(piece: ScrapbookPiece | null): void {
    this.storeSteps();
    this.hasSteps.set(false);
    this.pickedEntry.set(piece?.entry ?? null);
  }

  grab(event: PointerEvent, piece: ScrapbookPiece): void {
    if (this.isBusy || event.button !== 0) return;
    event.stopPropagation();
    const element = event.currentTarget as HTMLElement;
    const start = pointOf(event);
    // Finger distances are in screen pixels, the piece's translation in canvas pixels. On a canvas
    // drawn at 0.5, 30 px of finger move the piece by 60.
    const scale = this.leaves.canvas ? drawnAt(this.leaves.canvas) : 1;
    let hasMoved = false;
    this.gesture.set('dragging');
    follow(event, {
      move: now => {
        const [dx, dy] = [now.x - start.x, now.y - start.y];
        // A move of 4 and 5 px is 6.4 px long and still a tap; 5 and 5 make 7.07 and lift the
        // piece. Once lifted, it stays a drag even if the finger returns.
        if (!hasMoved && Math.hypot(dx, dy) < LIFTED_FROM_PX) return;
        if (!hasMoved) {
          hasMoved = true;
          // Stored before the drop, or the older x and y of waiting steps would be written over
          // the new place.
          this.storeSteps();
          this.tools.set(null);
          element.classList.add('lifted');
          void this.vibration.vibrate(LIFT_MS);
        }
        element.style.translate = `${dx / scale}px ${dy / scale}px`;
      },
      end: now => {
        this.gesture.set(null);
        if (hasMoved) this.drop(element, piece, (now.x - start.x) / scale, (now.y - start.y) / scale);
        else this.pick(this.pickedEntry() === piece.entry ? null : piece);
      },
    });
  }

  sizeStart(event: PointerEvent): void {
    const held = this.hold(event);
    if (!held) return;
    const { entry, centre, start } = held;
    // A press close to the middle would make tiny movements into huge factors, so the distance
    // counts as 20 px at least.
    const distance = Math.max(20, distanceOf(start, centre));
    const scale = scaleOf(entry);
    const most = this.mostFor(held.element);
    let hasMoved = false;
    this.gesture.set('sizing');
    follow(event, {
      move: now => {
        hasMoved ||= distanceOf(now, start) >= HANDLE_FROM_PX;
        if (!hasMoved) return;
        // The size grows with the distance from the centre: from 1.2, a finger going from 100 to
        // 150 px away asks for 1.8.
        this.resize(entry, (scale * distanceOf(now, centre)) / distance, most);
      },
      end: () => {
        this.gesture.set(null);
        if (hasMoved) this.scrapbook.sizeEntry(entry, scaleOf(entry));
        else this.ownSize();
      },
    });
  }

  turnStart(event: PointerEvent): void {
    const held = this.hold(event);
    if (!held) return;
    const { entry, centre, start, piece } = held;
    const from = directionOf(start, centre);
    const angle = angleOf(piece);
    let hasMoved = false;
    this.gesture.set('turning');
    follow(event, {
      move: now => {
        hasMoved ||= distanceOf(now, start) >= HANDLE_FROM_PX;
        if (!hasMoved) return;
        // Crossing the left side makes atan2 jump: from 170 to -170 degrees gives -340, which
        // rotate() brings back to 20.
        this.rotate(entry, angle + ((directionOf(now, centre) - from) * 180) / Math.PI);
      },
      end: () => {
        this.gesture.set(null);
        if (hasMoved) this.scrapbook.turnEntry(entry, entry.r ?? 0);
        else this.straighten();
      },
    });
  }

  ownSize(): void {
    void this.vibration.click();
    const entry = this.pickedEntry();
    if (entry) this.scrapbook.sizeEntry(entry, 1);
  }

  straighten(): void {
    void this.vibration.click();
    const entry = this.pickedEntry();
    // Zero is a tilt of its own. With `r` missing, angleOf would fall back to the chance tilt of
    // the look.
    if (entry) this.scrapbook.turnEntry(entry, 0);
  }

  takeOut(): void {
    // Both are read first, because pick(null) clears the picked entry.
    const [entry, { page }] = [this.pickedEntry(), this.leaves];
    this.pick(null);
    if (entry && page) this.scrapbook.removeEntry(page, entry);
  }

  /** Moves, sizes and turns the picked piece a little. */
  step({ x = 0, y = 0, scale = 0, degrees = 0 }: Step): void {
    const [picked, { page, canvas }] = [this.picked(), this.leaves];
    const element = picked && this.leaves.elementOf(picked.entry);
    if (!element || !page || !canvas) return;
    const { entry } = picked;
    // Starts from the changes still waiting, so that a row of taps is stored as one update.
    const changes = { ...this.steps?.changes };
    if (x || y) Object.assign(changes, placeFor(element, entry, x, y, canvas));
    Object.assign(entry, changes);
    // No snapping here: a small step away from 1 would be pulled straight back.
    if (scale) this.resize(entry, scaleOf(entry) + scale, this.mostFor(element), 0);
    if (degrees) this.rotate(entry, Math.round(angleOf(picked)) + degrees, 0);
    // Full size is kept as a missing value, which scaleOf reads as 1.
    if (scale) changes.s = scaleOf(entry) === 1 ? undefined : entry.s;
    if (degrees) changes.r = entry.r;
    this.leaves.redraw(entry);
    clearTimeout(this.steps?.timer);
    // Each step starts the wait again, so storing happens once the taps pause for 500 ms.
    this.steps = { entry, changes, timer: setTimeout(() => this.storeSteps(), STORED_AFTER_MS) };
  }

  private letGo(): void {
    this.tools.set(null);
    if (this.pickedEntry()) this.pick(null);
  }

  storeSteps(): void {
    const { steps } = this;
    // Emptied before the update, so that a call arriving during it finds nothing to store twice.
    this.steps = null;
    clearTimeout(steps?.timer);
    if (steps) void this.scrapbook.updateEntry(steps.entry, steps.changes);
  }

  private drop(element: HTMLElement, { entry }: ScrapbookPiece, dx: number, dy: number): void {
    const { page, canvas } = this.leaves;
    if (page && canvas) {
      const [x, y] = [(dx / canvas.clientWidth) * 100, (dy / canvas.clientHeight) * 100];
      // The entry must carry its new x and y when this returns, as the lines below read them for
      // the style.
      this.scrapbook.placeEntries(page, [{ entry, ...placeFor(element, entry, x, y, canvas) }], entry);
      // At once, as the next drawing may come a frame later.
      Object.assign(element.style, { left: `${entry.x}%`, top: `${entry.y}%` });
    }
    // Cleared in the same task as left and top are set, so the piece is not painted in between at
    // its old place. Without a page or canvas it goes back to where it was.
    element.style.translate = '';
    element.classList.remove('lifted');
  }

  private hold(event: PointerEvent) {
    const piece = this.picked();
    const element = piece && this.leaves.elementOf(piece.entry);
    if (this.isBusy || event.button !== 0 || !element) return null;
    event.stopPropagation();
    this.storeSteps();
    const { left, top, width, height } = element.getBoundingClientRect();
    // Turning a box about its middle leaves the middle of its bounding box in place, so this holds
    // for tilted pieces too. It is in screen pixels like the pointer, and as just ratios and
    // angles are taken from it, no conversion is needed.
    const centre = { x: left + width / 2, y: top + height / 2 };
    return { piece, entry: piece.entry, element, centre, start: pointOf(event) };
  }

  private resize(entry: ScrapbookEntry, wanted: number, most: number, snap = SCALE.snap): void {
    // The upper limit is applied last and is never below 1, so even a piece too large for the page
    // can have its own size: wanted 3 with a `most` of 0.8 gives 1.
    const scale = Math.min(Math.max(1, most), Math.max(SCALE.least, wanted));
    entry.s = Math.abs(scale - 1) <= snap ? 1 : rounded(scale, 100);
    this.leaves.redraw(entry);
  }

  private rotate(entry: ScrapbookEntry, wanted: number, straightBelow = STRAIGHT_BELOW_DEGREES): void {
    // Wraps into -180 up to, but not including, 180: 190 becomes -170. The second + 360 is for
    // negative remainders, which % keeps negative.
    const angle = ((((wanted + 540) % 360) + 360) % 360) - 180;
    entry.r = Math.abs(angle) < straightBelow ? 0 : rounded(angle, 10);
    this.leaves.redraw(entry);
  }

  private mostFor({ offsetWidth: w, offsetHeight: h }: HTMLElement): number {
    const { clientWidth: W = 0, clientHeight: H = 0 } = this.leaves.canvas ?? {};
    // A 150 × 190 piece on a 360 × 600 page may grow to the smallest of 2.448, 2.68 and 2.6.
    // Without a canvas this is 0, which resize() lifts to 1.
    return Math.min((1.02 * W) / w, (0.85 * H) / h, SCALE.most);
  }

  private measure(entry: ScrapbookEntry): void {
    const element = this.leaves.elementOf(entry);
    if (!element) return this.tools.set(null);
    const { offsetLeft: x, offsetTop: y, offsetWidth: w, offsetHeight: h } = element;
    const before = this.tools();
    const isSame = before && before.x === x && before.y === y && before.w === w && before.h === h;
    // A new object counts as a change to the signal even with equal numbers, so it is set when the
    // box really differs.
    if (!isSame) this.tools.set({ x, y, w, h });
  }
}

/** In percent, and so that a good part of the piece stays on the page. */
function placeFor(
  { offsetWidth: w, offsetHeight: h }: HTMLElement,
  entry: ScrapbookEntry,
  dx: number,
  dy: number,
  { clientWidth: W, clientHeight: H }: HTMLElement,
): { x: number; y: number } {
  const s = scaleOf(entry);
  // A piece scales about its middle, so its visible left edge lies P left of the stored x: 25 px
  // for a width of 100 at 1.5.
  const [P, Q] = [(w * (s - 1)) / 2, (h * (s - 1)) / 2];
  // From here in pixels. The limits let a fifth of the scaled width pass either side, 15 % of the
  // height the top and 30 % the foot. With those numbers on a 360 px page, X stays from -5 to 265.
  const X = (((entry.x ?? 0) + dx) / 100) * W;
  const Y = (((entry.y ?? 0) + dy) / 100) * H;
  return {
    x: rounded((clamp(X, -0.2 * w * s + P, W - 0.8 * w * s + P) / W) * 100, 10),
    y: rounded((clamp(Y, -0.15 * h * s + Q, H - 0.7 * h * s + Q) / H) * 100, 10),
  };
}

function pointOf({ clientX, clientY }: PointerEvent): Point {
  return { x: clientX, y: clientY };
}

function distanceOf(a: Point, b: Point): number {
  return Math.hypot(a.x - b.x, a.y - b.y);
}

function directionOf(point: Point, centre: Point): number {
  // Screen y grows downwards, so the angle grows clockwise, as piece angles do.
  return Math.atan2(point.y - centre.y, point.x - centre.x);
}

/** Hears of one pointer until it lifts. Not through the template: each of its events would look at the whole page. */
function follow(down: PointerEvent, hear: { move(now: Point): void; end(now: Point): void }): void {
  // Taken now, because currentTarget is empty once the event has been dispatched.
  const element = down.currentTarget as HTMLElement;
  const { pointerId } = down;
  // With the pointer captured, moves and the lift still arrive here after the finger has left the
  // element.
  element.setPointerCapture?.(pointerId);
  let last = pointOf(down);
  const move = (event: PointerEvent) => {
    if (event.pointerId === pointerId) hear.move((last = pointOf(event)));
  };
  const end = (event: PointerEvent) => {
    // A second finger must not end the gesture of the first.
    if (event.pointerId !== pointerId) return;
    element.removeEventListener('pointermove', move);
    element.removeEventListener('pointerup', end);
    element.removeEventListener('pointercancel', end);
    // Where it was cancelled, the event does not tell.
    hear.end(event.type === 'pointercancel' ? last : pointOf(event));
  };
  element.addEventListener('pointermove', move);
  element.addEventListener('pointerup', end);
  element.addEventListener('pointercancel', end);
}
