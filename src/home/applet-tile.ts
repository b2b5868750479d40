/** An applet as the phone shows it: its picture, or a sign on a plate of its own colour, and its title beneath. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { StillWhileScrolling } from '../kit/still-while-scrolling';
import { LocalizationService } from '../localization/localization';
import { Applet, imageUrl, TileStyle } from './applets';
import { HomescreenService } from './homescreen';

/**
 * Signs for the styles other than "sys", which takes its picture from the applet itself.
 */
const SIGNS: Partial<Record<TileStyle, string>> = {
  radio: imageUrl('icon_homescreen_lkhr.png?v=2'),
  vinyl: imageUrl('icon_homescreen_vinyl.png?v=2'),
  ab: imageUrl('icon_homescreen_audiobooks.png?v=3'),
  hw: imageUrl('icon_homescreen_halloweekfestival.png?v=2'),
  moorwren: imageUrl('icon_homescreen_moorwren.png?v=2'),
  wx: '/assets/img/misc/weather.svg',
};
const IDENTITY_CARD = '/assets/img/misc/identity_card.svg';

/**
 * Draws what it is given and keeps no state of its own. The plate gets the style as a class, or
 * "picture" where the applet has none, and the host is marked as active or unavailable. With
 * OnPush it is drawn anew when an input or a signal it reads changes.
 */
@Component({
  selector: 'app-applet-tile',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StillWhileScrolling],
  template: `
    <span [class]="'plate ' + (applet().typo ?? 'picture')" [class.framed]="applet().cssFrame">
      @if (picture(); as picture) {
        <img [src]="picture" alt="" draggable="false" decoding="async" />
      }
      @if (applet().id === 'kst') {
        <span class="sheen" appStillWhileScrolling></span>
      }
    </span>
    <span class="title">{{ applet().title }}</span>
    @if (badge()) {
      <span class="badge">
        <span class="visually-hidden">{{ texts.support_inbox_push_text }}</span>
      </span>
    }
  `,
  styleUrl: './applet-tile.scss',
  host: { '[class.active]': 'active()', '[class.unavailable]': '!applet().available' },
})
export class AppletTile {
  private readonly homescreen = inject(HomescreenService);
  protected readonly texts = inject(LocalizationService).texts;

  readonly applet = input.required<Applet>();
  /**
   * Matters only to applets without a style, whose icon the home screen service picks.
   */
  readonly favourite = input(false);
  /** The applet is on the screen. */
  readonly active = input(false);
  /** The support has answered. */
  readonly badge = input(false);

  /**
   * A style outranks the applet's icon. The weather applet has the icon of the photos but the
   * style "wx", so it shows the weather sign. Without a result the template leaves the image out.
   */
  protected readonly picture = computed(() => {
    const applet = this.applet();
    if (!applet.typo) return this.homescreen.getAppletIcon(applet, this.favourite());
    // The profile shows the identity card in place of its own icon; the other system applets show
    // theirs.
    if (applet.typo === 'sys') return applet.id === 'me' ? IDENTITY_CARD : applet.icon;
    return SIGNS[applet.typo];
  });
}
