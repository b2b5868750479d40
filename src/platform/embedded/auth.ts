/** Accounts in the embedded backend. */
import { signal } from '@angular/core';
import { Auth, AuthError, AuthUser, Credential } from '../auth';
import { DocumentError } from '../documents';
import { Connection } from './connection';
import { Session } from './protocol';

/**
 * The session in `connection.sessions` is the one truth, and `current` only mirrors its user. So a
 * method that changes the session goes through `keep`, which writes it and then refreshes the
 * mirror.
 */
export class EmbeddedAuth extends Auth {
  private readonly current = signal<AuthUser | null>(null, {
    // Compares by content, so setting an equal user in a new object tells nobody.
    equal: (a, b) => JSON.stringify(a) === JSON.stringify(b),
  });
  readonly user = this.current.asReadonly();
  override readonly knowsProviders = false;
  private readonly connection: Connection;

  constructor(connection: Connection) {
    super();
    this.connection = connection;
    this.follow();
    connection.sessions.changedElsewhere(() => {
      this.follow();
      connection.greet();
    });
    // News may concern a session that has been replaced meanwhile, so a user is taken only for the
    // same uid, and an end only for the same token. Otherwise late news could sign out whoever
    // came next.
    connection.listeners.push(({ user, ended }) => {
      if (!user && !ended) return;
      const session = connection.sessions.read();
      if (user && user.uid === session?.user.uid) this.keep({ ...session, user });
      if (ended && ended === session?.token) this.keep(null);
    });
  }

  /**
   * The constructor has already read the stored session, so there is nothing to wait for.
   */
  async ready(): Promise<AuthUser | null> {
    return this.current();
  }

  async idToken(): Promise<string | null> {
    return this.connection.sessions.read()?.token ?? null;
  }

  signInAnonymously(): Promise<AuthUser> {
    return this.start('signInAnonymously');
  }

  signUp(email: string, password: string): Promise<AuthUser> {
    return this.start('signUp', email, password);
  }

  async signIn(credential: Credential): Promise<AuthUser> {
    const { email, password } = withPassword(credential);
    return this.start('signIn', email, password);
  }

  async link(credential: Credential): Promise<AuthUser> {
    const { email, password } = withPassword(credential);
    return this.change('linkPassword', email, password);
  }

  unlink(provider: string): Promise<AuthUser> {
    return this.change('unlink', provider);
  }

  async reauthenticate(credential: Credential): Promise<void> {
    const { email, password } = withPassword(credential);
    // With nobody signed in the right side is undefined, so this refuses before anything is sent.
    if (email.toLowerCase() !== this.current()?.email) throw new AuthError('auth/user-mismatch');
    await this.change('reauthenticate', password);
  }

  async updatePassword(password: string): Promise<void> {
    await this.change('updatePassword', password);
  }

  async updateProfile({ displayName }: { displayName: string | null }): Promise<void> {
    await this.change('updateProfile', displayName);
  }

  async reload(): Promise<AuthUser | null> {
    return this.current() && this.change('reload');
  }

  async sendEmailVerification(): Promise<void> {
    await this.call('sendEmailVerification');
  }

  async sendPasswordReset(email: string): Promise<void> {
    await this.call('sendPasswordReset', email);
  }

  async signOut(): Promise<void> {
    await this.beforeLeaving();
    // The token is read before `keep(null)` forgets it, and is passed along because the call comes
    // after that. `beforeLeaving` runs while the session still exists.
    const token = await this.idToken();
    this.keep(null);
    // Without a connection the phone forgets the session all the same.
    await this.call('signOut', token).catch(ignoreOffline);
  }

  async deleteAccount(): Promise<void> {
    // Unlike in signing out, the session goes only once the backend has agreed: if the call fails,
    // the player stays signed in.
    await this.call('deleteAccount');
    this.keep(null);
  }

  private async start(call: string, ...values: string[]): Promise<AuthUser> {
    if (this.current()) await this.beforeLeaving();
    // The old session stays in place until the new one has arrived, so a wrong password doesn't
    // sign anyone out.
    const session = await this.call<Session>(call, ...values);
    this.keep(session);
    return session.user;
  }

  private async change(call: string, ...values: (string | null)[]): Promise<AuthUser> {
    const user = await this.call<AuthUser>(call, ...values);
    // Reads the session after the answer, as it may have ended meanwhile; then the user is
    // returned but nothing is stored. Only `user` is replaced, and the token stays.
    const session = this.connection.sessions.read();
    if (session) this.keep({ ...session, user });
    return user;
  }

  private async call<T>(call: string, ...values: (string | null)[]): Promise<T> {
    try {
      return await this.connection.ask<T>({ ask: 'auth', call, values });
    } catch (error) {
      if (!(error instanceof DocumentError)) throw error;
      const { code, message, retryInMs } = error;
      // `unavailable` is renamed to the code that `ignoreOffline` looks for; other codes pass
      // unchanged.
      throw new AuthError(code === 'unavailable' ? 'auth/network-request-failed' : code, message, retryInMs);
    }
  }

  private keep(session: Session | null): void {
    this.connection.sessions.write(session);
    this.follow();
  }

  private follow(): void {
    this.current.set(this.connection.sessions.read()?.user ?? null);
  }
}

/** No provider answers to one machine. */
function withPassword(credential: Credential): { email: string; password: string } {
  if (credential.providerId !== 'password') throw notSetUp();
  return credential;
}

function notSetUp(): AuthError {
  return new AuthError('auth/operation-not-allowed', 'This way to sign in is not set up here.');
}

function ignoreOffline(error: unknown): void {
  if (!(error instanceof AuthError) || error.code !== 'auth/network-request-failed') throw error;
}
