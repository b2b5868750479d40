/** A whole scene as text, for reviews: all items with their numbers, and where each leads. */
import type { StudioContact, StudioItem, StudioOption } from '../../records';

/**
 * Numbers the items from 1 in the order given and writes after each line, or each answer of a
 * choice, the number and words of the item it leads to, so that branches can be followed on paper.
 */
export type ContactsById = Readonly<Record<string, StudioContact | undefined>>;

export function branchingText(items: readonly StudioItem[], contacts: ContactsById): string {
  const numbers = new Map(items.map(({ i }, place) => [i, place + 1]));
  const said = ({ c = '', m = '' }: StudioItem | StudioOption) => {
    const name = contacts[c]?.n ?? '';
    return `${name === 'Du' ? 'Player' : name}: ${m}`;
  };
  const quoted = (text: StudioItem | StudioOption) => `"${said(text)}"`;
  // A line leading to a fork in second place ends in `=> #2 "Player: Go" OR "Player: Stay"`. An id
  // that no item has gives no arrow.
  const leadsTo = (next: string | null | undefined) => {
    const target = items.find(({ i }) => i === next);
    if (!target) return '';
    const words = target.spl ? (target.o ?? []).map(quoted).join(' OR ') : quoted(target);
    return `=> #${numbers.get(target.i)} ${words}`;
  };
  const answer = (option: StudioOption) => {
    const link = leadsTo(option.n);
    return `${quoted(option)}${link && ` ${link}`}\n`;
  };
  return items
    .map((item, place) => {
      const text = item.spl ? `CHOICE\n${(item.o ?? []).map(answer).join('OR\n')}` : said(item) + leadsTo(item.n);
      return `#${place + 1} ${text}\n\n`;
    })
    .join('');
}
