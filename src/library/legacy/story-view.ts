/** The chats of one story on the older page, and the way on to its next episode. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { CardButton } from '../../kit/card-button';
import { LocalizationService } from '../../localization/localization';
import { FeedChatRow } from '../feed-chat-row';
import { FeedNote } from '../feed-note';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { toEpisodeRows } from '../story-page-chats';
import { LegacyStories } from './stories';
import { LegacyViews } from './views';

/** These go on from episode to episode. */
const WITH_NEXT_EPISODE = ['drfgl', 'thcb'];

/**
 * Everything in the template stands inside the check for `overview()`, so the page stays empty
 * until the storyboard of the current story is there. The restart button and the note about the
 * next episode only pass the story id on to `LegacyStories`, which does the work.
 */
@Component({
  selector: 'app-legacy-story',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton, FeedChatRow, FeedNote],
  template: `
    @if (overview()) {
      @if (hasNext()) {
        <app-feed-note
          [title]="texts.episodeComplete"
          [link]="texts.nextEpisode"
          (opened)="stories.selectNextStoryboardOfSeries(storyId())"
        />
      }
      <div role="list">
        @for (row of rows(); track row.id) {
          <app-feed-chat-row role="listitem" [row]="row" (opened)="spinoffs.pushChat(row.chat)" />
        }
      </div>
      <blm-card-button look="--LESS" (click)="stories.promptRestartCurrentEpisodeOfSpinoff(storyId())">{{
        texts.content_restartEpisode
      }}</blm-card-button>
    }
  `,
  styles: `
    blm-card-button {
      margin: 24px 20px 0;
    }
  `,
})
export class LegacyStory {
  private readonly vars = inject(VariasService).vars;
  private readonly views = inject(LegacyViews);
  protected readonly stories = inject(LegacyStories);
  protected readonly spinoffs = inject(SpinoffsService);
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * With no current story this is an empty string, so the lookups and calls that take an id need
   * no null check.
   */
  protected readonly storyId = computed(() => this.views.currentSpinoff() ?? '');
  /**
   * May be undefined at run time although its type does not say so; the template checks it before
   * it reads the two values below.
   */
  protected readonly overview = computed(() => this.spinoffs.storyboards[this.storyId()]);
  /**
   * Reads `completed` without a check of its own. That holds because computed values are lazy and
   * this one is read only inside the template's check; reading it elsewhere could throw.
   */
  protected readonly hasNext = computed(() => this.overview().completed && WITH_NEXT_EPISODE.includes(this.storyId()));
  protected readonly rows = computed(() => toEpisodeRows(this.overview(), this.vars));
}
