/**
 * What becomes of an entry once it is submitted to a contest: whether its scene can be played to an end, its place in the
 * contest's catalogue, its votes, and the ten best of all.
 */
import type {
  ContestCatalogueEntry,
  ContestPreset,
  ContestSubmission,
  ContestVote,
} from '../../src/contests/records.ts';
import type { Scene } from '../../src/engine/story-format.ts';
import { isPathSegment } from '../../src/platform/documents.ts';
import type { Data as Fields } from '../../src/platform/documents/values.ts';
import type { FunctionCall, WrittenJob } from './index.ts';
import { isSame, keepUpToDate } from './keep-up-to-date.ts';
import { MOST_LETTERS_OF_TEXT, short } from './short.ts';
import { isScene } from './written-scene.ts';

type Data = FunctionCall['data'];

const BEST = 10;
/** The catalogue's own document, beside those of the entries. */
const RANKING = 'catalogue';
const CANNOT_BE_PLAYED = 'The scene cannot be played to an end.';

export const presetOf = (preset: string, ...below: string[]) => ['cugc', 'presets', 'presets', preset, ...below];
export const submissionOf = (preset: string, uid: string, entry: string) => [
  ...['cugc', 'submissions', preset, uid],
  ...['submissions', entry],
];
/** Names the contest and the author of an entry, for whoever knows only its id. */
const homeOf = (entry: string) => ['cugc', 'votes', 'votes', entry];

export interface EntryHome {
  pre: string;
  uid: string;
}

export const checkEntry: WrittenJob = async ({ at, data }) => {
  const { preset, uid, entry } = at;
  const place = submissionOf(preset, uid, entry);
  const submission = await data.get<ContestSubmission>(place);
  if (!submission) return withdraw({ pre: preset, uid }, entry, data);
  const isTaken = (home: EntryHome | null) => !!home && (home.pre !== preset || home.uid !== uid);
  // Another of its project's admins was faster. The votes stay with them.
  if (isTaken(await data.get<EntryHome>(homeOf(entry)))) return;
  if (!isJudged(submission)) {
    const verdict = (await canBePlayed(submission, data)) ? { ver: true } : { prob: true, note: CANNOT_BE_PLAYED };
    return data.transaction(async transaction => {
      const now = await transaction.get<ContestSubmission>(place);
      // Who has withdrawn it meanwhile finds no entry again, and what the makers have said of it stays.
      if (!now || isJudged(now) || isTaken(await transaction.get<EntryHome>(homeOf(entry)))) return;
      const home: EntryHome = { pre: preset, uid };
      transaction.set(homeOf(entry), home);
      transaction.update(place, verdict);
    });
  }
  await keepUpToDate(presetOf(preset, 'catalogue', entry), data, async () => {
    const now = await data.get<ContestSubmission>(place);
    return now?.ver && !now.prob ? cardOf(now, uid) : null;
  });
  await renewWinner(preset, entry, data);
};

const isJudged = ({ ver, prob }: ContestSubmission) => !!ver || !!prob;

/** An entry finds its place among the best by itself. Only where one of them falls back, the others are asked who moves up. */
export const rankEntries: WrittenJob = async ({ at: { preset, entry }, data }) => {
  if (entry === RANKING) return;
  const catalogue = presetOf(preset, 'catalogue');
  await data.transaction(async transaction => {
    const ranking = await transaction.get<{ top: ContestCatalogueEntry[] }>([...catalogue, RANKING]);
    const card = await transaction.get<ContestCatalogueEntry>([...catalogue, entry]);
    const before = ranking?.top.find(({ id }) => id === entry);
    const hasFallen = !!before && (card?.vts ?? 0) < before.vts!;
    const others = (ranking?.top ?? []).filter(({ id }) => id !== entry);
    const all = !ranking || hasFallen ? await best(catalogue, data) : [...others, { ...card!, id: entry }];
    const top = all
      .filter(({ vts }) => vts)
      .toSorted((one, other) => other.vts! - one.vts! || (one.id < other.id ? -1 : 1))
      .slice(0, BEST);
    if (!isSame({ top }, ranking)) transaction.set([...catalogue, RANKING], { top });
  });
};

async function best(catalogue: readonly string[], data: Data): Promise<ContestCatalogueEntry[]> {
  const found = await data.list<ContestCatalogueEntry>(catalogue, { orderBy: 'vts', descending: true, limit: BEST });
  return found.map(({ id, data: card }) => ({ ...card, id }));
}

export const countVotes: WrittenJob = async ({ at, data }) => {
  const { entry, uid } = at;
  await data.transaction(async transaction => {
    const votes = [...homeOf(entry), 'votes', uid];
    const vote = await transaction.get<ContestVote>(votes);
    if (!vote || vote.vts <= vote.lst) return;
    const home = await transaction.get<EntryHome>(homeOf(entry));
    if (!home) return;
    const place = submissionOf(home.pre, home.uid, entry);
    const submission = await transaction.get<ContestSubmission>(place);
    if (!submission) return;
    transaction.update(votes, { lst: vote.vts });
    transaction.update(place, { vts: (submission.vts ?? 0) + vote.vts - vote.lst });
  });
};

/** Its votes go with it. Whoever deletes what they have never submitted takes nothing of another player's along. */
async function withdraw({ pre: preset, uid }: EntryHome, entry: string, data: Data): Promise<void> {
  await data.transaction(async transaction => {
    const home = await transaction.get<EntryHome>(homeOf(entry));
    if (home?.pre !== preset || home.uid !== uid) return;
    // It may have been submitted again meanwhile.
    if (await transaction.get(submissionOf(preset, uid, entry))) return;
    const votes = await data.list([...homeOf(entry), 'votes']);
    transaction.delete(presetOf(preset, 'catalogue', entry));
    transaction.delete(homeOf(entry));
    for (const { id } of votes) transaction.delete([...homeOf(entry), 'votes', id]);
  });
  await renewWinner(preset, entry, data);
}

/** The contest has the cards of its winners once more. */
const renewWinner = (preset: string, entry: string, data: Data): Promise<void> =>
  data.transaction(async transaction => {
    const { slcts = [] } = (await transaction.get<ContestPreset>(presetOf(preset))) ?? {};
    if (!slcts.some(({ id }) => id === entry)) return;
    const card = await transaction.get<Fields>(presetOf(preset, 'catalogue', entry));
    const renewed = slcts.flatMap(winner => (winner.id === entry ? (card ? [{ ...card, id: entry }] : []) : [winner]));
    if (!isSame(renewed, slcts)) transaction.update(presetOf(preset), { slcts: renewed });
  });

/** It stands in the contest's catalogue, and once more among the best and the winners. */
export function cardOf(submission: ContestSubmission, uid: string): Fields {
  const { tloc, dloc, cov, athrn, vts = 0, sel = false, pre } = submission;
  const [t, d] = [submission.t, submission.d].map(text => text && short(text, MOST_LETTERS_OF_TEXT));
  return JSON.parse(JSON.stringify({ t, tloc, d, dloc, cov, athrn, vts, sel, pre, uid }));
}

async function canBePlayed({ prj, scn }: ContestSubmission, data: Data): Promise<boolean> {
  const name = `${prj}_${scn}`;
  const scene = isPathSegment(name) && (await data.get(['cugc', 'echoes', 'echoes', prj, 'echoes', name]));
  return isScene(scene) && reachesEnd(scene);
}

function reachesEnd({ messages }: Scene): boolean {
  const byId = new Map(messages.map(message => [message.i, message]));
  // Those that are found on the way follow behind the starts, each once.
  const reached = new Set(messages.filter(({ s }) => s).map(({ i }) => i));
  for (const id of reached) {
    const message = byId.get(id);
    const ways = Array.isArray(message?.p) ? message.p : [message];
    for (const { n } of ways.flatMap(way => way?.n ?? [])) {
      // What names no line ends the scene.
      if (!byId.has(n)) return true;
      reached.add(n);
    }
  }
  return false;
}
