/**
 * One engine for all unit tests, started when the first of them asks for it. They find it at the port that HOSTED_ENGINE
 * names. The same port hears which documents are written, and tells the test whose project that is: its id ends with the
 * port at which the test listens.
 */
import { createServer, request } from 'node:http';
import { findEngine, startEngine } from './engine.js';

export async function setup() {
  if (!findEngine()) return;
  let engine;
  const door = createServer((asked, answer) => {
    if (asked.method === 'GET') {
      engine ??= startEngine(door.address().port);
      engine.then(
        ({ port }) => answer.end(String(port)),
        error => answer.writeHead(500).end(error.message),
      );
      return;
    }
    const [, port] = /^\/functions\/projects\/[^/]+-(\d+)\//.exec(asked.url);
    const told = request({ port, method: 'POST', path: asked.url, headers: asked.headers }, ({ statusCode }) =>
      answer.writeHead(statusCode).end(),
    );
    // The test has ended.
    told.on('error', () => answer.end());
    asked.pipe(told);
  });
  await new Promise(resolve => door.listen(0, '127.0.0.1', resolve));
  process.env.HOSTED_ENGINE = String(door.address().port);
  return async () => {
    (await engine?.catch(() => null))?.stop();
    door.close();
  };
}
