/** Lines of all scenes that wait for their time. */
import { PlannedMessage } from './looking-ahead';

export interface QueuedMessage extends PlannedMessage {
  sceneId: string;
  stbId: string;
}

export class MessageQueue {
  private readonly lines = new Map<string, QueuedMessage>();
  private earliest: number | null = null;
  private readonly texts = new WeakMap<QueuedMessage, string>();

  /** By "<scene>_<message>". */
  get all(): ReadonlyMap<string, QueuedMessage> {
    return this.lines;
  }

  /** When the next line is due. */
  get nextAt(): number {
    if (this.earliest === null) {
      this.earliest = Infinity;
      for (const { at } of this.lines.values()) if (at < this.earliest) this.earliest = at;
    }
    return this.earliest;
  }

  get(sceneId: string, messageId: string): QueuedMessage | undefined {
    return this.lines.get(`${sceneId}_${messageId}`);
  }

  of(sceneId: string): QueuedMessage[] {
    return [...this.lines.values()].filter(line => line.sceneId === sceneId);
  }

  /** In the order of their times. */
  dueBefore(time: number): QueuedMessage[] {
    if (this.nextAt >= time) return [];
    return [...this.lines.values()].filter(({ at }) => at < time).sort((one, other) => one.at - other.at);
  }

  put(sceneId: string, message: PlannedMessage): void {
    const line = { ...message, sceneId, stbId: message.scn.split('_')[0] };
    this.lines.set(`${sceneId}_${message.i}`, line);
    this.earliest = null;
  }

  /** Of a line that waits already, the earlier time counts. */
  add(sceneId: string, message: PlannedMessage): void {
    const waiting = this.get(sceneId, message.i);
    if (waiting && waiting.at <= message.at) return;
    this.put(sceneId, waiting ? { ...waiting, at: message.at, startTyping: message.startTyping } : message);
  }

  remove({ sceneId, i }: Pick<QueuedMessage, 'sceneId' | 'i'>): boolean {
    this.earliest = null;
    return this.lines.delete(`${sceneId}_${i}`);
  }

  /** Brings the lines of a scene forward, and keeps what lies between them. */
  bringForward(sceneId: string, byMs: number): QueuedMessage[] {
    const lines = this.of(sceneId);
    for (const line of lines) {
      line.at -= byMs;
      line.startTyping -= byMs;
      this.texts.delete(line);
    }
    this.earliest = null;
    return lines;
  }

  clear(): void {
    this.lines.clear();
    this.earliest = null;
  }

  /** As JSON. The queue is written with every line, so the text of each one is kept. */
  toText(): string {
    const texts: string[] = [];
    for (const line of this.lines.values()) {
      let text = this.texts.get(line);
      if (!text) this.texts.set(line, (text = JSON.stringify(line)));
      texts.push(text);
    }
    return `[${texts.join()}]`;
  }
}
