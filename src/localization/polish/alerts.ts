/*
 * Polish wording for notifications, for the messages about Tickets, Nutrition and Circuits gained,
 * and for short prompts between chapters. The table is spread into POLISH, where a later table
 * with the same key would win. The English table is imported as a type alone, so it lends its keys
 * and adds nothing at run time.
 */
import type { alertsTexts } from '../english/alerts.ts';

/**
 * A key that is missing here, or that English lacks, fails the type check, so spellings such as
 * notifcation_zerur2 must match the English ones. In molerts_nutritionGained, [x] counts the
 * Nutrition and also the pauses to skip, [y] the Tickets: with 3 and 6, three pauses and six
 * Tickets. "s." in previewAutoReset fits after 1, 2 or 5, where the full word would change its
 * ending.
 */
export const alertsTextsPolish: Record<keyof typeof alertsTexts, string> = {
  notification_newMessage: 'Nowa wiadomość',
  notification_zerur1:
    'Hej, ktoś czeka na twoją odpowiedź. Wiesz, jak to jest: bez ciebie ci ludzie nie trafią nawet do własnych drzwi…',
  notification_zerur3: 'Tu Zerur. Kopę lat. Zdaje się, że jedna wiadomość wciąż czeka na odpowiedź…',
  notification_sentImage: '[name] przesyła zdjęcie',
  notification_sentVideo: '[name] przesyła film',
  notification_sentAudio: '[name] przesyła wiadomość głosową',
  notification_sentSong: '[name] przesyła piosenkę',
  notification_sentLink: '[name] przesyła link',
  notification_name_zerur: 'Bot pomocnik:',
  notification_lkh_name_zerur: 'Mistrz Vuv:',
  notification_lkh_zerur1: 'Lepiej rzuć na to okiem',
  notification_lkh_zerur2: 'Co słychać u twoich znajomych z LARKMOOR HILLS?',
  notification_lkh_zerur3: 'Tajemnice same się nie rozwiążą. Na co czekasz?',

  molerts_ticketsGained2: 'Masz',
  molerts_nutritionGained:
    'Dostajesz [x] Jack-O / Nutrition. Tyle samo przerw możesz pominąć, a po drodze zebrać [y] Tickets.',
  molerts_circuitsGained: 'Dostajesz [x] Circuits.',
  molerts_ticketGained: 'Do twojej kieszeni trafia Ticket.',
  molerts_ticketsGained: 'Masz w kieszeni o [x] Tickets więcej.',
  molerts_ticketsGained1: 'Tickets w kieszeni',

  notifications_header: 'Powiadomienia',
  notifications_ask: 'Dać ci znać, gdy ktoś do ciebie napisze?',
  notifications_changeInSettings: 'Powiadomienia są teraz wyłączone. Możesz je włączyć w ustawieniach urządzenia.',
  notifications_info: 'Wiadomości dotrą do ciebie także wtedy, gdy aplikacja jest zamknięta.',

  bestWithMusic: 'Najlepiej z muzyką…',
  yesPlease: 'Tak, poproszę',
  notifcation_zerur2: 'Jak leci?',
  letsgo: 'Zaczynamy',
  chapterUnlocked: 'Rozdział odblokowany',
  dontRushIt:
    'Nie tak szybko! [name] ma ci jeszcze sporo do powiedzenia. Możesz teraz wrócić do poprzedniej rozmowy i dowiedzieć się więcej.',
  rushIt: 'Mimo to idę dalej',
  previousConversation: 'Do poprzedniej rozmowy',
  previewAutoReset: 'Podgląd zniknie za [x] s.',
  newFeatureDiscovered: 'Nowe odkrycie',
  post_newPost: 'Nowy post',
  post_readNow: 'Czytaj',
};
