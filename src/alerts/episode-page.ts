/** Greets a new episode with a disc that turns over and shows its cover. */
import { ChangeDetectionStrategy, Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { webUrl } from '../platform/media';
import { Card } from '../kit/card';
import { CardButton } from '../kit/card-button';
import { MolertPage } from './molert-page';

/** Milliseconds from the card's first moment. */
const FLIP_AT = 500;
/**
 * Each time counts from `ngOnInit`, not from the step before: the back follows the flip by 250 ms,
 * and the cover follows the back by 500 ms.
 */
const BACK_AT = 750;
const COVER_AT = 1_250;
const BOUNCE_AT = 2_500;

/**
 * The host listens for the click, so a tap anywhere closes the card. The button needs no handler
 * of its own, because its click bubbles up.
 */
@Component({
  selector: 'app-episode',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Card, CardButton],
  host: { '(click)': 'close()' },
  template: `
    <blm-card class="--WARNING" night [title]="title()" [subtitle]="texts.unlocked">
      <div
        night
        class="disc"
        [class.blank]="blank()"
        [class.back]="back()"
        [class.flip]="flip()"
        [class.bounce]="bounce()"
      >
        @if (contentId()) {
          <img class="cover" alt="" [src]="cover()" />
          <img class="logo" alt="" [src]="logo()" />
        }
      </div>
      <blm-card-button>{{ texts.letsgo }}</blm-card-button>
    </blm-card>
  `,
  styleUrl: './episode-page.scss',
})
export class EpisodePage extends MolertPage implements OnInit {
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * While this is empty the template leaves both pictures out, so no file without a name is
   * requested.
   */
  readonly contentId = input('');
  readonly title = input('');

  /**
   * For `kst_1` this asks for `kst_1.jpg`, and the logo for `kst_1.png`.
   */
  protected readonly cover = computed(() => webUrl('cover', 'square', `${this.contentId()}.jpg`));
  protected readonly logo = computed(() => webUrl('logos_n', `${this.contentId()}.png`));

  protected readonly blank = signal(true);
  protected readonly back = signal(false);
  protected readonly flip = signal(false);
  protected readonly bounce = signal(false);

  /**
   * The steps are signals, so setting them from a timer is enough to redraw this OnPush component.
   */
  ngOnInit(): void {
    setTimeout(() => this.flip.set(true), FLIP_AT);
    setTimeout(() => this.back.set(true), BACK_AT);
    // Both classes go in the same step, so no frame shows the disc with only one of them removed.
    setTimeout(() => {
      this.blank.set(false);
      this.back.set(false);
    }, COVER_AT);
    setTimeout(() => this.bounce.set(true), BOUNCE_AT);
  }
}
