/** Both players of a story for two, and whose turn it is. A tap opens their games, the bell calls the partner. */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { IconComponent } from '../kit/icon';
import { LocalizationService } from '../localization/localization';
import { StoryRun } from './story-page-run';

/**
 * A seat shows the initial when there is no picture. The note about a ping covers the status text
 * for as long as it is set, and role="status" lets screen readers announce the change. The bell
 * appears only while the status is waiting, and it stands beside the large button, not inside it,
 * so that calling the partner does not also open the games.
 */
@Component({
  selector: 'app-coop-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <div class="bar" [class]="'coopbar--' + run.status">
      <button type="button" class="open" (click)="opened.emit()">
        <span class="seats" aria-hidden="true">
          <span class="seat">
            @if (run.coopMyPicture) {
              <img alt="" draggable="false" [src]="run.coopMyPicture" />
            } @else {
              {{ run.myInitial }}
            }
          </span>
          <span class="path"><span class="marker"></span></span>
          <span class="seat partner">
            @if (run.partnerPicture) {
              <img alt="" draggable="false" [src]="run.partnerPicture" />
            } @else {
              {{ run.partnerInitial }}
            }
          </span>
        </span>
        <span class="words">
          <span class="name">{{ run.partnerName }}</span>
          <span class="status" role="status">{{ run.coopNudgeNote || run.statusText }}</span>
        </span>
      </button>
      @if (run.status === 'waiting') {
        <button type="button" class="call" [attr.aria-label]="run.coopText(texts.coop_nudge)" (click)="run.nudgeCoop()">
          <blm-icon name="bell" />
        </button>
      }
      <blm-icon class="chevron" name="chevron-right" />
    </div>
  `,
  styleUrl: './story-page-coop-bar.scss',
})
export class CoopBar {
  /**
   * Not provided here: the bar shares the instance that the page provides, and so shows the run
   * that the page has set.
   */
  protected readonly run = inject(StoryRun);
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Carries no value, and the bar opens nothing itself; that is left to whoever listens.
   */
  readonly opened = output();
}
