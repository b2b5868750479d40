/** One text below the other, as far as anybody reads. Strangers may have written the rest of a long list. */
import { short } from '../functions/short.ts';
import { allByBeginning, byBeginning } from './by-beginning.ts';
import { plain, plainId } from './plain.ts';

const MOST_LETTERS = 500_000;
/** Of each, where naming one shows all of it. */
export const MOST_LETTERS_OF_ONE = 2_000;

export interface Page {
  /** What such a text is called, and the command that lists them: "entry", "entries". */
  one: string;
  several: string;
  /** The last one of the page before, or its beginning. */
  after?: string;
  mostOfOne?: number;
}

/** `all` only names what is shown: `show` reads it when its turn comes, and answers nothing where it has gone. */
export async function readable<T extends { id: string }>(
  all: readonly T[],
  show: (one: T) => Promise<string | null>,
  { one: name, several, after, mostOfOne = Infinity }: Page,
): Promise<string> {
  const texts: string[] = [];
  let letters = 0;
  // Who has just answered the last one goes on with what is left.
  const isGone = after !== undefined && !allByBeginning(all, after).length;
  if (isGone && all.length) texts.push(`${plain(after)} is not there any more. From the start:`);
  const first = after === undefined || isGone ? 0 : all.indexOf(byBeginning(all, after, name, several)) + 1;
  for (const [place, one] of all.entries()) {
    const whole = place < first ? null : await show(one);
    if (whole === null) continue;
    const text = whole.length > mostOfOne ? `${short(whole, mostOfOne)} … (name it to read the rest)` : whole;
    texts.push(text);
    letters += text.length;
    const left = all.length - place - 1;
    if (left && letters > MOST_LETTERS)
      return [...texts, `And ${left} more: npm run ${several} -- --after ${quoted(plainId(one.id))}`].join('\n\n');
  }
  return texts.join('\n\n');
}

/** The command is copied into a shell, and must do there what it says. */
const quoted = (id: string) => (/^[\w-]+$/.test(id) ? id : `'${id.replaceAll("'", `'\\''`)}'`);

/** Each player's first comes before anybody's second: whoever writes thousands hides nobody else. */
export function inTurns<T>(all: readonly T[], playerOf: (one: T) => unknown): T[] {
  const counts = new Map<unknown, number>();
  const numbered = all.map(one => {
    const player = playerOf(one);
    const number = counts.get(player) ?? 0;
    counts.set(player, number + 1);
    return { one, number };
  });
  return numbered.sort((a, b) => a.number - b.number).map(({ one }) => one);
}
