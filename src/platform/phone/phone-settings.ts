/** The app's own page in the phone's settings. */
import { AppLauncher } from '@capacitor/app-launcher';
import { record } from './recorded';

export async function openPhoneSettings(platform: 'ios' | 'android'): Promise<void> {
  record('phoneSettings', 'open', platform);
  if (platform === 'ios') await AppLauncher.openUrl({ url: 'app-settings:' });
}
