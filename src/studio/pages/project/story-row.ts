/**
 * A story in a list: its book, its name and what it is about. Further controls of its row go inside.
 *
 *     <app-story-row [story]="story" (opened)="pushProject(story.id)" />
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { StudioProject } from '../../records';
import { languageTag } from '../../lettering/language-tag';
import { Book } from './book';

/**
 * The whole row is one button, and projected controls land beside it, not inside, so tapping one
 * of them does not emit `opened`. An empty name counts as missing because of `||`, and both show
 * "Ohne Titel". The look of several volumes depends on the class `series`, which the parent has to
 * set on the host.
 */
@Component({
  selector: 'app-story-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Book],
  template: `
    <button type="button" (click)="opened.emit()">
      <app-book [project]="story()" />
      <span [lang]="languageTag(story().lang ?? 'de')">
        {{ story().n || 'Ohne Titel' }}
        <small>{{ story().d }}</small>
      </span>
    </button>
    <ng-content />
  `,
  styles: `
    @use '../../desk';
    @use '../../../styles/card';

    :host {
      @include desk.row;
      flex-wrap: nowrap;
      gap: 0;
      padding: 0;
    }
    button {
      display: flex;
      flex: 1;
      align-items: center;
      gap: 16px;
      min-width: 0;
      padding: 12px;
      text-align: start;
      transition: transform 0.12s;

      &:active {
        transform: scale(0.98);
      }
    }
    // Large letters need the room.
    app-book {
      flex: none;
      width: min(3.25rem, 15vw);
      height: min(4.5rem, 21vw);
    }
    // A series is several volumes.
    :host(.series) app-book {
      margin-inline-end: 0.375rem;
      box-shadow:
        0.3125rem 0 0 -0.125rem var(--blm-bg-more),
        0.375rem 0 0 -0.125rem var(--card-text),
        0.6875rem 0 0 -0.25rem var(--blm-bg-more),
        0.75rem 0 0 -0.25rem var(--card-text);
    }
    span {
      flex: 1;
      min-width: 0;
    }
    small {
      @include desk.note;
      @include card.lines(3);
      margin-top: 0.25rem;
    }
  `,
})
export class StoryRow {
  /**
   * A story without `lang` is marked up as German before its tag is worked out.
   */
  readonly story = input.required<StudioProject>();
  /**
   * Carries no value: the parent already knows which story it bound to this row.
   */
  readonly opened = output();

  /**
   * A template reaches only members of its class, so the imported function needs a field here.
   */
  protected readonly languageTag = languageTag;
}
