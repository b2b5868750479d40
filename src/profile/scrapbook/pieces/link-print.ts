/** A line of somebody's profile, with where it leads. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IconComponent } from '../../../kit/icon';
import { IabService } from '../../../shell/iab';
import { VibrationService } from '../../../shell/vibration';
import { PieceKind } from './piece-kind';

/**
 * The button stops `pointerdown` from bubbling, so a press on it starts no drag or tap in an
 * element around the card. Its height has a floor of 44px, as the other sizes scale with the piece
 * and would leave too little for a finger on a narrow one.
 */
@Component({
  selector: 'app-link-card-piece',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <header>
      @if (avatar()) {
        <img [src]="avatar()" alt="" draggable="false" />
      }
      <b>{{ entry().from }}</b>
    </header>
    <p>{{ entry().text }}</p>
    <button type="button" (pointerdown)="$event.stopPropagation()" (click)="openLink($event)">
      <blm-icon name="arrow-up-right-from-square" />
      <span>{{ address() }}</span>
    </button>
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      border-radius: calc(var(--w) * 0.05);
      background: var(--card);
      box-shadow:
        0 0 0 0.5px var(--card-line),
        0 1px 2px rgb(40 24 8 / 22%),
        0 5px 12px rgb(40 24 8 / 17%);
      color: var(--card-ink);
      font-size: calc(var(--word) * 0.9);
      line-height: 1.34;
    }
    header {
      display: flex;
      align-items: center;
      gap: 0.55em;
      padding: calc(var(--w) * 0.045) calc(var(--w) * 0.05) 0;
      overflow-wrap: anywhere;
    }
    img {
      flex: none;
      width: 1.9em;
      height: 1.9em;
      border-radius: 50%;
      object-fit: cover;
    }
    p {
      margin: 0;
      padding: calc(var(--w) * 0.025) calc(var(--w) * 0.05) calc(var(--w) * 0.035);
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
    button {
      display: flex;
      align-items: center;
      gap: 0.55em;
      width: 100%;
      min-height: 44px;
      padding: 0.3em calc(var(--w) * 0.05);
      border-top: 1px solid var(--card-line);
      color: color-mix(in srgb, var(--accent) 72%, var(--card-ink));
      font-size: 0.9em;
      text-align: start;

      span {
        overflow: hidden;
        text-overflow: ellipsis;
        white-space: nowrap;
      }
    }
  `,
})
export class LinkPrint extends PieceKind {
  private readonly iab = inject(IabService);
  private readonly vibration = inject(VibrationService);

  /**
   * Just for show: opening uses the full `url`. An entry without one gives an empty line.
   */
  protected readonly address = computed(() => addressOf(this.entry().url));

  /**
   * The click is stopped before the check for a `url`, so it does not reach the elements around
   * even when there is nothing to open.
   */
  protected openLink(event: Event): void {
    event.stopPropagation();
    const { url } = this.entry();
    if (!url) return;
    // Not waited for, so the link opens without delay.
    void this.vibration.click();
    this.iab.create(url);
  }
}

/** An address as people write it. */
export function addressOf(url = ''): string {
  return url
    .replace(/^https?:\/\//, '')
    .replace(/^www\./, '')
    .replace(/\/$/, '');
}
