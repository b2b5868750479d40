/*
 * Checks with Angular's own injector and fake timers that services fetched later are created
 * together, in the order of the list, and still receive events published before they existed. The
 * two classes below write into one shared array when they are constructed and when an event
 * reaches them, so the order of its entries is what the tests judge.
 */
import { inject, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EventsService } from './events';
import { furtherService, FurtherServices } from './further-services';

const happened: string[] = [];

@Injectable({ providedIn: 'root' })
class Teller {
  constructor() {
    happened.push('teller');
    inject(EventsService).publish('STB_unlocked', 'by the teller');
  }
  ask = () => 'answer';
}

@Injectable({ providedIn: 'root' })
class Listener {
  constructor() {
    happened.push('listener');
    inject(EventsService).subscribe('STB_unlocked', id => happened.push(`heard ${id}`));
  }
}

describe('services that come up later', () => {
  beforeEach(() => {
    // Emptied in place, because the classes below write into this same array.
    happened.length = 0;
    vi.useFakeTimers();
  });

  it('come up all together and in their order as soon as somebody asks for one, and have missed nothing', async () => {
    const services = TestBed.inject(FurtherServices);
    services.comeFrom(async () => [Listener, Teller]);
    const teller = TestBed.runInInjectionContext(() => furtherService(async () => Teller));
    TestBed.inject(EventsService).publish('STB_unlocked', 'before');
    expect(happened).toEqual([]);
    // Three callers wait at once and share one arrival, so each class is constructed only once.
    const asked = await Promise.all([teller(), teller(), services.comeUp()]);
    expect(asked[0].ask()).toBe('answer');
    // Both constructors come before anything heard, although the teller publishes inside its own:
    // events are held back until the whole list is up, then told oldest first.
    expect(happened).toEqual(['listener', 'teller', 'heard before', 'heard by the teller']);
  });

  it('come however often the line breaks', async () => {
    const services = TestBed.inject(FurtherServices);
    let isLost = true;
    services.comeFrom(async () => {
      if (isLost) throw new TypeError('Failed to fetch dynamically imported module');
      return [Listener];
    });
    void services.comeUpSoon();
    // The loop waits through whenStill before each try, so tries happen only while the fake clock
    // moves.
    await vi.advanceTimersByTimeAsync(5_000);
    // This call fails for its own caller, while the loop started above swallows the same kind of
    // failure and goes on.
    await expect(services.comeUp()).rejects.toThrow('Failed to fetch');
    expect(services.areUp).toBe(false);
    isLost = false;
    await vi.advanceTimersByTimeAsync(1_000);
    expect([services.areUp, happened]).toEqual([true, ['listener']]);
  });
});
