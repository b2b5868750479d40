/** What every view of the podcast has at hand. */
import { Directive, inject } from '@angular/core';
import { hourClockText, twoDigits } from '../../kit/clock-text';
import { LocalizationService } from '../../localization/localization';
import { getShow } from './catalogue';
import { PodcastDesk } from './desk';
import { PodcastPlayer } from './player';

/**
 * Subclasses need a desk and a player from an ancestor such as PodcastPage. These fields are set
 * before those of a subclass, which is why LibraryView can read this.desk in its own fields.
 */
@Directive()
export abstract class PodcastView {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly desk = inject(PodcastDesk);
  protected readonly player = inject(PodcastPlayer);
  protected readonly getShow = getShow;
  protected readonly formatTime = hourClockText;
  protected readonly pad2 = twoDigits;
  protected readonly round = Math.round;
}
