/**
 * What players have submitted to writing contests, and what others report of it:
 *
 *     npm run entries                           all entries, those first of which something was reported
 *     npm run entries -- --after ENTRY          goes on behind this one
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
import { byBeginning } from './by-beginning.ts';
import type { MakersCall, MakersTask } from './index.ts';
import { OPTIONS } from './options.js';
import { plain, plainId } from './plain.ts';
import { inTurns, MOST_LETTERS_OF_ONE, readable } from './readable.ts';

type Data = MakersCall['data'];

/** Of one entry: nobody reads more to judge it. */
const MOST_REPORTS = 100;

interface Entry extends EntryHome {
  id: string;
}

export const entries: MakersTask = async ({ words, data }) => {
  const { positionals, values } = parseArgs({
    args: words,
    allowPositionals: true,
    allowNegative: true,
    options: OPTIONS.entries,
  });
  const all: Entry[] = [];
  for await (const { id, data: home } of data.listAll<EntryHome>(['cugc', 'votes', 'votes'])) all.push({ ...home, id });
  const [beginning, ...rest] = positionals;
  if (beginning === undefined) {
    const page = { one: 'entry', several: 'entries', after: values.after, mostOfOne: MOST_LETTERS_OF_ONE };
    return (await readable(await reportedFirst(all, data), entry => show(entry, data), page)) || 'No entry.';
  }
  if (rest.length) throw new Refusal('invalid-argument', 'Put the problem into quotation marks.');
  const entry = byBeginning(all, beginning, 'entry', 'entries');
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
    if ((await data.get<ContestSubmission>(place))?.sel) await setWinner(entry, true, data);
    return 'Put back.';
  }
  return (await show(entry, data)) ?? 'It was withdrawn.';
};

const setWinner = ({ id, pre, uid }: Entry, isWinner: boolean, data: Data) =>
  data.transaction(async transaction => {
    const contest = await transaction.get<ContestPreset>(presetOf(pre));
    const submission = await transaction.get<ContestSubmission>(submissionOf(pre, uid, id));
    if (!contest || !submission) return;
    const others = (contest.slcts ?? []).filter(winner => winner.id !== id);
    const card = { ...cardOf({ ...submission, sel: true }, uid), id };
    transaction.update(presetOf(pre), { slcts: isWinner ? [...others, card] : others });
  });

async function reportedFirst(all: readonly Entry[], data: Data): Promise<Entry[]> {
  const reported = new Set<Entry>();
  const look = async (entry: Entry) => {
    for await (const _ of reportsOf(entry, data)) return void reported.add(entry);
  };
  await Promise.all(all.map(look));
  const inOrder = inTurns(all, ({ uid }) => uid);
  return [...inOrder.filter(entry => reported.has(entry)), ...inOrder.filter(entry => !reported.has(entry))];
}

const reportsOf = ({ id, pre }: Entry, data: Data) =>
  data.listAll<{ report?: unknown }>(['cugc', 'reports', 'presets', pre, 'submissions', id, 'reports']);

async function show(entry: Entry, data: Data): Promise<string | null> {
  const { id, pre, uid } = entry;
  const submission = await data.get<ContestSubmission>(submissionOf(pre, uid, id));
  if (!submission) return null;
  const { t, d, athrn, vts = 0, sel, prob, note } = submission;
  const reports: string[] = [];
  for await (const { data: told } of reportsOf(entry, data)) {
    if (reports.length < MOST_REPORTS) reports.push(`  reported: ${plain(told.report) || '(no words)'}`);
  }
  let players = 0;
  for await (const _ of data.listAll(['cugc', 'votes', 'votes', id, 'votes'])) players++;
  const marks = [
    `${vts} ${vts === 1 ? 'vote' : 'votes'} from ${players} ${players === 1 ? 'player' : 'players'}`,
    sel && 'a winner',
    prob && `taken out: ${plain(note)}`,
  ].filter(Boolean);
  return [
    `${plainId(id)}  ${plain(t)}, by ${plain(athrn) || 'nobody'}, for ${plain(pre)}: ${marks.join(', ')}`,
    ...reports,
    ...plain(d)
      .split('\n')
      .map(line => `    ${line}`),
  ].join('\n');
}
