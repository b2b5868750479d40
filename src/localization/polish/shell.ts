/*
 * Polish wording for what surrounds the stories: the disclaimer, the request for a rating,
 * connection and storage warnings, messages to share and mails to the team. The share and mail
 * texts are written in the player's own voice, while the others speak to the player.
 */
import type { shellTexts } from '../english/shell.ts';

/**
 * The greeting ends in a comma, so mail_restoreBody and mail_feedbackBody_a go on in small
 * letters. The blank lines made by \n\n leave room under each question for an answer. The two
 * feedback pieces enclose a subject: with "Radio" between them they read "mam kilka uwag na temat:
 * Radio.", which needs the space at the end of the first. The colon lets the subject stand without
 * a case ending. The iOS setting is quoted by its label, so that wording has to follow the
 * system's.
 */
export const shellTextsPolish: Record<keyof typeof shellTexts, string> = {
  fictionDisclaimer_header: 'Wszystko zmyślone',
  fictionDisclaimer:
    'Ludzie, miejsca i wydarzenia z Larkmoor Hills są wymyślone. Wszelkie podobieństwo do prawdziwych jest czysto przypadkowe.',
  fictionDisclaimer_button: 'Jasne',

  rate_rateNow: 'Oceń teraz',
  rate_title2: 'Jak ci się gra?',
  rate_message2:
    'Jeśli dobrze się tu bawisz, zostaw nam ocenę. To nie potrwa nawet minuty, a nam bardzo pomoże. Dzięki!',

  signal_connection: 'Połączenie z internetem',
  signal_blank: 'Połącz się z internetem.',
  signal_onItsWay:
    'W tej chwili nie ma połączenia. Twoja ostatnia zmiana jest w drodze i dotrze, gdy tylko znów będziesz online. Do tego czasu nie zamykaj gry.',
  signal_contact: 'Połącz się z internetem, żeby wczytać ten kontakt.',
  signal_contacts: 'Połącz się z internetem, żeby wczytać kontakty.',
  signal_offline: 'Offline',

  share_select: 'Wybierz wiadomość',
  share_message_own: 'Napisz własną',
  share_message1: 'Znam miasteczko, w którym jest o wiele za dużo tajemnic. Pomożesz mi sprawdzić, co się tam kryje?',
  share_message2: 'Ktoś z Larkmoor Hills ciągle do mnie pisze. Musisz to przeczytać.',
  share_message3: 'Jeśli dziś w nocy napisze do ciebie ktoś obcy z Larkmoor Hills: odpisz.',

  mail_systemIosWeb: 'iOS Web',
  mail_systemAndroidWeb: 'Android Web',
  mail_greeting: 'Cześć Zerur,',
  mail_restoreBody:
    'pomóż mi, proszę, odzyskać postępy w grze.\n\nMoje imię w grze:\n\nOstatni rozdział lub odcinek:\n\nTelefon, na którym gram:',
  mail_feedbackBody_a: 'mam kilka uwag na temat: ',
  mail_feedbackBody_b: '.',

  window_elsewhere: 'Twój telefon leży w innej karcie',
  window_elsewhere_b:
    'Wszystko do tego miejsca jest zapisane. Telefon jest tylko jeden, żeby nie zginęła żadna z twoich odpowiedzi. Chcesz go z powrotem?',
  window_comeBack: 'Graj dalej tutaj',
  storage_full: 'Pamięć jest pełna',
  storage_full_b:
    'W tej chwili nie da się zapisać nic nowego: to, co teraz przejdziesz, może zniknąć po następnym uruchomieniu. Zwolnij trochę miejsca na urządzeniu.',

  privacyPolicy: 'Polityka prywatności',
  backButton_instruction: 'Cofnij jeszcze raz, żeby wyjść z aplikacji.',
  live_subheading: 'Na żywo z Larkmoor Hills',
  tracking_thanksForSupport: 'Dzięki za wsparcie!',
  tracking_enableInSettings: 'Włącz jeszcze „Pozwól na śledzenie” dla tej aplikacji w ustawieniach iOS.',
};
