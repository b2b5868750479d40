/** For services that come up early and need one that comes up later. */
import { inject, Injector, runInInjectionContext, Type } from '@angular/core';

/**
 * Looks a service up when it is needed, not when its user is created: services start in a fixed order, and an early one
 * must not pull a later one forward.
 */
export function later<T>(service: () => Type<T>): () => T {
  const injector = inject(Injector);
  return () => injector.get(service());
}

/** A service whose code is loaded when it is needed for the first time. */
export function onDemand<T>(load: () => Promise<Type<T>>): () => Promise<T> {
  const injector = inject(Injector);
  return async () => injector.get(await load());
}

/** The same for tools that belong to one screen: each call makes its own, with the services of that screen. */
export function toolsOnDemand<T>(load: () => Promise<new () => T>): () => Promise<T> {
  const injector = inject(Injector);
  return async () => {
    const Tools = await load();
    return runInInjectionContext(injector, () => new Tools());
  };
}

type Method = (...given: never[]) => unknown;
type Later<M> = M extends (...given: infer Given) => infer Result
  ? (...given: Given) => Promise<Awaited<Result>>
  : never;

/**
 * The methods of such a service, each loading it when it is called: `readonly sync = progress('sync')` where
 * `const progress = methodsOnDemand(() => import('./progress-sync').then(m => m.ProgressSync))`.
 */
export function methodsOnDemand<T>(load: () => Promise<Type<T>>) {
  const service = onDemand(load);
  return <Name extends keyof T>(name: T[Name] extends Method ? Name : never) =>
    (async (...given: never[]) => ((await service())[name] as Method)(...given)) as Later<T[Name]>;
}
