/** The town's posts on the older page. A post may lead on to another part of the game. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CardButton } from '../../kit/card-button';
import { IconComponent } from '../../kit/icon';
import { NoticeComponent } from '../../kit/notice';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { IabService } from '../../shell/iab';
import { SocialPost, SocialsService } from '../../socials/socials';
import { LegacyCard } from './card';
import { LegacyWays } from './ways';

@Component({
  selector: 'app-legacy-posts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton, IconComponent, LegacyCard, NoticeComponent],
  template: `
    @for (post of socials.posts; track post.id) {
      <app-legacy-card>
        <div above class="pictures">
          @for (file of post.imgs; track file) {
            <button type="button" [attr.aria-label]="texts.photo" (click)="openPost(post)">
              <img alt="" draggable="false" loading="lazy" [src]="imageOf(file)" />
            </button>
          }
        </div>
        <button type="button" class="author" (click)="openLink(post.prl)">
          @if (post.pic) {
            <img alt="" draggable="false" loading="lazy" [src]="portraitOf(post.pic)" />
          }
          <span
            ><strong>{{ post.n }}</strong
            ><br />{{ post.date }}</span
          >
        </button>
        <button type="button" class="text" (click)="openPost(post)">{{ post.t }}</button>
        @if (post.vid) {
          <button type="button" class="play" [attr.aria-label]="texts.feed_video" (click)="openPost(post)">
            <blm-icon name="play" />
          </button>
        }
        @if (post.resp) {
          <p class="response">
            @for (file of post.respics; track file) {
              <img alt="" draggable="false" loading="lazy" [src]="portraitOf(file)" />
            }
            {{ post.resp }}
          </p>
        }
        @for (comment of post.coms; track $index) {
          <button type="button" class="text" (click)="openLink(comment.lnk)">
            <strong>{{ comment.n }}</strong> {{ comment.t }}
          </button>
        }
        @if (post.cta) {
          <blm-card-button (click)="openPost(post)">{{ post.cta }}</blm-card-button>
        }
      </app-legacy-card>
    } @empty {
      <blm-notice icon="comments" [text]="texts.placeholder_viewMode_socials" />
    }
  `,
  styles: `
    .pictures {
      display: flex;
      gap: 8px;
      overflow: auto hidden;
      scroll-snap-type: x mandatory;

      button {
        flex: 0 0 100%;
        scroll-snap-align: center;
      }
      button:not(:only-child) {
        flex-basis: 85%;
      }
      img {
        display: block;
        width: 100%;
        aspect-ratio: 1;
        object-fit: cover;
      }
    }
    .author,
    .text {
      min-height: 44px;
      line-height: 1.45;
      text-align: start;
    }
    .author {
      display: flex;
      align-items: center;
      gap: 12px;
    }
    .author img,
    .response img {
      width: 44px;
      height: 44px;
      border-radius: 50%;
      object-fit: cover;
    }
    .response {
      display: flex;
      align-items: center;
      gap: 8px;
      margin: 0;
      color: var(--card-text);

      img {
        width: 28px;
        height: 28px;
      }
    }
    .play {
      justify-self: center;
      width: 56px;
      height: 56px;
      border-radius: 50%;
      background: var(--blm-item-active);
      font-size: 20px;
    }
  `,
})
export class LegacyPosts {
  private readonly ways = inject(LegacyWays);
  private readonly iab = inject(IabService);
  protected readonly socials = inject(SocialsService);
  protected readonly texts = inject(LocalizationService).texts;

  protected imageOf = (file: string) => mediaUrl('images', file);
  protected portraitOf = (file: string) => mediaUrl('contacts', file);

  protected openPost({ deep, did, lnk }: SocialPost): void {
    if (deep) this.ways.go(deep, did);
    else this.openLink(lnk);
  }

  protected openLink(address?: string): void {
    if (address) this.iab.create(address);
  }
}
