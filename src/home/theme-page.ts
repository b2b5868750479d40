/** All that one theme pack holds. */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, signal } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { CardButton } from '../kit/card-button';
import { LocalizationService } from '../localization/localization';
import { hideSplash } from '../shell/launch-cover';
import { pageQuery } from '../shell/page-query';
import { CustomizeService } from './customize';
import { HeroPicture } from './hero-picture';
import { NoticeComponent } from '../kit/notice';
import { PictureComponent } from '../kit/picture';
import { SheetComponent } from '../kit/sheet';
import { ArtAsset, AvatarAsset } from './looks';

@Component({
  selector: 'app-theme',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton, HeroPicture, NoticeComponent, PictureComponent, SheetComponent],
  templateUrl: './theme-page.html',
  styleUrl: './theme-page.scss',
})
export class ThemePage implements ViewWillEnter {
  private readonly customize = inject(CustomizeService);
  private readonly query = pageQuery();
  protected readonly texts = inject(LocalizationService).texts;

  readonly themeId = input<string | null>(null);
  /** An address comes before what a caller gave. */
  private readonly shownId = computed(() => String(this.query()['themeId'] ?? this.themeId()));

  protected readonly name = signal('');
  protected readonly avatars = signal<readonly AvatarAsset[]>([]);
  protected readonly wallpapers = signal<readonly ArtAsset[]>([]);
  protected readonly heros = signal<readonly ArtAsset[]>([]);
  protected readonly state = signal<'loading' | 'failed' | 'ready'>('loading');

  constructor() {
    effect(() => void this.load());
  }

  ionViewWillEnter(): void {
    hideSplash();
  }

  protected async load(): Promise<void> {
    const themeId = this.shownId();
    this.state.set('loading');
    try {
      this.name.set((await this.customize.getTheme(themeId))?.n ?? '');
      this.avatars.set(await this.customize.getAvatarsByTheme(themeId));
      this.wallpapers.set(await this.customize.getWallpapersByTheme(themeId));
      this.heros.set(await this.customize.getHerosByTheme(themeId));
      this.state.set('ready');
    } catch {
      this.state.set('failed');
    }
  }
}
