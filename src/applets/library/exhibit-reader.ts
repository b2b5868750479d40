/** One exhibit, read from its cover to its last document. A tapped document shows large. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { onBack } from '../../kit/back';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import { LibArtifact } from './artifact';
import { ArtifactBlock, coverEyebrow, Exhibit, headerLabel, monogram } from './exhibits';
import { LibCover } from './lib-cover';

@Component({
  selector: 'lib-reader',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LibArtifact, LibCover],
  host: { role: 'dialog', 'aria-modal': 'true', '[attr.aria-label]': 'exhibit().title' },
  templateUrl: './exhibit-reader.html',
  styleUrl: './exhibit-reader.scss',
})
export class ExhibitReader {
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly scroller = viewChild.required<ElementRef<HTMLElement>>('scroller');
  private readonly bar = viewChild.required<ElementRef<HTMLElement>>('bar');
  private readonly back = viewChild.required<ElementRef<HTMLElement>>('back');

  readonly exhibit = input.required<Exhibit>();
  /** Until it is loaded, its cover and curator are all there is. */
  readonly state = input.required<'loading' | 'loaded' | 'failed'>();
  readonly again = output();
  readonly closed = output();

  /**
   * The document that shows large, or null for none. It also decides what a step back closes.
   */
  protected readonly lightbox = signal<ArtifactBlock | null>(null);
  /**
   * The element that opened the large view; it gets the focus back afterwards.
   */
  private artifact: Element | null = null;

  /**
   * A template reaches only members of its class, so the imported functions are repeated here.
   */
  protected readonly headerLabel = headerLabel;
  protected readonly coverEyebrow = coverEyebrow;
  protected readonly monogram = monogram;

  constructor() {
    // A step back closes the large document first, and only the next one leaves the reader.
    onBack(
      () => true,
      () => (this.lightbox() ? this.closeLightbox() : this.closed.emit()),
    );
    // Has to be read before the focus moves to the back button, or the way back to the opener
    // would be lost.
    const before = document.activeElement;
    // The required view children can't be read in the constructor; they exist once the view has
    // been rendered.
    afterNextRender(() => {
      this.back().nativeElement.focus({ preventScroll: true });
      // The bar follows each step of the finger, and nothing else of the page has to.
      this.scroller().nativeElement.addEventListener('scroll', () => this.follow(), { passive: true });
    });
    // Gives the focus back in a later task, after the teardown. The optional calls allow for no
    // active element or one that can't take focus, and `preventScroll` keeps the page behind from
    // jumping.
    inject(DestroyRef).onDestroy(() =>
      setTimeout(() => (before as HTMLElement | null)?.focus?.({ preventScroll: true })),
    );
  }

  protected leave(): void {
    this.closed.emit();
    void this.vibration.click();
  }

  /**
   * Only asks: the parent loads again and reports through `state`.
   */
  protected retry(): void {
    this.again.emit();
    void this.vibration.click();
  }

  protected openArtifact(block: ArtifactBlock, event: Event): void {
    // `currentTarget` is the element that carries the listener, not a child that was hit. It is
    // set only while the event is handled, so it is kept right away.
    this.artifact = event.currentTarget as Element;
    this.lightbox.set(block);
    void this.vibration.click();
  }

  protected closeLightbox(): void {
    this.lightbox.set(null);
    setTimeout(() => (this.artifact as HTMLElement | null)?.focus({ preventScroll: true }));
  }

  /**
   * With a height of 3,000, of which 1,000 are visible, the range is 2,000, and a `scrollTop` of
   * 500 gives 25.00%. An exhibit that fits the screen has no range and stays at 0, which avoids a
   * division by zero. The limits catch scrolling that bounces past either end.
   */
  private follow(): void {
    const { scrollTop, scrollHeight, clientHeight } = this.scroller().nativeElement;
    const range = scrollHeight - clientHeight;
    const fraction = range > 0 ? Math.min(1, Math.max(0, scrollTop / range)) : 0;
    this.bar().nativeElement.style.width = `${(fraction * 100).toFixed(2)}%`;
  }
}
