/** Puts earlier conversation above a scene that has little of its own. */
import { inject, Injectable } from '@angular/core';
import { EngineService } from '../engine/engine';
import { isOfStoryboard } from '../engine/story';
import { Message, Scene, SceneInfo } from '../engine/story-format';
import { ContactLooks } from './contacts/contact-looks';
import { Conversation } from './conversation';
import { chosenOption, saidLines, speakersOf } from './lines';

/** Own lines and earlier ones together. */
const LINES = 10;
/** A scene with so many lines needs none of the scene before. */
const ENOUGH = 3;

@Injectable()
export class History {
  private readonly engine = inject(EngineService);
  private readonly conversation = inject(Conversation);
  private readonly looks = inject(ContactLooks);

  /** The scene that the feed names as the one before. */
  historySourceSceneId: string | null = null;

  /**
   * A named source wins over borrowing. With 4 lines said it is asked for 6; with 12 the count is
   * -2, and `loadStaleHistory` returns at once. Borrowing happens with 0 to 2 lines said, so it
   * asks for 8 to 10.
   */
  async load(): Promise<void> {
    const said = this.conversation.completeChat().length;
    if (this.historySourceSceneId) await this.loadStaleHistory(LINES - said);
    else if (said < ENOUGH && !this.conversation.earlierScenes().length) {
      await this.borrowMessagesFromPreviousScene(LINES - said);
    }
  }

  async loadStaleHistory(count: number): Promise<void> {
    // `run` is remembered before the first await and compared after the last. If the conversation
    // has moved on to another run meanwhile, the result is dropped instead of landing in the wrong
    // chat.
    const { run, info, sceneId } = this.conversation;
    const id = this.historySourceSceneId;
    const { hck, stt, srv } = info()!;
    if (!id || id === sceneId() || hck || stt || srv || count <= 0) return;
    try {
      const source = await this.engine.getCachedScene(id);
      const copies = source ? copiesOf(source, count) : [];
      await this.looks.load(speakersOf(copies));
      if (this.conversation.run === run) this.conversation.staleHistory.set(copies);
    } catch (error) {
      console.error('[Chat] Could not load stale conversation history:', error);
    }
  }

  async borrowMessagesFromPreviousScene(count: number): Promise<void> {
    const { run, info } = this.conversation;
    const own = info()!;
    // A scene outside a storyboard has no neighbours to search, so nothing is borrowed.
    const storyboard = isOfStoryboard(own) ? await this.engine.getCachedStoryboard(own.stb) : null;
    const before = previousOf(own, storyboard?.scenes ?? []);
    const scene = before && (await this.engine.getCachedScene(before.i));
    if (!scene) return;
    await this.looks.load(speakersOf(scene.messages));
    // Passes the whole scene with the number of lines to show, where the named source is copied
    // line by line.
    if (this.conversation.run === run) this.conversation.earlierScenes.set([{ scene, last: count }]);
  }
}

/** The scene with the same contact that was read last before this one. */
function previousOf(own: SceneInfo, scenes: readonly SceneInfo[]): SceneInfo | undefined {
  // A missing `touched` counts as 0, which rules a scene out; if this scene's own is missing, none
  // qualifies. Two scenes that both lack a contact count as having the same one.
  const earlier = scenes.filter(
    ({ i, sc, completed, touched = 0 }) =>
      i !== own.i && sc?.i === own.sc?.i && completed && touched > 0 && touched < (own.touched ?? 0),
  );
  // Sorts the array that `filter` has just made, so the storyboard keeps its order. Without a
  // match the result is undefined.
  return earlier.sort((one, other) => other.touched! - one.touched!)[0];
}

/** Copies take no taps and lead nowhere. */
function copiesOf({ info, messages }: Scene, count: number): Message[] {
  // Filtered before the cut, so that vanished lines and open decisions do not use up the count.
  const said = saidLines(messages).filter(({ e_va, d, used }) => !e_va && (!d || used));
  return said.slice(-count).map((message, position) => {
    // The clone keeps changes to a copy away from the source scene. Leaving out `n` and `eff` is
    // what makes the copy lead nowhere.
    const { n: _next, eff: _effects, ...copy } = structuredClone(message);
    const option = message.d && chosenOption(message);
    // A decision keeps just the chosen option and is marked as made. The new id holds scene, line
    // and position, so line `d1` of `tale` at position 2 becomes `history_tale_d1_2` and cannot be
    // mistaken for the original.
    return {
      ...copy,
      ...(option && { p: [option], choice: true, choiceMade: true }),
      i: `history_${info.i}_${message.i}_${position}`,
      scn: '',
      staleHistory: true,
    };
  });
}
