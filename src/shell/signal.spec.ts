import { TestBed } from '@angular/core/testing';
import { Overlays } from '../platform/overlays';
import { SignalService } from './signal';

it('says once that there is no connection, until the player has read it', async () => {
  vi.useFakeTimers();
  const show = vi.spyOn(TestBed.inject(Overlays), 'showAlert').mockImplementation(async ({ message }) => {
    const alert = Object.assign(document.createElement('ion-alert'), { message });
    document.body.append(alert);
    return alert;
  });
  const signal = TestBed.inject(SignalService);
  const fail = () => {
    signal.alertNoConnection('Please connect.');
    // Two seconds outlast the service's delay of one, so the timer of one attempt has run before
    // the next attempt could cancel it.
    return vi.advanceTimersByTimeAsync(2_000);
  };
  await fail();
  await fail();
  expect(show).toHaveBeenCalledOnce();
  document.querySelector('ion-alert')!.remove();
  await fail();
  expect(show).toHaveBeenCalledTimes(2);
  document.querySelector('ion-alert')!.remove();
  vi.useRealTimers();
});
