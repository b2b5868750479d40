/** Lets those in who run the game: a key lies in the folder of its data, where only they can read it. */
import { randomBytes, timingSafeEqual } from 'node:crypto';
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { GameData } from '../game-data.ts';
import { tellError } from '../log.ts';
import { Refusal } from '../refusal.ts';
import { readBody, refuse, type Visit } from '../visit.ts';
import { MAKERS_TASKS } from './index.ts';

export type MakersDoor = (visit: Visit) => Promise<void>;

/** `makers.json` tells tools/makers.js where the game answers, and lasts as long as the game runs. */
export function openMakersDoor(dataFolder: string, address: string, data: GameData): MakersDoor {
  const key = randomBytes(32).toString('base64url');
  try {
    writeFileSync(join(dataFolder, 'makers.json'), JSON.stringify({ address, key }), { mode: 0o600 });
  } catch (error) {
    // On a full disk the game can still be read.
    tellError(error);
  }
  const expected = Buffer.from(`Bearer ${key}`);

  return async visit => {
    const { request, response, path } = visit;
    const shown = Buffer.from(request.headers.authorization ?? '');
    if (shown.length !== expected.length || !timingSafeEqual(shown, expected)) return refuse(visit, 403);
    const task = path?.[1] ?? '';
    if (request.method !== 'POST' || !Object.hasOwn(MAKERS_TASKS, task)) return refuse(visit, 404);
    const body = await readBody(visit);
    if (body === null) return refuse(visit, 413);
    const [status, text] = await MAKERS_TASKS[task]({ words: JSON.parse(body), data, address }).then(
      answer => [200, answer] as const,
      error => [400, explain(error)] as const,
    );
    response.writeHead(status, { 'Content-Type': 'text/plain; charset=utf-8', 'Cache-Control': 'no-store' });
    response.end(text);
  };
}

/** What was typed wrongly is said; all else is a fault of the game. */
function explain(error: Error & { code?: string }): string {
  if (!(error instanceof Refusal) && !error.code?.startsWith('ERR_PARSE_ARGS')) tellError(error);
  return error.message;
}
