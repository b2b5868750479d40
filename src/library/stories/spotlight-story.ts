/** A story that has the whole width for itself: its cover, and what it is about. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { LkhHoldDirective } from '../../kit/hold';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { StoryBadge } from '../story-badge';
import { StoryCover } from '../story-cover';
import { StoryFaces } from '../story-faces';
import { StoryProgressBar } from '../../kit/story-progress-bar';

/**
 * The whole card is one button: a tap opens the story and a hold passes it to `faces.keepStory`.
 * Where `iconFor` gives nothing, the hold is off and the byline goes without its picture, with no
 * poster in its place. Badge and bar are handed to the cover as its content.
 */
@Component({
  selector: 'app-spotlight-story',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LkhHoldDirective, StoryBadge, StoryCover, StoryProgressBar],
  template: `
    <button
      type="button"
      [lkhHoldOff]="!faces.iconFor(story())"
      (lkhHold)="faces.keepStory(story())"
      (click)="opened.emit()"
    >
      <app-story-cover
        [story]="story()"
        [picture]="faces.coverUrlFor(story())"
        [focus]="faces.focusFor(story())"
        [focusDown]="40"
      >
        <app-story-badge [story]="story()" />
        @if (percent(); as percent) {
          <app-story-progress-bar [percent]="percent" />
        }
      </app-story-cover>
      <span class="byline">
        @if (faces.iconFor(story()); as icon) {
          <img alt="" loading="lazy" draggable="false" [src]="icon" />
        }
        <span class="top">{{ faces.infoTop(story()) }}</span>
        <span class="bottom">{{ faces.moreTags(story()) }}</span>
      </span>
    </button>
  `,
  styleUrl: './spotlight-story.scss',
})
export class SpotlightStory {
  protected readonly faces = inject(StoryFaces);

  /**
   * Must be set before the first drawing, since the template and `percent` read it without a
   * fallback.
   */
  readonly story = input.required<SpinoffInfo>();
  /**
   * Emits no value, because the parent already knows which story it put here.
   */
  readonly opened = output();

  /**
   * No progress gives 0, and the template treats 0 as nothing to show. A story not yet begun
   * therefore has no bar, rather than an empty one.
   */
  protected readonly percent = computed(() => this.faces.progressFor(this.story())?.percent ?? 0);
}
