/**
 * Comments on stories of the studio's catalogue that the authors of the story have reported:
 *
 *     npm run reports                     all of them
 *     npm run reports -- REPORT --remove  takes the comment away
 *     npm run reports -- REPORT --fine    leaves it where it is
 *
 * REPORT is what stands above each, or the beginning of it.
 */
import { parseArgs } from 'node:util';
import { REPORTS, type CatalogueComment, type CommentReport } from '../../src/community/comments/catalogue-comments.ts';
import { isPathSegment, type DocumentPath, type Found, type Write } from '../../src/platform/documents.ts';
import { cataloguePlace } from '../../src/studio/places.ts';
import { Refusal } from '../refusal.ts';
import { byBeginning } from './by-beginning.ts';
import type { MakersCall, MakersTask } from './index.ts';
import { plain } from './plain.ts';

interface Reported extends Found<CommentReport> {
  place: DocumentPath;
  /** As it stands now: what the report says of it may be made up. */
  comment: CatalogueComment | null;
  /** The story, as its readers know it. */
  title: string;
}

export const reports: MakersTask = async ({ words, data }) => {
  const { positionals, values } = parseArgs({
    args: words,
    allowPositionals: true,
    options: { remove: { type: 'boolean' }, fine: { type: 'boolean' } },
  });
  const all = await read(data);
  if (!positionals.length) return all.map(show).join('\n\n') || 'Nothing was reported.';
  if (positionals.length > 1 || !values.remove === !values.fine) {
    throw new Refusal('invalid-argument', 'Name one report, and add --remove or --fine.');
  }
  const { id, place, comment } = byBeginning(all, positionals[0], 'report');
  const writes: Write[] = [{ type: 'delete', path: [...REPORTS, id] }];
  if (values.remove && comment) writes.push({ type: 'delete', path: place });
  await data.write(...writes);
  return values.remove ? 'Taken away.' : 'Left.';
};

async function read(data: MakersCall['data']): Promise<Reported[]> {
  const found = await data.list<CommentReport>(REPORTS);
  return Promise.all(
    found.map(async report => {
      const { prj, cid } = report.data;
      const place = cataloguePlace(prj, 'comments', cid);
      if (!isPathSegment(prj) || !isPathSegment(cid)) return { ...report, place, comment: null, title: prj };
      const [comment, story] = await Promise.all([
        data.get<CatalogueComment>(place),
        data.get<{ t?: string }>(cataloguePlace(prj)),
      ]);
      return { ...report, place, comment, title: story?.t || prj };
    }),
  );
}

function show({ id, title, comment }: Reported): string {
  if (!comment) return `${id}  on ${plain(title)}: gone already`;
  const lines = plain(comment.m).split('\n');
  return [`${id}  ${plain(comment.n)}, on ${plain(title)}`, ...lines.map(line => `    ${line}`)].join('\n');
}
