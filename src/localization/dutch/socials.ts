/*
 * Supplies the Dutch texts of the feed of posts, its comments, filters and threads, as one of the
 * groups that the Dutch index spreads into DUTCH.
 */
import type { socialsTexts } from '../english/socials.ts';

/**
 * Placeholders here have curly brackets, unlike the [x] of the alerts, and the spec compares them
 * as written: {n} and [n] differ. In socials_threadPart it finds {m} and {n} after sorting,
 * whatever their order in the sentence. The four texts from socials_noPostsContext to
 * socials_seeAvailable read on as one passage, which is why some begin in lower case; change them
 * together.
 */
export const socialsTextsDutch: Record<keyof typeof socialsTexts, string> = {
  socials_loading: 'Laden…',

  socials_noPostsContext: 'In',
  socials_eachStoryHasOwn: 'heb je nog geen posts ontdekt. Elk verhaal heeft zijn eigen posts:',
  socials_switchContext: 'ga naar een ander verhaal',
  socials_seeAvailable: 'en kijk wat daar speelt.',

  socials_comments_title: 'Reacties',
  socials_comments_write: 'Schrijf een reactie',
  socials_comments_placeholder: 'Schrijf een reactie',
  socials_comments_name: 'Je naam',
  socials_comments_empty: 'Nog geen reacties. Die van jou kan de eerste zijn.',
  socials_comments_hint: 'Reacties verschijnen zodra ze zijn nagekeken.',
  socials_comments_inreview: 'Wordt nagekeken',
  socials_comments_notpublished: 'Niet geplaatst',
  socials_comments_moved: 'Verplaatst naar je berichten',
  socials_comments_reply: 'Antwoorden',
  socials_comments_replying: 'Antwoord aan',
  socials_comments_viewall: 'Alle reacties bekijken',

  socials_newBelowOne: '1 nieuwe post hieronder',
  socials_newBelowMany: '{n} nieuwe posts hieronder',

  socials_filterEmpty: 'Hier zijn nog geen posts.',
  socials_filterTitle: 'Toon posts van',
  socials_filterAll: 'Alles tonen',
  socials_cat_meta: 'Aankondigingen',
  socials_cat_residents: 'Inwoners',
  socials_cat_business: 'Ondernemers',
  socials_cat_news: 'Nieuws',

  socials_thread: 'Draadje',
  socials_threadClose: 'Terug naar de feed',
  socials_threadCount: '{n} posts',
  socials_threadPart: 'Deel {n} van {m}',

  socials_comments_original: 'Origineel tonen',
  socials_comments_translation: 'Vertaling tonen',

  // Reactions, for those who do not see their icons.
  socials_heart: 'Hart',
  socials_thumb: 'Duim omhoog',
  socials_clap: 'Applaus',
  socials_shock: 'Schrik',
};
