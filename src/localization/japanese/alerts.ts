/*
 * Holds the Japanese wording for notifications, rewards and short prompts, typed so that its keys
 * match the English table exactly. JAPANESE in index.ts spreads it into a single dictionary, so
 * its keys must not collide with those of another group. The type says nothing about placeholders;
 * a mistyped token still compiles as plain text.
 */
import type { alertsTexts } from '../english/alerts.ts';

/**
 * [x] occurs twice in the nutrition text, for the portions and for the waits they skip, so filling
 * it in must reach both places. "枚のチケットを獲得" begins with a counter and needs its number directly in
 * front: 3 gives "3枚のチケットを獲得".
 */
export const alertsTextsJapanese: Record<keyof typeof alertsTexts, string> = {
  notification_newMessage: '新着メッセージ',
  notification_zerur1: 'ねえ、返事を待ってる人がいるよ。みんな、君が決めてくれないと何もできないんだから…',
  notification_zerur3: 'Zerurだよ。久しぶり。まだ返事してないメッセージ、あるんじゃない？',
  notification_sentImage: '[name]が写真を送信しました',
  notification_sentVideo: '[name]が動画を送信しました',
  notification_sentAudio: '[name]がボイスメッセージを送信しました',
  notification_sentSong: '[name]が曲を送信しました',
  notification_sentLink: '[name]がリンクを送信しました',
  notification_name_zerur: 'ヘルプボット：',
  notification_lkh_name_zerur: 'Vuv師匠：',
  notification_lkh_zerur1: 'これは見ておいたほうがよいぞ',
  notification_lkh_zerur2: 'LARKMOOR HILLSの友人たちは、元気にしておるかな？',
  notification_lkh_zerur3: '解けていない謎が、まだ山ほどある。さて、何を待っておるのじゃ？',

  // Read as one line: this text, the balance and "Tickets".
  molerts_ticketsGained2: '所持数：',
  molerts_nutritionGained:
    'Jack-O / Nutritionを[x]個もらいました。待ち時間を[x]回スキップでき、そのあいだにチケットも[y]枚集まります。',
  molerts_circuitsGained: 'Circuitsを[x]個もらいました。',
  molerts_ticketGained: 'いつのまにか、ポケットにチケットが1枚入っています。',
  molerts_ticketsGained: 'いつのまにか、ポケットにチケットが[x]枚入っています。',
  molerts_ticketsGained1: '枚のチケットを獲得',

  notifications_header: '通知',
  notifications_ask: 'メッセージが届いたら、お知らせしましょうか？',
  notifications_changeInSettings: '通知は今オフになっています。端末の設定でオンにできます。',
  notifications_info: 'アプリを閉じていても、メッセージが届けばわかります。',

  bestWithMusic: '音楽と一緒にどうぞ…',
  yesPlease: 'お願いします',
  notifcation_zerur2: '調子はどう？',
  letsgo: '行こう',
  chapterUnlocked: '新しい章が開きました',
  dontRushIt:
    'あわてずに！ ひとつ前の「[name]」との会話は、まだあまり進んでいないようです。今なら戻って、物語をもっと深く知ることができます。',
  rushIt: 'このまま進む',
  previousConversation: '前の会話に戻る',
  previewAutoReset: 'あと[x]秒で元に戻ります。',
  newFeatureDiscovered: '新機能を発見',
  post_newPost: '新しい投稿',
  post_readNow: '今すぐ読む',
};
