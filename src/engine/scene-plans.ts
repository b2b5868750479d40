/** Looks ahead in a scene and queues what comes by itself. */
import { inject, Injectable } from '@angular/core';
import { DataService } from '../shell/data';
import { FEATURES } from '../shell/features';
import { FeedRuns } from './feed-runs';
import { ContinueResult, isEnd, isLast, isMessage, lookAhead, Path, PlannedMessage } from './looking-ahead';
import { QueuedMessage } from './message-queue';
import { SceneVariables } from './scene-variables';
import { EventsService } from '../platform/events';
import { Story } from './story';
import { Branch, END, Message, Scene } from './story-format';
import { Pace, timeOf } from './timing';
import { VariablesAhead, VariasService } from '../shell/variables/varias';

/** Who neither plays nor skips reads on the same evening. */
const GATE_HOURS = 2;

@Injectable({ providedIn: 'root' })
export class ScenePlans {
  private readonly story = inject(Story);
  private readonly variables = inject(SceneVariables);
  private readonly feedRuns = inject(FeedRuns);
  private readonly varias = inject(VariasService);
  private readonly data = inject(DataService);
  private readonly events = inject(EventsService);

  /**
   * What comes next: wherever the scene stands, or only behind `behind` along `links`. Lines that wait keep their times;
   * those that the scene does not reach any more leave the queue.
   */
  continue(scene: Scene, behind?: Message | null, links?: readonly Branch[]): Promise<ContinueResult> {
    return this.story.inTurn(async () => {
      this.story.queue.heedClock(Date.now(), [scene.info.i]);
      const paths = links && [{ behind: behind ?? undefined, links, base: Date.now(), since: behind?.since ?? 0 }];
      const plan = await this.lookAhead(scene, this.story.queue.of(scene.info.i), paths);
      await this.story.change([], () => this.enqueue(scene, plan, !links));
      this.announce(scene, plan);
      return plan;
    });
  }

  async lookAhead(
    scene: Scene,
    waiting: readonly QueuedMessage[],
    paths: readonly Path[] = openPaths(scene, waiting, Date.now()),
    ahead?: VariablesAhead,
  ): Promise<ContinueResult> {
    const pace = this.pace();
    const isOver = await this.feedRuns.isOver(scene, ahead);
    return lookAhead(
      paths,
      {
        messages: byId(scene.messages),
        waiting: byId(waiting),
        time: (message, before, base) => timeOf(message, before, base, pace),
        holds: (conditions, variables) => this.variables.holds(scene, conditions, variables),
        awaitsPartner: links => this.variables.awaitPartner(scene.info.stb, links),
        after: (message, variables) => this.varias.foresee(this.variables.setBy(scene, message, isOver), variables),
      },
      ahead,
    );
  }

  /**
   * Whether a path ends behind a line that arrives with these variables, right behind others. Later variables do not
   * change that.
   */
  async endsBehind(
    scene: Scene,
    line: Message,
    ahead: VariablesAhead,
    saidBefore: readonly Message[] = [],
  ): Promise<boolean> {
    const messages = byId(scene.messages);
    const last = (line.n ?? []).filter(link => isLast(link, line, messages, saidBefore));
    for (const { conds } of last) {
      if (await this.variables.holds(scene, conds, ahead)) return true;
    }
    return false;
  }

  /** Part of a change. `isAll` says that nothing else of the scene waits. */
  enqueue(scene: Scene, plan: ContinueResult, isAll = true): void {
    const { queue } = this.story;
    const sceneId = scene.info.i;
    const entries = plan.filter(isMessage).filter(({ sent }) => !sent);
    const reached = byId(entries);
    if (isAll) this.story.dropWaiting(queue.of(sceneId).filter(({ i }) => !reached.has(i)));
    for (const entry of entries) {
      const waiting = queue.get(sceneId, entry.i);
      if (entry.d) {
        const decision = scene.messages.find(({ i }) => i === entry.i);
        if (decision) decision.offered = entry.from;
      } else if (!waiting || (isAll ? !isSame(waiting, entry) : waiting.at > entry.at)) {
        queue.put(sceneId, entry);
      }
    }
  }

  announce(scene: Scene, plan: ContinueResult): void {
    const ahead = plan.filter(entry => isEnd(entry) || !entry.sent);
    this.events.publish('linesPlanned', { info: scene.info, plan: ahead, waiting: this.story.queue.all });
  }

  private pace(): Pace {
    return {
      pauseFactor: this.data.config_pauseFactor || 1,
      gateHours: FEATURES.minigameGate ? GATE_HOURS : null,
    };
  }
}

/** It comes at the same time and on the same path. */
function isSame(waiting: QueuedMessage, { at, from, since }: PlannedMessage): boolean {
  return waiting.at === at && waiting.from === from && waiting.since === since;
}

/** From where a scene goes on: behind the last line of every path, and with the lines that wait; or from its start. */
function openPaths(scene: Scene, waiting: readonly QueuedMessage[], now: number): Path[] {
  const messages = byId(scene.messages);
  const open = scene.messages
    .filter(({ sent, passed }) => sent && !passed)
    .map(message => ({ behind: message, links: message.n ?? [], base: now, since: message.since ?? 0 }));
  // Of several lines behind one, the first to arrive settles that the others follow.
  const settled = waiting
    .filter(({ i, from }) => messages.has(i) && (from === undefined || messages.get(from)?.passed))
    .map(({ i, from, since = 0 }) => ({
      behind: from === undefined ? undefined : messages.get(from),
      links: [to(i)],
      base: now,
      since,
    }));
  // A decision stays on offer, and a path that has ended stays so, though others went on from the same line.
  const ends = scene.messages.some(({ ended }) => ended) ? [to(END)] : [];
  const offered = scene.messages.flatMap(({ i, d, used, offered = '' }) => {
    const behind = messages.get(offered);
    if (!d || used || !behind?.passed) return [];
    return { behind, links: behind.n?.filter(({ n }) => n === i) ?? [], base: now, since: behind.since ?? 0 };
  });
  return open.length || settled.length || offered.length
    ? [...open, ...settled, ...offered, { links: ends, base: now, since: 0 }]
    : startPaths(scene, now);
}

/** Every start message begins a path of its own. */
export function startPaths(scene: Scene, now: number): Path[] {
  return scene.messages.filter(({ s }) => s).map(({ i }) => ({ links: [to(i)], base: now, since: 0 }));
}

export function to(messageId: string): Branch {
  return { conds: [], n: messageId };
}

function byId<T extends { i: string }>(records: readonly T[]): ReadonlyMap<string, T> {
  return new Map(records.map(record => [record.i, record]));
}
