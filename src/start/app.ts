/** The frame that every screen stands in. Creating it brings up the services of the first screen, and later all others. */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonSplitPane } from '@ionic/angular/ion-split-pane';
import { Platform } from '@ionic/angular/platform';
import { VariasService } from '../shell/variables/varias';
import { HomescreenService } from '../home/homescreen';
import { HomescreenComponent } from '../home/homescreen-component';
import { KeptFocus } from '../kit/kept-focus';
import { LatePictures } from '../kit/late-pictures';
import { ShownTexts } from '../kit/shown-texts';
import { Unanswered } from '../kit/unanswered';
import { LocalizationService } from '../localization/localization';
import { FurtherServices } from '../platform/further-services';
import { StorePlatform } from '../platform/phone/store';
import { whenStill } from '../platform/still';
import { DataService } from '../shell/data';
import { DeepLinkService } from '../shell/deep-link';
import { EventsService } from '../platform/events';
import { HeaderSpacerService } from '../shell/header-spacer';
import { Launch } from '../shell/launch';
import { firstScreenStands } from '../shell/launch-cover';
import { MenuService } from '../shell/menu';
import { NavigationService } from '../shell/navigation';
import { screenshotEvent } from '../shell/screenshot-keys';
import { START_ORDER } from './start-order';

/** Come ahead, so that no screen shows a substitute first, but after what the first screen needs. */
const FURTHER_FACES = ['JetBrains Mono', 'Oswald', 'Special Elite'];
const FETCH_FACES_AFTER_MS = 3_000;
/**
 * Scroll positions can be fractions, so a few pixels left over do not count as hidden content.
 */
const HIDDEN_BELOW_PX = 4;
const LAUNCH_LINK = 'launch_link_opened';

@Component({
  selector: 'app-root',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonApp, IonSplitPane, IonRouterOutlet, HomescreenComponent],
  templateUrl: './app.html',
  styleUrl: './app.scss',
  host: { '(window:resize)': 'onResizeDockFade()', '(window:keydown)': 'logMockShortcutDetection($event)' },
})
export class AppComponent {
  /**
   * Injecting a service creates it, so the list brings them up in its order. This field stands
   * first because field initialisers run from top to bottom, and those below could otherwise
   * create some of them out of turn.
   */
  private readonly services = START_ORDER.map(service => inject(service));
  private readonly platform = inject(Platform);
  private readonly events = inject(EventsService);
  private readonly router = inject(Router);
  private readonly varias = inject(VariasService);
  private readonly deepLink = inject(DeepLinkService);
  private readonly localization = inject(LocalizationService);
  protected readonly menu = inject(MenuService);
  private readonly data = inject(DataService);
  protected readonly homescreen = inject(HomescreenService);
  protected readonly navigation = inject(NavigationService);

  /** Screens that were left go on, and have no say any more. */
  protected readonly showsDock = computed(() => this.data.hasDock && this.data.showHomescreen);
  /**
   * Undefined while the dock is not on the screen.
   */
  private readonly dock = viewChild<ElementRef<HTMLElement>>('dock');

  protected readonly isMobile = ['capacitor', 'android', 'ios', 'mobile', 'mobileweb'].some(name =>
    this.platform.is(name as Parameters<Platform['is']>[0]),
  );

  /**
   * Runs to its end without waiting: slow work is started and left to itself. The inject() calls
   * need this, since they work here but not after an await.
   */
  constructor() {
    console.clear();
    // Asked for on a phone alone; a failure is ignored and the start goes on.
    if (Capacitor.isNativePlatform()) {
      inject(StorePlatform)
        .bundleIsReady()
        .catch(() => {});
    }
    void inject(Launch).detectLanguage();
    void this.bringFurtherServices(inject(FurtherServices));
    // Hears of links opened from now on; openLaunchLink() asks for the one that started the app.
    void App.addListener('appUrlOpen', ({ url }) => url && this.deepLink.open(url));
    void this.openLaunchLink();
    inject(HeaderSpacerService).start();
    // Creating them is enough here; their instances are not kept by this class.
    for (const service of [KeptFocus, ShownTexts, LatePictures, Unanswered]) inject<unknown>(service);
    // Each new typeface has the browser lay out the whole screen again.
    whenStill(FETCH_FACES_AFTER_MS, () => FURTHER_FACES.forEach(face => void document.fonts.load(`1rem "${face}"`)));
  }

  private async bringFurtherServices(services: FurtherServices): Promise<void> {
    const further = () => import('./further-order');
    // Handed over before the first wait, so the service knows early where its list comes from. The
    // list itself waits for the localization as well as for the code.
    services.comeFrom(async () => {
      const [{ FURTHER_ORDER }] = await Promise.all([further(), this.localization.complete()]);
      return FURTHER_ORDER;
    });
    await firstScreenStands;
    await services.comeUpSoon();
    // A module that was imported once is not fetched again, so this gets the same one. Failing to
    // fetch screens ahead is ignored.
    (await further()).fetchNextScreens().catch(() => {});
  }

  /** A link counts once a launch, not again when the app reloads itself. */
  private async openLaunchLink(): Promise<void> {
    try {
      const url = (await App.getLaunchUrl())?.url;
      // Session storage outlives a reload of the page, where getLaunchUrl() still gives the link
      // of the launch. A different link is followed.
      if (!url || sessionStorage.getItem(LAUNCH_LINK) === url) return;
      // Noted before it opens, so a reload during the opening does not follow it again.
      sessionStorage.setItem(LAUNCH_LINK, url);
      this.deepLink.open(url);
    } catch {
      // Started without a link.
    }
  }

  protected updateDockFade(panel: HTMLElement): void {
    // With 600 px of content in a panel of 400, scrolled by 150, 50 px lie below and the mark is
    // set. At 198 just 2 are left and it goes.
    const below = panel.scrollHeight - panel.clientHeight - panel.scrollTop;
    panel.classList.toggle('more-below', below > HIDDEN_BELOW_PX);
  }

  protected onDockTransition(event: TransitionEvent, panel: HTMLElement): void {
    // Transitions of elements inside the panel bubble up to here and are passed over, as is the
    // closing of the panel.
    if (event.target !== panel || !panel.classList.contains('expanded')) return;
    panel.scrollTop = 0;
    this.updateDockFade(panel);
  }

  protected onResizeDockFade(): void {
    const panel = this.dock()?.nativeElement;
    if (panel) this.updateDockFade(panel);
  }

  /** In the developer modes, m and n put made-up content on the screen for pictures. */
  protected async logMockShortcutDetection(event: KeyboardEvent): Promise<void> {
    // Looks at the key first, so ordinary typing reads no variables.
    const mock = screenshotEvent(event, this.router.url);
    if (!mock) return;
    const [screenshots, debug] = await Promise.all([
      this.varias.getVariable('dev_screenshotMode'),
      this.varias.getVariable('dev_debugMode'),
    ]);
    // One of the two modes is enough.
    if (!screenshots && !debug) return;
    console.log('[APP/mock]', event.key, this.router.url);
    if (mock.channel) this.events.publish(mock.channel, mock.payload);
  }
}
