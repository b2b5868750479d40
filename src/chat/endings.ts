/** Ends the scene on the screen: shows which ending was reached, goes on with the next scene, or leads to the next chat. */
import { inject, Injectable, signal } from '@angular/core';
import { EngineService } from '../engine/engine';
import { ECHO, Message, Scene, SceneInfo } from '../engine/story-format';
import { VariasService } from '../shell/variables/varias';
import { LocalizationService } from '../localization/localization';
import { dueEnd, SceneEnd } from './ahead';
import { Conversation } from './conversation';
import { ECHO_ENDS_AFTER_MS, SceneEnds } from './scene-ends';
import { Scrolling } from './scrolling';

/** What the player has seen of a scene's endings. */
export interface EndingsReached {
  /** The one just reached is the right one. */
  matchingEnd: boolean;
  recap: string;
  numberOfEnds: number;
  numberOfEndsReached: number;
}

const NEXT_SCENE_AFTER_MS = 1_000;
const NEXT_SCENE_AFTER_SKIP_MS = 100;

@Injectable()
export class Endings {
  private readonly conversation = inject(Conversation);
  private readonly scrolling = inject(Scrolling);
  private readonly engine = inject(EngineService);
  private readonly ends = inject(SceneEnds);
  private readonly varias = inject(VariasService);
  private readonly texts = inject(LocalizationService).texts;

  /** When a scene ends, the next one of the same contact opens in its place. */
  progNext = false;
  /** The next scene, and when it takes its place. */
  private next: { scene: Scene; at: number } | null = null;
  /** The scene with which somebody else goes on in a chat of their own, once the player has read this one. */
  readonly nextChat = signal<string | null>(null);

  readonly endReached = signal(false);
  readonly reached = signal<EndingsReached | null>(null);
  readonly endsInfo = signal('');
  readonly hideEndings = signal(false);
  readonly isSample = signal(false);

  reset(): void {
    this.next = null;
    this.nextChat.set(null);
    this.endReached.set(false);
    this.reached.set(null);
    this.endsInfo.set('');
    this.hideEndings.set(false);
    this.isSample.set(false);
  }

  /** Ends the scene once nothing can come any more. */
  async willProcessEnd(now: number): Promise<void> {
    const scene = this.conversation.scene()!;
    const isEcho = scene.info.stb === ECHO;
    const { ahead, isCompleted } = this.conversation;
    // What was over before leads on at once.
    const end = dueEnd(ahead(), !isEcho && isCompleted() ? Infinity : now);
    if (!end || (isEcho && !end.isSkipped && end.at + ECHO_ENDS_AFTER_MS > now)) return;
    ahead.update(coming => ({ ...coming, end: null }));
    await this.doProcessEnd(scene, end);
  }

  /** The scene that is to be set up now. */
  takeNext(now: number): Scene | null {
    if (!this.next || this.next.at > now) return null;
    const { scene } = this.next;
    this.next = null;
    return scene;
  }

  private async doProcessEnd(scene: Scene, { isSkipped }: SceneEnd): Promise<void> {
    const { run } = this.conversation;
    const following = await this.ends.complete(scene, this.conversation.feedId());
    if (this.conversation.run !== run) return;
    if (scene.info.stb !== ECHO) await this.goOn(scene, following, !!isSkipped);
    // After a skip the endings are told when the chat is opened again.
    else if (!isSkipped) await this.showEndings(scene);
  }

  private async goOn({ info }: Scene, following: readonly Scene[], isSkipped: boolean): Promise<void> {
    const next = following.findLast(({ info: { sc } }) => sc?.i === info.sc?.i);
    // No screen lists the chats of players' stories: each leads to the next one, whoever speaks there.
    if (!next && info.ugc) this.nextChat.set(following.at(-1)?.info.i ?? null);
    const isOpening = this.progNext || isSkipped || info.ugc;
    const scene = next && isOpening ? await this.engine.getCachedScene(next.info.i) : null;
    if (scene) this.next = { scene, at: Date.now() + (isSkipped ? NEXT_SCENE_AFTER_SKIP_MS : NEXT_SCENE_AFTER_MS) };
  }

  /** Beats of a feed and stories of players have none. */
  private async showEndings({ info }: Scene): Promise<void> {
    const { run, feedId, completeChat } = this.conversation;
    if (info.ugc || feedId() || !info.e || !info.r) return;
    const keys = info.e.map(({ i }) => `end_${i}`);
    const seen = await this.varias.getVariables(keys);
    if (this.conversation.run !== run) return;
    const reached = endingsReached(info, completeChat().at(-1), new Set(keys.filter((_, index) => seen[index])));
    this.reached.set(reached);
    this.endsInfo.set(this.tell(reached));
    this.hideEndings.set(info.i === 'perinsInterview');
    this.isSample.set(info.i.startsWith('smp_'));
    this.endReached.set(true);
    this.scrolling.scrollToBottom();
  }

  /** Empty once every ending was played. */
  private tell({ numberOfEnds, numberOfEndsReached, matchingEnd }: EndingsReached): string {
    if (numberOfEndsReached >= numberOfEnds) return '';
    const { chat_ends_1, chat_ends_2, chat_ends_3, chat_ends_4, chat_ends_5 } = this.texts;
    const played = `${chat_ends_1}${numberOfEndsReached}/${numberOfEnds}${chat_ends_2}`;
    return played + chat_ends_3 + (matchingEnd ? '' : chat_ends_4) + chat_ends_5;
  }
}

/** `seen`: the variables of the endings that were reached before. */
function endingsReached(
  { e = [], r = [] }: SceneInfo,
  lastLine: Message | undefined,
  seen: ReadonlySet<string>,
): EndingsReached {
  const reached = e.find(({ i }) => i === lastLine?.enn);
  return {
    matchingEnd: !!reached?.mte,
    recap: r.findLast(({ v }) => v === reached?.i)?.t ?? '',
    numberOfEnds: e.length,
    numberOfEndsReached: e.filter(ending => ending === reached || seen.has(`end_${ending.i}`)).length,
  };
}
