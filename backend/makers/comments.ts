/**
 * What players comment on the town's posts and on each other's stories, where it waits for somebody to read it:
 *
 *     npm run comments                       what waits
 *     npm run comments -- --after COMMENT    goes on behind this one
 *     npm run comments -- COMMENT…           shows these to everybody
 *     npm run comments -- COMMENT… --refuse  leaves them to their authors
 *
 * COMMENT is what stands above each, or the beginning of it.
 */
import { parseArgs } from 'node:util';
import type { WaitingComment } from '../../src/community/comments/catalogue-comments.ts';
import type { CommunityComment } from '../../src/community/comments/story-comments.ts';
import type { PlayerComment } from '../../src/socials/player-comments.ts';
import type { Write } from '../../src/platform/documents.ts';
import { approved, CATALOGUE_COMMENTS, shown } from '../functions/approve-comments.ts';
import { byBeginning } from './by-beginning.ts';
import type { MakersCall, MakersTask } from './index.ts';
import { OPTIONS } from './options.js';
import { plain, plainId } from './plain.ts';
import { inTurns, readable } from './readable.ts';

const FOLDERS = [['socials2_comments'], ['cugc', 'comments', 'comments'], CATALOGUE_COMMENTS];

type Comment = PlayerComment | CommunityComment | WaitingComment;

interface Waiting {
  id: string;
  path: readonly string[];
  uid: string;
  at: number;
}

export const comments: MakersTask = async ({ words, data }) => {
  const { positionals, values } = parseArgs({ args: words, allowPositionals: true, options: OPTIONS.comments });
  const waiting = await allWaiting(data);
  const page = { one: 'comment', several: 'comments', after: values.after };
  if (!positionals.length) return (await readable(waiting, one => show(one, data), page)) || 'No comment waits.';

  const chosen = positionals.map(beginning => byBeginning(waiting, beginning, 'comment'));
  const verdicts = chosen.map(async ({ path }): Promise<Write[]> => {
    if (values.refuse) return [{ type: 'update', path, data: { st: 'rejected' } }];
    const comment = await data.get<Comment & { st: string }>(path);
    if (!comment) return [];
    if (isOfCatalogue(path)) return shown(comment as WaitingComment, path);
    return [{ type: 'update', path, data: await approved(comment, place => data.get(place)) }];
  });
  await data.write(...(await Promise.all(verdicts)).flat());
  return values.refuse ? 'Refused.' : 'Approved.';
};

/** The oldest of each player first. */
async function allWaiting(data: MakersCall['data']): Promise<Waiting[]> {
  const found: Waiting[] = [];
  for (const folder of FOLDERS) {
    for await (const { id, data: comment } of data.listAll<Comment>(folder, [['st', '==', 'pending']]))
      found.push({ id, path: [...folder, id], uid: comment.uid, at: comment.at });
  }
  found.sort((one, other) => one.at - other.at);
  return inTurns(found, ({ uid }) => uid);
}

const isOfCatalogue = (path: readonly string[]) => path.slice(0, -1).join() === CATALOGUE_COMMENTS.join();

async function show({ id, path }: Waiting, data: MakersCall['data']): Promise<string | null> {
  const comment = await data.get<Comment>(path);
  if (!comment) return null;
  const { n, m, at } = comment;
  const about = 'post' in comment ? comment.post : ('pt' in comment && comment.pt) || comment.prj;
  const head = `${plainId(id)}  ${plain(n)}, on ${plain(about)}, ${new Date(at).toLocaleString()}`;
  return [
    head,
    ...plain(m)
      .split('\n')
      .map(line => `    ${line}`),
  ].join('\n');
}
