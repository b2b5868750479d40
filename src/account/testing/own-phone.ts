/** Phones of one player, on the real backend. Each keeps its store and its session while its app starts again and again. */
import { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MolertsService } from '../../alerts/molerts';
import { Restarting } from '../../engine/app-restart';
import { VariasService } from '../../shell/variables/varias';
import { Ask } from '../../kit/ask';
import { Auth } from '../../platform/auth';
import { Documents } from '../../platform/documents';
import { Files } from '../../platform/files';
import { Functions } from '../../platform/functions';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { Player, TestBackend } from '../../testing/backend';
import { SyncCard } from '../sync/sync-card';
import { UserService } from '../user';

const ADA = ['ada@example.com', 'lake+lantern'] as const;

/**
 * TestBed holds one app at a time, so starting a phone ends the app of whichever ran before. From
 * then on `user` and `varias` of every phone reach the app started last, while `uid`, `store` and
 * `held` stay with their own phone.
 */
export class OwnPhone {
  readonly store: MemoryStore;
  private readonly player: Player;
  /**
   * Sync cards open at the moment: opening adds one, closing takes it away.
   */
  cards = 0;
  readonly said: string[] = [];
  /**
   * How often the app has asked to start again. It is only counted: nothing restarts until a test
   * calls `start`.
   */
  reloads = 0;

  constructor(backend: TestBackend, variables: Record<string, unknown> = {}) {
    this.player = backend.newPlayer();
    // A variable `tickets` is kept under `var_tickets`, the key that `held` reads.
    this.store = new MemoryStore(Object.entries(variables).map(([key, value]) => [`var_${key}`, value]));
  }

  /**
   * Throws if nobody is signed in.
   */
  get uid(): string {
    return this.player.auth.user()!.uid;
  }

  start(): this {
    // Must come first, as TestBed takes no new providers once something has been injected.
    TestBed.resetTestingModule();
    const { documents, auth, files, functions } = this.player;
    const providers: Provider[] = [
      { provide: KeyValueStore, useValue: this.store },
      { provide: Documents, useValue: documents },
      { provide: Auth, useValue: auth },
      { provide: Files, useValue: files },
      { provide: Functions, useValue: functions },
      { provide: SyncCard, useValue: { open: async () => (this.cards++, { close: async () => this.cards-- }) } },
      { provide: Ask, useValue: { tell: async ({ message }: { message: string }) => void this.said.push(message) } },
      { provide: MolertsService, useValue: { show: async () => {} } },
      { provide: Restarting, useValue: { reload: () => this.reloads++ } },
    ];
    TestBed.configureTestingModule({ providers });
    // Services are created when first injected, so this one is there before a test asks for it.
    TestBed.inject(UserService);
    return this;
  }

  get user(): UserService {
    return TestBed.inject(UserService);
  }

  get varias(): VariasService {
    return TestBed.inject(VariasService);
  }

  /** Until this device and its account have come together and nothing is left to send. */
  async settled(): Promise<void> {
    // Tries again until both hold, reading `uid` anew each time, and fails when the time runs out.
    await vi.waitFor(async () => {
      expect(await this.store.get('sync_owner')).toBe(this.uid);
      expect((await this.store.keys()).filter(key => key.startsWith('unsent_'))).toEqual([]);
    });
  }

  signIn(): Promise<void> {
    return this.user.signInWithPassword(...ADA);
  }

  /**
   * Reads the store past the app, in the order of the keys, with null for what is missing.
   */
  async held(...keys: string[]): Promise<unknown[]> {
    return Promise.all(keys.map(async key => (await this.store.get(`var_${key}`)) ?? null));
  }
}

/**
 * Settles before signing up, so that the variables are not still on their way when the account
 * changes hands.
 */
export async function adaHasPlayed(backend: TestBackend, variables: Record<string, unknown>): Promise<OwnPhone> {
  const phone = new OwnPhone(backend, variables).start();
  await phone.settled();
  await phone.user.signUpWithPassword(...ADA);
  await phone.settled();
  return phone;
}
