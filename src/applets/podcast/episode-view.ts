/** An episode: what it tells, and from which chapter on. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { PodcastArt } from './artwork';
import { PodcastEpisode } from './catalogue';
import { chapterDuration, episodeHeroGrad } from './figures';
import { PodcastView } from './podcast-view';

/**
 * How many chapters the episode's page lists before the button that leads to all of them.
 */
const SHOWN_CHAPTERS = 3;

/**
 * Serves two views of the desk: `episode` shows the page with its story, and otherwise the full
 * list of chapters is drawn. Both need the episode and its show, and without either one nothing
 * appears. The taps go to the desk, which keeps the way back and drives the player. In the list a
 * chapter is current only if this episode is the one in the player, because `currentChapterIdx`
 * counts within the loaded episode. Without that test, the second chapter here would light up
 * while the second of another one is playing.
 */
@Component({
  selector: 'app-podcast-episode',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, PodcastArt],
  template: `
    @let episode = desk.detailEpisode();
    @let show = desk.detailShow();
    @if (episode && show && desk.view() === 'episode') {
      <header class="hero" [style.background]="episodeHeroGrad(show.hue)">
        <button type="button" class="back" (click)="desk.back()">
          <blm-icon name="chevron-left" /> {{ texts.podcast_back }}
        </button>
        <button type="button" class="chip" (click)="desk.onShowClick(show.id)">
          <app-podcast-art class="tiny" [show]="show" [side]="44" />
          <span>
            <span class="small">{{ texts.podcast_from }}</span>
            <span>{{ show.title }}</span>
          </span>
        </button>
        <span class="tag">{{ texts.podcast_episodePrefix }}{{ episode.number }}</span>
        <h1>{{ episode.title }}</h1>
        <p class="small">{{ episode.date }} · {{ episode.duration }}</p>
      </header>
      <div class="actions">
        <button type="button" class="follow" (click)="desk.playAndShow(episode.id)">
          <blm-icon name="play" /> {{ episode.progress ? texts.podcast_resume : texts.podcast_playEpisode }}
        </button>
        <span class="round idle" aria-hidden="true"><blm-icon name="download" /></span>
        <span class="round idle" aria-hidden="true"><blm-icon name="indent" /></span>
      </div>
      <p class="story">{{ episode.description }}</p>
      <p class="notes">{{ texts.podcast_producerNotes }}</p>
      @if (episode.chapters; as chapters) {
        <button type="button" class="chapters" (click)="desk.openChapters(episode.id)">
          {{ texts.podcast_chaptersPrefix }}{{ chapters.length }} <blm-icon name="chevron-right" />
        </button>
        @for (chapter of chapters.slice(0, shownChapters); track chapter.t) {
          <p class="chapter">
            <span class="small accent">{{ formatTime(chapter.t) }}</span> {{ chapter.label }}
          </p>
        }
        <button type="button" class="all" (click)="desk.openChapters(episode.id)">
          {{ texts.podcast_showAllPrefix }}{{ chapters.length }}{{ texts.podcast_chaptersSuffix }}
        </button>
      }
    } @else if (episode && show) {
      <button type="button" class="back" (click)="desk.back()">
        <blm-icon name="chevron-left" /> {{ texts.podcast_back }}
      </button>
      <p class="label">{{ texts.podcast_chaptersPrefix }}{{ show.title }}</p>
      <h2>{{ episode.title }}</h2>
      @for (chapter of episode.chapters ?? []; track chapter.t; let n = $index) {
        @let isCurrent = isLoaded(episode) && player.currentChapterIdx() === n;
        <button
          type="button"
          class="row"
          [class.current]="isCurrent"
          [attr.aria-current]="isCurrent || null"
          (click)="desk.jumpToChapter(chapter.t)"
        >
          <span class="number">
            @if (isCurrent) {
              <blm-icon name="play" />
            } @else {
              {{ pad2(n + 1) }}
            }
          </span>
          <span class="words">
            <strong>{{ chapter.label }}</strong>
            <span class="small">
              {{ formatTime(chapter.t) }} · {{ round(chapterDuration(episode, n) / 60) }} {{ texts.podcast_min }}
              @if (isCurrent) {
                <span class="accent">{{ texts.podcast_statusNow }}</span>
              }
            </span>
          </span>
        </button>
      }
    }
  `,
  styleUrls: ['./views.scss', './hero.scss'],
})
export class EpisodeView extends PodcastView {
  /**
   * Takes the hue of the show, as an episode has no colour of its own.
   */
  protected readonly episodeHeroGrad = episodeHeroGrad;
  /**
   * Needs the whole episode and the chapter's place in it, because a chapter holds just its start.
   * The result is in seconds: the template divides it by 60 and rounds it to minutes.
   */
  protected readonly chapterDuration = chapterDuration;
  /**
   * With the six chapters of `ep-mm-07`, three are listed, while the buttons above and below them
   * still say six. With fewer than three, `slice` gives what there is.
   */
  protected readonly shownChapters = SHOWN_CHAPTERS;

  /**
   * Loaded does not mean playing: a paused episode counts too, as long as its id is the player's.
   * With `ep-mm-06` in the player, the chapters of `ep-mm-07` are all shown with their numbers and
   * none with the play icon.
   */
  protected isLoaded({ id }: PodcastEpisode): boolean {
    return this.player.nowPlayingId() === id;
  }
}
