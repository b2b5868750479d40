/** Shows a feature that the player has just discovered. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { mediaUrl } from '../platform/media';
import { IabService } from '../shell/iab';
import { Card } from '../kit/card';
import { CardButton } from '../kit/card-button';
import { MolertPage } from './molert-page';

/**
 * The click on the host closes the page, wherever the tap lands. A tap on the button for learning
 * more runs learnMore first and then bubbles up to the host, so the link opens and the page closes
 * behind it.
 */
@Component({
  selector: 'app-achievement',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Card, CardButton],
  host: { '(click)': 'clickContent()' },
  template: `
    <blm-card class="--WARNING" [title]="heading()" [subtitle]="texts.newFeatureDiscovered" [text]="description()">
      @if (achievementId()) {
        <img picture alt="" [src]="picture()" />
      }
      @if (link()) {
        <blm-card-button look="--LESS" (click)="learnMore()">{{ texts.learnMore }}</blm-card-button>
      }
    </blm-card>
  `,
  styles: `
    img {
      display: block;
      width: 100%;
      max-height: 60vh;
      object-fit: contain;
      // Some pictures are drawn for the night behind the home screen's icons.
      background: linear-gradient(#0c1517, #2b4844);
    }
  `,
})
export class AchievementPage extends MolertPage {
  private readonly iab = inject(IabService);
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Empty means that there is no picture, just as an empty link leaves out the button.
   */
  readonly achievementId = input('');
  readonly heading = input('');
  readonly description = input('');
  readonly link = input('');
  /** Openers hand it over; there is nothing to claim here. */
  readonly claimRewardCallback = input<(() => void) | null>(null);

  /**
   * Worked out only when the template reads it, which it does only with an id. An id of 'door'
   * asks for 'door.png', and no address is built from an empty one.
   */
  protected readonly picture = computed(() => mediaUrl('images', `${this.achievementId()}.png`));

  protected learnMore(): void {
    this.iab.create(this.link(), '_system', 'location=yes');
  }

  protected clickContent(): void {
    this.close();
  }
}
