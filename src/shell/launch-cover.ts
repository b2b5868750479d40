/** Takes the launch picture away when a first screen is ready. */
import { SplashScreen } from '@capacitor/splash-screen';

declare global {
  interface Window {
    __hideBootSplash?: () => void;
  }
}

let colours: Promise<void> = Promise.resolve();
let uncover!: () => void;
/** Completes when the first screen can be seen. */
export const firstScreenStands = new Promise<void>(resolve => (uncover = resolve));

/** Nobody shall see a dark screen that turns light: the picture stays until the app has its colours. */
export function coverUntil(ready: Promise<void>): void {
  colours = ready;
}

export function hideSplash(): void {
  SplashScreen.hide().catch(() => {});
  void colours.finally(() => {
    window.__hideBootSplash?.();
    uncover();
  });
}
