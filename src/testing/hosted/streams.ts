/** The two conversations that the hosted database's web client keeps open: its writes, and what it watches. */
import type { ServerDuplexStream } from '@grpc/grpc-js';
import type { Backend } from '../../../backend/backend.ts';
import type { Question, Reply } from '../../platform/embedded/protocol.ts';
import type { Data } from '../../platform/documents/values.ts';
import { toQuery, type StructuredQuery } from './queries.ts';
import { toFields, toName, toPath, toStatus, type Times } from './values.ts';
import type { ProtocolWrite } from './writes.ts';

/** What is sent back here with a question; nobody reads it. */
const TOKEN = Buffer.from('token');

interface WriteRequest {
  writes?: ProtocolWrite[];
}

/** After a greeting each message is a batch. They are answered in their order, and the first that is refused is the last. */
export async function hearWrites(
  call: ServerDuplexStream<WriteRequest, object>,
  commit: (writes: ProtocolWrite[]) => Promise<object>,
): Promise<void> {
  let isGreeted = false;
  for await (const { writes = [] } of call.iterator({ destroyOnReturn: false })) {
    call.write({ streamToken: TOKEN, ...(isGreeted ? await commit(writes) : {}) });
    isGreeted = true;
  }
  call.end();
}

interface ListenRequest {
  database: string;
  addTarget?: {
    targetId: number;
    documents?: { documents: string[] };
    query?: { parent: string; structuredQuery: StructuredQuery };
  };
  removeTarget?: number;
}

/** Each target is a watch of our own backend, which knows when the right to it ends. */
export function hearWatches(
  call: ServerDuplexStream<ListenRequest, object>,
  backend: Backend,
  uid: string | null,
  times: Times,
): void {
  let database = '';
  const paths = new Map<number, { path: readonly string[]; isList: boolean }>();
  const client = backend.connect('hosted', { send: text => tell(JSON.parse(text)) });
  // The token alone says who it is, whatever becomes of an account of ours.
  Object.defineProperty(client, 'uid', { get: () => uid, set: () => {} });
  const ask = (id: number, question: Question) => backend.hear(client, JSON.stringify([{ id, ...question }]));
  const change = (targetChangeType: string, targetIds: number[], more = {}) =>
    call.write({ targetChange: { targetChangeType, targetIds, ...more } });

  call.on('data', (request: ListenRequest) => {
    database = request.database;
    const { addTarget, removeTarget } = request;
    if (removeTarget) ask(-removeTarget, { ask: 'unwatch', watch: removeTarget });
    if (!addTarget) return;
    const { targetId, documents, query } = addTarget;
    const { from, ...rest } = query?.structuredQuery ?? {};
    const path = query ? [...toPath(query.parent), from![0].collectionId!] : toPath(documents!.documents[0]);
    paths.set(targetId, { path, isList: !!query });
    change('ADD', [targetId]);
    ask(targetId, { ask: 'watch', path, query: query && toQuery(rest) });
  });
  call.on('end', () => call.end());
  call.on('close', () => backend.disconnect(client));

  function tell({ answers = [], news = [] }: Reply): void {
    for (const { id, code, text } of answers) {
      // The end of a watch is asked for under its own number, turned round.
      change('REMOVE', [Math.abs(id)], code ? { cause: toStatus({ code, message: text }) } : {});
    }
    for (const { id, all, found, gone } of news) {
      if (all) change('RESET', [id]);
      for (const document of found) tellOf(id, document.id, document.data);
      for (const other of gone) tellOf(id, other, null);
      const { path, isList } = paths.get(id)!;
      if (all && !isList && !found.length) tellOf(id, path.at(-1)!, null);
      if (all) change('CURRENT', [id], { readTime: times.now(), resumeToken: TOKEN });
    }
    // Only now does the client show what it has heard, all at once.
    if (news.length) change('NO_CHANGE', [], { readTime: times.now(), resumeToken: TOKEN });
  }

  function tellOf(targetId: number, id: string, found: Data | null): void {
    const { path, isList } = paths.get(targetId)!;
    const place = isList ? [...path, id] : path;
    const name = toName(database, place);
    const data = found ?? backend.documents.get(place);
    const at = times.of(place, data);
    const concerned = { [found ? 'targetIds' : 'removedTargetIds']: [targetId] };
    if (!data) call.write({ documentDelete: { document: name, readTime: at, ...concerned } });
    else {
      const document = { name, fields: toFields(data), createTime: at, updateTime: at };
      call.write({ documentChange: { document, ...concerned } });
    }
  }
}
