/**
 * Behind a proxy, each request is answered before its line ends. A proxy takes a game that only cuts the line for gone, and
 * refuses everybody for a while.
 */
import { STATUS_CODES, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { Socket } from 'node:net';
import { refuse } from './visit.ts';

/** Proxies give up after a minute without an answer. */
const LONGEST_WAIT_MS = 45_000;

/** For the server's options. */
export const BEHIND_PROXY = {
  /** Proxies keep a line for ten minutes at most. It must not end just as they use it again. */
  keepAliveTimeout: 11 * 60_000,
  headersTimeout: LONGEST_WAIT_MS,
  connectionsCheckingInterval: 5_000,
  /** It passes on what else visitors would like to change to, such as another HTTP: they get the page. */
  shouldUpgradeCallback: ({ headers }: IncomingMessage) => /^websocket$/i.test(headers.upgrade!),
};

/** A line that ends while the visitor still speaks takes the answer with it. */
const HEARD_OUT_MS = 2_000;

/** What Node refuses by itself; all else makes no sense. */
const REFUSED_BY_NODE: Record<string, number> = { HPE_HEADER_OVERFLOW: 431, ERR_HTTP_REQUEST_TIMEOUT: 408 };

/** Has the server answer all that it would cut off by itself. */
export function answerAll(server: Server): void {
  // Some end their half of a line as soon as they have asked.
  Object.assign(server, { httpAllowHalfOpen: true });
  const answers = new WeakMap<Socket, ServerResponse>();
  server.on('connection', (socket: Socket) => {
    // Node ends so each line over which it has given its last answer.
    socket.destroySoon = () => endWith(socket);
  });
  for (const event of ['request', 'checkExpectation']) {
    server.on(event, ({ method, socket }, response: ServerResponse) => {
      answers.set(socket, response);
      // The rest of a body can still be on its way when the next visitor gets the line.
      if (method !== 'GET') response.shouldKeepAlive = false;
      const late = setTimeout(() => refuse({ response }, 503), LONGEST_WAIT_MS);
      response.on('close', () => clearTimeout(late));
    });
  }
  server.on('connect', (_, socket) => endWith(socket as Socket, 405));
  server.on('clientError', ({ code = '' }: NodeJS.ErrnoException, socket) => {
    const status = REFUSED_BY_NODE[code] ?? 400;
    const response = answers.get(socket as Socket);
    if (!response || response.writableFinished) return endWith(socket as Socket, status);
    response.shouldKeepAlive = false;
    if (!response.req.complete) refuse({ response }, status);
  });
}

/** Ends a line with a last answer, if there is none yet, and reads for a moment what still comes. */
export function endWith(socket: Socket, status?: number): void {
  if (socket.writableEnded || socket.destroyed) return;
  if (status)
    socket.write(`HTTP/1.1 ${status} ${STATUS_CODES[status]}\r\nConnection: close\r\nContent-Length: 0\r\n\r\n`);
  socket.end();
  // Nobody takes it apart any more, or would hear that it breaks off.
  socket
    .removeAllListeners('data')
    .on('data', () => {})
    .on('error', () => {})
    .resume();
  const end = setTimeout(() => socket.destroy(), HEARD_OUT_MS);
  socket.on('close', () => clearTimeout(end));
}
