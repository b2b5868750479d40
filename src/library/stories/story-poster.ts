/** A story on the shelf: its poster, and below what it is or how far one is. */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { LkhHoldDirective } from '../../kit/hold';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { StoryBadge } from '../story-badge';
import { StoryCover } from '../story-cover';
import { StoryFaces } from '../story-faces';
import { StoryProgressBar } from '../../kit/story-progress-bar';

/**
 * The whole poster is one button: a click is passed on to the parent, while a hold hands the story
 * to `faces.keepStory`. Holding is switched off where `iconFor` finds no icon, and the same check
 * leaves the image out of the byline.
 */
@Component({
  selector: 'app-story-poster',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LkhHoldDirective, StoryBadge, StoryCover, StoryProgressBar],
  template: `
    <button
      type="button"
      [lkhHoldOff]="!faces.iconFor(story())"
      (lkhHold)="faces.keepStory(story())"
      (click)="opened.emit()"
    >
      <app-story-cover [story]="story()" [picture]="faces.posterUrlFor(story())" [focus]="faces.focusFor(story())">
        <app-story-badge [story]="story()" />
        @if (percent(); as percent) {
          <app-story-progress-bar [percent]="percent" />
        }
      </app-story-cover>
      @if (!bare()) {
        <span class="byline">
          @if (faces.iconFor(story()); as icon) {
            <img alt="" loading="lazy" draggable="false" [src]="icon" />
          }
          <span class="top">{{ faces.infoTop(story()) }}</span>
          <span class="bottom">{{ faces.infoBottom(story(), narrow()) }}</span>
        </span>
      }
    </button>
  `,
  styleUrl: './story-poster.scss',
})
export class StoryPoster {
  protected readonly faces = inject(StoryFaces);

  readonly story = input.required<SpinoffInfo>();
  /**
   * Passed to `infoBottom`, which words the lower line; true unless the parent says otherwise.
   */
  readonly narrow = input(true);
  /** Without words below. */
  readonly bare = input(false, { transform: booleanAttribute });
  /**
   * Carries no value, because the parent already knows which story it bound here.
   */
  readonly opened = output();

  protected readonly percent = computed(() => this.faces.progressFor(this.story())?.percent ?? 0);
}
