/** An exhibit's cover: its picture, and until that is there, or without one, its title as a cover of type. */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { coverUrl, Exhibit } from './exhibits';

/**
 * The two layers lie over each other. The type is drawn until `loaded` is set, while the picture
 * is in place from the start at opacity 0, because the browser has to fetch it before its load
 * event can swap them. An error sets `failed`, which takes the picture out again and leaves the
 * type standing. An exhibit with an empty `tone` gets the dark brown of the host binding.
 */
@Component({
  selector: 'lib-cover',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[style.--tone]': 'exhibit().tone || "#241d15"' },
  template: `
    @if (!loaded()) {
      <span class="type" aria-hidden="true">
        @if (exhibit().era) {
          <small>{{ exhibit().era }}</small>
        }
        @if (exhibit().title) {
          <strong>{{ exhibit().title }}</strong>
        }
        <i></i>
      </span>
    }
    @if (url() && !failed()) {
      <img
        loading="lazy"
        draggable="false"
        [class.loaded]="loaded()"
        [src]="url()"
        [alt]="exhibit().title"
        (load)="loaded.set(true)"
        (error)="failed.set(true)"
      />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      overflow: hidden;
      background: var(--lib-bg2);
      container-type: inline-size;
    }
    .type,
    img {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
    }
    img {
      object-fit: cover;
      filter: saturate(0.72) brightness(0.84);
      opacity: 0;
    }
    .loaded {
      opacity: 1;
    }
    .type {
      display: flex;
      flex-direction: column;
      justify-content: flex-end;
      gap: 4cqw;
      padding: 9cqw 10cqw;
      color: #efe3cf;
      background:
        radial-gradient(circle at 50% 0, rgb(255 214 150 / 13%), transparent 70%),
        linear-gradient(160deg, color-mix(in srgb, var(--tone), #000 14%), var(--tone));
      &::before {
        content: '';
        position: absolute;
        inset: 7cqw;
        border: 1px solid rgb(239 227 207 / 16%);
      }
    }
    // Where the same words already stand beside it, it is only their ground.
    small,
    strong,
    i {
      display: var(--lib-cover-words, block);
    }
    small {
      font: clamp(6px, 4.6cqw, 11px) / 1.3 var(--lib-mono);
      letter-spacing: 0.14em;
      text-transform: uppercase;
      color: #c79a55;
    }
    strong {
      font: 400 clamp(11px, 11cqw, 30px) / 1.08 var(--lib-serif);
      overflow-wrap: anywhere;
    }
    i {
      width: 36%;
      border-top: 1px solid var(--lib-ember);
    }
  `,
})
export class LibCover {
  /**
   * Just these four fields are asked for, so a caller can pass less than a whole exhibit.
   */
  readonly exhibit = input.required<Pick<Exhibit, 'cover' | 'title' | 'era' | 'tone'>>();

  /**
   * Worked out again when the exhibit changes. The spec expects a full address to stay as it is
   * and `b.jpg` to become `/media/images/b.jpg`.
   */
  protected readonly url = computed(() => coverUrl(this.exhibit()));
  /**
   * Set by the picture's own load event. It takes the type away and lifts the picture's opacity to
   * 1.
   */
  protected readonly loaded = signal(false);
  protected readonly failed = signal(false);
}
