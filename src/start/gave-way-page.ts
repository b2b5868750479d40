/** Stands in a window in place of the app while it is played in another one. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { hideSplash } from '../shell/launch-cover';
import { comeBack, gaveWay } from '../shell/one-window';

@Component({
  selector: 'app-root',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <main>
      <h1>{{ texts.window_elsewhere }}</h1>
      <p>{{ texts.window_elsewhere_b }}</p>
      <button type="button" (click)="comeBack()">{{ texts.window_comeBack }}</button>
    </main>
  `,
  styles: `
    :host {
      position: fixed;
      inset: 0;
      display: flex;
      overflow: auto;
      background:
        linear-gradient(rgb(0 0 0 / 25%), rgb(0 0 0 / 75%)),
        #000 url('/assets/img/splash/lkh_splashscreen-fog.jpg') center / cover;
      color: #fff;
    }
    main {
      max-width: 22rem;
      margin: auto;
      padding: 2rem min(2rem, 6vw);
      text-align: center;
      text-wrap: balance;
      text-shadow: 0 1px 0.5rem #000;
    }
    h1 {
      margin: 0 0 1rem;
      font-size: min(1.75rem, 9vw);
      line-height: 1.2;
      letter-spacing: -0.02em;
    }
    p {
      margin: 0 0 2rem;
      line-height: 1.5;
    }
    button {
      min-height: 3rem;
      padding: 0.5rem min(2rem, 6vw);
      border-radius: 1.5rem;
      background: #fff;
      color: #111;
      font-weight: 600;
    }
  `,
})
export class GaveWayPage {
  private readonly localization = inject(LocalizationService);
  /**
   * Keeps the object and not single strings: at construction the language is not set yet, and the
   * template looks each text up when it renders.
   */
  protected readonly texts = this.localization.texts;
  /**
   * A template reaches only what its class offers, so the imported function needs a member here.
   */
  protected readonly comeBack = comeBack;

  constructor() {
    // `gaveWay()` must give a language code by the time this page is built: the `!` checks nothing
    // at run time, and null would throw here. A code such as "de" becomes "DE", the form that
    // `setLanguage` is given elsewhere. The splash goes after the language is set, so the page is
    // not uncovered before its texts.
    void this.localization.setLanguage(gaveWay()!.toUpperCase(), false).then(hideSplash);
  }
}
