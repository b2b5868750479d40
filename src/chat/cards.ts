/** Cards with which a story points out of the chat: to an episode, a screen, a shop, a page of the web. */
import { inject, Injectable } from '@angular/core';
import { EngineService } from '../engine/engine';
import { ContentCard, Message } from '../engine/story-format';
import { oneAtATime } from '../kit/one-at-a-time';
import { webUrl } from '../platform/media';
import { SETTINGS } from '../platform/settings';
import { IabService } from '../shell/iab';
import { NavigationService } from '../shell/navigation';
import { TelemetryService } from '../shell/telemetry';
import { VibrationService } from '../shell/vibration';
import { ChatLinks } from './chat-links';

@Injectable({ providedIn: 'root' })
export class Cards {
  private readonly engine = inject(EngineService);
  private readonly iab = inject(IabService);
  private readonly links = inject(ChatLinks);
  private readonly navigation = inject(NavigationService);
  private readonly telemetry = inject(TelemetryService);
  private readonly vibration = inject(VibrationService);

  readonly getContent = oneAtATime(async ({ cdi: card }: Message) => {
    if (!card) return;
    void this.vibration.click();
    this.telemetry.logEvent(`contentCard_${card.t}_${card.i}`, {});
    await this.open(card);
  });

  private async open({ t, i = '', li = '' }: ContentCard): Promise<void> {
    switch (t) {
      case 'immerch':
        return this.iab.create(`${SETTINGS.makerAddress}/shop?product=${encodeURIComponent(i)}`);
      case 'routeLink':
        return this.links.openRoute(li);
      case 'showEpisode':
        await this.navigation.pop();
        if (i) await this.engine.STB_start(i);
        return;
      case 'showSeason':
      case 'showSet':
        return this.navigation.pop();
      case 'openBrowser':
      case 'openSystem':
        if (i) this.iab.create(i);
        return;
      case 'openAd':
      case 'installCinderApp':
        if (li) this.iab.create(li);
    }
  }
}

/** A card without a logo shows its heading in that place. */
export function prepareContent({ t, ad, im, co, lo }: ContentCard): { cover?: string; logo?: string } {
  if (ad) return { cover: im };
  if (t === 'routeLink') return { cover: im && webUrl(im), logo: lo && webUrl(lo) };
  if (t === 'immerch' || !co || !lo) return {};
  return { cover: webUrl('cover', 'fullscreen', `${co}.jpg`), logo: webUrl('logos_n', `${lo}.png`) };
}
