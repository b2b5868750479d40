/** Which of the lines that are planned the phone announces. */
import { Message } from '../engine/story-format';
import { isSpoken } from '../engine/message-texts';

/** What the engine plans: messages, decisions, and the ends of paths. */
export type PlannedEntry = Partial<Message> & { end?: boolean };

/** An announcement comes so long after its line. What else is said until then belongs to it. */
export const AFTER_DELIVERY_MS = 60_000;

/** All that people say. Where nobody speaks behind a wait, its end is announced by the first line there. */
export function worthAnnouncing(entries: readonly PlannedEntry[], now: number): PlannedEntry[] {
  const lines = entries.filter(({ d, end }) => !d && !end);
  const groups: { isAwaited: boolean; lines: PlannedEntry[] }[] = [{ isAwaited: false, lines: [] }];
  let last = now;
  for (const line of lines.toSorted((one, other) => timeOf(one) - timeOf(other))) {
    if (timeOf(line) - last > AFTER_DELIVERY_MS) groups.push({ isAwaited: true, lines: [] });
    groups.at(-1)!.lines.push(line);
    last = timeOf(line);
  }
  const silent = groups.filter(group => group.isAwaited && !group.lines.some(isSpoken)).map(group => group.lines[0]);
  return lines.filter(line => isSpoken(line) || silent.includes(line));
}

function timeOf({ at }: PlannedEntry): number {
  return Number(at);
}
