/** All that the catalogue tells of a story, on a sheet. */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { SheetComponent } from '../kit/sheet';
import { LocalizationService } from '../localization/localization';
import { SpinoffInfo } from '../engine/spinoffs/spinoff-info';
import { StoryCover } from './story-cover';

/**
 * Tags and episode titles leave no empty list or heading behind when they are missing or empty.
 * Tags are tracked by their own text, but sections and episode titles by their place, so two with
 * the same title can stand side by side.
 */
@Component({
  selector: 'app-story-facts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SheetComponent, StoryCover],
  template: `
    <blm-sheet [title]="story().t">
      <app-story-cover [story]="story()" />
      @if (story().tags?.length) {
        <ul class="tags">
          @for (tag of story().tags; track tag) {
            <li>{{ tag }}</li>
          }
        </ul>
      }
      <p class="teaser">{{ story().tsr }}</p>
      @for (section of story().info; track $index) {
        <h2>{{ section.t }}</h2>
        <p>{{ section.d }}</p>
      }
      @if (story().epts?.length) {
        <h2>{{ texts.menu_episodes }}</h2>
        <ol>
          @for (title of story().epts; track $index) {
            <li>{{ title }}</li>
          }
        </ol>
      }
    </blm-sheet>
  `,
  styleUrl: './story-facts.scss',
  host: { class: 'ion-page' },
})
export class StoryFacts {
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Required, because the template reads the story at once for title and cover, and Angular throws
   * when a required input is read before it is set.
   */
  readonly story = input.required<SpinoffInfo>();
}
