/** Opens a picture of the story over the whole screen: `imageViewer.show('lake.jpg', 'The lake at noon')`. */
import { inject, Injectable } from '@angular/core';
import { Sheets } from '../open-sheet';
import { LocalizationService } from '../../localization/localization';

@Injectable({ providedIn: 'root' })
export class ImageViewer {
  private readonly sheets = inject(Sheets);
  private readonly texts = inject(LocalizationService).texts;

  async show(imgSrc: string, caption = ''): Promise<void> {
    await this.sheets.open(() => import('./image-page').then(m => m.ImagePage), {
      label: caption || this.texts.photo,
      inputs: { imgSrc, caption },
      cssClass: 'FULLSCREEN',
    });
  }
}
