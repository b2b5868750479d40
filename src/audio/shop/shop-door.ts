/**
 * What a shop shows before its shelves are there: a lamp that is being lit, or one that stays dark, with another try.
 *
 *     <app-shop-door [opening]="texts.…_openingShop" [dark]="texts.…_shopDark" [isDark]="loadFailed()" (knocked)="load()" />
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { ShopLamp } from './shop-lamp';

/**
 * `isDark` alone drives the lamp, the words and the button, so they cannot disagree. The words sit
 * in a status region, which lets a screen reader announce the change from opening to dark.
 * Projected content stands above the lamp in both states.
 */
@Component({
  selector: 'app-shop-door',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ShopLamp],
  template: `
    <ng-content />
    <app-shop-lamp [isLit]="!isDark()" [isPulsing]="!isDark()" />
    <p role="status">{{ isDark() ? dark() : opening() }}</p>
    @if (isDark()) {
      <button type="button" (click)="knocked.emit()">{{ texts.tryAgain }}</button>
    }
  `,
  styles: `
    :host {
      display: grid;
      align-content: center;
      justify-items: center;
      gap: 1.25rem;
      min-height: 70vh;
      padding: 2rem;
      color: var(--shop-quiet);
      text-align: center;
    }
    app-shop-lamp {
      font-size: 3.5rem;
    }
    p {
      max-width: 20rem;
      margin: 0;
      line-height: 1.5;
    }
    button {
      min-height: 44px;
      padding: 0.5rem 1.5rem;
      border: 1px solid var(--shop-line);
      border-radius: 1.5rem;
      color: var(--shop-ink);
    }
  `,
})
export class ShopDoor {
  protected readonly texts = inject(LocalizationService).texts;

  readonly opening = input.required<string>();
  readonly dark = input.required<string>();
  /**
   * False from the start, so a door shows as opening until the parent says that loading failed.
   */
  readonly isDark = input(false);
  /**
   * The door keeps no state of its own: the parent has to try again and set `isDark` back, or the
   * button stays.
   */
  readonly knocked = output<void>();
}
