/**
 * Crimson threads between the cards of a bar, as on a detective's board. It lies over the bar that it stands in:
 *
 *     <div class="bar">
 *       @for (note of notes(); track note.id) { <button class="card">…</button> }
 *       <app-threads cards=".card" [ids]="noteIds()" />
 *     </div>
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';

interface Pin {
  x: number;
  y: number;
}

/** Where a card is pinned, as a part of its height. */
const PIN_HEIGHT = 0.15;

@Component({
  selector: 'app-threads',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  template: `
    <svg>
      @for (thread of threads(); track $index) {
        <path [attr.d]="thread" />
      }
    </svg>
  `,
  styles: `
    :host {
      position: absolute;
      z-index: 1;
      inset: 0;
      pointer-events: none;
    }

    svg {
      display: block;
      width: 100%;
      height: 100%;
      overflow: visible;
      fill: none;
      stroke: rgb(180 40 30);
      stroke-width: 1.5px;
      stroke-linecap: round;
      opacity: 0.7;
      filter: drop-shadow(0 2px 1px rgb(0 0 0 / 45%));
    }
  `,
})
export class Threads {
  /** Which children of the bar are its cards. */
  readonly cards = input.required<string>();
  /** What the cards show, in their order: the same two always hang together by the same thread. */
  readonly ids = input.required<readonly number[]>();

  private readonly bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly threads = signal<readonly string[]>([]);

  constructor() {
    const size = new ResizeObserver(() => this.drawThreads());
    size.observe(this.bar);
    inject(DestroyRef).onDestroy(() => size.disconnect());
    afterRenderEffect({ read: () => this.drawThreads() });
  }

  private drawThreads(): void {
    const ids = this.ids();
    const cards = [...(this.bar.parentElement?.querySelectorAll<HTMLElement>(this.cards()) ?? [])];
    // Where a card lies, not where it flies in from.
    const pins = cards.map(card => ({
      x: card.offsetLeft + card.offsetWidth / 2,
      y: card.offsetTop + card.offsetHeight * PIN_HEIGHT,
    }));
    this.threads.set(
      pins.slice(1).map((pin, n) => thread(pins[n], pin, 31 * (ids[n] ?? n) + 97 * (ids[n + 1] ?? n + 1))),
    );
  }
}

/** How far it sags, and where, belongs to the number of its two cards. */
function thread(from: Pin, to: Pin, pair: number): string {
  const [sag, one, other] = [7, 13, 29].map(more => scatter(pair + more));
  const span = to.x - from.x;
  const low = Math.max(from.y, to.y) + (sag % 41) - 8;
  const first = [from.x + span * (0.1 + (one % 20) / 50) + (sag % 13) - 6, low + (one % 17) - 8];
  const second = [from.x + span * (0.5 + (other % 20) / 50) + (one % 13) - 6, low + (other % 17) - 8];
  return `M${from.x} ${from.y}C${first.join(' ')} ${second.join(' ')} ${to.x} ${to.y}`;
}

/** From 0 to 65535. */
function scatter(value: number): number {
  let mixed = Math.imul(value, 2_654_435_761);
  mixed = Math.imul(mixed ^ (mixed >>> 16), 73_244_475);
  return (mixed ^ (mixed >>> 16)) & 0xffff;
}
