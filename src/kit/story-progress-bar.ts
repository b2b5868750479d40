/** How far the player is in a story, as a bar for the edge of its picture. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'app-story-progress-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<span [style.width.%]="percent()"></span>`,
  styles: `
    @use '../library/lamp';

    :host {
      display: block;
      height: var(--bar-height, 0.25rem);
      overflow: hidden;
      border-radius: 1rem;
      background: var(--bar-ground, rgb(255 255 255 / 26%));
    }
    span {
      display: block;
      height: 100%;
      border-radius: inherit;
      background: lamp.$lamp;
    }
  `,
  host: {
    role: 'progressbar',
    'aria-valuemin': '0',
    'aria-valuemax': '100',
    '[attr.aria-valuenow]': 'percent()',
    '[attr.aria-label]': "percent() + '%'",
  },
})
export class StoryProgressBar {
  readonly percent = input.required<number>();
}
