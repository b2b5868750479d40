/*
 * Gives the Turkish wording for notifications, rewards and the prompts between chapters. TURKISH
 * spreads it in among the other groups, and the type-only import ties its keys to the English
 * record without loading that record.
 */
import type { alertsTexts } from '../english/alerts.ts';

/**
 * Sentences are built so that a marker needs no ending: [name] is the subject in “[name] bir
 * fotoğraf gönderdi”, and in dontRushIt the separate word “ile” follows it. A name put there can
 * then end in any sound. Nouns stay singular after a number in Turkish, but Tickets and Circuits
 * are names and keep their English form. A marker left out is not noticed by the compiler, which
 * checks the keys and that each value is a string.
 */
export const alertsTextsTurkish: Record<keyof typeof alertsTexts, string> = {
  notification_newMessage: 'Yeni mesaj',
  notification_zerur1:
    'Hey, biri senden cevap bekliyor. Biliyorsun, sen ne yapacaklarını söylemeyince herkes olduğu yerde kalakalıyor…',
  notification_zerur3: 'Ben Zerur. Nerelerdesin? Galiba cevapsız bir mesajın kalmış…',
  notification_sentImage: '[name] bir fotoğraf gönderdi',
  notification_sentVideo: '[name] bir video gönderdi',
  notification_sentAudio: '[name] bir sesli mesaj gönderdi',
  notification_sentSong: '[name] bir şarkı gönderdi',
  notification_sentLink: '[name] bir bağlantı gönderdi',
  notification_name_zerur: 'Yardım botu:',
  notification_lkh_name_zerur: 'Vuv Usta:',
  notification_lkh_zerur1: 'Bence şuna bir göz atmalısın',
  notification_lkh_zerur2: 'LARKMOOR HILLS’deki dostların ne âlemde?',
  notification_lkh_zerur3: 'Çözülecek daha bir sürü sır var. Sen neyi bekliyorsun?',

  molerts_ticketsGained2: 'Cebindeki toplam:',
  molerts_nutritionGained:
    '[x] Jack-O / Nutrition kazandın. Bununla [x] kez beklemeden geçebilir, yol üstünde [y] Tickets toplayabilirsin.',
  molerts_circuitsGained: '[x] Circuits kazandın.',
  molerts_ticketGained: 'Bir Ticket cebine girdi bile.',
  molerts_ticketsGained: '[x] Tickets cebine girdi bile.',
  molerts_ticketsGained1: 'Tickets topladın',

  notifications_header: 'Bildirimler',
  notifications_ask: 'Biri sana yazınca haber verelim mi?',
  notifications_changeInSettings: 'Bildirimler şu an kapalı. Cihazının ayarlarından açabilirsin.',
  notifications_info: 'Uygulama kapalıyken de mesajlardan haberin olsun.',

  bestWithMusic: 'En güzeli müzikle…',
  yesPlease: 'Olur',
  notifcation_zerur2: 'Nasıl gidiyor?',
  letsgo: 'Hadi bakalım',
  chapterUnlocked: 'Yeni bölüm açıldı',
  dontRushIt:
    'Acelen ne? Bir önceki sohbette “[name]” ile pek konuşmadın. Şimdi geri dönüp hikâyede gözden kaçanları öğrenebilirsin.',
  rushIt: 'Yine de devam et',
  previousConversation: 'Önceki sohbete dön',
  previewAutoReset: '[x] saniye sonra kendiliğinden biter.',
  newFeatureDiscovered: 'Yeni bir şey keşfettin',
  post_newPost: 'Yeni gönderi',
  post_readNow: 'Oku',
};
