/*
 * Sends requests from `HostedFunctions` to a local HTTP server that answers with the method,
 * address, authorization and body it received. The tests can therefore compare what really went
 * over the wire. Only the name 'busy' gets a 502 with a page of HTML instead.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { HostedFunctions } from './functions';

/** Answers with what it was asked. */
const host = createServer(async (request, response) => {
  const { method, url, headers } = request;
  if (url?.startsWith('/functions/busy')) response.writeHead(502).end('<h1>Bad gateway</h1>');
  else response.end(JSON.stringify([method, url, headers.authorization, await text(request)]));
});
let address: string;

beforeAll(async () => {
  await new Promise<void>(resolve => host.listen(0, '127.0.0.1', resolve));
  // The path and query of this address must not show up in any request, since functions are asked
  // from the root of the host.
  address = `http://127.0.0.1:${(host.address() as AddressInfo).port}/chat?sceneId=fog`;
});
afterAll(() => host.close());

const functionsFor = (token: string | null) => new HostedFunctions({ idToken: async () => token }, address);

it('asks as the player, with all that is sent taken as it stands', async () => {
  const functions = functionsFor('proof');
  expect(await functions.get('redeem', { code: 'a b&c=ü' })).toEqual({
    status: 200,
    data: ['GET', '/functions/redeem?code=a+b%26c%3D%C3%BC', 'Bearer proof', ''],
  });
  expect((await functions.call('coopNudge', { run: 'fog' })).data).toEqual([
    'POST',
    '/functions/coopNudge',
    'Bearer proof',
    '{"run":"fog"}',
  ]);
  // The slash is encoded, so the name stays one segment under `/functions/`. Without a token no
  // header is sent, and the missing value turns into null in the JSON.
  expect((await functionsFor(null).get('../files')).data).toEqual(['GET', '/functions/..%2Ffiles?', null, '']);
});

it('tells an answer that is none of ours from no connection', async () => {
  // The status survives even though the body is no JSON. Only a request without any answer, as
  // below, rejects.
  expect(await functionsFor(null).get('busy')).toEqual({ status: 502, data: null });
  const nowhere = new HostedFunctions({ idToken: async () => null }, 'http://127.0.0.1:1');
  await expect(nowhere.call('coopNudge')).rejects.toMatchObject({ code: 'unavailable' });
});
