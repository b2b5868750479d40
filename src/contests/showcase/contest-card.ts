/** A contest in the showcase: its cover with the title on it, and below the story world and what it is about. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { CommunityTitle } from '../../studio/lettering/title';
import { ContestCover } from '../cover';
import type { ContestListing } from '../records';

@Component({
  selector: 'app-contest-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CommunityTitle, ContestCover],
  template: `
    <button type="button">
      <app-contest-cover [id]="contest().id" [file]="contest().cov" [eager]="first()">
        <app-community-title [story]="title()" [lines]="3" />
      </app-contest-cover>
      <span class="byline">
        <span class="world">{{ world() }}</span>
        <span class="teaser">{{ contest().tsr }}</span>
      </span>
    </button>
  `,
  styleUrl: './contest-card.scss',
})
export class ContestCard {
  readonly contest = input.required<ContestListing>();
  /** The title of the story world. */
  readonly world = input.required<string>();
  /** The one that is seen at once. */
  readonly first = input(false);

  /** Posters of contests are all written in the same tall capitals. */
  protected readonly title = computed(() => ({ t: this.contest().t, tf: 'gothic' }));
}
