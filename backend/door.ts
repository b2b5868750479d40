/** Who stands before the game: which address a visitor has, and whether a page of our own sends them. */
import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { isIPv6, type Socket } from 'node:net';
import { MOST_LINES_FROM_ADDRESS } from './limits.ts';

export interface Door {
  /** Whether a proxy stands before the game: see `proxy.ts`. */
  hasProxy: boolean;
  addressOf(request: IncomingMessage): string;
  isOwnPage(request: IncomingMessage): boolean;
  /** Whether somebody asks as browsers do. Who does not is heard no further. */
  isOrderly(request: IncomingMessage, response: ServerResponse): boolean;
}

/** Where the pages of the phones' apps say they come from. */
const PHONES = ['https://localhost', 'capacitor://localhost'];

const lastAnswers = new WeakMap<Socket, ServerResponse>();
const unheard = new WeakSet<Socket>();

/** Behind a proxy, `publicAddress` is where players find the game, and the proxy says where they come from. */
export function doorOf(publicAddress?: string): Door {
  const origins = [...PHONES, ...(publicAddress ? [new URL(publicAddress).origin] : [])];
  return {
    hasProxy: !!publicAddress,
    addressOf({ headers, socket }) {
      // The proxy adds the last one itself; all before it anybody can write.
      const told =
        publicAddress &&
        String(headers['x-forwarded-for'] ?? '')
          .split(',')
          .at(-1)!
          .trim();
      return homeOf(told || socket.remoteAddress);
    },
    // Other web sites can open sockets too; browsers tell who asks.
    isOwnPage({ headers: { origin, host } }) {
      return origin === undefined || origins.includes(origin) || URL.parse(origin)?.host === host;
    },
    isOrderly({ method, headers, socket }, response) {
      // They wait for an answer before they ask again on the same line: thousands of requests fit into one packet.
      const isInTurn = lastAnswers.get(socket)?.writableFinished !== false;
      lastAnswers.set(socket, response);
      // They say how long a body is: in pieces of one letter it takes long. Proxies can pass it on in pieces of their own.
      const isInPieces = 'transfer-encoding' in headers;
      const hasBody = isInPieces || Number(headers['content-length'] ?? 0) !== 0;
      const isOrderly = isInTurn && (!hasBody || (method === 'POST' && (!isInPieces || !!publicAddress)));
      if (!isOrderly) unheard.add(socket);
      return isOrderly;
    },
  };
}

/** Ends what one visitor opens beyond all measure, such as requests that never end. A proxy does that itself. */
export function refuseCrowds(server: Server): void {
  const open = new Map<string, number>();
  server.on('connection', (socket: Socket) => {
    const from = homeOf(socket.remoteAddress);
    const others = open.get(from) ?? 0;
    if (others >= MOST_LINES_FROM_ADDRESS) return void socket.destroy();
    open.set(from, others + 1);
    socket.on('close', () => {
      const left = open.get(from)! - 1;
      if (left) open.set(from, left);
      else open.delete(from);
    });
  });
}

interface Parsed {
  parser?: { onIncoming?: (...request: unknown[]) => number };
}

/** Node's own word for it. */
const STOP = 2;

/**
 * Lets Node stop where a line was cut off, or is heard no further: else it takes apart all that has come over it, for
 * seconds. Its parser is not documented, and a test says when this no longer works.
 */
export function stopWhereCut(server: Server): void {
  server.on('connection', (socket: Socket & Parsed) => {
    const { parser } = socket;
    const hear = parser?.onIncoming;
    if (!hear) return;
    parser.onIncoming = (...request) => {
      const next = hear(...request);
      return socket.destroyed || unheard.has(socket) ? STOP : next;
    };
  });
}

/**
 * With IPv6, each home has as many addresses as it likes, and up to 256 networks. Not more count as one: in mobile networks
 * each phone has a network of its own.
 */
function homeOf(address = ''): string {
  const [, old] = /^::ffff:(\d+\.\d+\.\d+\.\d+)$/i.exec(address) ?? [];
  if (old || !isIPv6(address)) return old ?? address;
  const [first, last] = address.split('::').map(half => half.split(':').filter(Boolean));
  const zeros = last ? Array<string>(8 - first.length - last.length).fill('0') : [];
  const [a, b, c, d] = [...first, ...zeros, ...(last ?? [])].map(group => parseInt(group, 16));
  return [a, b, c, d >> 8].map(group => group.toString(16)).join(':');
}
