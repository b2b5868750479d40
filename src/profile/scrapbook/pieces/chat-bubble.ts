/** A line, cut out of the chat. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PieceKind } from './piece-kind';

/**
 * The host classes tell the two sides apart. One's own line stands at the right with its lower
 * right corner nearly square. Another's has that corner at the lower left, where the round picture
 * lies over it. The picture is positioned absolutely and takes no room, so `pictured` moves the
 * bubble aside: with `--word` at 10px the picture is 19px wide and the bubble starts at 9px, which
 * leaves an overlap of 10px. The condition of `pictured` repeats that of the `img` in the
 * template, and both must change together, or the bubble leaves a gap or its corner covers
 * nothing.
 */
@Component({
  selector: 'app-chat-bubble-piece',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="bubble">
      @if (!entry().mine && entry().from) {
        <span class="from">{{ entry().from }}</span>
      }
      <p>{{ entry().text }}</p>
    </div>
    @if (!entry().mine && avatar()) {
      <img [src]="avatar()" alt="" draggable="false" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      padding-bottom: calc(var(--word) * 0.3);
    }
    :host(.mine) {
      justify-content: end;
    }
    .bubble {
      max-width: 100%;
      padding: calc(var(--word) * 0.62) calc(var(--word) * 0.9) calc(var(--word) * 0.68);
      border: 3px solid var(--cut-edge);
      border-radius: calc(var(--word) * 1.2) calc(var(--word) * 1.2) calc(var(--word) * 1.2) calc(var(--word) * 0.35);
      background: var(--card);
      box-shadow:
        0 0 0 0.5px rgb(40 24 8 / 22%),
        0 1px 2px rgb(40 24 8 / 26%),
        0 4px 9px rgb(40 24 8 / 15%);
      color: var(--card-ink);
      font-size: var(--word);
      line-height: 1.34;
    }
    :host(.mine) .bubble {
      border-radius: calc(var(--word) * 1.2) calc(var(--word) * 1.2) calc(var(--word) * 0.35) calc(var(--word) * 1.2);
      background: color-mix(in srgb, var(--accent) 24%, var(--card));
    }
    :host(.pictured) .bubble {
      margin-left: calc(var(--word) * 0.9);
    }
    .from {
      display: block;
      margin-bottom: 0.15em;
      color: color-mix(in srgb, var(--accent) 62%, var(--card-ink));
      font-size: 0.72em;
      font-weight: 650;
      letter-spacing: 0.09em;
      text-transform: uppercase;
      overflow-wrap: anywhere;
    }
    p {
      margin: 0;
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
    img {
      position: absolute;
      bottom: 0;
      left: 0;
      width: calc(var(--word) * 1.9);
      height: calc(var(--word) * 1.9);
      border: 2px solid var(--cut-edge);
      border-radius: 50%;
      background: var(--card);
      box-shadow: 0 1px 3px rgb(0 0 0 / 30%);
      object-fit: cover;
    }
  `,
  host: { '[class.mine]': 'entry().mine', '[class.pictured]': '!entry().mine && avatar()' },
})
export class ChatBubble extends PieceKind {}
