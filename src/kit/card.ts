/** The card that every message of the game stands on: a picture of the night above, if there is one, and words below. */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { NightTown } from './night-town';

@Component({
  selector: 'blm-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NightTown],
  template: `
    @if (night()) {
      <div class="night">
        <blm-night-town />
        <ng-content select="[night]" />
      </div>
    }
    <ng-content select="[picture]" />
    <div class="words">
      @if (title()) {
        <h2>{{ title() }}</h2>
      }
      @if (subtitle()) {
        <p class="subtitle">{{ subtitle() }}</p>
      }
      @if (text()) {
        <p>{{ text() }}</p>
      }
      <ng-content />
    </div>
  `,
  styleUrl: './card.scss',
})
export class Card {
  /** Draws the town at night, in which an icon can stand. */
  readonly night = input(false, { transform: booleanAttribute });
  readonly title = input('');
  readonly subtitle = input('');
  readonly text = input('');
}
