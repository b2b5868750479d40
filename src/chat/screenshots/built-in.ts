/** The two chats that are always at hand: one that is read along secretly, and one by the lake. */
import { answered, incoming, picture, type ScreenshotSnapshot } from './snapshot';
import { screenshotSpeakers } from './speakers';

/**
 * Header of the hacked chat by language. The keys are upper-case codes, and a language without an
 * entry gets the English header. This table is looked up apart from the lines in hackedChatCopy:
 * were a language added there and not here, its translated lines would stand under "HACKED CHAT".
 * Both tables have the same eleven languages.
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
 * Lines of the hacked chat, by language and then by row. Each language needs all five keys: the
 * type is only a record of strings, so the compiler does not notice a missing or misspelt one, and
 * the fallback to English works for a whole language, not for a single row. Such a row would come
 * out with an undefined text. The start of a key tells who speaks, but it is the builder that sets
 * speaker and order, so the order in here has no effect.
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
  ES: {
    savelOpening: 'La lámpara volvió a responder anoche.',
    perinNumbers: '¿Lo apuntaste?',
    savelLocation: 'Cuatro largos, uno corto. Siempre hacia la misma ventana.',
    perinArrival: 'Detrás de esa ventana no vive nadie.',
    savelWarning: 'Desde el sábado sí. Y está leyendo esto.',
  },
  FR: {
    savelOpening: 'La lampe a encore répondu cette nuit.',
    perinNumbers: 'Tu as noté ?',
    savelLocation: 'Quatre longs, un court. Toujours vers la même fenêtre.',
    perinArrival: 'Personne n’habite derrière cette fenêtre.',
    savelWarning: 'Depuis samedi, si. Et on nous lit en ce moment.',
  },
  IT: {
    savelOpening: 'Stanotte la lampada ha risposto di nuovo.',
    perinNumbers: 'Hai preso nota?',
    savelLocation: 'Quattro lunghi, uno corto. Sempre verso la stessa finestra.',
    perinArrival: 'Dietro quella finestra non abita nessuno.',
    savelWarning: 'Da sabato sì. E ci sta leggendo.',
  },
  JA: {
    savelOpening: 'ゆうべ、灯りがまた答えた。',
    perinNumbers: '書きとめた？',
    savelLocation: '長く四回、短く一回。いつも同じ窓に向かって。',
    perinArrival: 'あの窓の向こうには誰も住んでいない。',
    savelWarning: '土曜からは違う。そして今、これを読んでいる。',
  },
  KO: {
    savelOpening: '어젯밤에 등불이 또 대답했어.',
    perinNumbers: '받아 적었어?',
    savelLocation: '길게 네 번, 짧게 한 번. 늘 같은 창문 쪽으로.',
    perinArrival: '그 창문 뒤에는 아무도 안 살아.',
    savelWarning: '토요일부터는 살아. 그리고 지금 이걸 읽고 있어.',
  },
  NL: {
    savelOpening: 'De lamp heeft vannacht weer geantwoord.',
    perinNumbers: 'Heb je het opgeschreven?',
    savelLocation: 'Vier keer lang, één keer kort. Altijd naar hetzelfde raam.',
    perinArrival: 'Achter dat raam woont niemand.',
    savelWarning: 'Sinds zaterdag wel. En die leest nu mee.',
  },
  PL: {
    savelOpening: 'Lampa znowu odpowiedziała tej nocy.',
    perinNumbers: 'Masz to zapisane?',
    savelLocation: 'Cztery długie, jeden krótki. Zawsze w stronę tego samego okna.',
    perinArrival: 'Za tym oknem nikt nie mieszka.',
    savelWarning: 'Od soboty już tak. I właśnie to czyta.',
  },
  PT: {
    savelOpening: 'A lâmpada respondeu de novo esta noite.',
    perinNumbers: 'Você anotou?',
    savelLocation: 'Quatro longos, um curto. Sempre para a mesma janela.',
    perinArrival: 'Ninguém mora atrás daquela janela.',
    savelWarning: 'Desde sábado, mora. E está lendo isto agora.',
  },
  TR: {
    savelOpening: 'Lamba dün gece yine cevap verdi.',
    perinNumbers: 'Not aldın mı?',
    savelLocation: 'Dört uzun, bir kısa. Hep aynı pencereye doğru.',
    perinArrival: 'O pencerenin arkasında kimse oturmuyor.',
    savelWarning: 'Cumartesiden beri oturuyor. Ve şu an bunu okuyor.',
  },
};

/**
 * Lines of the chat with Ruvevo, seven for each of the eleven languages that the hacked chat has,
 * and again none may be left out. playerSupport and playerUnderstands are the player's answers;
 * the other five are Ruvevo's, opening among them although its key names nobody. The texts reply
 * to one another, so a changed line must still fit its neighbours: playerUnderstands asks where,
 * and ruvevoTonight answers with the boathouse.
 */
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
  ES: {
    opening: 'Esto no se lo he enseñado nunca a nadie.',
    playerSupport: 'Entonces enséñamelo a mí.',
    ruvevoGlad: 'Esperaba que dijeras eso.',
    ruvevoNotHere: 'Pero aquí no. Este pueblo lee con nosotros.',
    playerUnderstands: 'Dime dónde.',
    ruvevoTonight: 'En el cobertizo de las barcas, esta noche. La puerta solo se abre desde el agua.',
    ruvevoAlone: 'Ven sin nadie. Y deja tu luz encendida.',
  },
  FR: {
    opening: 'Je n’ai jamais montré ça à personne.',
    playerSupport: 'Alors montre-le-moi.',
    ruvevoGlad: 'J’espérais que tu dirais ça.',
    ruvevoNotHere: 'Mais pas ici. Cette ville lit avec nous.',
    playerUnderstands: 'Dis-moi où.',
    ruvevoTonight: 'Au hangar à bateaux, ce soir. La porte ne s’ouvre que du côté de l’eau.',
    ruvevoAlone: 'Viens sans personne. Et laisse ta lumière allumée.',
  },
  IT: {
    opening: 'Questo non l’ho mai mostrato a nessuno.',
    playerSupport: 'Allora mostralo a me.',
    ruvevoGlad: 'Speravo che lo dicessi.',
    ruvevoNotHere: 'Non qui, però. Questa città legge con noi.',
    playerUnderstands: 'Dimmi dove.',
    ruvevoTonight: 'Alla rimessa delle barche, stanotte. La porta si apre solo dall’acqua.',
    ruvevoAlone: 'Vieni senza nessuno. E lascia accesa la tua luce.',
  },
  JA: {
    opening: 'これは誰にも見せたことがない。',
    playerSupport: 'じゃあ、見せて。',
    ruvevoGlad: 'そう言ってくれると思ってた。',
    ruvevoNotHere: 'でも、ここじゃだめだ。この町は盗み読みをする。',
    playerUnderstands: '場所を教えて。',
    ruvevoTonight: '今夜、ボートハウスで。扉は水の側からしか開かない。',
    ruvevoAlone: 'ひとりで来て。部屋の灯りはつけたままで。',
  },
  KO: {
    opening: '이건 아무한테도 보여 준 적 없어.',
    playerSupport: '그럼 나한테 보여 줘.',
    ruvevoGlad: '그렇게 말해 주길 바랐어.',
    ruvevoNotHere: '근데 여기선 안 돼. 이 마을은 같이 읽거든.',
    playerUnderstands: '어디인지 말해 줘.',
    ruvevoTonight: '오늘 밤, 보트 창고. 문은 물 쪽에서만 열려.',
    ruvevoAlone: '혼자 와. 그리고 네 방 불은 켜 둬.',
  },
  NL: {
    opening: 'Dit heb ik nog nooit aan iemand laten zien.',
    playerSupport: 'Laat het dan aan mij zien.',
    ruvevoGlad: 'Ik hoopte al dat je dat zou zeggen.',
    ruvevoNotHere: 'Maar niet hier. Deze stad leest mee.',
    playerUnderstands: 'Zeg maar waar.',
    ruvevoTonight: 'In het boothuis, vannacht. De deur gaat alleen vanaf het water open.',
    ruvevoAlone: 'Kom alleen. En laat je licht aan.',
  },
  PL: {
    opening: 'Nigdy nikomu tego nie pokazałem.',
    playerSupport: 'To pokaż mnie.',
    ruvevoGlad: 'Miałem nadzieję, że to powiesz.',
    ruvevoNotHere: 'Ale nie tutaj. To miasto czyta razem z nami.',
    playerUnderstands: 'Powiedz gdzie.',
    ruvevoTonight: 'W hangarze na łodzie, dziś w nocy. Drzwi otwierają się tylko od strony wody.',
    ruvevoAlone: 'Przyjdź w pojedynkę. I zostaw u siebie zapalone światło.',
  },
  PT: {
    opening: 'Nunca mostrei isto a ninguém.',
    playerSupport: 'Então mostra para mim.',
    ruvevoGlad: 'Eu esperava que você dissesse isso.',
    ruvevoNotHere: 'Mas aqui não. Esta cidade lê junto.',
    playerUnderstands: 'Diz onde.',
    ruvevoTonight: 'No galpão dos barcos, hoje à noite. A porta só abre pelo lado da água.',
    ruvevoAlone: 'Venha só você. E deixe a sua luz acesa.',
  },
  TR: {
    opening: 'Bunu daha önce kimseye göstermedim.',
    playerSupport: 'O zaman bana göster.',
    ruvevoGlad: 'Bunu demeni umuyordum.',
    ruvevoNotHere: 'Ama burada olmaz. Bu kasaba bizimle birlikte okuyor.',
    playerUnderstands: 'Yerini söyle.',
    ruvevoTonight: 'Bu gece, kayıkhanede. Kapı yalnızca su tarafından açılıyor.',
    ruvevoAlone: 'Tek başına gel. Işığını da açık bırak.',
  },
};

/**
 * Eighteen colours that go with the wallpaper of the boathouse chat; the two spreads only break
 * the list into rows of nine. Nothing but its place tells one entry from another: 96ACC5 stands
 * here three times and 668e9a twice, and taking out a repeat would move the colours after it
 * forward.
 */
const PALETTE = [
  ...['96ACC5', '4F647B', 'E6F4F1', '2E4459', 'F9F871', 'adb480', 'F6F2CB', 'C04F82', 'DD97B2'],
  ...['FFE4F6', '668e9a', '326978', '668e9a', '96ACC5', '96ACC5', '090424', 'CCCCCC', '111111'],
];

/**
 * Builds the chat afresh at each call; nothing is loaded and nothing is kept between calls. The
 * language has to be written as in the tables: "DE" finds the German lines, while "de" or "XX"
 * finds none and gives the English chat, so an unknown code still leads to a full picture and not
 * to an error.
 */
export function buildHackedChatSnapshot(lang: string): ScreenshotSnapshot {
  // Chosen once for the whole chat, so that its lines do not mix languages: all five come from the
  // one entry.
  const copy = hackedChatCopy[lang] ?? hackedChatCopy['EN'];
  const [savel, perin] = [screenshotSpeakers.Savel.contact, screenshotSpeakers.Perin.contact];
  // Both speakers write through incoming and nobody answers, as the player only reads along. The
  // picture belongs between savelLocation, which speaks of the window, and perinArrival, which
  // says "that window". Its id is a file name without the ending: the test looks for
  // images/kst_your_window.jpg. The id of the snapshot ends in words and so cannot meet that of a
  // section from the text file, which ends in a number, as screenshot_4 does.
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
 * Falls back to English as the hacked chat does, but here the player takes part. The header shows
 * the name RUVEVO in each language, so HEADERS is not asked.
 */
export function buildBoathouseChatSnapshot(lang: string): ScreenshotSnapshot {
  const copy = boathouseChatCopy[lang] ?? boathouseChatCopy['EN'];
  const ruvevo = screenshotSpeakers.Ruvevo.contact;
  // The rows made by answered are choices already made, so the player's two lines stand as sent,
  // and the chat ends on a line of Ruvevo with no decision open. The wallpaper is named with its
  // ending, unlike a picture in a row, and the test looks for it in the wallpapers folder.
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
