/** One text below the other, as far as anybody reads. Strangers may have written the rest of a long list. */

const MOST_LETTERS = 500_000;

/** `all` only names what is shown: `show` reads it when its turn comes, and answers nothing where it has gone. */
export async function readable<T>(all: readonly T[], show: (one: T) => Promise<string | null>): Promise<string> {
  const texts: string[] = [];
  let letters = 0;
  for (const [place, one] of all.entries()) {
    const text = await show(one);
    if (text === null) continue;
    texts.push(text);
    letters += text.length;
    const left = all.length - place - 1;
    if (left && letters > MOST_LETTERS) return [...texts, `And ${left} more.`].join('\n\n');
  }
  return texts.join('\n\n');
}
