/**
 * What the film and the sound of a post share: one plays at a time, none plays on out of sight, and their captions are
 * looked for when they first play.
 */
import {
  afterNextRender,
  computed,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  Signal,
  signal,
} from '@angular/core';
import { clockText } from '../../kit/clock-text';
import { LocalizationService } from '../../localization/localization';
import { CaptionsResult, CaptionsService } from '../../platform/captions';
import { TelemetryService } from '../../shell/telemetry';
import type { SocialPost } from '../posts';
import { observeInCard } from './card-sight';
import { claimPostPlayback, PostPlayer, releasePostPlayback } from './one-player';

/**
 * Without a selector it is no directive to place in a template; the decorator lets the abstract
 * class declare inputs that its components inherit.
 */
@Directive()
export abstract class PostMedium implements PostPlayer {
  private readonly captionsService = inject(CaptionsService);
  private readonly telemetry = inject(TelemetryService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;

  readonly post = input.required<SocialPost>();
  /** The language in which the feed is read. */
  readonly lang = input('EN');

  /** As it is counted. */
  protected abstract readonly kind: 'video' | 'audio';
  protected abstract readonly mediumId: Signal<string>;
  protected abstract readonly elementRef: Signal<ElementRef<HTMLMediaElement>>;
  /** With less of it in sight it pauses. */
  protected abstract readonly leastInSight: number;

  /**
   * These follow the element's events rather than the calls to play() and pause(), so a pause made
   * by the browser shows as well.
   */
  protected readonly playing = signal(false);
  protected readonly begun = signal(false);
  protected readonly ended = signal(false);
  protected readonly waiting = signal(false);
  protected readonly isMissing = signal(false);
  protected readonly duration = signal(0);
  protected readonly current = signal(0);
  protected readonly captionLines = signal<readonly string[]>([]);

  /**
   * 0 while the length is unknown, which also avoids dividing by it. The cap is for a time
   * slightly beyond the stated length.
   */
  protected readonly progress = computed(() =>
    this.duration() > 0 ? Math.min(1, this.current() / this.duration()) : 0,
  );
  /** What is left, or how long it is while it rests at its start or end. */
  protected readonly clock = computed(() => {
    const isUnderWay = this.begun() && !this.ended();
    const seconds = isUnderWay ? Math.max(0, this.duration() - this.current()) : this.duration();
    return seconds ? clockTime(seconds) : '';
  });
  protected readonly captionNow = computed(() => this.captionLines()[Math.floor(this.current())]?.trim() ?? '');

  private hasAskedCaptions = false;
  private hasStarted = false;

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      // The browser reports when a threshold is crossed. Without leastInSight among them, a film
      // sliding from half to a tenth in sight would go unnoticed until it was gone.
      const observer = new IntersectionObserver(entries => this.onSight(entries.at(-1)!), {
        threshold: [0, this.leastInSight],
      });
      const endObserving = observeInCard(this.host, observer);
      const element = this.element;
      destroyed.onDestroy(() => {
        endObserving();
        element.pause();
      });
    });
    // Registered outside the render callback, so the claim is given up even if the component goes
    // before it was drawn.
    destroyed.onDestroy(() => releasePostPlayback(this));
  }

  /**
   * The claim comes first, so that the medium playing before is paused as this one starts.
   * Captions are not waited for: they may come late, while the element has to start as close to
   * the tap as it can.
   */
  async play(): Promise<void> {
    claimPostPlayback(this);
    if (this.ended()) {
      this.element.currentTime = 0;
      this.ended.set(false);
    }
    void this.loadCaptions();
    try {
      await this.element.play();
    } catch (error) {
      // Else it was paused at once, or is missing, and says so itself.
      if ((error as DOMException).name === 'NotAllowedError') await this.onRefused();
    }
  }

  pause(): void {
    if (!this.element.paused) this.element.pause();
  }

  protected toggle(): void {
    if (this.playing()) this.pause();
    else void this.play();
  }

  /**
   * The element does not look for its file again by itself after an error; load() makes it begin
   * anew.
   */
  protected retry(): void {
    this.isMissing.set(false);
    this.element.load();
    void this.play();
  }

  /**
   * The length may be NaN or, for a stream, infinite. As 0 it means unknown to progress and clock.
   */
  protected onMetadata(): void {
    const { duration } = this.element;
    this.duration.set(Number.isFinite(duration) ? duration : 0);
  }

  protected onTime(): void {
    this.current.set(this.element.currentTime);
  }

  /**
   * Replays and resumes pass here too, so hasStarted keeps the count to one for the life of the
   * component. What is counted is the post's id, not the medium's: socials_audio_siren.
   */
  protected onPlay(): void {
    this.playing.set(true);
    this.begun.set(true);
    this.ended.set(false);
    if (this.hasStarted) return;
    this.hasStarted = true;
    this.telemetry.verify(`socials_${this.kind}_${this.post().id}`);
  }

  protected onPause(): void {
    this.playing.set(false);
    this.waiting.set(false);
  }

  /**
   * The last timeupdate may fall short of the end; setting the place fills the progress
   * completely.
   */
  protected onEnded(): void {
    this.playing.set(false);
    this.ended.set(true);
    this.current.set(this.duration());
  }

  protected onError(): void {
    this.onPause();
    this.isMissing.set(true);
  }

  protected get element(): HTMLMediaElement {
    return this.elementRef().nativeElement;
  }

  /** The browser wants a tap first. */
  protected async onRefused(): Promise<void> {}

  /**
   * Called at most once, and when at least one line is not blank; captionLines is set by then.
   */
  protected onCaptions(_found: CaptionsResult): void {}

  /**
   * Intersecting is asked as well because a limit of 0 is met by a ratio of 0. Over the whole
   * screen the place in the feed no longer tells whether it is watched. Nothing resumes when it
   * comes back.
   */
  protected onSight({ intersectionRatio, isIntersecting }: IntersectionObserverEntry): void {
    const isSeen = isIntersecting && intersectionRatio >= this.leastInSight;
    if (!isSeen && this.playing() && !document.fullscreenElement) this.pause();
  }

  /**
   * The mark is set before waiting, so a second play during the loading does not ask again. It
   * stays set when nothing is found.
   */
  private async loadCaptions(): Promise<void> {
    if (this.hasAskedCaptions) return;
    this.hasAskedCaptions = true;
    const found = await this.captionsService.load(this.mediumId(), this.lang());
    if (!found?.captions.some(line => line.trim())) return;
    this.captionLines.set(found.captions);
    this.onCaptions(found);
  }
}

export const clockTime = (seconds: number) => clockText(Math.round(seconds));
