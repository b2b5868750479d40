/** All stories as cards on the older page. */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { CardButton } from '../../kit/card-button';
import { NoticeComponent } from '../../kit/notice';
import { LocalizationService } from '../../localization/localization';
import { IabService } from '../../shell/iab';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { StoryCover } from '../story-cover';
import { LegacyCard } from './card';
import { LegacyStories } from './stories';

/**
 * The card on top appears only if the info has a title. In each story, sections and episode titles
 * are drawn only while it is expanded, but its buttons do not depend on that. They need a story
 * that is live and not upcoming. An untouched story then offers its trailer, if it has one, and
 * Start; a touched one offers Restart and Continue. A series also gets a button for its episodes,
 * in either case.
 */
@Component({
  selector: 'app-legacy-stories',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton, LegacyCard, NoticeComponent, StoryCover],
  template: `
    @if (spinoffs.info; as info) {
      @if (info.t) {
        <app-legacy-card [title]="info.t" [text]="info.d ?? ''">
          @if (info.lnk; as address) {
            <blm-card-button look="--LESS" (click)="iab.create(address)">{{ texts.learnMore }}</blm-card-button>
          }
        </app-legacy-card>
      }
    }
    @for (story of spinoffs.spinoffs; track story.id) {
      @let isOpen = expanded() === story.id;
      <app-legacy-card [text]="story.tsr ?? ''">
        <app-story-cover above [story]="story" />
        @if (story.tags?.length) {
          <ul class="tags">
            @for (tag of story.tags; track tag) {
              <li>{{ tag }}</li>
            }
          </ul>
        }
        @if (isOpen) {
          @for (section of story.info; track $index) {
            <h3>{{ section.t }}</h3>
            <p>{{ section.d }}</p>
          }
          @if (story.epts?.length) {
            <h3>{{ texts.menu_episodes }}</h3>
            @for (title of story.epts; track $index) {
              <p>{{ $index + 1 }}. {{ title }}</p>
            }
          }
        }
        <button type="button" class="more" [attr.aria-expanded]="isOpen" (click)="toggleSpinoff(story)">
          {{ isOpen ? texts.showLess : texts.showMore }}
        </button>
        @if (story.live && !spinoffs.isUpcoming(story)) {
          @if (story.trl && !story.touched) {
            <blm-card-button look="--LESS" (click)="spinoffs.watchTrailer(story)">{{ texts.trailer }}</blm-card-button>
          }
          @if (story.touched) {
            <blm-card-button look="--LESS" (click)="stories.playSpinoff(story, true)">{{
              texts.restart
            }}</blm-card-button>
          }
          @if (story.ty === 'series') {
            <blm-card-button look="--LESS" (click)="stories.selectStoryboard(story)">{{
              texts.menu_episodes
            }}</blm-card-button>
          }
          <blm-card-button color="--POSITIVE" (click)="stories.playSpinoff(story, false)">{{
            story.touched ? texts.continue : texts.start
          }}</blm-card-button>
        }
      </app-legacy-card>
    } @empty {
      <blm-notice icon="book-open" [text]="texts.placeholder_viewMode_spinoffs" />
    }
  `,
  styles: `
    app-story-cover {
      --poster-corner: 0;
      aspect-ratio: 4 / 3;
    }
    .tags {
      display: flex;
      flex-wrap: wrap;
      gap: 0.375rem;
      margin: 0;
      padding: 0;
      list-style: none;

      li {
        padding: 0.25rem 0.75rem;
        border-radius: 1rem;
        background: var(--blm-item-active);
        font-size: 0.8125rem;
      }
    }
    h3 {
      margin: 0.5rem 0 0;
      font-size: 1rem;
    }
    p {
      margin: 0;
      color: var(--card-text);
      line-height: 1.5;
    }
    .more {
      justify-self: start;
      min-height: 44px;
      font-weight: 600;
    }
  `,
})
export class LegacyStoryList {
  /**
   * Source of the cards and of the info above them. It also decides whether a story is still
   * upcoming and plays trailers, so this view keeps no copy of the stories.
   */
  protected readonly spinoffs = inject(SpinoffsService);
  /**
   * Starts stories and opens the choice of episodes. The second argument of playSpinoff tells the
   * buttons apart: true for Restart, false for Start and Continue, which are one button whose
   * label follows touched.
   */
  protected readonly stories = inject(LegacyStories);
  /**
   * Opens the address behind the info card; that button is left out when the info has no link.
   */
  protected readonly iab = inject(IabService);
  protected readonly texts = inject(LocalizationService).texts;
  /** The story whose details are open. */
  protected readonly expanded = signal('');

  /**
   * Because one id is kept rather than a flag for each story, at most one story is open. With a
   * open, a tap on b closes a and opens b, and a second tap on b leaves all closed.
   */
  protected toggleSpinoff({ id }: SpinoffInfo): void {
    // The new value is worked out from the current one, so the same button can serve for showing
    // more and showing less.
    this.expanded.update(open => (open === id ? '' : id));
  }
}
