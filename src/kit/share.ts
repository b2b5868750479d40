/** Opens the phone's share sheet, or the browser's. */
import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Share } from '@capacitor/share';
import { Ask } from './ask';
import { LocalizationService } from '../localization/localization';
import { appLink } from '../platform/app-link';
import { Overlays } from '../platform/overlays';
import { SETTINGS } from '../platform/settings';
import { TextClipboard } from '../platform/text-clipboard';
import { InstanceService } from '../shell/instance';

const OVERLAY_MS = 5_000;
const MAKER_SUBJECT = 'Emberlace Society - Interactive Fiction App';

const FLAVOURS: Record<string, { subject: string; link: string }> = {
  lkhapp: { subject: 'LARKMOOR HILLS', link: appLink('') },
  drfglapp: { subject: 'DRIFTGLASS - Interactive Fiction App', link: SETTINGS.makerAddress },
};

@Injectable({ providedIn: 'root' })
export class ShareService {
  private readonly instance = inject(InstanceService);
  private readonly overlays = inject(Overlays);
  private readonly clipboard = inject(TextClipboard);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;

  /** Without a link or subject of the caller's, or with the maker's, those of this build are taken. */
  async shareMessage(
    text: string,
    link: string = SETTINGS.makerAddress,
    subject: string = MAKER_SUBJECT,
  ): Promise<void> {
    const flavour = FLAVOURS[this.instance.instance] ?? { subject: MAKER_SUBJECT, link: SETTINGS.makerAddress };
    const url = link === SETTINGS.makerAddress ? flavour.link : link;
    const title = subject === MAKER_SUBJECT ? flavour.subject : subject;

    if (!Capacitor.isNativePlatform()) {
      if ('share' in navigator) await navigator.share({ title, text, url }).catch(() => {});
      else await this.copy(text, url);
      return;
    }
    const overlay = await this.overlays.createLoading({
      spinner: 'crescent',
      message: this.texts.oneMomentPlease,
      translucent: true,
      duration: OVERLAY_MS,
    });
    await overlay.present();
    try {
      // The icon stays out: phones take files of their own only, and refuse to share anything with a web address.
      await Share.share({ text, title, url });
      await overlay.dismiss();
    } catch {
      // The overlay closes by itself.
    }
  }

  prompt(): Promise<void> {
    return this.shareMessage('');
  }

  /** Some browsers have no share sheet, and over plain http none has, nor a clipboard: then the address can be marked. */
  private async copy(text: string, url: string): Promise<void> {
    if (await this.clipboard.write([text, url].filter(Boolean).join(' '))) {
      await this.ask.tell({ message: this.texts.account_copiedToClipboard });
    } else {
      await this.ask.askText({ message: text, value: url });
    }
  }
}
