/** What every view of the podcast has at hand. */
import { Directive, inject } from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { getShow } from './catalogue';
import { PodcastDesk } from './desk';
import { formatTime, pad2 } from './figures';
import { PodcastPlayer } from './player';

@Directive()
export abstract class PodcastView {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly desk = inject(PodcastDesk);
  protected readonly player = inject(PodcastPlayer);
  protected readonly getShow = getShow;
  protected readonly formatTime = formatTime;
  protected readonly pad2 = pad2;
  protected readonly round = Math.round;
}
