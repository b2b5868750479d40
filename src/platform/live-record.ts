/** A record that is shared and changed in place, and redraws the screens that read what changed. */
import { signal, untracked, WritableSignal } from '@angular/core';

/**
 * Reading a key in a template or a computed signal follows that key; writing it tells who follows. The record itself
 * stays an ordinary record to everybody else.
 */
export function liveRecord<T extends object>(values: T): T {
  const versions = new Map<PropertyKey, WritableSignal<number>>();
  const keys = signal(0);

  const follow = (key: PropertyKey) => {
    let version = versions.get(key);
    if (!version) versions.set(key, (version = signal(0)));
    version();
  };
  const tell = (key: PropertyKey) => untracked(() => versions.get(key)?.update(version => version + 1));

  return new Proxy(values, {
    get(target, key) {
      if (typeof key === 'string') follow(key);
      return Reflect.get(target, key);
    },
    has(target, key) {
      follow(key);
      return Reflect.has(target, key);
    },
    ownKeys(target) {
      keys();
      return Reflect.ownKeys(target);
    },
    set(target, key, value) {
      const isNew = !Reflect.has(target, key);
      const changed = isNew || !Object.is(Reflect.get(target, key), value);
      Reflect.set(target, key, value);
      if (changed) tell(key);
      if (isNew) untracked(() => keys.update(version => version + 1));
      return true;
    },
    deleteProperty(target, key) {
      if (!Reflect.has(target, key)) return true;
      Reflect.deleteProperty(target, key);
      tell(key);
      untracked(() => keys.update(version => version + 1));
      return true;
    },
  });
}
