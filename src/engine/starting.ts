/** Starts scenes. */
import { inject, Injectable } from '@angular/core';
import { EventsService } from '../platform/events';
import { TelemetryService } from '../shell/telemetry';
import { ChatLists } from './chat-lists';
import { lastLineOf } from './last-lines';
import { FeedRuns, KnownStart } from './feed-runs';
import { ContinueResult } from './looking-ahead';
import { OldAnswers } from './old-answers';
import { PENDING } from '../shell/variables/pending';
import { answer, asAuthored, rewrite, say } from './played-messages';
import { ScenePlans, startPaths, to } from './scene-plans';
import { isSetBack, SceneVariables } from './scene-variables';
import { ECHOES, RunMarks, sceneKey, Story, storyboardKey } from './story';
import { DecisionOption, ECHO, Message, Scene, SceneInfo, Storyboard, VarAssignment } from './story-format';
import { writtenName } from './trust';
import { VariasService } from '../shell/variables/varias';

/** A start that is worked out and not yet made. */
export interface SceneStart {
  variables: readonly VarAssignment[];
  /** Part of a change: answers what it changed. */
  change(): string[];
  announce(): void;
}

export interface HowToStart {
  /** Also when the scene has started before: what it has decided is decided anew. */
  anew?: boolean;
  /** Its lines come by themselves, unless this is false. */
  queue?: boolean;
}

interface Opening {
  variables: VarAssignment[];
  /** Only with the first answer. */
  takesBack?: VarAssignment[];
  heard?: Scene['heard'];
  plan: ContinueResult;
}

@Injectable({ providedIn: 'root' })
export class SceneStarts {
  private readonly story = inject(Story);
  private readonly plans = inject(ScenePlans);
  private readonly lists = inject(ChatLists);
  private readonly variables = inject(SceneVariables);
  private readonly feedRuns = inject(FeedRuns);
  private readonly oldAnswers = inject(OldAnswers);
  private readonly varias = inject(VariasService);
  private readonly events = inject(EventsService);
  private readonly telemetry = inject(TelemetryService);

  /** Null for a scene that is not on this device. */
  start(sceneId: string, { anew = false, queue = true }: HowToStart = {}): Promise<Scene | null> {
    return this.story.inTurn(async () => {
      const scene = await this.story.scene(sceneId);
      if (scene && (anew || !scene.info.started)) await this.begin(scene, queue, anew);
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

  /**
   * The scene will play from its start, whatever it went through before. Unless it is begun `anew`, one that was read on
   * another phone is only looked at: it takes nothing back.
   */
  async prepare(scene: Scene, queue: boolean, anew = false): Promise<SceneStart> {
    const { info } = scene;
    const now = Date.now();
    const known = await this.feedRuns.beforeStart(info, anew);
    const { reading, marks } = known;
    const fresh = {
      ...scene,
      info: { ...info, ...reading },
      completed: false,
      messages: scene.messages.map(asAuthored),
    };
    const { variables, plan, takesBack, heard } = await this.opening(fresh, queue, now, known);
    const storyboard = await this.story.storyboardOf(info);

    const change = () => {
      this.story.dropWaiting(this.story.queue.of(info.i));
      scene.messages = fresh.messages;
      delete scene.running;
      delete scene.completed;
      delete scene.completedAt;
      scene.heard = heard;
      const last = fresh.messages.findLast(({ sent }) => sent);
      const lastLine = this.lists.remember(info.i, last ? lastLineOf(last, !!last.d, now) : null);
      this.plans.enqueue(scene, plan);
      return [
        sceneKey(info.i),
        lastLine,
        ...this.register(info, storyboard, {
          started: true,
          startedAt: now,
          running: true,
          touched: now,
          takesBack,
          ...reading,
        }),
        ...this.settle(info.i),
      ];
    };

    const announce = () => {
      if (plan.length) this.plans.announce(scene, plan);
      if (storyboard) this.events.publish('updateStoryboardsOverview');
      this.telemetry.logEvent('start_scene', { id: info.i });
    };

    return { variables: [...variables, ...marks], change, announce };
  }

  private async begin(scene: Scene, queue: boolean, anew = false): Promise<void> {
    const start = await this.prepare(scene, queue, anew);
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

  /** Says what stands in the chat from the beginning. */
  private async opening(scene: Scene, queue: boolean, now: number, known: KnownStart): Promise<Opening> {
    const oldAnswers = scene.info.stb === ECHO ? await this.oldAnswers.ofEcho(scene) : [];
    const variables = known.isBegun ? [] : oldAnswers;
    const takesBack = known.isBegun ? [...oldAnswers, ...holdBack(scene)] : undefined;
    const heard = known.isBegun ? undefined : await this.oldAnswers.heardBy(scene);
    if (!queue) return { variables, takesBack, heard, plan: [] };

    const there = scene.info.pres ? scene.messages.filter(({ pres }) => pres) : [];
    const last = there.pop();
    const tickets = await this.varias.getCount('sys_tickets');
    there.forEach((message, position) => {
      variables.push(...this.sayAtOnce(scene, message, now + position, tickets, known.isDecided));
      message.nr = position + 1;
      // The story goes on from the last one alone, which waits for its time, or as a decision for the player.
      message.passed = !last?.d || message !== there.at(-1);
    });
    const paths = scene.info.pres ? [] : startPaths(scene, now);
    if (last) {
      const behind = last.d ? there.at(-1) : undefined;
      paths.push({ behind, links: [to(last.i)], base: now + there.length, since: 0 });
    }
    const ahead = await this.varias.foresee([...known.marks, ...variables]);
    return { variables, takesBack, heard, plan: await this.plans.lookAhead(scene, [], paths, ahead) };
  }

  private sayAtOnce(
    scene: Scene,
    message: Message,
    at: number,
    tickets: number,
    isOver: boolean,
  ): readonly VarAssignment[] {
    if (!message.d) {
      say(message, at, true, tickets);
      return this.variables.setBy(scene, message, isOver);
    }
    const [option] = message.p as DecisionOption[];
    answer(message, option, 0, at);
    return this.variables.chosenWith(scene, option, isOver);
  }
}

/** Takes out of the first lines what they would take back. */
function holdBack(scene: Scene): VarAssignment[] {
  return scene.messages.flatMap(message => {
    const vars = message.s && !message.d ? (message.vars ?? []) : [];
    const held = vars.filter(isSetBack);
    if (held.length) rewrite(message, { vars: vars.filter(assignment => !isSetBack(assignment)) });
    return held.map(({ key, val }) => ({ key: writtenName(scene, key), val }));
  });
}
