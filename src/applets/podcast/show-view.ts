/** A show: who makes it, and what there is of it. */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { PodcastArt } from './artwork';
import { episodesOf, heroGrad } from './figures';
import { PodcastView } from './podcast-view';

/**
 * Draws nothing while the desk has no current show. One look into followingState decides the
 * button's class, pressed state, icon and label, so they cannot disagree. A row's state comes from
 * the catalogue's progress: 1 is played, 0 shows nothing, and a value between, such as 0.34, is in
 * progress. Rows are keyed by position because episodesOf can return the same episode twice, and
 * an id would then be a double key. The total beside the heading is the show's own figure, not the
 * number of rows, which is at most five.
 */
@Component({
  selector: 'app-podcast-show',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, PodcastArt],
  template: `
    @if (desk.currentShow(); as show) {
      @let isFollowed = desk.followingState().has(show.id);
      <header class="hero" [style.background]="heroGrad(show.hue)">
        <button type="button" class="back" (click)="desk.back()">
          <blm-icon name="chevron-left" /> {{ texts.podcast_back }}
        </button>
        <div class="head">
          <app-podcast-art [show]="show" [side]="120" />
          <div class="words">
            <span class="tag">{{ show.network }}</span>
            <h1>{{ show.title }}</h1>
            <p>{{ texts.podcast_withHost }}{{ show.host }}</p>
          </div>
        </div>
        <p class="italic">"{{ show.tagline }}"</p>
        <div class="actions">
          <button
            type="button"
            class="follow"
            [class.followed]="isFollowed"
            [class.pulsing]="desk.followPulsing() === show.id"
            [attr.aria-pressed]="isFollowed"
            (click)="desk.toggleFollow(show.id)"
          >
            <blm-icon [name]="isFollowed ? 'check' : 'plus'" />
            {{ isFollowed ? texts.podcast_following : texts.podcast_follow }}
          </button>
          <span class="round idle" aria-hidden="true"><blm-icon name="arrow-up-from-bracket" /></span>
          <span class="round idle" aria-hidden="true"><blm-icon name="ellipsis" /></span>
          <p class="followers">
            <strong>{{ show.followers }}</strong>
            <span class="small">{{ texts.podcast_followers }}</span>
          </p>
        </div>
      </header>
      <header class="section">
        <h2>{{ texts.podcast_allEpisodes }}</h2>
        <span class="small">{{ show.episodes }} {{ texts.podcast_totalArrow }}</span>
      </header>
      @for (episode of episodes(); track $index) {
        <button type="button" class="row" (click)="desk.onEpisodeRowClick(episode.id)">
          <span class="words">
            <span class="small">{{ texts.podcast_epPrefix }}{{ episode.number }} · {{ episode.date }}</span>
            <strong>{{ episode.title }}</strong>
            <span class="about">{{ episode.description }}</span>
            <span class="small state">
              <span class="round"><blm-icon name="play" /></span> {{ episode.duration }}
              @if (episode.progress === 1) {
                <span>{{ texts.podcast_statusPlayed }}</span>
              } @else if (episode.progress) {
                <span class="accent">{{ texts.podcast_statusInProgress }}</span>
              }
            </span>
          </span>
        </button>
      }
    }
  `,
  styleUrls: ['./views.scss', './hero.scss'],
})
export class ShowView extends PodcastView {
  /**
   * Passed on so that the template can call it; it turns the show's hue into the background of the
   * header.
   */
  protected readonly heroGrad = heroGrad;
  /**
   * Worked out again when the desk's current show changes, so the same component can go from one
   * show to the next. The fallback keeps episodesOf supplied with a string when there is no show;
   * the template's outer condition then leaves the rows undrawn anyway.
   */
  protected readonly episodes = computed(() => episodesOf(this.desk.currentShow()?.id ?? ''));
}
