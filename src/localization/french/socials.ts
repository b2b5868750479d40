/*
 * Holds the French for the social feed: comments, filters, threads and reactions. Its counters are
 * marked with braces, {n} and {m}, where the alerts use square brackets, so the two styles must
 * not be mixed up when texts are moved or copied.
 */
import type { socialsTexts } from '../english/socials.ts';

/**
 * The four texts after the loading one form a single sentence, with a story's title behind the
 * first. For a story called Halloweek: "Dans Halloweek tu n’as encore découvert aucune
 * publication. Chaque histoire a les siennes : passe à une autre pour voir de quoi on y parle."
 * The pieces have no spaces at their edges, so joining them has to add those.
 */
export const socialsTextsFrench: Record<keyof typeof socialsTexts, string> = {
  socials_loading: 'Chargement…',

  socials_noPostsContext: 'Dans',
  socials_eachStoryHasOwn: 'tu n’as encore découvert aucune publication. Chaque histoire a les siennes :',
  socials_switchContext: 'passe à une autre',
  socials_seeAvailable: 'pour voir de quoi on y parle.',

  socials_comments_title: 'Commentaires',
  socials_comments_write: 'Écris un commentaire',
  socials_comments_placeholder: 'Écris un commentaire',
  socials_comments_name: 'Ton nom',
  socials_comments_empty: 'Aucun commentaire. Et si tu ouvrais le bal ?',
  socials_comments_hint: 'Les commentaires paraissent une fois vérifiés.',
  socials_comments_inreview: 'En vérification',
  socials_comments_notpublished: 'Non publié',
  socials_comments_moved: 'Déplacé dans les messages',
  socials_comments_reply: 'Répondre',
  socials_comments_replying: 'Réponse à',
  socials_comments_viewall: 'Voir tous les commentaires',

  socials_newBelowOne: '1 nouvelle publication plus bas',
  socials_newBelowMany: '{n} nouvelles publications plus bas',

  socials_filterEmpty: 'Aucune publication ici pour l’instant.',
  socials_filterTitle: 'Afficher les publications',
  socials_filterAll: 'Tout afficher',
  socials_cat_meta: 'Annonces',
  socials_cat_residents: 'Habitants',
  socials_cat_business: 'Commerces',
  socials_cat_news: 'Actus',

  socials_thread: 'Fil',
  socials_threadClose: 'Retour aux publications',
  socials_threadCount: '{n} publications',
  socials_threadPart: 'Partie {n} sur {m}',

  socials_comments_original: 'Voir l’original',
  socials_comments_translation: 'Voir la traduction',

  // Reactions, for those who do not see their icons.
  socials_heart: 'Cœur',
  socials_thumb: 'Pouce levé',
  socials_clap: 'Bravo',
  socials_shock: 'Stupeur',
};
