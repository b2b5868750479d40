/** The player's name and the plate that it stands on. What is typed shows above at once. */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { BottomSheet } from '../../kit/bottom-sheet';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { RepIcon } from '../../alerts/rep-icon';
import { LockHint } from './lock-hint';
import { NAME_PLATES, NamePlate } from './looks';
import { NamePlateComponent } from './name-plate';
import { NAME_MAX, ProfileLook } from './profile-look';

/**
 * Each keystroke goes into the shared look, and all the plates redraw from there; storing waits
 * for the field to lose focus. Enter only blurs, so it saves by that same path. Locked plates stay
 * clickable, so that a tap still reaches choosePlate and the hint can say what is missing. With an
 * empty field the plates show the placeholder.
 */
@Component({
  selector: 'app-name-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, IconComponent, LockHint, NamePlateComponent, RepIcon],
  template: `
    <blm-bottom-sheet [heading]="texts.me_name_title" (closed)="closed.emit()">
      <input
        type="text"
        autocomplete="off"
        autocapitalize="words"
        spellcheck="false"
        enterkeyhint="done"
        [attr.aria-label]="texts.me_name_title"
        [placeholder]="texts.me_namePlaceholder"
        [maxLength]="max"
        [value]="look.inputName()"
        (input)="look.inputName.set($any($event.target).value)"
        (blur)="look.saveName()"
        (keydown.enter)="$any($event.target).blur()"
      />
      <p class="label">{{ texts.me_look_plate }}</p>
      <div class="plates">
        @for (plate of plates; track plate.id) {
          @let isLocked = !look.has(plate);
          <button
            type="button"
            class="plate"
            [class.locked]="isLocked"
            [attr.aria-pressed]="look.namePlate().id === plate.id"
            (click)="look.choosePlate(plate)"
          >
            <app-name-plate
              [class.still]="isLocked"
              [name]="look.inputName() || texts.me_namePlaceholder"
              [plate]="plate"
            />
            <span class="about">
              @if (isLocked) {
                <blm-icon name="lock" /> <rep-icon /> {{ plate.points }}
              } @else {
                {{ nameOf(plate) }}
                @if (look.namePlate().id === plate.id) {
                  <blm-icon name="check" />
                }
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
  styleUrls: ['./profile-sheet.scss', './name-sheet.scss'],
  // Whoever goes to another app may end this one there.
  host: { 'animate.leave': 'sheet-leaves', '(document:visibilitychange)': 'look.saveName()' },
})
export class NameSheet {
  private readonly localization = inject(LocalizationService);
  /**
   * The page's own instance, so the name and plate changed here are the ones that the page shows.
   */
  protected readonly look = inject(ProfileLook);
  protected readonly texts = this.localization.texts;
  protected readonly plates = NAME_PLATES;
  /**
   * Limits what can be typed into the field; blanks at the ends are dealt with on saving.
   */
  protected readonly max = NAME_MAX;

  /**
   * The sheet does not remove itself: the Done button and the bottom sheet both only report here,
   * and the owner decides. The leave animation then plays before the element goes.
   */
  readonly closed = output();

  /**
   * A plate without a translated name is shown by its id, so a new row in the list gets a caption
   * even before its text exists.
   */
  protected nameOf = ({ id }: NamePlate) => this.localization.find(`me_plate_${id}`) ?? id;
}
