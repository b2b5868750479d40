/*
 * Drives LatePictures under fake timers, with error and load events dispatched by hand. The
 * stubbed setter of src answers at once, so its calls count how often a picture was asked for.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Documents } from '../platform/documents';
import { FurtherServices } from '../platform/further-services';
import { LatePictures } from './late-pictures';

it('hides a torn picture, and asks for it again: ever more rarely, and at each new connection', async () => {
  vi.useFakeTimers();
  let connect = () => {};
  const whenConnected = vi.fn((tell: () => void) => {
    connect = tell;
    return () => {};
  });
  TestBed.configureTestingModule({ providers: [{ provide: Documents, useValue: { whenConnected } }] });
  TestBed.inject(LatePictures);
  // Listening brings a hosted project's client, which the first screen does without.
  expect(whenConnected).not.toHaveBeenCalled();
  // The stub hands over connect only once listening has begun; until then calling it does nothing.
  await TestBed.inject(FurtherServices).comeUp();
  const picture = new Image();
  document.body.append(picture);
  const ask = vi.spyOn(picture, 'src', 'set').mockImplementation(() => picture.dispatchEvent(new Event('error')));
  picture.dispatchEvent(new Event('error'));
  expect(picture.style.opacity).toBe('0');
  vi.advanceTimersByTime(60_000);
  // Asked after 2, 6, 14 and 30 seconds, as the pause doubles each time; the fifth would come at
  // 62.
  expect(ask).toHaveBeenCalledTimes(4);

  const other = document.body.appendChild(new Image());
  const askForOther = vi.spyOn(other, 'src', 'set').mockImplementation(() => other.dispatchEvent(new Event('load')));
  other.dispatchEvent(new Event('error'));
  // A newly missing picture sets the pause back to 2 seconds for both.
  vi.advanceTimersByTime(2_000);
  expect(askForOther).toHaveBeenCalledOnce();
  other.remove();

  ask.mockClear();
  ask.mockImplementation(() => picture.dispatchEvent(new Event('load')));
  connect();
  // Once it has loaded no timer is left, so ten minutes bring no second request.
  vi.advanceTimersByTime(600_000);
  expect(ask).toHaveBeenCalledOnce();
  expect(picture.style.opacity).toBe('');
  picture.remove();
  vi.useRealTimers();
});
