/** The app's own page in the phone's settings. */
import { AndroidSettings, IOSSettings, NativeSettings } from 'capacitor-native-settings';
import { record } from './recorded';

export async function openPhoneSettings(platform: 'ios' | 'android'): Promise<void> {
  record('phoneSettings', 'open', platform);
  await NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App });
}
