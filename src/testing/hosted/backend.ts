/**
 * Both backends for tests that hold for both: `describe.each(BACKENDS)('%s', (_, open) => …)`. The embedded one lies in memory.
 * The hosted one is a project on the vendor's own engine, with its rules, functions and jobs; only its accounts are ours.
 */
import { Component, type ComponentContainer } from '@firebase/component';
import { createMockUserToken } from '@firebase/util';
import { status } from '@grpc/grpc-js';
import { Http2SubchannelCall } from '@grpc/grpc-js/build/src/subchannel-call.js';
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
import { AccessTable, type Access } from '../../../backend/access/index.ts';
import { writtenOut } from '../../../backend/content.ts';
import { WHEN_WRITTEN } from '../../../backend/functions/index.ts';
import { answer } from '../../../hosted/functions/answer.ts';
import { forgetPlayer } from '../../../hosted/functions/forget-player.ts';
import type { Stop } from '../../platform/documents';
import type { Data } from '../../platform/documents/values';
import type { FunctionAnswer, Functions } from '../../platform/functions';
import { HostedDocuments } from '../../platform/hosted/documents';
import { testBackend, TestBackend, type Player, type TestOptions } from '../backend';
import { engineAddress, HAS_ENGINE } from './engine';
import { HostedLine } from './line';
import { hostedProject, type TestProject } from './project';
import { readNow } from './read-now';

interface Options extends TestOptions {
  /** Who may do what, where it is not the game's own table of access. */
  features?: readonly Access[];
}

export type Open = (options?: Options) => Promise<TestBackend>;

export const BACKENDS: readonly (readonly [name: string, open: Open])[] = [
  [
    'embedded',
    async ({ features, ...options } = {}) =>
      testBackend({ ...options, ...(features && { access: new AccessTable(features) }) }),
  ],
  ...(HAS_ENGINE ? [['hosted', openHosted] as const] : []),
];

// The client tells the console of each refusal.
setLogLevel('silent');

// The engine now and then garbles what it tells to who asks meanwhile. The client takes that for a flood and rests for a minute,
// where a line that breaks off is opened again at once.
const { cancelWithStatus } = Http2SubchannelCall.prototype;
Http2SubchannelCall.prototype.cancelWithStatus = function (code, details) {
  const isGarbled = details.startsWith('Received message larger than max');
  cancelWithStatus.call(this, isGarbled ? status.UNAVAILABLE : code, details);
};

export async function openHosted({ documents = {}, features, whenWritten = WHEN_WRITTEN }: Options = {}) {
  const shipped = Object.fromEntries(writtenOut(documents));
  const project = await hostedProject({ features, whenWritten, documents: shipped });
  const line = new HostedLine(await engineAddress());
  const backend = new HostedTestBackend(project, line, await line.open());
  onTestFinished(() => backend.close());
  return backend;
}

class HostedTestBackend extends TestBackend {
  private readonly project: TestProject;
  readonly line: HostedLine;
  private readonly port: number;
  private readonly phones: Phone[] = [];

  constructor(project: TestProject, line: HostedLine, port: number) {
    super({ whenWritten: {} });
    this.project = project;
    this.line = line;
    this.port = port;
  }

  override newPlayer(): Player {
    const phone = new Phone(this.project.id, this.port);
    this.phones.push(phone);
    const player = super.newPlayer(uid => phone.signedIn(uid));
    const { auth } = player;
    const endAccount = auth.deleteAccount.bind(auth);
    auth.deleteAccount = async () => {
      const { uid } = (await auth.ready())!;
      await endAccount();
      await forgetPlayer(uid, { ...this.project, deleteFiles: async () => {} });
    };
    return { ...player, documents: phone.documents, functions: this.functionsFor(phone) };
  }

  override read(path: string): Data | null {
    return readNow(this.project.id, path);
  }

  override get data() {
    return this.project.data;
  }

  override write(path: string, data: object): Promise<void> {
    return this.data.write({ type: 'set', path: path.split('/'), data });
  }

  override cut(): void {
    super.cut();
    this.line.cut();
  }

  override restore(options?: { atOnce?: boolean }): void {
    super.restore(options);
    this.line.restore();
  }

  override enterTunnel(): void {
    super.enterTunnel();
    this.line.enterTunnel();
  }

  override leaveTunnel(): void {
    super.leaveTunnel();
    this.line.leaveTunnel();
  }

  override async quiet(): Promise<void> {
    await super.quiet();
    await Promise.all(this.phones.map(phone => phone.quiet()));
    await this.line.quiet();
  }

  async close(): Promise<void> {
    // The engine goes on telling those that have left, and stumbles over it when the next test writes.
    this.project.isWorn = this.phones.some(phone => phone.documents.stops.length);
    await Promise.all(this.phones.map(phone => phone.close()));
    this.line.close();
  }

  private functionsFor(phone: Phone): Functions {
    const { data } = this.project;
    const ask = async <T>(method: string, url: string, body?: object) => {
      const headers = phone.uid ? { authorization: `Bearer ${phone.uid}` } : {};
      const question = { method, url, headers, rawBody: Buffer.from(JSON.stringify(body ?? {})) };
      return (await answer(question, { data, playerOf: async token => token })) as FunctionAnswer<T>;
    };
    return {
      get: (name, query = {}) => ask('GET', `/functions/${name}?${new URLSearchParams(query)}`),
      call: (name, body = {}) => ask('POST', `/functions/${name}`, body),
    };
  }
}

/** Somebody's own client. It believes whom our accounts say is signed in. */
class Phone {
  private readonly app;
  private readonly listeners = new Set<(token: string | null) => void>();
  private readonly database: Firestore;
  readonly documents: EndingDocuments;
  uid: string | null = null;

  constructor(projectId: string, port: number) {
    this.app = initializeApp({ projectId }, crypto.randomUUID());
    const auth = {
      getUid: () => this.uid,
      getToken: async () => this.uid && { accessToken: createMockUserToken({ sub: this.uid }, projectId) },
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
    connectFirestoreEmulator(this.database, '127.0.0.1', port);
  }

  signedIn(uid: string | null): void {
    if (uid === this.uid) return;
    this.uid = uid;
    for (const listener of this.listeners) listener(uid);
  }

  /** All that it has written has arrived, and whoever answers is awake. */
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
