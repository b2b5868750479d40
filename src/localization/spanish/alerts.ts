/*
 * Gives the Spanish wording for notifications, rewards and the short prompts around chapters and
 * conversations. The record is spread into SPANISH, where a key that also stood in a later group
 * would silently take that group's text. Its keys come from the English record through a type-only
 * import, so nothing English is loaded with it.
 */
import type { alertsTexts } from '../english/alerts.ts';

/**
 * Keys must match the English ones letter for letter, however they are spelled, or the record does
 * not compile. The compiler sees the values as mere strings, so the markers [name], [x] and [y]
 * have to be kept by hand. They may move within a sentence, as [x] and [y] stand for different
 * numbers and are told apart by letter. molerts_ticketGained is the wording for a single Ticket
 * and has no marker; molerts_ticketsGained needs its [x].
 */
export const alertsTextsSpanish: Record<keyof typeof alertsTexts, string> = {
  notification_newMessage: 'Mensaje nuevo',
  notification_zerur1:
    'Oye, hay alguien esperando tu respuesta. Ya sabes cómo es la gente: si no les dices qué hacer, se pierden…',
  notification_zerur3: 'Soy Zerur. ¡Cuánto tiempo! Creo que te queda un mensaje por contestar…',
  notification_sentImage: '[name] te ha enviado una foto',
  notification_sentVideo: '[name] te ha enviado un vídeo',
  notification_sentAudio: '[name] te ha enviado un mensaje de voz',
  notification_sentSong: '[name] te ha enviado una canción',
  notification_sentLink: '[name] te ha enviado un enlace',
  notification_name_zerur: 'Bot de ayuda:',
  notification_lkh_name_zerur: 'Maestro Vuv:',
  notification_lkh_zerur1: 'Creo que deberías echarle un vistazo a esto',
  notification_lkh_zerur2: '¿Qué tal le va a tu gente de LARKMOOR HILLS?',
  notification_lkh_zerur3: 'Quedan un montón de misterios por resolver. ¿A qué esperas?',

  molerts_ticketsGained2: 'Tienes',
  molerts_nutritionGained:
    'Has recibido [x] de Jack-O / Nutrition. Cada unidad te ahorra una espera, y por el camino puedes ganar [y] Tickets.',
  molerts_circuitsGained: 'Has recibido [x] Circuits.',
  molerts_ticketGained: 'Tu bolsillo pesa ahora un Ticket más.',
  molerts_ticketsGained: 'Tu bolsillo pesa ahora [x] Tickets más.',
  molerts_ticketsGained1: 'Tickets al bolsillo',

  notifications_header: 'Notificaciones',
  notifications_ask: '¿Quieres que te avisemos cuando te escriban?',
  notifications_changeInSettings:
    'Las notificaciones están desactivadas. Puedes activarlas en los ajustes de tu dispositivo.',
  notifications_info: 'Para enterarte de los mensajes aunque la app esté cerrada.',

  bestWithMusic: 'Mejor con música…',
  yesPlease: 'Sí, por favor',
  notifcation_zerur2: '¿Cómo va todo?',
  letsgo: 'Vamos allá',
  chapterUnlocked: 'Capítulo desbloqueado',
  dontRushIt:
    '¡Sin prisas! En la conversación anterior con “[name]” apenas has dicho nada. Puedes volver ahora y descubrir algo más de la historia.',
  rushIt: 'Seguir de todos modos',
  previousConversation: 'Conversación anterior',
  previewAutoReset: 'Termina sola en [x] s.',
  newFeatureDiscovered: 'Has descubierto algo nuevo',
  post_newPost: 'Nueva publicación',
  post_readNow: 'Leer ahora',
};
