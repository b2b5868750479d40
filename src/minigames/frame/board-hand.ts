/**
 * The player's hand over a board of square cells: it taps them, or takes along what lies on one, on a string that stays
 * pinned to its place. The board needs `touch-action: none`, its page `<app-hand #hand />` as its last element, and
 *
 *     hand().holds(board, this);
 *
 * once both are there. Moves draw nothing anew but the picture and the string. The page may colour the `--string` and
 * give the picture a `--halo`, or a photo the paper of a `print`.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, ElementRef, inject, signal, viewChild } from '@angular/core';
import { wantsLessMotion } from '../../kit/canvas';
import { drawnAt } from '../../kit/on-its-side';

export interface Point {
  x: number;
  y: number;
}

export interface Carried {
  icon?: string;
  /** Where there is no picture. */
  emoji?: string;
}

/** What a page makes of it. */
export interface Player {
  /** The cell under a point of the screen, or -1. */
  hitTestBoard(x: number, y: number): number;
  /** Answers whether the hand takes hold at all. */
  press(cell: number): boolean;
  /** What goes along when the finger moves on; nothing for what stays where it is. */
  lift(cell: number): Carried | null;
  /** The press ended where it began. */
  tap(cell: number): void;
  /** Answers whether it stays there. Otherwise it goes back. */
  drop(cell: number, at: Point): boolean;
  /** Over which cell it is carried, -1 for none. */
  aim?(cell: number): void;
  /** The hand is empty again, whatever came of it. */
  rest?(): void;
}

/** A shorter way is a tap. */
const THRESHOLD_PX = 10;
/** The picture is as large as it was on the board, and no smaller than this. */
const SMALLEST_PX = 44;
/** How far it reaches below the finger, and the string into it. */
const BELOW_PX = 10;
const INTO_PX = 4;
/** The pin of a cell, as a part of its height. */
const PIN_HEIGHT = 0.1;
const HOME_MS = 170;

// How it swings: as a weight on a string.
const LEAN_PER_SPEED = 0.018;
const MOST_LEAN = 16;
const STIFFNESS = 160;
const DAMPING = 15;
const LONGEST_FRAME_S = 0.04;

interface Press {
  pointer: number;
  cell: number;
  start: Point;
  at: Point;
  pin: Point;
  isCarrying: boolean;
}

@Component({
  selector: 'app-hand',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true', '[class.empty]': '!carried()' },
  template: `
    <i #string></i>
    <div #item>
      @if (carried()?.icon; as icon) {
        <img alt="" draggable="false" [src]="icon" (error)="carried.set({ emoji: carried()?.emoji })" />
      } @else {
        {{ carried()?.emoji }}
      }
    </div>
  `,
  styles: `
    :host {
      position: fixed;
      z-index: 9999;
      inset: 0;
      overflow: hidden;
      pointer-events: none;

      &.empty {
        visibility: hidden;
      }
    }

    i {
      position: absolute;
      top: -1px;
      left: 0;
      width: 1px;
      height: 2px;
      background: var(--string, rgb(180 40 30));
      transform-origin: 0 50%;
      will-change: transform;
    }

    div {
      position: absolute;
      top: 0;
      left: 0;
      display: grid;
      place-items: center;
      width: var(--size);
      height: var(--size);
      font-size: calc(var(--size) * 0.8);
      line-height: 1;
      opacity: 0.9;
      transform-origin: 50% 0;
      filter: drop-shadow(0 0 7px var(--halo, transparent)) drop-shadow(0 10px 6px rgb(0 0 0 / 45%));
      will-change: transform;
    }

    img {
      width: 100%;
      height: 100%;
      object-fit: contain;
    }

    :host(.print) img {
      padding: 6% 6% 16%;
      background: #f4f0e6;
      object-fit: cover;
      rotate: -3deg;
    }
  `,
})
export class BoardHand {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly item = viewChild.required<ElementRef<HTMLElement>>('item');
  private readonly string = viewChild.required<ElementRef<HTMLElement>>('string');
  protected readonly carried = signal<Carried | null>(null);

  private board?: HTMLElement;
  private player?: Player;
  private held: Press | null = null;
  private flight?: Animation;
  private frame = 0;
  /** Where the page begins in the window. */
  private origin: Point = { x: 0, y: 0 };
  private scale = 1;
  private size = SMALLEST_PX;
  private lean = 0;
  private swing = 0;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      cancelAnimationFrame(this.frame);
      this.flight?.cancel();
    });
  }

  /** For as long as the page stands. */
  holds(board: HTMLElement, player: Player): void {
    Object.assign(this, { board, player });
    board.addEventListener('pointerdown', event => this.startDrag(event));
    board.addEventListener('pointermove', event => this.onDragMove(event));
    board.addEventListener('pointerup', event => this.onDragEnd(event));
    board.addEventListener('pointercancel', event => this.onDragEnd(event));
    // Pictures would be dragged by the browser, and a long touch would ask what to do with them.
    for (const type of ['dragstart', 'contextmenu']) board.addEventListener(type, event => event.preventDefault());
  }

  /** Opens the hand: the game does not wait for it. */
  letGo(): void {
    if (this.held || this.flight) this.rest();
  }

  private startDrag(event: PointerEvent): void {
    if (this.held || !event.isPrimary || event.button !== 0) return;
    this.letGo();
    const start = { x: event.clientX, y: event.clientY };
    const cell = this.player!.hitTestBoard(start.x, start.y);
    if (cell < 0 || !this.player!.press(cell)) return;
    this.board!.setPointerCapture?.(event.pointerId);
    this.held = { pointer: event.pointerId, cell, start, at: start, pin: start, isCarrying: false };
  }

  private onDragMove(event: PointerEvent): void {
    const press = this.held;
    if (event.pointerId !== press?.pointer) return;
    press.at = { x: event.clientX, y: event.clientY };
    if (!press.isCarrying && !this.takesAlong(press)) return;
    this.player!.aim?.(this.player!.hitTestBoard(press.at.x, press.at.y));
  }

  private onDragEnd(event: PointerEvent): void {
    const press = this.held;
    if (event.pointerId !== press?.pointer) return;
    const isCancelled = event.type === 'pointercancel';
    this.held = null;
    cancelAnimationFrame(this.frame);
    if (press.isCarrying) {
      const isTaken = !isCancelled && this.player!.drop(press.cell, { x: event.clientX, y: event.clientY });
      if (!isTaken) return this.goHome(press);
    } else if (!isCancelled) this.player!.tap(press.cell);
    this.rest();
  }

  private takesAlong(press: Press): boolean {
    const { cell, start, at } = press;
    if (Math.hypot(at.x - start.x, at.y - start.y) < THRESHOLD_PX) return false;
    const carried = this.player!.lift(cell);
    if (!carried) return false;
    const { left, width, top, height } = this.board!.children[cell].getBoundingClientRect();
    press.pin = { x: left + width / 2, y: top + height * PIN_HEIGHT };
    this.origin = this.host.getBoundingClientRect();
    this.scale = drawnAt(this.host);
    this.size = Math.max(SMALLEST_PX, width);
    this.host.style.setProperty('--size', `${this.size / this.scale}px`);
    press.isCarrying = true;
    this.carried.set(carried);
    this.lean = this.swing = 0;
    this.place(press);
    const isCalm = wantsLessMotion();
    let [before, x] = [performance.now(), at.x];
    const next = (now: number) => {
      const seconds = Math.min(LONGEST_FRAME_S, Math.max(0.001, (now - before) / 1_000));
      if (!isCalm) this.swingBy((press.at.x - x) / seconds, seconds);
      [before, x] = [now, press.at.x];
      this.place(press);
      this.frame = requestAnimationFrame(next);
    };
    this.frame = requestAnimationFrame(next);
    return true;
  }

  private swingBy(speed: number, seconds: number): void {
    const aim = Math.max(-MOST_LEAN, Math.min(MOST_LEAN, speed * LEAN_PER_SPEED));
    this.swing += ((aim - this.lean) * STIFFNESS - this.swing * DAMPING) * seconds;
    this.lean += this.swing * seconds;
  }

  private place({ at, pin }: Press): void {
    this.item().nativeElement.style.transform = this.hangingAt(at);
    const [dx, dy] = [at.x - pin.x, this.topAt(at) + INTO_PX - pin.y];
    this.string().nativeElement.style.transform = `${this.to(pin.x, pin.y)} rotate(${Math.atan2(dy, dx)}rad) scaleX(${Math.hypot(dx, dy) / this.scale})`;
  }

  private hangingAt({ x, y }: Point): string {
    return `${this.to(x - this.size / 2, this.topAt({ x, y }))} rotate(${this.lean}deg)`;
  }

  private topAt({ y }: Point): number {
    return y + BELOW_PX - this.size;
  }

  private to(x: number, y: number): string {
    return `translate(${(x - this.origin.x) / this.scale}px, ${(y - this.origin.y) / this.scale}px)`;
  }

  private goHome({ pin }: Press): void {
    this.string().nativeElement.style.transform = 'scale(0)';
    const item = this.item().nativeElement;
    if (!item.animate || wantsLessMotion()) return this.rest();
    const here = item.style.transform;
    this.lean = 0;
    const home = (item.style.transform = this.hangingAt({ x: pin.x, y: pin.y + this.size - BELOW_PX }));
    this.flight = item.animate([{ transform: here }, { transform: home }], {
      duration: HOME_MS,
      easing: 'cubic-bezier(0.3, 0, 0.2, 1)',
    });
    this.flight.onfinish = () => this.rest();
  }

  private rest(): void {
    cancelAnimationFrame(this.frame);
    this.flight?.cancel();
    this.flight = undefined;
    this.held = null;
    this.carried.set(null);
    this.player!.aim?.(-1);
    this.player!.rest?.();
  }
}
