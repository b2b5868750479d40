/** Sends files: the built app, its assets, and the media, parts of them where a player seeks in a film or a song. */
import { createReadStream } from 'node:fs';
import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join } from 'node:path';
import { pipeline } from 'node:stream';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { isPathSegment } from '../src/platform/documents.ts';

const TYPES: Record<string, string> = {
  '.aac': 'audio/aac',
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpeg': 'image/jpeg',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.m4a': 'audio/mp4',
  '.map': 'application/json',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.ogg': 'audio/ogg',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.wav': 'audio/wav',
  '.webm': 'video/webm',
  '.webmanifest': 'application/manifest+json',
  '.webp': 'image/webp',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
};
const COMPRESSES = /^text|json|svg|icon/;
const SMALLEST_TO_COMPRESS = 1024;

const compressWith = {
  br: (bytes: Buffer, quality: number) =>
    promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: quality } }),
  gzip: (bytes: Buffer) => promisify(gzip)(bytes),
};
type Encoding = keyof typeof compressWith;

const QUICK_BROTLI = 5;
const BEST_BROTLI = 11;

/** What was compressed before, by encoding and file. */
const compressed = new Map<string, { tag: string; bytes: Buffer }>();

export interface Found {
  file: string;
  size: number;
  /** Changes with the file. */
  tag: string;
}

/** The segments of an address; nothing when one could lead out of its folder. */
export function readPath(address: string): string[] | null {
  try {
    const segments = address.split('/').slice(1).map(decodeURIComponent);
    return segments.every(segment => isPathSegment(segment) && !/[\\\0]/.test(segment)) ? segments : null;
  } catch {
    return null;
  }
}

/** Whether an address asks for a file, and not for a screen of the app. */
export function namesFile(segments: readonly string[]): boolean {
  return extname(segments.at(-1) ?? '').toLowerCase() in TYPES;
}

/** Looks in the last folder first, as it covers the others. */
export async function findFile(folders: readonly string[], segments: readonly string[]): Promise<Found | null> {
  for (const folder of folders.toReversed()) {
    const file = join(folder, ...segments);
    const stats = await stat(file).catch(() => null);
    if (stats?.isFile()) return { file, size: stats.size, tag: `"${stats.size}-${stats.mtimeMs}"` };
  }
  return null;
}

export async function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  found: Found,
  headers: Record<string, string>,
): Promise<void> {
  const { file, size, tag } = found;
  // What phones look for on a web site has no ending, and is JSON.
  const type = TYPES[extname(file).toLowerCase() || '.json'] ?? 'application/octet-stream';
  response.setHeaders(new Map(Object.entries({ 'Content-Type': type, ETag: tag, ...headers })));
  if (request.headers['if-none-match'] === tag) {
    response.writeHead(304).end();
    return;
  }

  if (COMPRESSES.test(type) && size >= SMALLEST_TO_COMPRESS) {
    response.setHeader('Vary', 'Accept-Encoding');
    const encoding = (['br', 'gzip'] as const).find(name => request.headers['accept-encoding']?.includes(name));
    if (encoding) {
      const bytes = await compress(found, encoding);
      response.writeHead(200, { 'Content-Encoding': encoding, 'Content-Length': bytes.length });
      response.end(request.method === 'HEAD' ? undefined : bytes);
      return;
    }
  }

  response.setHeader('Accept-Ranges', 'bytes');
  const range = readRange(request, found);
  if (range === 'outside') {
    response.writeHead(416, { 'Content-Range': `bytes */${size}` }).end();
    return;
  }
  const { start, end } = range ?? { start: 0, end: size - 1 };
  if (range) response.setHeader('Content-Range', `bytes ${start}-${end}/${size}`);
  response.writeHead(range ? 206 : 200, { 'Content-Length': end - start + 1 });
  // Nobody would close the file of a visitor who has left meanwhile.
  if (response.destroyed) return;
  if (request.method === 'HEAD' || size === 0) response.end();
  else pipeline(createReadStream(file, { start, end }), response, () => {});
}

function readRange(
  { headers }: IncomingMessage,
  { size, tag }: Found,
): { start: number; end: number } | 'outside' | null {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(headers.range ?? '') ?? [];
  const isOlder = headers['if-range'] !== undefined && headers['if-range'] !== tag;
  if ((!first && !last) || isOlder) return null;
  const start = first ? Number(first) : Math.max(0, size - Number(last));
  const end = first && last ? Math.min(Number(last), size - 1) : size - 1;
  return start <= end ? { start, end } : 'outside';
}

/** The first to ask gets it soon, all later ones get it small. */
async function compress({ file, tag }: Found, encoding: Encoding): Promise<Buffer> {
  const name = `${encoding} ${file}`;
  const before = compressed.get(name);
  if (before?.tag === tag) return before.bytes;

  const original = await readFile(file);
  const bytes = await compressWith[encoding](original, QUICK_BROTLI);
  compressed.set(name, { tag, bytes });
  if (encoding === 'br') {
    void compressWith.br(original, BEST_BROTLI).then(best => compressed.set(name, { tag, bytes: best }));
  }
  return bytes;
}
