/*
 * Holds the Italian wording for message notifications, reward notices and prompts such as the one
 * about an unfinished chat. The key set is taken from the English table through a type-only
 * import, so nothing of that table is loaded at run time, while a key missing here or unknown
 * there stops the type check. ITALIAN in index.ts spreads this table into one flat dictionary,
 * where a group spread later would silently win over an equal key.
 */
import type { alertsTexts } from '../english/alerts.ts';

/**
 * Tokens such as [name], [x] and [y] are placeholders and keep their spelling; with x = 3 and y =
 * 6 the nutrition text speaks of 3 Jack-O / Nutrition and 6 Ticket. "Ha mandato" does not agree
 * with its subject, so the line fits a sender of either gender. One ticket has a text of its own
 * without a number, and "Ticket" has the same form in the plural. "Ora hai" and "Ticket in più"
 * are pieces that need a number beside them.
 */
export const alertsTextsItalian: Record<keyof typeof alertsTexts, string> = {
  notification_newMessage: 'Nuovo messaggio',
  notification_zerur1:
    'Ehi, c’è qualcuno che aspetta una tua risposta. Lo sai: senza di te, qui non sanno dove sbattere la testa…',
  notification_zerur3: 'Sono Zerur. È un pezzo che non ci si sente. Mi sa che hai un messaggio senza risposta…',
  notification_sentImage: '[name] ha mandato una foto',
  notification_sentVideo: '[name] ha mandato un video',
  notification_sentAudio: '[name] ha mandato un vocale',
  notification_sentSong: '[name] ha mandato una canzone',
  notification_sentLink: '[name] ha mandato un link',
  notification_name_zerur: 'Bot tuttofare:',
  notification_lkh_name_zerur: 'Maestro Vuv:',
  notification_lkh_zerur1: 'Secondo me dovresti dare un’occhiata qui',
  notification_lkh_zerur2: 'Come se la passano i tuoi amici a LARKMOOR HILLS?',
  notification_lkh_zerur3: 'I misteri non si risolvono da soli. Che cosa aspetti?',

  molerts_ticketsGained2: 'Ora hai',
  molerts_nutritionGained:
    'Hai ricevuto [x] Jack-O / Nutrition: ogni porzione ti fa saltare una pausa e, strada facendo, puoi raccogliere [y] Ticket.',
  molerts_circuitsGained: 'Hai ricevuto [x] Circuits.',
  molerts_ticketGained: 'Guarda un po’ che cosa ti è finito in tasca: un Ticket.',
  molerts_ticketsGained: 'Guarda un po’ che cosa ti è finito in tasca: [x] Ticket.',
  molerts_ticketsGained1: 'Ticket in più',

  notifications_header: 'Notifiche',
  notifications_ask: 'Ti avvisiamo quando qualcuno ti scrive?',
  notifications_changeInSettings:
    'Al momento le notifiche sono disattivate. Puoi attivarle nelle impostazioni del tuo dispositivo.',
  notifications_info: 'Per sapere chi ti scrive anche quando l’app è chiusa o in background.',

  bestWithMusic: 'Con la musica è meglio…',
  yesPlease: 'Sì, grazie',
  notifcation_zerur2: 'Allora, come va?',
  letsgo: 'Andiamo',
  chapterUnlocked: 'Capitolo sbloccato',
  dontRushIt:
    'Che fretta c’è? Nell’ultima conversazione con “[name]” non hai detto granché. Puoi tornare indietro e scoprire qualcosa in più sulla storia.',
  rushIt: 'Vai avanti lo stesso',
  previousConversation: 'Chat precedente',
  previewAutoReset: 'L’anteprima finisce tra [x] s.',
  newFeatureDiscovered: 'Novità scoperta',
  post_newPost: 'Nuovo post',
  post_readNow: 'Leggi ora',
};
