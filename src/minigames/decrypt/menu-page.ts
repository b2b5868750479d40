/** Lists all levels of decrypt with the stars that were earned. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IconComponent } from '../../kit/icon';
import { LevelMenu } from '../frame/level-menu';
import { Stars } from '../frame/stars';
import { DecryptLevelsService, DecryptService } from './levels';
import { DecryptLevel } from './rules';

/**
 * Supplies the shared level menu with what belongs to this game: its name, the service that reads
 * its levels and the one that holds its results. The page has no logic of its own; listing and
 * opening levels is left to the base class.
 */
@Component({
  selector: 'app-decrypt-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, IconComponent, Stars],
  templateUrl: './menu-page.html',
  styleUrl: './menu-page.scss',
})
export class DecryptMenuPage extends LevelMenu<DecryptLevel> {
  protected readonly game = 'decrypt';
  protected readonly levelsService = inject(DecryptLevelsService);
  protected readonly results = inject(DecryptService);
}
