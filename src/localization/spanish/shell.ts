/*
 * Carries the Spanish wording that belongs to the app as a whole: connection, storage, sharing,
 * mails, ratings and a phone open in another tab. whyNotWritten picks from it once it is merged
 * into SPANISH: a LateWrite gets signal_connection as header and signal_onItsWay as message, while
 * being offline puts signal_blank in place of the message and keeps the caller's header.
 */
import type { shellTexts } from '../english/shell.ts';

/**
 * The two parts of mail_feedbackBody enclose a subject: with “Radio” between them they read
 * “Quería darte mi opinión sobre Radio.”, so the space that ends the first part must stay. In
 * mail_restoreBody each \n\n leaves an empty line between the questions, which gives the player
 * room to answer. signal_onItsWay asks for the game to stay open because the write has not arrived
 * yet; a shorter version must not lose that.
 */
export const shellTextsSpanish: Record<keyof typeof shellTexts, string> = {
  fictionDisclaimer_header: 'Todo es ficción',
  fictionDisclaimer:
    'La gente, los lugares y los sucesos de Larkmoor Hills son inventados. Cualquier parecido con la realidad es pura coincidencia.',
  fictionDisclaimer_button: 'Entendido',

  rate_rateNow: 'Valorar ahora',
  rate_title2: '¿Te está gustando?',
  rate_message2:
    'Si lo pasas bien por aquí, ¿nos dejas una valoración? No lleva ni un minuto y nos ayuda muchísimo. ¡Gracias!',

  signal_connection: 'Conexión a internet',
  signal_blank: 'Conéctate a internet.',
  signal_onItsWay:
    'Ahora mismo no hay conexión. Lo que acabas de hacer está en camino y llegará en cuanto vuelvas a estar en línea. Deja el juego abierto hasta entonces.',
  signal_contact: 'Conéctate a internet para cargar este contacto.',
  signal_contacts: 'Conéctate a internet para cargar los contactos.',
  signal_offline: 'Sin conexión',

  share_select: 'Elige un mensaje',
  share_message_own: 'Escribir el mío',
  share_message1: 'Conozco un pueblo pequeño con demasiados secretos. ¿Me ayudas a averiguar qué esconde?',
  share_message2: 'Alguien de Larkmoor Hills no para de escribirme. Creo que deberías leerlo.',
  share_message3: 'Si esta noche te escribe alguien de Larkmoor Hills a quien no conoces: contesta.',

  mail_systemIosWeb: 'iOS Web',
  mail_systemAndroidWeb: 'Android Web',
  mail_greeting: 'Hola, Zerur:',
  mail_restoreBody:
    'Ayúdame a recuperar mi progreso, por favor.\n\nMi nombre en el juego:\n\nEl último capítulo o episodio que jugué:\n\nEl teléfono en el que jugaba:',
  mail_feedbackBody_a: 'Quería darte mi opinión sobre ',
  mail_feedbackBody_b: '.',

  window_elsewhere: 'Tu teléfono está en otra pestaña',
  window_elsewhere_b:
    'Todo lo que has hecho hasta aquí está guardado. Solo hay un teléfono, para que no se pierda ninguna de tus respuestas. ¿Lo quieres de vuelta?',
  window_comeBack: 'Seguir jugando aquí',
  storage_full: 'La memoria está llena',
  storage_full_b:
    'Ahora mismo no se puede guardar nada nuevo: lo que juegues puede haber desaparecido la próxima vez que abras la aplicación. Libera algo de espacio en tu dispositivo.',

  privacyPolicy: 'Política de privacidad',
  backButton_instruction: 'Pulsa atrás otra vez para salir.',
  live_subheading: 'En directo desde Larkmoor Hills',
  tracking_thanksForSupport: '¡Gracias por tu apoyo!',
  tracking_enableInSettings: 'Activa también “Permitir rastreo” para esta app en los ajustes de iOS.',
};
