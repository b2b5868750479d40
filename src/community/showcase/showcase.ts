/**
 * Where players find stories by players: what the makers have picked, the newest, and those that they have begun. A page
 * that holds it asks for `refresh` whenever it is entered.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { loading, LoadingComponent, watching } from '../../kit/loading';
import { Sheets } from '../../kit/open-sheet';
import { LocalizationService } from '../../localization/localization';
import { Documents } from '../../platform/documents';
import { furtherService } from '../../platform/further-services';
import { FEATURES } from '../../shell/features';
import { NavigationService } from '../../shell/navigation';
import { genreLabel } from '../looks';
import { storyCardPlace } from '../places';
import type { CommunityStoryEntry } from '../records';
import { BegunStories } from './begun-stories';
import { UgcBetaNoteComponent } from './beta-note';
import { watchShowcase } from './featured';
import type { ShowcaseBlock, Story } from './layout';
import { begunIds, inShelfOrder, progressKeys, ShelfEntry, shelfEntry } from './shelf';
import { CommunityCard } from './story-card';
import { CommunityHero } from './story-hero';

/**
 * Two sources meet here: `featured` watches the picks, while `shelf` is read once and again on
 * `refresh`. A `null` as key means that nothing is read, which is how both stay idle while the
 * feature is off.
 */
@Component({
  selector: 'app-ugc-showcase',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BegunStories, CommunityCard, CommunityHero, LoadingComponent, NgTemplateOutlet, UgcBetaNoteComponent],
  templateUrl: './showcase.html',
  styleUrl: './showcase.scss',
})
export class UgcShowcaseComponent {
  private readonly documents = inject(Documents);
  private readonly varias = inject(VariasService);
  /**
   * Its code is fetched only when a story has been read up to its last chat, so most visits can do
   * without it.
   */
  private readonly finished = furtherService(() => import('../../engine/finished-feeds').then(m => m.FinishedFeeds));
  private readonly navigation = inject(NavigationService);
  private readonly sheets = inject(Sheets);
  private readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;

  protected readonly enabled = FEATURES.communityStoriesEnabled;
  /**
   * In capitals, as `watchShowcase` compares it with "EN"; in small letters English would not be
   * known as the last resort.
   */
  private readonly language = this.localization.lang.toUpperCase() || 'EN';

  private readonly featured = watching<ShowcaseBlock[], string>(
    (language, ...heard) => watchShowcase(this.documents, language, ...heard),
    () => (this.enabled ? this.language : null),
  );
  private readonly shelf = loading(
    () => this.loadShelf(),
    () => this.enabled || null,
  );
  /**
   * Filtered here and not in `loadShelf`, because `finished` is asked anew each time: a story that
   * ends later leaves the list without another read.
   */
  protected readonly running = computed(() => (this.shelf.value() ?? []).filter(({ finished }) => !finished));

  /** Both come together, so that neither pushes the other away. */
  protected readonly showcase = {
    state: computed(() => (this.shelf.state() === 'loading' ? 'loading' : this.featured.state())),
    reload: this.featured.reload,
  };
  /**
   * Empty until the shelf has stopped loading too. A shelf that failed does not hold the picks
   * back, since only its loading state is looked at.
   */
  protected readonly blocks = computed(() => (this.showcase.state() === 'ready' ? this.featured.value()! : []));

  protected readonly genreLabel = genreLabel;

  /** Reads anew which stories were begun; what else is shown follows by itself. */
  refresh(): void {
    this.shelf.refresh();
  }

  /**
   * The entries are read side by side. Each read gives a list of none or one, so `flat` drops
   * those that do not belong here. If one read fails, the whole shelf fails.
   */
  private async loadShelf(): Promise<ShelfEntry[]> {
    const ids = begunIds(await this.varias.returnVariables());
    const entries = await Promise.all(ids.map(id => this.loadShelfEntry(id)));
    return inShelfOrder(entries.flat(), this.language);
  }

  /** None for the game's own stories, which have no card here. */
  private async loadShelfEntry(id: string): Promise<ShelfEntry[]> {
    // The values come in the order of `progressKeys`, progress first, and `shelfEntry` takes them
    // apart in that same order.
    const values = await this.varias.getVariables(progressKeys(id));
    // Put as "not above 0" so that a value that is no number, for which each comparison is false,
    // is left out too.
    if (!(Number(values[0]) > 0)) return [];
    const card = await this.documents.get<CommunityStoryEntry>(storyCardPlace(id));
    if (!card) return [];
    const end = Number(card.pmax) || 0;
    // With 200 of 300 the story cannot be finished, so nobody is asked. From 300 on, or without a
    // known end, `whether` decides; if it has no answer, the story counts as finished only where
    // the end is known.
    const isFinished = Number(values[0]) < end ? () => false : await (await this.finished()).whether(id, true);
    return [shelfEntry(id, card, values, isFinished ?? (() => end > 0))];
  }

  openStory({ id, t }: Story): void {
    void this.sheets.open(() => import('../story/story-page').then(m => m.UgcStoryPage), {
      label: t || this.texts.ugc_untitled,
      cssClass: 'ugc-sheet',
      breakpoints: [0, 1],
      initialBreakpoint: 1,
      inputs: { sheetStoryId: id },
    });
  }

  playStory({ id }: Story): void {
    // Encoded, so that an id with special characters remains a single part of the route.
    void this.navigation.navigateRoot(`/applets/feed/${encodeURIComponent(id)}`);
  }

  /**
   * No progress is handed over: the route is the same as for a fresh start.
   */
  continueStory({ story }: ShelfEntry): void {
    this.playStory(story);
  }
}
