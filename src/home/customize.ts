/** Knows the theme packs, lets the player pick from them and puts them on. */
import { inject, Injectable } from '@angular/core';
import { VariasService } from '../shell/variables/varias';
import { TextKey } from '../localization/english';
import { LocalizationService } from '../localization/localization';
import { Documents } from '../platform/documents';
import { TelemetryService } from '../shell/telemetry';
import { Ask } from '../kit/ask';
import { Sheets } from '../kit/open-sheet';
import {
  Art,
  ArtAsset,
  AssetChoice,
  AssetType,
  AvatarAsset,
  clearLook,
  drawLook,
  drawOne,
  readPack,
  ThemePack,
} from './looks';
import { ThemeService } from './theme';

/**
 * The segments of one path, 'themes/themes2'.
 */
const CATALOGUE = ['themes', 'themes2'];
/**
 * `satisfies` demands a title for each asset type, yet keeps the exact keys, so that they can
 * index the texts.
 */
export const PICKER_TITLES = {
  avatars: 'themes_chooseAvatar',
  wallpapers: 'themes_chooseWallpaper',
  heros: 'themes_chooseHero',
} satisfies Record<AssetType, TextKey>;

@Injectable({ providedIn: 'root' })
export class CustomizeService {
  private readonly documents = inject(Documents);
  private readonly varias = inject(VariasService);
  private readonly theme = inject(ThemeService);
  private readonly telemetry = inject(TelemetryService);
  private readonly ask = inject(Ask);
  private readonly sheets = inject(Sheets);
  private readonly texts = inject(LocalizationService).texts;

  /**
   * An empty list counts as not yet loaded, so `load` reads again while it is empty. `getThemes`
   * sorts this same array and hands it out, so callers share its order.
   */
  themes: ThemePack[] = [];

  /** What a contact's profile has changed, for the chat beneath it. */
  changedAvatarForChat: { contactId: string; newAvatarSrc: string } | null = null;
  changedWallpaperForChat = false;

  /**
   * The read under way, shared by those who ask meanwhile; null when none is running.
   */
  private reading: Promise<void> | null = null;
  /** Every asset of all packs, in the order in which it was first asked for. */
  private avatars: AvatarAsset[] | null = null;
  /**
   * Null means not collected yet, whereas an empty list is a result and is kept until the next
   * read.
   */
  private wallpapers: ArtAsset[] | null = null;
  private heros: ArtAsset[] | null = null;

  constructor() {
    // Whoever asks next tries again, and hears of a failure.
    this.load().catch(() => {});
  }

  async load(): Promise<void> {
    if (this.themes.length) return;
    // Two calls at once lead to one read. Clearing the field on failure as well matters: otherwise
    // a rejected promise would be handed to each later caller and no retry could happen.
    this.reading ??= this.read().finally(() => (this.reading = null));
    await this.reading;
  }

  /** The packs of the given story world come first, from now on. */
  async getThemes(contextId: string | null): Promise<readonly ThemePack[]> {
    await this.load();
    // A match counts 1 and anything else 0, so matching packs move ahead. Equal packs compare as 0
    // and keep their order because the sort is stable: worlds a, x, b, x become x, x, a, b.
    this.themes.sort((a, b) => Number(b.con === contextId) - Number(a.con === contextId));
    return this.themes;
  }

  async getTheme(themeId: string): Promise<ThemePack | undefined> {
    await this.load();
    return this.themes.find(({ i }) => i === themeId);
  }

  /**
   * Filtering makes a new array each time, so changing the answer leaves the remembered list
   * alone. An unknown contact gets an empty one.
   */
  async getAvatars(contactId: string): Promise<AvatarAsset[]> {
    return (await this.allAvatars()).filter(asset => asset.contactId === contactId);
  }

  async getWallpapers(): Promise<readonly ArtAsset[]> {
    await this.load();
    // Collected on the first call; later calls get the same array, hence the readonly type.
    return (this.wallpapers ??= this.collect(pack => pack.wps));
  }

  async getHeros(): Promise<readonly ArtAsset[]> {
    await this.load();
    return (this.heros ??= this.collect(pack => pack.hrs));
  }

  async getAvatarsByTheme(themeId: string): Promise<AvatarAsset[]> {
    return (await this.allAvatars()).filter(asset => asset.themeId === themeId);
  }

  async getWallpapersByTheme(themeId: string): Promise<ArtAsset[]> {
    return (await this.getWallpapers()).filter(asset => asset.themeId === themeId);
  }

  async getHerosByTheme(themeId: string): Promise<ArtAsset[]> {
    return (await this.getHeros()).filter(asset => asset.themeId === themeId);
  }

  /** Opens the picker, which answers what the player chose; the caller keeps it. */
  pickAsset(type: AssetType, contactId = ''): Promise<AssetChoice | undefined> {
    // The picker's module imports this one, so loading it on demand keeps the two from needing
    // each other at start-up. The input names must match those of the page.
    return this.sheets.open<AssetChoice>(() => import('./assets-page').then(m => m.AssetsPage), {
      label: this.texts[PICKER_TITLES[type]],
      inputs: { type, contactId },
    });
  }

  async applyTheme(themeId: string): Promise<void> {
    const pack = await this.getTheme(themeId);
    if (!pack) return;
    // The first draw is kept on the pack, so applying it again shows the same hero. If nothing
    // could be drawn, the field stays unset and the next call draws again.
    pack.heroItem ??= drawOne(pack.hrs, Math.random);
    pack.heroSrc = pack.heroItem?.src;
    await this.putOn(pack, pack.heroItem);
  }

  /** Answers, once the player has read it, whether the pack is on: one without a hero cannot be shown. */
  async putOn(pack: ThemePack, hero: Art | undefined): Promise<boolean> {
    // Comes before the hero check, so a pack that cannot be shown is reported too.
    this.telemetry.verify(`thm_set_${pack.i}`, true);
    if (!hero) return false;
    // Awaited first: if the write fails, neither the palette nor the message follows.
    await this.varias.writeTogether(drawLook(pack, hero, Math.random));
    // '000010#000011' becomes two colours without the sign.
    this.theme.setPalette(hero.pal.split('#'));
    // A function as replacement keeps `$` sequences in a pack's name literal.
    const message = this.texts.theme_applied.replace('[name]', () => pack.n);
    await this.ask.tell({ subHeader: this.texts.themes, message });
    return true;
  }

  /** Back to how the phone came. */
  async resetThemes(): Promise<void> {
    // Set before anything is awaited, so it already holds while the variables are being cleared.
    this.theme.feedPageNeedsRefresh = true;
    await this.varias.writeTogether(clearLook(this.themes));
    await this.theme.resetPalette();
    await this.ask.tell({ subHeader: this.texts.themes, message: this.texts.themes_reset });
  }

  private async read(): Promise<void> {
    const catalogue = await this.documents.get<{ themes?: Partial<ThemePack>[] }>(CATALOGUE);
    // A missing document or a missing list gives no packs instead of an error.
    const packs = (catalogue?.themes ?? []).map(readPack);
    // Keeps a pack only where its id occurs first: with 1, 2, 3, 2, 4 the fourth entry finds its
    // id at index 1, not 3, and is dropped.
    this.themes = packs.filter(({ i }, index) => packs.findIndex(pack => pack.i === i) === index);
    // The lists were built from the previous packs; left in place, an empty one would hide the new
    // assets.
    this.avatars = this.wallpapers = this.heros = null;
  }

  private async allAvatars(): Promise<readonly AvatarAsset[]> {
    await this.load();
    // Flattens packs, their sets and the pictures in them to one entry per picture, each carrying
    // its pack and contact so that both filters can work on it.
    return (this.avatars ??= this.themes.flatMap(({ i, avs }) =>
      avs.flatMap(set => set.pics.map(({ src }) => ({ themeId: i, src, contactId: set.i, name: set.n }))),
    ));
  }

  /**
   * Copies only the source and palette and adds the pack's id, by which the lists are filtered
   * later.
   */
  private collect(art: (pack: ThemePack) => readonly Art[]): ArtAsset[] {
    return this.themes.flatMap(pack => art(pack).map(({ src, pal }) => ({ themeId: pack.i, src, pal })));
  }
}
