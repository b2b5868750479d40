/**
 * Answers like the hosted database, in this process and from our own backend in memory: its clients, those of the app and
 * those of the deployed functions, find it under an address, as they find the vendor's own emulator.
 */
import { Server, ServerCredentials, type UntypedServiceImplementation } from '@grpc/grpc-js';
import type { AccessTable } from '../../../backend/access/index.ts';
import type { Backend } from '../../../backend/backend.ts';
import type { Database } from '../../../backend/data-file.ts';
import { MAKERS } from '../../../backend/documents.ts';
import { Refusal } from '../../../backend/refusal.ts';
import type { Query } from '../../platform/documents.ts';
import type { Read } from '../../platform/documents/transactions.ts';
import { freshId, type Data } from '../../platform/documents/values.ts';
import { conversation, many, one, service, type Asker } from './calls.ts';
import { HostedLine } from './line.ts';
import { choose, toQuery, type StructuredQuery } from './queries.ts';
import { hearWatches, hearWrites } from './streams.ts';
import { databaseOf, Times, toFields, toName, toPath, toStatus } from './values.ts';
import { pathOf, results, toStored, type ProtocolWrite } from './writes.ts';

/** What several of the requests have. */
interface Asked {
  database: string;
  /**
   * The bytes of the id that begin made. String() turns them back into the text under which the
   * transactions map keeps its reads.
   */
  transaction?: Buffer;
  /** Begins one with the first read. */
  newTransaction?: object;
}

/**
 * The access table is asked before players' reads, the backend does the reading and writing, and
 * the database is queried directly where a search crosses collections, as below does.
 */
interface Behind {
  backend: Backend;
  access: AccessTable;
  database: Database;
}

/**
 * Document reads and queries pass through reading, which notes what they saw for their
 * transaction. A commit takes those notes out again and has the backend compare them before it
 * writes. A transaction therefore lives in the map from its begin until its commit or rollback.
 */
export class HostedDatabase {
  private readonly behind: Behind;
  /**
   * Shared by reads, commits and watches, so that their times come from one source.
   */
  private readonly times = new Times();
  private readonly server = new Server();
  readonly line = new HostedLine();
  /** What each open transaction has read. */
  private readonly transactions = new Map<string, Read[]>();

  constructor(behind: Behind) {
    this.behind = behind;
    // The handlers are handed over without their object, which works because they are arrow
    // functions held in fields and keep their own this. Fields are set before the constructor's
    // body runs, so they exist here.
    const answers: UntypedServiceImplementation = {
      BatchGetDocuments: many(this.getDocuments),
      RunQuery: many(this.runQuery),
      ListDocuments: one(this.listDocuments),
      ListCollectionIds: one(this.listCollections),
      BeginTransaction: one(async () => ({ transaction: this.begin() })),
      Rollback: one(async (_, { transaction }: Asked) => {
        // An unknown or absent id changes nothing: the map has no such key, and the answer is the
        // same.
        this.transactions.delete(String(transaction));
        return {};
      }),
      Commit: one(this.commit),
      BatchWrite: one(this.writeEach),
      Write: conversation((asker, call) => hearWrites(call, writes => this.commit(asker, { writes }))),
      Listen: conversation(async (asker, call) => {
        // Thrown inside an async function, so it becomes a rejection, which conversation emits as
        // an error on the call.
        if (asker === MAKERS) throw new Refusal('unimplemented', 'The makers watch nothing');
        hearWatches(call, behind.backend, asker, this.times);
      }),
    };
    this.server.addService(service(), this.line.over(answers));
  }

  /** Answers its address: "127.0.0.1:40123". */
  open(): Promise<string> {
    // Port 0 lets the system choose a free one, so several databases can be open beside each
    // other. The chosen port is known only in the callback.
    return new Promise((resolve, reject) =>
      this.server.bindAsync('127.0.0.1:0', ServerCredentials.createInsecure(), (error, port) =>
        error ? reject(error) : resolve(`127.0.0.1:${port}`),
      ),
    );
  }

  /**
   * Ends open calls at once. A watch stays open as long as its client likes, so a shutdown that
   * waits for calls might not finish.
   */
  close(): void {
    this.server.forceShutdown();
  }

  private readonly getDocuments = async (asker: Asker, { documents, ...asked }: Asked & { documents: string[] }) =>
    this.reading(asked, note =>
      documents.map(name => {
        const path = toPath(name);
        // A refusal throws out of the whole map: one forbidden name fails the request, also for
        // the names before it.
        this.check(asker, path);
        const data = this.behind.backend.documents.get(path);
        // Noted before it is known whether there is a document, so a transaction also remembers
        // what it found missing.
        note(path, data);
        return data ? { found: this.toDocument(name, path, data) } : { missing: name };
      }),
    );

  private readonly runQuery = async (
    asker: Asker,
    { parent, structuredQuery, ...asked }: Asked & { parent: string; structuredQuery: StructuredQuery },
  ) =>
    this.reading(asked, note =>
      this.find(asker, toPath(parent), structuredQuery).map(({ path, data }) => {
        // Notes each document found, after conditions and limit, not the query itself.
        note(path, data);
        return { document: this.toDocument(toName(databaseOf(parent), path), path, data) };
      }),
    );

  /** Also tells of documents that are missing while others lie below them, by their name alone. */
  private readonly listDocuments = async (asker: Asker, { parent, collectionId }: Below) => {
    if (asker !== MAKERS) throw new Refusal('permission-denied');
    const path = toPath(parent);
    // The segment after the collection is the id. Under "games", both games/a and games/a/moves/1
    // give "a"; the set below makes one of them, and if only the second was written, "a" is listed
    // by name without fields.
    const ids = this.below([...path, collectionId]).map(({ path: found }) => found[path.length + 1]);
    return {
      documents: [...new Set(ids)].sort().map(id => {
        const place = [...path, collectionId, id];
        const data = this.behind.backend.documents.get(place);
        const name = toName(databaseOf(parent), place);
        return data ? this.toDocument(name, place, data) : { name };
      }),
    };
  };

  private readonly listCollections = async (asker: Asker, { parent }: Below) => {
    if (asker !== MAKERS) throw new Refusal('permission-denied');
    const path = toPath(parent);
    // The segment right after the parent is a collection: for the parent games/a, the row
    // games/a/moves/1 gives "moves". Several documents in it give the name several times, hence
    // the set.
    const names = this.below(path).map(({ path: found }) => found[path.length]);
    return { collectionIds: [...new Set(names)].sort() };
  };

  private readonly commit = async (asker: Asker, { writes = [], transaction }: Partial<Asked> & Writes) => {
    const { backend } = this.behind;
    // A commit outside a transaction finds nothing under its key and goes on with no earlier reads
    // to compare.
    const read = this.transactions.get(String(transaction)) ?? [];
    // Taken out before the work starts, so an id serves for one commit, even if that one fails. A
    // client that tries again needs a new transaction.
    this.transactions.delete(String(transaction));
    const writeResults = await backend.run(() => {
      const stored = writes.map(write => toStored(write, this.times));
      // Has to come before the write: it compares what the transaction read and what the writes
      // themselves require with the state before any of them.
      backend.documents.expect([...read, ...stored.flatMap(one => one.before)]);
      backend.documents.write(
        stored.flatMap(one => one.writes),
        asker,
      );
      // Read back after all writes are done, so two writes to the same document both report its
      // final state.
      return writes.map(write => {
        const path = pathOf(write);
        const after = backend.documents.get(path);
        return { updateTime: this.times.of(path, after), transformResults: results(write, after) };
      });
    });
    return { writeResults, commitTime: this.times.now() };
  };

  /** Each write for itself, whatever becomes of the others. */
  private readonly writeEach = async (asker: Asker, { writes = [] }: Writes) => {
    // Every failure is turned into a status here, so Promise.all does not reject, and one refused
    // write leaves the others their results.
    const answers = await Promise.all(
      writes.map(write =>
        this.commit(asker, { writes: [write] }).then(
          ({ writeResults }) => ({ result: writeResults[0], status: {} }),
          error => ({ result: {}, status: toStatus(error) }),
        ),
      ),
    );
    // Both lists keep the order of the writes: the status at position 2 belongs to the write at
    // position 2.
    return { writeResults: answers.map(({ result }) => result), status: answers.map(({ status }) => status) };
  };

  /**
   * Starts with an empty list, which is what lets reading tell an open transaction from an unknown
   * one.
   */
  private begin(): Buffer {
    const id = freshId();
    this.transactions.set(id, []);
    return Buffer.from(id);
  }

  /** Reads all at once, and notes what a transaction has seen. */
  private async reading(
    { transaction, newTransaction }: Partial<Asked>,
    work: (note: (...read: Read) => void) => object[],
  ): Promise<object[]> {
    const id = newTransaction ? this.begin() : transaction;
    // Undefined without an open transaction; the notes are then dropped.
    const seen = this.transactions.get(String(id));
    const answers = await this.behind.backend.run(() => work((...read) => seen?.push(read)));
    // The id of a new transaction goes ahead of the documents, in an answer of its own, so the
    // client learns it even if nothing was found.
    const all = newTransaction ? [{ transaction: id }, ...answers] : answers;
    // An answer without documents tells the time all the same.
    return (all.length ? all : [{}]).map(answer => ({ ...answer, readTime: this.times.now() }));
  }

  private find(asker: Asker, parent: readonly string[], { from, ...rest }: StructuredQuery): Stored[] {
    const { collectionId = '', allDescendants } = from![0];
    const query = toQuery(rest);
    if (!allDescendants) {
      const path = [...parent, collectionId];
      this.check(asker, path, query);
      return choose(this.behind.backend.documents.list(path), query).map(({ id, data }) => ({
        path: [...path, id],
        data,
      }));
    }
    if (asker !== MAKERS) throw new Refusal('permission-denied', 'Only the makers search everywhere');
    // The last segment is the id and the one before it the collection: games/a/moves/1 belongs to
    // "moves". Without a collection's name everything below the parent counts.
    const inAll = this.below(parent).filter(({ path }) => !collectionId || path.at(-2) === collectionId);
    // The whole path stands in as the id, since ids may repeat across collections. It is split
    // into segments again afterwards.
    return choose(
      inAll.map(({ path, data }) => ({ id: path.join('/'), data })),
      query,
    ).map(({ id, data }) => ({ path: id.split('/'), data }));
  }

  /** All that was written below a document, or below none. */
  private below(parent: readonly string[]): Stored[] {
    // Reads the whole table and compares segment by segment, so games/ab does not count as below
    // games/a. The parent itself is left out, and an empty parent matches every row.
    const rows = this.behind.database.prepare('SELECT collection, id, data FROM documents').all();
    return rows
      .map(({ collection, id, data }) => ({
        path: [...String(collection).split('/'), String(id)],
        data: JSON.parse(String(data)),
      }))
      .filter(({ path }) => path.length > parent.length && parent.every((segment, n) => path[n] === segment));
  }

  /**
   * For a query the path is that of the collection and the conditions come along; for a single
   * document it is the document's own.
   */
  private check(asker: Asker, path: readonly string[], query?: Query): void {
    const { access, backend } = this.behind;
    if (asker !== MAKERS && !access.mayRead(asker, path, backend.documents.get, query))
      throw new Refusal('permission-denied', `No right to read ${path.join('/')}`);
  }

  /**
   * One time serves as both creation and update.
   */
  private toDocument(name: string, path: readonly string[], data: Data): object {
    const at = this.times.of(path, data);
    return { name, fields: toFields(data), createTime: at, updateTime: at };
  }
}

interface Below {
  parent: string;
  collectionId: string;
}

interface Writes {
  writes?: ProtocolWrite[];
}

/**
 * The path ends with the document's id, unlike the collection paths that find starts from.
 */
interface Stored {
  path: readonly string[];
  data: Data;
}
