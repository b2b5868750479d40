/** What a proxy sees of the game: each request has an answer, whoever sends it, or nobody behind the proxy gets in. */
import { once } from 'node:events';
import { createServer } from 'node:http';
import { connect, type AddressInfo, type Socket } from 'node:net';
import { expect, it, vi } from 'vitest';
import { answerAll, BEHIND_PROXY } from '../../../backend/proxy.ts';
import { runningBackend } from '../../testing/running-backend';

const PROXY = 'https://hills.example';

/**
 * A bare socket, because an HTTP client would refuse to send much of what is tried here. Only the
 * port is taken from the address.
 */
const open = (address: string): Socket => connect(Number(new URL(address).port), '127.0.0.1');

/** Sends all of it, as proxies do, and answers the status; "cut off" where the line breaks before. */
function ask(line: Socket, text: string): Promise<string> {
  return new Promise(resolve => {
    // An answer counts only once the whole text has been handed over. If the line breaks before
    // that, "cut off" resolves first and the status comes too late. Written as latin1, each
    // character is one byte, so the length of a string is its `Content-Length`.
    const sent = new Promise(whenSent => line.write(text, 'latin1', whenSent));
    line.on('error', () => resolve('cut off')).on('close', () => resolve('cut off'));
    line.on('data', answer => void sent.then(() => resolve(/^HTTP\/1\.1 (\d+)/.exec(String(answer))?.[1] ?? 'odd')));
  });
}

/** What is shorter fits into the system's buffers, and nobody notices a line that was cut. */
const LONG = 3_000_000;
const BODY = 'x'.repeat(LONG);
/**
 * The key is left out, so that a case can ask for a socket with an incomplete greeting and expect
 * 400.
 */
const UPGRADE = 'Connection: upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Version: 13';
const KEY = 'Sec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==';
const IN_PIECES = 'Transfer-Encoding: chunked';

it.concurrent('answers each request before its line ends', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  const address = await game.startAt({ PROXY });
  // The bodies in pieces have no closing piece of length 0, so their requests never end and the
  // status has to come without waiting for that. The one with "?" breaks the format itself, which
  // gives 400 where mere size gives 413.
  const cases: [line: string, headers: string, body: string, status: string][] = [
    ['GET /functions/x', '', '', '404'],
    ['PUT /x', 'Content-Length: 1', 'x', '400'],
    ['GET /', 'Content-Length: 1', 'x', '400'],
    ['DELETE /', `Content-Length: ${LONG}`, BODY, '400'],
    ['POST /', `Content-Length: ${LONG}`, BODY, '405'],
    ['POST /files/x', `Content-Length: ${LONG}`, BODY, '405'],
    ['POST /functions/x', `Content-Length: ${LONG}`, BODY, '413'],
    ['POST /confirm/email', `Content-Length: ${LONG}`, BODY, '200'],
    ['POST /', `Expect: tea\r\nContent-Length: ${LONG}`, BODY, '405'],
    ['PUT /', IN_PIECES, '1\r\nx\r\n'.repeat(50_000), '400'],
    ['POST /functions/x', IN_PIECES, '1\r\nx\r\n'.repeat(50_000), '413'],
    ['POST /functions/x', IN_PIECES, `1\r\nx\r\n?${BODY}`, '400'],
    ['FOO /', `Content-Length: ${LONG}`, BODY, '400'],
    ['CONNECT x:80', '', BODY, '405'],
    ['GET /', `X: ${BODY}`, '', '431'],
    ['GET /', 'X: x\r\n'.repeat(101).trim(), '', '431'],
    ['GET /elsewhere', `${UPGRADE}\r\n${KEY}`, BODY, '400'],
    ['GET /socket', UPGRADE, BODY, '400'],
    ['GET /socket', `${UPGRADE}\r\n${KEY}\r\nOrigin: https://elsewhere.example`, BODY, '401'],
    ['GET /functions/x', 'Connection: upgrade\r\nUpgrade: h2c', '', '404'],
  ];
  for (const version of ['1.0', '1.1']) {
    for (const [line, headers, body, status] of cases) {
      // What is older knows neither.
      if (version === '1.0' && /chunked|upgrade|Expect/.test(headers)) continue;
      // Without headers nothing may be added here, since an empty line would end the head and what
      // follows would count as body.
      const text = `${line} HTTP/${version}\r\nHost: x\r\n${headers && `${headers}\r\n`}\r\n${body}`;
      // Cut to 100 characters, because a failing case would otherwise print megabytes. It is
      // compared along with the status to show which case failed.
      const name = text.slice(0, 100);
      expect([name, await ask(open(address), text)]).toEqual([name, status]);
    }
  }
});

it.concurrent('goes on where a refused line breaks off', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  const address = await game.startAt({ PROXY });
  for (const odd of ['CONNECT x:80 HTTP/1.1', 'FOO / HTTP/1.1', `GET /socket HTTP/1.1\r\n${UPGRADE}`]) {
    const line = open(address);
    // The "x" after the head is data that belongs to no finished request.
    line.write(`${odd}\r\nHost: x\r\n\r\nx`);
    await once(line, 'data');
    // Sends a reset instead of a normal end, so the backend meets an error on a line it has
    // already answered. The request after it shows that the process is still there.
    line.resetAndDestroy();
    expect(await ask(open(address), 'GET /functions/x HTTP/1.1\r\nHost: x\r\n\r\n')).toBe('404');
  }
});

it.concurrent('keeps a line for the next visitors, and for longer than proxies do', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  const line = open(await game.startAt({ PROXY }));
  for (let n = 0; n < 3; n++) {
    // Each request waits for the answer to the one before, and all three go over the same line.
    line.write('GET /functions/x HTTP/1.1\r\nHost: x\r\n\r\n');
    const [answer] = await once(line, 'data');
    expect(Number(/Keep-Alive: timeout=(\d+)/.exec(String(answer))?.[1])).toBeGreaterThan(600);
  }
  // Proxies never ask for more before they have an answer.
  line.write('GET /functions/x HTTP/1.1\r\nHost: x\r\n\r\n'.repeat(1_000));
  let rest = '';
  await once(
    line.on('data', text => (rest += text)),
    'end',
  );
  // Of the thousand requests sent at once, the first is answered and the second refused. Then the
  // line ends, with no word on the other 998.
  expect(rest.match(/^HTTP\/1.1 \d+/gm)).toEqual(['HTTP/1.1 404', 'HTTP/1.1 400']);
});

it.concurrent(
  'answers also whom it refuses to free memory, and who still waits when it ends',
  async ({ onTestFinished }) => {
    const game = runningBackend(onTestFinished);
    const address = await game.startAt({ PROXY });
    // Announces 90,000 bytes and sends one, so the backend keeps waiting for the rest and the
    // request stays open.
    const form = 'POST /functions/x HTTP/1.1\r\nHost: x\r\nContent-Length: 90000\r\n\r\nx';
    const seen: Record<string, number> = {};
    // All 1,700 are open at the same time, and each adds its outcome to the tally as soon as it
    // has one.
    const answers = Array.from({ length: 1_700 }, async () => {
      const status = await ask(open(address), form);
      seen[status] = (seen[status] ?? 0) + 1;
    });
    await vi.waitFor(() => expect(seen['503']).toBeGreaterThan(20), 30_000);
    // Only some may be refused while the others go on waiting. Without this bound, a backend that
    // turned everybody away would pass too.
    expect(seen['503']).toBeLessThan(200);
    // Asks the process to end, which it can still react to. Those who wait must then hear 503 as
    // well; a line that just broke would show up in the tally as "cut off".
    game.process!.kill('SIGTERM');
    await Promise.all(answers);
    expect(seen).toEqual({ 503: 1_700 });
  },
);

it('says that it takes too long before the proxy gives up', async () => {
  // Must come before the server is made, so that timers set from then on are the false ones. Only
  // these two are replaced, as the sockets need everything else to go on running.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const server = createServer(BEHIND_PROXY);
  answerAll(server);
  const heard = once(server, 'request');
  await once(server.listen(0, '127.0.0.1'), 'listening');
  const answer = ask(open(`http://x:${(server.address() as AddressInfo).port}`), 'GET / HTTP/1.0\r\n\r\n');
  // Time may only jump once the request has arrived. A timer started after the jump would never
  // run out.
  await heard;
  vi.advanceTimersByTime(50_000);
  expect(await answer).toBe('503');
  server.close();
  vi.useRealTimers();
});
