/**
 * Phones of one player, side by side on one backend. Each is an app of its own, which can end at any moment and start again
 * from what its store has kept, and each has its own way to the account, which tunnels break.
 */
import { ApplicationRef, Type } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { MolertsService } from '../../alerts/molerts';
import { Restarting } from '../../engine/app-restart';
import { Ask } from '../../kit/ask';
import { Auth } from '../../platform/auth';
import { CollectionPath, DocumentError, DocumentPath, Documents, Found } from '../../platform/documents';
import { Query, Stop, Transaction, Write } from '../../platform/documents';
import { Files } from '../../platform/files';
import { Functions } from '../../platform/functions';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { Overlays } from '../../platform/overlays';
import { VariasService } from '../../shell/variables/varias';
import { HifiService } from '../../sound/hifi';
import { Player, TestBackend } from '../../testing/backend';
import testProviders from '../../testing/providers';
import { ProgressSync } from '../sync/progress-sync';
import { SyncCard } from '../sync/sync-card';
import { UserService } from '../user';

const ADA = ['ada@example.com', 'lake+lantern'] as const;

export class Phone {
  readonly way: Way;
  store: MemoryStore;
  private readonly player: Player;
  private app?: ApplicationRef;

  private constructor(backend: TestBackend, variables: Record<string, unknown>) {
    this.player = backend.newPlayer();
    this.way = new Way(this.player.documents);
    this.store = new MemoryStore(Object.entries(variables).map(([key, value]) => [`var_${key}`, value]));
  }

  /** The first phone of Ada, who has an account from now on. */
  static async first(backend: TestBackend, variables: Record<string, unknown>): Promise<Phone> {
    const phone = new Phone(backend, variables);
    const { uid } = await phone.player.auth.signUp(...ADA);
    await phone.start();
    await phone.get(ProgressSync).synchronize(uid, { push: true, silent: true });
    await phone.settled();
    return phone;
  }

  /** Another one, on which she signs in. */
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

  get varias(): VariasService {
    return this.get(VariasService);
  }

  get<T>(service: Type<T>): T {
    return this.app!.injector.get(service);
  }

  /** The app ends, if it runs, and starts again. */
  async start(): Promise<this> {
    this.end();
    const { auth, files, functions } = this.player;
    const nothing = async () => {};
    const silent = new Proxy(
      {},
      { get: (_, name) => (typeof name === 'string' && !/^ng/.test(name) ? nothing : undefined) },
    );
    const providers = [
      { provide: KeyValueStore, useValue: this.store },
      { provide: Documents, useValue: this.way },
      { provide: Auth, useValue: auth },
      { provide: Files, useValue: files },
      { provide: Functions, useValue: functions },
      { provide: SyncCard, useValue: { open: async () => ({ close: nothing }) } },
      ...[MolertsService, Ask, Overlays, Restarting, HifiService].map(provide => ({ provide, useValue: silent })),
    ];
    this.app = await createApplication({ providers: [...testProviders, ...providers] });
    this.get(UserService);
    return this;
  }

  /** What it still wants to write comes too late. */
  end(): void {
    this.app?.destroy();
    this.app = undefined;
    this.way.end();
    const kept = this.store.values;
    this.store.stopKeeping();
    this.store = new MemoryStore(structuredClone(kept));
  }

  /** Until the account has heard all that happened here. */
  async settled(): Promise<void> {
    await vi.waitFor(async () => {
      const left = (await this.store.keys()).filter(key => /^(unsent|earned)_/.test(key));
      expect([await this.store.get('sync_owner'), left]).toEqual([this.uid, []]);
    }, 20_000);
  }

  async held(...keys: string[]): Promise<unknown[]> {
    return Promise.all(keys.map(key => this.varias.getVariable(key)));
  }
}

/** The documents as a phone reaches them that drives through tunnels. */
export class Way extends Documents {
  /** How long a question is on its way, and its answer. */
  pause: () => Promise<unknown> = async () => {};
  private isCut = false;
  /** What an app that has ended still had on its way is not asked again. */
  private app = 0;
  private readonly connected = new Set<() => void>();
  private readonly stops = new Set<Stop>();
  /** What would have been heard meanwhile. */
  private missed: (() => void)[] = [];
  private readonly documents: Documents;

  constructor(documents: Documents) {
    super();
    this.documents = documents;
  }

  /** What is under way may arrive, but nobody hears of it. */
  cut(): void {
    this.isCut = true;
  }

  restore(): void {
    if (!this.isCut) return;
    this.isCut = false;
    for (const hear of this.missed.splice(0)) hear();
    for (const tell of this.connected) tell();
  }

  end(): void {
    this.app++;
    for (const stop of this.stops) stop();
    this.stops.clear();
    this.connected.clear();
    this.missed = [];
  }

  get<T>(path: DocumentPath): Promise<T | null> {
    return this.over(() => this.documents.get<T>(path));
  }

  list<T>(path: CollectionPath, query?: Query): Promise<Found<T>[]> {
    return this.over(() => this.documents.list<T>(path, query));
  }

  count(path: CollectionPath, query: Query): Promise<number> {
    return this.over(() => this.documents.count(path, query));
  }

  watch<T>(path: DocumentPath, changed: (data: T | null) => void, failed?: (error: DocumentError) => void): Stop {
    return this.noted(this.documents.watch<T>(path, this.heard(changed), failed));
  }

  watchList<T>(...[path, query, changed, failed]: Parameters<typeof Documents.prototype.watchList<T>>): Stop {
    return this.noted(this.documents.watchList<T>(path, query, this.heard(changed), failed));
  }

  whenConnected(tell: () => void): Stop {
    this.connected.add(tell);
    const stop = this.noted(this.documents.whenConnected(() => !this.isCut && tell()));
    return () => {
      stop();
      this.connected.delete(tell);
    };
  }

  batch(writes: readonly Write[]): Promise<void> {
    return this.over(() => this.documents.batch(writes));
  }

  transaction<T>(work: (transaction: Transaction) => Promise<T>): Promise<T> {
    const { app } = this;
    return this.over(() =>
      this.documents.transaction(async transaction => {
        const result = await work(transaction);
        await this.pause();
        this.check(app);
        return result;
      }),
    );
  }

  private async over<T>(question: () => Promise<T>): Promise<T> {
    const { app } = this;
    await this.pause();
    this.check(app);
    const answer = await question();
    await this.pause();
    this.check(app);
    return answer;
  }

  private check(app: number): void {
    if (this.isCut || app !== this.app) throw new DocumentError('unavailable');
  }

  private heard<T extends unknown[]>(changed: (...news: T) => void): (...news: T) => void {
    return (...news) => {
      if (this.isCut) this.missed.push(() => changed(...news));
      else changed(...news);
    };
  }

  private noted(stop: Stop): Stop {
    this.stops.add(stop);
    return stop;
  }
}
