/** A series with its episodes beside each other, the one that the player is in first. */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal, output } from '@angular/core';
import { LkhHoldDirective } from '../../kit/hold';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { StoryFaces } from '../story-faces';
import { progressText } from '../../engine/spinoffs/story-words';
import { EpisodeCard } from './episode-cards';
import { Row } from './sections';
import { SoftPicture } from '../../kit/soft-picture';

/**
 * Shows the cards in the order it is given and sorts nothing itself. The button at the top emits
 * undefined for the series as a whole, and a card emits its own id. Holding either one keeps the
 * whole series, not the single episode, and is switched off while the series has no icon.
 */
@Component({
  selector: 'app-episode-rail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LkhHoldDirective, SoftPicture],
  template: `
    <button
      type="button"
      class="series"
      [lkhHoldOff]="!faces.iconFor(section().series)"
      (lkhHold)="faces.keepStory(section().series)"
      (click)="opened.emit(undefined)"
    >
      @if (faces.iconFor(section().series); as icon) {
        <img class="icon" alt="" draggable="false" [src]="icon" />
      }
      <span class="names">
        @if (hasLogo()) {
          <img class="logo" draggable="false" [src]="logo()" [alt]="section().title" (error)="hasLogo.set(false)" />
        } @else {
          <span class="title">{{ section().title }}</span>
        }
        <span class="genres">{{ faces.genres(section().series) }}</span>
      </span>
      <blm-icon name="chevron-right" />
    </button>
    <div class="rail" [style.--per-screen]="section().perScreen">
      @for (card of cards(); track card.id) {
        <button
          type="button"
          class="card"
          [lkhHoldOff]="!faces.iconFor(section().series)"
          (lkhHold)="faces.keepStory(section().series)"
          [class.done]="card.state === 'done'"
          (click)="opened.emit(card.id)"
        >
          <span class="picture">
            <img
              appSoftPicture
              alt=""
              loading="lazy"
              draggable="false"
              [src]="faces.episodeCoverUrl(section().series, card.id)"
            />
            @if (card.state) {
              <span class="mark"><blm-icon [name]="card.state === 'done' ? 'check' : 'play'" /></span>
            }
          </span>
          <span class="name">{{ card.n }}. {{ card.title }}</span>
          <span class="state">{{ stateText(card) }}</span>
        </button>
      }
    </div>
  `,
  styleUrl: './episode-rail.scss',
})
export class EpisodeRail {
  protected readonly faces = inject(StoryFaces);
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Its perScreen value goes to the stylesheet as --per-screen.
   */
  readonly section = input.required<Row<'episodes'>>();
  /**
   * Tracked by id, so when another episode becomes current the existing card elements are moved
   * and not built anew.
   */
  readonly cards = input.required<readonly EpisodeCard[]>();
  /** With the episode that was tapped, or without one. */
  readonly opened = output<string | undefined>();

  /**
   * A plain function, not a signal: whoever calls it in a reactive context depends on the section
   * directly.
   */
  protected readonly logo = () => this.faces.logoUrlFor(this.section().series);
  /**
   * Turns false when the picture fails to load, and the title then stands there as text. A new
   * section sets it back to true, so one missing logo does not hide the next.
   */
  protected readonly hasLogo = linkedSignal({ source: this.logo, computation: () => true });

  protected stateText({ state, pct }: EpisodeCard): string {
    if (state === 'done') return this.texts.stories_played;
    // The percentage matters only here: a card with state 'current' and pct 50 hands 50 to
    // progressText, while an empty state gives no text at all.
    return state ? progressText({ status: this.texts.stories_inProgress, percent: pct }, this.texts) : '';
  }
}
