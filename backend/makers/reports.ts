/**
 * Comments on stories of the studio's catalogue that the authors of the story have reported:
 *
 *     npm run reports                     all of them
 *     npm run reports -- --after REPORT   goes on behind this one
 *     npm run reports -- REPORT --remove  takes the comment away
 *     npm run reports -- REPORT --fine    leaves it where it is
 *
 * REPORT is what stands above each, or the beginning of it.
 */
import { parseArgs } from 'node:util';
import { REPORTS, type CatalogueComment, type CommentReport } from '../../src/community/comments/catalogue-comments.ts';
import { isPathSegment, type DocumentPath, type Write } from '../../src/platform/documents.ts';
import { cataloguePlace } from '../../src/studio/places.ts';
import { Refusal } from '../refusal.ts';
import { byBeginning } from './by-beginning.ts';
import type { MakersCall, MakersTask } from './index.ts';
import { OPTIONS } from './options.js';
import { plain, plainId } from './plain.ts';
import { inTurns, readable } from './readable.ts';

interface Reported {
  place: DocumentPath;
  /** As it stands now: what the report says of it may be made up. */
  comment: CatalogueComment | null;
  /** The story, as its readers know it. */
  title: string;
}

export const reports: MakersTask = async ({ words, data }) => {
  const { positionals, values } = parseArgs({ args: words, allowPositionals: true, options: OPTIONS.reports });
  const all: { id: string; by: string }[] = [];
  for await (const { id, data: report } of data.listAll<CommentReport>(REPORTS)) all.push({ id, by: report.rid });
  if (!positionals.length) {
    const inOrder = inTurns(all, ({ by }) => by);
    const page = { one: 'report', several: 'reports', after: values.after };
    return (await readable(inOrder, ({ id }) => show(id, data), page)) || 'Nothing was reported.';
  }
  if (positionals.length > 1 || !values.remove === !values.fine) {
    throw new Refusal('invalid-argument', 'Name one report, and add --remove or --fine.');
  }
  const { id } = byBeginning(all, positionals[0], 'report');
  const reported = await read(id, data);
  const writes: Write[] = [{ type: 'delete', path: [...REPORTS, id] }];
  if (values.remove && reported?.comment) writes.push({ type: 'delete', path: reported.place });
  await data.write(...writes);
  return values.remove ? 'Taken away.' : 'Left.';
};

async function read(id: string, data: MakersCall['data']): Promise<Reported | null> {
  const report = await data.get<CommentReport>([...REPORTS, id]);
  if (!report) return null;
  const { prj, cid } = report;
  const place = cataloguePlace(prj, 'comments', cid);
  if (!isPathSegment(prj) || !isPathSegment(cid)) return { place, comment: null, title: prj };
  const [comment, story] = await Promise.all([
    data.get<CatalogueComment>(place),
    data.get<{ t?: string }>(cataloguePlace(prj)),
  ]);
  return { place, comment, title: story?.t || prj };
}

async function show(id: string, data: MakersCall['data']): Promise<string | null> {
  const reported = await read(id, data);
  if (!reported) return null;
  const { title, comment } = reported;
  if (!comment) return `${plainId(id)}  on ${plain(title)}: gone already`;
  const lines = plain(comment.m).split('\n');
  return [`${plainId(id)}  ${plain(comment.n)}, on ${plain(title)}`, ...lines.map(line => `    ${line}`)].join('\n');
}
