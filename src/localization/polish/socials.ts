/*
 * Polish wording for the posts and their comments: the empty states, the filter with its
 * categories, threads, and the states that a comment can be in. Numbers are marked with curly
 * braces here, {n} and {m}, and not with the square brackets of the alerts.
 */
import type { socialsTexts } from '../english/socials.ts';

/**
 * The four texts from socials_noPostsContext to socials_seeAvailable are pieces of one passage,
 * with the story's name after the first, so they start in small letters and must be changed
 * together. "Nowe posty niżej: {n}" puts the number last because "posty" would otherwise need
 * another form after 5.
 */
export const socialsTextsPolish: Record<keyof typeof socialsTexts, string> = {
  socials_loading: 'Wczytuję…',

  socials_noPostsContext: 'W historii',
  socials_eachStoryHasOwn: 'nie ma jeszcze odkrytych postów. Każda historia ma własne:',
  socials_switchContext: 'przejdź do innej',
  socials_seeAvailable: 'i zobacz, co tam słychać.',

  socials_comments_title: 'Komentarze',
  socials_comments_write: 'Napisz komentarz',
  socials_comments_placeholder: 'Napisz komentarz',
  socials_comments_name: 'Twoje imię',
  socials_comments_empty: 'Nie ma jeszcze komentarzy. Twój może być pierwszy.',
  socials_comments_hint: 'Komentarze pojawiają się po sprawdzeniu.',
  socials_comments_inreview: 'Sprawdzamy',
  socials_comments_notpublished: 'Nieopublikowany',
  socials_comments_moved: 'Przeniesiony do wiadomości',
  socials_comments_reply: 'Odpowiedz',
  socials_comments_replying: 'W odpowiedzi do:',
  socials_comments_viewall: 'Zobacz wszystkie komentarze',

  socials_newBelowOne: '1 nowy post niżej',
  socials_newBelowMany: 'Nowe posty niżej: {n}',

  socials_filterEmpty: 'Nie ma tu jeszcze postów.',
  socials_filterTitle: 'Jakie posty pokazać',
  socials_filterAll: 'Wszystkie',
  socials_cat_meta: 'Ogłoszenia',
  socials_cat_residents: 'Mieszkańcy',
  socials_cat_business: 'Firmy',
  socials_cat_news: 'Newsy',

  socials_thread: 'Wątek',
  socials_threadClose: 'Wróć do postów',
  socials_threadCount: 'Posty: {n}',
  socials_threadPart: 'Część {n} z {m}',

  socials_comments_original: 'Pokaż oryginał',
  socials_comments_translation: 'Pokaż tłumaczenie',

  // Reactions, for those who do not see their icons.
  socials_heart: 'Serce',
  socials_thumb: 'Kciuk w górę',
  socials_clap: 'Brawa',
  socials_shock: 'Szok',
};
