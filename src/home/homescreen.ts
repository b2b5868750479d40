/** Owns the simulated phone's applets, the player's favourites among them, and the one that the app reopens with. */
import { computed, inject, Injectable, signal } from '@angular/core';
import { LAST_APPLET } from '../shell/navigation';
import { VariasService } from '../shell/variables/varias';
import { liveFields } from '../platform/live-fields';
import { liveRecord } from '../platform/live-record';
import { mediaUrl } from '../platform/media';
import { EventsService } from '../platform/events';
import {
  Applet,
  AppletSection,
  BUILT_IN_APPLETS,
  inTheme,
  MORE,
  sectionsOf,
  storyApplets,
  StoryEntry,
} from './applets';
import { afterUse, defaultUses, FAVOURITES, favouritesOf, inOrder, LastUsedIcon } from './favourites';

const LAST_USED = 'homescreen_last_used_icons_with_timestamps';
const STORY_APPLETS = 'homescreen_story_applets';

/**
 * Stored uses become the ids in favourites, from which the lists for the row and the grid are
 * computed together with applets. A change goes the same way round: store the uses, load them
 * again, tell the listeners. Applets is replaced by a new array at each change and not altered in
 * place.
 */
@Injectable({ providedIn: 'root' })
export class HomescreenService extends liveFields({
  applets: BUILT_IN_APPLETS,
  isExpanded: false,
  lastUsedAppletRoute: null as string | null,
}) {
  private readonly events = inject(EventsService);
  private readonly varias = inject(VariasService);

  /** Drawn applets that the scrapbook has a picture of. */
  readonly SCRAPBOOK_DRAWN: readonly string[] = [
    'me',
    'settings',
    'support',
    'themes',
    'photos',
    'radio',
    'musicstore',
    'audiobooks',
    'halloweek',
    'socials',
    'spinoffs',
    'achievements',
    'scrapbook',
  ];
  /** The app never reopens with this feed. */
  readonly LEGACY_FEED_ROUTE = '/applets/feed/lkh';

  /** Null until they are first loaded. */
  private readonly favourites = signal<readonly string[] | null>(null);
  /**
   * An id without an applet drops out. Before the load the row is empty; after it, it ends with
   * MORE even if no favourite is found.
   */
  private readonly topRow = computed(() => {
    const found = this.favourites()?.flatMap(id => this.find(id) ?? []);
    return found ? [...found, MORE] : [];
  });
  private readonly remaining = computed(() => {
    const favourites = this.favourites();
    // Copies carry the inTopRow mark, so the entries in applets stay as they are.
    return favourites ? this.applets.map(applet => ({ ...applet, inTopRow: favourites.includes(applet.id) })) : [];
  });
  private readonly grid = computed(() => (this.favourites() ? sectionsOf(this.remaining()) : []));

  constructor() {
    super();
    // Comes before the subscription, so that a catalogue equal to the stored one is recognised as
    // no change.
    this.restoreStoryApplets();
    this.events.subscribe('spinoffsLoaded', entries => this.registerStoryApplets(entries));
  }

  /** The favourites, and the applet that unfolds the rest. */
  get topRowApplets(): readonly Applet[] {
    return this.topRow();
  }
  get remainingApplets(): readonly Applet[] {
    return this.remaining();
  }
  get sections(): readonly AppletSection[] {
    return this.grid();
  }
  get toggleApplet(): Applet | null {
    // Null until the load. An empty list is truthy, so it gives MORE as well.
    return this.favourites() && MORE;
  }
  get achievementsApplet(): Applet | undefined {
    return this.remaining().find(({ id }) => id === 'achievements');
  }
  get scrapbookApplet(): Applet | undefined {
    return this.remaining().find(({ id }) => id === 'scrapbook');
  }

  /** By applet: whether it has news. Whoever knows fills it in. */
  readonly news: Record<string, boolean> = liveRecord({});

  /**
   * The only place that publishes this event; setting isExpanded directly does not.
   */
  toggleExpanded(): void {
    this.isExpanded = !this.isExpanded;
    this.events.publish('homescreen:expandedChanged');
  }

  async loadLastUsedIcons(): Promise<void> {
    this.lastUsedAppletRoute = await this.getLastUsedAppletRoute();
    let uses = await this.varias.getArray<LastUsedIcon>(LAST_USED);
    // Without stored uses the defaults are written down, so later loads find them.
    if (!uses.length) uses = await this.initializeDefaultIcons();
    this.favourites.set(favouritesOf(uses, this.applets));
  }

  initializeDefaultIcons(): Promise<LastUsedIcon[]> {
    return this.changeUses(() => defaultUses(Date.now()));
  }

  /** Records a use of the applet: the favourites follow the player's habits. */
  async updateLastUsedIcons(id: string): Promise<void> {
    const applet = this.find(id);
    // An unknown id ends here too, before anything is stored.
    if (!applet?.canBeFavorite) return;
    if (applet.canBeStart) void this.varias.keepHere('sys_startApplet', id);
    await this.changeUses(uses => afterUse(uses, id, Date.now()));
    await this.showChange();
  }

  async reorderFavoriteIcons(ids: readonly string[]): Promise<void> {
    // Repeated ids count once: feed, feed, kst becomes feed, kst. What goes beyond the number of
    // favourites is cut off.
    const order = [...new Set(ids)].slice(0, FAVOURITES);
    // One id alone gives no order, and one unsuitable id makes the whole list void.
    if (order.length < 2 || !order.every(id => this.find(id)?.canBeFavorite)) return;
    await this.changeUses(uses => inOrder(uses, order, Date.now()));
    await this.showChange();
  }

  /** Applet pages report themselves here when they are entered. */
  async registerAppletUsageByRoute(route: string): Promise<void> {
    // Compares the whole route, so an address with a query finds no applet.
    const applet = this.applets.find(found => found.route === route);
    if (!applet) return;
    await this.updateLastUsedIcons(applet.id);
    // Independent of the line before: an applet that cannot be a favourite may still be one to
    // reopen with.
    if (applet.canBeStart) await this.setLastUsedAppletRoute(applet.route);
  }

  async setLastUsedAppletRoute(route: string): Promise<void> {
    if (route === this.LEGACY_FEED_ROUTE) return;
    // Set before the write, so readers see the new route without waiting for the storage.
    this.lastUsedAppletRoute = route;
    await this.varias.keepHere(LAST_APPLET, route);
  }

  async getLastUsedAppletRoute(): Promise<string | null> {
    // A missing or empty value becomes null, so callers have one case to check.
    return ((await this.varias.getVariable(LAST_APPLET)) as string) || null;
  }

  getAppletIcon(applet: Applet, isFavourite = false): string {
    // An applet without a picture for the row falls back to its usual one.
    return (isFavourite && applet.iconFav) || applet.icon;
  }

  /** What the scrapbook keeps of an applet, if it keeps anything. */
  scrapbookIcon(applet: Applet | null | undefined): string | null {
    if (!applet || applet.isToggleIcon) return null;
    // Without typo the applet's own icon serves. With it there must be an entry in
    // SCRAPBOOK_DRAWN: radio gives icon_scrapbook_radio.jpg, and an applet that is not listed
    // gives null.
    if (!applet.typo) return applet.icon || null;
    return this.SCRAPBOOK_DRAWN.includes(applet.id) ? mediaUrl('images', `icon_scrapbook_${applet.id}.jpg`) : null;
  }

  setIconsToTheme(dark: boolean): void {
    this.applets = this.applets.map(applet => inTheme(applet, dark));
  }

  /** Live stories of the catalogue that friends play together stand on the home screen, too. */
  registerStoryApplets(entries: readonly StoryEntry[] | null): void {
    // Starts from the list without stories, so those that left the catalogue disappear. A story
    // whose id is already taken by another applet is left out.
    const builtIn = this.applets.filter(applet => !applet.story);
    const isNew = (applet: Applet) => !builtIn.some(({ id }) => id === applet.id);
    const stories = storyApplets(entries ?? []).filter(isNew);
    const stored = JSON.stringify(stories);
    // The same stories in the same order end here, which spares a write, a reload and an event at
    // each catalogue.
    if (stored === JSON.stringify(this.applets.filter(applet => applet.story))) return;
    this.applets = [...builtIn, ...stories];
    // Writing may throw when storage is full or blocked. The list is already set by then, so the
    // stories show all the same.
    try {
      localStorage.setItem(STORY_APPLETS, stored);
    } catch {
      // They come again with the next catalogue.
    }
    void this.showChange();
  }

  private restoreStoryApplets(): void {
    // Broken JSON, or a value that is no list, throws within this block and leaves the applets as
    // they were.
    try {
      const stored = JSON.parse(localStorage.getItem(STORY_APPLETS) ?? '[]') as Applet[];
      // Entries without an id, or with one that exists, are skipped. The section is set anew,
      // whatever was stored.
      this.applets = [
        ...this.applets,
        ...stored.filter(({ id }) => id && !this.find(id)).map(applet => ({ ...applet, section: 'Stories' as const })),
      ];
    } catch {
      // They come again with the next catalogue.
    }
  }

  private find(id: string): Applet | undefined {
    return this.applets.find(applet => applet.id === id);
  }

  private async changeUses(change: (uses: LastUsedIcon[]) => LastUsedIcon[]): Promise<LastUsedIcon[]> {
    // This array itself must be changed, since setArray below is given only the key. The new list
    // is worked out before splice empties the old one, so change still sees all uses.
    const uses = await this.varias.getArray<LastUsedIcon>(LAST_USED);
    // A new player's first tap changes the row that they see.
    uses.splice(0, uses.length, ...change(uses.length ? uses : defaultUses(Date.now())));
    await this.varias.setArray(LAST_USED);
    return uses;
  }

  private async showChange(): Promise<void> {
    // Loads first, so that listeners find the new row when the event reaches them.
    await this.loadLastUsedIcons();
    this.events.publish('homescreen:lastUsedUpdated');
  }
}
