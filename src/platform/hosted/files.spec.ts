/*
 * Runs `HostedFiles` with the real storage client against a small HTTP server in the same process.
 * The server keeps uploads in a map and answers 200, 403 or 404 depending on the name and on what
 * the map holds. It has to listen before the client is pointed at its port, and both happen before
 * the test. The test then follows one picture from upload to deletion and goes on to the refusals.
 */
import { initializeApp } from 'firebase/app';
import { connectStorageEmulator, getStorage } from 'firebase/storage';
import { Blob } from 'node:buffer';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { HostedFiles } from './files';

const project = initializeApp({ apiKey: 'any', projectId: 'demo-larkmoor', storageBucket: 'fog' }, 'files');
const files = new HostedFiles(project);
const stored = new Map<string, string>();

/** As much of the project's own storage as one picture needs. */
const host = createServer(async (request, response) => {
  const { pathname, searchParams } = new URL(request.url!, 'http://fog');
  // An upload names its file in the query. The other requests carry it encoded in the path, after
  // `/o/`.
  const name = searchParams.get('name') ?? decodeURIComponent(pathname.split('/o/')[1]);
  const isOwn = name.startsWith('support/me/');
  if (isOwn && request.method === 'POST') stored.set(name, await text(request));
  // The status is settled before a deletion takes effect, so deleting a stored file gives 200 and
  // the next request for it 404.
  response.statusCode = !isOwn ? 403 : stored.has(name) ? 200 : 404;
  if (request.method === 'DELETE') stored.delete(name);
  response.end(JSON.stringify({ name, bucket: 'fog', downloadTokens: 'secret' }));
});

beforeAll(async () => {
  // Of the test page's own ones Node sends only the name.
  vi.stubGlobal('Blob', Blob);
  // Port 0 lets the system choose a free one, which is known only once the server listens.
  await new Promise<void>(resolve => host.listen(0, '127.0.0.1', resolve));
  connectStorageEmulator(getStorage(project), '127.0.0.1', (host.address() as AddressInfo).port);
});
afterAll(() => {
  vi.unstubAllGlobals();
  host.close();
});

it('keeps a picture, tells where it lies, and gives refusals the codes that the game knows', async () => {
  const picture = ['support', 'me', '1.jpg'];
  const address = await files.upload(picture, btoa('picture'), 'image/jpeg');
  expect(stored.get('support/me/1.jpg')).toMatch(/Content-Type: image\/jpeg\r\n\r\npicture\r\n/);
  expect(address).toMatch(/\/support%2Fme%2F1\.jpg\?alt=media&token=secret$/);
  expect(await files.address(picture)).toBe(address);
  await files.delete(picture);

  // The first two refusals come from the server, as 404 and 403. The other two arise before that:
  // '..' is no path segment, and the client cannot decode the last text as base64.
  const cases: [() => Promise<unknown>, string][] = [
    [() => files.address(picture), 'not-found'],
    [() => files.upload(['support', 'other', '1.jpg'], btoa('picture'), 'image/jpeg'), 'permission-denied'],
    [() => files.upload(['support', 'me', '..'], btoa('picture'), 'image/jpeg'), 'invalid-argument'],
    [() => files.upload(picture, 'no base64 !', 'image/jpeg'), 'invalid-argument'],
  ];
  for (const [work, code] of cases) await expect(work(), code).rejects.toMatchObject({ code });
});
