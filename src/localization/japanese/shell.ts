/*
 * Provides the Japanese texts for connection, storage, sharing, mail, rating and privacy notices.
 * Whole sentences sit beside fragments that make sense once joined, above all in the mail drafts.
 * Matching keys are enforced through the English table's type; the fit between fragments is left
 * to whoever edits them.
 */
import type { shellTexts } from '../english/shell.ts';

/**
 * The two feedback parts hold one pair of quotation marks between them: a subject "Scrapbook"
 * gives "「Scrapbook」について、感想を送ります。" Changing one bracket without the other would break the pair.
 * The shared messages use casual speech because they are the player's own words to a friend.
 */
export const shellTextsJapanese: Record<keyof typeof shellTexts, string> = {
  fictionDisclaimer_header: 'この物語はフィクションです',
  fictionDisclaimer:
    'Larkmoor Hillsに登場する人物・場所・出来事は、すべて架空のものです。実在のものとは一切関係ありません。',
  fictionDisclaimer_button: 'わかりました',

  rate_rateNow: '評価する',
  rate_title2: '楽しんでいますか？',
  rate_message2:
    'このアプリを気に入ってもらえたら、評価をお願いできますか？ 1分もかかりません。応援、とても励みになります！',

  signal_connection: 'インターネット接続',
  signal_blank: 'インターネットに接続してください。',
  signal_onItsWay:
    '今は接続がありません。いまの操作は送信待ちで、オンラインに戻るとすぐに届きます。それまでゲームを閉じないでください。',
  signal_contact: 'この連絡先を読み込むには、インターネットに接続してください。',
  signal_contacts: '連絡先の一覧を読み込むには、インターネットに接続してください。',
  signal_offline: 'オフライン',

  share_select: 'メッセージを選ぶ',
  share_message_own: '自分で書く',
  share_message1: '秘密だらけの小さな町を見つけた。何が隠されてるのか、一緒に調べてくれない？',
  share_message2: 'Larkmoor Hillsの誰かが、ずっとメッセージを送ってくる。これ、読んでほしい。',
  share_message3: '今夜、Larkmoor Hillsの知らない誰かからメッセージが来たら、返事をして。',

  mail_systemIosWeb: 'iOS Web',
  mail_systemAndroidWeb: 'Android Web',
  mail_greeting: 'Zerurさん、こんにちは。',
  mail_restoreBody:
    'ゲームの進行状況を元に戻したいので、力を貸してください。\n\nゲームでの名前：\n\n最後に遊んだ章またはエピソード：\n\n遊んでいたスマホの機種：',
  mail_feedbackBody_a: '「',
  mail_feedbackBody_b: '」について、感想を送ります。',

  window_elsewhere: 'スマホは別のタブにあります',
  window_elsewhere_b:
    'ここまでの内容は保存されています。返事がひとつも失われないように、スマホは1台だけ。こちらに持ってきますか？',
  window_comeBack: 'ここで続ける',
  storage_full: '空き容量がありません',
  storage_full_b:
    'いまは新しい内容を保存できません。このまま遊んだ分は、次に起動したとき消えているかもしれません。端末の空き容量を増やしてください。',

  privacyPolicy: 'プライバシーポリシー',
  backButton_instruction: 'もう一度「戻る」を押すと、アプリを終了します。',
  live_subheading: 'Larkmoor Hillsから生中継',
  tracking_thanksForSupport: '応援ありがとうございます！',
  tracking_enableInSettings: 'iOSの設定で、このアプリの「トラッキングを許可」もオンにしてください。',
};
