/** Looks for stories by the beginning of their titles, in capitals and small letters as they are written. */
import type { Query } from '../../platform/documents';
import type { CatalogueEntry } from '../../studio/records';

export const SHORTEST_TERM = 4;

/** Up to the letters that follow "z". */
export function titlesFrom(term: string): Query {
  return {
    where: [
      ['t', '>=', term],
      ['t', '<=', `${term}z`],
    ],
  };
}

/** Private ones are found by those who know the whole title. Keyboards put a blank behind that, too. */
export function isFound({ l, priv, t }: Partial<CatalogueEntry>, term: string): boolean {
  return !!l && (!priv || t?.trim() === term);
}
