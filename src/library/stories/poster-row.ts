/** Posters beside each other. Of a long row only those that the player gets near are drawn. */
import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { Near } from '../../kit/near';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { Row } from './sections';
import { StoryPoster } from './story-poster';

const POSTERS_AT_FIRST = 6;
const POSTERS_MORE = 12;

/**
 * The marker at the end exists only while posters are still missing. Each time the player gets
 * near it, more are drawn, and with the last poster it goes away. `perScreen` reaches the styles
 * as the custom property `--per-screen` on the host.
 */
@Component({
  selector: 'app-poster-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Near, StoryPoster],
  template: `
    @for (story of drawn(); track story.id) {
      <app-story-poster [story]="story" [narrow]="section().narrow" (opened)="opened.emit(story)" />
    }
    @if (drawn().length < section().items.length) {
      <div class="end"><div class="near" (appNear)="drawMore()"></div></div>
    }
  `,
  styles: `
    @use 'rail';

    :host {
      @include rail.rail;

      // The shadows under the posters have room.
      margin-bottom: -1.5rem;
      padding-bottom: 1.5rem;
    }
    .end {
      position: relative;
    }
    // Reaches back from the end of the row, so that more are there before the player is.
    .near {
      position: absolute;
      right: 0;
      width: 150cqw;
      height: 1px;
      pointer-events: none;
    }
  `,
  host: { '[style.--per-screen]': 'section().perScreen' },
})
export class PosterRow {
  readonly section = input.required<Row<'stories'>>();
  readonly opened = output<SpinoffInfo>();

  /**
   * Only grows, also when a new `section` comes in, so a shelf that is laid out anew does not take
   * back posters already drawn.
   */
  private readonly count = signal(POSTERS_AT_FIRST);
  /**
   * The count may pass the end, as `slice` then gives what there is. Twenty stories are drawn as
   * 6, then 18, then 20.
   */
  protected readonly drawn = computed(() => this.section().items.slice(0, this.count()));

  protected drawMore(): void {
    this.count.update(count => count + POSTERS_MORE);
  }
}
