/** Asks what shall become of the player's picture: a new one, or none. Closes with the choice. */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ModalController } from '../../platform/modal-controller';
import { BottomSheet } from '../../kit/bottom-sheet';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import type { PictureChoice } from './personalization';

/**
 * Shows the current picture and offers to take a new one, to delete it or to leave. It changes
 * nothing itself: its buttons and the sheet's own closing all go through close, which dismisses
 * the modal with the choice. PersonalizationService opens the page, waits for that answer and acts
 * on it. Deleting is offered when there is a picture to delete.
 */
@Component({
  selector: 'app-profile-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, IconComponent],
  template: `
    <blm-bottom-sheet [label]="texts.userPic_header" (closed)="close()">
      <div class="head">
        <span class="face">
          @if (picture(); as picture) {
            <img [src]="'data:image/png;base64,' + picture" alt="" />
          } @else {
            <blm-icon name="user" />
          }
          <span class="badge"><blm-icon name="camera" /></span>
        </span>
        <div>
          <p class="kicker">Your profile</p>
          <h2>{{ texts.userPic_header }}</h2>
        </div>
      </div>
      <p class="message">{{ texts.userPic_message }}</p>
      <button type="button" class="action" (click)="close('take')">
        <span class="box"><blm-icon [name]="picture() ? 'camera-rotate' : 'camera'" /></span>
        {{ picture() ? texts.userPic_retake : texts.userPic_take }}
        <blm-icon name="chevron-right" />
      </button>
      @if (picture()) {
        <button type="button" class="action danger" (click)="close('delete')">
          <span class="box"><blm-icon name="trash" /></span>
          {{ texts.userPic_delete }}
          <blm-icon name="chevron-right" />
        </button>
      }
      <button type="button" class="cancel" (click)="close()">{{ texts.cancel }}</button>
    </blm-bottom-sheet>
  `,
  styleUrl: './profile-picture-page.scss',
})
export class ProfilePicturePage {
  private readonly modals = inject(ModalController);
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Bare base64 without the "data:" prefix, which the template puts in front; a full address here
   * would get the prefix twice. Null shows the user icon.
   */
  readonly picture = input<string | null>(null);

  /**
   * Without a choice the modal is dismissed with undefined, which editUserPicture takes as neither
   * 'take' nor 'delete', so the picture stays.
   */
  protected close(choice?: PictureChoice): void {
    void this.modals.dismiss(choice);
  }
}
