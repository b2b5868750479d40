/** Sends files: the built app, its assets, and the media, parts of them where a player seeks in a film or a song. */
import { stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { basename, dirname, extname, join } from 'node:path';
import { contentType } from 'mime-types';
import send from 'send';
import { isPathSegment } from '../src/platform/documents.ts';

/** The small forms that the build has laid beside its files: what browsers call them, and their ending. */
const FORMS = { br: '.br', gzip: '.gz' };

/** What else ends with a dot and letters is a screen. */
const IS_FILE =
  /\.(aac|css|gif|html|ico|jpe?g|js|json|m4a|map|mp[34]|ogg|png|svg|txt|wav|webm|webmanifest|webp|woff2?)$/i;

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
  return IS_FILE.test(segments.at(-1) ?? '');
}

/** Looks in the last folder first, as it covers the others. */
export async function findFile(folders: readonly string[], segments: readonly string[]): Promise<string | null> {
  for (const folder of folders.toReversed()) {
    const file = join(folder, ...segments);
    if (await isFile(file)) return file;
  }
  return null;
}

export async function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  file: string,
  headers: Record<string, string>,
): Promise<void> {
  // What phones look for on a web site has no ending or is JSON, and they take that type alone.
  const type = /^(\.json)?$/.test(extname(file))
    ? 'application/json'
    : contentType(extname(file)) || 'application/octet-stream';
  response.setHeaders(new Map(Object.entries({ 'Content-Type': type, ...headers })));
  const sent = await smallForm(request, response, file);
  // Nobody would close the file of a visitor who has left meanwhile.
  if (response.destroyed) return;
  send(request, encodeURIComponent(basename(sent)), { root: dirname(sent), dotfiles: 'allow', cacheControl: false })
    .on('error', ({ status, headers: more }: { status: number; headers?: Record<string, string> }) => {
      if (response.headersSent) return void response.destroy();
      for (const name of ['Content-Type', 'Content-Encoding']) response.removeHeader(name);
      response.writeHead(status, more).end();
    })
    .pipe(response);
}

async function smallForm({ headers }: IncomingMessage, response: ServerResponse, file: string): Promise<string> {
  for (const [name, ending] of Object.entries(FORMS)) {
    if (!(await isFile(file + ending))) continue;
    response.setHeader('Vary', 'Accept-Encoding');
    if (!headers['accept-encoding']?.includes(name)) continue;
    response.setHeader('Content-Encoding', name);
    return file + ending;
  }
  return file;
}

async function isFile(file: string): Promise<boolean> {
  return !!(await stat(file).catch(() => null))?.isFile();
}
