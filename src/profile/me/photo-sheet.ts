/** The player's photo and the frame around it. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { BottomSheet } from '../../kit/bottom-sheet';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { RepIcon } from '../../alerts/rep-icon';
import { FramedFace } from './framed-face';
import { PHOTO_FRAMES, PhotoFrame } from './frames';
import { LockHint } from './lock-hint';
import { ProfileLook } from './profile-look';

/**
 * Shows the photo in its current frame, above a grid of frames to choose from. The sheet holds no
 * state of its own: frame, locks and hint come from ProfileLook, the picture from the parent. A
 * tap on a frame goes to chooseFrame, which either stores it or sets the hint that appears below
 * the grid. Locked frames show their points in place of a name and stay clickable, because that
 * tap is what brings up the hint.
 */
@Component({
  selector: 'app-photo-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, FramedFace, IconComponent, LockHint, RepIcon],
  template: `
    <blm-bottom-sheet [heading]="texts.me_photo_title" (closed)="closed.emit()">
      <button type="button" class="face" (click)="photo.emit()">
        <span>
          <app-framed-face [frame]="look.frame()" [picture]="picture()" />
          @if (picture()) {
            <span class="badge"><blm-icon name="camera" /></span>
          }
        </span>
        {{ picture() ? texts.me_look_photo : texts.me_look_photoAdd }}
      </button>
      <p class="label">{{ texts.me_look_frame }}</p>
      <div class="frames">
        @for (frame of frames; track frame.id) {
          @let isLocked = !look.has(frame);
          <button
            type="button"
            [class.locked]="isLocked"
            [attr.aria-pressed]="look.frame().id === frame.id"
            (click)="look.chooseFrame(frame)"
          >
            <span class="tile">
              <app-framed-face [frame]="frame" [picture]="picture()" />
              @if (isLocked) {
                <blm-icon class="lock" name="lock" />
              }
            </span>
            <span class="name">
              @if (isLocked) {
                <rep-icon /> {{ frame.points }}
              } @else {
                {{ nameOf(frame) }}
              }
            </span>
          </button>
        }
      </div>
      @if (look.lockedHint(); as points) {
        <app-lock-hint class="hint" [points]="points" />
      }
      <button type="button" class="footer" (click)="closed.emit()">{{ texts.scrapbook_done }}</button>
    </blm-bottom-sheet>
  `,
  styleUrls: ['./profile-sheet.scss', './photo-sheet.scss'],
  host: { 'animate.leave': 'sheet-leaves' },
})
export class PhotoSheet {
  private readonly localization = inject(LocalizationService);
  /**
   * ProfileLook is not provided in root, so a provider must stand above this sheet. Sharing that
   * instance is what lets a frame chosen here show up wherever else it is used.
   */
  protected readonly look = inject(ProfileLook);
  protected readonly texts = this.localization.texts;
  protected readonly frames = PHOTO_FRAMES;

  readonly picture = input<string | null>(null);
  /**
   * Asks the parent to deal with the photo. The sheet neither closes nor changes the picture
   * itself; a new one comes back through the input.
   */
  readonly photo = output();
  readonly closed = output();

  /**
   * Falls back to the bare id when no text is found for the frame.
   */
  protected nameOf = ({ id }: PhotoFrame) => this.localization.find(`me_frame_${id}`) ?? id;
}
