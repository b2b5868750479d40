/** The two chats that are always at hand: one that is read along secretly, and one by the lake. */
import { answered, incoming, picture, type ScreenshotSnapshot } from './snapshot';
import { screenshotSpeakers } from './speakers';

/**
 * Builds two fixed chats as snapshots, each from a table of lines by language and the contacts of
 * its speakers. Header and lines are looked up apart from each other, and each falls back to
 * English by itself. The helpers for incoming, answered and picture messages make the entries,
 * whose order in the array is the order of the chat.
 */
const HEADERS: Readonly<Record<string, string>> = {
  DE: 'GEHACKTER CHAT',
  EN: 'HACKED CHAT',
  ES: 'CHAT HACKEADO',
  FR: 'CHAT PIRATÉ',
  IT: 'CHAT HACKERATA',
  JA: 'ハックされたチャット',
  KO: '해킹된 채팅',
  NL: 'GEHACKTE CHAT',
  PL: 'ZHAKOWANY CZAT',
  PT: 'CHAT HACKEADO',
  TR: 'HACKLENMİŞ SOHBET',
};

/**
 * The fallback works by language, not by line: a key left out of DE is not filled from EN. The
 * keys are plain strings to the type checker, so it does not notice one that is missing or
 * misspelt; each language needs the full set that the builder reads.
 */
const hackedChatCopy: Readonly<Record<string, Record<string, string>>> = {
  EN: {
    savelOpening: 'The lamp answered again last night.',
    perinNumbers: 'Did you write it down?',
    savelLocation: 'Four long, one short. Always towards the same window.',
    perinArrival: 'Nobody lives behind that window.',
    savelWarning: 'Since Saturday somebody does. And they are reading this.',
  },
  DE: {
    savelOpening: 'Die Lampe hat heute Nacht wieder geantwortet.',
    perinNumbers: 'Hast du mitgeschrieben?',
    savelLocation: 'Viermal lang, einmal kurz. Immer zum selben Fenster.',
    perinArrival: 'Hinter dem Fenster wohnt niemand.',
    savelWarning: 'Seit Samstag schon. Und wer da wohnt, liest gerade mit.',
  },
};

const boathouseChatCopy: Readonly<Record<string, Record<string, string>>> = {
  EN: {
    opening: 'I have never shown this to anybody.',
    playerSupport: 'Then show it to me.',
    ruvevoGlad: 'I hoped you would say that.',
    ruvevoNotHere: 'Not here, though. This town reads along.',
    playerUnderstands: 'Tell me where.',
    ruvevoTonight: 'The boathouse, tonight. The door only opens from the water.',
    ruvevoAlone: 'Come alone. And leave your light on.',
  },
  DE: {
    opening: 'Das habe ich noch nie jemandem gezeigt.',
    playerSupport: 'Dann zeig es mir.',
    ruvevoGlad: 'Ich hatte gehofft, dass du das sagst.',
    ruvevoNotHere: 'Aber nicht hier. Diese Stadt liest mit.',
    playerUnderstands: 'Sag mir, wo.',
    ruvevoTonight: 'Im Bootshaus, heute Nacht. Die Tür geht nur vom Wasser aus auf.',
    ruvevoAlone: 'Komm allein. Und lass bei dir das Licht an.',
  },
};

/**
 * Two lines of nine spread into one flat list of eighteen. Some colours stand in it more than
 * once, 96ACC5 three times, so removing repeats or sorting would shift the places of the others.
 */
const PALETTE = [
  ...['96ACC5', '4F647B', 'E6F4F1', '2E4459', 'F9F871', 'adb480', 'F6F2CB', 'C04F82', 'DD97B2'],
  ...['FFE4F6', '668e9a', '326978', '668e9a', '96ACC5', '96ACC5', '090424', 'CCCCCC', '111111'],
];

/**
 * The language must match a key exactly; "de" gets English. FR gets its own header, but English
 * lines, because only the headers know it. All messages come from the two contacts and none is an
 * answer, so the player has no line here. The picture takes a number in the row of ids like any
 * text, and the lines after it count on from there.
 */
export function buildHackedChatSnapshot(lang: string): ScreenshotSnapshot {
  const copy = hackedChatCopy[lang] ?? hackedChatCopy['EN'];
  const [savel, perin] = [screenshotSpeakers.Savel.contact, screenshotSpeakers.Perin.contact];
  return {
    id: 'screenshot_kestrine_hacked_chat',
    label: 'Kestrine / Hacked Chat',
    chatname: HEADERS[lang] ?? HEADERS['EN'],
    headerContact: savel,
    hacking: true,
    chat: [
      incoming('kestrine_0', savel, copy['savelOpening']),
      incoming('kestrine_1', perin, copy['perinNumbers']),
      incoming('kestrine_2', savel, copy['savelLocation']),
      picture('kestrine_3', savel, 'kst_your_window'),
      incoming('kestrine_4', perin, copy['perinArrival']),
      incoming('kestrine_5', savel, copy['savelWarning']),
    ],
  };
}

/**
 * Here the header is the same in every language, and only the lines are looked up. The player's
 * two lines are made without a contact, the others with Ruvevo's. Their ids have a prefix of their
 * own, so they do not collide with those of the other chat.
 */
export function buildBoathouseChatSnapshot(lang: string): ScreenshotSnapshot {
  const copy = boathouseChatCopy[lang] ?? boathouseChatCopy['EN'];
  const ruvevo = screenshotSpeakers.Ruvevo.contact;
  return {
    id: 'screenshot_kestrine_ruvevo_boathouse',
    label: 'Kestrine / Ruvevo Boathouse',
    chatname: 'RUVEVO',
    headerContact: ruvevo,
    hacking: false,
    showProfileButton: true,
    wallpaperSrc: 'wp_dreamy1.jpg',
    wallpaperPalette: PALETTE,
    chat: [
      incoming('boathouse_0', ruvevo, copy['opening']),
      answered('boathouse_1', copy['playerSupport']),
      incoming('boathouse_2', ruvevo, copy['ruvevoGlad']),
      incoming('boathouse_3', ruvevo, copy['ruvevoNotHere']),
      answered('boathouse_4', copy['playerUnderstands']),
      incoming('boathouse_5', ruvevo, copy['ruvevoTonight']),
      incoming('boathouse_6', ruvevo, copy['ruvevoAlone']),
    ],
  };
}
