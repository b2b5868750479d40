/** Answers the makers' functions over HTTP, as the embedded backend does. */
import { FUNCTIONS } from '../../backend/functions/index.ts';
import { LARGEST_BODY_BYTES } from '../../backend/limits.ts';
import type { FunctionAnswer } from '../../src/platform/functions.ts';
import type { HostedProject } from '../project.ts';

export interface Question {
  method: string;
  /** "/functions/verify?id=session", or without the first segment where the function has an address of its own. */
  url: string;
  headers: { authorization?: string };
  rawBody?: Buffer;
}

export async function answer(
  { method, url, headers, rawBody }: Question,
  { data, playerOf }: Pick<HostedProject, 'data' | 'playerOf'>,
): Promise<FunctionAnswer> {
  const { pathname, searchParams } = new URL(url, 'https://game');
  const [, name = ''] = /^(?:\/functions)?\/(\w+)$/.exec(pathname) ?? [];
  if (!Object.hasOwn(FUNCTIONS, name)) return { status: 404, data: null };
  if (rawBody && rawBody.length > LARGEST_BODY_BYTES) return { status: 413, data: null };

  const [, token] = /^Bearer (.+)$/.exec(headers.authorization ?? '') ?? [];
  const uid = token ? await playerOf(token) : null;
  let body = null;
  try {
    if (method === 'POST') body = JSON.parse(rawBody?.toString() || '{}');
  } catch {
    return { status: 400, data: null };
  }
  return FUNCTIONS[name]({ query: Object.fromEntries(searchParams), body, uid, data });
}
