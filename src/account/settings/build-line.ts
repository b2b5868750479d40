/** What the support needs to know of the app and of what it runs on, in one line. */
import type { PlatformName } from '../../shell/device';

export function buildLine(
  instance: string,
  { platform, operatingSystem }: { platform: PlatformName; operatingSystem: string },
  pauseFactor: number,
): string {
  const isIos = operatingSystem === 'ios';
  const isAndroid = operatingSystem === 'android';
  const isPhone = isIos || isAndroid;
  const isNative = platform === 'ios' || platform === 'android';
  const isPhoneWeb = platform === 'web' && isPhone;
  const digits = [isNative, isPhoneWeb, isPhone, isPhoneWeb, isIos, isAndroid, isIos, isAndroid];
  return `${instance} - ${platform} ${digits.map(Number).join('')} - ${pauseFactor}`;
}
