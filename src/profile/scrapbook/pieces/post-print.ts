/** A post of the town's network, printed as a card. */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { IconComponent } from '../../../kit/icon';
import { Reaction } from '../entries';
import { PieceKind } from './piece-kind';

/**
 * The order here is the order on the card. Each letter is both the key of its count in `react` and
 * the mark looked for in `react.g`.
 */
const MARKS: readonly { letter: Reaction; icon: string }[] = [
  { letter: 'h', icon: 'heart' },
  { letter: 't', icon: 'thumbs-up' },
  { letter: 'c', icon: 'star' },
  { letter: 's', icon: 'face-surprise' },
];

/**
 * Date, picture, reactions and text are each left out when the entry has none. A count of 0 shows
 * the icon without a number, and `given` colours the ones found in `react.g`. The icon serves as
 * the track key, so no two marks may share one. `min-width: 0` on the header's span lets a long
 * name shrink and break beside the avatar instead of pushing out of the row.
 */
@Component({
  selector: 'app-post-card-piece',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <header>
      @if (avatar()) {
        <img [src]="avatar()" alt="" draggable="false" />
      }
      <span>
        <b>{{ entry().from }}</b>
        @if (entry().date) {
          <small>{{ entry().date }}</small>
        }
      </span>
    </header>
    @if (src()) {
      <img class="picture" [src]="src()" alt="" draggable="false" />
    }
    @if (marks(); as marks) {
      <div class="marks">
        @for (mark of marks; track mark.icon) {
          <span [class.given]="mark.isGiven"><blm-icon [name]="mark.icon" />{{ mark.count || '' }}</span>
        }
      </div>
    }
    @if (entry().text) {
      <p>{{ entry().text }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: calc(var(--w) * 0.05);
      border-radius: calc(var(--w) * 0.045);
      background: var(--card);
      box-shadow:
        0 0 0 0.5px var(--card-line),
        0 1px 2px rgb(40 24 8 / 22%),
        0 5px 12px rgb(40 24 8 / 17%);
      color: var(--card-ink);
      font-size: calc(var(--word) * 0.86);
      line-height: 1.32;
    }
    header {
      display: flex;
      align-items: center;
      gap: 0.5em;

      img {
        flex: none;
        width: 2em;
        height: 2em;
        border-radius: 50%;
        object-fit: cover;
      }
      span {
        min-width: 0;
      }
    }
    b,
    small {
      display: block;
      line-height: 1.2;
      overflow-wrap: anywhere;
    }
    small {
      color: var(--card-faint);
      font-size: 0.8em;
    }
    .picture {
      display: block;
      width: 100%;
      aspect-ratio: 4 / 3;
      margin-top: calc(var(--w) * 0.045);
      border-radius: calc(var(--w) * 0.025);
      background: var(--card-line);
      object-fit: cover;
    }
    .marks {
      display: flex;
      flex-wrap: wrap;
      gap: 0.2em 0.7em;
      margin-top: calc(var(--w) * 0.045);
      color: var(--card-faint);
      font-size: 0.86em;

      span {
        display: flex;
        align-items: center;
        gap: 0.25em;
      }
      .given {
        color: #c7263f;
      }
    }
    :host-context(.dark) .given {
      color: #ff7186;
    }
    p {
      margin: calc(var(--w) * 0.035) 0 0;
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
  `,
})
export class PostPrint extends PieceKind {
  /**
   * Without `react` the value is falsy and the template drops the whole row. With it there is a
   * mark for each of `MARKS`: for an `h` of 3 and a `g` that holds just `h`, the heart shows 3 and
   * is given, and the others are not. Where `g` is missing, `isGiven` is undefined, which leaves
   * the class off.
   */
  protected readonly marks = computed(() => {
    const { react } = this.entry();
    return (
      react && MARKS.map(({ letter, icon }) => ({ icon, count: react[letter], isGiven: react.g?.includes(letter) }))
    );
  });
}
