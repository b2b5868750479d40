/** Who stands before the game: which address a visitor has, and whether a page of our own sends them. */
import type { IncomingMessage } from 'node:http';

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
      return told || (socket.remoteAddress ?? '');
    },
    // Other web sites can open sockets too; browsers tell who asks.
    isOwnPage({ headers: { origin, host } }) {
      return origin === undefined || origins.includes(origin) || URL.parse(origin)?.host === host;
    },
  };
}
