/** The row of seats, who sits in them, and the sheets in which that changes. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BottomSheet } from '../../kit/bottom-sheet';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { OWN_LABEL_MAX, PeopleSeats } from './people-seats';
import { TextAnswer } from './text-answer';

const LONG_WORD = 9;

@Component({
  selector: 'app-profile-seats',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, IconComponent, TextAnswer],
  templateUrl: './seats-section.html',
  styleUrls: ['./profile-sheet.scss', './seats-section.scss'],
})
export class SeatsSection {
  protected readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;
  protected readonly seats = inject(PeopleSeats);
  protected readonly customMax = OWN_LABEL_MAX;

  /** A single long word keeps to its line in smaller letters. */
  protected isLongWord(name: string): boolean {
    return !name.includes(' ') && name.length > LONG_WORD;
  }
}
