/** Lists the days that the player can fill for the town's radio, with the stars that were earned. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IconComponent } from '../../kit/icon';
import { byDifficulty, LevelMenu } from '../frame/level-menu';
import { Stars } from '../frame/stars';
import { RadioScheduleLevelsService, RsService } from './levels';
import { RadioScheduleLevel } from './rules';

@Component({
  selector: 'app-radio-schedule-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, IconComponent, Stars],
  templateUrl: './menu-page.html',
  styleUrl: './menu-page.scss',
})
export class RadioScheduleMenuPage extends LevelMenu<RadioScheduleLevel> {
  /**
   * The same word as the level collection and the first part of the game's route.
   */
  protected readonly game = 'radio-schedule';
  protected readonly levelsService = inject(RadioScheduleLevelsService);
  /**
   * Provided in root, so this is the instance to which the game page reports its results. Stars
   * won in a game are therefore found here.
   */
  protected readonly results = inject(RsService);
  /**
   * Follows the inherited levels signal, so the groups are formed again when the list changes.
   */
  protected readonly groups = computed(() => byDifficulty(this.levels()));
}
