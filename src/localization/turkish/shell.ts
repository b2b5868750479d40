/*
 * Carries the Turkish wording for matters of the whole app, from connection and storage to
 * sharing, mails and ratings. Through TURKISH it reaches whyNotWritten, which shows
 * signal_onItsWay under the header signal_connection for a LateWrite and uses signal_blank as the
 * message when the player is offline.
 */
import type { shellTexts } from '../english/shell.ts';

/**
 * The verb comes last in Turkish, so most of the feedback sentence stands in its second part:
 * “Sana ” + “Radyo” + “ hakkında düşündüklerimi yazmak istiyorum.” The spaces next to the gap
 * belong to the texts and must not be trimmed. Endings on Larkmoor Hills follow the curly ’,
 * which, unlike a straight one, does not close a single-quoted string. In mail_restoreBody, \n\n
 * puts an empty line after each question for the answer.
 */
export const shellTextsTurkish: Record<keyof typeof shellTexts, string> = {
  fictionDisclaimer_header: 'Hepsi kurmaca',
  fictionDisclaimer:
    'Larkmoor Hills’deki kişiler, yerler ve olaylar hayal ürünüdür. Gerçeğe benzeyen bir şey görürsen, tamamen tesadüf.',
  fictionDisclaimer_button: 'Anladım',

  rate_rateNow: 'Puan ver',
  rate_title2: 'Burayı sevdin mi?',
  rate_message2:
    'Uygulamadan keyif alıyorsan bize bir puan verir misin? Bir dakikanı bile almaz. Desteğin için şimdiden teşekkürler!',

  signal_connection: 'İnternet bağlantısı',
  signal_blank: 'Önce internete bağlan.',
  signal_onItsWay:
    'Şu anda bağlantı yok. Az önce yaptığın şey yolda; yeniden çevrimiçi olduğunda ulaşacak. O zamana kadar oyunu kapatma.',
  signal_contact: 'Bu kişinin yüklenmesi için internete bağlan.',
  signal_contacts: 'Kişilerin yüklenmesi için internete bağlan.',
  signal_offline: 'Çevrimdışı',

  share_select: 'Bir mesaj seç',
  share_message_own: 'Kendin yaz',
  share_message1: 'Küçük bir kasaba biliyorum, boyundan büyük sırları var. Ne sakladığını bulmama yardım eder misin?',
  share_message2: 'Larkmoor Hills’den biri bana yazıp duruyor. Bence bunu senin de okuman lazım.',
  share_message3: 'Bu gece Larkmoor Hills’den bir yabancı yazarsa, cevap ver.',

  mail_systemIosWeb: 'iOS Web',
  mail_systemAndroidWeb: 'Android Web',
  mail_greeting: 'Merhaba Zerur,',
  mail_restoreBody:
    'İlerlememi geri almama yardım eder misin?\n\nOyundaki adım:\n\nEn son oynadığım bölüm:\n\nOynadığım telefon:',
  mail_feedbackBody_a: 'Sana ',
  mail_feedbackBody_b: ' hakkında düşündüklerimi yazmak istiyorum.',

  window_elsewhere: 'Telefonun başka bir sekmede duruyor',
  window_elsewhere_b:
    'Buraya kadar her şey kayıtlı. Hiçbir cevabın kaybolmasın diye tek bir telefon var. Buraya almak ister misin?',
  window_comeBack: 'Burada devam et',
  storage_full: 'Depolama alanı dolu',
  storage_full_b:
    'Şu anda yeni hiçbir şey kaydedilemiyor: Şimdi oynadıkların bir sonraki açılışta kaybolabilir. Cihazında biraz yer aç.',

  privacyPolicy: 'Gizlilik politikası',
  backButton_instruction: 'Çıkmak için bir kez daha geri git.',
  live_subheading: 'Larkmoor Hills’den canlı',
  tracking_thanksForSupport: 'Desteğin için teşekkürler!',
  tracking_enableInSettings: 'iOS ayarlarında da bu uygulama için “Takibe İzin Ver” seçeneğini aç.',
};
