/** The documents' connection: one socket for each open page of the app. */
import type { IncomingMessage, Server } from 'node:http';
import type { Socket } from 'node:net';
import { WebSocketServer, type WebSocket } from 'ws';
import type { Backend } from './backend.ts';
import { Crowd, type Line } from './crowd.ts';
import {
  BYTES_BESIDE_MESSAGE,
  BYTES_BESIDE_PIECE,
  LARGEST_FIRST_BYTES,
  LARGEST_MESSAGE_BYTES,
  MOST_CONNECTIONS_FROM_ADDRESS,
  MOST_PACKETS_OF_PIECE,
  MOST_PIECES_OF_MESSAGE,
} from './limits.ts';
import type { Door } from './door.ts';
import { tell } from './log.ts';
import { plain } from './makers/plain.ts';
import { endWith } from './proxy.ts';

const SILENCE_MS = 30_000;
const LOOKS_AT_MEMORY_EVERY_MS = 1_000;

const NO_HANDSHAKE = 400;
const WRONG_PAGE = 401;
const COME_LATER = 503;
const MAKES_NO_SENSE = 1007;
const IS_TOO_LARGE = 1009;
/** The greeting stands within. */
const GREETING_BYTES = 500;

/** Strangers can say that they come from anywhere. */
const MOST_REFUSALS_TOLD = 20;
const MOST_LETTERS_OF_PAGE = 100;

/** Answers how to end all sockets. */
export function listenForSockets(server: Server, backend: Backend, door: Door, publicAddress?: string): () => void {
  const tellRefused = refusalsOf(publicAddress);
  const open = new Map<string, Crowd>();
  const refusalFor = (request: IncomingMessage) => {
    if (!/^\/socket(\?|$)/.test(request.url!)) return NO_HANDSHAKE;
    if (!door.isOwnPage(request)) {
      tellRefused(request.headers.origin);
      return WRONG_PAGE;
    }
    const others = open.get(door.addressOf(request))?.lines.size ?? 0;
    return others < MOST_CONNECTIONS_FROM_ADDRESS ? undefined : COME_LATER;
  };
  const sockets = new WebSocketServer({
    server,
    maxPayload: LARGEST_MESSAGE_BYTES,
    // All packing and unpacking would wait in one queue, and little can unpack to much. A first chat takes twenty kilobytes.
    perMessageDeflate: false,
    maxFragments: MOST_PIECES_OF_MESSAGE,
    maxBufferedChunks: MOST_PACKETS_OF_PIECE,
    // Whoever is refused here is read no further.
    verifyClient: ({ req }: { req: IncomingMessage }, answer: (isWelcome: boolean, status?: number) => void) => {
      const status = refusalFor(req);
      if (status && door.hasProxy) endWith(req.socket, status);
      else answer(!status, status);
    },
  });
  if (door.hasProxy) sockets.on('wsClientError', (_, socket) => endWith(socket as Socket, NO_HANDSHAKE));
  const alive = new WeakSet<WebSocket>();

  sockets.on('connection', (socket, request) => {
    const from = door.addressOf(request);
    const crowd = open.get(from) ?? new Crowd(tookMs => backend.nextTurn({ from, uid: null }, tookMs));
    const { lines } = crowd;
    // A message that is too large or broken ends its connection, and only that.
    socket.on('error', () => socket.terminate());
    open.set(from, crowd);

    let onTheWay = 0;
    const unsent = () => socket.bufferedAmount + onTheWay * BYTES_BESIDE_MESSAGE;
    const client = backend.connect(from, {
      send: texts => {
        onTheWay++;
        // A text would lie there twice, as itself and as bytes.
        const bytes = toBytes(texts);
        socket.send(bytes, { binary: false }, () => {
          onTheWay--;
          // Who was behind gets the rest as soon as there is room.
          if (client.hasMore()) backend.wake();
        });
        if (bytes.length > LARGEST_FIRST_BYTES) backend.memory.relieve();
      },
      unsent,
      pause: () => socket.pause(),
      resume: () => socket.resume(),
      end: () => {
        socket.removeAllListeners('message');
        // Who is read no further never hears of the end.
        socket.resume();
        socket.close(MAKES_NO_SENSE);
      },
    });
    const wire = request.socket;
    let heardBytes = wire.bytesRead;
    let packets = 0;
    /** What lies there of a message that has not ended yet. */
    const begunBytes = () => {
      const letters = wire.bytesRead - heardBytes;
      return letters + (packets + Math.min(letters, MOST_PIECES_OF_MESSAGE)) * BYTES_BESIDE_PIECE;
    };
    const release = backend.memory.hold(from, {
      heldBytes: () => begunBytes() + client.heldBytes() + unsent(),
      cut: () => socket.terminate(),
    });
    const line: Line = {
      pause: () => void wire.pause(),
      // It may be full of messages itself.
      resume: () => void (socket.isPaused || wire.resume()),
    };
    lines.add(line);
    let began = 0;
    wire.prependListener('data', () => (began = performance.now()));
    wire.on('data', () => {
      // An answer to the ping may lie behind a photo that takes a minute to send.
      alive.add(socket);
      packets++;
      void crowd.took(line, performance.now() - began);
    });
    alive.add(socket);
    socket.on('message', (data: Buffer) => {
      heardBytes = wire.bytesRead;
      packets = 0;
      const isTooLarge =
        data.length > LARGEST_FIRST_BYTES &&
        !client.uid &&
        !backend.isGreeting(data.subarray(0, GREETING_BYTES).toString());
      if (isTooLarge) socket.close(IS_TOO_LARGE);
      else backend.hear(client, data);
    });
    socket.on('close', () => {
      release();
      lines.delete(line);
      if (!lines.size) open.delete(from);
      backend.disconnect(client);
    });
  });

  const pulse = setInterval(() => {
    for (const socket of sockets.clients) {
      // Who is read no further for now cannot answer.
      if (socket.isPaused) continue;
      if (!alive.delete(socket)) socket.terminate();
      else socket.ping();
    }
  }, SILENCE_MS);

  const relief = setInterval(() => backend.memory.relieve(), LOOKS_AT_MEMORY_EVERY_MS);

  return () => {
    clearInterval(pulse);
    clearInterval(relief);
    for (const socket of sockets.clients) socket.terminate();
    sockets.close();
  };
}

/** Tells those who run the game once of each page that was refused: a proxy may stand before it that they have not named. */
function refusalsOf(publicAddress = 'not set'): (origin?: string) => void {
  const told = new Set<string>();
  return origin => {
    const page = plain(origin).slice(0, MOST_LETTERS_OF_PAGE);
    if (told.has(page) || told.size === MOST_REFUSALS_TOLD) return;
    told.add(page);
    tell(`Whoever opens the game at ${page} is refused: PROXY must be that address, and is ${publicAddress}.`);
  };
}

/** Joined first, long ones would be copied once more. */
function toBytes(texts: readonly string[]): Buffer {
  const bytes = Buffer.allocUnsafe(texts.reduce((sum, text) => sum + Buffer.byteLength(text), 0));
  let end = 0;
  for (const text of texts) end += bytes.write(text, end);
  return bytes;
}
