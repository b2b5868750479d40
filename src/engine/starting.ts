/** Starts scenes. */
import { inject, Injectable } from '@angular/core';
import { EventsService } from '../platform/events';
import { TelemetryService } from '../shell/telemetry';
import { ChatLists } from './chat-lists';
import { lastLineOf } from './last-lines';
import { ContinueResult } from './looking-ahead';
import { OldAnswers } from './old-answers';
import { PENDING } from '../shell/variables/pending';
import { answer, asAuthored, say } from './played-messages';
import { ScenePlans, startPaths, to } from './scene-plans';
import { SceneVariables } from './scene-variables';
import { ECHOES, RunMarks, sceneKey, Story, storyboardKey } from './story';
import { DecisionOption, ECHO, Message, Scene, SceneInfo, Storyboard, VarAssignment } from './story-format';
import { replayKey, runKey } from './story-variables';
import { VariasService } from '../shell/variables/varias';

/** A start that is worked out and not yet made. */
export interface SceneStart {
  variables: readonly VarAssignment[];
  /** Part of a change: answers what it changed. */
  change(): string[];
  announce(): void;
}

export interface HowToStart {
  /** Also when the scene has started before. */
  anew?: boolean;
  /** Its lines come by themselves, unless this is false. */
  queue?: boolean;
}

interface Opening {
  messages: Message[];
  variables: VarAssignment[];
  plan: ContinueResult;
}

@Injectable({ providedIn: 'root' })
export class SceneStarts {
  private readonly story = inject(Story);
  private readonly plans = inject(ScenePlans);
  private readonly lists = inject(ChatLists);
  private readonly variables = inject(SceneVariables);
  private readonly oldAnswers = inject(OldAnswers);
  private readonly varias = inject(VariasService);
  private readonly events = inject(EventsService);
  private readonly telemetry = inject(TelemetryService);

  /** Null for a scene that is not on this device. */
  start(sceneId: string, { anew = false, queue = true }: HowToStart = {}): Promise<Scene | null> {
    return this.story.inTurn(async () => {
      const scene = await this.story.scene(sceneId);
      if (scene && (anew || !scene.info.started)) await this.begin(scene, queue);
      return scene;
    });
  }

  /** Starts a scene that is still to be started. */
  startPending(sceneId: string): Promise<Scene | null> {
    return this.story.inTurn(async () => {
      const isPending = await this.story.records.read(PENDING.scene + sceneId);
      const scene = await this.story.scene(sceneId);
      if (scene && isPending) await this.begin(scene, true);
      return scene;
    });
  }

  /** The scene will play from its start, whatever it went through before. */
  async prepare(scene: Scene, queue: boolean): Promise<SceneStart> {
    const { info } = scene;
    const now = Date.now();
    const { messages, variables, plan } = await this.opening(scene, queue, now);
    const storyboard = await this.story.storyboardOf(info);
    const run = info.feed ? await this.varias.getCount(runKey(info.feed)) : undefined;
    const started = [...(await this.marks(scene, 'std')), { key: `scn_${info.i}_std`, val: true }];

    const change = () => {
      this.story.dropWaiting(this.story.queue.of(info.i));
      scene.messages = messages;
      delete scene.running;
      delete scene.completed;
      delete scene.completedAt;
      const last = messages.findLast(({ sent }) => sent);
      const lastLine = this.lists.remember(info.i, last ? lastLineOf(last, !!last.d, now) : null);
      this.plans.enqueue(scene, plan);
      return [
        sceneKey(info.i),
        lastLine,
        ...this.register(info, storyboard, { started: true, startedAt: now, running: true, touched: now, run }),
        ...this.settle(info.i),
      ];
    };

    const announce = () => {
      if (plan.length) this.plans.announce(scene, plan);
      if (storyboard) this.events.publish('updateStoryboardsOverview');
      this.telemetry.logEvent('start_scene', { id: info.i });
    };

    return { variables: [...variables, ...started], change, announce };
  }

  /** The marks by which feeds know their beats; a feed that is read again has marks of its own. */
  async marks({ info }: Scene, ...names: ('std' | 'cmp')[]): Promise<VarAssignment[]> {
    if (info.stb !== ECHO) return [];
    const replay = info.feed && (await this.varias.getVariable(replayKey(info.feed)));
    const runs = replay ? ['ech', `ech_rpl_${replay}`] : ['ech'];
    return runs.flatMap(run => names.map(name => ({ key: `${run}_${info.i}_${name}`, val: true })));
  }

  private async begin(scene: Scene, queue: boolean): Promise<void> {
    const start = await this.prepare(scene, queue);
    await this.story.change(start.variables, () => start.change());
    start.announce();
  }

  /** Whoever waited for this start has it. */
  private settle(sceneId: string): string[] {
    const pending = [PENDING.scene, PENDING.echo, PENDING.tutoring].map(kind => kind + sceneId);
    for (const key of pending) this.story.records.drop(key);
    return pending;
  }

  private register(info: SceneInfo, storyboard: Storyboard | null, marks: RunMarks): string[] {
    Object.assign(info, marks);
    for (const listed of storyboard?.scenes ?? []) if (listed.i === info.i) Object.assign(listed, marks);
    if (info.stb !== ECHO) return storyboard ? [storyboardKey(info.stb)] : [];
    const entry = this.story.echoes.find(({ i }) => i === info.i);
    if (entry) Object.assign(entry, marks);
    else this.story.echoes.push({ ...info, ...marks });
    return [ECHOES];
  }

  /** The messages as their author wrote them, with those that stand in the chat from the beginning. */
  private async opening(scene: Scene, queue: boolean, now: number): Promise<Opening> {
    const fresh: Scene = { ...scene, messages: scene.messages.map(asAuthored) };
    const variables = scene.info.stb === ECHO ? await this.oldAnswers.ofEcho(scene) : [];
    if (!queue) return { messages: fresh.messages, variables, plan: [] };

    const there = scene.info.pres ? fresh.messages.filter(({ pres }) => pres) : [];
    const last = there.pop();
    const tickets = await this.varias.getCount('sys_tickets');
    there.forEach((message, position) => {
      variables.push(...this.sayAtOnce(scene, message, now + position, tickets));
      message.nr = position + 1;
      // The story goes on from the last one alone, which waits for its time, or as a decision for the player.
      message.passed = !last?.d || message !== there.at(-1);
    });
    const paths = scene.info.pres ? [] : startPaths(fresh, now);
    if (last) {
      const behind = last.d ? there.at(-1) : undefined;
      paths.push({ behind, links: [to(last.i)], base: now + there.length, since: 0 });
    }
    const plan = await this.plans.lookAhead(fresh, [], paths, await this.varias.foresee(variables));
    return { messages: fresh.messages, variables, plan };
  }

  private sayAtOnce(scene: Scene, message: Message, at: number, tickets: number): readonly VarAssignment[] {
    if (!message.d) {
      say(message, at, true, tickets);
      return this.variables.setBy(scene, message);
    }
    const [option] = message.p as DecisionOption[];
    answer(message, option, 0, at);
    return this.variables.chosenWith(scene, option);
  }
}
