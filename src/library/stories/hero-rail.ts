/** The large stories at the top of the library: one fills the width, and the others follow by themselves or by a push. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { wantsLessMotion } from '../../kit/canvas';
import { LkhHoldDirective } from '../../kit/hold';
import { LocalizationService } from '../../localization/localization';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { StoryCover } from '../story-cover';
import { StoryFaces } from '../story-faces';
import { HeroButtons } from '../../kit/hero-buttons';
import { Row } from './sections';

/**
 * Counted anew from each touch, not from the first.
 */
const REST_AFTER_TOUCH_MS = 10_000;

/**
 * The rail's scroll position decides which slide is current. Timer and direct choice both only
 * scroll the element; onHeroScroll then reads the position back into scrolledTo, from which index
 * follows. Setting the index anywhere else would let it drift from what is seen.
 */
@Component({
  selector: 'app-hero-rail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HeroButtons, LkhHoldDirective, StoryCover],
  templateUrl: './hero-rail.html',
  styleUrl: './hero-rail.scss',
})
export class HeroRail {
  protected readonly faces = inject(StoryFaces);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly rail = viewChild.required<ElementRef<HTMLElement>>('rail');

  readonly section = input.required<Row<'hero'>>();
  /** The slides stay where they are. */
  readonly paused = input(false);
  readonly opened = output<SpinoffInfo>();
  readonly played = output<SpinoffInfo>();

  private readonly scrolledTo = signal(0);
  /**
   * Limited to the last slide, in case the section shrinks: at 4 with only two slides left, it
   * gives 1.
   */
  readonly index = computed(() => Math.min(this.scrolledTo(), this.section().slides.length - 1));
  /**
   * Not a signal, so a touch leaves the timer running and showNext just skips its turns.
   */
  private heroPausedUntil = 0;

  constructor() {
    // Runs again when the section or paused changes, and the cleanup stops the old timer first, so
    // two never run together. Autoplay is in seconds, and 0 means no timer.
    effect(onCleanup => {
      const { autoplay } = this.section();
      if (!autoplay || this.paused()) return;
      const timer = setInterval(() => this.showNext(), autoplay * 1_000);
      onCleanup(() => clearInterval(timer));
    });
  }

  protected eyebrow(story: SpinoffInfo): string {
    if (this.faces.isUpcoming(story)) return this.faces.releaseText(story);
    // The section's own label goes before 'new' and the kind of story, but not before a release
    // that is still to come.
    const label = this.section().labels[story.id];
    return label || (this.faces.isNew(story) ? this.texts.stories_newStory : this.faces.kindLabel(story));
  }

  protected playWord(story: SpinoffInfo): string {
    if (this.faces.isUpcoming(story)) return '';
    return this.faces.progressFor(story) ? this.texts.continue : this.texts.start;
  }

  protected isLit(story: SpinoffInfo): boolean {
    return this.faces.isUpcoming(story) || this.faces.isNew(story) || !!this.section().labels[story.id];
  }

  protected onHeroScroll(): void {
    const { scrollLeft, clientWidth } = this.rail().nativeElement;
    // At a width of 390, a scroll of 600 is 1.54 and rounds to slide 2. The minimum of 1 avoids
    // dividing by zero while the rail is hidden.
    this.scrolledTo.set(Math.round(scrollLeft / Math.max(1, clientWidth)));
  }

  protected pauseHero(): void {
    this.heroPausedUntil = Date.now() + REST_AFTER_TOUCH_MS;
  }

  protected goToHeroSlide(index: number): void {
    // Without the pause, the timer could move on right after the player's choice.
    this.pauseHero();
    this.scrollTo(index);
  }

  private showNext(): void {
    // Out of sight it has no width.
    const isShown = this.rail().nativeElement.clientWidth > 0;
    // A skipped turn is not made up for; the next move waits for a later tick.
    if (!isShown || Date.now() < this.heroPausedUntil || wantsLessMotion()) return;
    // After the last slide it starts over: with three slides, 2 leads to 0.
    this.scrollTo((this.index() + 1) % this.section().slides.length);
  }

  private scrollTo(index: number): void {
    const rail = this.rail().nativeElement;
    rail.scrollTo({ left: index * rail.clientWidth, behavior: wantsLessMotion() ? 'auto' : 'smooth' });
  }
}
