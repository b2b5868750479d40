/** The shelves with all that authors have published: what is recommended, what is new, challenges, series, and a search. */
import { ChangeDetectionStrategy, Component, computed, effect, inject, linkedSignal, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { ViewWillEnter } from '@ionic/angular';
import { CardRow } from '../../kit/card-row';
import { IconComponent } from '../../kit/icon';
import { Loading, LoadingComponent, watching } from '../../kit/loading';
import { pagedList, PagedQuery } from '../../kit/paged-list';
import { PageComponent } from '../../kit/page';
import { SearchbarComponent } from '../../kit/search-bar';
import { LocalizationService } from '../../localization/localization';
import { CollectionPath, Documents, Found, Query } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { pageQuery } from '../../shell/page-query';
import type { CatalogueEntry } from '../../studio/records';
import { inOrderOfArrival } from '../arrival';
import { Poster } from './poster';
import { isFound, SHORTEST_TERM, titlesFrom } from './title-search';

/**
 * Shows the shelves of the catalogue, one view at a time, as the mode in the address asks. Each
 * mode that was shown joins a growing set, and a shelf starts its query once its mode is in there,
 * so coming back to a view finds its list still going. Lists pass through shelf, which keeps the
 * order of arrival, filters, sorts where asked, and tells when nothing is left to show. The search
 * stands apart: it is driven by the last accepted term, from the address or from the field.
 */
const ENTRIES = ['cugc', 'catalogue', 'catalogue'];
const SERIES = ['cugc', 'collections', 'collections'];
const CHALLENGES = ['cugc', 'challenges', 'challenges'];
/**
 * Whether an entry is open is checked only after loading, so a first page of 30 with three private
 * entries shows 27.
 */
const NEWEST: PagedQuery = { path: ENTRIES, orderBy: 'crat', descending: true, first: 30, limit: 20, isLive: true };

/**
 * The keys are the modes an address may name, and their order is that of the views on offer.
 * Search is admitted separately and thus does not appear among them.
 */
const VIEWS = { featured: 'Empfohlen', new: 'Alle', challenges: 'Challenges', collections: 'Serien' } as const;
type Mode = keyof typeof VIEWS | 'search';

interface Series {
  n?: string;
  im?: string;
}

interface Challenge {
  t?: string;
  s?: string;
  ic?: string;
  o?: number;
}

@Component({
  selector: 'app-catalogue',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, LoadingComponent, SearchbarComponent, CardRow, IconComponent, Poster],
  templateUrl: './catalogue-page.html',
  styleUrl: './catalogue-page.scss',
})
export class CataloguePage implements ViewWillEnter {
  private readonly documents = inject(Documents);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly query = pageQuery();

  protected readonly views = Object.entries(VIEWS);
  /**
   * Only the change counts, not the number: mode reads it and is therefore derived from the
   * address again at every entering.
   */
  private readonly entered = signal(0);
  /**
   * Can be set by hand, as showSearch does, until the address changes or the page is entered
   * again. Object.hasOwn keeps out inherited names such as toString, which the in operator would
   * accept.
   */
  readonly mode = linkedSignal<Mode | undefined>(() => {
    this.entered();
    const { mode } = this.query();
    return Object.hasOwn(VIEWS, String(mode)) || mode === 'search' ? (mode as Mode) : undefined;
  });
  /** What has been opened goes on behind the other views. */
  private readonly opened = linkedSignal<Mode | undefined, ReadonlySet<Mode | undefined>>({
    source: this.mode,
    // Going from featured to collections gives a set of both, so featured stays watched. A new set
    // is built each time because a changed one would count as the same value.
    computation: (mode, before) => new Set([...(before?.value ?? []), mode]),
  });

  protected readonly featured = shelf(
    this.watch<CatalogueEntry>('featured', ENTRIES, { where: [['ftd', '==', true]] }),
    isOpen,
    byOrder,
  );
  private readonly newest = pagedList<CatalogueEntry>(() => (this.opened().has('new') ? NEWEST : null));
  protected readonly latest = shelf(this.newest, isOpen);
  protected readonly moreNew = this.newest.more;
  protected readonly endOfNew = this.newest.end;
  protected readonly challenges = shelf(this.watch<Challenge>('challenges', CHALLENGES, {}), () => true, byOrder);
  protected readonly collections = shelf(this.watch<Series>('collections', SERIES, { where: [['pub', '==', true]] }));

  readonly searchTerm = signal('');
  /** Stays while the other views are shown, unless the address asks for another one. */
  private readonly latestSearchTerm = linkedSignal<unknown, string>({
    source: () => this.query()['title'],
    // A title that is absent or too short keeps the former term. At the very start that is the
    // empty text, which the search below turns into null, so nothing is queried.
    computation: (title, before) => (isLongEnough(title) ? title : (before?.value ?? '')),
  });
  /**
   * The query narrows by title only roughly; isFound then checks each entry against the same term,
   * as a private story may appear only for its whole title.
   */
  protected readonly searchResults = shelf(
    watching<readonly Found<CatalogueEntry>[], string>(
      (term, ...heard) => this.documents.watchList(ENTRIES, titlesFrom(term), ...heard),
      () => this.latestSearchTerm() || null,
    ),
    entry => isFound(entry, this.latestSearchTerm()),
  );
  protected readonly hasSearched = computed(() => !!this.latestSearchTerm());
  protected readonly canSearch = computed(() => isLongEnough(this.searchTerm()));

  constructor() {
    effect(() => {
      // In its place: otherwise the way back would lead here for ever.
      if (!this.mode())
        void this.router.navigate(['/quest_catalogue'], { queryParams: { mode: 'featured' }, replaceUrl: true });
    });
  }

  ionViewWillEnter(): void {
    this.entered.update(times => times + 1);
  }

  protected choose(mode: string): void {
    this.navigation.navigateForward('/quest_catalogue', { queryParams: { mode } });
  }

  protected showSearch(): void {
    this.searchTerm.set('');
    // The address is left as it is, so the next entering returns to the mode named there.
    this.mode.set('search');
  }

  enterSearch(): void {
    // A term that is too short changes nothing, and the results of the last search stay.
    if (this.canSearch()) this.latestSearchTerm.set(this.searchTerm());
  }

  protected pushContent({ id, data: { ty, prj } }: Found<CatalogueEntry>): void {
    if (ty === 'ech') this.navigation.pushCUGC_content(prj ?? '', id, 'echo');
    else this.navigation.pushCUGC_content(id, id, 'episode');
  }

  protected pushCollection = (id: string) => this.navigation.pushCUGC_collection(id);
  protected pushChallenge = (id: string) => this.navigation.pushCUGC_challenge(id);

  private watch<T>(mode: Mode, path: CollectionPath, query: Query) {
    // The key is null until the view is opened and true from then on. As it stays true while
    // further views are opened, the list is not started over.
    return watching<readonly Found<T>[], true>(
      (_, ...heard) => this.documents.watchList<T>(path, query, ...heard),
      () => this.opened().has(mode) || null,
    );
  }
}

/** What of a list is shown, and in which order. */
function shelf<T extends object>(
  list: Loading<readonly Found<T>[]>,
  isShown: (entry: T) => boolean = () => true,
  order?: (one: Found<T>, other: Found<T>) => number,
) {
  // Arrival is tracked on the whole list, before filtering. Sorting makes a copy and is stable, so
  // entries of equal rank stay in the order in which they came.
  const arrived = inOrderOfArrival(list.value);
  const entries = computed(() => {
    const shown = arrived().filter(({ data }) => isShown(data));
    return order ? shown.toSorted(order) : shown;
  });
  // A list that has loaded but lost all its entries to the filter counts as empty; loading and
  // failure pass through unchanged.
  const state = computed(() => (list.state() === 'ready' && !entries().length ? 'empty' : list.state()));
  return { entries, state, reload: list.reload };
}

/**
 * An entry without l stays hidden, whereas one without priv is shown.
 */
const isOpen = ({ l, priv }: CatalogueEntry) => !!l && !priv;
const isLongEnough = (term: unknown): term is string => typeof term === 'string' && term.length >= SHORTEST_TERM;

/** Higher ones first. */
const byOrder = (one: Found<object>, other: Found<object>) => placeOf(other) - placeOf(one);
/**
 * Without o an entry counts as 0, so 9, 5, none gives just that order.
 */
const placeOf = ({ data }: Found<{ o?: unknown }>) => Number(data.o ?? 0);
