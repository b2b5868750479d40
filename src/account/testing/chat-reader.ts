/** Reads stories on phones that lie side by side, as their screens let players do it, but without waiting for anybody. */
import { sceneIdOf } from '../../engine/beat-lookups';
import { EngineService } from '../../engine/engine';
import { FeedService } from '../../engine/feed';
import { isEnd } from '../../engine/looking-ahead';
import { Rereading } from '../../engine/read-again';
import { DecisionOption } from '../../engine/story-format';
import { progressKey, reachedKey, replayKey } from '../../engine/story-variables';
import { NavigationService } from '../../shell/navigation';
import { Phone } from './phone';

/** Answers the place of the option that is taken, or nothing to leave the chat there. */
export type Choosing = (options: readonly DecisionOption[]) => number | undefined;

/** Takes what sets this variable, wherever it is offered, and else what comes first. */
export const decides =
  (...wanted: string[]): Choosing =>
  options =>
    Math.max(
      0,
      options.findIndex(({ vars = [] }) => vars.some(({ key, val }) => wanted.includes(key) && val === 'true')),
    );

export const leaves: Choosing = () => undefined;

export class ChatReader {
  private readonly phone: Phone;

  constructor(phone: Phone) {
    this.phone = phone;
  }

  get engine(): EngineService {
    // Nobody looks at a screen.
    Object.assign(this.phone.get(NavigationService), { openChat: async () => {}, navigateRoot: () => {} });
    return this.phone.get(EngineService);
  }

  get feeds(): FeedService {
    // It comes up with the app.
    this.phone.get(EngineService);
    return this.phone.get(FeedService);
  }

  /** The chats that the feed offers next. */
  async offered(feedId: string): Promise<string[]> {
    const { feeds } = this;
    await feeds.getFeed(feedId);
    return feeds.feeds[feedId].feed.filter(({ show, upcoming }) => show && upcoming).map(({ scn }) => scn!);
  }

  /** Opens a chat from the feed's list and reads on. Answers what the player has said in it. */
  async read(feedId: string, sceneId: string, choose: Choosing): Promise<string[]> {
    const { feeds } = this;
    await feeds.getFeed(feedId);
    const beatOf = () => feeds.feeds[feedId].feed.find(({ scn }) => scn === sceneId);
    while (!beatOf()) await feeds.loadMoreBefore(feedId);
    const beat = beatOf()!;
    const isOpen = await this.engine.openEcho({ feedId, projectId: beat.prj!, sceneId, showLoading: false });
    if (!isOpen) return [];
    await feeds.updateProgress(feedId, beat.prog);
    const id = sceneIdOf(beat, feedId, feeds.isCugcFeed(feedId));
    if (await this.readOn(id, choose)) await feeds.sceneDone(feedId, id);
    return this.answersIn(id);
  }

  /** The story is begun anew, as its list offers. */
  async beginAnew(feedId: string): Promise<void> {
    await this.phone.get(Rereading)['beginAnew'](feedId);
    await this.phone.start();
  }

  /** The player begins to read the story once more from its start. */
  async readOnceMore(feedId: string): Promise<void> {
    const progress = await this.feeds.getProgress(feedId);
    await this.phone.varias.writeTogether([
      { key: progressKey(feedId), val: 0 },
      { key: reachedKey(feedId), val: progress },
      { key: replayKey(feedId), val: Date.now() },
    ]);
  }

  /** "Restart" in the header of a feed's chat. */
  async restart(feedId: string, sceneId: string, choose: Choosing): Promise<void> {
    const isOpen = this.feeds.isCugcFeed(feedId)
      ? await this.engine.openCommunityEcho({ feedId, sceneId: sceneId.replace(`${feedId}_`, '') })
      : await this.engine.replayEcho({ projectId: feedId, sceneId });
    if (isOpen && (await this.readOn(sceneId, choose))) await this.feeds.sceneDone(feedId, sceneId);
  }

  /** Reads on in a chat that has begun. Answers whether it has come to its end. */
  async readOn(sceneId: string, choose: Choosing): Promise<boolean> {
    const { engine } = this;
    const scene = (await engine.getCachedScene(sceneId))!;
    for (;;) {
      const plan = await engine.SCN_continue(scene);
      const next = plan.toSorted((one, other) => one.at - other.at).find(entry => isEnd(entry) || !entry.sent);
      if (!next) return false;
      if (isEnd(next)) {
        if (scene.info.stb === 'echo') await engine.ECH_complete(sceneId);
        else await engine.SCN_complete(sceneId);
        return true;
      }
      if (next.d) {
        const options = await engine.VAR_checkPossibles(next.p as DecisionOption[], scene.info.stb, sceneId);
        const chosen = choose(options);
        if (chosen === undefined) return false;
        await engine.MSG_send(sceneId, next.i, options[chosen], options[chosen].posI!);
      } else {
        await engine.MSG_receive(sceneId, next.i, Date.now(), true);
      }
    }
  }

  private async answersIn(sceneId: string): Promise<string[]> {
    const { messages } = (await this.engine.getCachedScene(sceneId))!;
    return messages.filter(({ used }) => used).map(({ t }) => t!);
  }
}
