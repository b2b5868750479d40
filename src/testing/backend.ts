/**
 * The real backend for unit tests: in the same process and in memory. All that happens between it and the app runs on
 * microtasks, so that fake timers do not stop it.
 */
import { Provider } from '@angular/core';
import { scryptSync } from 'node:crypto';
import { Backend, type Surroundings } from '../../backend/backend.ts';
import { Content } from '../../backend/content.ts';
import { IN_MEMORY, openDataFile, type Database } from '../../backend/data-file.ts';
import type { FunctionCall } from '../../backend/functions/index.ts';
import { checkIndex } from '../../hosted/indexes.ts';
import { Auth } from '../platform/auth';
import { Documents, type CollectionPath, type Found, type Query, type Stop } from '../platform/documents';
import { EmbeddedAuth } from '../platform/embedded/auth';
import { Connection, Dial, SessionStore } from '../platform/embedded/connection';
import { EmbeddedDocuments } from '../platform/embedded/documents';
import { EmbeddedFiles } from '../platform/embedded/files';
import { EmbeddedFunctions } from '../platform/embedded/functions';
import { Session } from '../platform/embedded/protocol';
import { Data } from '../platform/documents/values';
import { Files } from '../platform/files';
import { Functions } from '../platform/functions';
import { quiet, speak } from './quiet';

/** Documents by their path: `{ 'feed/kst': { v: 1 } }`. */
export type DocumentsByPath = Record<string, object>;

export interface Player {
  documents: Documents;
  auth: Auth;
  files: Files;
  functions: Functions;
}

type Told<T> =
  Parameters<typeof Documents.prototype.watchList<T>> extends [unknown, unknown, ...infer Rest] ? Rest : never;

type Rules = Pick<Surroundings, 'access' | 'functions' | 'whenWritten' | 'derivePassword'>;

export interface TestOptions extends Partial<Rules> {
  documents?: DocumentsByPath;
  /** Queries need no index. */
  answersAll?: boolean;
  /** What an earlier backend has left. */
  database?: Database;
}

export function testBackend(options: TestOptions = {}): TestBackend {
  return new TestBackend(options);
}

/** Refuses what the hosted database would not answer. */
class IndexedDocuments extends EmbeddedDocuments {
  override list<T>(path: CollectionPath, query: Query = {}): Promise<Found<T>[]> {
    checkIndex(path, query);
    return super.list(path, query);
  }

  override watchList<T>(path: CollectionPath, query: Query, ...told: Told<T>): Stop {
    checkIndex(path, query);
    return super.watchList(path, query, ...told);
  }
}

export class TestBackend {
  private shipped: DocumentsByPath;
  private readonly content: Content;
  private readonly backend: Backend;
  private readonly lines = new Set<{ cut(): void; freeze(): void }>();
  private readonly connections: Connection[] = [];
  private readonly answersAll: boolean;
  private isCut = false;
  /** What waits for the end of a tunnel. */
  private held: (() => void)[] | null = null;
  /** How long each answer takes. */
  answersAfterMs = 0;

  private me?: Player;

  /** What players have written, for tests that damage it. */
  readonly database: Database;

  constructor({ documents = {}, answersAll = false, database = openDataFile(IN_MEMORY), ...rules }: TestOptions) {
    this.database = database;
    this.answersAll = answersAll;
    this.shipped = documents;
    this.content = new Content(documents);
    this.backend = new Backend({
      database: this.database,
      content: this.content,
      sendMail: () => {},
      derivePassword: (password, salt) => scryptSync(password, salt, 32, { N: 2 }),
      soon: queueMicrotask,
      ...rules,
    });
  }

  /** The player whose app is tested. */
  get player(): Player {
    return (this.me ??= this.newPlayer());
  }

  /** For `TestBed`: documents, accounts, files and functions of that player. */
  get providers(): Provider[] {
    const { documents, auth, files, functions } = this.player;
    return [
      { provide: Documents, useValue: documents },
      { provide: Auth, useValue: auth },
      { provide: Files, useValue: files },
      { provide: Functions, useValue: functions },
    ];
  }

  /** Somebody else, with a phone and an account of their own. */
  newPlayer(signedIn: (uid: string | null) => void = () => {}): Player {
    const connection = new Connection(this.dial, sessionsInMemory(signedIn));
    this.connections.push(connection);
    return {
      documents: this.answersAll ? new EmbeddedDocuments(connection) : new IndexedDocuments(connection),
      auth: new EmbeddedAuth(connection),
      files: new EmbeddedFiles(connection),
      functions: new EmbeddedFunctions(connection),
    };
  }

  /** Ships further documents; null takes one back. */
  ship(documents: Record<string, object | null>): void {
    const all = Object.entries({ ...this.shipped, ...documents }).filter(([, data]) => data);
    this.shipped = Object.fromEntries(all) as DocumentsByPath;
    this.content.replace(this.shipped);
    this.backend.contentChanged();
  }

  /** What the backend holds, whoever may read it. */
  read(path: string): Data | null {
    return this.backend.documents.get(path.split('/'));
  }

  /** Documents as the makers' own functions have them. */
  get data(): FunctionCall['data'] {
    return this.backend.data;
  }

  /** Writes as the makers do, such as an answer from the support. */
  write(path: string, data: object): Promise<void> {
    return this.backend.data.write({ type: 'set', path: path.split('/'), data });
  }

  /** Ends all connections; what is on the way is lost. */
  cut(): void {
    this.isCut = true;
    for (const line of this.lines) line.cut();
  }

  /** Leaves all connections open and silent, as a phone finds them that has slept. */
  freeze(): void {
    for (const line of this.lines) line.freeze();
  }

  /** Nothing arrives any more, on new lines neither. */
  enterTunnel(): void {
    this.held ??= [];
  }

  /** All lines go on where they were. */
  leaveTunnel(): void {
    const held = this.held ?? [];
    this.held = null;
    for (const arrive of held) arrive();
  }

  /** Lets the phones connect again: at once, as when they find a network, or at their next try. */
  restore({ atOnce = true } = {}): void {
    this.isCut = false;
    if (atOnce) for (const connection of this.connections) connection.wake();
  }

  /** Completes once nobody has anything more to say. */
  async quiet(): Promise<void> {
    await quiet();
  }

  private readonly dial: Dial = line => {
    const send = (texts: readonly string[]) => {
      const hear = () => later(() => line.heard(texts.join('')));
      if (this.answersAfterMs) setTimeout(hear, this.answersAfterMs);
      else hear();
    };
    const client = this.backend.connect('test', { send });
    const end = () => {
      this.lines.delete(wire);
      this.backend.disconnect(client);
    };
    let isFrozen = false;
    const wire = {
      cut: () => {
        end();
        line.lost();
      },
      freeze: () => (isFrozen = true),
    };
    const later = (work: () => void) => {
      speak();
      const arrive = () => {
        if (this.held) this.held.push(arrive);
        else if (this.lines.has(wire) && !isFrozen) work();
      };
      queueMicrotask(arrive);
    };
    this.lines.add(wire);
    later(() => (this.isCut ? wire.cut() : line.opened()));
    const say = (text: string) => later(() => this.backend.hear(client, text));
    return { send: say, check: () => say('[]'), close: end };
  };
}

export function sessionsInMemory(signedIn: (uid: string | null) => void = () => {}): SessionStore {
  let session: Session | null = null;
  const write = (next: Session | null) => {
    session = next;
    signedIn(next?.user.uid ?? null);
  };
  return { read: () => session, write, changedElsewhere: () => {} };
}
