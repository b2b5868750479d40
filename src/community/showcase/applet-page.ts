/** The applet of the community's stories. */
import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { HomescreenService } from '../../home/homescreen';
import { FeltButtons } from '../../kit/felt-buttons';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { hideSplash } from '../../shell/launch-cover';
import { UgcShowcaseComponent } from './showcase';

/**
 * The page keeps no story data of its own: it only draws the frame and passes Ionic's page events
 * on to the showcase inside it.
 */
@Component({
  selector: 'app-ugc-applet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, UgcShowcaseComponent],
  template: `<blm-page [title]="texts.ugc_title"><app-ugc-showcase /></blm-page>`,
  hostDirectives: [FeltButtons],
})
export class UgcAppletPage implements ViewWillEnter {
  protected readonly texts = inject(LocalizationService).texts;
  private readonly showcase = viewChild(UgcShowcaseComponent);

  constructor() {
    hideSplash();
    // The result is dropped on purpose, so that the page does not wait until its use is noted.
    void inject(HomescreenService).registerAppletUsageByRoute('/applets/ugc');
  }

  ionViewWillEnter(): void {
    // Ionic also calls this when a kept page comes back, where the constructor does not run again.
    this.showcase()?.refresh();
  }
}
