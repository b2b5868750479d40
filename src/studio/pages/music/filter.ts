/** Finds entries of lists by what is typed. Nothing typed finds all that have the fields. */
import { Injectable } from '@angular/core';

/**
 * Makes the named fields optional strings, so a list fits even if some entries lack them.
 */
type Texts<K extends string> = Partial<Record<K, string>>;

/**
 * A missing or empty text never fits, not even when nothing is typed. Without that check,
 * includes('') would let every text through.
 */
const has = (text: string | undefined, typed: string): boolean =>
  !!text && text.toLowerCase().includes(typed.toLowerCase());

@Injectable({ providedIn: 'root' })
export class FilterService {
  filterName = <T extends Texts<'n'>>(list: readonly T[], typed: string) => list.filter(({ n }) => has(n, typed));
  filterTitle = <T extends Texts<'t'>>(list: readonly T[], typed: string) => list.filter(({ t }) => has(t, typed));
  filterGlossar = <T extends Texts<'heading'>>(list: readonly T[], typed: string) =>
    list.filter(({ heading }) => has(heading, typed));
  /**
   * Both fields must be filled, though the typed text need only be in one. An entry with a title
   * but no description is left out.
   */
  filterTitleOrDescription = <T extends Texts<'t' | 'd'>>(list: readonly T[], typed: string) =>
    list.filter(({ t, d }) => !!t && !!d && (has(t, typed) || has(d, typed)));

  /** A set whose heading fits stays whole. */
  filterSets<M extends Texts<'t'>, T extends { h?: string; s?: readonly M[] }>(list: readonly T[], typed: string): T[] {
    return list.flatMap(set => {
      if (has(set.h, typed)) return [{ ...set }];
      // Reached when the heading does not fit or is missing. The set is then copied with only the
      // members that fit, and dropped if none do.
      const s = this.filterTitle(set.s ?? [], typed);
      return s.length ? [{ ...set, s }] : [];
    });
  }

  filterSingeltons = <T extends Texts<'h' | 'd'>>(list: readonly T[], typed: string): T[] =>
    list.filter(({ h, d }) => has(h, typed) || has(d, typed)).map(entry => ({ ...entry }));

  filterRecap = <T extends { n?: string; recaps?: readonly Texts<'t'>[] }>(list: readonly T[], typed: string) =>
    list.filter(({ n, recaps = [] }) => has(n, typed) || recaps.some(({ t }) => has(t, typed)));
}
