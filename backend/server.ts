/** Starts the backend on one port, with its data, its content and the built app. */
import { chmodSync, mkdirSync, statSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { networkInterfaces } from 'node:os';
import { join } from 'node:path';
import { Backend } from './backend.ts';
import { Content, readDocuments, watchDocuments } from './content.ts';
import { IN_MEMORY, openDataFile } from './data-file.ts';
import { APPROVING, WHEN_WRITTEN } from './functions/index.ts';
import { submitOwnEntries } from './functions/own-entries.ts';
import { watchDisk } from './disk.ts';
import { doorOf, refuseCrowds, stopWhereCut } from './door.ts';
import { answerHttp } from './http.ts';
import { MOST_HEADERS } from './limits.ts';
import { tell, tellError } from './log.ts';
import { mailToFolder } from './mail.ts';
import { openMakersDoor } from './makers/door.ts';
import { deriveSlowly } from './passwords.ts';
import { answerAll, BEHIND_PROXY } from './proxy.ts';
import { listenForSockets } from './sockets.ts';
import { Refusal } from './refusal.ts';
import { refuse, toVisit } from './visit.ts';

/** Whoever opens thousands of lines at once must not have those of others thrown away. */
const MOST_NEW_LINES = 4_096;

const LAST_ANSWERS_MS = 500;

const LONG_ROUND_MS = 100;
/** Of what the round took, as all is slow on a busy machine. */
const MOMENT = 0.1;

const DATA_FILE = 'larkmoorhills.sqlite';

export interface Options {
  /** 0 takes any free one. */
  port?: number;
  /** "0.0.0.0" opens the backend to the network. */
  host?: string;
  /** What players write; without a folder it is gone at the end. */
  dataFolder?: string;
  /** What lies in a later folder covers the earlier ones. */
  contentFolders?: readonly string[];
  appFolder?: string;
  /** Where players find the game, if a proxy stands before it. */
  publicAddress?: string;
  /** Comments show at once; else those who run the game approve them. */
  approvesComments?: boolean;
}

export interface RunningBackend {
  address: string;
  /** For those who run the game. */
  data: Backend['data'];
  close(): Promise<void>;
}

export async function startBackend(options: Options = {}): Promise<RunningBackend> {
  const { port = 0, host = '127.0.0.1', dataFolder, contentFolders = ['content'], appFolder = 'dist' } = options;
  const whenWritten = options.approvesComments ? { ...WHEN_WRITTEN, ...APPROVING } : WHEN_WRITTEN;
  const documentFolders = contentFolders.map(folder => join(folder, 'documents'));
  const content = new Content(readDocuments(documentFolders));
  const door = doorOf(options.publicAddress);

  // Node would answer who names no host, before anybody has looked whether it is their turn.
  const server = createServer({ requireHostHeader: false, ...(door.hasProxy && BEHIND_PROXY) });
  server.maxHeadersCount = MOST_HEADERS;
  if (door.hasProxy) answerAll(server);
  else refuseCrowds(server);
  stopWhereCut(server);
  await new Promise<void>((resolve, reject) =>
    server.once('error', reject).listen({ port, host, backlog: MOST_NEW_LINES }, resolve),
  );
  // A proxy takes "localhost" for two servers, of which one never answers.
  const name = door.hasProxy && host === '127.0.0.1' ? host : nameOf(host);
  const address = `http://${name}:${(server.address() as AddressInfo).port}`;

  if (dataFolder) {
    mkdirSync(dataFolder, { recursive: true });
    for (const name of [DATA_FILE, `${DATA_FILE}-wal`, 'mail', 'makers.json']) keepPrivate(join(dataFolder, name));
  }
  const database = openDataFile(dataFolder ? join(dataFolder, DATA_FILE) : IN_MEMORY);
  const backend = new Backend({
    database,
    content,
    sendMail: dataFolder ? mailToFolder(join(dataFolder, 'mail'), options.publicAddress ?? address) : () => {},
    derivePassword: deriveSlowly,
    soon: inRounds(),
    whenWritten,
  });

  const hearOfDisk = (freeBytes: number) => void (backend.dailyRoom.freeOnDisk = freeBytes);
  const stopWatchingDisk = dataFolder ? watchDisk(dataFolder, hearOfDisk) : () => {};
  const stopWatching = watchDocuments(documentFolders, () => {
    try {
      content.replace(readDocuments(documentFolders));
      backend.contentChanged();
    } catch (error) {
      tell(`The content stays as it was: ${(error as Error).message}`);
    }
  });
  const endSockets = listenForSockets(server, backend, door, options.publicAddress);
  const folders = { app: appFolder, media: contentFolders.map(folder => join(folder, 'media')) };
  const makers = dataFolder ? openMakersDoor(dataFolder, address, backend.data) : undefined;
  const answer = answerHttp(backend, folders, makers);
  const hear = (request: IncomingMessage, response: ServerResponse) => {
    // The request lets go of it in the end.
    const { socket } = request;
    const visit = toVisit(request, response, door);
    if (!door.isOrderly(request, response)) return visit.cut(400);
    response.on('close', backend.memory.hold(visit.from, visit));
    // What still comes is for nobody.
    response.on('finish', () => void (request.complete || socket.destroySoon()));
    answer(visit).catch(error => {
      // The visitor has left, or was refused meanwhile.
      if (error === request.errored || error.code === 'ERR_HTTP_HEADERS_SENT') return;
      if (error instanceof Refusal) return refuse(visit, 429);
      tellError(error);
      if (response.headersSent) response.destroy();
      else refuse(visit, 500);
    });
  };
  server.on('request', hear).on('checkExpectation', hear);
  // On a full disk the game can still be read.
  void submitOwnEntries(backend.data).catch(error => tellError(error));

  return {
    address,
    data: backend.data,
    async close() {
      stopWatching();
      stopWatchingDisk();
      endSockets();
      const ended = new Promise(resolve => server.close(resolve));
      backend.memory.cutAll();
      // A proxy takes up its last answers first.
      setTimeout(() => server.closeAllConnections(), door.hasProxy ? LAST_ANSWERS_MS : 0).unref();
      await ended;
      backend.end();
      database.close();
    },
  };
}

/** Pages are read from the disk in many small steps between the rounds. After a long round they get a moment for all of them. */
function inRounds(): (round: () => void) => void {
  let restsUntil = 0;
  const begin = (round: () => void) => {
    const began = performance.now();
    if (began < restsUntil) return void setTimeout(begin, restsUntil - began, round);
    round();
    const ended = performance.now();
    const tookMs = ended - began;
    if (tookMs > LONG_ROUND_MS) restsUntil = ended + tookMs * MOMENT;
  };
  return round => void setImmediate(begin, round);
}

/** What players write is for nobody else on this machine. An earlier game has let all accounts read it. */
function keepPrivate(path: string): void {
  const found = statSync(path, { throwIfNoEntry: false });
  if (!found || !(found.mode & 0o077)) return;
  try {
    chmodSync(path, found.isDirectory() ? 0o700 : 0o600);
  } catch (error) {
    tell(`Other accounts of this machine can read ${path}: ${(error as Error).message}`);
  }
}

/** A name under which the address can be opened, from other machines too if it is open to them. */
function nameOf(host: string): string {
  if (host === '127.0.0.1') return 'localhost';
  if (host !== '0.0.0.0' && host !== '::') return host.includes(':') ? `[${host}]` : host;
  const outside = Object.values(networkInterfaces())
    .flat()
    .find(network => network?.family === 'IPv4' && !network.internal);
  return outside?.address ?? 'localhost';
}
