/** One post in the feed: who wrote it, what it shows, and what the town says to it. */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { LkhHoldDirective } from '../../kit/hold';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { ScrapbookService } from '../../profile/scrapbook/scrapbook';
import { IabService } from '../../shell/iab';
import { VibrationService } from '../../shell/vibration';
import { PostAudio } from '../parts/post-audio';
import { PostComments } from '../parts/post-comments';
import { PostPoll } from '../parts/post-poll';
import { PostReactions } from '../parts/post-reactions';
import { PostVideo } from '../parts/post-video';
import { PostWeather } from '../parts/post-weather';
import { SeenDirective } from '../parts/seen';
import { PlayerCommentsService } from '../player-comments';
import { isAudio, isPoll, isVideo, SocialPost } from '../posts';
import { motifOf } from './motif';
import { PostWays } from './post-ways';
import { SoftPicture } from '../../kit/soft-picture';

@Component({
  selector: 'app-post-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    LkhHoldDirective,
    NgTemplateOutlet,
    PostAudio,
    PostComments,
    PostPoll,
    PostReactions,
    PostVideo,
    PostWeather,
    SeenDirective,
    SoftPicture,
  ],
  templateUrl: './post-card.html',
  styleUrl: './post-card.scss',
})
export class PostCard {
  private readonly ways = inject(PostWays);
  private readonly scrapbook = inject(ScrapbookService);
  private readonly comments = inject(PlayerCommentsService);
  private readonly vibration = inject(VibrationService);
  private readonly iab = inject(IabService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly strip = viewChild<ElementRef<HTMLElement>>('strip');

  readonly post = input.required<SocialPost>();
  /** The language in which the feed is read. */
  readonly lang = input('EN');
  /** Players' comments, threads and what else makes it a network; a picture of the game goes without. */
  readonly isSocial = input(true);
  /** "Part 2 of 3", in a thread. */
  readonly part = input('');
  /** Makes the pictures come fresh once for each visit. */
  readonly stamp = input(0);

  readonly commentsOpened = output<void>();
  readonly threadOpened = output<void>();

  protected readonly motif = computed(() => (this.isSocial() ? motifOf(this.post().n) : null));
  protected readonly leads = computed(() => this.ways.leadsAnywhere(this.post()));

  /** What stands in the middle. A film goes before the weather, the weather before a sound, and all before pictures. */
  protected readonly medium = computed(() => {
    const post = this.post();
    if (isVideo(post)) return 'film';
    if (post.wx) return 'weather';
    if (isAudio(post)) return 'sound';
    return post.imgs?.length ? 'pictures' : null;
  });
  protected readonly hasPlayButton = computed(() => !!this.post().vid && !isVideo(this.post()));
  protected readonly hasPoll = computed(() => isPoll(this.post()));
  protected readonly commentCount = computed(
    () => (this.post().coms?.length ?? 0) + this.comments.forPost(this.post().id).length,
  );

  protected portraitOf = (file: string) => mediaUrl('contacts', file);
  protected pictureOf = (file: string) => `${mediaUrl('images', file.split('?')[0])}?v=${this.stamp()}`;

  protected openPost(): void {
    if (!this.leads()) return;
    void this.vibration.click();
    this.ways.openPost(this.post());
  }

  protected openProfile(): void {
    const { prl } = this.post();
    if (!prl) return;
    void this.vibration.click();
    this.iab.create(prl);
  }

  protected openThread(): void {
    void this.vibration.click();
    this.threadOpened.emit();
  }

  protected openComments(): void {
    void this.vibration.click();
    this.commentsOpened.emit();
  }

  protected keepPost(): void {
    const post = this.post();
    const [picture] = post.imgs ?? [];
    void this.scrapbook.keep(this.scrapbook.post(post, picture ? mediaUrl('images', picture) : null));
  }

  /** The next picture peeps in at the edge: a tap brings it, and one on the picture in sight opens the post. */
  protected openPicture({ target }: Event): void {
    const strip = this.strip()!.nativeElement;
    const picture = (target as Element).closest('.picture') ?? strip;
    const hidden = picture.getBoundingClientRect().right - strip.getBoundingClientRect().right;
    if (hidden < picture.clientWidth / 2) return this.openPost();
    void this.vibration.click();
    strip.scrollBy({ left: hidden, behavior: 'smooth' });
  }
}
