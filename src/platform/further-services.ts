/**
 * Services that the first screen does without: their code comes while the player reads it, and then they come up all
 * together. They miss nothing that was told before. `start/` says which they are.
 */
import { inject, Injectable, Injector, Type } from '@angular/core';
import { EventsService } from './events';
import { onDemand } from './later';
import { whenStill } from './still';

/** The pictures of the first screen come before them. */
const READ_FIRST_MS = 1_000;

@Injectable({ providedIn: 'root' })
export class FurtherServices {
  private readonly injector = inject(Injector);
  private readonly events = inject(EventsService);
  private arrival: Promise<void> | null = null;

  private begin!: () => void;
  /** Completes as soon as somebody waits for them. What is large besides comes with them. */
  readonly begun = new Promise<void>(resolve => (this.begin = resolve));

  areUp = true;
  private fetch = async (): Promise<readonly Type<unknown>[]> => [];

  /** In the order in which they come up. */
  comeFrom(fetch: () => Promise<readonly Type<unknown>[]>): void {
    this.fetch = fetch;
    this.areUp = false;
  }

  /** Completes when they are up. Fails when their code does not come; the next call tries again. */
  comeUp(): Promise<void> {
    this.begin();
    return (this.arrival ??= this.bringUp().catch(error => {
      this.arrival = null;
      throw error;
    }));
  }

  /** Brings them while the player reads, however often the line breaks. */
  async comeUpSoon(): Promise<void> {
    do await new Promise<void>(resolve => whenStill(READ_FIRST_MS, resolve));
    while (
      !(await this.comeUp().then(
        () => true,
        () => false,
      ))
    );
  }

  private async bringUp(): Promise<void> {
    const services = await this.fetch();
    this.events.catchUp(() => services.forEach(service => this.injector.get(service)));
    this.areUp = true;
  }
}

/** One of them, for who stands on the first screen and needs it only at a tap. */
export function furtherService<T>(load: () => Promise<Type<T>>): () => Promise<T> {
  const services = inject(FurtherServices);
  const service = onDemand(load);
  return async () => {
    await services.comeUp();
    return service();
  };
}
