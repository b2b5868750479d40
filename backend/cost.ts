/** What a document costs, in memory, on the disk and in time: the one measure of all limits, taken when it is written. */
import { BYTES_BESIDE_DOCUMENT, BYTES_BESIDE_PART } from './limits.ts';

const [COMMA, BRACKET, BRACE] = [...',[{'].map(letter => letter.charCodeAt(0));

export function costOf(path: string, text: string): number {
  const letters = Buffer.byteLength(path) + Buffer.byteLength(text);
  return BYTES_BESIDE_DOCUMENT + letters + BYTES_BESIDE_PART * partsOf(text);
}

/** Commas and brackets: each part of a text takes memory and time of its own, however short it is. */
export function partsOf(text: string): number {
  let parts = 0;
  for (let at = 0; at < text.length; at++) {
    const letter = text.charCodeAt(at);
    if (letter === COMMA || letter === BRACKET || letter === BRACE) parts++;
  }
  return parts;
}
