/*
 * Checks how alerts are shown when their code never arrives, and when the same one is asked for
 * twice.
 */
import { TestBed } from '@angular/core/testing';
import { Overlays } from './overlays';

it('tells in the words of the browser what an alert would say whose code does not come', async () => {
  const tell = vi.fn();
  vi.stubGlobal('alert', tell);
  vi.useFakeTimers();
  const overlays = TestBed.inject(Overlays);
  Object.assign(overlays, { alerts: () => new Promise(() => {}) });
  // Awaited only after the clock has moved, but attached now, so that the rejection finds a
  // handler.
  const refused = expect(overlays.showAlert({ header: 'Offline', message: 'Please connect.' })).rejects.toThrow();
  // Goes past the 8 seconds that the code of alerts is given.
  await vi.advanceTimersByTimeAsync(9_000);
  expect(tell).toHaveBeenCalledExactlyOnceWith('Offline\n\nPlease connect.');
  await refused;
});

it('says the same once, until it was read', async () => {
  const overlays = TestBed.inject(Overlays);
  const tell = () => overlays.showAlert({ message: 'Please connect.' });
  const [first, second] = await Promise.all([tell(), tell()]);
  expect(second).toBe(first);
  await first.dismiss();
  const next = await tell();
  expect(next).not.toBe(first);
  await next.dismiss();
});
