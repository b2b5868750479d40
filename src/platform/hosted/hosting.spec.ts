/** The project's web hosting answers the app's addresses as the embedded backend does. */
import { once } from 'node:events';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import type { Server } from 'node:http';
import { createRequire } from 'node:module';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { expect, it } from 'vitest';
import { startBackend } from '../../../backend/server.ts';
import project from '../../../hosted/firebase.json' with { type: 'json' };

/**
 * Compared word for word with what `ask` puts together: status, text of the body, then the
 * `cache-control` header.
 */
const PAGE = '200 the page, no-cache';
const A_WHILE = 'public, max-age=600, stale-while-revalidate=86400';

/**
 * Each key is an address asked of both servers. An address without a file gets the page, such as
 * `/chat/kst_welcome` and even the folder `/assets`, but a missing file below `/assets/` or
 * `/media/` must be a plain 404.
 */
const ANSWERS = {
  '/': PAGE,
  '/chat/kst_welcome': PAGE,
  '/assets': PAGE,
  '/assets/heart.svg': `200 a heart, ${A_WHILE}`,
  '/assets/json/dictionary_DE.json': '200 texts, no-cache',
  '/assets/nothing.svg': '404',
  '/media/images/lake.jpg': `200 a lake, ${A_WHILE}, for all`,
  '/media/images/nothing.jpg': '404',
  '/media/nothing': '404',
  '/main-A_cd-123.js': '200 the app, public, max-age=31536000, immutable',
  // Of an earlier build.
  '/main-B_cd-123.js': '404',
};

const FILES = {
  'index.html': 'the page',
  'main-A_cd-123.js': 'the app',
  'assets/heart.svg': 'a heart',
  'assets/json/dictionary_DE.json': 'texts',
  'media/images/lake.jpg': 'a lake',
};

// Both servers get the same files and the same table, so where they differ, one of the two runs
// fails.
it.each(Object.entries({ embedded: startEmbedded, hosted: startHosting }))('%s', async (_, start) => {
  const folder = mkdtempSync(join(tmpdir(), 'hosting-'));
  for (const [name, text] of Object.entries(FILES)) {
    mkdirSync(dirname(join(folder, name)), { recursive: true });
    writeFileSync(join(folder, name), text);
  }
  const { address, close } = await start(folder);
  try {
    const answers = Object.keys(ANSWERS).map(async path => [path, await ask(address + path)]);
    expect(Object.fromEntries(await Promise.all(answers))).toEqual(ANSWERS);
  } finally {
    await close();
    rmSync(folder, { recursive: true });
  }
});

async function ask(address: string): Promise<string> {
  const response = await fetch(address);
  const { status, headers } = response;
  // Stands before the look at the status, so that the 404 answers must carry the header as well.
  expect(headers.get('x-content-type-options')).toBe('nosniff');
  // Of a failure nothing but the number counts: the servers may word their error pages
  // differently.
  if (!response.ok) return String(status);
  const isForAll = headers.get('access-control-allow-origin') === '*';
  return `${status} ${await response.text()}, ${headers.get('cache-control')}${isForAll ? ', for all' : ''}`;
}

function startEmbedded(folder: string) {
  return startBackend({ appFolder: folder, contentFolders: [folder] });
}

/** With the server that the vendor's emulator of the hosting uses. */
async function startHosting(folder: string) {
  // Resolved from the packages of `hosted`, not from those beside this test, and from the working
  // directory, so the tests have to start at the root of the repository.
  const hosting = createRequire(join(process.cwd(), 'hosted/package.json'))('superstatic');
  // The project's own rules stay in force; just the folder is replaced, as the files lie directly
  // in `cwd`.
  const config = { ...project.hosting, public: '.' };
  // Port 0 lets the system choose a free one, which is known once the server listens.
  const server: Server = hosting.server({ cwd: folder, config, host: '127.0.0.1', port: 0 }).listen();
  await once(server, 'listening');
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  return { address, close: () => server.close() };
}
