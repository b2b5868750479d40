/** Answers over HTTP: the app on each of its addresses, media, uploads, functions, and the links of mails. */
import type { IncomingMessage } from 'node:http';
import type { Backend } from './backend.ts';
import { LONGEST_TEXT } from './limits.ts';
import { answerMailLink } from './mail-links.ts';
import { findFile, namesFile, sendFile } from './static-files.ts';
import { readBody, refuse, type Visit } from './visit.ts';

/**
 * A year, without asking again: fit only for addresses whose content never changes.
 */
const FOREVER = 'public, max-age=31536000, immutable';
/**
 * Fresh for ten minutes; for a day after that, the old copy may be shown while a new one is
 * fetched.
 */
const A_WHILE = 'public, max-age=600, stale-while-revalidate=86400';
/**
 * A copy may be kept, but has to be confirmed with the backend before each use.
 */
const ASK_EACH_TIME = 'no-cache';

/** Files that the build names after what is in them. */
const NAMED_BY_CONTENT = /-[\w-]{8}\.\w+$/;

export interface Folders {
  app: string;
  media: readonly string[];
}

type Room = (visit: Visit) => Promise<void>;

/**
 * Without `makers`, that address is no room and falls through to the app like any other.
 */
export function answerHttp(backend: Backend, folders: Folders, makers?: Room): Room {
  const rooms: Record<string, Room> = {
    functions: visit => answerFunction(visit, backend),
    confirm: visit => answerMailLink(visit, backend),
    files: visit => sendUpload(visit, backend),
    media: visit => {
      visit.response.setHeader('Access-Control-Allow-Origin', '*');
      // The first part, "media", is no folder on the disk. "/media" alone leaves an empty path,
      // which sendFrom answers with 404.
      return sendFrom(folders.media, visit, visit.path?.slice(1), A_WHILE);
    },
    // Texts belong to the app that shows them: after an update it must not find those of yesterday.
    assets: visit => sendFrom([folders.app], visit, visit.path, visit.path?.[1] === 'json' ? ASK_EACH_TIME : A_WHILE),
    // Phones ask here which links may open the app.
    '.well-known': visit => sendFrom([folders.app], visit, visit.path, ASK_EACH_TIME),
    ...(makers && { makers }),
  };

  return async visit => {
    visit.response.setHeader('X-Content-Type-Options', 'nosniff');
    // Taken from the raw address, as `visit.path` can be missing: such a visit still reaches its
    // room and gets its 404 there, not the app's page. "/functions/verify?id=x" gives "functions".
    const room = /^\/([^/?]*)/.exec(visit.request.url!)?.[1] ?? '';
    // "/assets" alone is a screen of the app.
    const isScreen = visit.path?.join('/') === 'assets';
    // A plain lookup would also find what every object inherits, such as "constructor", and call
    // it.
    if (Object.hasOwn(rooms, room) && !isScreen) return rooms[room](visit);
    if (visit.path && namesFile(visit.path)) {
      return sendFrom(
        [folders.app],
        visit,
        visit.path,
        NAMED_BY_CONTENT.test(visit.path.at(-1)!) ? FOREVER : ASK_EACH_TIME,
      );
    }
    // Any other address is taken for a screen of the app, so it gets the page and not a 404.
    return sendFrom([folders.app], visit, ['index.html'], ASK_EACH_TIME);
  };
}

async function sendFrom(folders: readonly string[], visit: Visit, path: string[] | null | undefined, caching: string) {
  const { request, response } = visit;
  if (!onlyReads(request)) return refuse(visit, 405);
  const found = path?.length ? await findFile(folders, path) : null;
  if (!found) return refuse(visit, 404);
  return sendFile(request, response, found, { 'Cache-Control': caching });
}

function onlyReads({ method }: IncomingMessage): boolean {
  return method === 'GET' || method === 'HEAD';
}

async function sendUpload(visit: Visit, backend: Backend): Promise<void> {
  const { request, response, path, from } = visit;
  if (!onlyReads(request)) return refuse(visit, 405);
  // Reading waits for the turn of whoever asks, so many downloads from one address go through the
  // same queue as its other work.
  const file =
    path && (await backend.doInTurn(from, () => backend.files.read(path.slice(1), visit.query.get('secret') ?? '')));
  if (!file) return refuse(visit, 404);
  // Players choose what lies in an upload. Opened as a page of its own, it may run no scripts and
  // load nothing; `private` keeps it out of shared caches.
  response.writeHead(200, {
    'Content-Type': file.type,
    'Content-Length': file.bytes.length,
    'Content-Security-Policy': "default-src 'none'; sandbox",
    'Cache-Control': 'private, max-age=31536000, immutable',
  });
  response.end(file.bytes);
  backend.memory.relieve();
}

/**
 * Each refusal comes before the costlier step behind it: the address, then the length, then
 * parsing, and only then the function itself.
 */
async function answerFunction(visit: Visit, backend: Backend): Promise<void> {
  const { request, response, path, from } = visit;
  if (path?.length !== 2) return refuse(visit, 404);
  const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
  // An unknown token counts like none: the function is called with null and decides for itself, as
  // `verify` does with its 401.
  const uid = token ? (backend.accounts.user(token)?.uid ?? null) : null;

  const text = request.method === 'POST' ? await readBody(visit) : 'null';
  if (text === null || text.length > LONGEST_TEXT) return refuse(visit, 413);
  // An empty POST becomes `{}`, any other method null. Parsing happens inside the turn, as a long
  // text takes time.
  const read = () => ({ query: Object.fromEntries(visit.query), body: JSON.parse(text || '{}') });
  // Only text that is no JSON ends in 400. A body of null passes, since `asked` is still an object
  // around it.
  const asked = await backend.doInTurn(from, read).catch(error => {
    if (error instanceof SyntaxError) return null;
    throw error;
  });
  if (!asked) return refuse(visit, 400);
  const { status, data } = await backend.answers.callFunction(path[1], asked.query, asked.body, uid, from);
  response.writeHead(status, { 'Content-Type': 'application/json', 'Cache-Control': 'no-store' });
  response.end(JSON.stringify(data));
}
