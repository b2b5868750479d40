/** Runs the backend: `node backend/main.ts`, with the settings PORT, HOST, DATA_DIR and CONTENT_DIR. */
import { ContentError } from './content.ts';
import { startBackend } from './server.ts';

const SQLITE_BUSY = 5;

const { PORT = '4200', HOST = '127.0.0.1', DATA_DIR = 'data', CONTENT_DIR = '' } = process.env;

try {
  const { address } = await startBackend({
    port: Number(PORT),
    host: HOST,
    dataFolder: DATA_DIR,
    contentFolders: ['content', ...CONTENT_DIR.split(':').filter(Boolean)],
  });
  console.log(`Larkmoor Hills: ${address}`);
} catch (error) {
  console.error(explain(error as Error));
  process.exit(1);
}

function explain(error: NodeJS.ErrnoException & { errcode?: number }): unknown {
  if (error instanceof ContentError) return error.message;
  if (error.code === 'EADDRINUSE') return `Port ${PORT} is taken. PORT chooses another one.`;
  if (error.errcode === SQLITE_BUSY)
    return `Another backend uses the data in ${DATA_DIR}. DATA_DIR chooses another folder.`;
  return error;
}
