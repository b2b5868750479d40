/** Google's and Apple's own sign-in on the phone. Only a hosted project knows their accounts. */
import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { AuthError, Credential } from '../auth';
import { SETTINGS } from '../settings';

@Injectable({ providedIn: 'root' })
export class PhoneSignIn {
  /** Before each use; the sign-in itself comes a moment later. */
  async initializeGoogle(): Promise<void> {
    const { android: webClientId, ios: iOSClientId } = SETTINGS.googleClientIds;
    const isSetUp = Capacitor.getPlatform() === 'ios' ? iOSClientId : webClientId;
    if (!isSetUp) throw notSetUp();
    const { SocialLogin } = await loadPlugin();
    await SocialLogin.initialize({ google: { webClientId, iOSClientId } });
  }

  async google(): Promise<Credential> {
    const { SocialLogin } = await loadPlugin();
    const { result } = await SocialLogin.login({ provider: 'google', options: {} });
    const idToken = 'idToken' in result ? result.idToken : null;
    if (!idToken) throw new AuthError('auth/no-credential');
    return { providerId: 'google.com', idToken };
  }

  /** On iPhones alone; they know the app by itself. The request carries the digest, the credential the nonce itself. */
  async apple({ rawNonce, hashedNonce, state }: AppleRequest): Promise<Credential> {
    if (!SETTINGS.backend.projectId) throw notSetUp();
    const { SocialLogin } = await loadPlugin();
    await SocialLogin.initialize({ apple: {} });
    const { result } = await SocialLogin.login({
      provider: 'apple',
      options: { scopes: ['email'], nonce: hashedNonce, state },
    });
    if (!result.idToken) throw new AuthError('auth/no-credential');
    return { providerId: 'apple.com', idToken: result.idToken, rawNonce };
  }
}

export interface AppleRequest {
  rawNonce: string;
  hashedNonce: string;
  state: string;
}

/** The module, never the plug-in itself: a promise would take it for another promise and wait for ever. */
const loadPlugin = () => import('@capgo/capacitor-social-login');

function notSetUp(): AuthError {
  return new AuthError('auth/operation-not-allowed', 'This way to sign in is not set up here.');
}
