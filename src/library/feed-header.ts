/** The picture over a story, with its logo and the tools. Its foot stays when the list scrolls. */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal, output } from '@angular/core';
import { IconComponent } from '../kit/icon';
import { ThemeService } from '../home/theme';
import { LocalizationService } from '../localization/localization';
import { VibrationService } from '../shell/vibration';
import { SoftPicture } from '../kit/soft-picture';

/**
 * Draws what its inputs say and only reports taps: choosing a hero, switching the theme and
 * opening the settings are left to the parent. The projected content sits inside the tools, so
 * without `hasTools` it is not shown either. Any theme other than 'day' counts as dark for the
 * pressed state.
 */
@Component({
  selector: 'app-feed-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, SoftPicture],
  template: `
    @for (picture of heroes(); track picture) {
      <img appSoftPicture class="hero" alt="" draggable="false" fetchpriority="high" [src]="picture" />
    }
    @if (title()) {
      <h1 class="visually-hidden">{{ title() }}</h1>
    }
    @if (logo()) {
      <img appSoftPicture class="logo" alt="" draggable="false" [src]="logo()" />
    }
    @if (hasTools()) {
      <div class="tools">
        <div class="to-top" aria-hidden="true" (click)="vibration.click(); scrolledToTop.emit()"><ng-content /></div>
        @if (canChooseHero()) {
          <button type="button" [attr.aria-label]="texts.themes_chooseHero" (click)="heroAsked.emit()">
            <blm-icon name="paint-roller" />
          </button>
        }
        <button
          type="button"
          [attr.aria-label]="texts.settings_darkMode"
          [attr.aria-pressed]="theme.activeThemeName !== 'day'"
          (click)="themeToggled.emit()"
        >
          <blm-icon name="circle-half-stroke" />
        </button>
        <button type="button" [attr.aria-label]="texts.menu_settings" (click)="settingsAsked.emit()">
          <blm-icon name="gear" />
        </button>
      </div>
    }
  `,
  styleUrl: './feed-header.scss',
})
export class FeedHeader {
  protected readonly theme = inject(ThemeService);
  protected readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly title = input('');
  readonly hero = input('');
  readonly logo = input('');
  readonly hasTools = input(true);
  /**
   * Matters only while `hasTools` is true, as the button stands among the tools.
   */
  readonly canChooseHero = input(true);
  readonly heroAsked = output();
  readonly themeToggled = output();
  readonly settingsAsked = output();
  /**
   * Sent after a short vibration when the projected content is tapped.
   */
  readonly scrolledToTop = output();

  /** A new picture fades in over the one before. */
  protected readonly heroes = linkedSignal<string, string[]>({
    source: this.hero,
    // Keeps at most the last other picture and puts the new one after it: 'a', then 'b', then 'c'
    // gives [a], [a, b], [b, c]. Taking the new one out of the old list first prevents a double
    // entry, which `track picture` could not tell apart. An empty hero is filtered out, so the
    // last picture stays.
    computation: (hero, before) =>
      [...(before?.value ?? []).filter(src => src !== hero).slice(-1), hero].filter(Boolean),
  });
}
