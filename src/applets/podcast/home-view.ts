/** The first page: where the player stopped, what is new, and who has written. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { PodcastArt } from './artwork';
import { EPISODES, SHOWS } from './catalogue';
import { PodcastMasthead } from './masthead';
import { PodcastView } from './podcast-view';

/**
 * Limits both the rail of shows and the list of latest episodes. It is separate from the constant
 * of the same name in figures.ts, so changing one leaves the other as it is.
 */
const LISTED = 5;

/**
 * Draws fixed catalogue records and hands each tap to the desk with an id. The resume card reads
 * its place from the record, the same value PodcastPlayer.load starts from. Progress is a fraction
 * of the whole: 3120 s at 0.34 is 52 minutes, shown as 18 in and 34 left. The two are rounded
 * apart, so they can add up to one minute more than the length. Inside the rail, the loop's own
 * show hides the outer one, which belongs to the first episode.
 */
@Component({
  selector: 'app-podcast-home',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, PodcastArt, PodcastMasthead],
  template: `
    @let show = getShow(first.showId)!;
    @let minutes = first.durationSec / 60;
    <app-podcast-masthead [title]="texts.podcast_mastheadTitle" [subtitle]="texts.podcast_mastheadSubtitle" />

    <p class="label">{{ texts.podcast_resumeListening }}</p>
    <button type="button" class="resume" (click)="desk.playAndShow(first.id)">
      <app-podcast-art [show]="show" [side]="58" />
      <span class="words">
        <span class="small">{{ show.title }}</span>
        <strong>{{ first.title }}</strong>
        <span class="bar"><i [style.width.%]="100 * first.progress"></i></span>
        <span class="small ends">
          <span>{{ round(first.progress * minutes) }} {{ texts.podcast_minIn }}</span>
          <span>{{ round((1 - first.progress) * minutes) }} {{ texts.podcast_minLeft }}</span>
        </span>
      </span>
      <blm-icon name="play" />
    </button>

    <p class="label">{{ texts.podcast_newThisWeekFeatured }}</p>
    <button type="button" class="featured" (click)="desk.onEpisodeRowClick(first.id)">
      <app-podcast-art [show]="show" [side]="322" />
      <span class="tag">{{ texts.podcast_episodePrefix }}{{ first.number }} · {{ first.duration }}</span>
      <strong>{{ first.title }}</strong>
      <span class="about">{{ first.description }}</span>
      <span class="call"
        ><span class="round"><blm-icon name="play" /></span> {{ texts.podcast_playEpisode }}</span
      >
    </button>

    <header class="section">
      <p class="label">{{ texts.podcast_dispatches }}</p>
      <h2>{{ texts.podcast_freshOnTheDesk }}</h2>
      <span class="small idle" aria-hidden="true">{{ texts.podcast_seeAll }}</span>
    </header>
    <div class="rail">
      @for (show of dispatches; track show.id) {
        <button type="button" class="card" [style.width.px]="140" (click)="desk.onShowClick(show.id)">
          <app-podcast-art [show]="show" [side]="140" />
          <strong>{{ show.title }}</strong>
          <span class="small">{{ show.network }}</span>
        </button>
      }
    </div>

    <header class="section">
      <p class="label">{{ texts.podcast_fromYourSubscriptions }}</p>
      <h2>{{ texts.podcast_latestEpisodes }}</h2>
    </header>
    @for (episode of latest; track episode.id) {
      @let from = getShow(episode.showId)!;
      <button type="button" class="row" (click)="desk.onEpisodeRowClick(episode.id)">
        <app-podcast-art class="tiny" [show]="from" [side]="52" />
        <span class="words">
          <span class="small">{{ episode.date }} · {{ from.title }}</span>
          <strong>{{ episode.title }}</strong>
          <span class="small">{{ episode.duration }}</span>
        </span>
        <span class="round"><blm-icon name="play" /></span>
      </button>
    }
  `,
  styleUrls: ['./views.scss', './home-view.scss'],
})
export class HomeView extends PodcastView {
  /**
   * Fills both the resume card and the featured card, so the catalogue's order decides what is
   * shown here. The template reads its fields at once, so the catalogue must not be empty.
   */
  protected readonly first = EPISODES[0];
  protected readonly dispatches = SHOWS.slice(0, LISTED);
  /**
   * Begins with the same episode as first, which therefore appears here a third time. Rows are
   * keyed by id, so ids in the catalogue must be unique, and each showId must name a known show.
   */
  protected readonly latest = EPISODES.slice(0, LISTED);
}
