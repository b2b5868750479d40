/**
 * What players have submitted to writing contests, and what others report of it:
 *
 *     npm run entries                           all entries, with what was reported
 *     npm run entries -- ENTRY --problem "Why"  takes one out of its contest, and tells the author why
 *     npm run entries -- ENTRY --fine           puts it back
 *     npm run entries -- ENTRY --winner         names it a winner; --no-winner takes that back
 *
 * ENTRY is what stands above each, or the beginning of it.
 */
import { parseArgs } from 'node:util';
import type { ContestPreset, ContestSubmission } from '../../src/contests/records.ts';
import { cardOf, presetOf, submissionOf, type EntryHome } from '../functions/contest-entries.ts';
import { Refusal } from '../refusal.ts';
import type { MakersCall, MakersTask } from './index.ts';
import { plain } from './plain.ts';

type Data = MakersCall['data'];

interface Entry extends EntryHome {
  id: string;
  submission: ContestSubmission;
}

export const entries: MakersTask = async ({ words, data }) => {
  const { positionals, values } = parseArgs({
    args: words,
    allowPositionals: true,
    allowNegative: true,
    options: { problem: { type: 'string' }, fine: { type: 'boolean' }, winner: { type: 'boolean' } },
  });
  const all = await read(data);
  const [beginning, ...rest] = positionals;
  if (beginning === undefined)
    return (await Promise.all(all.map(entry => show(entry, data)))).join('\n\n') || 'No entry.';
  if (rest.length) throw new Refusal('invalid-argument', 'Put the problem into quotation marks.');
  const found = all.filter(({ id }) => beginning && id.startsWith(beginning));
  if (found.length !== 1)
    throw new Refusal('not-found', `${found.length ? 'Several entries begin' : 'No entry begins'} with ${beginning}.`);
  const [entry] = found;
  const place = submissionOf(entry.pre, entry.uid, entry.id);
  const judge = (verdict: object) => data.write({ type: 'update', path: place, data: verdict });

  if (values.winner !== undefined) {
    await judge({ sel: values.winner });
    await setWinner(entry, values.winner, data);
    return values.winner ? 'A winner.' : 'No winner any more.';
  }
  if (values.problem !== undefined) {
    await judge({ prob: true, ver: false, note: values.problem });
    return 'Taken out.';
  }
  if (values.fine) {
    await judge({ prob: false, ver: true, note: '' });
    if (entry.submission.sel) await setWinner(entry, true, data);
    return 'Put back.';
  }
  return show(entry, data);
};

async function read(data: Data): Promise<Entry[]> {
  const homes = await data.list<EntryHome>(['cugc', 'votes', 'votes']);
  const found = await Promise.all(
    homes.map(async ({ id, data: home }) => {
      const submission = await data.get<ContestSubmission>(submissionOf(home.pre, home.uid, id));
      return submission ? [{ ...home, id, submission }] : [];
    }),
  );
  return found.flat();
}

const setWinner = ({ id, pre, uid, submission }: Entry, isWinner: boolean, data: Data) =>
  data.transaction(async transaction => {
    const contest = await transaction.get<ContestPreset>(presetOf(pre));
    if (!contest) return;
    const others = (contest.slcts ?? []).filter(winner => winner.id !== id);
    const card = { ...cardOf({ ...submission, sel: true }, uid), id };
    transaction.update(presetOf(pre), { slcts: isWinner ? [...others, card] : others });
  });

async function show({ id, pre, submission }: Entry, data: Data): Promise<string> {
  const { t, d, athrn, vts = 0, sel, prob, note } = submission;
  const reports = await data.list<{ report?: unknown }>([
    'cugc',
    'reports',
    'presets',
    pre,
    'submissions',
    id,
    'reports',
  ]);
  const { length } = await data.list(['cugc', 'votes', 'votes', id, 'votes']);
  const marks = [
    `${vts} ${vts === 1 ? 'vote' : 'votes'} from ${length} ${length === 1 ? 'player' : 'players'}`,
    sel && 'a winner',
    prob && `taken out: ${plain(note)}`,
  ].filter(Boolean);
  return [
    `${id}  ${plain(t)}, by ${plain(athrn) || 'nobody'}, for ${plain(pre)}: ${marks.join(', ')}`,
    ...plain(d)
      .split('\n')
      .map(line => `    ${line}`),
    ...reports.map(({ data: { report } }) => `  reported: ${plain(report) || '(no words)'}`),
  ].join('\n');
}
