/** Tells the player that the previous chapter is not finished, and leads back to it. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { WayBackPage } from './way-back';
import { WayBackCard } from './way-back-card';

@Component({
  selector: 'app-feed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [WayBackCard],
  template: `
    <blm-way-back-card
      class="--WARNING"
      [text]="texts.feed_incompletePreviousConversation"
      (tapped)="clickCard()"
      (returned)="returnToPreviousConversation()"
      (closed)="close()"
    />
  `,
})
export class FeedPage extends WayBackPage {
  protected readonly texts = inject(LocalizationService).texts;
}
