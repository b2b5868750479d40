/** Cards with which a story points out of the chat: to an episode, a screen, a shop, a page of the web. */
import { inject, Injectable } from '@angular/core';
import { EngineService } from '../engine/engine';
import { CardType, ContentCard, Message } from '../engine/story-format';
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

  /**
   * Reads `ways`, which is declared further down. That works because the function runs only on a
   * call, when the fields are set.
   */
  readonly getContent = oneAtATime(async ({ cdi: card }: Message) => {
    if (!card) return;
    void this.vibration.click();
    this.telemetry.logEvent(`contentCard_${card.t}_${card.i}`, {});
    // Newer stories may know further types.
    if (Object.hasOwn(this.ways, card.t)) await this.ways[card.t](card);
  });

  private readonly ways: Readonly<Record<CardType, (card: ContentCard) => unknown>> = {
    // Encoded, so that an `&` or `#` in the id stays part of the one value.
    immerch: ({ i = '' }) => this.iab.create(`${SETTINGS.makerAddress}/shop?product=${encodeURIComponent(i)}`),
    routeLink: ({ li = '' }) => this.links.openRoute(li),
    showEpisode: async ({ i }) => {
      // Awaited, so that the episode starts only when the way back is done. A card without an id
      // just goes back.
      await this.navigation.pop();
      if (i) await this.engine.STB_start(i);
    },
    showSeason: () => this.navigation.pop(),
    showSet: () => this.navigation.pop(),
    openBrowser: ({ i }) => i && this.iab.create(i),
    openSystem: ({ i }) => i && this.iab.create(i),
    openAd: ({ li }) => li && this.iab.create(li),
    installCinderApp: ({ li }) => li && this.iab.create(li),
  };
}

/** A card without a logo shows its heading in that place. */
export function prepareContent({ t, ad, im, co, lo }: ContentCard): { cover?: string; logo?: string } {
  // Comes before the types: an advertisement gives its picture as a full address, which must not
  // pass through `webUrl`.
  if (ad) return { cover: im };
  // An empty or missing path stays as it is instead of becoming an address: `lo: ''` gives `logo:
  // ''`.
  if (t === 'routeLink') return { cover: im && webUrl(im), logo: lo && webUrl(lo) };
  // Cover and logo come together or not at all, so `co` without `lo` gives neither.
  if (t === 'immerch' || !co || !lo) return {};
  // `co: 'a'` and `lo: 'b'` give `/media/cover/fullscreen/a.jpg` and `/media/logos_n/b.png`.
  return { cover: webUrl('cover', 'fullscreen', `${co}.jpg`), logo: webUrl('logos_n', `${lo}.png`) };
}
