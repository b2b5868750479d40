/** The sheet that invites the player to keep the progress safe with an account. */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input } from '@angular/core';
import { IconComponent } from '../kit/icon';
import { LocalizationService } from '../localization/localization';
import { MolertPage } from './molert-page';
import { NightTown } from '../kit/night-town';

const nothing = () => {};

@Component({
  selector: 'app-authentication',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, NightTown],
  templateUrl: './authentication-page.html',
  styleUrl: './authentication-page.scss',
})
export class AuthenticationPage extends MolertPage {
  protected readonly texts = inject(LocalizationService).texts;

  readonly callbackPassword = input<() => void>(nothing);
  readonly callbackGoogle = input<() => void>(nothing);
  readonly callbackApple = input<() => void>(nothing);
  readonly callbackDenied = input<() => void>(nothing);
  readonly showGoogle = input(true);
  readonly showApple = input(true);

  private chosen = false;

  constructor() {
    super();
    // The phone's back button closes it, too.
    inject(DestroyRef).onDestroy(() => !this.chosen && this.callbackDenied()());
  }

  protected usePassword(): void {
    this.choose(this.callbackPassword());
  }

  protected useGoogle(): void {
    this.choose(this.callbackGoogle());
  }

  protected useApple(): void {
    this.choose(this.callbackApple());
  }

  protected cancel(): void {
    this.choose(this.callbackDenied());
  }

  /** Only the first tap counts: the sheet takes a moment to close. */
  private choose(callback: () => void): void {
    if (this.chosen) return;
    this.chosen = true;
    this.close();
    callback();
  }
}
