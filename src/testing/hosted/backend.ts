/** The backend in memory once more, but the players' documents go through the hosted database's client. */
import { Component, ComponentContainer } from '@firebase/component';
import { deleteApp, initializeApp } from 'firebase/app';
import {
  connectFirestoreEmulator,
  doc,
  Firestore,
  getDocFromServer,
  getFirestore,
  setLogLevel,
  waitForPendingWrites,
} from 'firebase/firestore';
import { onTestFinished } from 'vitest';
import { AccessTable, FEATURES, type Access } from '../../../backend/access/index.ts';
import type { Stop } from '../../platform/documents';
import { HostedDocuments } from '../../platform/hosted/documents';
import { hostedAccess } from '../access';
import { Player, TestBackend, TestOptions, testBackend } from '../backend';

type Open = (options?: TestOptions) => Promise<TestBackend>;
type ToAccess = (features: readonly Access[]) => AccessTable;

/** Both forms: `describe.each(BACKENDS)('%s', (_, open) => …)`. */
export const BACKENDS: readonly (readonly [name: string, open: Open, toAccess: ToAccess])[] = [
  ['embedded', async options => testBackend(options), features => new AccessTable(features)],
  ['hosted', openHosted, hostedAccess],
];

// The client tells the console of each refusal.
setLogLevel('silent');

async function openHosted(options: TestOptions = {}): Promise<TestBackend> {
  const backend = new HostedTestBackend({ access: hostedAccess(FEATURES), ...options });
  await backend.serve();
  onTestFinished(() => backend.stopServing());
  return backend;
}

class HostedTestBackend extends TestBackend {
  private readonly phones: Phone[] = [];
  private address = '';

  override async serve(): Promise<string> {
    return (this.address = await super.serve());
  }

  override newPlayer(): Player {
    const phone = new Phone(this.address);
    this.phones.push(phone);
    return { ...super.newPlayer(uid => phone.signedIn(uid)), documents: phone.documents };
  }

  override cut(): void {
    super.cut();
    this.hosted!.line.cut();
  }

  override restore(options?: { atOnce?: boolean }): void {
    super.restore(options);
    this.hosted!.line.restore();
  }

  override async quiet(): Promise<void> {
    await super.quiet();
    await Promise.all(this.phones.map(phone => phone.quiet()));
  }

  override async stopServing(): Promise<void> {
    await Promise.all(this.phones.map(phone => phone.close()));
    await super.stopServing();
  }
}

/** Somebody's own client. It believes whom our accounts say is signed in. */
class Phone {
  private readonly app = initializeApp({ projectId: 'demo-larkmoor' }, crypto.randomUUID());
  private readonly listeners = new Set<(token: string | null) => void>();
  private uid: string | null = null;
  private readonly database: Firestore;
  readonly documents: EndingDocuments;

  constructor(address: string) {
    const auth = {
      getUid: () => this.uid,
      getToken: async () => this.uid && { accessToken: `.${btoa(JSON.stringify({ sub: this.uid }))}.` },
      addAuthTokenListener: (listener: (token: string | null) => void) => {
        this.listeners.add(listener);
        queueMicrotask(() => listener(this.uid));
      },
      removeAuthTokenListener: (listener: (token: string | null) => void) => this.listeners.delete(listener),
    };
    const { container } = this.app as unknown as { container: ComponentContainer };
    container.addOrOverwriteComponent(new Component('auth-internal' as never, () => auth as never, 'PRIVATE' as never));
    this.database = getFirestore(this.app);
    this.documents = new EndingDocuments(this.database);
    const [host, port] = address.split(':');
    connectFirestoreEmulator(this.database, host, Number(port));
  }

  signedIn(uid: string | null): void {
    if (uid === this.uid) return;
    this.uid = uid;
    for (const listener of this.listeners) listener(uid);
  }

  /** All that the database has told before it answers this has arrived. */
  async quiet(): Promise<void> {
    await waitForPendingWrites(this.database);
    await getDocFromServer(doc(this.database, 'nothing/here')).catch(() => {});
  }

  close(): Promise<void> {
    for (const stop of this.documents.stops) stop();
    return deleteApp(this.app);
  }
}

/** Its watches can end before the client does: they would call that an error. */
class EndingDocuments extends HostedDocuments {
  readonly stops: Stop[] = [];

  override watch<T>(...asked: Parameters<typeof HostedDocuments.prototype.watch<T>>): Stop {
    return this.noted(super.watch(...asked));
  }

  override watchList<T>(...asked: Parameters<typeof HostedDocuments.prototype.watchList<T>>): Stop {
    return this.noted(super.watchList(...asked));
  }

  private noted(stop: Stop): Stop {
    this.stops.push(stop);
    return stop;
  }
}
