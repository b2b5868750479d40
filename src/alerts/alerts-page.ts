/** The card of every confirmation, error and reward. Any tap closes it. */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IconComponent } from '../kit/icon';
import { LocalizationService } from '../localization/localization';
import { Card } from '../kit/card';
import { CardButton } from '../kit/card-button';
import { CardRow } from '../kit/card-row';
import type { MolertButton } from './molerts';
import { MolertPage } from './molert-page';
import { REWARD_ICONS, RewardCard } from './reward-card';

/**
 * Three buttons still appear as large ones; a fourth turns them all into rows of a list.
 */
const MOST_LARGE_BUTTONS = 3;

/**
 * Both kinds of card show the same choices template. A tap on a button reaches choose first and
 * then bubbles to the host, which closes the page, so choose need not close anything. The OK
 * button that stands in for an empty list has no click handler of its own and relies on this too.
 */
@Component({
  selector: 'app-alerts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Card, CardButton, CardRow, IconComponent, NgTemplateOutlet, RewardCard],
  host: { '(click)': 'close()' },
  template: `
    @if (reward(); as icon) {
      <blm-reward-card [icon]="icon" [title]="title()" [subtitle]="subtitle()" [text]="text()">
        <ng-container [ngTemplateOutlet]="choices" />
      </blm-reward-card>
    } @else {
      <blm-card [class]="iconColor()" [night]="showsIcon()" [title]="title()" [subtitle]="subtitle()" [text]="text()">
        @if (showsIcon()) {
          <blm-icon night [name]="icon()" [animation]="iconAnimation()" />
        }
        <ng-container [ngTemplateOutlet]="choices" />
      </blm-card>
    }

    <ng-template #choices>
      <div class="choices" [class.list]="isList()">
        @for (button of buttons(); track $index) {
          @if (isList()) {
            <blm-card-row
              [class.cancel]="button.role === 'cancel'"
              [text]="button.text"
              [subtext]="button.subtext ?? ''"
              [icon]="button.icon ?? ''"
              [iconAnimation]="button.iconAnimation ?? ''"
              [color]="button.color"
              (click)="choose(button)"
            />
          } @else {
            <blm-card-button [color]="button.color" [look]="button.class ?? ''" (click)="choose(button)">{{
              button.text
            }}</blm-card-button>
          }
        } @empty {
          <blm-card-button>{{ texts.ok }}</blm-card-button>
        }
      </div>
    </ng-template>
  `,
  styles: `
    blm-icon {
      position: relative;
      font-size: 100px;
      --icon-delay: 0.5s;
      --icon-runs: 2;
    }
    .choices {
      display: grid;
      gap: 0.625rem;
      margin-top: 0.75rem;
    }
    .cancel {
      margin-top: 15px;
    }
  `,
})
export class AlertsPage extends MolertPage {
  protected readonly texts = inject(LocalizationService).texts;

  readonly title = input('');
  readonly subtitle = input('');
  readonly text = input('');
  readonly premadeAnimation = input('');
  readonly icon = input('');
  readonly iconAnimation = input('');
  readonly iconColor = input('');
  readonly buttons = input<readonly MolertButton[]>([]);

  /**
   * Undefined for a name that REWARD_ICONS does not know, and the template then falls back to the
   * plain card.
   */
  protected readonly reward = computed(() => REWARD_ICONS[this.premadeAnimation()]);
  /**
   * An icon needs its animation: with only one of the two set, none is shown. A premade animation
   * rules the icon out even where it leads to no reward card.
   */
  protected readonly showsIcon = computed(() => !this.premadeAnimation() && !!this.icon() && !!this.iconAnimation());
  protected readonly isList = computed(() => this.buttons().length > MOST_LARGE_BUTTONS);

  /** A second tap while the card closes chooses nothing more. */
  private chosen = false;

  /**
   * The page serves for one choice only, as chosen is never set back.
   */
  protected choose(button: MolertButton): void {
    if (this.chosen) return;
    this.chosen = true;
    // Called after chosen is set, so a handler that leads to another tap cannot run twice. A
    // button without a handler just closes the card.
    button.handler?.();
  }
}
