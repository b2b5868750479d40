/**
 * The player picks a portrait for a contact, a wallpaper for a chat or a hero for a feed. It closes with an
 * `AssetChoice` and keeps nothing itself: `const choice = await customize.pickAsset('wallpapers')`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { CardButton } from '../kit/card-button';
import { LocalizationService } from '../localization/localization';
import { InstanceService } from '../shell/instance';
import { hideSplash } from '../shell/launch-cover';
import { VibrationService } from '../shell/vibration';
import { CustomizeService, PICKER_TITLES } from './customize';
import { HeroPicture } from './hero-picture';
import { IconComponent } from '../kit/icon';
import { loading, LoadingComponent } from '../kit/loading';
import { Sheets } from '../kit/open-sheet';
import { PictureComponent } from '../kit/picture';
import { SheetComponent } from '../kit/sheet';
import { ArtAsset, AssetChoice, AssetType, AvatarAsset, ThemeAsset } from './looks';

/**
 * The `type` travels with its list, so checking it also tells which shape the assets have:
 * portraits for 'avatars', art with a palette for the other two.
 */
type Offer =
  { type: 'avatars'; assets: readonly AvatarAsset[] } | { type: 'wallpapers' | 'heros'; assets: readonly ArtAsset[] };

@Component({
  selector: 'app-assets',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton, HeroPicture, IconComponent, LoadingComponent, PictureComponent, SheetComponent],
  templateUrl: './assets-page.html',
  styleUrl: './assets-page.scss',
})
export class AssetsPage implements ViewWillEnter {
  private readonly customize = inject(CustomizeService);
  private readonly sheets = inject(Sheets);
  private readonly vibration = inject(VibrationService);
  protected readonly hasFeeds = inject(InstanceService).feed;
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * A required view query throws when it is read before the view exists, so it is read only at the
   * moment the sheet is closed.
   */
  private readonly sheet = viewChild.required(SheetComponent);

  /**
   * Stays undefined until the opener passes it, and `find` and `title` both treat that as nothing
   * to offer.
   */
  readonly type = input<AssetType>();
  /** Whose portraits are offered. */
  readonly contactId = input('');

  /**
   * Wraps `find`, whose null stands for an empty offer; `title` reads the resulting state.
   */
  protected readonly offer = loading(() => this.find());

  /**
   * Blank without a type or with an empty offer. Where the instance has feeds, 'heros' gets the
   * title for applying a theme; otherwise the title comes from the same table that labels the
   * sheet in `pickAsset`.
   */
  protected readonly title = computed(() => {
    const type = this.type();
    if (!type || this.offer.state() === 'empty') return '';
    return type === 'heros' && this.hasFeeds ? this.texts.themes_applyTheme : this.texts[PICKER_TITLES[type]];
  });

  ionViewWillEnter(): void {
    hideSplash();
  }

  /** Tells pictures apart that have no name of their own. */
  protected nameOf(asset: ThemeAsset, index: number): string {
    // Reads the service's list without waiting, which works for assets on offer because collecting
    // them has already awaited the packs. The second picture of a pack named "Dusk" becomes "Dusk
    // 2"; an unknown pack leaves the number alone after a space.
    const pack = this.customize.themes.find(({ i }) => i === asset.themeId);
    return `${pack?.n ?? ''} ${index + 1}`;
  }

  protected choose(choice: AssetChoice): void {
    void this.vibration.click();
    this.sheet().close(choice);
  }

  protected async openThemes(): Promise<void> {
    void this.vibration.click();
    // Resolves when the themes sheet has closed. Without an answer this picker stays open, so the
    // player can still choose a single picture.
    const applied = await this.sheets.open<{ action: 'apply' }>(() => import('./themes-page').then(m => m.ThemesPage), {
      label: this.texts.themes,
      inputs: { asModal: true },
    });
    // Passes on that a whole pack was applied, so the caller of `pickAsset` gets an answer that
    // carries no single asset.
    if (applied) this.sheet().close({ action: 'apply' } satisfies AssetChoice);
  }

  private async find(): Promise<Offer | null> {
    const type = this.type();
    if (!type) return null;
    const offer: Offer =
      type === 'avatars'
        ? { type, assets: await this.customize.getAvatars(this.contactId()) }
        : { type, assets: await (type === 'heros' ? this.customize.getHeros() : this.customize.getWallpapers()) };
    // An empty list becomes null, so the page has one sign for having nothing to show, whatever
    // the type.
    return offer.assets.length ? offer : null;
  }
}
