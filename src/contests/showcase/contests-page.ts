/** The applet of writing contests. */
import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import type { ViewDidEnter } from '@ionic/angular';
import { HomescreenService } from '../../home/homescreen';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { hideSplash } from '../../shell/launch-cover';
import { Launch } from '../../shell/launch';
import { ContestsShowcaseComponent } from './showcase';

@Component({
  selector: 'app-contests',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ContestsShowcaseComponent, PageComponent],
  template: `
    <blm-page #page [title]="texts.contests">
      <app-contests-showcase (scrollTop)="page.scrollToTop()" />
    </blm-page>
  `,
})
export class ContestsPage implements ViewDidEnter {
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * Required, so reading it before the view exists throws. The enter hook below is late enough for
   * that.
   */
  private readonly showcase = viewChild.required(ContestsShowcaseComponent);

  /**
   * Runs once for each page that is built, not each time the page is entered.
   */
  constructor() {
    void inject(HomescreenService).registerAppletUsageByRoute('/applets/contests');
    // The game may open here.
    hideSplash();
    inject(Launch).booted = true;
  }

  /**
   * Ionic keeps a page in its stack while others lie on top of it, so coming back builds nothing
   * anew. Without this call the list would stay as it was when the player left.
   */
  ionViewDidEnter(): void {
    this.showcase().refresh();
  }
}
