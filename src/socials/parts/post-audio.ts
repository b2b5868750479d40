/** The sound of a post: a picture, and over it a waveform on which one finds the place. */
import { ChangeDetectionStrategy, Component, computed, ElementRef, viewChild } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IconComponent } from '../../kit/icon';
import { mediaUrl } from '../../platform/media';
import { clockTime, PostMedium } from './post-medium';
import { waveformOf } from './waveform';

const KEY_MOVES_S = 2;

@Component({
  selector: 'app-post-audio',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, IonSpinner],
  templateUrl: './post-audio.html',
  styleUrl: './post-audio.scss',
})
export class PostAudio extends PostMedium {
  protected readonly kind = 'audio';
  /**
   * At 0 the ratio test in onSight holds for whatever share is visible, so the sound plays on
   * while a sliver is in sight and pauses once it no longer intersects.
   */
  protected readonly leastInSight = 0;
  protected readonly elementRef = viewChild.required<ElementRef<HTMLAudioElement>>('audio');

  protected readonly mediumId = computed(() => this.post().aud ?? '');
  protected readonly clip = computed(() => mediaUrl('clips', `${this.mediumId()}.mp3`));
  protected readonly picture = computed(() => {
    const [file] = this.post().imgs ?? [];
    return file ? mediaUrl('images', file) : '';
  });
  protected readonly bars = computed(() => waveformOf(this.mediumId(), this.post().audw));
  /**
   * How many bars count as played: with 40 bars and half of the sound gone by, 20.
   */
  protected readonly played = computed(() => Math.round(this.bars().length * this.progress()));
  protected readonly captionText = computed(() => (this.begun() && !this.ended() ? this.captionNow() : ''));

  protected readonly clockTime = clockTime;
  protected readonly wholeSeconds = Math.floor;
  private isScrubbing = false;

  protected scrubStart(event: PointerEvent): void {
    // To hold the place is not to hold the post.
    event.stopPropagation();
    this.isScrubbing = true;
    // Capture keeps the moves and the release coming to this element when the finger slides off
    // it.
    (event.currentTarget as Element).setPointerCapture(event.pointerId);
    this.seekTo(event);
  }

  protected scrubMove(event: PointerEvent): void {
    if (this.isScrubbing) this.seekTo(event);
  }

  protected scrubEnd(event: PointerEvent): void {
    if (!this.isScrubbing) return;
    // Cleared first, so that a second closing event for the same touch returns above and
    // timeupdate may move the place again.
    this.isScrubbing = false;
    // The phone has taken the finger for something else, and does not say where it was.
    if (event.type === 'pointerup') this.seekTo(event);
    if (!this.playing()) void this.play();
  }

  protected seekByKey(event: KeyboardEvent): void {
    const places: Record<string, number> = {
      ArrowRight: this.current() + KEY_MOVES_S,
      ArrowUp: this.current() + KEY_MOVES_S,
      ArrowLeft: this.current() - KEY_MOVES_S,
      ArrowDown: this.current() - KEY_MOVES_S,
      Home: 0,
      End: this.duration(),
    };
    // Other keys, such as Tab, keep what the browser does with them; for these the page must not
    // scroll as well.
    if (!Object.hasOwn(places, event.key)) return;
    event.preventDefault();
    this.seek(places[event.key]);
  }

  /**
   * While a finger holds the place, the element's own time would pull it back from under the
   * finger.
   */
  protected override onTime(): void {
    if (!this.isScrubbing) super.onTime();
  }

  private seekTo({ clientX, currentTarget }: PointerEvent): void {
    const { left, width } = (currentTarget as Element).getBoundingClientRect();
    this.seek(((clientX - left) / width) * this.duration());
  }

  /**
   * Does nothing until the length is known. The place is kept within the sound: at 1 s ArrowLeft
   * asks for -1 and gets 0. Clearing ended matters to play(), which would otherwise go back to the
   * start instead of the chosen place.
   */
  private seek(seconds: number): void {
    if (!this.duration()) return;
    const place = Math.min(this.duration(), Math.max(0, seconds));
    this.element.currentTime = place;
    this.current.set(place);
    this.ended.set(false);
    this.begun.set(true);
  }
}
