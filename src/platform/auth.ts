/** Who plays: sign-in as the hosted and the embedded backend both offer it. */
import { Signal } from '@angular/core';

export interface AuthUser {
  uid: string;
  isAnonymous: boolean;
  email: string | null;
  emailVerified: boolean;
  displayName: string | null;
  /** The linked sign-in methods. */
  providerData: readonly SignInMethod[];
}

export type ProviderId = 'password' | 'google.com' | 'apple.com';

export interface SignInMethod {
  providerId: string;
  email: string | null;
}

/** What proves who somebody is. */
export type Credential =
  | { providerId: 'password'; email: string; password: string }
  | { providerId: 'google.com'; idToken: string }
  /** The token was asked for with the digest of this nonce. */
  | { providerId: 'apple.com'; idToken: string; rawNonce: string }
  /** The provider asks in a window of its own, where the phone has no sign-in for it. */
  | { providerId: 'google.com' | 'apple.com'; inWindow: true };

export const byPassword = (email: string, password: string): Credential => ({
  providerId: 'password',
  email,
  password,
});

export const inWindow = (providerId: 'google.com' | 'apple.com'): Credential => ({ providerId, inWindow: true });

export class AuthError extends Error {
  /** Begins with "auth/", such as "auth/wrong-password". */
  readonly code: string;
  /** When it can be tried again, where that is known. */
  readonly retryInMs?: number;

  constructor(code: string, message: string = code, retryInMs?: number) {
    super(message);
    this.name = 'AuthError';
    this.code = code;
    this.retryInMs = retryInMs;
  }
}

export abstract class Auth {
  /** The signed-in user; null when nobody is; undefined until the stored session is read. */
  abstract readonly user: Signal<AuthUser | null | undefined>;

  /** Whether Google and Apple lead in, too. */
  readonly knowsProviders: boolean = true;

  /** Whatever only this account can still tell is told before it makes way for another one, or for none. */
  beforeLeaving: () => Promise<unknown> = async () => {};

  /** Completes once the stored session is read. */
  abstract ready(): Promise<AuthUser | null>;
  /** A secret that proves to the backend's functions who asks; null when nobody is signed in. */
  abstract idToken(): Promise<string | null>;

  abstract signInAnonymously(): Promise<AuthUser>;
  abstract signUp(email: string, password: string): Promise<AuthUser>;
  /** Another way in that this backend does not know is refused with `auth/operation-not-allowed`. */
  abstract signIn(credential: Credential): Promise<AuthUser>;
  /** Gives the current account, also an anonymous one, a further way in. */
  abstract link(credential: Credential): Promise<AuthUser>;
  abstract unlink(provider: string): Promise<AuthUser>;
  /** Proves again who it is, before what `auth/requires-recent-login` guards. */
  abstract reauthenticate(credential: Credential): Promise<void>;
  abstract updatePassword(password: string): Promise<void>;
  abstract updateProfile(profile: { displayName: string | null }): Promise<void>;
  /** Reads the account anew, as a mail may have been confirmed elsewhere. */
  abstract reload(): Promise<AuthUser | null>;
  abstract sendEmailVerification(): Promise<void>;
  abstract sendPasswordReset(email: string): Promise<void>;
  abstract signOut(): Promise<void>;
  abstract deleteAccount(): Promise<void>;
}
