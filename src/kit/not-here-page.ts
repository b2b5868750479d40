/** Names a screen that is not built yet, and leads back. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ViewWillEnter } from '@ionic/angular';
import { PageComponent } from './page';
import { LocalizationService } from '../localization/localization';
import { hideSplash } from '../shell/launch-cover';

/**
 * One component serves each unbuilt screen, because the title comes from the route's data and not
 * from an input. With notHere('shop', 'Shop') the bar and the large title both read "Shop", above
 * the same two texts.
 */
@Component({
  selector: 'app-not-here',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  template: `
    <blm-page [title]="screen">
      <div class="message">
        <div class="fog" aria-hidden="true"></div>
        <h2>{{ texts.notHere_header }}</h2>
        <p>{{ texts.notHere_text }}</p>
      </div>
    </blm-page>
  `,
  styles: `
    .message {
      display: flex;
      flex-direction: column;
      align-items: center;
      padding: 4rem 2rem;
      text-align: center;
    }
    .fog {
      width: 8rem;
      height: 8rem;
      margin-bottom: 1.5rem;
      border-radius: 50%;
      background:
        radial-gradient(circle at 50% 34%, var(--blm-color-warning-3) 0 9%, transparent 30%),
        linear-gradient(to top, var(--blm-bg) 8%, transparent 60%),
        linear-gradient(160deg, var(--blm-color-positive-2), var(--blm-color-neutral-2));
    }
    h2 {
      margin: 0 0 0.5rem;
      font-size: 1.25rem;
    }
    p {
      max-width: 18rem;
      margin: 0;
      line-height: 1.5;
      color: var(--quiet-text);
    }
  `,
})
export class NotHerePage implements ViewWillEnter {
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * Read once, when the page is built, so later changes to the route's data do not reach the
   * title. A route without a `screen` would leave this undefined, whatever the type says.
   */
  protected readonly screen: string = inject(ActivatedRoute).snapshot.data['screen'];

  /**
   * Ionic calls this before each showing, also when a kept page is returned to and the constructor
   * does not run again.
   */
  ionViewWillEnter(): void {
    hideSplash();
  }
}
