/**
 * Phones of one player, side by side on one backend. Each is an app of its own, which can end at any moment and start again
 * from what its store has kept, and each has its own line to the account, which tunnels break.
 */
import { ApplicationRef, ProviderToken } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { AlertCard, MolertsService, SignInSuggestion } from '../../alerts/molerts';
import { Restarting } from '../../engine/app-restart';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { Auth } from '../../platform/auth';
import { Documents } from '../../platform/documents';
import { EmbeddedAuth } from '../../platform/embedded/auth';
import { Files } from '../../platform/files';
import { Functions } from '../../platform/functions';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { Overlays } from '../../platform/overlays';
import { VariasService } from '../../shell/variables/varias';
import { HifiService } from '../../sound/hifi';
import { Player, TestBackend } from '../../testing/backend';
import testProviders from '../../testing/providers';
import { SlowLine } from '../../testing/slow-line';
import { ProgressSync } from '../sync/progress-sync';
import { SyncCard } from '../sync/sync-card';
import { UserService } from '../user';

export type Credentials = readonly [email: string, password: string];

export const ADA: Credentials = ['ada@example.com', 'lake+lantern'];
export const BEA: Credentials = ['bea@example.com', 'hill+harbour'];

export class Phone {
  line: SlowLine;
  store: MemoryStore;
  /** The app has asked to start again, as after a sign-in. */
  wantsRestart = false;
  private readonly backend: TestBackend;
  private player: Player;
  private app?: ApplicationRef;

  constructor(backend: TestBackend, variables: Record<string, unknown> = {}) {
    this.backend = backend;
    this.player = backend.newPlayer();
    this.line = new SlowLine(this.player.documents);
    this.store = new MemoryStore(Object.entries(variables).map(([key, value]) => [`var_${key}`, value]));
  }

  /** The first phone of a player, who has an account from now on. */
  static async first(backend: TestBackend, variables: Record<string, unknown>, who = ADA): Promise<Phone> {
    const phone = new Phone(backend, variables);
    const { uid } = await phone.player.auth.signUp(...who);
    await phone.start();
    await phone.get(ProgressSync).synchronize(uid, { push: true, silent: true });
    await phone.settled();
    return phone;
  }

  /** Another one, on which Ada signs in. */
  static async next(backend: TestBackend, variables: Record<string, unknown> = {}): Promise<Phone> {
    const phone = new Phone(backend, variables);
    const [email, password] = ADA;
    const { uid } = await phone.player.auth.signIn({ providerId: 'password', email, password });
    await phone.start();
    await phone.get(ProgressSync).synchronize(uid, { pull: true, push: true, silent: true });
    await phone.settled();
    return phone;
  }

  get uid(): string {
    return this.player.auth.user()!.uid;
  }

  /** The address of who has signed in here. */
  get email(): string | null {
    return this.player.auth.user()?.email ?? null;
  }

  get isOpen(): boolean {
    return !!this.app;
  }

  get varias(): VariasService {
    return this.get(VariasService);
  }

  get<T>(service: ProviderToken<T>): T {
    return this.app!.injector.get(service);
  }

  /** The app starts again, with an account that nobody knows yet. Answers whether the player could leave. */
  async signOut(): Promise<boolean> {
    const { uid } = this;
    await this.get(UserService).logout();
    if (this.player.auth.user()?.uid === uid) return false;
    await this.start();
    return true;
  }

  signIn(who = ADA): Promise<void> {
    return this.get(UserService).signInWithPassword(...who);
  }

  /** The app ends, if it runs, and starts again. */
  async start(): Promise<this> {
    // Code that is still being fetched finds no app any more.
    await vi.dynamicImportSettled();
    this.end();
    const { auth, files, functions } = this.player;
    const nothing = async () => {};
    const silent = new Proxy(
      {},
      { get: (_, name) => (typeof name === 'string' && !/^ng/.test(name) ? nothing : undefined) },
    );
    const agreeing = {
      show: async ({ buttons }: AlertCard) => buttons?.at(-1)?.handler?.(),
      // Nobody signs in only because they were asked.
      suggestSignIn: async ({ denied }: SignInSuggestion) => denied(),
    };
    const providers = [
      { provide: KeyValueStore, useValue: this.store },
      { provide: Documents, useValue: this.line },
      { provide: Auth, useValue: auth },
      { provide: Files, useValue: files },
      { provide: Functions, useValue: functions },
      { provide: SyncCard, useValue: { open: async () => ({ close: nothing }) } },
      { provide: MolertsService, useValue: agreeing },
      { provide: LoadingOverlay, useValue: { during: (_: boolean, __: string, work: () => unknown) => work() } },
      { provide: Restarting, useValue: { reload: () => (this.wantsRestart = true) } },
      ...[Ask, Overlays, HifiService].map(provide => ({ provide, useValue: silent })),
    ];
    this.wantsRestart = false;
    this.app = await createApplication({ providers: [...testProviders, ...providers] });
    this.get(UserService);
    return this;
  }

  /** What it still wants to write comes too late. */
  end(): void {
    this.app?.destroy();
    // Code that is still being fetched never comes.
    if (this.app) Object.assign(this.app.injector, { get: () => new Promise(() => {}) });
    this.app = undefined;
    this.line.end();
    const kept = this.store.values;
    this.store.stopKeeping();
    this.store = new MemoryStore(structuredClone(kept));
  }

  /** The player closes it in the midst of something: answers that are still on their way to it are lost. */
  close(): void {
    this.end();
    const last = (this.player.auth as EmbeddedAuth)['connection'];
    this.player = this.backend.newPlayer();
    const auth = this.player.auth as EmbeddedAuth;
    auth['keep'](last.sessions.read());
    this.line = new SlowLine(this.player.documents);
    last.close();
    // Nobody hears any more what this app still asks.
    last.post = () => 0;
  }

  /** Until the account has heard all that happened here. */
  async settled(): Promise<void> {
    await vi.waitFor(async () => expect(await this.owed()).toEqual([]));
  }

  /** What the account is still to hear. */
  async owed(): Promise<string[]> {
    const uid = this.player.auth.user()?.uid;
    if (!uid || (await this.store.get('sync_owner')) !== uid) return ['everything'];
    const owed = (await this.store.keys()).filter(key => /^(unsent|earned)_/.test(key));
    const marks = await this.store.getMany<{ player?: string }>(owed);
    // What another account is owed waits for its player.
    return owed.filter((_, n) => (marks[n]?.player ?? uid) === uid);
  }

  async held(...keys: string[]): Promise<unknown[]> {
    return Promise.all(keys.map(key => this.varias.getVariable(key)));
  }
}
