/*
 * Runs the phone-only parts of the app on a pretended iPhone. Backup and secrets are read while
 * nothing is stored yet, and both must answer null. For Google's sign-in a plug-in header and a
 * spy for the native bridge are put onto Capacitor, so the options that would cross to the phone
 * can be looked at.
 */
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { pretendPhone } from '../../testing/phone';
import { SETTINGS } from '../settings';
import { CloudBackup } from './cloud-backup';
import { Secrets } from './secrets';
import { PhoneSignIn } from './sign-in';

afterEach(() => vi.restoreAllMocks());

it('answers on a phone where nothing is kept yet', async () => {
  pretendPhone('ios');
  expect(await TestBed.inject(CloudBackup).read()).toBeNull();
  expect(await TestBed.inject(Secrets).get('auidSecret')).toBeNull();
});

it('begins Google’s sign-in with what the phone at hand asks for', async () => {
  const asked = vi.fn(async (_plugin: string, _method: string, _options: unknown) => {});
  const SocialLogin = { name: 'SocialLogin', methods: [{ name: 'initialize', rtype: 'promise' }] };
  Object.assign(Capacitor, { PluginHeaders: [SocialLogin], nativePromise: asked });
  const signIn = TestBed.inject(PhoneSignIn);
  pretendPhone('ios');
  // Only Android's id is filled here, so the refusal shows that the id of the running platform
  // counts.
  SETTINGS.googleClientIds = { android: 'of-the-web-app', ios: '' };
  await expect(signIn.initializeGoogle()).rejects.toMatchObject({ code: 'auth/operation-not-allowed' });
  SETTINGS.googleClientIds.ios = 'of-the-iphone';
  await signIn.initializeGoogle();
  expect(asked.mock.lastCall?.[2]).toMatchObject({ google: { iOSClientId: 'of-the-iphone' } });
  SETTINGS.googleClientIds = { android: '', ios: '' };
  Object.assign(Capacitor, { PluginHeaders: undefined, nativePromise: undefined });
});
