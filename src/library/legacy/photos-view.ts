/** The photos that the feed of Kestrine has given away so far. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ImageViewer } from '../../kit/pictures/image-viewer';
import { FeedService } from '../../engine/feed';
import { KESTRINE } from '../../engine/story-worlds';
import { Ask } from '../../kit/ask';
import { LoadingComponent } from '../../kit/loading';
import { pagedList, PagedListComponent } from '../../kit/paged-list';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { LegacyBeats, OpenableBeat } from './beats';

/** `feed/<segment>/photos/<id>` */
export interface FeedPhoto {
  i: string;
  /** Picture file. */
  cov: string;
  /** The progress from which it is shown. */
  prog: number;
  /** The chat in which it came. */
  beat?: OpenableBeat;
}

/**
 * Limit of one query, and so the number of photos added per page of the list.
 */
const AT_A_TIME = 10;

/**
 * The paged list supplies both the loading state and the tiles. Labels count from 1 by position,
 * so the newest photo is number 1 and the numbers shift when another is unlocked.
 */
@Component({
  selector: 'app-legacy-photos',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadingComponent, PagedListComponent],
  template: `
    <blm-loading [of]="photos" [empty]="texts.photos_noPhotosYet" />
    <blm-paged-list [of]="photos">
      <div class="photos">
        @for (photo of photos.value(); track photo.id) {
          <button type="button" [attr.aria-label]="texts.photo + ' ' + ($index + 1)" (click)="openPhoto(photo.data)">
            <img alt="" draggable="false" loading="lazy" [src]="pictureOf(photo.data)" />
          </button>
        }
      </div>
    </blm-paged-list>
  `,
  styles: `
    .photos {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 8px;
      padding: 16px 16px 0;
    }
    button {
      overflow: hidden;
      aspect-ratio: 1;
      border-radius: 1.25rem;
      background: var(--blm-item-active);
    }
    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
})
export class LegacyPhotos {
  private readonly viewer = inject(ImageViewer);
  private readonly beats = inject(LegacyBeats);
  private readonly ask = inject(Ask);
  /**
   * Gives the segment to read from and the player's progress in this story, both used by the query
   * below.
   */
  private readonly feed = inject(FeedService).createFeed(KESTRINE.feed);
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Asks for photos whose progress has been reached, latest first. At a progress of 300, photos at
   * 100 and 300 are found, with 300 on top, while one at 400 stays out. The query is passed as a
   * function, so segment and progress are read when it is called, not when the field is set up.
   */
  protected readonly photos = pagedList<FeedPhoto>(() => ({
    path: ['feed', this.feed.feedSegment, 'photos'],
    where: [['prog', '<=', this.feed.progress]],
    orderBy: 'prog',
    descending: true,
    limit: AT_A_TIME,
  }));

  /**
   * Builds the address for the tile. The viewer, by contrast, is handed the bare file name in
   * openPhoto.
   */
  protected pictureOf = ({ cov }: FeedPhoto) => mediaUrl('images', cov);

  /**
   * A photo without a chat is shown directly, since there is nothing to choose. With a chat the
   * player is asked first; the keys of the offered texts double as the possible answers, so
   * renaming one means changing the comparisons below. Cancelling matches neither and ends here.
   */
  protected async openPhoto(photo: FeedPhoto): Promise<void> {
    const { photo: subHeader, viewPhotoOrOpenChat: message, cancel, openChat, viewPhoto } = this.texts;
    const choice = photo.beat
      ? await this.ask.choose({ subHeader, message }, { cancel, openChat, viewPhoto })
      : 'viewPhoto';
    // The beat is certain to exist here, because this answer can come only from the question,
    // which is asked only when there is one.
    if (choice === 'openChat') await this.beats.openItem(photo.beat!);
    if (choice === 'viewPhoto') await this.viewer.show(photo.cov);
  }
}
