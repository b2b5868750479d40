/** Puts lines into the chat: at their time if it is open, otherwise in the background once they are overdue. */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { NotificationsService } from '../alerts/notifications';
import { HifiService, isMusicChannel } from '../audio/hifi';
import { EventsService } from '../shell/events';
import { TelemetryService } from '../shell/telemetry';
import { ChatLists } from './chat-lists';
import { StoryEffects } from './effects';
import { nextNumber, say } from './played-messages';
import { ScenePlans } from './scene-plans';
import { SceneVariables } from './scene-variables';
import { isOfStoryboard, SCENE_WRITE_AFTER_MS, sceneKey, Story } from './story';
import { Message, Scene } from './story-format';
import { VariasService } from './varias';

/** The open chat comes first. */
const OVERDUE_AFTER_MS = 3_000;

@Injectable({ providedIn: 'root' })
export class Delivery {
  private readonly story = inject(Story);
  private readonly plans = inject(ScenePlans);
  private readonly lists = inject(ChatLists);
  private readonly effects = inject(StoryEffects);
  private readonly variables = inject(SceneVariables);
  private readonly varias = inject(VariasService);
  private readonly notifications = inject(NotificationsService);
  private readonly hifi = inject(HifiService);
  private readonly events = inject(EventsService);
  private readonly telemetry = inject(TelemetryService);
  private readonly errors = inject(ErrorHandler);
  private isWorking = false;

  /** Answers the line, or nothing when it has been said or there is no such line. */
  receive(sceneId: string, messageId: string, at: number, read = false): Promise<Message | undefined> {
    return this.story.inTurn(async () => {
      const scene = await this.story.scene(sceneId);
      const message = scene?.messages.find(({ i, sent }) => i === messageId && !sent);
      if (scene && message) await this.deliver(scene, message, at, read);
      else await this.drop(sceneId, messageId);
      return message;
    });
  }

  /** The player follows a link, which may set variables. */
  async openLink(sceneId: string, messageId: string): Promise<void> {
    const scene = await this.story.scene(sceneId);
    const link = scene?.messages.find(({ i, lnk }) => i === messageId && lnk);
    if (scene && link) await this.story.change(this.variables.openedWith(scene, link), () => []);
  }

  /** Takes a line out of the queue. */
  forget(sceneId: string, messageId: string): Promise<void> {
    return this.story.inTurn(() => this.drop(sceneId, messageId));
  }

  async markRead(sceneId: string, ids: readonly string[]): Promise<void> {
    const scene = await this.story.scene(sceneId);
    const unread = scene?.messages.filter(({ i, read }) => !read && ids.includes(i));
    if (!scene || !unread?.length) return;
    for (const message of unread) message.read = true;
    this.story.records.writeLater(sceneKey(sceneId), SCENE_WRITE_AFTER_MS);
    if (isOfStoryboard(scene.info)) this.events.publish('updateStoryboardsOverview');
  }

  /** Delivers what nobody has shown in time, in its order. */
  async deliverOverdue(): Promise<void> {
    if (this.isWorking) return;
    this.isWorking = true;
    for (const line of this.story.queue.dueBefore(Date.now() - OVERDUE_AFTER_MS)) {
      const { sceneId, i, at } = line;
      // Its scene may have been started again meanwhile.
      if (this.story.queue.get(sceneId, i) !== line) continue;
      await this.receive(sceneId, i, at).catch(error => this.errors.handleError(error));
    }
    this.isWorking = false;
  }

  private async deliver(scene: Scene, message: Message, at: number, read: boolean): Promise<void> {
    const { info } = scene;
    const line = this.story.queue.get(info.i, message.i);
    const tickets = await this.varias.getCount('sys_tickets');
    const note = await this.lists.note(scene, message, false);
    const effects = await this.effects.of(scene, message);
    const variables = this.variables.setBy(scene, message);
    const ended = await this.plans.endsBehind(scene, message, await this.varias.foresee(variables));

    await this.story.change(variables, () => {
      say(message, at, read, tickets);
      message.nr = nextNumber(scene.messages);
      message.since = line?.since;
      if (ended) message.ended = true;
      const before = scene.messages.find(({ i }) => i === line?.from);
      if (before) before.passed = true;
      if (line) this.story.dropWaiting([line]);
      return [sceneKey(info.i), ...note.change(), ...effects.change()];
    });

    if (!read) void this.notifications.toast(scene, message);
    if (message.song && isMusicChannel(message.songCh) && message.songCh === info.mu) {
      void this.hifi.ambient_setChoice(message.snipId!, message.songCh);
      void this.hifi.ambient_switch(message.snipId!);
    }
    note.announce();
    effects.announce();
    this.telemetry.logEvent('message_received', { message });
  }

  private async drop(sceneId: string, messageId: string): Promise<void> {
    const line = this.story.queue.get(sceneId, messageId);
    if (line) await this.story.change([], () => this.story.dropWaiting([line]));
  }
}
