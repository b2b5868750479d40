/** What a text of JSON costs, in memory, on the disk and in time: the one measure of all limits. */
import {
  BYTES_BESIDE_DOCUMENT,
  BYTES_BESIDE_NAME,
  BYTES_BESIDE_PART,
  BYTES_FOR_LETTER_OF_LONG_NAME,
  LONGEST_NAME,
  ORDINARY_NAMES,
} from './limits.ts';

const [QUOTE, BACKSLASH, COLON, COMMA, BRACKET, BRACE] = [...'"\\:,[{'].map(letter => letter.charCodeAt(0));

/** Of a document with its path, or of a message. Counts without reading it, and no further than `most`. */
export function costOf(path: string, text: string, most = Infinity): number {
  const names = new Set<string>();
  let name = '';
  let cost = BYTES_BESIDE_DOCUMENT + Buffer.byteLength(path) + Buffer.byteLength(text);
  for (let at = 0; at < text.length && cost <= most; at++) {
    const letter = text.charCodeAt(at);
    if (letter === COMMA || letter === BRACKET || letter === BRACE) cost += BYTES_BESIDE_PART;
    else if (letter === QUOTE) {
      const end = endOfText(text, at + 1);
      name = text.slice(at + 1, end);
      at = end;
    } else if (letter === COLON) {
      if (name.length > LONGEST_NAME) cost += name.length * BYTES_FOR_LETTER_OF_LONG_NAME;
      else if (!names.has(name) && names.add(name).size > ORDINARY_NAMES) cost += BYTES_BESIDE_NAME;
    }
  }
  return cost;
}

/** Where the next quote stands that ends a text. */
function endOfText(text: string, start: number): number {
  for (let end = text.indexOf('"', start); end >= 0; end = text.indexOf('"', end + 1)) {
    let before = end;
    while (text.charCodeAt(before - 1) === BACKSLASH) before--;
    if ((end - before) % 2 === 0) return end;
  }
  return text.length;
}
