/** Opens a picture of the story over the whole screen: `imageViewer.show('lake.jpg', 'The lake at noon')`. */
import { inject, Injectable } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { oneAtATime } from '../../kit/one-at-a-time';
import { LocalizationService } from '../../localization/localization';

@Injectable({ providedIn: 'root' })
export class ImageViewer {
  private readonly modals = inject(ModalController);
  private readonly texts = inject(LocalizationService).texts;

  /**
   * An empty caption is passed on to the page as it is, while the dialog's label falls back to the
   * general text for a photo.
   */
  readonly show = oneAtATime(async (imgSrc: string, caption = '') => {
    // The page's code is loaded when the first picture is opened; later calls get the same module
    // again.
    const { ImagePage } = await import('./image-page');
    const modal = await this.modals.create({
      component: ImagePage,
      cssClass: 'FULLSCREEN',
      componentProps: { imgSrc, caption },
      htmlAttributes: { 'aria-label': caption || this.texts.photo },
    });
    await modal.present();
  });
}
