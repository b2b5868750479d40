/**
 * A film in the conversation. It runs three times, with its captions below, and can fill the whole screen.
 *
 * Full screen it is the same element in a larger place, so it simply goes on, and comes back as far as it got.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { HifiService } from '../../sound/hifi';
import { Message } from '../../engine/story-format';
import { wantsLessMotion } from '../../kit/canvas';
import { onBack } from '../../kit/back';
import { clockText } from '../../kit/clock-text';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { VibrationService } from '../../shell/vibration';
import { attachCaptionTrack, CaptionTrack } from '../../platform/caption-track';
import { CaptionsService } from '../../platform/captions';

/**
 * The first run is counted too.
 */
const RUNS = 3;
const CONTROL_SHOWN_MS = 1_200;
const GROWS_MS = 280;

/** One film at a time. */
let sounding: HTMLVideoElement | null = null;

/** Width by height, of each film that was seen: another time it has its room from the start. */
const ratios = new Map<string, number>();
/**
 * Used until the film's own measurements are known.
 */
const USUAL_RATIO = 16 / 9;

/**
 * The first tap looks for captions and only then plays. What is shown as playing follows the
 * events of the video, not the taps, so a pause by the headphones or by another film counts as
 * well. Stops come together in `onVideoStopped`, which gives the ambient sound back if this film
 * still holds `sounding`.
 */
@Component({
  selector: 'app-film',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonSpinner, IconComponent],
  templateUrl: './film.html',
  styleUrl: './film.scss',
  host: {
    '[class.portrait]': 'ratio() < 1',
    '[style.--ratio]': 'ratio()',
    '(click)': '$event.stopPropagation()',
  },
})
export class Film {
  private readonly hifi = inject(HifiService);
  private readonly localization = inject(LocalizationService);
  private readonly vibration = inject(VibrationService);
  private readonly videoCaptions = inject(CaptionsService);
  private readonly destroyed = inject(DestroyRef);
  protected readonly texts = this.localization.texts;
  private readonly playerRef = viewChild.required<ElementRef<HTMLDialogElement>>('player');
  private readonly videoRef = viewChild.required<ElementRef<HTMLVideoElement>>('video');

  readonly message = input.required<Message>();

  protected readonly film = computed(() => mediaUrl('videos', `${this.message().vidId}.mp4`));
  protected readonly poster = computed(() => mediaUrl('images', `poster_${this.message().vidId}.jpg`));
  /**
   * Can be set once the video is measured, and falls back to the remembered or usual ratio when
   * the message brings another film.
   */
  protected readonly ratio = linkedSignal(() => ratios.get(this.film()) ?? USUAL_RATIO);
  protected readonly duration = signal(0);
  protected readonly time = signal(0);
  protected readonly audFormatTime = clockText;

  protected readonly isMissing = signal(false);
  /** Its captions are looked for, after the first tap. */
  protected readonly isPreparing = signal(false);
  /**
   * Stays true after the first preparation, so that later taps play at once.
   */
  protected readonly isReady = signal(false);
  protected readonly isPlaying = signal(false);
  protected readonly isFullscreen = signal(false);
  protected readonly isControlVisible = signal(false);

  protected readonly captions = signal<readonly string[]>([]);
  protected readonly captionsEnabled = signal(true);
  private readonly second = computed(() => Math.floor(this.time()));
  protected readonly captionText = computed(() => (this.captionsEnabled() && this.captions()[this.second()]) || '');
  /** Keeps the room of all captions, so that the conversation stands still below them. */
  protected readonly longestCaption = computed(() =>
    this.captions().reduce((longest, text) => (text.length > longest.length ? text : longest), ''),
  );

  private track: CaptionTrack | null = null;
  /**
   * The number of the run that is under way, from 1 to `RUNS`.
   */
  private playthroughs = 1;
  /**
   * Turned off when the page is left, which keeps a preparation still under way from starting the
   * film.
   */
  private isWanted = false;
  /**
   * Whether the film ran before it filled the screen; decides what it does on its return.
   */
  private wasPlaying = false;
  private clock = 0;
  private controlTimer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    onBack(this.isFullscreen, () => this.returnToPlace());
    const stop = () => this.stop();
    let page: Element | null = null;
    afterNextRender(() => {
      page = this.video.closest('.ion-page');
      page?.addEventListener('ionViewWillLeave', stop);
    });
    this.destroyed.onDestroy(() => {
      page?.removeEventListener('ionViewWillLeave', stop);
      this.stop();
      this.track?.release();
    });
  }

  /** The page is left: a film does not play on unseen. */
  private stop(): void {
    // Both are cleared first: otherwise a pending preparation would start the film, and
    // `returnToPlace` would play on instead of pausing.
    this.isWanted = this.wasPlaying = false;
    this.returnToPlace();
    this.video.pause();
    // Called directly too, since a paused video sends no pause event and that of a running one
    // comes later, perhaps after the component is gone.
    this.onVideoStopped();
  }

  protected async startVideo(): Promise<void> {
    if (this.isPreparing()) return;
    this.isPreparing.set(true);
    this.isWanted = true;
    this.playthroughs = 1;
    // Waited for before playing, so that the caption of the first second is not missed.
    await this.prepareVideoCaptions();
    this.isPreparing.set(false);
    this.isReady.set(true);
    if (this.isWanted) await this.play();
  }

  protected togglePlayback(): void {
    void this.vibration.click();
    if (!this.isReady()) void this.startVideo();
    else if (!this.video.paused) this.video.pause();
    else {
      // Only a finished film counts anew; one paused in its second run goes on with that run.
      if (this.video.ended) this.playthroughs = 1;
      void this.play();
    }
  }

  protected retry(): void {
    void this.vibration.click();
    this.isMissing.set(false);
    // Makes the element try its source again, which it does not do by itself after an error.
    this.video.load();
    void this.startVideo();
  }

  protected onVideoMetadata(): void {
    const { videoWidth, videoHeight, duration } = this.video;
    // A video of 1080 by 1920 gives 0.5625, which is below 1 and therefore portrait.
    if (videoWidth && videoHeight) this.ratio.set(videoWidth / videoHeight);
    ratios.set(this.film(), this.ratio());
    this.duration.set(Number.isFinite(duration) ? duration : 0);
  }

  protected onVideoPlay(): void {
    if (!this.isReady()) {
      // Started from outside, such as by a key of the headphones.
      this.video.pause();
      void this.startVideo();
      return;
    }
    this.isPlaying.set(true);
    this.isControlVisible.set(false);
    this.followTime();
    if (sounding === this.video) return;
    const before = sounding;
    // Changed before the other film is paused: its stop then finds that it no longer holds
    // `sounding` and leaves the ambient sound off.
    sounding = this.video;
    before?.pause();
    void this.hifi.ambient_pause();
    void this.hifi.clip_stopAll();
    void this.hifi.radio_pause();
    void this.hifi.album_pause();
  }

  /**
   * At the end of a run browsers send pause just before ended. Taking that for a stop would bring
   * the ambient sound back between two runs.
   */
  protected onVideoPause(): void {
    // What follows the end of a run is decided there.
    if (!this.video.ended) this.onVideoStopped();
  }

  protected onVideoEnded(): void {
    // The first two ends raise the count to 2 and 3, and the third finds it equal to `RUNS` and
    // stops.
    if (this.isFullscreen() || this.playthroughs === RUNS) return this.onVideoStopped();
    this.playthroughs++;
    void this.play();
  }

  /** It is missing, or the connection broke off. */
  protected onVideoError(): void {
    this.isMissing.set(true);
    this.onVideoStopped();
  }

  /**
   * May run several times for one stop: after the first, `sounding` is empty and the ambient sound
   * is not resumed again.
   */
  private onVideoStopped(): void {
    this.isPlaying.set(false);
    cancelAnimationFrame(this.clock);
    if (this.isFullscreen()) this.showControl();
    if (sounding !== this.video) return;
    sounding = null;
    void this.hifi.ambient_resume();
  }

  protected onVideoTimeUpdate(): void {
    this.time.set(this.video.currentTime);
  }

  protected toggleVideoCaptions(): void {
    void this.vibration.click();
    this.captionsEnabled.update(enabled => !enabled);
    this.syncNativeCaptionTrack();
  }

  protected syncNativeCaptionTrack(): void {
    this.track?.sync(this.captionsEnabled());
  }

  protected openFullscreenVideo(): void {
    void this.vibration.click();
    // Read before `play`, whose event would make it true in any case.
    this.wasPlaying = this.isPlaying();
    this.isFullscreen.set(true);
    growFromPlace(this.video, () => this.player.showModal());
    void this.play();
  }

  protected closeFullscreenVideo(): void {
    void this.vibration.click();
    this.returnToPlace();
  }

  protected returnToPlace(): void {
    if (!this.isFullscreen()) return;
    // Set before the rest, so that a further call does nothing and the pause below does not bring
    // up the control again.
    this.isFullscreen.set(false);
    clearTimeout(this.controlTimer);
    this.player.close();
    if (this.wasPlaying) void this.play();
    else this.video.pause();
  }

  protected seekFullscreenVideo(event: Event): void {
    this.video.currentTime = (event.target as HTMLInputElement).valueAsNumber;
    this.onVideoTimeUpdate();
  }

  private get player(): HTMLDialogElement {
    return this.playerRef().nativeElement;
  }

  private get video(): HTMLVideoElement {
    return this.videoRef().nativeElement;
  }

  private async prepareVideoCaptions(): Promise<void> {
    // A retry keeps the track it has instead of attaching a second one.
    if (this.track) return;
    const found = await this.videoCaptions.load(this.message().vidId ?? '', this.localization.lang);
    // A list of nothing but blank texts counts as no captions.
    if (!found?.captions.some(text => text.trim())) return;
    this.captions.set(found.captions);
    this.track = await attachCaptionTrack(this.video, found);
    // If the component went away during the wait, its clean-up found no track yet, so it is
    // released here.
    if (this.destroyed.destroyed) this.track.release();
  }

  /**
   * Catches the refusal of the browser, so callers need not wait for it or handle it.
   */
  private async play(): Promise<void> {
    try {
      await this.video.play();
    } catch {
      // The browser wants another tap, or the film is missing, which it tells on its own.
      if (this.video.paused) this.onVideoStopped();
    }
  }

  /**
   * Updates the time with each frame, as timeupdate comes only a few times a second. The earlier
   * request is cancelled first, so that only one loop runs.
   */
  private followTime(): void {
    cancelAnimationFrame(this.clock);
    this.clock = requestAnimationFrame(() => {
      this.onVideoTimeUpdate();
      if (this.isPlaying()) this.followTime();
    });
  }

  private showControl(): void {
    this.isControlVisible.set(true);
    clearTimeout(this.controlTimer);
    this.controlTimer = setTimeout(() => this.isControlVisible.set(false), CONTROL_SHOWN_MS);
  }
}

/**
 * Measures before and after the change, then moves the element from its old place to the new one.
 * From 300 wide at (40, 200) to 390 wide at (0, 300), it starts with translate(40px, -100px) and a
 * scale of about 0.77.
 */
function growFromPlace(element: HTMLElement, change: () => void): void {
  const from = element.getBoundingClientRect();
  change();
  // Comes after the change, so that with less motion the film still opens, only at once.
  if (wantsLessMotion()) return;
  const to = element.getBoundingClientRect();
  const move = `translate(${from.x - to.x}px, ${from.y - to.y}px) scale(${from.width / to.width})`;
  element.animate(
    [
      { transform: move, transformOrigin: '0 0' },
      { transform: 'none', transformOrigin: '0 0' },
    ],
    { duration: GROWS_MS, easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)' },
  );
}
