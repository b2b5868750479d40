/** The pictures over one feed, the colours that come with them, and the player's own choice. */
import { inject, Injectable, signal } from '@angular/core';
import { FeedService } from '../engine/feed';
import { worldOf } from '../engine/story-worlds';
import { VariasService } from '../shell/variables/varias';
import { CustomizeService } from '../home/customize';
import { writeArt } from '../home/looks';
import { ThemeService } from '../home/theme';
import { TelemetryService } from '../shell/telemetry';
import { heroOf, logoOf } from './feed-art';

@Injectable()
export class FeedHero {
  private readonly feeds = inject(FeedService);
  private readonly varias = inject(VariasService);
  private readonly theme = inject(ThemeService);
  private readonly customize = inject(CustomizeService);
  private readonly telemetry = inject(TelemetryService);

  readonly picture = signal('');
  readonly logo = signal('');

  async loadHeroImage(feedId: string): Promise<void> {
    const chosen = await this.varias.getVariable(`hero_${feedId}`);
    const { source, coverImage } = this.feeds.createFeed(feedId);
    // Before the first load only the makers' own stories are known.
    const isByPlayers = source ? source === 'cugc' : !worldOf(feedId);
    const { src, palette } = heroOf(feedId, chosen, isByPlayers ? coverImage : null);
    if (src !== null) this.picture.set(src);
    if (palette) this.theme.setPalette(palette);
    else void this.theme.resetPalette();
  }

  loadFeedLogo(feedId: string): void {
    this.logo.set(this.feeds.isCugcFeed(feedId) ? '' : logoOf(feedId));
  }

  /** Answers whether the looks of the whole phone have changed, and with them the pictures of the contacts. */
  async selectHero(feedId: string): Promise<boolean> {
    this.theme.feedPageNeedsRefresh = false;
    const choice = await this.customize.pickAsset('heros');
    if (choice?.action === 'remove') {
      await this.varias.keepHere(`hero_${feedId}`, null);
    } else if (choice?.type === 'hero') {
      const { asset } = choice;
      await this.varias.keepHere(`hero_${feedId}`, writeArt(asset));
      if (asset.themeId) this.telemetry.verify(`thm_set_${asset.themeId}`, true);
      await this.varias.keepHere('ach_theme', true);
    }
    const isNewLook = this.theme.feedPageNeedsRefresh || choice?.action === 'apply';
    this.theme.feedPageNeedsRefresh = false;
    await this.loadHeroImage(feedId);
    return isNewLook;
  }
}
