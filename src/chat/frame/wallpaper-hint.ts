/** Invites the player to hang a wallpaper behind the chat. */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';

/**
 * Three cards of each fan turn by -32, 0 and 32 degrees around a point at 120% of their height:
 * 24px down a card of 20px, so 4px below its lower edge. That shared point makes them spread like
 * a held hand. The second fan is the same drawing mirrored by `scaleX(-1)`, so a change to the
 * cards shows on both sides.
 */
@Component({
  selector: 'app-wallpaper-hint',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button type="button" (click)="vibration.click(); tapped.emit()">
      <span class="fan"><i></i><i></i><i></i></span>
      {{ texts.chat_setWallpaper }}
      <span class="fan other"><i></i><i></i><i></i></span>
    </button>
  `,
  styles: `
    :host {
      display: block;
      text-align: center;
    }
    button {
      display: inline-flex;
      align-items: center;
      gap: 14px;
      min-height: 44px;
      max-width: 100%;
      padding: 4px 12px;
      color: var(--look-quiet);
      font-size: 0.875rem;
      line-height: 1.35;
    }
    .fan {
      position: relative;
      flex: none;
      width: 30px;
      height: 24px;
    }
    .other {
      transform: scaleX(-1);
    }
    i {
      position: absolute;
      bottom: 0;
      left: 10px;
      width: 12px;
      height: 20px;
      border-radius: 3px;
      background: #e3b565;
      box-shadow: 0 0 0 1px rgb(0 0 0 / 12%);
      transform: rotate(-32deg);
      transform-origin: 50% 120%;

      &:nth-child(2) {
        background: #5f8f86;
        transform: none;
      }
      &:nth-child(3) {
        background: #8a6f96;
        transform: rotate(32deg);
      }
    }
  `,
})
export class WallpaperHint {
  /**
   * Not private, because the template reads it.
   */
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly vibration = inject(VibrationService);

  /**
   * Carries no value and is emitted after the vibration has been asked for. What follows a tap is
   * up to the parent.
   */
  readonly tapped = output();
}
