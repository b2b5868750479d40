/** A theme pack in the list: a hero, the people who have other portraits in it, and what to do with it. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { HeroPicture } from './hero-picture';
import { PictureComponent } from '../kit/picture';
import { ThemePack } from './looks';

const PORTRAITS = 6;

@Component({
  selector: 'app-theme-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HeroPicture, PictureComponent],
  templateUrl: './theme-card.html',
  styleUrl: './theme-card.scss',
  host: { '[class.loading]': '!pack()' },
})
export class ThemeCard {
  protected readonly texts = inject(LocalizationService).texts;

  /** Without one the card is an outline of what is to come. */
  readonly pack = input<ThemePack>();
  readonly opened = output();
  readonly applied = output();

  protected readonly avatarSrcs = computed(
    () =>
      this.pack()
        ?.avs.slice(0, PORTRAITS)
        .flatMap(({ pics }) => pics.slice(0, 1))
        .map(({ src }) => src) ?? [],
  );
  protected readonly colour = computed(() => `#${this.pack()?.heroItem?.pal.split('#')[0]}`);
}
