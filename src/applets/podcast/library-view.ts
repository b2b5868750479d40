/** The shows that the player follows, and what lies on the device. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { PodcastArt } from './artwork';
import { DOWNLOADS, getEpisode, getShow, LIBRARY_SUBSCRIBED } from './catalogue';
import { newBadge } from './figures';
import { PodcastMasthead } from './masthead';
import { PodcastView } from './podcast-view';

/**
 * Sizes are estimated from the running time with this factor, not measured: 100 minutes count as
 * 120 MB.
 */
const MB_A_MINUTE = 1.2;

/**
 * Serves two views of the desk: the list of downloads when the view is 'downloads', the library
 * proper otherwise. That is why the downloaded button calls desk.go and has no pressed state,
 * while the other three set the filter. PodcastPage.isLit knows both view names and keeps the
 * library tab lit for them, so a renamed view has to change in both places. The saved and finished
 * filters show a fixed line of text and read no records. In the downloads, each episode's showId
 * must lead to a show, since the row reads its title without a check.
 */
@Component({
  selector: 'app-podcast-library',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, PodcastArt, PodcastMasthead],
  template: `
    @if (desk.view() === 'downloads') {
      <button type="button" class="back" (click)="desk.back()">
        <blm-icon name="chevron-left" /> {{ texts.podcast_tab_library }}
      </button>
      <h1>{{ texts.podcast_downloads }}</h1>
      <dl>
        <div>
          <dt>{{ texts.podcast_episodesLabel }}</dt>
          <dd>{{ downloads.length }}</dd>
        </div>
        <div>
          <dt>{{ texts.podcast_runtime }}</dt>
          <dd>{{ round(minutes) }} {{ texts.podcast_min }}</dd>
        </div>
        <div>
          <dt>{{ texts.podcast_onDevice }}</dt>
          <dd>{{ megabytes }} {{ texts.podcast_mb }}</dd>
        </div>
      </dl>
      @for (episode of downloads; track episode.id) {
        @let show = getShow(episode.showId)!;
        <button type="button" class="row" (click)="desk.onEpisodeRowClick(episode.id)">
          <app-podcast-art class="tiny" [show]="show" [side]="50" />
          <span class="words">
            <span class="small">{{ show.title }}</span>
            <strong>{{ episode.title }}</strong>
            <span class="small">
              {{ episode.duration }} · <span class="accent">{{ texts.podcast_statusDownloaded }}</span>
            </span>
          </span>
          <span class="square idle"><blm-icon name="xmark" /></span>
        </button>
      }
    } @else {
      <app-podcast-masthead [title]="texts.podcast_tab_library" [subtitle]="texts.podcast_subscriptionsSavesThePile" />
      <div class="filters">
        <button type="button" [attr.aria-pressed]="filter() === 'shows'" (click)="filter.set('shows')">
          {{ texts.podcast_filter_shows }}
        </button>
        <button type="button" (click)="desk.go('downloads')">{{ texts.podcast_filter_downloaded }}</button>
        <button type="button" [attr.aria-pressed]="filter() === 'saved'" (click)="filter.set('saved')">
          {{ texts.podcast_filter_saved }}
        </button>
        <button type="button" [attr.aria-pressed]="filter() === 'finished'" (click)="filter.set('finished')">
          {{ texts.podcast_filter_finished }}
        </button>
      </div>
      @switch (filter()) {
        @case ('shows') {
          <div class="grid">
            @for (show of subscribed; track show.id) {
              <button type="button" class="card" (click)="desk.onShowClick(show.id)">
                <app-podcast-art [show]="show" [side]="162" />
                <strong>{{ show.title }}</strong>
                <span class="small accent">{{ newBadge(show.id) }} {{ texts.podcast_newSuffix }}</span>
              </button>
            }
          </div>
        }
        @case ('saved') {
          <p class="nothing italic">{{ texts.podcast_savedEmpty }}</p>
        }
        @case ('finished') {
          <p class="nothing italic">{{ texts.podcast_finishedEmpty }}</p>
        }
      }
    }
  `,
  styleUrl: './views.scss',
  styles: `
    h1 {
      margin: 0.5rem 0 1.25rem;
      font-family: 'Playfair Display', Georgia, serif;
      font-size: min(2.5rem, 12vw);
      line-height: 1.1;
    }
    dl {
      display: flex;
      flex-wrap: wrap;
      gap: 0.75rem 1.5rem;
      justify-content: space-between;
      margin: 0 0 1rem;
      padding: 1rem;
      border: 1px solid var(--hair-strong);
    }
    dt {
      color: var(--dim);
      font-family: 'Space Mono', monospace;
      font-size: 0.6875rem;
      text-transform: uppercase;
    }
    dd {
      margin: 0.125rem 0 0;
      font-family: 'Playfair Display', Georgia, serif;
      font-size: 1.25rem;
    }
    .square {
      display: grid;
      flex: none;
      place-items: center;
      width: 1.75rem;
      height: 1.75rem;
      border: 1px solid var(--hair-strong);
      font-size: 0.75rem;
    }
    .filters {
      display: flex;
      flex-wrap: wrap;
      gap: 0.5rem;
      margin-bottom: 1.5rem;
    }
    .filters button {
      min-height: 2.75rem;
      padding: 0 1rem;
      border: 1px solid var(--hair-strong);
      border-radius: 1.375rem;
      font-size: 0.9375rem;
    }
    .filters [aria-pressed='true'] {
      background: var(--ink);
      color: var(--page);
    }
    .grid {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 1.5rem 14px;
    }
    .grid app-podcast-art {
      width: 100%;
    }
  `,
})
export class LibraryView extends PodcastView {
  /**
   * This is the desk's own signal, not a copy. The chosen filter therefore outlasts this component
   * when another view takes its place, and setting it here changes it for whoever else reads the
   * desk.
   */
  protected readonly filter = this.desk.libraryFilter;
  /**
   * An id that the catalogue does not know becomes an empty array, which flatMap drops. Three ids
   * with one unknown give two cards, and the template needs no check for missing shows.
   */
  protected readonly subscribed = LIBRARY_SUBSCRIBED.flatMap(id => getShow(id) ?? []);
  /**
   * Unknown ids are dropped here as well, so the count, the running time and the size in the
   * template all speak of the rows that are really listed.
   */
  protected readonly downloads = DOWNLOADS.flatMap(id => getEpisode(id) ?? []);
  /**
   * Adds up unrounded minutes and leaves the rounding to the template: two episodes of 90 s make 3
   * minutes, where rounding each first would make 4. The starting 0 covers an empty list. It must
   * stand below downloads, because fields are set in order.
   */
  protected readonly minutes = this.downloads.reduce((sum, { durationSec }) => sum + durationSec / 60, 0);
  /**
   * Works from the unrounded minutes, so it can differ from what the shown minutes suggest: 62.4
   * minutes appear as 62 but give 74.88, shown as 75, where 62 would give 74.
   */
  protected readonly megabytes = Math.round(this.minutes * MB_A_MINUTE);
  /**
   * A template reaches members of its class, not imports, so the function is passed on here. Its
   * number follows from the show's id and stays the same at each drawing.
   */
  protected readonly newBadge = newBadge;
}
