/** Who stands before the game: which address a visitor has, and whether a page of our own sends them. */
import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { isIPv6, type Socket } from 'node:net';
import { MOST_LINES_FROM_ADDRESS } from './limits.ts';

export interface Door {
  addressOf(request: IncomingMessage): string;
  isOwnPage(request: IncomingMessage): boolean;
}

/** Where the pages of the phones' apps say they come from. */
const PHONES = ['https://localhost', 'capacitor://localhost'];

/** Behind a proxy, `publicAddress` is where players find the game, and the proxy says where they come from. */
export function doorOf(publicAddress?: string): Door {
  const origins = [...PHONES, ...(publicAddress ? [new URL(publicAddress).origin] : [])];
  return {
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

const lastAnswers = new WeakMap<Socket, ServerResponse>();

/**
 * Browsers wait for an answer before they ask again on the same line. Who does not is cut off: a thousand requests for files
 * fit into one packet.
 */
export function isInTurn({ socket }: IncomingMessage, response: ServerResponse): boolean {
  if (lastAnswers.get(socket)?.writableFinished === false) socket.destroy();
  lastAnswers.set(socket, response);
  return !socket.destroyed;
}

/** With IPv6, each home has as many addresses as it likes. Their first half says which home it is. */
function homeOf(address = ''): string {
  const [, old] = /^::ffff:(\d+\.\d+\.\d+\.\d+)$/i.exec(address) ?? [];
  if (old || !isIPv6(address)) return old ?? address;
  const [first, last] = address.split('::').map(half => half.split(':').filter(Boolean));
  const zeros = last ? Array<string>(8 - first.length - last.length).fill('0') : [];
  return [...first, ...zeros, ...(last ?? [])].slice(0, 4).join(':');
}
