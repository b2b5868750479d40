/**
 * Taps on two lines of the settings spell a code of "0" and "1", and some codes do something for developers. Seven quick
 * taps on a third line open a game.
 */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { NotificationsService } from '../../alerts/notifications';
import { VariasService } from '../../shell/variables/varias';
import { DataService } from '../../shell/data';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { RateService } from '../../shell/rate';
import { VibrationService } from '../../shell/vibration';

/**
 * '1111010100' begins with '111101', so the test waits this long for a further tap. Tapping on
 * within 750 ms clears the timer, and the longer code can be finished without setting off the
 * test.
 */
const TEST_AFTER_MS = 750;
const TEST_CODE = '111101';

const CHAT_TAPS = 7;
/**
 * The longest pause between two taps, not the time for all seven: taps 1.9 s apart need 11.4 s in
 * total and still count.
 */
const CHAT_TAPS_WITHIN_MS = 2_000;

@Injectable()
export class TapCodes {
  private readonly data = inject(DataService);
  private readonly iab = inject(IabService);
  private readonly navigation = inject(NavigationService);
  private readonly notifications = inject(NotificationsService);
  private readonly rate = inject(RateService);
  private readonly varias = inject(VariasService);
  private readonly vibration = inject(VibrationService);

  readonly isDebugMode = signal(false);

  /**
   * Digits tapped since the last reset. They are looked up as a whole, so they have to equal a
   * code from the first digit on.
   */
  private morse = '';
  private morseTimer?: ReturnType<typeof setTimeout>;
  private chatTapCount = 0;
  private chatTapTimer?: ReturnType<typeof setTimeout>;

  private readonly codes: Readonly<Record<string, () => unknown>> = {
    '10101011': () => {
      this.morse = '';
      this.navigation.pushCUGC_projects();
    },
    '11011': () => {
      void this.notifications.requestPermission();
      alert('Notifications: Request Permission');
    },
    [TEST_CODE]: () => {
      this.morseTimer = setTimeout(() => this.testNotifications(), TEST_AFTER_MS);
    },
    '10001011': () => {
      void this.rate.rate();
      alert('Rate: Request');
    },
    '1010010110': () => {
      void this.iab.openSettings();
      alert('Browser: Open Settings');
    },
    '101001010': () => alert(this.data.feed_feedSegment),
    '1100111': async () => {
      const isOn = await this.switch('dev_debugMode');
      this.isDebugMode.set(isOn);
      alert(`Debug mode: ${isOn ? 'ON' : 'OFF'}`);
    },
    '1111010100': async () => {
      const isOn = await this.switch('dev_screenshotMode');
      alert(`Screenshot mode: ${isOn ? 'ON' : 'OFF'}`);
    },
  };

  constructor() {
    // Drops timers still pending when this instance goes, so that no test alert comes up
    // afterwards.
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.morseTimer);
      clearTimeout(this.chatTapTimer);
    });
  }

  async readDebugMode(): Promise<void> {
    // The signal starts as false and doesn't follow the variable by itself. A variable without a
    // value counts as off.
    this.isDebugMode.set(!!(await this.varias.getVariable('dev_debugMode')));
  }

  clickBuild(): void {
    this.tap('0');
  }

  clickConfiguration(): void {
    this.tap('1');
  }

  onChatTap(): void {
    clearTimeout(this.chatTapTimer);
    // Taps one to six each start the pause anew; the seventh gets past this check and sets the
    // count back for the next round.
    if (++this.chatTapCount < CHAT_TAPS) {
      this.chatTapTimer = setTimeout(() => (this.chatTapCount = 0), CHAT_TAPS_WITHIN_MS);
      return;
    }
    this.chatTapCount = 0;
    void this.vibration.click();
    this.navigation.navigateForward('/applets/halloweek');
  }

  private tap(digit: '0' | '1'): void {
    void this.vibration.click();
    // A test still waiting belongs to the shorter code. The lookup below may start a new timer, so
    // clearing comes first.
    clearTimeout(this.morseTimer);
    this.morse += digit;
    this.checkMorse();
  }

  private checkMorse(): void {
    this.codes[this.morse]?.();
  }

  private testNotifications(): void {
    if (this.morse !== TEST_CODE) return;
    void this.notifications.test();
    alert('Notifications: Test');
    this.morse = '';
  }

  private async switch(mode: string): Promise<boolean> {
    // Cleared before the first await, so taps made while the variable is read and written begin a
    // new code.
    this.morse = '';
    const isOn = !(await this.varias.getVariable(mode));
    await this.varias.setVariable(mode, isOn);
    return isOn;
  }
}
