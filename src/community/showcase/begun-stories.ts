/** The stories that the player is in the middle of, the latest first. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { LkhHoldDirective } from '../../kit/hold';
import { StoryProgressBar } from '../../kit/story-progress-bar';
import { LocalizationService } from '../../localization/localization';
import { CommunityCover } from '../cover';
import { StoryKeeper } from '../credits';
import { percentOf, ShelfEntry, stateText } from './shelf';

@Component({
  selector: 'app-begun-stories',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CommunityCover, LkhHoldDirective, StoryProgressBar],
  template: `
    <h2>{{ texts.stories_running }}</h2>
    <div class="rail">
      @for (entry of running(); track entry.story.id) {
        <button
          type="button"
          [lkhHoldOff]="!entry.story.im"
          (lkhHold)="keeper.keepStory(entry.story)"
          (click)="continued.emit(entry)"
        >
          <app-community-cover [story]="entry.story">
            @if (percentOf(entry); as percent) {
              <app-story-progress-bar [percent]="percent" />
            }
          </app-community-cover>
          <span class="words">
            <span class="name">{{ entry.story.t || texts.ugc_untitled }}</span>
            <span class="state">{{ stateText(entry, texts) }}</span>
          </span>
        </button>
      }
    </div>
  `,
  styleUrl: '../../library/stories/running.scss',
  styles: `
    @use '../../styles/card';

    app-community-cover {
      flex: none;
      width: 3.5rem;
      height: 4.25rem;
      padding: 5px;
      border-radius: 0.75rem;
    }
    .name {
      @include card.lines(2);
      line-height: 1.25;
    }
  `,
})
export class BegunStories {
  protected readonly keeper = inject(StoryKeeper);
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Drawn in the order given: sorting and leaving out finished stories is up to the parent.
   */
  readonly running = input.required<readonly ShelfEntry[]>();
  /**
   * Hands over the whole entry, not just the id, as `continueStory` of the showcase takes it.
   */
  readonly continued = output<ShelfEntry>();

  /**
   * A template reaches only members of its class, so the imported functions are put on it.
   */
  protected readonly percentOf = percentOf;
  protected readonly stateText = stateText;
}
