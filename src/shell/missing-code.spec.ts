/*
 * Pins down that MissingCode keeps one recovery until the next tap; the stubbed fetch rejects, so
 * each fresh recovery ends in the alert.
 */
import { TestBed } from '@angular/core/testing';
import { MissingCode } from './missing-code';
import { SignalService } from './signal';

it('tells of a missing connection once a tap, whatever else fails in the seconds after it', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  const alertNoConnection = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: SignalService, useValue: { alertNoConnection } }] });
  const missingCode = TestBed.inject(MissingCode);
  await missingCode.recover('/applets');
  await missingCode.recover('/applets');
  expect(alertNoConnection).toHaveBeenCalledTimes(1);
  // Clears the kept promise, so the next recover asks the network again instead of getting the
  // settled one.
  document.dispatchEvent(new Event('pointerdown'));
  await missingCode.recover('/applets');
  expect(alertNoConnection).toHaveBeenCalledTimes(2);
});
