/*
 * Supplies the Turkish wording for the feed, its threads, filters and comments, as one of the
 * groups that make up TURKISH. Its keys are those of the English record, checked when compiling,
 * while the markers inside the values are not checked.
 */
import type { socialsTexts } from '../english/socials.ts';

/**
 * “Henüz” and “hikâyesinden” leave room between them for a story's name, so the ending sits on the
 * word for story and the name stays bare. A noun keeps its singular after a number: “1 yeni
 * gönderi” and “3 yeni gönderi” differ in the figure alone. In socials_threadPart the part comes
 * before the total, as in “Kısım 2 / 5”.
 */
export const socialsTextsTurkish: Record<keyof typeof socialsTexts, string> = {
  socials_loading: 'Yükleniyor…',

  socials_noPostsContext: 'Henüz',
  socials_eachStoryHasOwn: 'hikâyesinden bir gönderiye rastlamadın. Her hikâyeninkiler ayrı.',
  socials_switchContext: 'Başka bir hikâyeye geç',
  socials_seeAvailable: 've orada neler konuşulduğuna bak.',

  socials_comments_title: 'Yorumlar',
  socials_comments_write: 'Yorum yaz',
  socials_comments_placeholder: 'Yorum yaz',
  socials_comments_name: 'Adın',
  socials_comments_empty: 'Henüz yorum yok. İlkini sen yazabilirsin.',
  socials_comments_hint: 'Yorumlar kontrol edildikten sonra görünür.',
  socials_comments_inreview: 'İnceleniyor',
  socials_comments_notpublished: 'Yayımlanmadı',
  socials_comments_moved: 'Mesajlara taşındı',
  socials_comments_reply: 'Yanıtla',
  socials_comments_replying: 'Yanıtlanan:',
  socials_comments_viewall: 'Bütün yorumları gör',

  socials_newBelowOne: 'Aşağıda 1 yeni gönderi',
  socials_newBelowMany: 'Aşağıda {n} yeni gönderi',

  socials_filterEmpty: 'Burada henüz gönderi yok.',
  socials_filterTitle: 'Kimin gönderileri görünsün?',
  socials_filterAll: 'Hepsini göster',
  socials_cat_meta: 'Duyurular',
  socials_cat_residents: 'Kasabalılar',
  socials_cat_business: 'Esnaf',
  socials_cat_news: 'Haberler',

  socials_thread: 'Konu',
  socials_threadClose: 'Akışa dön',
  socials_threadCount: '{n} gönderi',
  socials_threadPart: 'Kısım {n} / {m}',

  socials_comments_original: 'Aslını göster',
  socials_comments_translation: 'Çeviriyi göster',

  // Reactions, for those who do not see their icons.
  socials_heart: 'Kalp',
  socials_thumb: 'Beğeni',
  socials_clap: 'Alkış',
  socials_shock: 'Şaşkınlık',
};
