/** Sets the screen up on a scene, and keeps it true to the engine's records whenever the player comes back to it. */
import { inject, Injectable, signal } from '@angular/core';
import { HifiService } from '../sound/hifi';
import { EngineService } from '../engine/engine';
import { SentAnswer } from '../engine/sent-answer';
import { Scene } from '../engine/story-format';
import { VariasService } from '../shell/variables/varias';
import { DataService } from '../shell/data';
import { InstanceService } from '../shell/instance';
import { ContactLooks } from './contacts/contact-looks';
import { Conversation } from './conversation';
import { Endings } from './endings';
import { History } from './history';
import { speakersOf } from './lines';
import { Planning } from './planning';
import { SceneEnds } from './scene-ends';
import { Scrolling } from './scrolling';
import { ChatSkipping } from './chat-skipping';
import { replayKey } from '../engine/story-variables';

const MUSIC_AFTER_MS = 3_000;

@Injectable()
export class Setup {
  private readonly conversation = inject(Conversation);
  private readonly planning = inject(Planning);
  private readonly history = inject(History);
  private readonly scrolling = inject(Scrolling);
  private readonly endings = inject(Endings);
  private readonly skipping = inject(ChatSkipping);
  private readonly ends = inject(SceneEnds);
  private readonly looks = inject(ContactLooks);
  private readonly sent = inject(SentAnswer);
  private readonly engine = inject(EngineService);
  private readonly varias = inject(VariasService);
  private readonly data = inject(DataService);
  private readonly instance = inject(InstanceService);
  private readonly hifi = inject(HifiService);

  /** There is no such scene on this device. */
  readonly isMissing = signal(false);
  /**
   * The start time of the scene as it was set up. It is kept apart from the scene, so that
   * `loadChat` notices a new start even when the engine hands out the same object.
   */
  private startedAt: number | undefined;
  /** The scene that was asked for last: another one may take longer to read. */
  private wanted = '';
  private timeout_music: ReturnType<typeof setTimeout> | undefined;

  /** Goes on where the screen stands, unless the scene was replaced or started anew meanwhile. */
  async loadChat(sceneId: string): Promise<void> {
    const { scene, loaded, isActive } = this.conversation;
    this.wanted = sceneId;
    // Asked again after each wait: a later `loadChat` changes `wanted`, and the chat may have been
    // left in the meantime. The older call then ends without touching the screen.
    const isWanted = () => this.wanted === sceneId && isActive();
    const found = sceneId ? await this.engine.getCachedScene(sceneId) : null;
    if (!isWanted()) return;
    // An empty `sceneId` counts as missing too, since nothing is looked up for it.
    this.isMissing.set(!found);
    if (found) await this.sent.catchUp();
    if (!isWanted()) return;
    // All of it must hold to go on without a new setup: the last setup was finished, the engine
    // still has the very same object, and that object was not started anew.
    if (found && loaded() && found === scene() && found.info.startedAt === this.startedAt) {
      this.enterScene(found);
      await this.planning.continueEcho();
    } else {
      // These belong to the chat that stood here before. `setup` does not clear them itself,
      // because with `isNext` the earlier scenes have to stay.
      this.conversation.earlierScenes.set([]);
      this.conversation.staleHistory.set([]);
      this.conversation.feedId.set(null);
      if (found) return this.setup(found);
      this.conversation.begin(null);
      loaded.set(false);
    }
  }

  /** `isNext`: the scene before stays above. */
  async setup(scene: Scene, isNext = false): Promise<void> {
    // Read before `begin` puts the new scene in its place, or the scene would be listed above
    // itself.
    const before = this.conversation.scene();
    if (isNext && before) {
      this.conversation.earlierScenes.update(scenes => [...scenes, { scene: before, last: Infinity }]);
    } else this.conversation.loaded.set(false);
    // Marks this setup. When `conversation.run` differs after a wait, another `begin` has taken
    // the screen, and the rest here must not touch it.
    const run = this.conversation.begin(scene);
    if (!isNext) this.scrolling.showNewest();
    this.startedAt = scene.info.startedAt;
    this.endings.reset();
    this.enterScene(scene);
    // Started before the loading so that both run side by side, but awaited after it: `loaded`
    // turns true only when both are through.
    const planned = this.planning.continueEcho();
    await Promise.all([
      this.varias.getVariables(['usr_name', 'usr_gender']),
      this.looks.load([scene.info.sc?.i ?? '', ...speakersOf(scene.messages)], scene),
      this.history.load(),
      this.allowSkipping(scene),
    ]);
    // `loaded` is left to whoever began the newer run.
    if (this.conversation.run !== run) return;
    if (!isNext) this.scrolling.showNewest();
    await planned;
    if (this.conversation.run === run) this.conversation.loaded.set(true);
  }

  /**
   * Drops music that has not started yet; what already plays is not touched. `page_parameter` and
   * `page_sceneId` keep the last scene, only `sceneInView` is reset.
   */
  leave(): void {
    clearTimeout(this.timeout_music);
    this.data.sceneInView = 'none';
  }

  /**
   * Hands the engine the ids of the unread messages, without waiting for it. With nothing unread
   * the call is still made, with an empty list.
   */
  markMessagesRead(): void {
    const { completeChat, sceneId } = this.conversation;
    const unread = completeChat().filter(({ read }) => !read);
    void this.engine.SCN_markMessagesRead(
      sceneId(),
      unread.map(({ i }) => i),
    );
  }

  /**
   * Shared by both ways in: a fresh `setup`, and a return to a scene that still stands there.
   */
  private enterScene({ info }: Scene): void {
    this.ends.release(info.i);
    this.data.sceneInView = this.data.page_parameter = this.data.page_sceneId = info.i;
    // Cleared even when the new scene has no music, or that of the scene before would start in
    // this one. Whoever leaves within three seconds hears no change.
    clearTimeout(this.timeout_music);
    if (info.mu) this.timeout_music = setTimeout(() => void this.hifi.ambient_switch(info.mu), MUSIC_AFTER_MS);
  }

  /** Who reads a story again may skip its waits. */
  private async allowSkipping({ info }: Scene): Promise<void> {
    // Off until the marks are read, so that the permission of the scene before does not carry
    // over.
    this.skipping.skippable.set(false);
    if (!this.instance.feed || !info.feed) return;
    // Both marks must be set: the one for the replayed feed and the one for this scene. For a
    // scene `x` the second is `ech_x_cmp`.
    const marks = await this.varias.getVariables([replayKey(info.feed), `ech_${info.i}_cmp`]);
    // Another scene may have come while the marks were read; its permission is not for this call
    // to decide.
    if (this.conversation.info() === info) this.skipping.skippable.set(marks.every(Boolean));
  }
}
