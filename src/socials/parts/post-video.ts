/** The film of a post, in its place in the feed or over the whole screen. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IconComponent } from '../../kit/icon';
import { attachCaptionTrack, CaptionTrack } from '../../platform/caption-track';
import { CaptionsResult } from '../../platform/captions';
import { mediaUrl } from '../../platform/media';
import { PostMedium } from './post-medium';

const USUAL_RATIO = 16 / 9;
/**
 * Width over height. A film of 9 by 16 would be 0.5625 and gets 0.8; one of 2.39 gets 1.91.
 */
const [NARROWEST, WIDEST] = [0.8, 1.91];
/** Until then the player is still looking for a place to begin, and the feed may move. */
const SETTLES_MS = 1_000;
const SCREEN_FILLS_MS = 300;

/** Of each film that was seen: another time it has its room from the start. */
const ratios = new Map<string, number>();

/**
 * Safari on the iPhone has this for a video where the standard call is lacking; the DOM types do
 * not know it.
 */
interface WebkitVideo extends HTMLVideoElement {
  webkitEnterFullscreen?(): void;
}

@Component({
  selector: 'app-post-video',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, IonSpinner],
  templateUrl: './post-video.html',
  styleUrl: './post-video.scss',
  host: { '[style.aspect-ratio]': 'ratio()', '[class.fitted]': 'isFitted()' },
})
export class PostVideo extends PostMedium {
  protected readonly kind = 'video';
  protected readonly leastInSight = 0.35;
  protected readonly elementRef = viewChild.required<ElementRef<WebkitVideo>>('video');

  protected readonly mediumId = computed(() => this.post().vid ?? '');
  protected readonly film = computed(() => mediaUrl('videos', `${this.mediumId()}.mp4`));
  protected readonly poster = computed(() => mediaUrl('images', `poster_${this.mediumId()}.jpg`));
  protected readonly posterFailed = signal(false);
  /**
   * The film's own shape within the limits, as far as it is known. The frame's shape, below, may
   * still differ from it.
   */
  private readonly ownRatio = linkedSignal(() => ratios.get(this.mediumId()) ?? USUAL_RATIO);
  /** Of its frame. Learned late, it waits until the film is out of sight: the feed must not move under the finger. */
  protected readonly ratio = linkedSignal({
    source: this.mediumId,
    // Read untracked, so that learning the shape does not resize the frame by itself. Another film
    // does, and starts from the shape remembered for it.
    computation: () => untracked(this.ownRatio),
  });
  /**
   * False while the frame still waits to take the film's shape.
   */
  protected readonly isFitted = computed(() => this.ratio() === this.ownRatio());

  protected readonly muted = signal(false);
  protected readonly captionsOn = signal(true);
  protected readonly captionText = computed(() => (this.captionsOn() && !this.ended() ? this.captionNow() : ''));

  private track: CaptionTrack | null = null;
  private readonly destroyed = inject(DestroyRef);
  private isSettling = true;
  private isBelow = false;

  constructor() {
    super();
    const timer = setTimeout(() => (this.isSettling = false), SETTLES_MS);
    this.destroyed.onDestroy(() => {
      clearTimeout(timer);
      this.track?.release();
    });
  }

  /**
   * The size of the film itself replaces what the poster suggested.
   */
  protected override onMetadata(): void {
    super.onMetadata();
    const { videoWidth, videoHeight } = this.video;
    if (videoWidth && videoHeight) this.setRatio(videoWidth, videoHeight);
  }

  /**
   * Once the length is known the film has told its own size, and a poster that loads late must not
   * overrule it. A size of 0 is passed over, since it gives no ratio.
   */
  protected onPosterLoad({ target }: Event): void {
    const { naturalWidth, naturalHeight } = target as HTMLImageElement;
    if (!this.duration() && naturalWidth && naturalHeight) this.setRatio(naturalWidth, naturalHeight);
  }

  protected toggleMute(): void {
    this.video.muted = !this.video.muted;
    this.muted.set(this.video.muted);
  }

  protected toggleCaptions(): void {
    this.captionsOn.update(isOn => !isOn);
    this.syncTrack();
  }

  /**
   * Falls back to the WebKit call both when the standard one is absent, and so returns nothing,
   * and when it is refused. Nothing is awaited before asking, because browsers grant this in
   * answer to a tap.
   */
  protected async fullscreen(): Promise<void> {
    const { video } = this;
    const filling = video.requestFullscreen?.();
    if (!filling) video.webkitEnterFullscreen?.();
    filling?.catch(() => video.webkitEnterFullscreen?.());
    if (video.paused) void this.play();
    // The change of screen takes a moment, so the track is brought in line after it.
    setTimeout(() => this.syncTrack(), SCREEN_FILLS_MS);
  }

  protected syncTrack(): void {
    this.track?.sync(this.captionsOn());
  }

  /**
   * Browsers commonly let a muted film start without a tap. This plays the element directly, as
   * play() has already made the claim and asked for captions; if it is refused again, the film
   * simply rests.
   */
  protected override async onRefused(): Promise<void> {
    this.video.muted = true;
    this.muted.set(true);
    await this.video.play().catch(() => {});
  }

  protected override async onCaptions(found: CaptionsResult): Promise<void> {
    const track = await attachCaptionTrack(this.video, found, { kind: 'captions', label: 'Captions' });
    // If the component went while the track was being attached, its cleanup found no track to
    // release, so it is done here.
    if (this.destroyed.destroyed) return track.release();
    this.track = track;
    this.syncTrack();
  }

  protected override onSight(entry: IntersectionObserverEntry): void {
    super.onSight(entry);
    // Not in sight with its top above 0 means below the view, where a new height shifts nothing on
    // the screen. Above the view it would move everything under it.
    this.isBelow = !entry.isIntersecting && entry.boundingClientRect.top > 0;
    if (this.isBelow) this.ratio.set(this.ownRatio());
  }

  /**
   * Remembered at once, even when the frame has to wait, so the next showing begins with the right
   * room. The frame itself follows in the first second or while it is below the view; otherwise
   * onSight catches up.
   */
  private setRatio(width: number, height: number): void {
    const ratio = Math.min(WIDEST, Math.max(NARROWEST, width / height));
    ratios.set(this.mediumId(), ratio);
    this.ownRatio.set(ratio);
    if (this.isSettling || this.isBelow) this.ratio.set(ratio);
  }

  private get video(): WebkitVideo {
    return this.elementRef().nativeElement;
  }
}
