/** One request over HTTP, and what all that answer it need. */
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Door } from './door.ts';
import { BYTES_BESIDE_ANSWER, BYTES_BESIDE_PIECE, LARGEST_BODY_BYTES, LONGEST_ADDRESS } from './limits.ts';
import type { Holder } from './memory.ts';
import { readPath } from './static-files.ts';

export interface Visit extends Holder {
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
    cut: () => void socket.destroy(),
  };
}

/** Ends a visit with nothing but a status. */
export function refuse({ response }: Visit, status: number): void {
  response.writeHead(status, { 'Cache-Control': 'no-store' }).end();
}

/** The text that came with a request; nothing when it is too long. */
export async function readBody(request: IncomingMessage): Promise<string | null> {
  if (Number(request.headers['content-length']) > LARGEST_BODY_BYTES) return null;
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request) {
    size += part.length + BYTES_BESIDE_PIECE;
    if (size > LARGEST_BODY_BYTES) return null;
    parts.push(part);
  }
  return Buffer.concat(parts).toString();
}
