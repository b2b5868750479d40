/** The home screen: the favourites at the foot of the screen, and all applets when it is unfolded. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  linkedSignal,
} from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { ContextService } from '../engine/contexts';
import { onBack } from '../kit/back';
import { LkhHoldDirective } from '../kit/hold';
import { oneAtATime } from '../kit/one-at-a-time';
import { LocalizationService } from '../localization/localization';
import { EventsService } from '../platform/events';
import { later } from '../platform/later';
import { whenStill } from '../platform/still';
import { DataService } from '../shell/data';
import { NavigationService } from '../shell/navigation';
import { VibrationService } from '../shell/vibration';
import { AppletTile } from './applet-tile';
import { Applet, isOpen, MORE } from './applets';
import { FavouritesRow } from './favourites-row';
import { HomescreenService } from './homescreen';
import { ThemeService } from './theme';

/**
 * Keeps the id and the toggle flag of MORE, so a tap on it folds the grid through the same branch
 * of openApplet.
 */
const CLOSE: Applet = { ...MORE, title: 'Close' };

const PREPARE_GRID_AFTER_MS = 3_000;

/**
 * Draws the lists of HomescreenService and turns a tap into a use that is recorded, a route that
 * is remembered and a navigation. The folded state lives in the service, so other code can fold
 * the screen too.
 */
@Component({
  selector: 'app-homescreen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AppletTile, FavouritesRow, LkhHoldDirective],
  templateUrl: './homescreen-component.html',
  styleUrl: './homescreen-component.scss',
  host: {
    role: 'navigation',
    'aria-label': 'Applets',
    '[class.unfolded]': 'homescreen.isExpanded',
    '[class.light]': 'isLight()',
    '[class.paper]': 'isLight() && data.musicstoreThemeActive',
  },
})
export class HomescreenComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly theme = inject(ThemeService);
  private readonly navigation = inject(NavigationService);
  private readonly vibration = inject(VibrationService);
  private readonly contexts = later(() => ContextService);
  private readonly events = inject(EventsService);
  protected readonly data = inject(DataService);
  protected readonly homescreen = inject(HomescreenService);
  protected readonly texts = inject(LocalizationService).texts;

  protected readonly isLight = computed(() => this.theme.activeThemeName === 'day');
  /**
   * Ids of the tiles that carry a badge. News for support outside the row gives support and the id
   * of MORE; two such applets give the latter twice, so the ids need not be unique.
   */
  protected readonly badges = computed(() => {
    const { news } = this.homescreen;
    const badged = Object.keys(news).filter(id => news[id]);
    return badged.flatMap(id => [id, ...this.badgeOnMore(id)]);
  });
  private readonly activeUrl = computed(() => {
    // Read only for the dependency: router.url is no signal, and without this line the computed
    // value would keep the first address.
    this.router.lastSuccessfulNavigation();
    return this.router.url;
  });

  /** The grid and its pictures come when the player unfolds the home screen, or else once the first screen has its own. */
  protected readonly hasGrid = linkedSignal<boolean, boolean>({
    source: () => this.homescreen.isExpanded,
    // Once true it stays true, through the value before, so folding does not throw the grid away.
    computation: (isExpanded, before) => isExpanded || !!before?.value,
  });
  protected readonly groups = computed(() => [
    ...this.homescreen.sections,
    {
      title: 'More',
      applets: [this.homescreen.achievementsApplet, this.homescreen.scrapbookApplet, CLOSE].filter(applet => !!applet),
    },
  ]);

  constructor() {
    // Not awaited: the row stays empty until the favourites are there.
    void this.homescreen.loadLastUsedIcons();
    const destroyed = inject(DestroyRef);
    // The function that whenStill returns is run on destroy, so that no late call reaches a
    // component that is gone.
    destroyed.onDestroy(whenStill(PREPARE_GRID_AFTER_MS, () => this.hasGrid.set(true)));
    // Not only its own tiles lead to another page.
    const navigations = this.router.events.subscribe(event => {
      // Sets the field directly, so unlike toggleExpanded it publishes no event.
      if (event instanceof NavigationStart) this.homescreen.isExpanded = false;
    });
    destroyed.onDestroy(() => navigations.unsubscribe());
    onBack(
      () => this.homescreen.isExpanded,
      () => this.toggle(),
    );
  }

  protected isActiveApplet(applet: Applet): boolean {
    // The last route matters for pages such as a chat, whose address names no applet.
    return isOpen(applet, this.activeUrl(), this.homescreen.lastUsedAppletRoute);
  }

  protected async tap(applet: Applet): Promise<void> {
    // Outside openApplet, so a tap that is ignored there still gives its click.
    void this.vibration.click();
    await this.openApplet(applet);
  }

  protected keepIcon(applet: Applet): void {
    const picture = this.homescreen.scrapbookIcon(applet);
    if (picture) this.events.publish('keepStory', { picture, title: applet.title });
  }

  /** By its second tap a double tap may find another tile. */
  private readonly openApplet = oneAtATime(async (applet: Applet) => {
    if (!applet.available) return;
    // Leaves before anything is recorded: unfolding is no use of an applet.
    if (applet.isToggleIcon) return this.toggle();

    if (applet.context) void this.contexts().setCurrentContext(applet.context);
    await this.homescreen.updateLastUsedIcons(applet.id);
    // For an applet that cannot be a start, the route remembered before stays in force.
    if (applet.canBeStart) await this.homescreen.setLastUsedAppletRoute(applet.route);
    this.homescreen.isExpanded = false;
    this.navigation.navigateRoot(applet.route);
  });

  /** The button that was pressed goes out of sight: the focus moves on to the first one that comes into it. */
  private toggle(): void {
    this.homescreen.toggleExpanded();
    // Reads the state after the switch: unfolded, the focus goes to the grid, and folded, to the
    // button that unfolds it.
    const next = this.homescreen.isExpanded ? '.grid button' : '[aria-expanded=false]';
    // The target may not exist before the next render. The injector is passed along because a tap
    // runs outside an injection context.
    afterNextRender(() => this.element.querySelector<HTMLElement>(next)?.focus({ preventScroll: true }), {
      injector: this.injector,
    });
  }

  /** While the applet's own tile is out of sight. */
  private badgeOnMore(badged: string): string[] {
    // An applet in the row shows its own badge, so More needs none for it.
    return this.homescreen.topRowApplets.some(({ id }) => id === badged) ? [] : [MORE.id];
  }
}
