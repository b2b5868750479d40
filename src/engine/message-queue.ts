/** Lines of all scenes that wait for their time. */
import { Changes } from '../platform/key-value-store';
import { PlannedMessage } from './looking-ahead';

export interface QueuedMessage extends PlannedMessage {
  sceneId: string;
}

/** The store has an entry for each scene with waiting lines, as every line that is said changes one. */
export const QUEUE = 'globalQueue';

export class MessageQueue {
  private readonly lines = new Map<string, QueuedMessage>();
  private readonly changed = new Set<string>();
  private earliest: number | null = null;

  /** By "<scene>_<message>". */
  get all(): ReadonlyMap<string, QueuedMessage> {
    return this.lines;
  }

  /** When the next line is due. */
  private get nextAt(): number {
    if (this.earliest === null) {
      this.earliest = Infinity;
      for (const { at } of this.lines.values()) if (at < this.earliest) this.earliest = at;
    }
    return this.earliest;
  }

  get(sceneId: string, messageId: string): QueuedMessage | undefined {
    return this.lines.get(`${sceneId}_${messageId}`);
  }

  of(...sceneIds: string[]): QueuedMessage[] {
    const wanted = new Set(sceneIds);
    return [...this.lines.values()].filter(({ sceneId }) => wanted.has(sceneId));
  }

  /** In the order of their times. */
  dueBefore(time: number): QueuedMessage[] {
    if (this.nextAt >= time) return [];
    return [...this.lines.values()].filter(({ at }) => at < time).sort((one, other) => one.at - other.at);
  }

  put(sceneId: string, message: PlannedMessage): void {
    this.lines.set(`${sceneId}_${message.i}`, { ...message, sceneId });
    this.noteChange(sceneId);
  }

  /** Of a line that waits already, the earlier time counts. */
  add(sceneId: string, message: PlannedMessage): void {
    const waiting = this.get(sceneId, message.i);
    if (waiting && waiting.at <= message.at) return;
    this.put(sceneId, waiting ? { ...waiting, at: message.at, startTyping: message.startTyping } : message);
  }

  remove({ sceneId, i }: Pick<QueuedMessage, 'sceneId' | 'i'>): void {
    this.lines.delete(`${sceneId}_${i}`);
    this.noteChange(sceneId);
  }

  /** Brings the lines of a scene forward, and keeps what lies between them. */
  bringForward(sceneId: string, byMs: number): void {
    for (const line of this.of(sceneId)) {
      line.at -= byMs;
      line.startTyping -= byMs;
    }
    this.noteChange(sceneId);
  }

  /**
   * However far the clock was set back, nobody waits for a line longer than its own pause. What lies between the lines of
   * a scene stays.
   */
  heedClock(
    now: number,
    sceneIds: Iterable<string> = new Set([...this.lines.values()].map(line => line.sceneId)),
  ): void {
    for (const sceneId of sceneIds) {
      const excess = this.of(sceneId)
        // Whatever waits for another line is counted from that.
        .filter(({ from }) => from === undefined || !this.get(sceneId, from))
        .map(({ at, wait = Infinity }) => at - wait - now);
      const longest = Math.max(0, ...excess);
      if (longest) this.bringForward(sceneId, longest);
    }
  }

  clear(): void {
    this.lines.clear();
    this.changed.clear();
    this.earliest = null;
  }

  /** The entries of the store for what has changed since the last time. */
  takeChanges(): Changes {
    const changes: Changes = {};
    for (const sceneId of this.changed) {
      const lines = this.of(sceneId);
      changes[`${QUEUE}_${sceneId}`] = lines.length ? JSON.stringify(lines) : undefined;
    }
    this.changed.clear();
    return changes;
  }

  private noteChange(sceneId: string): void {
    this.changed.add(sceneId);
    this.earliest = null;
  }
}
