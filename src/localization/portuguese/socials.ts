/*
 * Supplies the Portuguese wording for the feed of posts, its filter, threads and comments. The
 * import is type-only: the English texts lend their keys to the compiler and add nothing at run
 * time. Some values are whole labels, others are parts of a sentence or templates with {n} and
 * {m}.
 */
import type { socialsTexts } from '../english/socials.ts';

/**
 * A key missing here or unknown in English fails to compile, but a lost {n} does not. The pieces
 * from socials_noPostsContext to socials_seeAvailable read on as one passage, so their capitals
 * and stops depend on each other. With n = 2 and m = 5, socials_threadPart reads “Parte 2 de 5”.
 */
export const socialsTextsPortuguese: Record<keyof typeof socialsTexts, string> = {
  socials_loading: 'Carregando…',

  socials_noPostsContext: 'Em',
  socials_eachStoryHasOwn: 'você ainda não descobriu nenhum post. Cada história tem os seus:',
  socials_switchContext: 'passe para outra',
  socials_seeAvailable: 'e veja o que andam dizendo por lá.',

  socials_comments_title: 'Comentários',
  socials_comments_write: 'Escreva um comentário',
  socials_comments_placeholder: 'Escreva um comentário',
  socials_comments_name: 'Seu nome',
  socials_comments_empty: 'Nenhum comentário ainda. O seu pode ser o primeiro.',
  socials_comments_hint: 'Os comentários aparecem depois de revisados.',
  socials_comments_inreview: 'Em revisão',
  socials_comments_notpublished: 'Não publicado',
  socials_comments_moved: 'Foi para as mensagens',
  socials_comments_reply: 'Responder',
  socials_comments_replying: 'Resposta a',
  socials_comments_viewall: 'Ver todos os comentários',

  socials_newBelowOne: '1 post novo abaixo',
  socials_newBelowMany: '{n} posts novos abaixo',

  socials_filterEmpty: 'Ainda não há posts aqui.',
  socials_filterTitle: 'Mostrar posts de',
  socials_filterAll: 'Mostrar todos',
  socials_cat_meta: 'Avisos',
  socials_cat_residents: 'Moradores',
  socials_cat_business: 'Comércio',
  socials_cat_news: 'Notícias',

  socials_thread: 'Fio',
  socials_threadClose: 'Voltar ao feed',
  socials_threadCount: '{n} posts',
  socials_threadPart: 'Parte {n} de {m}',

  socials_comments_original: 'Mostrar original',
  socials_comments_translation: 'Mostrar tradução',

  // Reactions, for those who do not see their icons.
  socials_heart: 'Coração',
  socials_thumb: 'Polegar para cima',
  socials_clap: 'Aplausos',
  socials_shock: 'Espanto',
};
