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

  it('lets the next one hear when a handler fails', async () => {
    const handleError = vi.fn();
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
    await Promise.resolve();
    expect(heard).toHaveBeenCalledOnce();
    expect(handleError).toHaveBeenCalledTimes(2);
  });
});
