/** Announces a new post of the town's own social network. */
import { ChangeDetectionStrategy, Component, computed, inject, input, OnInit } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { mediaUrl } from '../platform/media';
import { TelemetryService } from '../shell/telemetry';
import { MolertPage } from './molert-page';

/** What the card needs of it. */
export interface NewPost {
  id: string;
  /** The first one stands on the card. */
  imgs?: readonly string[];
}

@Component({
  selector: 'app-post',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': 'clickContent()' },
  template: `
    <button type="button" class="card --WARNING" (click)="learnMore()">
      <span class="kicker">{{ texts.post_newPost }}</span>
      <span class="title" lang="en">LKH Socials</span>
      @if (image()) {
        <span class="picture"><img alt="" [src]="picture()" /></span>
      }
      <span class="action">{{ texts.post_readNow }}</span>
    </button>
  `,
  styleUrl: './invitation.scss',
})
export class PostPage extends MolertPage implements OnInit {
  private readonly telemetry = inject(TelemetryService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly post = input<Partial<NewPost> | null>(null);
  /**
   * Empty means that the post has no picture, and the template then leaves the frame out.
   */
  readonly image = input('');
  readonly callback = input<(() => void) | null>(null);

  /**
   * Computed lazily, so no address is built while the image is empty.
   */
  protected readonly picture = computed(() => mediaUrl('images', this.image()));

  /**
   * Makes a double tap count and call back just once.
   */
  private read = false;

  /**
   * The inputs are not yet set in the constructor, so the post's id can be read here at the
   * earliest.
   */
  ngOnInit(): void {
    this.count('shown');
  }

  protected learnMore(): void {
    if (this.read) return;
    this.read = true;
    this.count('read');
    this.close();
    // Runs after the card has been told to close, so that whatever it opens does not compete with
    // it.
    this.callback()?.();
  }

  /**
   * Reached by a tap beside the button, which only closes, but also by one on the button, as that
   * click bubbles up to the host after learnMore().
   */
  protected clickContent(): void {
    this.close();
  }

  /**
   * Without an id nothing is counted. A post 42 that is opened gives socials_overlay_read_42.
   */
  private count(what: 'shown' | 'read'): void {
    const id = this.post()?.id;
    if (id) this.telemetry.verify(`socials_overlay_${what}_${id}`);
  }
}
