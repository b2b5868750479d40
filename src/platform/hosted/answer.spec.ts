/** The makers' functions over HTTP, as a hosted project answers them. */
import { expect, it } from 'vitest';
import { answer, type Question } from '../../../hosted/functions/answer.ts';
import { HAS_ENGINE } from '../../testing/hosted/engine';
import { hostedProject } from '../../testing/hosted/project';

it.runIf(HAS_ENGINE)('answers as the embedded backend does, to the player whose token is good', async () => {
  const { data } = await hostedProject();
  // Any token but 'good' belongs to nobody, which gives the first 401 below.
  const playerOf = async (token: string) => (token === 'good' ? 'ada' : null);
  const ask = async (url: string, text?: string, token = 'good') => {
    const question: Question = { method: text === undefined ? 'GET' : 'POST', url, headers: {} };
    if (text) question.rawBody = Buffer.from(text);
    // An empty token leaves the header out altogether, which is the second 401.
    if (token) question.headers.authorization = `Bearer ${token}`;
    return answer(question, { data, playerOf });
  };

  const { status, data: project } = await ask('/functions/cugc_createProject', '{}');
  expect(status).toBe(200);
  const { id } = project as { id: string };
  // The entry for ada shows that the function ran as the player behind the token.
  expect(await data.get(`cugc/projects/projects/${id}/admins/ada`.split('/'))).toEqual({ id: 'ada', crt: true });

  // The query names id twice, and it is the counter of the last one, scene, that then stands at 1.
  expect(await ask('/verify?id=session&id=scene')).toEqual({ status: 200, data: null });
  expect(await data.list(['counters', 'scene', 'parts'])).toMatchObject([{ data: { count: 1 } }]);

  // Every plain object inherits a member called constructor, so a function must not be found by a
  // bare property lookup. The 200,000 blanks are no valid JSON either, yet they give 413 and not
  // 400: size counts before content.
  const refused: [number, ...Parameters<typeof ask>][] = [
    [401, '/functions/cugc_createProject', '{}', 'bad'],
    [401, '/functions/cugc_createProject', '{}', ''],
    [404, '/functions/constructor', '{}'],
    [404, '/functions/verify/more'],
    [400, '/functions/coopNudge', '{'],
    [413, '/functions/coopNudge', ' '.repeat(200_000)],
  ];
  for (const [expected, ...question] of refused)
    expect(await ask(...question)).toEqual({ status: expected, data: null });
});
