/** The backend as it is without a connection: what a test gets that asks for no other. */
import { Provider, signal } from '@angular/core';
import { Auth, AuthUser } from '../platform/auth';
import { DocumentError, Documents } from '../platform/documents';
import { Files } from '../platform/files';
import { Functions } from '../platform/functions';

const unavailable = async () => {
  throw new DocumentError('unavailable');
};

/** Asked for by the injector and by promises, not by the game. */
const NOT_OURS: PropertyKey[] = ['ngOnDestroy', 'then', Symbol.toStringTag];

/** Every operation that is not given fails for want of a connection. */
function offline<T extends object>(given: Partial<T> = {}): T {
  return new Proxy(given, {
    get: (target, name) => (name in target || NOT_OURS.includes(name) ? Reflect.get(target, name) : unavailable),
  }) as T;
}

const noWatch = () => () => {};

export const OFFLINE_BACKEND: Provider[] = [
  {
    provide: Documents,
    useFactory: () => offline<Documents>({ watch: noWatch, watchList: noWatch, whenConnected: noWatch }),
  },
  {
    provide: Auth,
    useFactory: () =>
      offline<Auth>({ user: signal<AuthUser | null>(null), ready: async () => null, idToken: async () => null }),
  },
  { provide: Files, useFactory: () => offline<Files>() },
  { provide: Functions, useFactory: () => offline<Functions>() },
];
