/** Accounts in a hosted project. */
import { signal } from '@angular/core';
import { FirebaseApp } from 'firebase/app';
import {
  Auth as Client,
  AuthCredential,
  AuthProvider,
  browserLocalPersistence,
  browserPopupRedirectResolver,
  createUserWithEmailAndPassword,
  deleteUser,
  EmailAuthProvider,
  getIdToken,
  GoogleAuthProvider,
  indexedDBLocalPersistence,
  initializeAuth,
  linkWithCredential,
  linkWithPopup,
  OAuthProvider,
  onIdTokenChanged,
  PopupRedirectResolver,
  reauthenticateWithCredential,
  reauthenticateWithPopup,
  reload,
  sendEmailVerification,
  sendPasswordResetEmail,
  signInAnonymously,
  signInWithCredential,
  signInWithPopup,
  signOut,
  unlink,
  updatePassword,
  updateProfile,
  User,
} from 'firebase/auth';
import { Auth, AuthError, AuthUser, Credential } from '../auth';

/** What the project calls otherwise than the game. */
const CODES: Record<string, string> = {
  // A project without players that nobody knows.
  'auth/admin-restricted-operation': 'auth/operation-not-allowed',
  // Inside the phone's app no window can be opened.
  'auth/operation-not-supported-in-this-environment': 'auth/operation-not-allowed',
};

export class HostedAuth extends Auth {
  private readonly client: Client;
  private readonly memory: string;
  private readonly current = signal<AuthUser | null | undefined>(undefined, {
    equal: (a, b) => JSON.stringify(a) === JSON.stringify(b),
  });
  readonly user = this.current.asReadonly();

  constructor(project: FirebaseApp) {
    super();
    this.memory = `larkmoorhills_account_${project.name}`;
    // The client asks the project before it tells who plays. On a poor line that takes up to half a minute.
    this.current.set(remembered(this.memory));
    // Without a way to open windows, whose code is large and starts with the app. Who opens one brings it.
    this.client = initializeAuth(project, { persistence: [indexedDBLocalPersistence, browserLocalPersistence] });
    onIdTokenChanged(this.client, () => this.follow());
  }

  async ready(): Promise<AuthUser | null> {
    const known = this.current();
    if (known) return known;
    await this.client.authStateReady();
    return this.follow();
  }

  idToken(): Promise<string | null> {
    return this.answered(async () => this.client.currentUser && getIdToken(this.client.currentUser));
  }

  signInAnonymously(): Promise<AuthUser> {
    return this.start(() => signInAnonymously(this.client));
  }

  signUp(email: string, password: string): Promise<AuthUser> {
    return this.start(() => createUserWithEmailAndPassword(this.client, email, password));
  }

  signIn(credential: Credential): Promise<AuthUser> {
    return this.start(() => prove(this.client, credential, signInWithCredential, signInWithPopup));
  }

  link(credential: Credential): Promise<AuthUser> {
    return this.change(user => prove(user, credential, linkWithCredential, linkWithPopup));
  }

  unlink(provider: string): Promise<AuthUser> {
    return this.change(user => unlink(user, provider));
  }

  async reauthenticate(credential: Credential): Promise<void> {
    await this.change(user => prove(user, credential, reauthenticateWithCredential, reauthenticateWithPopup));
  }

  async updatePassword(password: string): Promise<void> {
    await this.change(user => updatePassword(user, password));
  }

  async updateProfile({ displayName }: { displayName: string | null }): Promise<void> {
    await this.change(user => updateProfile(user, { displayName }));
  }

  async reload(): Promise<AuthUser | null> {
    return (await this.ready()) && this.change(reload);
  }

  sendEmailVerification(): Promise<void> {
    return this.withUser(user => sendEmailVerification(user));
  }

  sendPasswordReset(email: string): Promise<void> {
    return this.answered(() => sendPasswordResetEmail(this.client, email));
  }

  async signOut(): Promise<void> {
    await this.beforeLeaving();
    return this.answered(() => signOut(this.client));
  }

  deleteAccount(): Promise<void> {
    return this.withUser(deleteUser);
  }

  private async start(enter: () => Promise<{ user: User }>): Promise<AuthUser> {
    if (this.current()) await this.beforeLeaving();
    return toUser((await this.answered(enter)).user);
  }

  private change(work: (user: User) => Promise<unknown>): Promise<AuthUser> {
    return this.withUser(async user => {
      await work(user);
      return toUser(user);
    });
  }

  private withUser<T>(work: (user: User) => Promise<T>): Promise<T> {
    return this.answered(async () => {
      const { currentUser } = this.client;
      if (!currentUser) throw new AuthError('auth/user-token-expired', 'Nobody is signed in.');
      return work(currentUser);
    });
  }

  /** Gives refusals the game's codes, and tells the screens what has become of the account. */
  private async answered<T>(work: () => Promise<T>): Promise<T> {
    await this.client.authStateReady();
    try {
      return await work();
    } catch (error) {
      throw refusal(error as AuthError);
    } finally {
      this.follow();
    }
  }

  /** The client changes its record in place and doesn't tell of each change. */
  private follow(): AuthUser | null {
    const { currentUser } = this.client;
    const user = currentUser && toUser(currentUser);
    this.current.set(user);
    remember(this.memory, user);
    return user;
  }
}

function remembered(memory: string): AuthUser | undefined {
  try {
    return JSON.parse(localStorage.getItem(memory) ?? 'null') ?? undefined;
  } catch {
    return undefined;
  }
}

function remember(memory: string, user: AuthUser | null): void {
  try {
    if (user) localStorage.setItem(memory, JSON.stringify(user));
    else localStorage.removeItem(memory);
  } catch {
    // A browser that stores nothing waits for the project.
  }
}

function refusal({ code, message }: AuthError): AuthError {
  return new AuthError(CODES[code] ?? code, code === 'auth/network-request-failed' ? 'No connection' : message);
}

function toUser({ uid, email, emailVerified, displayName, providerData }: User): AuthUser {
  return {
    uid,
    // Whoever gives up the last way in is as unknown as before.
    isAnonymous: !providerData.length,
    email,
    emailVerified,
    displayName,
    providerData: providerData.map(method => ({ providerId: method.providerId, email: method.email })),
  };
}

/** With what the phone has brought, or in a window of the provider's own. */
function prove<Whom, Proved>(
  whom: Whom,
  credential: Credential,
  byToken: (whom: Whom, proof: AuthCredential) => Promise<Proved>,
  inWindow: (whom: Whom, provider: AuthProvider, opener: PopupRedirectResolver) => Promise<Proved>,
): Promise<Proved> {
  const apple = new OAuthProvider('apple.com');
  if ('inWindow' in credential) {
    const provider = credential.providerId === 'apple.com' ? apple : new GoogleAuthProvider();
    return inWindow(whom, provider, browserPopupRedirectResolver);
  }
  switch (credential.providerId) {
    case 'password':
      return byToken(whom, EmailAuthProvider.credential(credential.email, credential.password));
    case 'google.com':
      return byToken(whom, GoogleAuthProvider.credential(credential.idToken));
    case 'apple.com':
      return byToken(whom, apple.credential(credential));
  }
}
