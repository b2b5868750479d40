/** An episode on the sheet of its series: its cover, what happens in it, and what happened. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { LkhHoldDirective } from '../../kit/hold';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { progressText } from '../../engine/spinoffs/story-words';
import { DetailEpisode } from './detail-episodes';
import { SoftPicture } from '../../kit/soft-picture';

/**
 * Shows one episode and reports what was tapped, but changes nothing itself. A tap on the recap
 * button only emits recapAsked; the recap appears once the parent hands in an episode with
 * recapOpen set and its lines filled in. The host element gets the id 'epi-' plus the episode's
 * id, so ids must be unique among the rows on a page.
 */
@Component({
  selector: 'app-episode-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LkhHoldDirective, SoftPicture],
  template: `
    <button
      type="button"
      class="cover"
      [lkhHoldOff]="!canBeKept()"
      (lkhHold)="kept.emit()"
      [attr.aria-label]="name()"
      (click)="played.emit()"
    >
      <img appSoftPicture alt="" loading="lazy" draggable="false" [src]="cover()" />
      @if (episode().state) {
        <span class="mark"><blm-icon [name]="episode().state === 'done' ? 'check' : 'play'" /></span>
      }
    </button>
    <div class="side">
      <h3>{{ name() }}</h3>
      @if (state()) {
        <p class="state">{{ state() }}</p>
      }
      @if (hasRecap() || episode().touched) {
        <div class="tools">
          @if (hasRecap()) {
            <button type="button" [attr.aria-expanded]="episode().recapOpen" (click)="recapAsked.emit()">
              <blm-icon name="book" />{{ texts.episodes_recap }}
            </button>
          }
          @if (episode().touched) {
            <button type="button" (click)="restarted.emit()">
              <blm-icon name="arrow-rotate-right" />{{ texts.restart }}
            </button>
          }
        </div>
      }
    </div>
    @if (episode().recapOpen) {
      <div class="recap">
        @for (line of episode().recap; track $index) {
          <p>{{ line }}</p>
        }
      </div>
    }
    @if (episode().teaser) {
      <p class="teaser" [lkhHoldOff]="!canBeKept()" (lkhHold)="kept.emit()">{{ episode().teaser }}</p>
    }
  `,
  styleUrl: './episode-row.scss',
  host: {
    '[id]': "'epi-' + episode().id",
    '[class.current]': "episode().state === 'current'",
    '[class.done]': "episode().state === 'done'",
  },
})
export class EpisodeRow {
  protected readonly texts = inject(LocalizationService).texts;

  readonly episode = input.required<DetailEpisode>();
  readonly cover = input.required<string>();
  /**
   * Handed in from outside because it depends on the following episode having been begun, which a
   * single row cannot know.
   */
  readonly hasRecap = input(false);
  /** In the scrapbook. */
  readonly canBeKept = input(false);
  /**
   * Comes from holding the cover or the teaser, and from neither while canBeKept is false.
   */
  readonly kept = output();
  readonly played = output();
  /**
   * Can only come from an episode that was touched, since the button is not drawn otherwise.
   */
  readonly restarted = output();
  readonly recapAsked = output();

  /**
   * Number 2 with the title 'B' reads '2. B'. It is the heading and also the label of the cover
   * button, whose picture has an empty alt text.
   */
  protected readonly name = computed(() => `${this.episode().number}. ${this.episode().title}`);
  /**
   * Done goes first and shows no percentage. An episode that is neither done nor current gives an
   * empty text, and the template then leaves the whole line out.
   */
  protected readonly state = computed(() => {
    const { state, pct } = this.episode();
    if (state === 'done') return this.texts.stories_played;
    return state ? progressText({ status: this.texts.stories_inProgress, percent: pct }, this.texts) : '';
  });
}
