/*
 * Supplies the French for what is said around the stories: the fiction notice, rating, a lost
 * connection, sharing, mails, a second tab, full storage and tracking. Several keys belong
 * together as heading, body and button, so a change to one should be read along with its
 * neighbours. Typing against shellTexts keeps the keys equal to the English ones.
 */
import type { shellTexts } from '../english/shell.ts';

/**
 * mail_feedbackBody_a ends in a space and mail_feedbackBody_b is only the full stop, so the
 * subject goes between them: with Halloweek it reads "Voici mon avis sur Halloweek." Trimming that
 * space would glue the words together. In mail_restoreBody the doubled line breaks leave a blank
 * line after the request and after each question but the last. tracking_enableInSettings quotes
 * the label of an iOS switch, so that part has to follow the system's wording.
 */
export const shellTextsFrench: Record<keyof typeof shellTexts, string> = {
  fictionDisclaimer_header: 'Tout est inventé',
  fictionDisclaimer:
    'Les habitants, les lieux et les événements de Larkmoor Hills sont imaginaires. Toute ressemblance avec la réalité serait pure coïncidence.',
  fictionDisclaimer_button: 'Compris',

  rate_rateNow: 'Donner une note',
  rate_title2: 'Ça te plaît ?',
  rate_message2:
    'Si tu passes de bons moments ici, prends-en un petit pour noter l’appli. Ça prend moins d’une minute. Merci de ton soutien !',

  signal_connection: 'Connexion à Internet',
  signal_blank: 'Connecte-toi à Internet.',
  signal_onItsWay:
    'Il n’y a pas de connexion pour le moment. Ce que tu viens de faire est en route et arrivera dès que tu seras de nouveau en ligne. Laisse le jeu ouvert d’ici là.',
  signal_contact: 'Connecte-toi à Internet pour charger ce contact.',
  signal_contacts: 'Connecte-toi à Internet pour charger les contacts.',
  signal_offline: 'Hors ligne',

  share_select: 'Choisis un message',
  share_message_own: 'Écrire le mien',
  share_message1:
    'Je connais une petite ville qui a beaucoup trop de secrets. Tu m’aides à découvrir ce qu’elle cache ?',
  share_message2: 'Quelqu’un de Larkmoor Hills n’arrête pas de m’écrire. Je crois que tu devrais lire ça.',
  share_message3: 'Si cette nuit quelqu’un t’écrit de Larkmoor Hills : réponds.',

  mail_systemIosWeb: 'iOS Web',
  mail_systemAndroidWeb: 'Android Web',
  mail_greeting: 'Bonjour Zerur,',
  mail_restoreBody:
    'Peux-tu m’aider à retrouver ma progression ?\n\nMon nom dans le jeu :\n\nLe dernier chapitre ou épisode que j’ai joué :\n\nLe téléphone sur lequel je jouais :',
  mail_feedbackBody_a: 'Voici mon avis sur ',
  mail_feedbackBody_b: '.',

  window_elsewhere: 'Ton téléphone est resté dans un autre onglet',
  window_elsewhere_b:
    'Tout est gardé jusqu’ici. Il n’y a qu’un seul téléphone, pour qu’aucune de tes réponses ne se perde. Tu veux le récupérer ?',
  window_comeBack: 'Jouer ici',
  storage_full: 'La mémoire est pleine',
  storage_full_b:
    'Rien de nouveau ne peut être enregistré pour le moment : ce que tu joues maintenant risque d’avoir disparu au prochain démarrage. Libère un peu de place sur ton appareil.',

  privacyPolicy: 'Politique de confidentialité',
  backButton_instruction: 'Appuie encore sur retour pour quitter l’appli.',
  live_subheading: 'En direct de Larkmoor Hills',
  tracking_thanksForSupport: 'Merci de ton soutien !',
  tracking_enableInSettings: 'Active aussi « Autoriser le suivi » pour cette appli dans les réglages d’iOS.',
};
