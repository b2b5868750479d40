/** Ends waits early: the lines of a scene come forward together and keep their distances. */
import { inject, Injectable } from '@angular/core';
import { EventsService } from '../platform/events';
import { TelemetryService } from '../shell/telemetry';
import { QueuedMessage } from './message-queue';
import { Story } from './story';
import { VariableWrite } from '../shell/variables/variable-writes';

const MINUTE_MS = 60_000;

/** Part of a change of the story. */
export interface Winnings {
  variables: readonly VariableWrite[];
  /** Answers the keys of the records that it changed. */
  change(): Iterable<string>;
}

@Injectable({ providedIn: 'root' })
export class Skipping {
  private readonly story = inject(Story);
  private readonly events = inject(EventsService);
  private readonly telemetry = inject(TelemetryService);

  /** The next line of the scene is due at once. */
  skip(sceneId: string): Promise<QueuedMessage[]> {
    return this.story.inTurn(async () => {
      const waiting = this.story.queue.of(sceneId);
      if (!waiting.length) return [];
      const next = waiting.reduce((earliest, line) => (line.at < earliest.at ? line : earliest));
      const remaining = remainingOf(next);
      const pause = Number(next.p) || 0;
      const minutesGained = Math.floor(remaining / MINUTE_MS);
      const minutesWaited = pause - minutesGained;
      this.telemetry.logEvent('pause_skipped', { messageId: next.i, pause, minutesWaited, minutesGained });
      return this.bringForward(sceneId, remaining);
    });
  }

  /** A won game shortens the wait before a line. What else the game has won is stored in the same step. */
  reduce(sceneId: string, messageId: string, byMs: number, won?: Winnings): Promise<QueuedMessage[]> {
    return this.story.inTurn(async () => {
      const line = this.story.queue.get(sceneId, messageId);
      const remaining = line ? remainingOf(line) : 0;
      const left = Math.max(0, remaining - byMs);
      const gained = remaining - left;
      if (!gained) {
        if (won) await this.story.change(won.variables, won.change);
        return [];
      }
      const moved = await this.bringForward(sceneId, gained, won);
      this.telemetry.logEvent('minigame_reduce', {
        messageId,
        remainingMinutes: Math.floor(left / MINUTE_MS),
        minutesGained: Math.floor(gained / MINUTE_MS),
        released: left === 0,
      });
      return moved;
    });
  }

  private async bringForward(sceneId: string, byMs: number, won?: Winnings): Promise<QueuedMessage[]> {
    await this.story.change(won?.variables ?? [], () => {
      this.story.queue.bringForward(sceneId, byMs);
      return won?.change();
    });
    // The chat changes the lines that it is given.
    const moved = structuredClone(this.story.queue.of(sceneId));
    this.events.publish('executedSkip', { messagesToAdjustInCurrentScene: moved });
    return moved;
  }
}

function remainingOf({ at }: QueuedMessage): number {
  return Math.max(0, at - Date.now());
}
