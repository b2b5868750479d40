/*
 * Contains the Japanese wording of the social feed, its comments, filters and threads. Keys come
 * from the English table's type, and the entries join the flat dictionary in index.ts. Some texts
 * continue a sentence begun by another entry.
 */
import type { socialsTexts } from '../english/socials.ts';

/**
 * "の投稿は" attaches to the story title before it, so that text can't stand first. The thread label
 * names the total before the position: n = 2 and m = 5 give "5件中2件目", which works because the
 * tokens are told apart by name and not by order.
 */
export const socialsTextsJapanese: Record<keyof typeof socialsTexts, string> = {
  socials_loading: '読み込み中…',

  socials_noPostsContext: '物語',
  socials_eachStoryHasOwn: 'の投稿は、まだ見つかっていません。投稿は物語ごとに違います。',
  socials_switchContext: '別の物語に切り替えて、',
  socials_seeAvailable: 'どんな投稿があるか見てみませんか。',

  socials_comments_title: 'コメント',
  socials_comments_write: 'コメントを書く',
  socials_comments_placeholder: 'コメントを書く',
  socials_comments_name: '名前',
  socials_comments_empty: 'コメントはまだありません。最初のひとことをどうぞ。',
  socials_comments_hint: 'コメントは、確認が済みしだい表示されます。',
  socials_comments_inreview: '確認中',
  socials_comments_notpublished: '非公開',
  socials_comments_moved: 'メッセージに移動しました',
  socials_comments_reply: '返信',
  socials_comments_replying: '返信先：',
  socials_comments_viewall: 'コメントをすべて見る',

  socials_newBelowOne: '下に新しい投稿が1件',
  socials_newBelowMany: '下に新しい投稿が{n}件',

  socials_filterEmpty: '投稿はまだありません。',
  socials_filterTitle: '表示する投稿',
  socials_filterAll: 'すべて表示',
  socials_cat_meta: 'お知らせ',
  socials_cat_residents: '住民',
  socials_cat_business: 'お店',
  socials_cat_news: 'ニュース',

  socials_thread: 'スレッド',
  socials_threadClose: 'フィードに戻る',
  socials_threadCount: '{n}件の投稿',
  socials_threadPart: '{m}件中{n}件目',

  socials_comments_original: '原文を表示',
  socials_comments_translation: '翻訳を表示',

  // Reactions, for those who do not see their icons.
  socials_heart: 'ハート',
  socials_thumb: 'いいね',
  socials_clap: '拍手',
  socials_shock: 'びっくり',
};
