/** The order of a contest's catalogue: the ten best, as the backend ranks them, and behind them all others by their votes. */
import type { Found } from '../../platform/documents';
import type { ContestCatalogueEntry } from '../records';

/** An entry as it lies in the catalogue, where the document has its id. */
export type Card = Omit<ContestCatalogueEntry, 'id'>;

/** It lies among the entries and is none. */
const RANKING = 'catalogue';

export function rank(found: readonly Found<Card>[]) {
  const ranking = found.find(({ id }) => id === RANKING)?.data as { top?: ContestCatalogueEntry[] } | undefined;
  const top = (ranking?.top ?? []).map((data): Found<Card> => ({ id: data.id, data }));
  const ranked = new Set([RANKING, ...top.map(({ id }) => id)]);
  const rest = found
    .filter(({ id }) => !ranked.has(id))
    .toSorted((one, other) => (other.data.vts ?? 0) - (one.data.vts ?? 0));
  return { top, rest };
}
