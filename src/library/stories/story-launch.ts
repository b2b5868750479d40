/** Starts a story or goes on with it, and leads to its own page. */
import { inject, Injectable } from '@angular/core';
import { ContextService } from '../../engine/contexts';
import { HomescreenService } from '../../home/homescreen';
import { NavigationService } from '../../shell/navigation';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { SpinoffProgress } from '../../engine/spinoffs/spinoff-progress';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';

/**
 * A series is first asked for its current episode, while other kinds are started or restarted at
 * once. Starts are not awaited, so the page opens while they still run.
 */
@Injectable({ providedIn: 'root' })
export class StoryLaunch {
  private readonly spinoffs = inject(SpinoffsService);
  private readonly progress = inject(SpinoffProgress);
  private readonly contexts = inject(ContextService);
  private readonly homescreen = inject(HomescreenService);
  private readonly navigation = inject(NavigationService);

  /** Some stories begin on their sheet: there one sees the date, invites a friend, or chooses an episode. */
  needsSheet(story: SpinoffInfo): boolean {
    // A series with `touched` set skips the sheet; a coop story goes there even when touched.
    return this.spinoffs.isUpcoming(story) || story.ty === 'coop' || (story.ty === 'series' && !story.touched);
  }

  /**
   * The series branch returns before `restart` is read, so the flag counts for the other kinds
   * alone.
   */
  async playSpinoff(story: SpinoffInfo, restart = false): Promise<void> {
    if (story.ty === 'series') return this.continueSeries(story);
    if (restart) this.spinoffs.restartSpinoff(story);
    else void this.spinoffs.startSpinoff(story);
    if (story.ty === 'feed') await this.openFeed(story);
    else this.navigation.navigateRoot(pageOf(story));
  }

  playEpisode(series: SpinoffInfo, episodeId: string): void {
    void this.spinoffs.startSpinoff(series, episodeId);
    this.navigation.navigateRoot(pageOf(series, episodeId));
  }

  restartEpisode(series: SpinoffInfo, episodeId: string): void {
    this.spinoffs.restartEpisode(episodeId);
    this.navigation.navigateRoot(pageOf(series, episodeId));
  }

  /**
   * The episode is looked up before `startSpinoff` is called, and the page address needs it.
   */
  private async continueSeries(series: SpinoffInfo): Promise<void> {
    const episodeId = await this.progress.storyboardOf(series);
    void this.spinoffs.startSpinoff(series);
    this.navigation.navigateForward(pageOf(series, episodeId));
  }

  /**
   * The address doubles as the key for finding the applet. Without a match the icon update is
   * skipped, but the route is still remembered.
   */
  private async openFeed({ id }: SpinoffInfo): Promise<void> {
    const route = `/applets/feed/${id}`;
    this.navigation.navigateRoot(route);
    await this.contexts.setCurrentContext(id);
    const applet = this.homescreen.applets.find(found => found.route === route);
    if (applet) void this.homescreen.updateLastUsedIcons(applet.id);
    void this.homescreen.setLastUsedAppletRoute(route);
  }
}

/**
 * An absent or empty episode adds no segment: `glass` with `gl2` gives
 * `/applets/spinoff/glass/gl2`, `glass` alone gives `/applets/spinoff/glass`.
 */
function pageOf({ id }: SpinoffInfo, episodeId?: string): string {
  return ['/applets/spinoff', id, ...(episodeId ? [episodeId] : [])].join('/');
}
