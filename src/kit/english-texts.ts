/**
 * Marks what stands in English for who plays in another language, so that a screen reader says it in English: stories
 * that nobody has translated yet, and what other players write. Nothing else tells it, as English fills in line by line.
 */
const WORDS = /[\p{L}\p{M}]+(?:['’-]\p{L}+)*/gu;
const OTHER_SCRIPT = /[^\P{L}\p{Script=Latin}]/u;
/** Frequent in English, and in no other language of the game. */
const ENGLISH = new Set(
  `the and you your yours are this that these those with have it its what she his him their them they there here our us who
  whose how when where why would could should shall about been were just but if all for out please again other from than then which
  some into only after before because does did know think want like look give keep leave going wait sleep good
  very still never always every each another nobody somebody everybody something anything nothing everything people now
  today tomorrow yesterday night morning light time old new two three four five thanks yes yeah down back up more most less
  enough one first next too off until without between around ago soon yet day days hours hello goodnight welcome
  right wrong left nice better take get find found read write hear said told tell number story town office window`.split(
    /\s+/,
  ),
);
/** "Don't", "I'm", "she's". */
const SHORTENED = /(?:n't|'(?:m|ll|re|ve|d)|^(?:he|she|it|that|there|who|what)'s)$/;
/** Just as frequent, but elsewhere, too. */
const SHARED = new Set('a an i he we me my her is was has had be to of in on at by as so or no do can will'.split(' '));
/** A sentence has so many of both. */
const LEAST = 0.25;
const marked = new WeakSet<Element>();

export function isEnglish(text: string): boolean {
  if (OTHER_SCRIPT.test(text)) return false;
  const words = text.toLowerCase().replaceAll('’', "'").match(WORDS) ?? [];
  const own = words.filter(word => ENGLISH.has(word) || SHORTENED.test(word)).length;
  const shared = words.filter(word => SHARED.has(word)).length;
  return words.length > 1 && own > 0 && own + shared >= LEAST * words.length;
}

/** The element as a whole: what it holds beside the text may be in the player's language. */
export function markEnglish(element: HTMLElement): void {
  const isOurs = marked.has(element);
  if (element.lang && !isOurs) return;
  const isForeign = !document.documentElement.lang.startsWith('en') && isEnglish(element.textContent);
  if (isForeign === isOurs) return;
  if (isForeign) {
    element.lang = 'en';
    marked.add(element);
  } else {
    element.removeAttribute('lang');
    marked.delete(element);
  }
}
