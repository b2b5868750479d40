/** Tells the player what is new in the town's network: its latest post, and those that the stories on this phone release. */
import { inject, Injectable } from '@angular/core';
import { MolertsService } from '../alerts/molerts';
import { progressKey } from '../engine/story-variables';
import { KESTRINE } from '../engine/story-worlds';
import { EventsService } from '../platform/events';
import { FEATURES } from '../shell/features';
import { unlessMissingCode } from '../shell/missing-code';
import { NavigationService } from '../shell/navigation';
import { VariasService } from '../shell/variables/varias';
import { SocialsService } from './socials';

const IS_NEW_MS = 86_400_000;
const BOOTS_BEFORE_POSTS = 2;

@Injectable({ providedIn: 'root' })
export class TownNews {
  private readonly varias = inject(VariasService);
  private readonly socials = inject(SocialsService);
  private readonly molerts = inject(MolertsService);
  private readonly navigation = inject(NavigationService);

  constructor() {
    inject(EventsService).subscribe('socialsPostTriggered', async ({ postId, at }) => {
      // Also when a story that is read again releases it again.
      await this.mark(postId, false);
      await this.tellReleased(postId, Number(at));
    });
  }

  async checkLatestPost(): Promise<void> {
    if ((await this.varias.getCount('sys_boot')) <= BOOTS_BEFORE_POSTS) return;
    const post = await this.socials.newestPost().catch(unlessMissingCode);
    if (!post || Date.now() - post.at > IS_NEW_MS) return;
    if (post.prog && post.prog > (await this.varias.getCount(progressKey(KESTRINE.feed)))) return;
    await this.molerts.alert_newPost(post, this.open, async () => (await this.markOf(post.id)) !== true);
  }

  /** The game may have ended in the chat that released them. */
  async tellMissed(): Promise<void> {
    const prefix = FEATURES.triggeredPostPrefix;
    const releases = (await this.varias.returnVariables()).filter(key => key.startsWith(`var_${prefix}`));
    for (const key of releases) {
      const postId = key.slice(`var_${prefix}`.length);
      const at = await this.varias.getCount(prefix + postId);
      if (Date.now() - at <= IS_NEW_MS && (await this.isUntold(postId))) void this.tellReleased(postId, at);
    }
  }

  /** The player has it before their eyes. */
  know(postId: string): Promise<void> {
    return this.mark(postId, true);
  }

  private async tellReleased(postId: string, at: number): Promise<void> {
    const post = await this.socials.trigger(postId, at).catch(unlessMissingCode);
    if (!post) return;
    await this.molerts.alert_newPost(post, this.open, async () => {
      const isUntold = await this.isUntold(postId);
      if (isUntold) await this.know(postId);
      return isUntold;
    });
  }

  private readonly open = () => {
    // A thread that was left open would hide the post.
    if (this.socials.filter?.kind === 'thr') void this.socials.closeFilter();
    this.navigation.navigateRoot('/applets/socials');
  };

  /** Releases travel with the account, their marks don't: the phone on which a story has released a post tells of it. */
  private async isUntold(postId: string): Promise<boolean> {
    return (await this.markOf(postId)) === false;
  }

  /** True for a post that the player knows, false for one that a story here has released and that waits to be told. */
  private markOf(postId: string): Promise<unknown> {
    return this.varias.getVariable(`post_${postId}`);
  }

  private mark(postId: string, isKnown: boolean): Promise<void> {
    return this.varias.keepHere(`post_${postId}`, isKnown);
  }
}
