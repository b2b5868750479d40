/** One request over HTTP, and what all that answer it need. */
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Door } from './door.ts';
import { BYTES_BESIDE_ANSWER, BYTES_BESIDE_PIECE, LARGEST_BODY_BYTES, LONGEST_ADDRESS } from './limits.ts';
import type { Holder } from './memory.ts';
import { readPath } from './static-files.ts';

export interface Visit extends Holder {
  /** Behind a proxy, with this status if there is no answer yet. */
  cut(status?: number): void;
  request: IncomingMessage;
  response: ServerResponse;
  /** The decoded segments of the address; nothing when one is empty or could lead elsewhere, or when there is no end of them. */
  path: string[] | null;
  /** Taking it apart can take long: only in the turn of whoever asks. */
  readonly query: URLSearchParams;
  /** The address that it comes from. */
  from: string;
}

export function toVisit(request: IncomingMessage, response: ServerResponse, door: Door): Visit {
  const [address, query] = request.url!.split('?', 2);
  const { socket } = request;
  return {
    request,
    response,
    path: address.length > LONGEST_ADDRESS ? null : readPath(address),
    get query() {
      return new URLSearchParams(query);
    },
    from: door.addressOf(request),
    heldBytes: () =>
      BYTES_BESIDE_ANSWER + response.writableLength + (request.method === 'POST' ? LARGEST_BODY_BYTES : 0),
    cut(status = 503) {
      if (!door.hasProxy || response.headersSent) return void socket.destroy();
      response.shouldKeepAlive = false;
      refuse({ response }, status);
    },
  };
}

/** Ends a visit with nothing but a status, unless its answer has begun. */
export function refuse({ response }: Pick<Visit, 'response'>, status: number): void {
  if (!response.headersSent) response.writeHead(status, { 'Cache-Control': 'no-store', 'Content-Length': 0 }).end();
}

/** The text that came with a request; nothing when it is too long. Whoever is refused meanwhile leaves nothing lying. */
export async function readBody({ request, response }: Visit): Promise<string | null> {
  if (Number(request.headers['content-length']) > LARGEST_BODY_BYTES) return null;
  const parts: Buffer[] = [];
  let size = 0;
  response.on('close', () => (parts.length = 0));
  return new Promise((resolve, reject) => {
    request.on('error', reject).on('end', () => resolve(Buffer.concat(parts).toString()));
    request.on('data', (part: Buffer) => {
      size += part.length + BYTES_BESIDE_PIECE;
      if (size <= LARGEST_BODY_BYTES) return void parts.push(part);
      parts.length = 0;
      resolve(null);
    });
  });
}
