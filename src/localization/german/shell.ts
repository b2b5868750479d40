/*
 * Supplies the German for what is said around the stories, from the fiction notice and the rating
 * request to connection, sharing, mail, tabs and storage. The texts are finished strings without
 * marks to fill in; the one gap lies between the two halves of the feedback mail. The type-only
 * import ties the keys to the English table and leaves the wording free.
 */
import type { shellTexts } from '../english/shell.ts';

/**
 * mail_restoreBody and mail_feedbackBody_a begin in lower case on purpose of grammar: in a German
 * letter the sentence goes on after the comma of "Hallo Zerur,". If the greeting ever ended in
 * another sign, both would need a capital. The feedback halves close around a subject: with
 * Halloweek they give "ich möchte dir Feedback geben zu Halloweek.", which relies on the space at
 * the end of the first half. „Tracking erlauben“ is the label of an iOS switch and follows the
 * system's wording.
 */
export const shellTextsGerman: Record<keyof typeof shellTexts, string> = {
  fictionDisclaimer_header: 'Alles erfunden',
  fictionDisclaimer:
    'Die Menschen, Orte und Ereignisse von Larkmoor Hills sind frei erfunden. Jede Ähnlichkeit mit der Wirklichkeit ist reiner Zufall.',
  fictionDisclaimer_button: 'Verstanden',

  rate_rateNow: 'Jetzt bewerten',
  rate_title2: 'Gefällt es dir?',
  rate_message2:
    'Wenn dir die App Spaß macht: Nimmst du dir einen Moment, um sie zu bewerten? Es dauert keine Minute. Danke für deine Unterstützung!',

  signal_connection: 'Internetverbindung',
  signal_blank: 'Bitte verbinde dich mit dem Internet.',
  signal_onItsWay:
    'Im Moment gibt es keine Verbindung. Was du gerade getan hast, ist unterwegs und kommt an, sobald du wieder online bist. Lass das Spiel bitte so lange offen.',
  signal_contact: 'Bitte verbinde dich mit dem Internet, um diesen Kontakt zu laden.',
  signal_contacts: 'Bitte verbinde dich mit dem Internet, um die Kontakte zu laden.',
  signal_offline: 'Offline',

  share_select: 'Wähle eine Nachricht',
  share_message_own: 'Selbst schreiben',
  share_message1:
    'Ich kenne eine kleine Stadt mit viel zu vielen Geheimnissen. Hilfst du mir herauszufinden, was dort los ist?',
  share_message2: 'Jemand aus Larkmoor Hills schreibt mir ständig. Ich glaube, das solltest du lesen.',
  share_message3: 'Wenn dir heute Nacht jemand Fremdes aus Larkmoor Hills schreibt: Antworte.',

  mail_systemIosWeb: 'iOS Web',
  mail_systemAndroidWeb: 'Android Web',
  mail_greeting: 'Hallo Zerur,',
  mail_restoreBody:
    'bitte hilf mir, meinen Fortschritt zurückzubekommen.\n\nMein Name im Spiel:\n\nDas letzte Kapitel oder die letzte Folge, die ich gespielt habe:\n\nDas Handy, auf dem ich gespielt habe:',
  mail_feedbackBody_a: 'ich möchte dir Feedback geben zu ',
  mail_feedbackBody_b: '.',

  window_elsewhere: 'Dein Telefon liegt in einem anderen Tab',
  window_elsewhere_b:
    'Alles bis hierher ist gesichert. Es gibt nur ein Telefon, damit keine deiner Antworten verloren geht. Möchtest du es zurück?',
  window_comeBack: 'Hier weiterspielen',
  storage_full: 'Dein Speicher ist voll',
  storage_full_b:
    'Gerade lässt sich nichts Neues speichern: Was du jetzt spielst, kann nach dem nächsten Start weg sein. Schaff etwas Platz auf deinem Gerät.',

  privacyPolicy: 'Datenschutzerklärung',
  backButton_instruction: 'Noch einmal zurück, um die App zu verlassen.',
  live_subheading: 'Live aus Larkmoor Hills',
  tracking_thanksForSupport: 'Danke für deine Unterstützung!',
  tracking_enableInSettings: 'Bitte schalte in den iOS-Einstellungen dieser App auch „Tracking erlauben“ ein.',
};
