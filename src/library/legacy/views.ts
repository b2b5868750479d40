/** The views of the older page, how they hang together, and which of them the player shall look at next. */
import { computed, inject, Injectable, signal } from '@angular/core';
import { FeedService } from '../../engine/feed';
import { KESTRINE } from '../../engine/story-worlds';
import { VariasService } from '../../shell/variables/varias';
import { InstanceService } from '../../shell/instance';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { replayKey } from '../../engine/story-variables';

export type Tab = 'profile' | 'spinoffs' | 'feed' | 'media' | 'community';
export type ViewMode = keyof typeof VIEWS;

interface View {
  tab: Tab;
  /** In the bar above the tabs. */
  label?: string;
  hasHero?: boolean;
  /** The value of `tutFlow` that leads here. */
  tutorial?: string;
  /** Set when it is opened for the first time. */
  badge?: string;
}

const VIEWS = {
  feed: { tab: 'feed', hasHero: true },
  spinoff: { tab: 'feed', hasHero: true },
  spinoffs: { tab: 'spinoffs', tutorial: 'spinoffs', badge: 'ach_spinoffs' },
  achievements: { tab: 'profile', label: 'Achievements', tutorial: 'achievements' },
  customize: { tab: 'profile', label: 'Customize', tutorial: 'customize' },
  history: { tab: 'profile', label: 'History', tutorial: 'history' },
  socials: { tab: 'media', label: 'Socials', tutorial: 'socials' },
  radio: { tab: 'media', label: 'Radio', tutorial: 'radio', badge: 'ach_radio' },
  media: { tab: 'media', label: 'Photos', tutorial: 'photos', badge: 'ach_photos' },
  contests: { tab: 'community', tutorial: 'contests', badge: 'ach_contests' },
} satisfies Record<string, View>;

export const TABS = [
  { id: 'profile', label: 'Profile', icon: 'user' },
  { id: 'spinoffs', label: 'Stories', icon: 'book-open' },
  { id: 'feed', label: 'Chat', icon: 'comments' },
  { id: 'media', label: 'Media', icon: 'photo-film' },
  { id: 'community', label: 'Contests', icon: 'trophy' },
] as const satisfies readonly { id: Tab; label: string; icon: string }[];

const ALL = Object.entries(VIEWS) as [ViewMode, View][];
const TUTORIAL = 'tutFlow';
/** With fewer steps before the player's own, the history would begin in the middle. */
const LEAST_STEPS_BEFORE = 3;

@Injectable()
export class LegacyViews {
  private readonly varias = inject(VariasService);
  private readonly feeds = inject(FeedService);
  private readonly spinoffs = inject(SpinoffsService);
  private readonly instance = inject(InstanceService);

  readonly viewMode = signal<ViewMode>('feed');
  readonly viewSegment = computed(() => VIEWS[this.viewMode()].tab);
  readonly hasHero = computed(() => !!(VIEWS[this.viewMode()] as View).hasHero);
  readonly currentSpinoff = signal<string | null>(null);
  /** The views that the player shall find. */
  private readonly marked = signal<readonly ViewMode[]>([]);
  /** In which view each tab was left. */
  private readonly left = new Map<Tab, ViewMode>();

  /** The views that share the bar of this one, by their labels. */
  readonly bar = computed(() =>
    ALL.filter(([, { tab, label }]) => label && tab === this.viewSegment()).map(([id, { label }]) => ({ id, label })),
  );

  isMarked = (tab: Tab) => this.marked().some(view => VIEWS[view].tab === tab);

  /** Leads to what the player shall find there, or else back to where they left the tab. */
  changeSegment(tab: Tab): void {
    const views = ALL.filter(([, view]) => view.tab === tab).map(([id]) => id);
    const sought = this.marked().find(view => views.includes(view));
    // Some builds have one story and no feed.
    if (tab === 'feed' && this.instance.spinoff) return;
    void this.view(sought ?? this.left.get(tab) ?? views[0]);
  }

  async view(mode: ViewMode): Promise<void> {
    const { tab, badge }: View = VIEWS[mode];
    this.viewMode.set(mode);
    this.left.set(tab, mode);
    if (this.marked().includes(mode)) {
      this.marked.update(marked => marked.filter(view => view !== mode));
      void this.varias.keepHere(TUTORIAL, false);
    }
    if (mode === 'history') await this.showMoreHistory();
    if (badge && !(await this.varias.getVariable(badge))) await this.varias.keepHere(badge, true);
  }

  async viewSpinoff(storyId: string): Promise<void> {
    this.currentSpinoff.set(storyId);
    void this.view('spinoff');
    await this.spinoffs.getChats(storyId);
  }

  /** Another part of the game may have sent the player to look for something. */
  async checkTutorial(): Promise<void> {
    const sought = await this.varias.getVariable(TUTORIAL);
    for (const [mode, { tutorial }] of ALL) if (tutorial && tutorial === sought) this.mark(mode);
  }

  mark(mode: ViewMode): void {
    if (!this.marked().includes(mode)) this.marked.update(marked => [...marked, mode]);
  }

  private async showMoreHistory(): Promise<void> {
    void this.varias.getVariable(replayKey(KESTRINE.feed));
    const { feedMarginBefore } = this.feeds.createFeed(KESTRINE.feed);
    if (feedMarginBefore <= LEAST_STEPS_BEFORE) await this.feeds.loadMoreBefore(KESTRINE.feed);
  }
}
