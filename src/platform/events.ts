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

@Injectable({ providedIn: 'root' })
export class EventsService {
  private readonly errors = inject(ErrorHandler);
  private readonly channels = new Map<keyof Channels, Set<{ handler: Handler }>>();

  subscribe<K extends keyof Channels>(channel: K, handler: (payload: Channels[K]) => unknown): Subscription {
    const subscribers = this.channels.get(channel) ?? new Set();
    this.channels.set(channel, subscribers);
    const subscriber = { handler };
    subscribers.add(subscriber);
    return { unsubscribe: () => subscribers.delete(subscriber) };
  }

  /** Reaches who listens now, in the order in which they came; nothing is kept for later. */
  publish<K extends keyof Channels>(
    channel: K,
    ...[payload = []]: Channels[K] extends undefined ? [] : [payload: Channels[K]]
  ): void {
    for (const subscriber of [...(this.channels.get(channel) ?? [])]) {
      try {
        const result = subscriber.handler(payload as never);
        if (result instanceof Promise) result.catch(error => this.errors.handleError(error));
      } catch (error) {
        // One part's failure is not the next one's silence.
        this.errors.handleError(error);
      }
    }
  }

  destroy(channel: keyof Channels): void {
    this.channels.get(channel)?.clear();
    this.channels.delete(channel);
  }

  /** Ends nothing: subscribers leave through their subscription. */
  unsubscribe(_channel: string): void {}
}
