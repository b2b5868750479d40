/**
 * Carries named events between parts that do not hold each other.
 *
 * A room that publishes or asks for something declares its channels in a file `events.d.ts` of its own:
 *
 *     declare module '../platform/events' {
 *       interface Channels { scrapbookChanged: undefined }
 *     }
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';

/** What each channel carries. */
// Empty here: the rooms fill it.
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Channels {}

export interface Subscription {
  unsubscribe(): void;
}

type Handler = (payload: never) => unknown;

interface Told {
  channel: keyof Channels;
  payload: unknown;
}

@Injectable({ providedIn: 'root' })
export class EventsService {
  private readonly errors = inject(ErrorHandler);
  private readonly channels = new Map<keyof Channels, Set<{ handler: Handler }>>();
  /** For who comes up later. Null once nobody is missing any more. */
  private told: Told[] | null = [];
  /** While the last ones come up, only these hear at once: the others hear everything in its order. */
  private early: ReadonlySet<{ handler: Handler }> | null = null;

  subscribe<K extends keyof Channels>(channel: K, handler: (payload: Channels[K]) => unknown): Subscription {
    const subscribers = this.channels.get(channel) ?? new Set();
    this.channels.set(channel, subscribers);
    const subscriber = { handler };
    subscribers.add(subscriber);
    return { unsubscribe: () => subscribers.delete(subscriber) };
  }

  /** Reaches who listens now, in the order in which they came. Who comes later hears it only in `catchUp`. */
  publish<K extends keyof Channels>(
    channel: K,
    ...[payload = []]: Channels[K] extends undefined ? [] : [payload: Channels[K]]
  ): void {
    this.told?.push({ channel, payload });
    for (const subscriber of [...(this.channels.get(channel) ?? [])]) {
      if (this.early?.has(subscriber) !== false) this.tell(subscriber.handler, payload);
    }
  }

  /** Brings up the last services of the app. Whatever they subscribe to, they hear all that was told before. */
  catchUp(comeUp: () => void): void {
    const early = new Set([...this.channels.values()].flatMap(subscribers => [...subscribers]));
    this.early = early;
    try {
      comeUp();
    } finally {
      const told = this.told ?? [];
      this.told = this.early = null;
      for (const { channel, payload } of told) {
        const late = [...(this.channels.get(channel) ?? [])].filter(subscriber => !early.has(subscriber));
        for (const { handler } of late) this.tell(handler, payload);
      }
    }
  }

  destroy(channel: keyof Channels): void {
    this.channels.get(channel)?.clear();
    this.channels.delete(channel);
  }

  /** Ends nothing: subscribers leave through their subscription. */
  unsubscribe(_channel: string): void {}

  private tell(handler: Handler, payload: unknown): void {
    try {
      const result = handler(payload as never);
      if (result instanceof Promise) result.catch(error => this.errors.handleError(error));
    } catch (error) {
      // One part's failure is not the next one's silence.
      this.errors.handleError(error);
    }
  }
}
