/** Where a post leads when the player taps it. */
import { inject, Injectable } from '@angular/core';
import { NotificationsService } from '../../alerts/notifications';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { EventsService } from '../../platform/events';
import { DeviceService } from '../../shell/device';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { RateService } from '../../shell/rate';
import { TelemetryService } from '../../shell/telemetry';
import { SocialPost } from '../posts';

/** No browser rings its player, or leads to a store. */
const ON_PHONES = ['notifications', 'rating'];

@Injectable({ providedIn: 'root' })
export class PostWays {
  private readonly device = inject(DeviceService);
  private readonly navigation = inject(NavigationService);
  private readonly spinoffs = inject(SpinoffsService);
  private readonly notifications = inject(NotificationsService);
  private readonly rating = inject(RateService);
  private readonly telemetry = inject(TelemetryService);
  private readonly events = inject(EventsService);
  private readonly iab = inject(IabService);

  /**
   * The keys are the values a post may carry in `deep`, and each function is given the post's
   * `did`. Ways that need no id ignore it.
   */
  private readonly ways: Readonly<Record<string, (id: string) => unknown>> = {
    spinoffs: () => this.open('/applets/spinoffs'),
    spinoff: id => this.openStory(id),
    radio: () => this.open('/applets/radio'),
    contest: id => this.openContest(id),
    contests: () => this.open('/applets/contests'),
    themes: () => this.open('/applets/themes'),
    notifications: () => this.notifications.askAnew(false),
    account: () => this.open('/applets/account'),
    settings: () => this.open('/applets/settings'),
    rating: () => this.rating.rate(),
  };

  /**
   * `deep` goes before `lnk`: a post with an unknown `deep` leads nowhere, even if it has a link.
   * `Object.hasOwn` keeps inherited names such as "constructor" from counting as ways.
   */
  leadsAnywhere({ deep, lnk }: SocialPost): boolean {
    return deep ? Object.hasOwn(this.ways, deep) && (this.device.native || !ON_PHONES.includes(deep)) : !!lnk;
  }

  openPost({ id, deep, did = '', lnk }: SocialPost): void {
    if (deep) {
      if (Object.hasOwn(this.ways, deep)) void this.ways[deep](did);
    } else if (lnk) {
      // Only a followed link is reported, not a way within the game.
      this.telemetry.verify(`socials_link_${id}`);
      this.events.publish('reputation', { source: 'link', id });
      this.follow(lnk.trim());
    }
  }

  private open(route: string): void {
    this.navigation.navigateRoot(route);
  }

  private follow(link: string): void {
    if (/^https?:\/\//i.test(link)) return this.iab.create(link);
    // Links with any other scheme, such as "mailto:", are ignored.
    if (/^[a-z][a-z\d+.-]*:/i.test(link)) return;
    // Gives the route exactly one form of beginning: "radio", "/radio" and "./radio" all become
    // "/radio".
    const route = link.replace(/^(\.?\/)?/, '/');
    // Another applet takes the place of this one. From all else the player comes back to the post.
    if (/^\/applets([/?#]|$)/.test(route)) this.open(route);
    else this.navigation.navigateForward(route);
  }

  private async openStory(id: string): Promise<void> {
    // The list has to be loaded before the id can be looked up. An id that is not in it opens
    // nothing.
    await this.spinoffs.getSpinoffs();
    if (this.spinoffs.spinoffs.some(story => story.id === id)) this.open(`/applets/spinoff/${encodeURIComponent(id)}`);
  }

  /** "lkh.lantern": the story world and the contest. */
  private openContest(id: string): void {
    // Anything after a second dot is dropped: "a.b.c" gives "a" and "b". Without a dot, `contest`
    // is undefined.
    const [world, contest] = id.split('.', 2);
    this.events.publish('openContest', { world, contest });
  }
}
