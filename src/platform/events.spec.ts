/*
 * Checks who hears a published event, in which order, and what becomes of a handler that fails.
 * Handlers write what they hear into a list, so that one comparison covers both delivery and
 * order. `catchUp` is the turning point: its newcomers get the past replayed, and whoever
 * subscribes afterwards hears only what is new.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EventsService } from './events';

describe('EventsService', () => {
  it('reaches who listens now, in order, and keeps nothing for later', () => {
    const events = TestBed.inject(EventsService);
    const heard: string[] = [];
    events.publish('STB_unlocked', 'too early');
    events.subscribe('STB_unlocked', payload => heard.push(`first ${payload}`));
    const second = events.subscribe('STB_unlocked', payload => heard.push(`second ${payload}`));
    events.publish('STB_unlocked', '1');
    second.unsubscribe();
    events.publish('STB_unlocked', '2');
    events.destroy('STB_unlocked');
    events.publish('STB_unlocked', '3');
    expect(heard).toEqual(['first 1', 'second 1', 'first 2']);
  });

  it('tells those who come up last what they have missed, once and in order, and nobody else', () => {
    const events = TestBed.inject(EventsService);
    const heard: string[] = [];
    const listen = (name: string) => {
      for (const channel of ['STB_unlocked', 'ECH_downloadAndStart'] as const) {
        events.subscribe(channel, told => heard.push(`${name} ${typeof told === 'string' ? told : told.sceneId}`));
      }
    };
    events.publish('STB_unlocked', '1');
    listen('early');
    events.publish('ECH_downloadAndStart', { sceneId: '2' });
    events.publish('STB_unlocked', '3');
    // `splice(0)` empties the list as it reads it, so each check sees only what came since the
    // last.
    expect(heard.splice(0)).toEqual(['early 2', 'early 3']);

    events.catchUp(() => listen('last'));
    // The replay follows the order of publishing across both channels, not channel by channel.
    expect(heard.splice(0)).toEqual(['last 1', 'last 2', 'last 3']);
    listen('screen');
    events.publish('STB_unlocked', '4');
    expect(heard).toEqual(['early 4', 'last 4', 'screen 4']);
  });

  it('lets the next one hear when a handler fails', async () => {
    const handleError = vi.fn();
    // Must come before the service is injected, because it takes its ErrorHandler when it is
    // created.
    TestBed.configureTestingModule({ providers: [{ provide: ErrorHandler, useValue: { handleError } }] });
    const events = TestBed.inject(EventsService);
    const heard = vi.fn();
    events.subscribe('goToRadio', () => {
      throw new Error('now');
    });
    events.subscribe('goToRadio', async () => {
      throw new Error('later');
    });
    events.subscribe('goToRadio', heard);
    events.publish('goToRadio');
    // The rejected promise is reported in a microtask, so one turn must pass before counting.
    await Promise.resolve();
    expect(heard).toHaveBeenCalledOnce();
    expect(handleError).toHaveBeenCalledTimes(2);
  });
});
