/** The card of a reward: a ticket with the reward's badge on its stub. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from '../kit/icon';

/** What a reward animation shows. */
export const REWARD_ICONS: Readonly<Record<string, string | undefined>> = {
  ticketsGained: 'ticket',
  nutritionGained: 'jack-o-lantern',
};

/**
 * The icon's name is used twice: it picks the picture of the badge, and it becomes a class of the
 * host, so that the styles can tell rewards apart. Content placed between the tags lands below the
 * text.
 */
@Component({
  selector: 'blm-reward-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: { '[class]': 'icon()' },
  template: `
    <div class="paper">
      <div class="stub">
        <div class="badge"><blm-icon animation="bounce" [name]="icon()" /></div>
      </div>
      <div class="words">
        <h2>{{ title() }}</h2>
        @if (subtitle()) {
          <p>{{ subtitle() }}</p>
        }
        <p>{{ text() }}</p>
        <ng-content />
      </div>
    </div>
  `,
  styleUrl: './reward-card.scss',
})
export class RewardCard {
  readonly icon = input.required<string>();
  readonly title = input('');
  /**
   * When empty, its paragraph is left out altogether, while an empty title or text still leaves
   * its element behind.
   */
  readonly subtitle = input('');
  readonly text = input('');
}
