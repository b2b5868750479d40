/** The documents' connection: one socket for each open page of the app. */
import type { IncomingMessage, Server } from 'node:http';
import { WebSocketServer, type WebSocket } from 'ws';
import type { Backend } from './backend.ts';

const LARGEST_MESSAGE_BYTES = 16 * 1024 * 1024;
/** Who has not signed in has nothing larger to say. */
const LARGEST_FIRST_BYTES = 1024 * 1024;
const SILENCE_MS = 30_000;
const SMALLEST_TO_COMPRESS = 1024;

const MAKES_NO_SENSE = 1007;
const IS_TOO_LARGE = 1009;

/** Answers how to end all sockets. */
export function listenForSockets(server: Server, backend: Backend): () => void {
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
    verifyClient: ({ req }: { req: IncomingMessage }) => isFromOwnPage(req),
  });
  const alive = new WeakSet<WebSocket>();

  sockets.on('connection', (socket, request) => {
    // Who was behind gets the rest as soon as there is room.
    const send = (text: string) => socket.send(text, () => client.hasMore() && backend.wake());
    const client = backend.connect(request.socket.remoteAddress ?? '', send, () => socket.bufferedAmount);
    alive.add(socket);
    socket.on('pong', () => alive.add(socket));
    socket.on('message', data => {
      const text = String(data);
      if (text.length > LARGEST_FIRST_BYTES && !client.uid && !backend.isGreeting(text)) {
        socket.close(IS_TOO_LARGE);
        return;
      }
      try {
        backend.hear(client, text);
      } catch {
        socket.close(MAKES_NO_SENSE);
      }
    });
    // A message that is too large or broken ends its connection, and only that.
    socket.on('error', () => socket.terminate());
    socket.on('close', () => backend.disconnect(client));
  });

  const pulse = setInterval(() => {
    for (const socket of sockets.clients) {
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

/** Where the pages of the phones' apps say they come from. */
const PHONES = ['https://localhost', 'capacitor://localhost'];

/** Other web sites can open sockets too; browsers tell who asks. */
function isFromOwnPage({ headers: { origin, host } }: IncomingMessage): boolean {
  return origin === undefined || PHONES.includes(origin) || URL.parse(origin)?.host === host;
}
