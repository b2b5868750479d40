/** The documents' connection: one socket for each open page of the app. */
import type { IncomingMessage, Server } from 'node:http';
import { WebSocketServer, type WebSocket } from 'ws';
import type { Backend } from './backend.ts';
import { LARGEST_FIRST_BYTES, LARGEST_MESSAGE_BYTES, MOST_CONNECTIONS_FROM_ADDRESS } from './limits.ts';
import type { Door } from './door.ts';

const SILENCE_MS = 30_000;
const SMALLEST_TO_COMPRESS = 1024;

const MAKES_NO_SENSE = 1007;
const IS_TOO_LARGE = 1009;
const COME_LATER = 1013;
/** The greeting stands within. */
const GREETING_BYTES = 500;

/** Answers how to end all sockets. */
export function listenForSockets(server: Server, backend: Backend, door: Door): () => void {
  const sockets = new WebSocketServer({
    server,
    path: '/socket',
    maxPayload: LARGEST_MESSAGE_BYTES,
    // Without the takeover, small messages go out as they are: waiting for the compressor would take longer.
    perMessageDeflate: {
      threshold: SMALLEST_TO_COMPRESS,
      serverNoContextTakeover: true,
      clientNoContextTakeover: true,
    },
    verifyClient: ({ req }: { req: IncomingMessage }) => door.isOwnPage(req),
  });
  const alive = new WeakSet<WebSocket>();
  const connections = new Map<string, number>();

  sockets.on('connection', (socket, request) => {
    const from = door.addressOf(request);
    const others = connections.get(from) ?? 0;
    // A message that is too large or broken ends its connection, and only that.
    socket.on('error', () => socket.terminate());
    if (others >= MOST_CONNECTIONS_FROM_ADDRESS) return socket.close(COME_LATER, 'Too many connections');
    connections.set(from, others + 1);

    const client = backend.connect(from, {
      // Who was behind gets the rest as soon as there is room.
      send: text => socket.send(text, () => client.hasMore() && backend.wake()),
      unsent: () => socket.bufferedAmount,
      pause: () => socket.pause(),
      resume: () => socket.resume(),
      end: () => {
        socket.removeAllListeners('message');
        // Who is read no further never hears of the end.
        socket.resume();
        socket.close(MAKES_NO_SENSE);
      },
    });
    alive.add(socket);
    socket.on('pong', () => alive.add(socket));
    socket.on('message', (data: Buffer) => {
      const isTooLarge =
        data.length > LARGEST_FIRST_BYTES &&
        !client.uid &&
        !backend.isGreeting(data.subarray(0, GREETING_BYTES).toString());
      if (isTooLarge) socket.close(IS_TOO_LARGE);
      else backend.hear(client, data);
    });
    socket.on('close', () => {
      const left = connections.get(from)! - 1;
      if (left) connections.set(from, left);
      else connections.delete(from);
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

  return () => {
    clearInterval(pulse);
    for (const socket of sockets.clients) socket.terminate();
    sockets.close();
  };
}
