/** A base class whose fields redraw the screens that read them. */
import { signal } from '@angular/core';

/** `class DataService extends liveFields({ showHomescreen: false }) {}` */
export function liveFields<T extends object>(defaults: T): new () => T {
  return class {
    constructor() {
      for (const [key, value] of Object.entries(defaults)) {
        // Each service changes lists and records of its own.
        const field = signal(structuredClone(value));
        Object.defineProperty(this, key, { enumerable: true, get: field, set: (next: unknown) => field.set(next) });
      }
    }
  } as new () => T;
}
