/** Plays the story of a run: makes this run's own copy of it, and knows whose turn it is. */
import { inject, Injectable } from '@angular/core';
import { Sharing } from '../../kit/sharing';
import { Auth } from '../../platform/auth';
import { Documents } from '../../platform/documents';
import { isEnd } from '../looking-ahead';
import { PublishedStoryboards } from '../published-storyboards';
import { ScenePlans } from '../scene-plans';
import { SceneVariables } from '../scene-variables';
import { SceneStarts } from '../starting';
import { Story } from '../story';
import { Branch, Scene, StoryboardInfo } from '../story-format';
import { StoryboardCopies } from '../storyboard-copies';
import { personalize } from './personalize';
import { CoopRun, isForeign } from './run';
import { CoopRuns } from './runs';
import { RunSeats } from './run-seats';

export type CoopStatus = 'left' | 'open' | 'playing' | 'waiting' | 'done' | 'foreign';

const ENGLISH_EPISODES = 'episodes_EN';

@Injectable({ providedIn: 'root' })
export class RunStories {
  private readonly story = inject(Story);
  private readonly runs = inject(CoopRuns);
  private readonly published = inject(PublishedStoryboards);
  private readonly documents = inject(Documents);
  private readonly auth = inject(Auth);
  private readonly copies = inject(StoryboardCopies);
  private readonly starts = inject(SceneStarts);
  private readonly plans = inject(ScenePlans);
  private readonly variables = inject(SceneVariables);
  private readonly seats = inject(RunSeats);
  /** Who starts a run that is about to start gets the same scene. */
  private readonly starting = new Sharing();

  /** Answers the scene to open, or null when the story could not be read. */
  async start(run: CoopRun): Promise<string | null> {
    await this.runs.ready;
    // Once begun, a run is not built again; this may still be null if its storyboard has no scene
    // to offer.
    if (run.started) return this.currentSceneId(run);
    return this.starting.run(run.run, async () => {
      // The app may have ended on the way.
      const first = (await this.currentSceneId(run)) ?? (await this.build(run));
      // `started` stays false, so the next call tries again.
      if (!first) return null;
      await this.starts.startPending(first);
      // Set only after the copy is there and its first scene has begun. If the app ends before
      // this is stored, the next start finds the copy through `currentSceneId` and goes on from
      // it.
      run.started = true;
      await this.runs.store();
      return first;
    });
  }

  leave(run: CoopRun): Promise<void> {
    return this.seats.leave(run);
  }

  async currentSceneId({ stb }: CoopRun): Promise<string | null> {
    const scenes = (await this.story.storyboard(stb))?.scenes ?? [];
    const started = scenes.filter(scene => scene.started);
    const latest = started.toSorted((one, other) => (other.touched ?? 0) - (one.touched ?? 0)).at(0);
    // The last running scene in the storyboard's order wins, then the started one touched latest,
    // then the last one marked `s`. With two finished scenes touched at 5 and 9, the one at 9 is
    // taken.
    const current = started.findLast(({ running }) => running) ?? latest ?? scenes.findLast(({ s }) => s);
    return current?.i ?? null;
  }

  /**
   * The order of the checks decides: a partner who left outweighs a finished story, and a finished
   * story outweighs a foreign account or an empty seat. A run not yet started has no storyboard
   * here, so it can be at most "playing".
   */
  async status(run: CoopRun): Promise<CoopStatus> {
    if (run.partnerLeft) return 'left';
    const storyboard = run.started ? await this.story.storyboard(run.stb) : null;
    if (storyboard?.info.completed) return 'done';
    if (isForeign(run, this.auth.user())) return 'foreign';
    if (!run.partner) return 'open';
    if (!storyboard) return 'playing';
    for (const { i, started, running } of storyboard.scenes ?? []) {
      // One waiting scene is enough, even if others could go on.
      if (started && running && (await this.sceneWaits(i))) return 'waiting';
    }
    return 'playing';
  }

  /** Nothing comes by itself, nothing is asked, and the partner has it in hand. */
  async sceneWaits(sceneId: string): Promise<boolean> {
    const scene = await this.story.scene(sceneId);
    const waiting = this.story.queue.of(sceneId);
    // A scene without messages has not got as far as waiting, and a message in the queue will
    // still come by itself.
    if (!scene?.messages.length || waiting.length) return false;
    // Sent but not passed: the places from which the scene can go on.
    const open = scene.messages.filter(({ sent, passed }) => sent && !passed);
    for (const { n = [] } of open) {
      // The first open message that waits for the partner settles it. The scene waits only if the
      // plan holds no unsent message besides ends, as such a message would still give the player
      // something to read or answer.
      if (!(await this.waitsForPartner(scene, n))) continue;
      const plan = await this.plans.lookAhead(scene, waiting);
      return !plan.some(entry => !isEnd(entry) && !entry.sent);
    }
    return false;
  }

  async waitsForPartner({ info }: Scene, links: readonly Branch[]): Promise<boolean> {
    if (!this.variables.awaitPartner(info.stb, links)) return false;
    // A single link whose conditions hold is a way on. In the tiny story for tests, "dark" waits
    // until `co_lamp` is true or "out".
    for (const { conds } of links) if (await this.variables.holds(info.stb, conds)) return false;
    return true;
  }

  private async build(run: CoopRun): Promise<string | null> {
    const { base, story, role, stb } = run;
    const header = await this.headerOf(base);
    const scenes = await this.published.scenes(base).catch(() => []);
    // Without a header or scenes nothing is put down, so no half copy is left; failed reads count
    // as empty.
    if (!header || !scenes.length) return null;
    // The copy goes under the run's own id instead of the published one, and `coop` records which
    // run it belongs to.
    const info = { ...header, i: stb, coop: { run: run.run, story, role } };
    const own = scenes.map(scene => personalize(run, scene));
    return this.copies.put(info, own, 'official', true);
  }

  /**
   * Looks among the published storyboards first, then directly in the English episodes. A failed
   * read counts as not found.
   */
  private async headerOf(base: string): Promise<StoryboardInfo | null> {
    const header = await this.published.header(base).catch(() => null);
    return header ?? this.documents.get<StoryboardInfo>([ENGLISH_EPISODES, base]).catch(() => null);
  }
}
