/*
 * Holds the German for the social feed: comments, filters, threads and reactions. One and many are
 * separate keys, because German changes the ending: "1 neuer Beitrag" but "2 neue Beiträge". The
 * table only offers both forms; choosing between them is left to the code that shows them.
 */
import type { socialsTexts } from '../english/socials.ts';

/**
 * The four pieces after the loading text are shaped for one sentence with the story's title
 * second: "In Halloweek hast du noch keine Beiträge entdeckt. Jede Geschichte hat ihre eigenen –
 * wechsle zu einer anderen und schau, was dort los ist." Reword them together, as none stands
 * alone. In socials_threadPart {n} is the part and {m} the total: 2 and 5 give "Teil 2 von 5".
 */
export const socialsTextsGerman: Record<keyof typeof socialsTexts, string> = {
  socials_loading: 'Wird geladen …',

  socials_noPostsContext: 'In',
  socials_eachStoryHasOwn: 'hast du noch keine Beiträge entdeckt. Jede Geschichte hat ihre eigenen –',
  socials_switchContext: 'wechsle zu einer anderen',
  socials_seeAvailable: 'und schau, was dort los ist.',

  socials_comments_title: 'Kommentare',
  socials_comments_write: 'Schreib einen Kommentar',
  socials_comments_placeholder: 'Schreib einen Kommentar',
  socials_comments_name: 'Dein Name',
  socials_comments_empty: 'Noch keine Kommentare. Deiner könnte der erste sein.',
  socials_comments_hint: 'Kommentare erscheinen, sobald sie geprüft sind.',
  socials_comments_inreview: 'Wird geprüft',
  socials_comments_notpublished: 'Nicht veröffentlicht',
  socials_comments_moved: 'Zu den Nachrichten verschoben',
  socials_comments_reply: 'Antworten',
  socials_comments_replying: 'Antwort an',
  socials_comments_viewall: 'Alle Kommentare ansehen',

  socials_newBelowOne: '1 neuer Beitrag weiter unten',
  socials_newBelowMany: '{n} neue Beiträge weiter unten',

  socials_filterEmpty: 'Hier gibt es noch keine Beiträge.',
  socials_filterTitle: 'Diese Beiträge zeigen',
  socials_filterAll: 'Alle zeigen',
  socials_cat_meta: 'Ankündigungen',
  socials_cat_residents: 'Einheimische',
  socials_cat_business: 'Geschäfte',
  socials_cat_news: 'News',

  socials_thread: 'Thread',
  socials_threadClose: 'Zurück zum Feed',
  socials_threadCount: '{n} Beiträge',
  socials_threadPart: 'Teil {n} von {m}',

  socials_comments_original: 'Original anzeigen',
  socials_comments_translation: 'Übersetzung anzeigen',

  // Reactions, for those who do not see their icons.
  socials_heart: 'Herz',
  socials_thumb: 'Daumen hoch',
  socials_clap: 'Applaus',
  socials_shock: 'Schreck',
};
