/*
 * Runs the real `VibrationService` over the plug-in's browser form and writes down what reaches
 * `navigator.vibrate`, as milliseconds and time since the start. Fake timers move the clock, so a
 * step's delay shows up as an exact number.
 */
import { TestBed } from '@angular/core/testing';
import { Haptics } from '@capacitor/haptics';
import { pretendPhone } from '../testing/phone';
import { DataService } from './data';
import { VibrationService } from './vibration';

describe('VibrationService', () => {
  let felt: string[];

  beforeEach(async () => {
    pretendPhone('android');
    navigator.vibrate = () => true;
    // The plug-in loads its browser form at the first call.
    await Haptics.vibrate();
    vi.useFakeTimers();
    felt = [];
    const start = Date.now();
    // The plug-in's browser form plays an impact as a vibration of 20, 43 or 61 ms.
    navigator.vibrate = pattern => !!felt.push(`${pattern} at ${Date.now() - start}`);
  });
  afterEach(() => vi.restoreAllMocks());

  const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);

  // At 20 ms the light step due at 45 is still waiting and gets cancelled. The new pattern counts
  // from there: 20 + 40 = 60 and 20 + 80 = 100.
  it('cuts off a pattern when a message comes in', async () => {
    const vibration = TestBed.inject(VibrationService);
    void vibration.sendMessage();
    await wait(20);
    void vibration.vibrateIncomingMessage();
    await wait(200);
    expect(felt).toEqual(['61 at 0', '61 at 60', '43 at 100']);
  });

  it('lets a tap be felt once, whoever hears it', async () => {
    const vibration = TestBed.inject(VibrationService);
    void vibration.click();
    void vibration.click();
    await wait(10);
    void vibration.click();
    await wait(10);
    expect(felt).toEqual(['43 at 0', '43 at 10']);
  });

  it('follows the setting, except for success, warning and error', async () => {
    const vibration = TestBed.inject(VibrationService);
    const data = TestBed.inject(DataService);
    await vibration.vibrate(1_000);
    // The simulation silences `vibrate(10)` but not `impact`, whose unknown style 'odd' falls back
    // to light, hence 20.
    data.simstats_simulationOn = true;
    await vibration.vibrate(10);
    await vibration.impact('odd');
    data.simstats_simulationOn = false;
    await data.setVariable('stt_vibration', false);
    await wait(10);
    await vibration.click();
    await vibration.impact('heavy');
    await vibration.notification('error');
    await wait(100);
    expect(felt).toEqual(['300 at 0', '20 at 0', '27,45,50 at 10']);
  });
});
