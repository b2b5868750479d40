/** The open scene as an assistant reads it: numbers in place of ids, names in place of contacts, and nothing of the screen. */
import type { StudioContact, StudioItem, StudioOption } from '../../records';
import type { ItemNumber } from '../graph/numbers';

/**
 * Matched by key at every depth, so these go from the options of a fork as well.
 */
const LEFT_OUT = new Set([
  ...['ath', 'slot', 'inverseSlot', 'canGetLinked', 'linkCanBeBroken', 'checked', 'chs', 'img', 'lft'],
  ...['placeholderOption', 'ready', 'sameContact', 'sugg', 'todo'],
]);
const PLAYER_NAMES = ['You', 'Du'];

/** The numbers are those of the scene's map. */
export function condensedScene(
  items: readonly StudioItem[],
  numbers: readonly ItemNumber[],
  contacts: Readonly<Record<string, StudioContact | undefined>>,
): string {
  const known = new Map(numbers.map(({ id, number }) => [id, number]));
  const taken = new Set(known.values());
  // An id without a number gets the lowest free one and keeps it for the rest of the call: with 1
  // and 3 taken, the next are 2 and 4. Links and ids thus agree, whichever is met first.
  const numberOf = (id: string) => {
    let number = known.get(id);
    if (number !== undefined) return number;
    for (number = 1; taken.has(number); number++);
    known.set(id, number);
    taken.add(number);
    return number;
  };
  const nameOf = (contactId: string) => {
    const name = contacts[contactId]?.n ?? contactId;
    return PLAYER_NAMES.includes(name) ? 'Player' : name;
  };
  // Steps and options take the same way. The id, link and contact are taken out and put back
  // translated; end stays a word, and a missing link stays missing.
  const condense = (text: StudioItem | StudioOption) => {
    const { i, n, c, ...rest } = text;
    const own = Object.entries(rest).filter(([key]) => !['id', 'nr', 'nnr', 'unchanged'].includes(key));
    return {
      id: numberOf(i),
      ...Object.fromEntries(own),
      ...(n ? { n: n === 'end' ? n : numberOf(n) } : { n }),
      ...(c && { c: nameOf(c) }),
    };
  };
  const condensed = items
    .filter(({ i }) => i && i !== 'null')
    .map(item => {
      const step = condense(item);
      return item.spl && item.o ? { ...step, o: item.o.map(condense) } : step;
    });
  // The replacer also visits nested objects, and a key for which it returns undefined is left out
  // of the text.
  return JSON.stringify(condensed, (key, value: unknown) => (LEFT_OUT.has(key) ? undefined : value), 2);
}
