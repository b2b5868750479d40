/** For makers: the scenes of a feed or an episode in their order, what each holds, and a way to play it from its start. */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { StoredBeat } from '../../engine/beats';
import { communityPath } from '../../engine/community-feeds';
import { EngineService } from '../../engine/engine';
import { FeedService } from '../../engine/feed';
import { MinigamesService } from '../../engine/minigames';
import type { Scene } from '../../engine/story-format';
import { IconComponent } from '../../kit/icon';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { NoticeComponent } from '../../kit/notice';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { Documents } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';
import { eachLimited } from './each-limited';
import { FILTERS, rowsOfEpisode, rowsOfFeed, type SceneFilter, type SceneListRow, withScene } from './rows';

/**
 * Lists the scenes of the feed or episode named in the address, then reads each scene and
 * completes its row. The bare rows go into one signal first, so the list stands before its scenes
 * have arrived; the counter and the filtered view are computed from that signal. Feeds and
 * episodes differ in where rows and scenes come from, but both end in the same step that swaps a
 * row for its completed copy. What fails on the way is named beside the rows that could be read.
 */
const READ_AT_ONCE = 8;

@Component({
  selector: 'app-scenelist',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, IconComponent, NoticeComponent],
  templateUrl: './scenelist-page.html',
  styleUrl: './scenelist-page.scss',
})
export class SceneListPage {
  private readonly documents = inject(Documents);
  private readonly engine = inject(EngineService);
  private readonly feeds = inject(FeedService).feeds;
  private readonly minigames = inject(MinigamesService);
  private readonly navigation = inject(NavigationService);
  private readonly loadingOverlay = inject(LoadingOverlay);
  private readonly localization = inject(LocalizationService);
  protected readonly vibration = inject(VibrationService);

  private readonly asked = inject(ActivatedRoute).snapshot.queryParamMap;
  protected readonly feedId = this.asked.get('feedId');
  protected readonly episodeId = this.asked.get('episodeId');
  /**
   * Undefined for an id that is not among the feeds. The page then still reads the folders under
   * that id, as for a feed that is not from the community, with a progress of 0.
   */
  private readonly feed = this.feedId ? this.feeds[this.feedId] : undefined;
  private readonly lang = this.localization.lang || 'EN';
  private readonly cugc = this.feed?.source === 'cugc';
  protected readonly progress = this.feed?.progress ?? 0;

  protected readonly title = signal('Scenes');
  protected readonly rows = signal<readonly SceneListRow[]>([]);
  protected readonly loading = signal(true);
  /** What could not be read. The rest is shown. */
  protected readonly unread = signal<readonly string[]>([]);
  /**
   * Contests are not read at all, so they count from the start; without them the number could not
   * reach that of the rows. A missing scene counts too, as it is marked loaded.
   */
  protected readonly scanned = computed(() => this.rows().filter(({ loaded, contest }) => loaded || contest).length);
  protected readonly filter = signal<SceneFilter>('all');
  protected readonly shown = computed(() => this.rows().filter(FILTERS[this.filter()]));

  protected readonly filters = [
    { filter: 'all', text: 'All', icon: '' },
    { filter: 'pause', text: 'Pauses', icon: 'hourglass' },
    { filter: 'media', text: 'Media', icon: 'image' },
  ] as const;

  constructor() {
    void this.load().finally(() => this.loading.set(false));
  }

  /**
   * A contest or a missing scene gives the click and nothing more. Otherwise the waits that
   * withScene collected are reset one after another before the engine starts anything. A feed's
   * scene is then left to the engine, by a call that depends on its source; an episode's scene is
   * restarted first, and its chat opens only after that.
   */
  async open({ scn, prj, contest, missing, mngIds }: SceneListRow): Promise<void> {
    void this.vibration.click();
    if (contest || missing) return;
    for (const id of mngIds) await this.minigames.resetPause(id);
    if (this.feedId) {
      const project = projectOf(scn, prj);
      if (this.cugc) await this.engine.openCommunityEcho({ feedId: project, sceneId: scn });
      else await this.engine.replayEcho({ projectId: project, sceneId: scn, source: 'official' });
      return;
    }
    // Without a feed, rows exist only where load had an episode id, so the assertion holds.
    await this.loadingOverlay.during(true, this.localization.texts.oneMomentPlease, () =>
      this.engine.SCN_restart(scn, this.episodeId!),
    );
    await this.navigation.openChat(scn, { progNext: true });
  }

  private async load(): Promise<void> {
    try {
      if (this.feedId) await this.loadFeed(this.feedId);
      else if (this.episodeId) await this.loadEpisode(this.episodeId);
    } catch (error) {
      // The public and drafts folders catch their own errors, so from a feed it is chiefly a
      // failed community listing that arrives here. Since nothing is thrown further, the
      // constructor only has to end the loading.
      console.warn('[SCENELIST] could not load', error);
      this.unread.update(names => [...names, this.feedId || this.episodeId!]);
    }
  }

  private async loadFeed(feedId: string): Promise<void> {
    this.title.set(feedId);
    const read = async (path: readonly string[]) => {
      const found = await this.documents.list<StoredBeat>(path);
      // The id in the data goes before that of the document. A draft replaces a released beat by
      // this very value, so both folders have to get it in the same way.
      return found.map(({ id, data }) => ({ ...data, i: data.i ?? id }));
    };
    const segment = this.feed?.feedSegment || feedId;
    // Each folder answers a failure with an empty list. Promise.all would otherwise reject with
    // the first one, and the beats of the readable folder would be lost as well.
    const readFolder = (folder: 'public' | 'drafts') =>
      read(['feed', segment, 'beats', folder, this.lang]).catch(error => {
        console.warn(`[SCENELIST] beats ${folder}`, error);
        this.unread.update(names => [...names, `${feedId}, ${folder}`]);
        return [];
      });
    const [released, drafts] = this.cugc
      ? [await read(communityPath(feedId, 'beats')), []]
      : await Promise.all([readFolder('public'), readFolder('drafts')]);
    this.rows.set(rowsOfFeed(released, drafts, this.progress));
    const playable = this.rows().filter(({ contest }) => !contest);
    await eachLimited(playable, READ_AT_ONCE, async row => this.apply(row, await this.fetchFeedScene(row)));
  }

  private async loadEpisode(episodeId: string): Promise<void> {
    const storyboard = await this.engine.getCachedStoryboard(episodeId);
    this.title.set(storyboard?.info.n || episodeId);
    this.rows.set(storyboard ? rowsOfEpisode(storyboard) : []);
    await eachLimited(this.rows(), READ_AT_ONCE, async row =>
      this.apply(row, await this.engine.getCachedScene(row.scn)),
    );
  }

  /**
   * The first language that has the scene wins: DE is tried before EN, and for EN itself the set
   * leaves a single read. A failed read counts like an absent document, so it costs one row and
   * not the whole list.
   */
  private async fetchFeedScene({ scn, prj }: SceneListRow): Promise<Scene | null> {
    const project = projectOf(scn, prj);
    const place = this.cugc
      ? communityPath(project, 'scenes', scn, 'langs')
      : ['cugc', 'echoes', 'echoes', project, 'echoes', scn, 'langs'];
    for (const language of new Set([this.lang, 'EN'])) {
      const scene = await this.documents.get<Scene>([...place, language]).catch(() => null);
      if (scene) return scene;
    }
    return null;
  }

  /**
   * The row is found by identity, so it must be the very object that stands in the signal; a copy
   * would change nothing. Each update starts from the latest rows, so scenes may arrive in any
   * order without undoing one another. Only an episode's row borrows title and contact from the
   * scene, as its storyboard gives no contact; a feed's row keeps what its beat says.
   */
  private apply(row: SceneListRow, scene: Scene | null): void {
    const { title, contact } = row;
    const named = { ...row, title: title || scene?.info?.t || '', contact: contact || scene?.info?.sc?.n || '' };
    const found = withScene(this.feedId ? row : named, scene);
    this.rows.update(rows => rows.map(other => (other === row ? found : other)));
  }
}

/**
 * For "kst_lamp" without a project this gives "kst"; an id without an underscore is its own
 * project.
 */
const projectOf = (scn: string, prj: string | undefined) => prj || scn.split('_')[0];
