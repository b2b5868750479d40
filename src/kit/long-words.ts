/**
 * Divides the words that are too long for their line with a hyphen, in all that the app shows: with large letters on a
 * small phone, "Larkmoor" would else be broken into "Larkm" and "oor". Browsers do so for few languages, and for no names.
 */
const HYPHEN = '\u00AD';
const LONG = /[\p{Script=Latin}\p{M}]{6,}/gu;
/** Whoever copies one of these by hand would copy the hyphen, too. */
const ADDRESS = /\w[.@]\w|:\/\//;
/** What goes along with a vowel behind it. Some sounds are written with several letters. */
const SOUND = /(?:sch|(?<=[lnr])st|[cpst]h|ck|qu|[bcfgp]l|[bcdfgkptv]r|[cdrs]z|[^aeiou])$/iu;
/** "Boathouse" has no such sound. */
const HOUSE = /^h(?:au|ou)s/i;
const VOWELS = /[aeiouyàáâãäåæèéêëìíîïıòóôõöøœùúûüýąęó]+/giu;
/** So many letters stay together at the beginning, and at the end. */
const SHORTEST = { start: 2, end: 3 };
/** What others write in, and what nobody reads. */
const LEFT_ALONE = '[contenteditable], style, script, svg';
/** Whether the browser divides words of a language. */
const dictionaries = new Map<string, boolean>();

/** The word with a soft hyphen wherever it may be divided: between its syllables, by what most languages have in common. */
export function divisible(word: string): string {
  const vowels = [...word.matchAll(VOWELS)];
  const places = vowels.slice(1).map(({ index }) => {
    const length = HOUSE.test(word.slice(index - 1)) ? 1 : SOUND.exec(word.slice(0, index))![0].length;
    return index - length;
  });
  return places
    .filter(place => place >= SHORTEST.start && place <= word.length - SHORTEST.end)
    .reduceRight((divided, place) => divided.slice(0, place) + HYPHEN + divided.slice(place), word);
}

/** The text as it should stand, measured where it stands. */
export function withoutBrokenWords(text: Text): string {
  const { data, parentElement } = text;
  if (linesOf(text, 0, data.length) < 2 || parentElement!.closest(LEFT_ALONE)) return data;
  return data.replace(/\S+/g, (part, start: number) => {
    if (ADDRESS.test(part)) return part;
    return part.replace(LONG, (word, at: number) => {
      const isBroken = linesOf(text, start + at, word.length) > 1 && !isDivided(parentElement!, word);
      return isBroken ? divisible(word) : word;
    });
  });
}

/** By the browser's own dictionary. The English one leaves out whatever begins with a capital. */
function isDivided(element: Element, word: string): boolean {
  if (getComputedStyle(element).hyphens !== 'auto') return false;
  const language = element.closest<HTMLElement>('[lang]')?.lang ?? '';
  if (language.startsWith('en') && word[0] !== word[0].toLowerCase()) return false;
  if (!dictionaries.has(language)) dictionaries.set(language, hasDictionary(language));
  return dictionaries.get(language)!;
}

function linesOf(text: Text, start: number, length: number): number {
  const range = document.createRange();
  range.setStart(text, start);
  range.setEnd(text, start + length);
  return new Set([...range.getClientRects()].filter(({ width }) => width).map(({ top }) => Math.round(top))).size;
}

function hasDictionary(language: string): boolean {
  const probe = document.createElement('p');
  probe.lang = language;
  probe.style.cssText = 'position: absolute; width: 0; visibility: hidden; hyphens: auto; overflow-wrap: normal';
  probe.textContent = 'internationalisation';
  document.body.append(probe);
  const lines = linesOf(probe.firstChild as Text, 0, probe.textContent.length);
  probe.remove();
  return lines > 1;
}
