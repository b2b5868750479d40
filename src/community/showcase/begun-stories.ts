/** The stories that the player is in the middle of, the latest first. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { LkhHoldDirective } from '../../kit/hold';
import { StoryProgressBar } from '../../library/story-progress-bar';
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
  styles: `
    @use '../../library/stories/rail';
    @use '../../styles/card';

    :host {
      display: block;
    }
    h2 {
      margin: 0 20px 0.75rem;
      font-size: min(1.25rem, 9vw);
      font-weight: 700;
      letter-spacing: -0.01em;
    }
    .rail {
      @include rail.rail;
    }
    button {
      display: flex;
      align-items: center;
      gap: 0.75rem;
      width: 15.5rem;
      max-width: 84cqw;
      padding: 0.625rem;
      border-radius: 1.25rem;
      background: var(--blm-bg-more);
      box-shadow: inset 0 0 0 1px var(--card-edge);
      text-align: start;

      &:active {
        background: var(--blm-item-active);
      }
      &:focus-visible {
        outline-offset: -2px;
      }
    }
    app-community-cover {
      flex: none;
      width: 3.5rem;
      height: 4.25rem;
      padding: 5px;
      border-radius: 0.75rem;
    }
    .words {
      display: grid;
      flex: 1;
      gap: 0.125rem;
      min-width: 0;
    }
    .name,
    .state {
      @include card.lines(1);
      overflow-wrap: anywhere;
    }
    .name {
      @include card.lines(2);
      font-weight: 650;
      line-height: 1.25;
    }
    .state {
      color: var(--quiet-text);
      font-size: 0.8125rem;
    }
  `,
})
export class BegunStories {
  protected readonly keeper = inject(StoryKeeper);
  protected readonly texts = inject(LocalizationService).texts;

  readonly running = input.required<readonly ShelfEntry[]>();
  readonly continued = output<ShelfEntry>();

  protected readonly percentOf = percentOf;
  protected readonly stateText = stateText;
}
