/** The marks of a published story, in the order in which they are shown. */
import { marksOf, type Awards } from './model/project-mirror';
import type { CatalogueEntry } from './records';
import { timeOf } from './model/project';

const DAY_MS = 86_400_000;
/**
 * 14 times 86_400_000 ms, which is 1_209_600_000 ms.
 */
const NEW_FOR_MS = 14 * DAY_MS;
const SHORT_BELOW = 300;
/**
 * Both limits are exclusive: a story with 300 to 3_000 messages gets neither mark of length.
 */
const LONG_ABOVE = 3_000;

export interface Award {
  code: string;
  caption: string;
  icon: string;
  title: string;
  message: string;
  /**
   * Age and length are worked out from the entry; the other marks are read from `awards`. `now` is
   * in milliseconds and comes from the caller, so a whole list can be judged at one moment.
   */
  holds: (entry: Pick<CatalogueEntry, 'crat' | 'msgc'>, awards: Awards, now: number) => boolean;
}

const STORY_AWARDS: readonly Award[] = [
  {
    code: 'new',
    caption: 'New',
    icon: 'wand-magic-sparkles',
    title: 'New Story',
    message: 'Die Story wurde innerhalb der letzten zwei Wochen veröffentlicht oder aktualisiert.',
    // Without a time the entry counts as published at 0, far in the past, and is not new. Exactly
    // 14 days is no longer new either.
    holds: ({ crat }, _, now) => now - (timeOf(crat) ?? 0) < NEW_FOR_MS,
  },
  {
    code: 'tme',
    caption: 'Tome',
    icon: 'book',
    title: 'Tome',
    message: 'Die Story hat über 3.000 Nachrichten und damit volle Episodenlänge.',
    // A missing count becomes 0 and so never passes for long.
    holds: ({ msgc = 0 }) => msgc > LONG_ABOVE,
  },
  {
    code: 'snk',
    caption: 'Snack',
    icon: 'cookie-bite',
    title: 'Snack',
    message: 'Die Story hat weniger als 300 Nachrichten und eignet sich daher besonders als Snack zwischendurch.',
    // A missing count becomes 300, which is not below 300, so an unknown length is not called
    // short.
    holds: ({ msgc = SHORT_BELOW }) => msgc < SHORT_BELOW,
  },
  {
    code: 'edt',
    caption: "Editors' Choice",
    icon: 'award',
    title: "Editors' Choice",
    message: "Das Team von 'Brightloom' empfiehlt diese Story ganz besonders.",
    holds: (_, awards) => !!awards.bdg_edt,
  },
  {
    code: 'can',
    caption: 'Kanon',
    icon: 'bookmark',
    title: 'Canon',
    message: 'Die Story wurde offiziell in den Kanon aufgenommen.',
    holds: (_, awards) => !!awards.bdg_can,
  },
  {
    code: 'pop',
    caption: 'Popular',
    icon: 'bullhorn',
    title: 'Popular',
    message: 'Die Story ist derzeit sehr populär',
    holds: (_, awards) => !!awards.bdg_pop,
  },
  {
    code: 'fav',
    caption: "Fan's Favorite",
    icon: 'trophy',
    title: "Fans' Favorite",
    message: 'Die Story wird von den LeserInnen sehr gut bewertet.',
    holds: (_, awards) => !!awards.bdg_fav,
  },
  {
    code: 'fin',
    caption: 'Finisher',
    icon: 'check-double',
    title: 'Finisher',
    message: 'Überdurchschnittlich viele LeserInnen, die diese Story beginnen, spielen sie auch bis zum Ende.',
    holds: (_, awards) => !!awards.bdg_fin,
  },
  {
    code: 'ptu',
    caption: 'Pageturner',
    icon: 'rabbit-running',
    title: 'Pageturner',
    message: 'Die Story zieht einen ganz besonders in ihren Bann.',
    holds: (_, awards) => !!awards.bdg_ptu,
  },
  {
    code: 'cmt',
    caption: 'Comments',
    icon: 'comments',
    title: 'Comments',
    message: 'Die Story hat viele Kommentare erhalten',
    holds: (_, awards) => !!awards.bdg_cmt,
  },
];

/**
 * `filter` keeps the order of the list, so moving an award there moves it on screen. An entry from
 * three days ago with 250 messages and no stored marks gives "new" and then "snk".
 */
export function awardsOf(entry: CatalogueEntry, now: number): Award[] {
  const marks = marksOf(entry);
  return STORY_AWARDS.filter(({ holds }) => holds(entry, marks, now));
}
