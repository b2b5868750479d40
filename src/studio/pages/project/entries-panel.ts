/** The series and the writing challenges in which a story takes part, for the builds that have them. */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CardRow } from '../../../kit/card-row';
import { NavigationService } from '../../../shell/navigation';
import type { ProjectMirror } from '../../model/project-mirror';
import { StoryRow } from './story-row';

/**
 * Each of the first two sections appears once the story has an entry of its kind, and brings its
 * own row for adding another. The last section offers the kinds that are still missing, and needs
 * at least one scene and a catalogue entry. A published story with scenes, one series and no
 * challenge thus shows its series and, below, just the row for challenges. With both kinds present
 * the last section goes, as its rows would repeat the ones above.
 */
@Component({
  selector: 'app-entries-panel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardRow, StoryRow],
  template: `
    @let story = project();
    @if (story.collections.length) {
      <h2>Serien</h2>
      @for (series of story.collections; track series.id) {
        <app-story-row
          class="series"
          [story]="{ id: series.id, n: series.n, im: series.im, d: 'Das Projekt ist Teil dieser Serie.' }"
          (opened)="navigation.pushCUGC_collectionadmin(series.id)"
        />
      }
      <blm-card-row
        color="--POSITIVE"
        icon="plus"
        text="Zu anderer Serie hinzufügen"
        subtext="Füge das Projekt zu einer weiteren Serien hinzu."
        (click)="navigation.pushCUGC_collections()"
      />
    }
    @if (story.challenges.length) {
      <h2>Challenges</h2>
      @for (challenge of story.challenges; track challenge.id) {
        <blm-card-row
          color="--POSITIVE"
          [icon]="textOf(challenge['ic'])"
          [text]="textOf(challenge['t'])"
          [subtext]="textOf(challenge['d'])"
          (click)="navigation.pushCUGC_challenge(challenge.id)"
        />
      }
      @if (story.catalogue?.l) {
        <blm-card-row
          color="--POSITIVE"
          icon="plus"
          text="Bei anderer Challenge einreichen"
          subtext="Reiche das Projekt bei einer anderen Challenge ein."
          (click)="navigation.pushCUGC_challenges(true)"
        />
      }
    }
    @if (story.scenes.length && story.catalogue && !(story.challenges.length && story.collections.length)) {
      <h2>Mehr</h2>
      @if (!story.challenges.length) {
        <blm-card-row
          icon="trophy"
          text="Bei Challenge einreichen"
          subtext="Reiche das Projekt bei einer passenden Challenge ein."
          (click)="navigation.pushCUGC_challenges(true)"
        />
      }
      @if (!story.collections.length) {
        <blm-card-row
          icon="book"
          text="Zu Serie hinzufügen"
          subtext="Füge das Projekt zu einer deiner Serien hinzu."
          (click)="navigation.pushCUGC_collections()"
        />
      }
    }
  `,
  styles: `
    @use '../../desk';

    :host {
      display: grid;
      gap: 0.625rem;
      margin-inline: 16px;
    }
    h2 {
      @include desk.section;
      margin-bottom: 0;
    }
  `,
})
export class EntriesPanel {
  protected readonly navigation = inject(NavigationService);
  /**
   * The lengths of the collections, challenges and scenes are read without a guard, so the mirror
   * has to hold lists there even while they are empty. The catalogue entry may be missing.
   */
  readonly project = input.required<ProjectMirror>();

  /**
   * The fields of a challenge are read by key and may hold anything, while the row is given text.
   * Whatever is not a string becomes an empty one: 'trophy' stays, 7 or a missing field gives ''.
   * Numbers are not converted.
   */
  protected textOf = (value: unknown) => (typeof value === 'string' ? value : '');
}
