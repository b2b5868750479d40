/** Ends scenes and storyboards, and starts what follows. */
import { inject, Injectable } from '@angular/core';
import { EventsService } from '../platform/events';
import { InstanceService } from '../shell/instance';
import { TelemetryService } from '../shell/telemetry';
import { FeedRuns } from './feed-runs';
import { FinishedFeeds } from './finished-feeds';
import { SceneVariables } from './scene-variables';
import { SceneStart, SceneStarts } from './starting';
import { ECHOES, sceneKey, Story, storyboardKey, STORYBOARDS } from './story';
import { END, Scene, Storyboard, StoryboardInfo, VarAssignment } from './story-format';
import { VariasService } from '../shell/variables/varias';

/**
 * Merged into the interface of the other module, so the field is declared next to the code that
 * fills it. It is absent until the scene has ended once.
 */
declare module './story-format' {
  interface Scene {
    /** Where it led when it ended. */
    ledTo?: readonly string[];
  }
}

export interface SceneCompletion {
  /**
   * Holds scenes that had begun earlier as well as those started now. A link into another
   * storyboard is left out here but still makes `end` false, so an empty list does not prove an
   * end.
   */
  followingScenes: Scene[];
  /** No further scene follows. */
  end: boolean;
}

/**
 * Copied onto scenes, list entries and storyboards alike, so that the places where a state is kept
 * agree.
 */
const ENDED = { running: false, completed: true };

/**
 * Keeps no state of its own. Each public method hands its work to `inTurn`, reads what it needs
 * first, and then passes variables and records to a single `change`, whose callback alters the
 * records in place and answers the keys of what it touched. Events and telemetry come after that,
 * so listeners find the ended state.
 */
@Injectable({ providedIn: 'root' })
export class Completion {
  private readonly story = inject(Story);
  private readonly starts = inject(SceneStarts);
  private readonly variables = inject(SceneVariables);
  private readonly feedRuns = inject(FeedRuns);
  private readonly finished = inject(FinishedFeeds);
  private readonly varias = inject(VariasService);
  private readonly events = inject(EventsService);
  private readonly instance = inject(InstanceService);
  private readonly telemetry = inject(TelemetryService);

  /** Of a storyboard. Its end and the start of what follows are one step. */
  completeScene(sceneId: string): Promise<SceneCompletion> {
    return this.story.inTurn(async () => {
      const scene = await this.story.scene(sceneId);
      // An unknown scene changes nothing and is answered as an end.
      if (!scene) return { followingScenes: [], end: true };
      const { info } = scene;
      const storyboard = await this.story.storyboardOf(info);
      // Whoever looks into its chat again ends it once more, and may have decided otherwise since.
      const next = scene.completed && scene.ledTo?.length ? scene.ledTo : await this.openLinks(scene);
      // Keeps the order of the links. Ids without a scene and scenes of other storyboards are
      // passed over, though they stay in `next`.
      const followingScenes: Scene[] = [];
      for (const id of next) {
        const following = await this.story.scene(id);
        if (following?.info.stb === info.stb) followingScenes.push(following);
      }
      // Prepared ahead because the callback of `change` cannot wait. A scene that has begun is
      // skipped, so its answers are kept.
      const starts: SceneStart[] = [];
      for (const following of followingScenes) {
        if (!following.info.started) starts.push(await this.starts.prepare(following, true));
      }
      // One link to the end is enough, even beside others: with `lake_2` and "end" both open, the
      // storyboard is completed while the answer's `end` is false.
      const isLast = !!storyboard && next.includes(END);

      const variables = [
        ...starts.flatMap(start => start.variables),
        ...(isLast ? endMarks(info.stb) : []),
        { key: `scn_${info.i}_cmp`, val: true },
      ];
      await this.story.change(variables, () => {
        // An empty `next` is noted as well, but does not count as a decision above: a scene that
        // led nowhere has its links weighed again at its next end.
        Object.assign(scene, ENDED, { ledTo: next });
        // The storyboard's own list of scene headers is marked too, or it would still show this
        // scene as running.
        for (const listed of storyboard?.scenes ?? []) if (listed.i === info.i) Object.assign(listed, ENDED);
        return [
          sceneKey(info.i),
          ...(storyboard ? [storyboardKey(info.stb)] : []),
          ...starts.flatMap(start => start.change()),
          ...(isLast ? this.endStoryboard(info.stb, storyboard) : []),
        ];
      });

      this.events.publish('updateStoryboardsOverview');
      for (const start of starts) start.announce();
      if (isLast) await this.reportStoryboard(info.stb, storyboard);
      if (!storyboard?.info.ugc) this.events.publish('reputation', { source: 'scene', id: info.i });
      // Also true for an empty list, when no link was open.
      return { followingScenes, end: next.every(id => id === END) };
    });
  }

  /** An echo ends by itself: its feed knows what comes next. */
  completeEcho(echoId: string): Promise<void> {
    return this.story.inTurn(async () => {
      const scene = await this.story.scene(echoId);
      if (!scene) return;
      const { ugc, feed } = scene.info;
      // Has to be read before the change below, after which the echo counts as ended before.
      const isFirst = !(await this.varias.getVariable(`ech_${echoId}_cmp`));

      await this.story.change(await this.feedRuns.marksOfEnd(scene), () => {
        Object.assign(scene, ENDED, { completedAt: Date.now() });
        // The time of the end is kept on the scene alone; the entries in the list get just the two
        // marks.
        for (const entry of this.story.echoes) if (entry.i === echoId) Object.assign(entry, ENDED);
        return [sceneKey(echoId), ECHOES];
      });

      if (ugc && !feed && isFirst) this.telemetry.cugc_complete(echoId);
      // Not awaited, and a failure is dropped: finding the last chats of the feed must neither
      // delay nor undo the end of this echo.
      if (feed && scene.source === 'player') void this.reportFeed(feed, echoId).catch(() => {});
      this.events.publish('reputation', { source: ugc ? 'contestPlay' : 'scene', id: echoId });
      if (this.instance.feed) this.telemetry.verify(`feed_scene_complete_${echoId}`, true);
      this.telemetry.logEvent('echo_complete', { echo: echoId });
      this.telemetry.logEvent(`echo_complete_${echoId}`, { echo: echoId });
    });
  }

  completeStoryboard(storyboardId: string): Promise<void> {
    return this.story.inTurn(async () => {
      const storyboard = await this.story.storyboard(storyboardId);
      // Works without a record of the storyboard, too: the variables and the registry entry are
      // marked all the same.
      await this.story.change(endMarks(storyboardId), () => this.endStoryboard(storyboardId, storyboard));
      await this.reportStoryboard(storyboardId, storyboard);
    });
  }

  /** Where a scene leads, in the order of its links. */
  private async openLinks(scene: Scene): Promise<string[]> {
    // Two links to one scene must not start it twice. A set keeps the place of the first: links to
    // a, b and a again give a, b.
    const next = new Set<string>();
    for (const { conds, n } of scene.info.n ?? []) {
      if (await this.variables.holds(scene, conds)) next.add(n);
    }
    return [...next];
  }

  /**
   * Called inside the callback of `change`, so it must stay synchronous and name the keys of all
   * it alters. Without a record, that is the registry alone.
   */
  private endStoryboard(storyboardId: string, storyboard: Storyboard | null): string[] {
    for (const entry of this.story.storyboards) if (entry.i === storyboardId) Object.assign(entry, ENDED);
    if (!storyboard) return [STORYBOARDS];
    Object.assign(storyboard.info, ENDED);
    return [STORYBOARDS, storyboardKey(storyboardId)];
  }

  /** A story by players ends with its last chat. */
  private async reportFeed(feedId: string, echoId: string): Promise<void> {
    if ((await this.finished.lastChats(feedId, true)).includes(echoId)) this.telemetry.cugcOnce('complete', feedId);
  }

  private async reportStoryboard(id: string, storyboard: Storyboard | null): Promise<void> {
    if (storyboard?.info.ugc) this.telemetry.cugc_complete(id);
    this.events.publish('updateStoryboardsOverview');
    this.telemetry.setUserProperty(`episode_${id}`, 'true');
    // Stories by players stop here: the reputation and the episode events below are for the
    // others.
    if (isCommunity(storyboard)) return;
    const day = await this.varias.getVariable('usr_day');
    this.events.publish('reputation', { source: 'episode', id });
    this.telemetry.logEvent('episode_complete', { ep: id, day });
    this.telemetry.logEvent(`episode_complete_${id}`, { ep: id, day });
    // An unset variable counts as not mature, so the additional event is logged then as well.
    if (!(await this.varias.getVariable('usr_mature'))) this.telemetry.logEvent(`72h_episode_complete_${id}`);
  }
}

/**
 * The started mark is set too, as a storyboard can be completed without having been begun. For
 * community episodes it is also what makes a later request ask before restarting.
 */
function endMarks(storyboardId: string): VarAssignment[] {
  return [
    { key: `${storyboardId}_std`, val: true },
    { key: `${storyboardId}_rnn`, val: false },
    { key: `${storyboardId}_cmp`, val: true },
  ];
}

/** Older records carry the mark outside their header. */
function isCommunity(storyboard: Storyboard | null): boolean {
  // The marks are looked for on the storyboard itself as well as in its header. A missing
  // storyboard becomes an empty object and counts as not by players.
  const { ugc, cugc } = (storyboard ?? {}) as Partial<Pick<StoryboardInfo, 'ugc'>> & { cugc?: boolean };
  return !!(storyboard?.info.ugc || ugc || cugc);
}
