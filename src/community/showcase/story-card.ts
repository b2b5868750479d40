/** A story in the showcase: its poster with the title on it, and below who wrote it and how long it is. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { LkhHoldDirective } from '../../kit/hold';
import { LocalizationService } from '../../localization/localization';
import { CommunityCover } from '../cover';
import { StoryKeeper } from '../credits';
import { CommunityTitle } from '../../studio/lettering/title';
import { cornerLabel, infoBottom, infoTop } from './card-words';
import type { Story } from './layout';

/**
 * The button is the whole card, so a tap anywhere on it opens the story, and holding it keeps the
 * story where there is an `im`. An empty label counts as false and draws nothing.
 */
@Component({
  selector: 'app-community-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CommunityCover, CommunityTitle, LkhHoldDirective],
  template: `
    <button type="button" [lkhHoldOff]="!story().im" (lkhHold)="keeper.keepStory(story())" (click)="opened.emit()">
      <app-community-cover [story]="story()">
        @if (label(); as label) {
          <span class="label">{{ label }}</span>
        }
        <app-community-title [story]="story()" [lines]="lines()" />
      </app-community-cover>
      <span class="byline">
        <span class="top">{{ infoTop(story(), texts) }}</span>
        <span class="bottom">{{ infoBottom(story(), texts) }}</span>
      </span>
    </button>
  `,
  styleUrl: './story-card.scss',
})
export class CommunityCard {
  protected readonly keeper = inject(StoryKeeper);
  protected readonly texts = inject(LocalizationService).texts;

  readonly story = input.required<Story>();
  /** Of the title. */
  readonly lines = input(2);
  /**
   * Carries no story, as the parent that passed it in knows which one it is.
   */
  readonly opened = output();

  /**
   * The clock is no signal: the label is worked out again when the story changes, not as time
   * passes. A story of 13 days that stays on the screen keeps its label.
   */
  protected readonly label = computed(() => cornerLabel(this.story(), this.texts, Date.now()));
  /**
   * Here for the template, which cannot call an imported function directly.
   */
  protected readonly infoTop = infoTop;
  protected readonly infoBottom = infoBottom;
}
