/** How a poll stands, as far as the player may know: the own vote always shows, even before it is counted. */
import type { PostPoll } from '../posts';

/** As `socials2_polls/<post>` keeps them: o0, o1… */
export type PollCounts = Readonly<Record<string, unknown>>;

export interface PollOption {
  /** Its place in the poll. */
  index: number;
  text: string;
  votes: number;
  /** Whole percent. */
  pct: number;
  mine: boolean;
  /** Nobody has more. */
  top: boolean;
}

const MOST_OPTIONS = 4;

/** `mine` is the player's option, or -1. */
export function readCounts({ o }: PostPoll, stored: PollCounts | null, mine: number): number[] {
  const counts = o.map((_, index) => stored?.[`o${index}`]);
  return withMine(
    counts.map(votes => (typeof votes === 'number' && votes > 0 ? votes : 0)),
    mine,
  );
}

export function withMine(counts: readonly number[], mine: number): number[] {
  return counts.map((votes, index) => (index === mine ? Math.max(1, votes) : votes));
}

/** The player has changed their mind. */
export function moveVote(counts: readonly number[], from: number, to: number): number[] {
  return counts.map((votes, index) => (index === from ? Math.max(0, votes - 1) : index === to ? votes + 1 : votes));
}

export function resultsOf({ o }: PostPoll, counts: readonly number[], mine: number): PollOption[] {
  const options = o
    .flatMap((text, index) => (typeof text === 'string' ? [{ index, text }] : []))
    .slice(0, MOST_OPTIONS);
  const votesOf = (index: number) => counts[index] ?? 0;
  const total = options.reduce((sum, { index }) => sum + votesOf(index), 0);
  const most = Math.max(...options.map(({ index }) => votesOf(index)));
  return options.map(({ index, text }) => {
    const votes = votesOf(index);
    const pct = total > 0 ? Math.round((votes / total) * 100) : 0;
    return { index, text, votes, pct, mine: index === mine, top: most > 0 && votes === most };
  });
}
