/**
 * The shown path, line by line. It stands apart from the page, so that a tap beside it does not have all lines looked
 * through.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { LocalizationService } from '../../../localization/localization';
import { AuthorService } from '../../model/author';
import { EditorDesk } from '../desk';
import { BranchLinks } from '../branch-links';
import type { PathItem } from '../shown-path';
import type { ItemAction } from './item-actions';
import { ItemBlock } from './item-block';
import { KickOff } from './kick-off';
import { Speakers } from './speakers';

@Component({
  selector: 'app-path-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonSpinner, ItemBlock, KickOff],
  host: { role: 'list', '[attr.aria-label]': 'desk.live.scene()?.t' },
  templateUrl: 'path-list.html',
  styleUrl: 'path-list.scss',
})
export class PathList {
  protected readonly desk = inject(EditorDesk);
  protected readonly links = inject(BranchLinks);
  protected readonly speakers = inject(Speakers);
  protected readonly author = inject(AuthorService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly isReady = input.required<boolean>();
  readonly act = output<{ action: ItemAction; item: PathItem }>();
  readonly picked = output<{ optionId: string; item: PathItem }>();

  protected insertingAt({ i }: PathItem): 'before' | 'after' | null {
    const { inputMode, insertingStep, insertingPosition } = this.desk;
    return inputMode() === 'inserting' && insertingStep()?.i === i ? insertingPosition() : null;
  }

  /** The words to which a link leads, where they do not follow: the path shows nothing twice. */
  protected targetOf({ linkCanBeBroken, n }: PathItem, following: PathItem | undefined): string {
    const next = linkCanBeBroken && n && n !== following?.i ? this.desk.getStep(n) : undefined;
    return (next?.spl ? this.desk.getChosenOption(next)?.m : next?.m) ?? '';
  }
}
