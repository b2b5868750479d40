/** Says on a story's picture that it is new or still to come; nothing on the others. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { SpinoffInfo } from '../engine/spinoffs/spinoff-info';
import { StoryFaces } from './story-faces';

@Component({
  selector: 'app-story-badge',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (label(); as label) {
      <span [class.upcoming]="isUpcoming()">{{ label }}</span>
    }
  `,
  styles: `
    @use 'lamp';

    :host {
      display: contents;
    }
    span {
      padding: 0.1875rem 0.5625rem;
      border-radius: 1rem;
      background: lamp.$lamp;
      color: #17211f;
      font-size: 0.6875rem;
      font-weight: 700;
      line-height: 1.3;
    }
    .upcoming {
      background: #dfe7e4;
    }
  `,
})
export class StoryBadge {
  private readonly faces = inject(StoryFaces);
  private readonly texts = inject(LocalizationService).texts;

  readonly story = input.required<SpinoffInfo>();

  /**
   * Used twice, for the choice of words and for the paler background.
   */
  protected readonly isUpcoming = computed(() => this.faces.isUpcoming(this.story()));
  /**
   * Being upcoming is checked first, so a story that is both new and upcoming is announced as
   * coming soon.
   */
  protected readonly label = computed(() => {
    if (this.isUpcoming()) return this.texts.stories_comingSoon;
    return this.faces.isNew(this.story()) ? this.texts.spinoffs_new : '';
  });
}
