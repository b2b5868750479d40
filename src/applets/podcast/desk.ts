/** Which view of the podcast is open, how the player came there, and which shows they follow. */
import { computed, inject, Injectable, signal } from '@angular/core';
import { getEpisode, getShow, LIBRARY_SUBSCRIBED } from './catalogue';
import { PodcastPlayer } from './player';

export type Tab = 'home' | 'browse' | 'search' | 'library';
export type View = Tab | 'downloads' | 'show' | 'episode' | 'chapters' | 'nowplaying';

interface Place {
  view: View;
  showId: string | null;
  epId: string | null;
}

const PULSE_MS = 600;

/**
 * The views read the signals and call the methods here; the player is told from here what to play.
 * It is not provided in root, so a component has to provide it, and those below share that one.
 */
@Injectable()
export class PodcastDesk {
  private readonly player = inject(PodcastPlayer);
  private readonly place = signal<Place>({ view: 'home', showId: null, epId: null });
  /**
   * The places left behind, the latest last. `setTab` empties it, so back does not lead across
   * tabs.
   */
  private readonly viewStack = signal<readonly Place[]>([]);

  readonly tab = signal<Tab>('home');
  readonly queueOpen = signal(false);
  readonly libraryFilter = signal<'shows' | 'saved' | 'finished'>('shows');
  readonly searchQ = signal('');
  readonly followingState = signal<ReadonlySet<string>>(new Set(LIBRARY_SUBSCRIBED));
  readonly followPulsing = signal<string | null>(null);

  readonly view = computed(() => this.place().view);
  readonly currentShow = computed(() => getShow(this.place().showId));
  readonly detailEpisode = computed(() => getEpisode(this.place().epId));
  readonly detailShow = computed(() => getShow(this.detailEpisode()?.showId));
  /** Whether the back button has something to do here. */
  readonly canGoBack = computed(() => this.queueOpen() || this.viewStack().length > 0 || this.view() !== this.tab());

  /**
   * Ids that are not passed are kept: going from a show to an episode leaves `showId` as it was.
   */
  go(view: View, ids: Partial<Omit<Place, 'view'>> = {}): void {
    this.viewStack.update(stack => [...stack, this.place()]);
    this.place.update(place => ({ ...place, ...ids, view }));
  }

  /**
   * An open queue is closed first, and the view stays. Then the last place returns with its ids,
   * or, with none left, the view of the current tab.
   */
  back(): void {
    if (this.queueOpen()) return this.queueOpen.set(false);
    const last = this.viewStack().at(-1);
    this.viewStack.update(stack => stack.slice(0, -1));
    this.place.update(place => last ?? { ...place, view: this.tab() });
  }

  setTab(tab: Tab): void {
    this.tab.set(tab);
    this.viewStack.set([]);
    this.place.set({ view: tab, showId: null, epId: null });
  }

  onShowClick(showId: string): void {
    this.go('show', { showId });
  }

  onEpisodeRowClick(epId: string): void {
    this.go('episode', { epId });
  }

  playAndShow(epId: string): void {
    this.player.play(epId);
    this.go('nowplaying');
  }

  /**
   * Without an id it takes the episode that is in the player at the time of the call.
   */
  openChapters(epId = this.player.nowPlayingId()): void {
    this.go('chapters', { epId });
  }

  /** A chapter of another episode loads that one first. */
  jumpToChapter(start: number): void {
    const episode = this.detailEpisode();
    // Has to come before the seek, since loading puts the episode at its own starting point.
    if (episode && episode.id !== this.player.nowPlayingId()) this.player.load(episode.id);
    this.player.seekTo(start);
    this.go('nowplaying');
  }

  toggleFollow(showId: string): void {
    this.followingState.update(followed => {
      const next = new Set(followed);
      // `delete` returns false when the show was not in the set, and then it is added. The copy
      // lets the signal notice the change.
      if (!next.delete(showId)) next.add(showId);
      return next;
    });
    this.followPulsing.set(showId);
    setTimeout(() => this.followPulsing.set(null), PULSE_MS);
  }
}
