/*
 * Supplies the Dutch wording of alerts and notifications, which the Dutch index spreads into
 * DUTCH. The English table is imported as a type only, so it lends its keys to the compiler and
 * adds nothing at run time. The compiler checks the keys; dictionaries.spec.ts checks that the
 * texts are filled in and keep their placeholders.
 */
import type { alertsTexts } from '../english/alerts.ts';

/**
 * Keys must match the English ones letter for letter, notifcation_zerur2 included; a missing or
 * additional key does not compile. Placeholders stay untranslated, but may move or repeat:
 * molerts_nutritionGained has [x] twice and [y] once, which the spec reduces to [x] and [y], the
 * same set as in English.
 */
export const alertsTextsDutch: Record<keyof typeof alertsTexts, string> = {
  notification_newMessage: 'Nieuw bericht',
  notification_zerur1: 'Hé, er zit iemand op antwoord van je te wachten. En je weet het: zonder jou zijn ze nergens…',
  notification_zerur3: 'Zerur hier. Lang niet gezien. Volgens mij staat er nog een bericht voor je open…',
  notification_sentImage: '[name] heeft een foto gestuurd',
  notification_sentVideo: '[name] heeft een video gestuurd',
  notification_sentAudio: '[name] heeft een spraakbericht gestuurd',
  notification_sentSong: '[name] heeft een liedje gestuurd',
  notification_sentLink: '[name] heeft een link gestuurd',
  notification_name_zerur: 'Hulpbot:',
  notification_lkh_name_zerur: 'Meester Vuv:',
  notification_lkh_zerur1: 'Hier moet je even naar kijken, denk ik',
  notification_lkh_zerur2: 'Hoe gaat het eigenlijk met je mensen in LARKMOOR HILLS?',
  notification_lkh_zerur3: 'Er liggen nog geheimen zat. Waar wacht je op?',

  molerts_ticketsGained2: 'Je hebt nu',
  molerts_nutritionGained:
    'Je hebt [x] Jack-O / Nutrition gekregen. Daarmee kun je [x] keer een pauze overslaan en onderweg [y] Tickets verzamelen.',
  molerts_circuitsGained: 'Je hebt [x] Circuits gekregen.',
  molerts_ticketGained: 'Kijk eens in je jaszak: een Ticket.',
  molerts_ticketsGained: 'Kijk eens in je jaszak: [x] Tickets.',
  molerts_ticketsGained1: 'Tickets verzameld',

  notifications_header: 'Meldingen',
  notifications_ask: 'Wil je een seintje als iemand je een bericht stuurt?',
  notifications_changeInSettings: 'Meldingen staan nu uit. Je kunt ze aanzetten in de instellingen van je toestel.',
  notifications_info: 'Zo krijg je ook berichten als de app dicht is.',

  bestWithMusic: 'Het mooist met muziek…',
  yesPlease: 'Ja, graag',
  notifcation_zerur2: 'En, hoe gaat-ie?',
  letsgo: 'Daar gaan we',
  chapterUnlocked: 'Hoofdstuk vrijgespeeld',
  dontRushIt:
    'Niet zo’n haast! In het vorige gesprek met “[name]” heb je nog niet veel gezegd. Je kunt nu teruggaan en meer over het verhaal te weten komen.',
  rushIt: 'Toch verdergaan',
  previousConversation: 'Naar het vorige gesprek',
  previewAutoReset: 'Stopt vanzelf over [x] sec.',
  newFeatureDiscovered: 'Iets nieuws ontdekt',
  post_newPost: 'Nieuwe post',
  post_readNow: 'Nu lezen',
};
