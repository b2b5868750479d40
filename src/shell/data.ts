/** Where the app's parts leave state for each other during a run. Nothing here is kept. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { Condition } from './variables/conditions';
import { VarValue } from './variables/variable-values';
import { VariasService } from './variables/varias';
import { later } from '../platform/later';
import { liveFields } from '../platform/live-fields';
import { InstanceService } from './instance';
import { MenuService } from './menu';
import { VERSION_CODE } from './version';

const SPLIT_FROM_PX = 640;
const MEASURE_AGAIN_MS = 200;
/**
 * Ten more looks at 200 ms each: the screen's column has about two seconds to appear before the
 * window's width is left standing.
 */
const MEASURE_TRIES = 10;
const MEASURE_EMPTY_AGAIN_MS = 700;

/**
 * The casts give empty values their full type; a bare null or {} would be inferred too narrowly
 * for what is written later.
 */
const START = {
  versionCode: VERSION_CODE,
  page_main: '',
  page_sceneId: '',
  page_parameter: '',
  sceneInView: 'none',
  /** The screen has a dock, says its route. */
  hasDock: false,
  /** Until another screen comes, it can hide its dock. */
  showHomescreen: false,
  musicstoreThemeActive: false,
  config_pauseFactor: 1,
  simstats_simulationOn: false,
  simstats_log: [] as string[],
  simstats_vars: {} as Record<string, { key: string; value: unknown }>,
  vars: {} as Record<string, VarValue>,
  userPic: null as string | null,
  innerWidth: 0,
  askedForGender: false,
  feed_feedSegment: 'lkh_1X',
  embeddedAsDemo: false,
};

@Injectable({ providedIn: 'root' })
export class DataService extends liveFields(START) {
  private readonly menu = inject(MenuService);
  private readonly instance = inject(InstanceService);
  private readonly platform = inject(Platform);
  private readonly router = inject(Router);
  private readonly varias = later(() => VariasService);
  /**
   * One handle serves both kinds of repeat. castMeasures clears it first, so a resize replaces a
   * waiting measurement instead of adding another.
   */
  private measuring?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    const destroyed = inject(DestroyRef);
    const navigations = this.router.events.subscribe(event => {
      if (event instanceof NavigationEnd) this.enter(event.url);
    });
    // The wrapper keeps the resize event from arriving as `tries`, and gives removeEventListener
    // the same function that was added.
    const measure = () => this.castMeasures();
    window.addEventListener('resize', measure);
    destroyed.onDestroy(() => {
      navigations.unsubscribe();
      window.removeEventListener('resize', measure);
      clearTimeout(this.measuring);
    });
    this.castMeasures();
  }

  /**
   * Resolves without waiting for the write, so awaiting it does not mean that the value is stored.
   */
  async setVariable(key: string, value: unknown, noSync = false): Promise<void> {
    void this.varias().setVariable(key, value, noSync);
  }

  /**
   * Also leaves the value in `vars` for those who read without waiting. T is a mere cast; the
   * value is not checked against it.
   */
  async getVariable<T = VarValue>(key: string): Promise<T> {
    const value = await this.varias().getVariable(key);
    this.vars[key] = value;
    return value as T;
  }

  incrementCurrency(name: string, amount: number): Promise<boolean> {
    return this.varias().incrementCurrency(name, amount);
  }

  decrementCurrency(name: string, amount: number): Promise<boolean> {
    return this.varias().decrementCurrency(name, amount);
  }

  checkCurrency(name: string, amount: number): Promise<boolean> {
    return this.varias().checkCurrency(name, amount);
  }

  checkConditions(conditions: readonly Condition[]): Promise<boolean> {
    return this.varias().checkConditions(conditions);
  }

  /** The layout's width: the window's, or on wide windows that of the screen's column. */
  castMeasures(tries = MEASURE_TRIES): void {
    clearTimeout(this.measuring);
    const column = window.innerWidth < SPLIT_FROM_PX ? null : document.getElementById('main');
    // A window of 500 px gives 500; one of 1200 with a column of 800 gives 800, and 1200 while the
    // column is missing. A column of width 0 stays 0, which leads to the slower repeat below.
    this.innerWidth = column?.clientWidth ?? window.innerWidth;
    if (!column && window.innerWidth >= SPLIT_FROM_PX) {
      if (tries > 0) this.measuring = setTimeout(() => this.castMeasures(tries - 1), MEASURE_AGAIN_MS);
    } else if (this.innerWidth <= 0) {
      // Starts over with the full number of tries and has no limit: it repeats for as long as the
      // width is 0.
      this.measuring = setTimeout(() => this.castMeasures(), MEASURE_EMPTY_AGAIN_MS);
    }
  }

  private enter(requestedUrl: string): void {
    let route = this.router.routerState.snapshot.root;
    // Goes down to the innermost route, whose data says whether there is a dock.
    while (route.firstChild) route = route.firstChild;
    this.hasDock = this.showHomescreen = !!route.data['dock'];

    // "/quest_editor/5?x=1" gives "quest_editor"; "/" gives an empty piece, which page_main
    // records as "start".
    const first = requestedUrl.split('?')[0].split('/')[1] ?? '';
    this.page_main = first || 'start';

    // In these cases the menu keeps the state it had, so opening the chat does not end full
    // screen.
    if (this.instance.spinoff || this.platform.is('mobile') || first === 'chat') return;
    this.menu.isFullscreen = first === 'quest_editor';
  }
}
