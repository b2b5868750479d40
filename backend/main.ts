/** Runs the backend: `node backend/main.ts`, with the settings that the README lists. */
import { statSync } from 'node:fs';
import { ContentError } from './content.ts';
import { DataError } from './data-file.ts';
import { tellError } from './log.ts';
import { startBackend } from './server.ts';

const SQLITE_BUSY = 5;
const ANSWERS_EVERY_MS = 1_000;

// An empty setting counts as none: without a folder, what players write would be gone at the end.
const PORT = process.env['PORT'] || '4200';
const HOST = process.env['HOST'] || '127.0.0.1';
const DATA_DIR = process.env['DATA_DIR'] || 'data';
const CONTENT_DIR = (process.env['CONTENT_DIR'] || '').split(':').filter(Boolean);
const COMMENTS = process.env['COMMENTS'];
const PROXY = process.env['PROXY'] || undefined;

// One player's trouble ends nobody else's game.
process.on('unhandledRejection', error => tellError(error));
// What they write is for nobody else on this machine.
process.umask(0o077);

try {
  const missing = CONTENT_DIR.find(folder => !statSync(folder, { throwIfNoEntry: false })?.isDirectory());
  if (missing) throw new ContentError(`CONTENT_DIR names ${missing}, and there is no such folder.`);
  const proxy = PROXY && URL.parse(PROXY);
  // Links of mails begin with it, and pages are known by it.
  if (PROXY && !(proxy && /^https?:$/.test(proxy.protocol) && proxy.href === `${proxy.origin}/`))
    throw new ContentError(`PROXY is ${PROXY}, and must be where players find the game, such as https://example.org.`);
  if (COMMENTS && COMMENTS !== 'checked')
    throw new ContentError(`COMMENTS is ${COMMENTS}, and must be "checked", or left out.`);
  const { address, close } = await startBackend({
    port: Number(PORT),
    host: HOST,
    dataFolder: DATA_DIR,
    contentFolders: ['content', ...CONTENT_DIR],
    appFolder: process.env['DIST'] || undefined,
    publicAddress: proxy ? proxy.origin : undefined,
    approvesComments: COMMENTS !== 'checked',
  });
  console.log(`Larkmoor Hills: ${address}`);
  // Else `npm start` starts it anew. When that has gone, nobody needs to hear it.
  const answer = () => process.send?.('answers', undefined, undefined, () => {});
  answer();
  setInterval(answer, ANSWERS_EVERY_MS);

  // Ctrl+C is heard more than once, a closed terminal as SIGHUP, and a killed `npm start` as a line that is cut.
  let ending: Promise<void> | undefined;
  const end = () => void (ending ??= close().finally(() => process.exit()));
  for (const reason of ['SIGINT', 'SIGTERM', 'SIGHUP', 'disconnect']) process.on(reason, end);
} catch (error) {
  tellError(explain(error as Error));
  process.exit(1);
}

function explain(error: NodeJS.ErrnoException & { errcode?: number }): unknown {
  if (error instanceof ContentError) return error.message;
  if (error.code === 'EADDRINUSE') return `Port ${PORT} is taken. PORT chooses another one.`;
  if (error.code === 'ERR_SOCKET_BAD_PORT') return `PORT is ${PORT}, and must be a number below 65536.`;
  if (error.errcode === SQLITE_BUSY)
    return `Another backend uses the data in ${DATA_DIR}. DATA_DIR chooses another folder.`;
  if (error instanceof DataError || error.errcode !== undefined)
    return `The data in ${DATA_DIR} cannot be opened: ${error.message}`;
  // The system says itself which folder or address it refuses.
  return error.syscall ? error.message : error;
}
