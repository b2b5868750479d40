/*
 * Provides the Italian texts around the game itself: connection and storage notices, sharing, mail
 * drafts, rating and privacy. Most entries stand alone as whole sentences, but the mail texts are
 * pieces of a larger draft and depend on their neighbours. The record type demands exactly the
 * English keys, though it can't check spacing, line breaks or whether the pieces fit together.
 */
import type { shellTexts } from '../english/shell.ts';

/**
 * The restore text starts in lower case because it carries on after the comma of the greeting, and
 * its doubled line breaks leave room for the player's answers. The feedback text comes in two
 * parts around a subject: with "Scrapbook" between them it reads "vorrei dire la mia su
 * Scrapbook." The space at the end of the first part keeps "su" apart from the subject, so it must
 * survive trimming.
 */
export const shellTextsItalian: Record<keyof typeof shellTexts, string> = {
  fictionDisclaimer_header: 'È tutto inventato',
  fictionDisclaimer:
    'Le persone, i luoghi e i fatti di Larkmoor Hills sono frutto di fantasia. Ogni somiglianza con la realtà è puramente casuale.',
  fictionDisclaimer_button: 'Ho capito',

  rate_rateNow: 'Vota ora',
  rate_title2: 'Ti piace?',
  rate_message2:
    'Se ti diverti con questa app, ci lasci un voto? Basta meno di un minuto, e per noi vale tanto. Grazie!',

  signal_connection: 'Connessione a internet',
  signal_blank: 'Connettiti a internet.',
  signal_onItsWay:
    'Al momento non c’è connessione. Quello che hai appena fatto è in viaggio e arriverà appena sarai di nuovo online. Fino ad allora lascia aperto il gioco.',
  signal_contact: 'Connettiti a internet per caricare questo contatto.',
  signal_contacts: 'Connettiti a internet per caricare la rubrica.',
  signal_offline: 'Offline',

  share_select: 'Scegli un messaggio',
  share_message_own: 'Scrivilo tu',
  share_message1: 'Conosco un paesino con troppi segreti. Mi aiuti a scoprire che cosa nasconde?',
  share_message2: 'Qualcuno di Larkmoor Hills continua a scrivermi. Mi sa che dovresti leggere anche tu.',
  share_message3: 'Se stanotte ti scrive uno sconosciuto da Larkmoor Hills: rispondi.',

  mail_systemIosWeb: 'iOS Web',
  mail_systemAndroidWeb: 'Android Web',
  mail_greeting: 'Ciao Zerur,',
  mail_restoreBody:
    'mi aiuti a recuperare i miei progressi?\n\nIl mio nome nel gioco:\n\nL’ultimo capitolo o episodio che ho giocato:\n\nIl telefono su cui giocavo:',
  mail_feedbackBody_a: 'vorrei dire la mia su ',
  mail_feedbackBody_b: '.',

  window_elsewhere: 'Il tuo telefono è in un’altra scheda',
  window_elsewhere_b:
    'Fin qui è tutto salvato. Di telefono ce n’è uno solo, così nessuna delle tue risposte va persa. Lo rivuoi qui?',
  window_comeBack: 'Continua qui',
  storage_full: 'La memoria è piena',
  storage_full_b:
    'Al momento non si può salvare nulla di nuovo: quello che giochi ora potrebbe sparire al prossimo avvio. Libera un po’ di spazio sul tuo dispositivo.',

  privacyPolicy: 'Informativa sulla privacy',
  backButton_instruction: 'Premi di nuovo Indietro per uscire dall’app.',
  live_subheading: 'In diretta da Larkmoor Hills',
  tracking_thanksForSupport: 'Grazie per il tuo sostegno!',
  tracking_enableInSettings: 'Attiva anche “Consenti tracciamento” per questa app nelle impostazioni di iOS.',
};
