/**
 * Reads the script of a mock-up chat. A line "Name: text" is said by somebody, "[…]" sets something up, "//" begins a remark.
 * What makes no sense is left out, and the rest plays.
 */
export type MockupCommand =
  | { type: 'clear' | 'resetTheme' }
  | { type: 'wait'; duration: number }
  | { type: 'title' | 'theme'; value: string }
  | { type: 'avatar' | 'image'; name: string; filename: string }
  | { type: 'playerAvatar'; filename: string }
  | { type: 'choice'; options: readonly [string, string] }
  | { type: 'message'; contactName: string; text: string; isOutgoing: boolean };

/** Names under which the player writes. */
const OUTGOING_NAMES: readonly string[] = ['du', 'you', 'player', 'spieler'];

const SECOND_MS = 1_000;

/**
 * Trimming also removes the "\r" of Windows line ends. A parser that returns null adds nothing to
 * the list, so one bad line does not disturb the others.
 */
export function parseScript(text: string): MockupCommand[] {
  return text
    .split('\n')
    .map(line => line.trim())
    .filter(line => line && !line.startsWith('//'))
    .flatMap(line => {
      const isDirective = line.startsWith('[') && line.endsWith(']');
      return (isDirective ? parseBracketCommand(line.slice(1, -1)) : parseLine(line)) ?? [];
    });
}

/**
 * Keys here and in the next table must be lower case, because the keyword is lowered before the
 * lookup.
 */
const WITHOUT_ARGUMENTS: Readonly<Record<string, MockupCommand>> = {
  clear: { type: 'clear' },
  resetchat: { type: 'clear' },
  resettheme: { type: 'resetTheme' },
  wait: { type: 'wait', duration: SECOND_MS },
};

const WITH_ARGUMENTS: Readonly<Record<string, (rest: string) => MockupCommand | null>> = {
  // "2.9" is cut to 2 seconds; "0" and "soon" both fall back to 1, as zero and NaN are falsy; "-2"
  // is raised to 0.
  wait: rest => ({ type: 'wait', duration: Math.max(0, Number.parseInt(rest, 10) || 1) * SECOND_MS }),
  title: value => ({ type: 'title', value }),
  theme: value => ({ type: 'theme', value }),
  avatar: rest => named('avatar', rest),
  image: rest => named('image', rest),
  playeravatar: filename => (filename ? { type: 'playerAvatar', filename } : null),
  choice: rest => {
    // Empty options are dropped before counting, and a third one is ignored: "| Go || Stay | Wait"
    // gives Go and Stay.
    const [first, second] = parts(rest, '|').filter(option => option);
    return second ? { type: 'choice', options: [first, second] } : null;
  },
};

/**
 * The colon alone decides the table, so "[clear: x]" is unknown although "[clear]" is not. The
 * keyword is not trimmed, and `hasOwn` keeps inherited names such as "constructor" out.
 */
function parseBracketCommand(inner: string): MockupCommand | null {
  const colon = inner.indexOf(':');
  const keyword = (colon < 0 ? inner : inner.slice(0, colon)).toLowerCase();
  const table = colon < 0 ? WITHOUT_ARGUMENTS : WITH_ARGUMENTS;
  if (!Object.hasOwn(table, keyword)) return null;
  return colon < 0 ? WITHOUT_ARGUMENTS[keyword] : WITH_ARGUMENTS[keyword](inner.slice(colon + 1).trim());
}

function parseLine(line: string): MockupCommand | null {
  const colon = line.indexOf(':');
  const text = line.slice(colon + 1).trim();
  // Below 1 means no colon at all or no name before it. Only the first colon divides, so "at
  // 10:40" stays whole within the text.
  if (colon < 1 || !text) return null;
  const contactName = line.slice(0, colon).trim();
  return { type: 'message', contactName, text, isOutgoing: OUTGOING_NAMES.includes(contactName.toLowerCase()) };
}

function named(type: 'avatar' | 'image', rest: string): MockupCommand | null {
  const [name, filename] = parts(rest, ',');
  // Only a missing comma makes the command invalid. "Tobin," passes with an empty file name, which
  // the page shows as no avatar. Anything after a second comma is ignored.
  return filename === undefined ? null : { type, name, filename };
}

const parts = (text: string, by: string) => text.split(by).map(part => part.trim());
