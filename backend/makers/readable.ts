/** One text below the other, as far as anybody reads. Strangers may have written the rest of a long list. */

const MOST_LETTERS = 500_000;
/** Of each, where naming one shows all of it. */
export const MOST_LETTERS_OF_ONE = 2_000;

/** `all` only names what is shown: `show` reads it when its turn comes, and answers nothing where it has gone. */
export async function readable<T>(
  all: readonly T[],
  show: (one: T) => Promise<string | null>,
  mostOfOne = Infinity,
): Promise<string> {
  const texts: string[] = [];
  let letters = 0;
  for (const [place, one] of all.entries()) {
    const whole = await show(one);
    if (whole === null) continue;
    const text = whole.length > mostOfOne ? `${whole.slice(0, mostOfOne)} … (name it to read the rest)` : whole;
    texts.push(text);
    letters += text.length;
    const left = all.length - place - 1;
    if (left && letters > MOST_LETTERS) return [...texts, `And ${left} more.`].join('\n\n');
  }
  return texts.join('\n\n');
}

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
