/** The contests that the player has discovered, on the older page. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ContestsService } from '../../contests/contests';
import type { ContestListing } from '../../contests/records';
import { CardButton } from '../../kit/card-button';
import { NoticeComponent } from '../../kit/notice';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { LegacyCard } from './card';
import { LegacyWays } from './ways';

/**
 * The click is handled on the whole card. The button has no handler of its own and relies on its
 * click bubbling up, so giving it one as well would run `ways.go` twice for one tap.
 */
@Component({
  selector: 'app-legacy-contests',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton, LegacyCard, NoticeComponent],
  template: `
    @for (contest of contests.contests; track contest.id) {
      <app-legacy-card [title]="contest.t" (click)="ways.go('contest', contest.id)">
        @if (contest.cov) {
          <img above alt="" draggable="false" loading="lazy" [src]="coverOf(contest)" />
        }
        <span>Contest</span>
        @if (contest.tsr) {
          <p>{{ contest.tsr }}</p>
        }
        <blm-card-button>{{ texts.openContest }}</blm-card-button>
      </app-legacy-card>
    } @empty {
      <blm-notice icon="trophy" [text]="texts.placeholder_viewMode_contests" />
    }
  `,
  styles: `
    app-legacy-card {
      cursor: pointer;
    }
    img {
      display: block;
      width: 100%;
      aspect-ratio: 16 / 9;
      object-fit: cover;
    }
    span {
      color: var(--card-text);
      font-size: 0.875rem;
    }
    p {
      margin: 0;
      line-height: 1.5;
    }
  `,
})
export class LegacyContests {
  /**
   * The template reads the list straight from the service and shows the trophy notice while it is
   * empty. Nothing in this component starts a load.
   */
  protected readonly contests = inject(ContestsService);
  protected readonly ways = inject(LegacyWays);
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Builds the file name from the cover's id, so `abc` becomes `abc.jpg` among the images. The
   * template calls it only when `cov` is set; without that test the name would be `undefined.jpg`.
   */
  protected coverOf = ({ cov }: ContestListing) => mediaUrl('images', `${cov}.jpg`);
}
