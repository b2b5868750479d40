/*
 * Supplies the Spanish wording for posts, threads, filters and comments, and joins the other
 * groups in SPANISH. The type of the English record fixes which keys exist; what the values say,
 * and whether they keep their markers, is left to the translator.
 */
import type { socialsTexts } from '../english/socials.ts';

/**
 * “En” opens a sentence that socials_eachStoryHasOwn goes on with in lower case, and the next two
 * pieces finish it; reworded alone, one of them breaks the grammar of the rest. “Publicación” is
 * feminine, hence “las suyas”, “nuevas” and “todas”. One new post has its own text because noun
 * and adjective change with the number: “1 publicación nueva”, but “3 publicaciones nuevas”.
 */
export const socialsTextsSpanish: Record<keyof typeof socialsTexts, string> = {
  socials_loading: 'Cargando…',

  socials_noPostsContext: 'En',
  socials_eachStoryHasOwn: 'aún no has descubierto ninguna publicación. Cada historia tiene las suyas:',
  socials_switchContext: 'cambia a otra',
  socials_seeAvailable: 'y mira qué se cuenta por allí.',

  socials_comments_title: 'Comentarios',
  socials_comments_write: 'Escribe un comentario',
  socials_comments_placeholder: 'Escribe un comentario',
  socials_comments_name: 'Tu nombre',
  socials_comments_empty: 'Aún no hay comentarios. El tuyo podría ser el primero.',
  socials_comments_hint: 'Los comentarios aparecen cuando los hemos revisado.',
  socials_comments_inreview: 'En revisión',
  socials_comments_notpublished: 'Sin publicar',
  socials_comments_moved: 'Movido a Mensajes',
  socials_comments_reply: 'Responder',
  socials_comments_replying: 'Respuesta a',
  socials_comments_viewall: 'Ver todos los comentarios',

  socials_newBelowOne: '1 publicación nueva más abajo',
  socials_newBelowMany: '{n} publicaciones nuevas más abajo',

  socials_filterEmpty: 'Aquí no hay publicaciones todavía.',
  socials_filterTitle: 'Ver publicaciones de',
  socials_filterAll: 'Ver todas',
  socials_cat_meta: 'Anuncios',
  socials_cat_residents: 'Vecindario',
  socials_cat_business: 'Comercios',
  socials_cat_news: 'Noticias',

  socials_thread: 'Hilo',
  socials_threadClose: 'Volver al muro',
  socials_threadCount: '{n} publicaciones',
  socials_threadPart: 'Parte {n} de {m}',

  socials_comments_original: 'Ver original',
  socials_comments_translation: 'Ver traducción',

  // Reactions, for those who do not see their icons.
  socials_heart: 'Corazón',
  socials_thumb: 'Pulgar arriba',
  socials_clap: 'Aplauso',
  socials_shock: 'Susto',
};
