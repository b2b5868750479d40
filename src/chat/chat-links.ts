/** Lines that lead elsewhere: to an address outside, or to another screen of the app. */
import { inject, Injectable } from '@angular/core';
import { EngineService } from '../engine/engine';
import { Message } from '../engine/story-format';
import { oneAtATime } from '../kit/one-at-a-time';
import { SETTINGS } from '../platform/settings';
import { IabService } from '../shell/iab';
import { NavigationService } from '../shell/navigation';
import { VibrationService } from '../shell/vibration';

const WEB_ADDRESS = /^https?:\/\/(?:www\.)?([^/]*)\/?(.*)$/is;
/** Only stands before routes, to see whether they lead away from it. */
const APP = 'https://app.invalid';

@Injectable({ providedIn: 'root' })
export class ChatLinks {
  private readonly engine = inject(EngineService);
  private readonly iab = inject(IabService);
  private readonly navigation = inject(NavigationService);
  private readonly vibration = inject(VibrationService);

  readonly openLink = oneAtATime((link: Message) => {
    void this.vibration.click();
    return this.launchLink(link);
  });

  async launchLink({ i, scn, t = '', syl, rol, rou }: Message): Promise<void> {
    if (rol && !syl) await this.openRoute(rou);
    else this.iab.create(t);
    await this.engine.MSG_openLink(scn, i);
  }

  /** Takes the place of the chat. */
  async openRoute(route: string | undefined): Promise<void> {
    const inside = routeInApp(route);
    if (inside) await this.navigation.pushLink(inside);
  }
}

/** Routes come from stories: one that leads out of the app is none. */
export function routeInApp(route: string | undefined): string | null {
  if (!route || !URL.canParse(route, APP)) return null;
  const { origin, pathname, search, hash } = new URL(route, APP);
  return origin === APP ? pathname + search + hash : null;
}

/** Where a link leads. */
export function linkDomain({ t = '' }: Pick<Message, 't'>): string {
  return WEB_ADDRESS.exec(t)?.[1] || SETTINGS.linkLabel;
}

/** What is there. */
export function linkSlug(link: Pick<Message, 't'>): string {
  return WEB_ADDRESS.exec(link.t ?? '')?.[2] || link.t || linkDomain(link);
}
