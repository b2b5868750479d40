/** What contacts tell of themselves. */
import type { Catalogue } from './index.ts';
import { inLanguage, text, textsInAll, type AnyLanguage, type Text } from './text.ts';

/**
 * Turns a table of profile entries, grouped by contact, into flat catalogue records for one
 * language. The table keeps each text in its languages together with a progress number and
 * sometimes a picture name, and nothing is resolved until writeProfiles runs and picks one
 * language through inLanguage. Entries come from two helpers, inAll and text, and both kinds go
 * through that same call. The position of an entry in its list becomes part of its record's key,
 * so the order in the table is data and not just layout.
 */
const inAll = textsInAll('profiles');

/**
 * What stands in a contact's profile, and from which progress on.
 * An entry with a picture shows the text as its caption.
 */
const profiles: Readonly<Record<string, readonly [number, Text, string?][]>> = {
  tobin: [
    [100, inAll("i count things. it's a whole problem", 'ich zähle sachen. das ist ein thema für sich')],
    [100, inAll('The view from the attic', 'Der Blick vom Dachboden'), 'kst_lamp_lit'],
    [200, inAll('Better than television', 'Besser als Fernsehen'), 'kst_telescope'],
    [400, inAll('page 412 in the atlas is belgium', 'seite 412 im atlas ist belgien')],
    [600, inAll('Unsinkable Two', 'Unsinkbar Zwei'), 'kst_boat'],
    [1800, inAll('i push AND i get in', 'ich schieb UND ich steig ein')],
  ],
  ilka: [
    [200, inAll("Advice is free until it's good.", 'Rat ist umsonst, bis er gut ist.')],
    [200, inAll('Some of them still ring', 'Ein paar davon klingeln noch'), 'kst_drawer'],
    [800, inAll("It's just me and the robot.", 'Nur ich und der Roboter.')],
    [1600, inAll("Shop's closed. The robot is in charge.", 'Der Laden ist zu. Der Roboter hat das Kommando.')],
  ],
  hesper: [
    [400, inAll('Please stay where you are.', 'Bitte bleiben Sie, wo Sie sind.')],
    [400, inAll('Four minutes, not three', 'Vier Minuten, nicht drei'), 'kst_kettle'],
    [1200, inAll('Home, when it was still dry', 'Zu Hause, als es noch trocken war'), 'kst_low_larkmoor'],
    [1200, inAll('I change the tea every day.', 'Den Tee wechsle ich täglich.')],
  ],
  brandt: [
    [400, inAll('In my experience people worry anyway.', 'Erfahrungsgemäß sorgt man sich trotzdem.')],
    [400, inAll('Police dog, retired', 'Polizeihund im Ruhestand'), 'kst_dog'],
    [1300, inAll('I always say that it sticks. It does not stick.', 'Ich sage immer, sie klemmt. Sie klemmt nicht.')],
  ],
  corvin: [
    [500, inAll('Shall we say yes?', 'Sagen wir ja?')],
    [500, inAll('Homemade!', 'Selbst gemacht!'), 'kst_dam'],
    [1400, inAll('I meant the room.', 'Ich habe das Zimmer gemeint.')],
  ],
  ownnumber: [
    [
      900,
      inAll('Nothing is known about this number. It is yours.', 'Über diese Nummer ist nichts bekannt. Es ist deine.'),
    ],
  ],
  mara: [
    [1000, inAll('Trying is 40 per cent.', 'Versuchen sind 40 Prozent.')],
    [1000, inAll('Never updated. Never wrong', 'Nie aktualisiert. Nie falsch'), 'kst_gauge'],
    [1400, inAll('343 nights, one pencil', '343 Nächte, ein Bleistift'), 'kst_logbook'],
  ],
  bellwether: [
    [1500, inAll('I answer exactly what ewe ask!', 'Ich beantworte genau das, was man mich fragt!')],
    [1900, inAll('By hand! It tickles.', 'Von Hand! Es kitzelt.')],
  ],

  ottilie: [
    [100, text('You have the wrist for it.', 'Sie haben das Handgelenk dafür.')],
    [100, text('Sorted by size of wish', 'Nach Größe der Wünsche sortiert'), 'shb_office'],
    [300, text('Is there anything for me?', 'Ist etwas für mich dabei?')],
    [600, text('Three chairs. (All of them taken.)', 'Drei Stühle. (Alle besetzt.)')],
  ],
  thewell: [
    [200, text('I never complain (complain).', 'Ich will nicht klagen (klagen).')],
    [200, text('Opening hours: yes.', 'Öffnungszeiten: ja.')],
    [400, text('So this is what I look like (like).', 'So sehe ich also aus (aus).'), 'shb_bottom'],
    [600, text('Out until ten (ten!).', 'Bis zehn außer Haus (außer Haus!).'), 'shb_bucket'],
  ],
  bram: [
    [300, text("but then there aren't any", 'aber dann sind keine da')],
    [300, text("then we're the same size", 'dann sind wir gleich groß')],
    [500, text('there was cake comma again', 'es gab kuchen komma schon wieder')],
  ],

  // An episode has no progress: what stands here shows from the beginning.
  aldous: [
    [0, text("Bring a pillow. It's always a pillow.", 'Ein Kissen bringen. Es ist immer ein Kissen.')],
    [0, text('Good night. Sit up straight.', 'Gute Nacht. Sitzen Sie gerade.')],
  ],
  finch: [[0, text("you don't argue with a wall", 'mit einer wand diskutiert man nicht')]],
  room12: [
    [
      0,
      text(
        'Nothing is known about this room. It is sorry.',
        'Über dieses Zimmer ist nichts bekannt. Es bittet um Verzeihung.',
      ),
    ],
  ],

  sol: [
    [0, text('A letter has a right to its day.', 'Ein Brief hat ein Recht auf seinen Tag.')],
    [0, text('14 Harbour Street, four metres up', 'Hafenstraße 14, vier Meter darüber'), 'glz_table'],
  ],
  wick: [
    [0, text('Fact. This is my profile.', 'Fakt. Das ist mein Profil.')],
    [0, text('The best one of the week', 'Das beste von der ganzen Woche'), 'glz_glass'],
  ],
  linden: [
    [0, text('Please ring. I am always in.', 'Bitte klingeln. Ich bin immer da.')],
    [0, text('Visiting hours: low tide.', 'Besuchszeit: bei Ebbe.')],
  ],

  pym: [
    [0, text('Open until closed.', 'Geöffnet bis geschlossen.')],
    [0, text('The office does not do birds.', 'Das Büro macht keine Vögel.')],
  ],
  bess: [
    [0, text('On the profile: There is nothing here. Look on the kettle.', 'Am Profil: Hier steht nichts. Schau am Kessel.')],
    [0, text('Forty years of lamp', 'Vierzig Jahre Lampe'), 'far_hut'],
  ],
  hat: [[0, text('Still waiting. No complaints.', 'Warte noch. Keine Beschwerden.')]],
};

/**
 * Each contact yields one header record with the number of entries, then one record per entry,
 * numbered from 1 up to that count. For tobin the header says infc 6, and the third entry lands
 * under tobin, the language and 3, with prog 200 and pic kst_telescope. The header's key has no
 * language in it, so a run for another language yields the same header again. Nothing is sorted or
 * filtered by progress here, and a line inserted in the middle renumbers those after it. An entry
 * without a picture gets no pic field at all, while a prog of 0 is kept.
 */
export const writeProfiles: Catalogue<AnyLanguage> = language =>
  Object.fromEntries(
    Object.entries(profiles).flatMap(([contact, entries]) => [
      [`profiles2/${contact}`, { infc: entries.length, socials: [] }],
      ...entries.map(([prog, words, pic], n) => [
        `profiles2/${contact}/${language}/${n + 1}`,
        { prog, t: inLanguage(words, language), ...(pic ? { pic } : {}) },
      ]),
    ]),
  );
