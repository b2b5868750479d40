/** All that one theme pack holds. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { LocalizationService } from '../localization/localization';
import { hideSplash } from '../shell/launch-cover';
import { pageQuery } from '../shell/page-query';
import { CustomizeService } from './customize';
import { HeroPicture } from './hero-picture';
import { loading, LoadingComponent } from '../kit/loading';
import { PictureComponent } from '../kit/picture';
import { SheetComponent } from '../kit/sheet';

@Component({
  selector: 'app-theme',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HeroPicture, LoadingComponent, PictureComponent, SheetComponent],
  templateUrl: './theme-page.html',
  styleUrl: './theme-page.scss',
})
export class ThemePage implements ViewWillEnter {
  private readonly customize = inject(CustomizeService);
  /**
   * Read inside shownId, so an id in the query wins over the input even when both are given.
   */
  private readonly query = pageQuery();
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Null when no caller gave one; the query is then the only source of the id.
   */
  readonly themeId = input<string | null>(null);
  /** An address comes before what a caller gave. */
  private readonly shownId = computed(() => String(this.query()['themeId'] ?? this.themeId()));

  /**
   * Loads again when shownId changes, so a page that stays open can move from one pack to another.
   */
  protected readonly pack = loading(async themeId => {
    // An unknown id gives no pack; the title is then empty instead of the load failing here.
    const pack = await this.customize.getTheme(themeId);
    return {
      name: pack?.n ?? '',
      avatars: await this.customize.getAvatarsByTheme(themeId),
      wallpapers: await this.customize.getWallpapersByTheme(themeId),
      heros: await this.customize.getHerosByTheme(themeId),
    };
  }, this.shownId);

  /**
   * Ionic calls this each time the page is about to show, also when it comes back.
   */
  ionViewWillEnter(): void {
    hideSplash();
  }
}
