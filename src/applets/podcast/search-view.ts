/** Finds shows by their name or their host. */
import { afterNextRender, ChangeDetectionStrategy, Component, computed, ElementRef, viewChild } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { PodcastArt } from './artwork';
import { CATEGORIES, TRENDING } from './catalogue';
import { searchShows } from './figures';
import { PodcastMasthead } from './masthead';
import { PodcastView } from './podcast-view';

/**
 * The query lives in desk.searchQ, and typing, tapping a trending phrase and the clear button all
 * write to it. The field, the choice between trending and results, and the results themselves
 * follow from that one signal. Phrases are keyed by their own text, so TRENDING must not hold the
 * same one twice. The field's right padding of 3rem matches the clear button, 2.75rem wide and
 * 0.25rem from the edge; on the left, 2.875rem leaves room for the icon, which starts at 1rem.
 * Change them together, or long text runs under them.
 */
@Component({
  selector: 'app-podcast-search',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, PodcastArt, PodcastMasthead],
  template: `
    <app-podcast-masthead [title]="texts.search" />
    <div class="field">
      <blm-icon name="magnifying-glass" />
      <input
        #field
        type="text"
        inputmode="search"
        autocomplete="off"
        spellcheck="false"
        [attr.aria-label]="texts.search"
        [placeholder]="texts.podcast_searchPlaceholder"
        [value]="desk.searchQ()"
        (input)="desk.searchQ.set(field.value)"
      />
      @if (desk.searchQ()) {
        <button type="button" [attr.aria-label]="texts.delete" (click)="desk.searchQ.set('')">
          <blm-icon name="xmark" />
        </button>
      }
    </div>
    @if (!desk.searchQ()) {
      <p class="label">{{ texts.podcast_trendingThisWeek }}</p>
      @for (phrase of trending; track phrase; let n = $index) {
        <button type="button" class="row" (click)="desk.searchQ.set(phrase)">
          <span class="small accent">{{ pad2(n + 1) }}</span>
          <span class="words">
            <strong>{{ phrase }}</strong>
          </span>
          <blm-icon name="magnifying-glass" />
        </button>
      }
      <p class="label">{{ texts.podcast_browseByCategory }}</p>
      <div class="chips">
        @for (category of categories; track category.id) {
          <span>{{ category.name }}</span>
        }
      </div>
    } @else {
      <p class="label" role="status">
        {{ results().length }} {{ results().length === 1 ? texts.podcast_result : texts.podcast_results }}
      </p>
      @for (show of results(); track show.id) {
        <button type="button" class="row" (click)="desk.onShowClick(show.id)">
          <app-podcast-art class="tiny" [show]="show" [side]="56" />
          <span class="words">
            <strong>{{ show.title }}</strong>
            <span class="small"
              >{{ show.host }} · {{ show.episodes }}
              {{ show.episodes === 1 ? texts.podcast_episodeUnit : texts.podcast_episodesUnit }}</span
            >
          </span>
          <blm-icon name="chevron-right" />
        </button>
      } @empty {
        <p class="nothing italic">{{ texts.podcast_noMatches }}</p>
      }
    }
  `,
  styleUrl: './views.scss',
  styles: `
    .field {
      position: relative;
      display: flex;
      align-items: center;
    }
    .field blm-icon:first-child {
      position: absolute;
      left: 1rem;
      color: var(--dim);
    }
    input {
      width: 100%;
      min-height: 3.25rem;
      padding: 0 3rem 0 2.875rem;
      border: 1px solid var(--hair-strong);
      border-radius: 0;
      outline-color: var(--accent);
      background: none;
      color: inherit;
      font: inherit;
    }
    input::placeholder {
      color: var(--dim);
      opacity: 1;
    }
    .field button {
      position: absolute;
      right: 0.25rem;
      display: grid;
      place-items: center;
      width: 2.75rem;
      height: 2.75rem;
    }
    .chips {
      display: flex;
      flex-wrap: wrap;
      gap: 0.5rem;
    }
    .chips span {
      padding: 0.5rem 0.875rem;
      border: 1px solid var(--hair);
      border-radius: 1.25rem;
      color: var(--dim);
      font-size: 0.9375rem;
    }
  `,
})
export class SearchView extends PodcastView {
  /**
   * Finds the input by the #field name in the template, which the input handler there uses too. It
   * can be read only once the view exists; earlier, a required query throws.
   */
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  protected readonly trending = TRENDING;
  protected readonly categories = CATEGORIES;
  /**
   * The template reads this several times for the count, the word beside it and the rows. As a
   * computed value the search runs once for each new query, not once for each read. The count is
   * of matching shows, since searchShows looks at title and host.
   */
  protected readonly results = computed(() => searchShows(this.desk.searchQ()));

  constructor() {
    super();
    // In the constructor the input does not exist yet, so the focus waits for the first render.
    // The callback runs once for each time the view is created, not after later renders, and
    // preventScroll keeps the page from jumping to the field. It has to be registered here, where
    // Angular's injection context is available.
    afterNextRender(() => this.field().nativeElement.focus({ preventScroll: true }));
  }
}
