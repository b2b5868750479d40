/**
 * Stands in for the client of a hosted project, which is large, until it is here. The first screen reads what is open to
 * all without it; it comes with the services behind that screen, or as soon as somebody needs it.
 */
import { computed, signal } from '@angular/core';
import { Auth, AuthError, AuthUser, Credential } from '../auth';
import {
  Change,
  CollectionPath,
  DocumentError,
  DocumentPath,
  Documents,
  Found,
  Query,
  Stop,
  Transaction,
  Write,
} from '../documents';
import { Files } from '../files';
import { RemoteConfig } from '../remote-config';
import type { PublicDocuments } from './public-documents';

/**
 * The pause after a failed try in untilHere(). A call to open() in between doesn't wait for it.
 */
const COMES_AGAIN_AFTER_MS = 3_000;

export interface HostedClient {
  documents: Documents;
  auth: Auth;
  files: Files;
  remoteConfig: RemoteConfig;
}

export class ArrivingClient {
  /** Null until it is here. */
  now: HostedClient | null = null;
  /**
   * Undefined until the client is here. It reads the signal and not `now`, since a plain field
   * would not make the screens follow the change.
   */
  readonly user = computed(() => this.here()?.auth.user());
  private readonly here = signal<HostedClient | null>(null);
  private arrive!: (client: HostedClient) => void;
  /** Completes when it is here, and brings nothing about. */
  readonly arrived = new Promise<HostedClient>(resolve => (this.arrive = resolve));
  private readonly fetch: () => Promise<HostedClient>;
  /**
   * The fetch under way or completed; null before the first and after a failed one.
   */
  private arrival: Promise<HostedClient> | null = null;

  constructor(fetch: () => Promise<HostedClient>) {
    this.fetch = fetch;
  }

  /** Fails when its code does not come; the next call tries again. */
  open(): Promise<HostedClient> {
    // Callers who come while the code is on its way get the same promise, so it is fetched once
    // and there is only one client.
    return (this.arrival ??= this.fetch().then(
      client => {
        // Set before the promise completes, so whoever has waited finds `now` and `user` filled.
        this.now = client;
        this.here.set(client);
        this.arrive(client);
        return client;
      },
      error => {
        // Without this the failed promise would be kept, and every later call would fail with it.
        this.arrival = null;
        throw error;
      },
    ));
  }

  /** However often the line breaks. */
  async untilHere(): Promise<HostedClient> {
    for (;;) {
      try {
        return await this.open();
      } catch {
        await new Promise(resolve => setTimeout(resolve, COMES_AGAIN_AFTER_MS));
      }
    }
  }
}

/**
 * Until the client is here, get() and whole lists try the public reader first. All other calls
 * need the client: single questions fetch it and fail if it doesn't come, while watches wait for
 * it as long as it takes.
 */
export class ArrivingDocuments extends Documents {
  private readonly client: ArrivingClient;
  private readonly open: PublicDocuments;

  constructor(client: ArrivingClient, open: PublicDocuments) {
    super();
    this.client = client;
    this.open = open;
  }

  async get<T>(path: DocumentPath): Promise<T | null> {
    // Undefined means that the public reader can't answer, and leads to the client. Null is an
    // answer, a document that doesn't exist, and is passed on without fetching anything.
    const found = this.client.now ? undefined : await this.open.get(path);
    return found === undefined ? (await this.documents()).get<T>(path) : (found as T | null);
  }

  async list<T>(path: CollectionPath, query: Query = {}): Promise<Found<T>[]> {
    // The public reader is given only the path, so a query with even one key set goes to the
    // client.
    const isWhole = !Object.keys(query).length;
    const found = this.client.now || !isWhole ? undefined : await this.open.list(path);
    // An empty list counts as found; only undefined goes on to the client.
    return (found as Found<T>[] | undefined) ?? (await this.documents()).list<T>(path, query);
  }

  async count(path: CollectionPath, query: Query): Promise<number> {
    return (await this.documents()).count(path, query);
  }

  watch<T>(path: DocumentPath, changed: (data: T | null) => void, failed?: (error: DocumentError) => void): Stop {
    return this.follow(documents => documents.watch(path, changed, failed));
  }

  watchList<T>(
    path: CollectionPath,
    query: Query,
    changed: (found: readonly Found<T>[], changes: readonly Change<T>[]) => void,
    failed?: (error: DocumentError) => void,
  ): Stop {
    return this.follow(documents => documents.watchList(path, query, changed, failed));
  }

  whenConnected(tell: () => void): Stop {
    return this.follow(documents => documents.whenConnected(tell));
  }

  async settled(): Promise<void> {
    return (await this.documents()).settled();
  }

  async batch(writes: readonly Write[]): Promise<void> {
    return (await this.documents()).batch(writes);
  }

  async transaction<T>(work: (transaction: Transaction) => Promise<T>): Promise<T> {
    return (await this.documents()).transaction(work);
  }

  private async documents(): Promise<Documents> {
    // Whatever kept the code from coming, callers see the same 'unavailable' that they handle for
    // a broken line.
    const client = this.client.now ?? (await this.client.open().catch(() => null));
    if (!client) throw new DocumentError('unavailable', 'No connection');
    return client.documents;
  }

  /**
   * Answers at once with a way to stop, though the watch itself may begin much later. Nothing is
   * reported through `failed` while the client is still on its way.
   */
  private follow(begin: (documents: Documents) => Stop): Stop {
    const client = this.client.now;
    if (client) return begin(client.documents);
    let isOver = false;
    let stop: Stop = () => {};
    void this.client.untilHere().then(({ documents }) => {
      // Who stopped before the client came never begins. Who stops later reaches the real stop,
      // which has replaced the empty one by then.
      if (!isOver) stop = begin(documents);
    });
    return () => {
      isOver = true;
      stop();
    };
  }
}

export class ArrivingAuth extends Auth {
  private readonly client: ArrivingClient;
  readonly user;

  constructor(client: ArrivingClient) {
    super();
    this.client = client;
    this.user = client.user;
  }

  async ready(): Promise<AuthUser | null> {
    // Doesn't fetch the client, so this stays pending until something else brings it.
    return (await this.client.arrived).auth.ready();
  }

  idToken = (): Promise<string | null> => this.ask(auth => auth.idToken());
  signInAnonymously = (): Promise<AuthUser> => this.ask(auth => auth.signInAnonymously());
  signUp = (email: string, password: string): Promise<AuthUser> => this.ask(auth => auth.signUp(email, password));
  signIn = (credential: Credential): Promise<AuthUser> => this.ask(auth => auth.signIn(credential));
  link = (credential: Credential): Promise<AuthUser> => this.ask(auth => auth.link(credential));
  unlink = (provider: string): Promise<AuthUser> => this.ask(auth => auth.unlink(provider));
  reauthenticate = (credential: Credential): Promise<void> => this.ask(auth => auth.reauthenticate(credential));
  updatePassword = (password: string): Promise<void> => this.ask(auth => auth.updatePassword(password));
  updateProfile = (profile: { displayName: string | null }): Promise<void> =>
    this.ask(auth => auth.updateProfile(profile));
  reload = (): Promise<AuthUser | null> => this.ask(auth => auth.reload());
  sendEmailVerification = (): Promise<void> => this.ask(auth => auth.sendEmailVerification());
  sendPasswordReset = (email: string): Promise<void> => this.ask(auth => auth.sendPasswordReset(email));
  signOut = (): Promise<void> => this.ask(auth => auth.signOut());
  deleteAccount = (): Promise<void> => this.ask(auth => auth.deleteAccount());

  /**
   * All questions but ready() pass through here and fetch the client if need be.
   */
  private async ask<T>(question: (auth: Auth) => Promise<T>): Promise<T> {
    const client = this.client.now ?? (await this.client.open().catch(() => null));
    if (!client) throw new AuthError('auth/network-request-failed', 'No connection');
    client.auth.beforeLeaving = this.beforeLeaving;
    return question(client.auth);
  }
}

export class ArrivingFiles extends Files {
  private readonly client: ArrivingClient;

  constructor(client: ArrivingClient) {
    super();
    this.client = client;
  }

  async upload(path: readonly string[], base64: string, contentType: string): Promise<string> {
    return (await this.files()).upload(path, base64, contentType);
  }

  async address(path: readonly string[]): Promise<string> {
    return (await this.files()).address(path);
  }

  async delete(path: readonly string[]): Promise<void> {
    return (await this.files()).delete(path);
  }

  private async files(): Promise<Files> {
    // Once the client is here, open() answers with the completed promise, so nothing is fetched
    // twice.
    const client = await this.client.open().catch(() => null);
    if (!client) throw new DocumentError('unavailable', 'No connection');
    return client.files;
  }
}

export class ArrivingRemoteConfig extends RemoteConfig {
  private readonly client: ArrivingClient;

  constructor(client: ArrivingClient) {
    super();
    this.client = client;
  }

  override async text(key: string): Promise<string> {
    const client = await this.client.open().catch(() => null);
    return client ? client.remoteConfig.text(key) : '';
  }
}
