/** Every shape that a value can have, as JSON of about so many letters. No example has to be thought of. */
type Shape = (letters: number) => string;

export const SHAPES: Record<string, Shape> = {
  'a text': letters => `"${'x'.repeat(letters - 2)}"`,
  'an escaped text': letters => `"${'\\u0001'.repeat(letters / 6)}"`,
  'empty records': letters => `[${fill(letters, () => '{}')}]`,
  'records in records': letters => `[${fill(letters, () => '{"a":{}}')}]`,
  'empty lists': letters => `[${fill(letters, () => '[]')}]`,
  zeros: letters => `[${fill(letters, () => '0')}]`,
  'different records': letters => `[${fill(letters, n => `{"${nameOf(n)}":0}`)}]`,
  'records of ten names each': letters => `[${fill(letters, n => `{${namesFrom(10 * n, 10)}}`)}]`,
  'records of a thousand names each': letters => `[${fill(letters, n => `{${namesFrom(1000 * n, 1000)}}`)}]`,
  names: letters => `{${fill(letters, n => `"${nameOf(n)}":0`)}}`,
  // The engine takes them for the same until it has compared all their letters.
  'long names': letters => `{${fill(letters, n => `"${'x'.repeat(16_400)}${n + 1e6}":0`)}}`,
  'numbers as names': letters => `{${fill(letters, n => `"${(n * 2654435761) % 4294967290}":0`)}}`,
  'what looks like a time': letters => `{"seconds":{${fill(letters, n => `"${nameOf(n)}":0`)}},"nanoseconds":0}`,
  'a time and more': letters => `{"seconds":0,"nanoseconds":0,${fill(letters, n => `"${nameOf(n)}":0`)}}`,
  'lines that begin, and share all ways': letters =>
    `[${fill(letters / 2, () => '{"i":"","s":1}')},{"i":"","s":1,"n":[${fill(letters / 2, () => '{}')}]}]`,
  depth: letters => '['.repeat(letters / 2) + ']'.repeat(letters / 2),
};

/** Something of about so many letters, made of small parts. */
export function fill(letters: number, part: (n: number) => string): string {
  const parts: string[] = [];
  for (let n = 0, length = 2; length < letters; n++) length += parts[parts.push(part(n)) - 1].length + 1;
  return parts.join(',');
}

const nameOf = (n: number) => `k${n.toString(36)}`;
const namesFrom = (first: number, count: number) => Array.from({ length: count }, (_, n) => `"${nameOf(first + n)}":0`);
