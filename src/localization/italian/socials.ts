/*
 * Contains the Italian wording of the social feed: posts, comments, filters, threads and
 * reactions. Several entries are sentence pieces, so a change to one has to be read together with
 * those beside it. The keys follow the English table by type, and index.ts merges them into the
 * flat Italian dictionary.
 */
import type { socialsTexts } from '../english/socials.ts';

/**
 * The empty-feed message runs through four texts, with a story's title after "In". New posts need
 * two entries because "nuovo" becomes "nuovi" in the plural, while "{n} post" serves any count
 * since "post" does not change. For n = 2 and m = 5 the thread label reads "Parte 2 di 5".
 */
export const socialsTextsItalian: Record<keyof typeof socialsTexts, string> = {
  socials_loading: 'Caricamento…',

  socials_noPostsContext: 'In',
  socials_eachStoryHasOwn: 'non hai ancora scoperto nessun post. Ogni storia ha i suoi:',
  socials_switchContext: 'passa a un’altra',
  socials_seeAvailable: 'e guarda di che cosa si chiacchiera lì.',

  socials_comments_title: 'Commenti',
  socials_comments_write: 'Scrivi un commento',
  socials_comments_placeholder: 'Scrivi un commento',
  socials_comments_name: 'Il tuo nome',
  socials_comments_empty: 'Ancora nessun commento. Il primo potrebbe essere il tuo.',
  socials_comments_hint: 'I commenti compaiono dopo un controllo.',
  socials_comments_inreview: 'In revisione',
  socials_comments_notpublished: 'Non pubblicato',
  socials_comments_moved: 'Spostato nei messaggi',
  socials_comments_reply: 'Rispondi',
  socials_comments_replying: 'In risposta a',
  socials_comments_viewall: 'Vedi tutti i commenti',

  socials_newBelowOne: '1 nuovo post più sotto',
  socials_newBelowMany: '{n} nuovi post più sotto',

  socials_filterEmpty: 'Qui non ci sono ancora post.',
  socials_filterTitle: 'Che cosa vuoi leggere?',
  socials_filterAll: 'Mostra tutti',
  socials_cat_meta: 'Annunci',
  socials_cat_residents: 'Abitanti',
  socials_cat_business: 'Negozi',
  socials_cat_news: 'Notizie',

  socials_thread: 'Thread',
  socials_threadClose: 'Torna al feed',
  socials_threadCount: '{n} post',
  socials_threadPart: 'Parte {n} di {m}',

  socials_comments_original: 'Mostra l’originale',
  socials_comments_translation: 'Mostra la traduzione',

  // Reactions, for those who do not see their icons.
  socials_heart: 'Cuore',
  socials_thumb: 'Pollice in su',
  socials_clap: 'Applauso',
  socials_shock: 'Stupore',
};
