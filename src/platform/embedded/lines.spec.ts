/** What comes over lines that no browser would open so, and what is left lying there. */
import { once } from 'node:events';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { connect, type AddressInfo } from 'node:net';
import { expect, it } from 'vitest';
import { doorOf, stopWhereCut } from '../../../backend/door.ts';
import { Memory } from '../../../backend/memory.ts';

const MB = 1024 * 1024;

/** Holds so much for each of them, and answers whose lines are cut. */
function cutAmong(held: readonly (readonly [from: string, megabytes: number])[]): string[] {
  const memory = new Memory();
  const cut: string[] = [];
  for (const [from, megabytes] of held) {
    const release = memory.hold(from, {
      heldBytes: () => megabytes * MB,
      // Gives back its own hold, so that a second pass no longer counts these bytes. It may only
      // be called after `hold` has returned, because `release` has no value before that.
      cut: () => {
        cut.push(`${from} ${megabytes}`);
        release();
      },
    });
  }
  // The second pass shows whether the first went far enough: whatever it still cut would stand in
  // the list as well.
  memory.relieve();
  memory.relieve();
  return cut;
}

const many = (times: number, from: string, megabytes: number) =>
  Array.from({ length: times }, () => [from, megabytes] as const);

it('leaves a school in peace, also beside strangers who take up nothing', () => {
  const school = [...many(194, 'school', 0.02), ...many(6, 'school', 14)];
  expect(cutAmong(school)).toEqual([]);
  // Sixty lines of 40 MB make 2,400 MB. After 37 cuts 920 MB of them are left beside the school's
  // 88 MB.
  const strangers = Array.from({ length: 10 }, (_, n) => many(6, `stranger ${n}`, 40)).flat();
  const cut = cutAmong([...school, ...strangers]);
  expect(cut).toHaveLength(37);
  expect(cut.filter(line => line.startsWith('school'))).toEqual([]);
});

it('cuts whoever leaves the most lying, and no more of them than it must', () => {
  // Together these are 381 MB from one address. Without the line of 71 there are still 310, and
  // without one of 70 there are 240, where it stops.
  const one = [...many(200, 'school', 0.5), ...many(3, 'school', 70), ['school', 71]] as const;
  expect(cutAmong(one)).toEqual(['school 71', 'school 70']);
  // The sum for each address decides, not the largest line: "b" has lines of 55 but 220 in all,
  // while "e" has 250. One cut takes the total from 1,070 to 1,020.
  const all = [...many(4, 'a', 50), ...many(4, 'b', 55), ...many(4, 'c', 50), ...many(4, 'd', 50), ...many(5, 'e', 50)];
  expect(cutAmong(all)).toEqual(['e 50']);
});

it('takes nothing more apart of what has come over a line that was cut', async () => {
  const server = createServer();
  stopWhereCut(server);
  let heard = 0;
  server.on('request', ({ socket }) => {
    // Breaks the line from within the third request, when many of the thousand may already have
    // arrived in the same chunk.
    if (++heard === 3) socket.destroy();
  });
  await once(server.listen(0, '127.0.0.1'), 'listening');
  const line = connect((server.address() as AddressInfo).port, '127.0.0.1').on('error', () => {});
  line.write('GET / HTTP/1.1\r\nHost: x\r\n\r\n'.repeat(1_000));
  await once(line, 'close');
  server.close();
  // If this fails with a new Node, its parser has changed: see `stopWhereCut`.
  expect(heard).toBe(3);
});

it('knows how browsers ask', () => {
  const inPieces = { 'transfer-encoding': 'chunked' };
  const cases = [
    ['GET', {}, true],
    ['GET', { 'content-length': '0' }, true],
    ['GET', { 'content-length': '5' }, false],
    ['GET', inPieces, false],
    ['POST', { 'content-length': '5' }, true],
    ['POST', inPieces, false],
  ] as const;
  const isOrderly = (method: string, headers: object, socket = {}, proxy?: string) =>
    doorOf(proxy).isOrderly({ method, headers, socket } as IncomingMessage, { writableFinished } as ServerResponse);
  let writableFinished = true;
  for (const [method, headers, expected] of cases)
    expect(isOrderly(method, headers), `${method} ${JSON.stringify(headers)}`).toBe(expected);
  expect(isOrderly('POST', inPieces, {}, 'https://hills.example')).toBe(true);

  // One object stands for one line across two requests, whereas the cases above get a new one each
  // time. A second request is orderly only if the first answer has been finished.
  const line = {};
  expect([isOrderly('GET', {}, line), isOrderly('GET', {}, line)]).toEqual([true, true]);
  writableFinished = false;
  expect([isOrderly('GET', {}, line), isOrderly('GET', {}, line)]).toEqual([true, false]);
});
