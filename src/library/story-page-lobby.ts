/** The games of a story for two, over the page of one of them. */
import { ChangeDetectionStrategy, Component, input, viewChild } from '@angular/core';
import { FeltButtons } from '../kit/felt-buttons';
import { SheetComponent } from '../kit/sheet';
import { CoopLobbyComponent } from './coop-lobby';

@Component({
  selector: 'app-lobby-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoopLobbyComponent, SheetComponent],
  template: `
    <blm-sheet>
      <app-coop-lobby [story]="story()" [current]="current()" (opened)="sheet().close()" />
    </blm-sheet>
  `,
  styles: `
    app-coop-lobby {
      max-width: 40rem;
      // Beside the cross.
      margin-top: 60px;
    }
  `,
  hostDirectives: [FeltButtons],
  host: { class: 'ion-page' },
})
export class LobbySheet {
  /**
   * Exists only once the view has been made. It is read when a game is opened in the lobby, which
   * then closes the sheet around it.
   */
  protected readonly sheet = viewChild.required(SheetComponent);

  /**
   * The page passes the id of the story here and the stb of its run as current.
   */
  readonly story = input.required<string>();
  readonly current = input.required<string>();
}
