/**
 * Ends the scenes that have said their last line and whose end the app has not lived to see. Nobody else would until the
 * player looks into their chats, where nothing new awaits them.
 */
import { inject, Injectable } from '@angular/core';
import { later } from '../platform/later';
import { VariasService } from '../shell/variables/varias';
import { Completion } from './completion';
import { FeedService } from './feed';
import { isOfRun } from './feed-run';
import { isEnd } from './looking-ahead';
import { ScenePlans } from './scene-plans';
import { EchoRegistryEntry, Story } from './story';
import { ECHO } from './story-format';
import { runKey } from './story-variables';

@Injectable({ providedIn: 'root' })
export class EndedScenes {
  private readonly story = inject(Story);
  private readonly plans = inject(ScenePlans);
  private readonly completion = inject(Completion);
  private readonly varias = inject(VariasService);
  private readonly feeds = later(() => FeedService);

  async complete(): Promise<void> {
    await this.story.ready;
    for (const id of await this.runningScenes()) if (await this.hasEnded(id)) await this.end(id);
  }

  private async runningScenes(): Promise<string[]> {
    const running: string[] = [];
    for (const echo of this.story.echoes) if (echo.running && (await this.isOfThisRun(echo))) running.push(echo.i);
    for (const { i } of this.story.storyboards.filter(storyboard => storyboard.running)) {
      const { scenes = [] } = (await this.story.storyboard(i)) ?? {};
      running.push(...scenes.filter(scene => scene.started && scene.running).map(scene => scene.i));
    }
    return running;
  }

  /** What the player left open before they began the feed anew stays as it is. */
  private async isOfThisRun(echo: EchoRegistryEntry): Promise<boolean> {
    return !echo.feed || isOfRun(echo, await this.varias.getCount(runKey(echo.feed)));
  }

  /** Nothing more comes by itself, and nothing is asked. */
  private hasEnded(sceneId: string): Promise<boolean> {
    return this.story.inTurn(async () => {
      const scene = await this.story.scene(sceneId);
      const plan = scene ? await this.plans.lookAhead(scene, this.story.queue.of(sceneId)) : [];
      return plan.some(isEnd) && plan.every(entry => isEnd(entry) || (entry.sent && !entry.d));
    });
  }

  private async end(sceneId: string): Promise<void> {
    const { stb, feed } = (await this.story.scene(sceneId))!.info;
    if (stb !== ECHO) await this.completion.completeScene(sceneId);
    else await this.completion.completeEcho(sceneId);
    if (feed) await this.feeds().sceneDone(feed, sceneId);
  }
}
