/**
 * What players comment on the town's posts and on each other's stories, where it waits for somebody to read it:
 *
 *     npm run comments                       what waits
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
import { authorsMark, CATALOGUE_COMMENTS, shown } from '../functions/approve-comments.ts';
import { byBeginning } from './by-beginning.ts';
import type { MakersTask } from './index.ts';
import { plain } from './plain.ts';

const FOLDERS = [['socials2_comments'], ['cugc', 'comments', 'comments'], CATALOGUE_COMMENTS];

type Comment = PlayerComment | CommunityComment | WaitingComment;

interface Waiting {
  id: string;
  path: readonly string[];
  comment: Comment;
}

export const comments: MakersTask = async ({ words, data }) => {
  const { positionals, values } = parseArgs({
    args: words,
    allowPositionals: true,
    options: { refuse: { type: 'boolean', default: false } },
  });
  const found = await Promise.all(
    FOLDERS.map(async folder => {
      const pending = await data.list<Comment>(folder, { where: [['st', '==', 'pending']] });
      return pending.map(({ id, data: comment }): Waiting => ({ id, path: [...folder, id], comment }));
    }),
  );
  const waiting = found.flat().sort((one, other) => one.comment.at - other.comment.at);
  if (!positionals.length) return waiting.map(show).join('\n\n') || 'No comment waits.';

  const chosen = positionals.map(beginning => byBeginning(waiting, beginning, 'comment'));
  const verdicts = chosen.map(async ({ path, comment }): Promise<Write[]> => {
    if (values.refuse) return [{ type: 'update', path, data: { st: 'rejected' } }];
    if (isOfCatalogue(path)) return shown(comment as WaitingComment, path);
    const mark = await authorsMark(comment, place => data.get(place));
    return [{ type: 'update', path, data: { st: 'approved', ...mark } }];
  });
  await data.write(...(await Promise.all(verdicts)).flat());
  return values.refuse ? 'Refused.' : 'Approved.';
};

const isOfCatalogue = (path: readonly string[]) => path.slice(0, -1).join() === CATALOGUE_COMMENTS.join();

function show({ id, comment }: Waiting): string {
  const { n, m, at } = comment;
  const about = 'post' in comment ? comment.post : ('pt' in comment && comment.pt) || comment.prj;
  const head = `${id}  ${plain(n)}, on ${plain(about)}, ${new Date(at).toLocaleString()}`;
  return [
    head,
    ...plain(m)
      .split('\n')
      .map(line => `    ${line}`),
  ].join('\n');
}
