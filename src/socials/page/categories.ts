/** Which categories the player wants to read. The choice stays on the phone. */
import { SOCIALS_CATEGORIES, SocialsCategory } from '../posts';

const TURNED_OFF = 'socials_categories_off';

export function restoreCategories(): readonly SocialsCategory[] {
  try {
    const off = JSON.parse(localStorage.getItem(TURNED_OFF) ?? '[]') as unknown[];
    const active = SOCIALS_CATEGORIES.filter(id => !off.includes(id));
    return active.length ? active : SOCIALS_CATEGORIES;
  } catch {
    return SOCIALS_CATEGORIES;
  }
}

export function storeCategories(active: readonly SocialsCategory[]): void {
  try {
    localStorage.setItem(TURNED_OFF, JSON.stringify(SOCIALS_CATEGORIES.filter(id => !active.includes(id))));
  } catch {
    // The choice holds until the page is left.
  }
}

/** Without the last one the feed would be empty, so all come back. */
export function toggled(active: readonly SocialsCategory[], id: SocialsCategory): readonly SocialsCategory[] {
  const next = SOCIALS_CATEGORIES.filter(category => active.includes(category) !== (category === id));
  return next.length ? next : SOCIALS_CATEGORIES;
}
