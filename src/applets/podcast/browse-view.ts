/** Shows by subject, and those that the editors like. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PodcastArt } from './artwork';
import { CATEGORIES, SHOWS } from './catalogue';
import { categoryBg } from './figures';
import { PodcastMasthead } from './masthead';
import { PodcastView } from './podcast-view';

/**
 * Draws two fixed lists, so nothing here has to be loaded or waited for. `desk` and `texts` come
 * from `PodcastView`. A tap on a show goes to `desk.onShowClick`, which remembers this place
 * before it opens the show, so that back leads here again. The subjects are plain boxes without a
 * click handler. The 155 stands twice on each card, as the width of the button and as the side of
 * the cover: change both together, or the cover no longer fills its card.
 */
@Component({
  selector: 'app-podcast-browse',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PodcastArt, PodcastMasthead],
  template: `
    <app-podcast-masthead [title]="texts.podcast_tab_browse" [subtitle]="texts.podcast_byCaseByShapeByShelf" />
    <p class="label">{{ texts.podcast_categories }}</p>
    <div class="categories">
      @for (category of categories; track category.id) {
        <div [style.background]="categoryBg(category.hue)">
          <span class="small"
            >{{ category.count }} {{ category.count === 1 ? texts.podcast_showUnit : texts.podcast_showsUnit }}</span
          >
          <strong>{{ category.name }}</strong>
        </div>
      }
    </div>
    <header class="section">
      <p class="label">{{ texts.podcast_editorsDesk }}</p>
      <h2>{{ texts.podcast_staffPicksThisMonth }}</h2>
    </header>
    <div class="rail">
      @for (show of shows; track show.id) {
        <button type="button" class="card" [style.width.px]="155" (click)="desk.onShowClick(show.id)">
          <app-podcast-art [show]="show" [side]="155" />
          <strong>{{ show.title }}</strong>
          <span class="small">{{ show.host }}</span>
        </button>
      }
    </div>
    <blockquote class="italic">
      "{{ texts.podcast_pullquote }}"
      <footer class="small">{{ texts.podcast_theEditors }}</footer>
    </blockquote>
  `,
  styleUrl: './views.scss',
  styles: `
    .categories {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 10px;
    }
    .categories > div {
      position: relative;
      display: flex;
      flex-direction: column;
      gap: 0.25rem;
      aspect-ratio: 1.35;
      padding: min(0.875rem, 16px);
      overflow: clip;
      border-radius: 10px;
    }
    .categories > div::after {
      content: '';
      position: absolute;
      right: -14px;
      bottom: -14px;
      width: 62px;
      height: 62px;
      background: repeating-linear-gradient(135deg, var(--hair-strong) 0 1px, transparent 1px 9px);
      rotate: 0deg;
    }
    .categories .small {
      font-size: min(0.75rem, 16px);
    }
    .categories strong {
      font-family: 'Playfair Display', Georgia, serif;
      font-size: min(1.375rem, 5.4vw);
      line-height: 1.15;
      overflow-wrap: anywhere;
    }
    blockquote {
      margin: 2rem 0 0;
      padding: 0.25rem 0 0.25rem 1.25rem;
      border-inline-start: 3px solid var(--accent);
      font-size: 1.25rem;
      line-height: 1.45;
    }
    footer {
      margin-top: 0.75rem;
      font-style: normal;
    }
  `,
})
export class BrowseView extends PodcastView {
  /**
   * The counts are shown as they are written in the catalogue, not counted from `SHOWS`:
   * Investigation says 214, while two of the shows carry it. A count of exactly 1 takes the
   * singular word, and all others the plural.
   */
  protected readonly categories = CATEGORIES;
  /**
   * All shows in the order of the catalogue, with no selection made here. The rail tracks them by
   * id, so the ids have to stay unique.
   */
  protected readonly shows = SHOWS;
  protected readonly categoryBg = categoryBg;
}
