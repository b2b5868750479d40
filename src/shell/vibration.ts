/** Plays every haptic pattern of the game, as long as the player wants to feel them. */
import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Haptics, ImpactStyle, NotificationType } from '@capacitor/haptics';
import { DataService } from './data';
import { DeviceService } from './device';

type Strength = 'light' | 'medium' | 'heavy';
/**
 * The delay counts from the start of the pattern, not from the step before: 0, 120, 200 leaves
 * gaps of 120 and 80 ms.
 */
type Step = readonly [strength: Strength, delayMs: number];

const STYLES: Record<Strength, ImpactStyle> = {
  light: ImpactStyle.Light,
  medium: ImpactStyle.Medium,
  heavy: ImpactStyle.Heavy,
};
/** Where a phone has no impacts, a short vibration stands in. */
const PLAIN_MS: Record<Strength, number> = { light: 15, medium: 25, heavy: 40 };
const NOTIFICATIONS: Record<string, NotificationType> = {
  success: NotificationType.Success,
  warning: NotificationType.Warning,
  error: NotificationType.Error,
};
/**
 * Caps `vibrate` on the native platform only: 1000 becomes 300, while a browser gets the full
 * duration.
 */
const LONGEST_MS = 300;

@Injectable({ providedIn: 'root' })
export class VibrationService {
  private readonly data = inject(DataService);
  private readonly device = inject(DeviceService);
  /**
   * Timers of the steps that `play` has set up. Those that have fired stay listed until `cleanup`,
   * where clearing them does nothing.
   */
  private steps: ReturnType<typeof setTimeout>[] = [];
  private isTapFelt = false;

  /** A tap is felt once, whoever hears it: the button, a part of the page, or the page itself. */
  async click(): Promise<void> {
    if (this.isTapFelt) return;
    // Set before the first `await`, so that a second handler of the same tap already finds it. The
    // timer without a delay lifts it after the handlers of this event have run.
    this.isTapFelt = true;
    setTimeout(() => (this.isTapFelt = false));
    if (await this.isOn()) this.play([['medium', 0]]);
  }

  async impact(style: string): Promise<void> {
    if (!(await this.isOn())) return;
    // An unknown style is played as light.
    const strength = style in STYLES ? (style as Strength) : 'light';
    await Haptics.impact({ style: STYLES[strength] }).catch(() => vibrateWeb(PLAIN_MS[strength]));
  }

  /** Success, warning and error are felt whatever the setting. */
  async notification(type: string): Promise<void> {
    await Haptics.notification({ type: NOTIFICATIONS[type] ?? NotificationType.Success }).catch(() => {});
  }

  async vibrate(durationMs: number): Promise<void> {
    if (!(await this.isOn())) return;
    if (!Capacitor.isNativePlatform()) vibrateWeb(durationMs);
    else if (!this.data.simstats_simulationOn) {
      await Haptics.vibrate({ duration: Math.min(durationMs, LONGEST_MS) }).catch(() => {});
    }
  }

  sendButtonPress(): Promise<void> {
    return this.playOnPhone([['medium', 0]]);
  }

  sendMessage(): Promise<void> {
    return this.playOnPhone([
      ['heavy', 0],
      ['light', 45],
    ]);
  }

  expandDecision(): Promise<void> {
    return this.playOnPhone([
      ['medium', 0],
      ['heavy', 120],
      ['medium', 200],
    ]);
  }

  async vibrateIncomingMessage(): Promise<void> {
    // The setting is awaited first; from `cleanup` to `play` nothing waits, so no other pattern
    // can slip in between.
    if (!(await this.isOnPhone())) return;
    // Messages that come in fast never pile up.
    this.cleanup();
    this.play([
      ['heavy', 40],
      ['medium', 80],
    ]);
  }

  cleanup(): void {
    for (const step of this.steps) clearTimeout(step);
    this.steps = [];
  }

  private async playOnPhone(steps: readonly Step[]): Promise<void> {
    if (await this.isOnPhone()) this.play(steps);
  }

  private play(steps: readonly Step[]): void {
    for (const [strength, delayMs] of steps) {
      // If the impact fails, a plain vibration is tried. The last `catch` keeps a failure of that
      // one from becoming an unhandled rejection, as nobody awaits a timer.
      const step = setTimeout(() => {
        Haptics.impact({ style: STYLES[strength] })
          .catch(() => Haptics.vibrate({ duration: PLAIN_MS[strength] }))
          .catch(() => {});
      }, delayMs);
      this.steps.push(step);
    }
  }

  private async isOn(): Promise<boolean> {
    return !!(await this.data.getVariable('stt_vibration'));
  }

  /**
   * A browser on a phone counts too. These patterns are silent during a simulation, unlike `click`
   * and `impact`, which ask `isOn` alone.
   */
  private async isOnPhone(): Promise<boolean> {
    const isPhone = Capacitor.isNativePlatform() || ['ios', 'android'].includes(this.device.operatingSystem);
    return isPhone && !this.data.simstats_simulationOn && (await this.isOn());
  }
}

/**
 * Does nothing in a browser that has no `navigator.vibrate`.
 */
function vibrateWeb(durationMs: number): void {
  navigator.vibrate?.(durationMs);
}
