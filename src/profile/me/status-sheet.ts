/** What the player wants others to know today. */
import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { BottomSheet } from '../../kit/bottom-sheet';
import { LocalizationService } from '../../localization/localization';
import { ProfileLook, STATUS_MAX } from './profile-look';
import { TextAnswer } from './text-answer';

/**
 * Lets the player write a status, take a suggested one or clear the present one. All three ways
 * end in save, which hands the text to ProfileLook and closes the sheet. The status shown comes
 * from ProfileLook too, so the sheet keeps no copy of it.
 */
const SUGGESTIONS = 12;

@Component({
  selector: 'app-status-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, TextAnswer],
  template: `
    <blm-bottom-sheet [heading]="texts.me_status_title" (closed)="closed.emit()">
      @if (look.status()) {
        <div class="actions">
          <button type="button" class="danger" (click)="save('')">{{ texts.me_status_clear }}</button>
        </div>
      }
      <app-text-answer
        [placeholder]="texts.me_status_placeholder"
        [max]="max"
        [ok]="texts.ok"
        [value]="look.status()"
        (done)="save($event)"
      />
      <p class="label">{{ texts.me_pick_orPreset }}</p>
      <div class="suggestions">
        @for (suggestion of suggestions(); track $index) {
          <button type="button" [attr.aria-pressed]="suggestion === look.status()" (click)="save(suggestion)">
            {{ suggestion }}
          </button>
        }
      </div>
      <button type="button" class="footer" (click)="closed.emit()">{{ texts.cancel }}</button>
    </blm-bottom-sheet>
  `,
  styleUrls: ['./profile-sheet.scss', './suggestions.scss'],
  host: { 'animate.leave': 'sheet-leaves' },
})
export class StatusSheet {
  private readonly localization = inject(LocalizationService);
  protected readonly look = inject(ProfileLook);
  protected readonly texts = this.localization.texts;
  /**
   * The same limit by which saveStatus cuts. Suggestions do not pass through the field, so for
   * them that later cut is what counts.
   */
  protected readonly max = STATUS_MAX;
  /**
   * The index starts at 0 but the keys at 1: me_statusP_1 to me_statusP_12.
   */
  protected readonly suggestions = computed(() =>
    Array.from({ length: SUGGESTIONS }, (_, n) => this.localization.find(`me_statusP_${n + 1}`) ?? ''),
  );

  readonly closed = output();

  /**
   * An empty text clears the status, because saveStatus turns it into null. The sheet closes
   * without waiting for the write.
   */
  protected save(status: string): void {
    this.look.saveStatus(status);
    this.closed.emit();
  }
}
