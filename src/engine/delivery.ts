/** Puts lines into the chat: at their time if it is open, otherwise in the background once they are overdue. */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { HifiService, isMusicChannel } from '../sound/hifi';
import { EventsService } from '../platform/events';
import { TelemetryService } from '../shell/telemetry';
import { ChatLists } from './chat-lists';
import { LastingEffects, StoryEffects } from './effects';
import { FeedRuns } from './feed-runs';
import { nextNumber, say } from './played-messages';
import { ScenePlans } from './scene-plans';
import { SceneVariables } from './scene-variables';
import { isOfStoryboard, SCENE_WRITE_AFTER_MS, sceneKey, Story } from './story';
import { Message, Scene, VarAssignment } from './story-format';
import { countOf } from '../shell/variables/variable-values';
import { VariablesAhead, VariasService } from '../shell/variables/varias';

interface Arrival {
  scene: Scene;
  message: Message;
  at: number;
  read: boolean;
}

/** An arrival with all that it will change. */
interface Step extends Arrival {
  /** The balance that the line may tell. */
  tickets: number;
  variables: readonly VarAssignment[];
  ended: boolean;
  effects: LastingEffects;
}

/** The open chat comes first. */
const OVERDUE_AFTER_MS = 3_000;

@Injectable({ providedIn: 'root' })
export class Delivery {
  private readonly story = inject(Story);
  private readonly plans = inject(ScenePlans);
  private readonly lists = inject(ChatLists);
  private readonly effects = inject(StoryEffects);
  private readonly variables = inject(SceneVariables);
  private readonly feedRuns = inject(FeedRuns);
  private readonly varias = inject(VariasService);
  private readonly hifi = inject(HifiService);
  private readonly events = inject(EventsService);
  private readonly telemetry = inject(TelemetryService);
  private readonly errors = inject(ErrorHandler);
  private isWorking = false;
  private lastLook = Infinity;

  /** Answers the line, or nothing when it has been said or there is no such line. */
  receive(sceneId: string, messageId: string, at: number, read = false): Promise<Message | undefined> {
    return this.story.inTurn(async () => {
      const arrival = await this.arrivalOf(sceneId, messageId, at, read);
      if (arrival) await this.deliver([arrival]);
      else await this.drop(sceneId, messageId);
      return arrival?.message;
    });
  }

  /** The player follows a link, which may set variables. */
  async openLink(sceneId: string, messageId: string): Promise<void> {
    const scene = await this.story.scene(sceneId);
    const link = scene?.messages.find(({ i, lnk }) => i === messageId && lnk);
    if (!scene || !link) return;
    await this.story.change(this.variables.openedWith(scene, link), () => {
      link.opened = [...(link.opened ?? []), Date.now()];
      return [sceneKey(sceneId)];
    });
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

  /** Delivers what nobody has shown in time, in its order. What is due together is stored together. */
  async deliverOverdue(): Promise<void> {
    const now = Date.now();
    // At first nobody knows what the clock said when the app ended.
    if (now < this.lastLook) void this.heedClock();
    this.lastLook = now;
    const overdue = () => this.story.queue.dueBefore(Date.now() - OVERDUE_AFTER_MS);
    if (this.isWorking || !overdue().length) return;
    this.isWorking = true;
    await this.story
      .inTurn(async () => {
        const arrivals: Arrival[] = [];
        for (const { sceneId, i, at } of overdue()) {
          const arrival = await this.arrivalOf(sceneId, i, at, false);
          if (arrival) arrivals.push(arrival);
          else await this.drop(sceneId, i);
        }
        await this.deliver(arrivals).catch(error => {
          // What has been said is not said again, whatever went wrong behind it.
          if (arrivals.some(({ message }) => message.sent)) throw error;
          return this.deliverEach(arrivals);
        });
      })
      .catch(error => this.errors.handleError(error));
    this.isWorking = false;
  }

  private heedClock(): Promise<void> {
    return this.story.inTurn(() => this.story.change([], () => this.story.queue.heedClock(Date.now())));
  }

  /** A line that cannot be said holds up no other. */
  private async deliverEach(arrivals: readonly Arrival[]): Promise<void> {
    for (const arrival of arrivals) await this.deliver([arrival]).catch(error => this.errors.handleError(error));
  }

  private async arrivalOf(sceneId: string, messageId: string, at: number, read: boolean): Promise<Arrival | null> {
    const scene = await this.story.scene(sceneId);
    const message = scene?.messages.find(({ i, sent }) => i === messageId && !sent);
    return scene && message ? { scene, message, at, read } : null;
  }

  /** Each line finds what the ones before it have changed, and all of them are one step. */
  private async deliver(arrivals: readonly Arrival[]): Promise<void> {
    const steps: Step[] = [];
    let ahead: VariablesAhead = new Map();
    for (const arrival of arrivals) {
      const { scene, message } = arrival;
      const tickets = countOf(ahead.get('sys_tickets') ?? (await this.varias.getVariable('sys_tickets')));
      const variables = this.variables.setBy(scene, message, await this.feedRuns.isOver(scene));
      ahead = await this.varias.foresee(variables, ahead);
      const saidBefore = steps.filter(step => step.scene === scene).map(step => step.message);
      const ended = await this.plans.endsBehind(scene, message, ahead, saidBefore);
      steps.push({ ...arrival, tickets, variables, ended, effects: await this.effects.of(scene, message) });
    }
    const notes = await Promise.all(
      [...Map.groupBy(arrivals, ({ scene }) => scene)].map(([scene, lines]) => {
        const messages = lines.map(({ message }) => message);
        return this.lists.note(scene, messages, false);
      }),
    );

    const variables = steps.flatMap(step => step.variables);
    await this.story.change(variables, () => [
      ...steps.flatMap(step => this.say(step)),
      ...notes.flatMap(note => note.change()),
    ]);

    for (const step of steps) this.announce(step);
    for (const note of notes) note.announce();
  }

  /** Part of a change: answers what it changed. */
  private say({ scene, message, at, read, tickets, ended, effects }: Step): string[] {
    const { info, messages } = scene;
    const line = this.story.queue.get(info.i, message.i);
    say(message, at, read, tickets);
    message.nr = nextNumber(messages);
    message.since = line?.since;
    if (ended) message.ended = true;
    const before = messages.find(({ i }) => i === line?.from);
    if (before) before.passed = true;
    if (line) this.story.dropWaiting([line]);
    return [sceneKey(info.i), ...effects.change()];
  }

  private announce({ scene, message, read, effects }: Step): void {
    if (!read) this.events.publish('lineArrived', { scene, message });
    if (message.song && isMusicChannel(message.songCh) && message.songCh === scene.info.mu) {
      // The channels belong to all stories.
      if (scene.source === 'official') void this.hifi.ambient_setChoice(message.snipId!, message.songCh);
      void this.hifi.ambient_switch(message.snipId!);
    }
    effects.announce();
    this.telemetry.logEvent('message_received', { message });
  }

  private async drop(sceneId: string, messageId: string): Promise<void> {
    const line = this.story.queue.get(sceneId, messageId);
    if (line) await this.story.change([], () => this.story.dropWaiting([line]));
  }
}
