/** Tells the player what the town thinks. The ring pattern of the ranks is still to be drawn. */
import { ChangeDetectionStrategy, Component, inject, input, OnInit } from '@angular/core';
import { Card } from '../../kit/card';
import { CardButton } from '../../kit/card-button';
import { MolertPage } from '../../alerts/molert-page';
import { LocalizationService } from '../../localization/localization';

/**
 * The short notice reads `gained`, `label` and `rankName`; the card for a new rank reads
 * `rankName`, `subtitle`, `text` and `ok`.
 */
export interface ReputationMoment {
  gained: number;
  label: string;
  rank: number;
  ranksTotal: number;
  rankName: string;
  /** Empty at the top rank. */
  nextName: string;
  /** The way to the next rank, from 0 to 1. */
  progressFrom: number;
  progressTo: number;
  subtitle: string;
  text: string;
  /**
   * When empty, the button falls back to the general OK of the localized texts.
   */
  ok: string;
}

/**
 * Applies to the notice of a gain alone; a new rank stays until it is tapped.
 */
const TOAST_CLOSES_AFTER_MS = 4_500;

/**
 * The host listens for clicks, so a tap anywhere closes it. The button has no handler of its own
 * and relies on its click bubbling up here. Without a moment nothing is drawn.
 */
@Component({
  selector: 'app-reputation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Card, CardButton],
  host: { '(click)': 'close()' },
  template: `
    @if (moment(); as moment) {
      @if (mode() === 'rankUp') {
        <blm-card class="--POSITIVE" [title]="moment.rankName" [subtitle]="moment.subtitle" [text]="moment.text">
          <blm-card-button color="--POSITIVE">{{ moment.ok || texts.ok }}</blm-card-button>
        </blm-card>
      } @else {
        <blm-card [subtitle]="'+' + moment.gained + ' ' + moment.label" [text]="moment.rankName" />
      }
    }
  `,
})
export class ReputationPage extends MolertPage implements OnInit {
  protected readonly texts = inject(LocalizationService).texts;

  readonly mode = input<'gain' | 'rankUp'>('gain');
  readonly moment = input<ReputationMoment | null>(null);

  ngOnInit(): void {
    // Read once, when the inputs have been set; changing the mode later starts no timer.
    if (this.mode() === 'gain') setTimeout(() => this.close(), TOAST_CLOSES_AFTER_MS);
  }
}
