/*
 * Supplies the Dutch texts that belong to the app as a whole and not to one screen: the
 * disclaimer, rating, connection, sharing, prepared mails, a second tab and full storage. The keys
 * come from the English table through a type import, so a key added there stops this table from
 * compiling until it has a Dutch text.
 */
import type { shellTexts } from '../english/shell.ts';

/**
 * White space counts in the mail texts. In mail_restoreBody each \n\n leaves a blank line, so that
 * every question stands apart from the next. mail_feedbackBody_a ends in a space and
 * mail_feedbackBody_b is only a full stop: they are the two ends of one sentence. The spec would
 * not notice a lost space or line break, as it looks only for empty texts and differing
 * placeholders.
 */
export const shellTextsDutch: Record<keyof typeof shellTexts, string> = {
  fictionDisclaimer_header: 'Alles verzonnen',
  fictionDisclaimer:
    'De mensen, plekken en gebeurtenissen in Larkmoor Hills zijn verzonnen. Elke gelijkenis met de werkelijkheid berust op puur toeval.',
  fictionDisclaimer_button: 'Begrepen',

  rate_rateNow: 'Nu beoordelen',
  rate_title2: 'Bevalt het je hier?',
  rate_message2:
    'Als je plezier hebt in deze app, wil je hem dan even beoordelen? Het kost je nog geen minuut. Bedankt voor je steun!',

  signal_connection: 'Internetverbinding',
  signal_blank: 'Maak eerst verbinding met internet.',
  signal_onItsWay:
    'Er is nu geen verbinding. Wat je net hebt gedaan, is onderweg en komt aan zodra je weer online bent. Laat het spel tot dan openstaan.',
  signal_contact: 'Maak verbinding met internet om dit contact te laden.',
  signal_contacts: 'Maak verbinding met internet om je contacten te laden.',
  signal_offline: 'Offline',

  share_select: 'Kies een bericht',
  share_message_own: 'Zelf schrijven',
  share_message1: 'Ik ken een stadje met veel te veel geheimen. Help je me uitzoeken wat ze daar verborgen houden?',
  share_message2: 'Iemand uit Larkmoor Hills blijft me maar appen. Ik denk dat jij dit moet lezen.',
  share_message3: 'Als je vannacht een bericht krijgt van een onbekende uit Larkmoor Hills: antwoord.',

  mail_systemIosWeb: 'iOS Web',
  mail_systemAndroidWeb: 'Android Web',
  mail_greeting: 'Hallo Zerur,',
  mail_restoreBody:
    'Wil je me helpen mijn voortgang terug te krijgen?\n\nMijn naam in het spel:\n\nHet laatste hoofdstuk of de laatste aflevering die ik heb gespeeld:\n\nDe telefoon waarop ik speelde:',
  mail_feedbackBody_a: 'Ik wil je graag feedback geven over ',
  mail_feedbackBody_b: '.',

  window_elsewhere: 'Je telefoon ligt in een ander tabblad',
  window_elsewhere_b:
    'Alles tot hier is bewaard. Er is maar één telefoon, zodat geen van je antwoorden zoekraakt. Wil je hem terug?',
  window_comeBack: 'Hier verder spelen',
  storage_full: 'Je opslag is vol',
  storage_full_b:
    'Er kan nu niets nieuws worden bewaard: wat je nu speelt, kan na de volgende start weg zijn. Maak wat ruimte vrij op je apparaat.',

  privacyPolicy: 'Privacyverklaring',
  backButton_instruction: 'Ga nog een keer terug om de app te sluiten.',
  live_subheading: 'Live uit Larkmoor Hills',
  tracking_thanksForSupport: 'Bedankt voor je steun!',
  tracking_enableInSettings: 'Zet in de iOS-instellingen van deze app ook “Sta tracking toe” aan.',
};
