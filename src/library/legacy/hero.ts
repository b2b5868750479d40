/** The picture over the older page, and the colours that the phone takes from it. */
import { inject, Injectable, signal } from '@angular/core';
import { FeedService } from '../../engine/feed';
import { KESTRINE } from '../../engine/story-worlds';
import { VariasService } from '../../shell/variables/varias';
import { CustomizeService } from '../../home/customize';
import { readArt, writeArt } from '../../home/looks';
import { ThemeService } from '../../home/theme';
import { mediaUrl } from '../../platform/media';

const HERO = 'hero_lkh';
const WOODS = '/assets/img/misc/woods-silhouette.png';

/**
 * Provided by the page and not in root, so the picture signal lives as long as the page does.
 */
@Injectable()
export class LegacyHero {
  private readonly varias = inject(VariasService);
  private readonly theme = inject(ThemeService);
  private readonly feeds = inject(FeedService);
  private readonly customize = inject(CustomizeService);

  readonly heroSrc = signal(WOODS);

  async load(): Promise<void> {
    const art = readArt(await this.varias.getVariable(HERO));
    // Art without `src` leaves the picture as it is and changes only the palette. No art at all
    // brings back the woods and the default palette.
    if (!art) this.heroSrc.set(WOODS);
    else if (art.src) this.heroSrc.set(mediaUrl('heros', art.src));
    if (art) this.theme.setPalette(art.palette);
    else await this.theme.resetPalette();
  }

  async select(): Promise<void> {
    // Lowered before the picker opens, so that afterwards a raised flag can only stem from what
    // happened while choosing.
    this.theme.feedPageNeedsRefresh = false;
    const choice = await this.customize.pickAsset('heros');
    if (choice?.action === 'remove') await this.varias.keepHere(HERO, null);
    else if (choice?.type === 'hero') await this.varias.keepHere(HERO, writeArt(choice.asset));
    // With another look the contacts have other pictures, too.
    if (choice?.action === 'apply' || this.theme.feedPageNeedsRefresh) await this.feeds.getFeed(KESTRINE.feed);
    this.theme.feedPageNeedsRefresh = false;
    // Picture and palette are read back from the stored variable, so `load` stays the one place
    // that applies them. After a cancelled choice it applies what was stored before.
    await this.load();
  }
}
