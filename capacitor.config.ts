/** What the phones' apps are called and how the system's parts of them behave. `npm run phones` carries it over. */
import type { CapacitorConfig } from '@capacitor/cli';
import { SETTINGS } from './src/platform/settings.ts';

const config: CapacitorConfig = {
  appId: SETTINGS.playStoreId,
  appName: 'Larkmoor Hills',
  webDir: 'dist-phones',
  backgroundColor: '#000000',
  plugins: {
    // The app takes the launch picture away by itself; after this time the system does.
    SplashScreen: { launchShowDuration: 20_000, launchFadeOutDuration: 200 },
    SystemBars: { initialViewportFitValueHint: 'cover' },
    LocalNotifications: { smallIcon: 'ic_stat_notification_icon', iconColor: '#b4762a' },
    SocialLogin: { providers: { google: true, apple: true, facebook: false, twitter: false } },
  },
};

export default config;
