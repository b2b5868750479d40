/*
 * Holds the French wording for notifications, reward messages and the short prompts shown around
 * chapters. The import is type-only: it lends the English key set to the compiler and is gone at
 * run time, so no English text is loaded through here. The French index spreads this table into
 * FRENCH, where its keys share one flat space with those of the other tables.
 */
import type { alertsTexts } from '../english/alerts.ts';

/**
 * The Record type turns a missing or an extra key into a compile error, but it sees only strings:
 * a lost or altered [name], [x] or [y] goes unnoticed. Keep the marks letter for letter; the words
 * around them may move. With 3 for [x], molerts_ticketsGained ends in "+3 Tickets", while the
 * singular has its own key with the 1 written out. molerts_ticketsGained2 and
 * molerts_ticketsGained1 are fragments, not whole sentences.
 */
export const alertsTextsFrench: Record<keyof typeof alertsTexts, string> = {
  notification_newMessage: 'Nouveau message',
  notification_zerur1:
    'Hé, quelqu’un attend ta réponse. Tu les connais : si tu ne leur dis pas quoi faire, c’est la panique…',
  notification_zerur3: 'Ici Zerur. Ça fait un bail. Je crois bien qu’un message attend encore sa réponse…',
  notification_sentImage: '[name] t’a envoyé une photo',
  notification_sentVideo: '[name] t’a envoyé une vidéo',
  notification_sentAudio: '[name] t’a envoyé un message vocal',
  notification_sentSong: '[name] t’a envoyé une chanson',
  notification_sentLink: '[name] t’a envoyé un lien',
  notification_name_zerur: 'Robot d’aide :',
  notification_lkh_name_zerur: 'Maître Vuv :',
  notification_lkh_zerur1: 'Je crois que tu devrais jeter un œil à ça',
  notification_lkh_zerur2: 'Au fait, comment va ton petit monde à LARKMOOR HILLS ?',
  notification_lkh_zerur3: 'Ce ne sont pas les mystères qui manquent ici. Qu’est-ce que tu attends ?',

  molerts_ticketsGained2: 'Tu as',
  molerts_nutritionGained:
    'Tu as reçu [x] Jack-O / Nutrition. Autant de pauses que tu peux sauter, avec [y] Tickets à ramasser au passage.',
  molerts_circuitsGained: 'Tu as reçu [x] Circuits.',
  molerts_ticketGained: 'Ta poche s’alourdit : +1 Ticket.',
  molerts_ticketsGained: 'Ta poche s’alourdit : +[x] Tickets.',
  molerts_ticketsGained1: 'Tickets en plus',

  notifications_header: 'Notifications',
  notifications_ask: 'On te prévient quand quelqu’un t’écrit ?',
  notifications_changeInSettings:
    'Les notifications sont désactivées. Tu peux les activer dans les réglages de ton appareil.',
  notifications_info: 'Pour recevoir tes messages même quand l’appli est fermée.',

  bestWithMusic: 'Encore mieux en musique…',
  yesPlease: 'Oui, volontiers',
  notifcation_zerur2: 'Alors, quoi de neuf ?',
  letsgo: 'C’est parti',
  chapterUnlocked: 'Chapitre débloqué',
  dontRushIt:
    'Pas si vite ! Dans la discussion d’avant, avec « [name] », tu n’as presque rien dit. Tu peux y retourner et en apprendre plus sur l’histoire.',
  rushIt: 'Continuer quand même',
  previousConversation: 'Discussion précédente',
  previewAutoReset: 'Fin de l’aperçu dans [x] s',
  newFeatureDiscovered: 'Nouvelle découverte',
  post_newPost: 'Nouvelle publication',
  post_readNow: 'Lire',
};
