/**
 * What players comment on the town's posts, where it waits for somebody to read it:
 *
 *     npm run comments                       what waits
 *     npm run comments -- COMMENT…           shows these to everybody
 *     npm run comments -- COMMENT… --refuse  leaves them to their authors
 *
 * COMMENT is what stands above each, or the beginning of it.
 */
import { parseArgs } from 'node:util';
import type { PlayerComment } from '../../src/socials/player-comments.ts';
import type { Found } from '../../src/platform/documents.ts';
import { Refusal } from '../refusal.ts';
import type { MakersTask } from './index.ts';
import { plain } from './plain.ts';

const COMMENTS = ['socials2_comments'];

export const comments: MakersTask = async ({ words, data }) => {
  const { positionals, values } = parseArgs({
    args: words,
    allowPositionals: true,
    options: { refuse: { type: 'boolean', default: false } },
  });
  const waiting = await data.list<PlayerComment>(COMMENTS, { where: [['st', '==', 'pending']] });
  waiting.sort((one, other) => one.data.at - other.data.at);
  if (!positionals.length) return waiting.map(show).join('\n\n') || 'No comment waits.';

  const chosen = positionals.map(beginning => {
    const found = waiting.filter(({ id }) => beginning && id.startsWith(beginning));
    if (found.length === 1) return found[0].id;
    throw new Refusal(
      'not-found',
      `${found.length ? 'Several comments begin' : 'No comment begins'} with ${beginning}.`,
    );
  });
  const st = values.refuse ? 'refused' : 'approved';
  await data.write(...chosen.map(id => ({ type: 'update' as const, path: [...COMMENTS, id], data: { st } })));
  return values.refuse ? 'Refused.' : 'Approved.';
};

function show({ id, data: { n, m, post, at } }: Found<PlayerComment>): string {
  const head = `${id}  ${plain(n)}, on ${plain(post)}, ${new Date(at).toLocaleString()}`;
  return [
    head,
    ...plain(m)
      .split('\n')
      .map(line => `    ${line}`),
  ].join('\n');
}
