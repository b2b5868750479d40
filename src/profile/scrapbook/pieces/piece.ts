/** One kept item on its page: where it lies and how, its tape, and within it the drawing of its kind. */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, Type } from '@angular/core';
import { angleOf, scaleOf, ScrapbookPiece } from '../leaves';
import { Badge } from './badge';
import { ChatBubble } from './chat-bubble';
import { FacePortrait } from './face-portrait';
import { LinkPrint } from './link-print';
import { PersonPrint } from './person-print';
import { Photo } from './photo';
import { PostPrint } from './post-print';
import { SongRecord } from './song-record';
import { StoryTile } from './story-tile';
import { Tape } from './tape';
import { Words } from './words';

/**
 * Looked up by the entry's `kind`. The outlet hands a `piece` input to whichever component it
 * finds, so one added here must declare it, as those that extend `PieceKind` do; `Type<unknown>`
 * lets the compiler check nothing of that.
 */
const KINDS: Readonly<Record<string, Type<unknown>>> = {
  photo: Photo,
  text: Words,
  message: ChatBubble,
  post: PostPrint,
  badge: Badge,
  link: LinkPrint,
  face: FacePortrait,
  story: StoryTile,
  song: SongRecord,
  person: PersonPrint,
};
/** These lie straight on the page and are as wide as their words. */
const FITTING = ['marker', 'tape'];

/**
 * `--w` turns the look's width into hundredths of the container's width: 40 in a container of
 * 400px gives 160px. An unplaced piece is hidden by `visibility`, so it still has a size that can
 * be measured. The order sets both the layer and the delay of the drop: the third piece, order 2,
 * gets z-index 3 and starts after 260ms. `lifted` needs `!important` to win over that inline
 * z-index. Neither it nor `still` is bound here; both have to be set from outside.
 */
@Component({
  selector: 'app-piece',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgComponentOutlet, Tape],
  template: `
    <div class="drop" [style.animation-delay.ms]="140 + 60 * order()">
      @if (component(); as kind) {
        <ng-container *ngComponentOutlet="kind; inputs: { piece: piece() }" />
      }
      @if (piece().entry.kind !== 'person') {
        @for (strip of piece().look.tapes; track $index) {
          <app-tape [strip]="strip" />
        }
      }
    </div>
  `,
  styles: `
    :host {
      // What a piece is sized by: its own width.
      --w: calc(var(--wide) * 1cqw);

      position: absolute;
      width: var(--w);
      cursor: grab;
      touch-action: none;
      user-select: none;
      -webkit-touch-callout: none;
    }
    :host(.fits) {
      width: max-content;
      max-width: var(--w);
    }
    :host(.unplaced) {
      visibility: hidden;
    }
    :host(.lifted) {
      z-index: 100 !important;
      will-change: translate;
      cursor: grabbing;
      filter: drop-shadow(0 14px 12px rgb(0 0 0 / 32%));
    }
    :host(:focus-visible) {
      outline: 2px solid var(--accent);
      outline-offset: 8px;
    }
    .drop {
      position: relative;
      animation: drop 0.5s cubic-bezier(0.2, 0.8, 0.3, 1) both;
    }
    :host(.still) .drop {
      animation: none;
    }
    @keyframes drop {
      from {
        opacity: 0;
        transform: translateY(-18px) scale(1.16);
      }
    }
    @media (prefers-reduced-motion: reduce) {
      .drop {
        animation: none;
      }
    }
  `,
  host: {
    '[attr.data-key]': 'piece().entry.key',
    '[class.fits]': 'fits()',
    '[class.unplaced]': '!piece().placed',
    '[style.--wide]': 'piece().look.width',
    '[style.left.%]': 'piece().entry.x ?? 0',
    '[style.top.%]': 'piece().entry.y ?? 0',
    '[style.rotate.deg]': 'angle()',
    '[style.scale]': 'scale()',
    '[style.z-index]': 'order() + 1',
  },
})
export class Piece {
  /**
   * `component` and `fits` are worked out again when another object comes in here, not when the
   * entry is changed in place.
   */
  readonly piece = input.required<ScrapbookPiece>();
  /** The first lies lowest. */
  readonly order = input(0);

  protected readonly angle = computed(() => angleOf(this.piece()));
  protected readonly scale = computed(() => scaleOf(this.piece().entry));
  protected readonly component = computed(() => {
    const { kind } = this.piece().entry;
    // A plain lookup would also find what objects inherit, such as `toString`. A kind that is not
    // listed gives null, and the piece then shows its tapes without a drawing.
    return Object.hasOwn(KINDS, kind) ? KINDS[kind] : null;
  });
  protected readonly fits = computed(() => {
    const { kind, font } = this.piece().entry;
    // A font of this name on another kind changes nothing. A fitting piece is as wide as its
    // content, with `--w` as its limit.
    return kind === 'text' && FITTING.includes(font ?? '');
  });
}
