/*
 * Holds the German wording for notifications, rewards and the prompts around chapters. Its keys
 * are taken from the English alerts by a type-only import, which costs nothing at run time. The
 * German index spreads the table into GERMAN, so a key must not reappear in another German table
 * with a different text.
 */
import type { alertsTexts } from '../english/alerts.ts';

/**
 * The nutrition text names [x] twice, unlike the French one. With 4 for [x] and 2 for [y] it reads
 * "Du hast 4 Jack-O / Nutrition bekommen. Damit kannst du 4 Pausen überspringen und nebenbei 2
 * Tickets sammeln.", so filling in just the first [x] would leave a bare mark on the screen. The
 * compiler does not look inside the strings and cannot warn of that. Keys such as
 * notifcation_zerur2 must be spelled as in English; renaming one here alone does not compile.
 */
export const alertsTextsGerman: Record<keyof typeof alertsTexts, string> = {
  notification_newMessage: 'Neue Nachricht',
  notification_zerur1:
    'Hey, da wartet jemand auf eine Antwort von dir. Du weißt ja: Ohne dich sind die Leute völlig aufgeschmissen …',
  notification_zerur3: 'Zerur hier. Lange nichts gehört. Ich glaube, da ist noch eine Nachricht unbeantwortet …',
  notification_sentImage: '[name] hat ein Foto geschickt',
  notification_sentVideo: '[name] hat ein Video geschickt',
  notification_sentAudio: '[name] hat eine Sprachnachricht geschickt',
  notification_sentSong: '[name] hat einen Song geschickt',
  notification_sentLink: '[name] hat einen Link geschickt',
  notification_name_zerur: 'Hilfe-Bot:',
  notification_lkh_name_zerur: 'Meister Vuv:',
  notification_lkh_zerur1: 'Ich glaube, das solltest du dir mal ansehen',
  notification_lkh_zerur2: 'Wie geht es eigentlich deinen Leuten in LARKMOOR HILLS?',
  notification_lkh_zerur3: 'Da warten noch jede Menge Geheimnisse. Und worauf wartest du?',

  molerts_ticketsGained2: 'Du hast',
  molerts_nutritionGained:
    'Du hast [x] Jack-O / Nutrition bekommen. Damit kannst du [x] Pausen überspringen und nebenbei [y] Tickets sammeln.',
  molerts_circuitsGained: 'Du hast [x] Circuits bekommen.',
  molerts_ticketGained: 'Ein Ticket hat den Weg in deine Tasche gefunden.',
  molerts_ticketsGained: '[x] Tickets haben den Weg in deine Tasche gefunden.',
  molerts_ticketsGained1: 'Tickets gesammelt',

  notifications_header: 'Benachrichtigungen',
  notifications_ask: 'Möchtest du Bescheid bekommen, wenn dir jemand schreibt?',
  notifications_changeInSettings:
    'Benachrichtigungen sind zurzeit ausgeschaltet. Du kannst sie in den Einstellungen deines Geräts einschalten.',
  notifications_info: 'Damit du Nachrichten auch bei geschlossener App bekommst.',

  bestWithMusic: 'Am besten mit Musik …',
  yesPlease: 'Ja, bitte',
  notifcation_zerur2: 'Na, wie läuft es?',
  letsgo: 'Los geht’s',
  chapterUnlocked: 'Kapitel freigeschaltet',
  dontRushIt:
    'Nicht so eilig! In der letzten Unterhaltung mit „[name]“ hast du noch nicht viel gesagt. Du kannst jetzt zurückgehen und mehr über die Geschichte erfahren.',
  rushIt: 'Trotzdem weiter',
  previousConversation: 'Zur vorigen Unterhaltung',
  previewAutoReset: 'Endet von selbst in [x] Sekunden.',
  newFeatureDiscovered: 'Neues entdeckt',
  post_newPost: 'Neuer Beitrag',
  post_readNow: 'Jetzt lesen',
};
