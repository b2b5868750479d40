/** Takes the launch picture away when a first screen is ready. */
import { SplashScreen } from '@capacitor/splash-screen';

declare global {
  interface Window {
    __hideBootSplash?: () => void;
  }
}

export function hideSplash(): void {
  SplashScreen.hide().catch(() => {});
  window.__hideBootSplash?.();
}
