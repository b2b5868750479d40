/** The record shop: its hours, who stands behind the counter, and its records. How long a track is, its file tells. */
import { readFileSync } from 'node:fs';
import type { AlbumSummary, MusicstoreMeta, RecordAlbum } from '../../src/audio/recordstore/musicstore.ts';
import type { Catalogue } from './index.ts';
import { text, type Language, type Text } from './text.ts';

/**
 * Builds the record shop's catalogue for one language: one record for the shop as a whole, and one
 * for each album. The tables refer to each other by key, so an album names its genre and the
 * person who comments on it, and albumOf resolves both into plain words. The shelves are made from
 * the same albums through summaryOf, which keeps a summary in step with its album. Durations are
 * worked out from the sound files while this runs, so those files must be in place first.
 */
const STAFF = {
  rizu: { name: 'Rizu', role: text('Owner, in favour', 'Inhaberin, dafür') },
  zudu: { name: 'Zudu', role: text('Owner, against', 'Inhaber, dagegen') },
  rezuza: { name: 'Rezuza', role: text('Weekends and second opinions', 'Wochenenden und zweite Meinungen') },
  dell: { name: 'Dell', role: text('Evenings and heavy boxes', 'Abende und schwere Kisten') },
};

/**
 * The shop's own list of genres is picked by key in writeRecords and leaves out tape, which so far
 * belongs to the secret record alone. A genre added here does not appear in that list by itself.
 */
const GENRES = {
  folk: text('Folk'),
  jazz: text('Jazz'),
  piano: text('Piano', 'Klavier'),
  electronic: text('Electronic', 'Elektronisch'),
  tape: text('Tape', 'Tonband'),
};

interface Written {
  title: Text;
  artist: Text;
  /**
   * A plain number that is passed on as it is; the tape of unknown origin has 0.
   */
  year: number;
  genre: keyof typeof GENRES;
  /**
   * The order counts: the first title belongs to the file ending in _1, the second to _2. Moving a
   * title without renaming its file gives it another track's sound and duration.
   */
  tracks: readonly Text[];
  /** What somebody of the staff has to say about it. */
  note: readonly [keyof typeof STAFF, Text];
  tag?: Text;
  /** On no list, and without a cover. */
  secret?: true;
}

/**
 * The key is the album's id, and with it the name of its media folder, the start of its file
 * names, the name of its cover and the end of its catalogue key. Renaming one means renaming all
 * of these, and the shelves in writeRecords too.
 */
const RECORDS: Readonly<Record<string, Written>> = {
  marrow_lamps: {
    title: text('Lamps for One Evening', 'Lampen für einen Abend'),
    artist: text('Odile Marrow'),
    year: 1971,
    genre: 'piano',
    tracks: [
      text('First Lamp', 'Die erste Lampe'),
      text('Snow on the Switchboard', 'Schnee in der Vermittlung'),
      text('Nobody Turns It Off', 'Keiner macht sie aus'),
    ],
    note: [
      'rezuza',
      text(
        'Recorded in one night with the window open. You can hear exactly where the neighbour gives up.',
        'In einer Nacht aufgenommen, bei offenem Fenster. Man hört genau, wann der Nachbar aufgibt.',
      ),
    ],
    tag: text('not before ten', 'erst ab zehn'),
  },
  kst_low_water: {
    title: text('Low Water', 'Niedrigwasser'),
    artist: text('The Ferrymen'),
    year: 1983,
    genre: 'folk',
    tracks: [
      text('Low Water', 'Niedrigwasser'),
      text('Rope and Tar', 'Seil und Teer'),
      text('Last Boat Out', 'Das letzte Boot'),
    ],
    note: [
      'dell',
      text(
        'The only record we have that smells of rope. I have checked the others.',
        'Die einzige Platte im Laden, die nach Seil riecht. Ich habe an allen gerochen.',
      ),
    ],
  },
  wharf_coffee: {
    title: text('Second Coffee', 'Der zweite Kaffee'),
    artist: text('Sunday Wharf Trio'),
    year: 1966,
    genre: 'jazz',
    tracks: [
      text('Second Coffee', 'Der zweite Kaffee'),
      text('Gulls Don’t Pay', 'Möwen zahlen nicht'),
      text('Chairs on the Tables', 'Stühle auf die Tische'),
    ],
    note: [
      'rizu',
      text(
        'It says trio. Count them. Then count the chairs on the back.',
        'Da steht Trio. Zähl nach. Und dann zähl die Stühle auf der Rückseite.',
      ),
    ],
  },
  halogen_moths: {
    title: text('Weather for Moths', 'Mottenwetter'),
    artist: text('Halogen Choir'),
    year: 1997,
    genre: 'electronic',
    tracks: [text('Porch Light', 'Verandalicht'), text('Soft Collision', 'Sanfter Aufprall')],
    note: [
      'zudu',
      text(
        'I wanted to hate it. I have played it nine times to be sure.',
        'Ich wollte sie nicht mögen. Zur Sicherheit habe ich sie neunmal gehört.',
      ),
    ],
  },
  attic_tape: {
    title: text('Do Not Erase', 'Nicht löschen'),
    artist: text('nobody we know', 'niemand, den wir kennen'),
    year: 0,
    genre: 'tape',
    tracks: [text('Side B: fenq', 'Seite B: fenq')],
    note: [
      'zudu',
      text(
        'Not for sale. It came with an attic. If you know the tune, please do not hum it in here.',
        'Unverkäuflich. War bei einem Dachboden dabei. Wer die Melodie kennt: bitte nicht hier summen.',
      ),
    ],
    secret: true,
  },
};

/** In kbit/s, by the four bits that a frame of such a file begins with. */
const RATES = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];

/** All that compiles content runs in the project's folder. */
function secondsOf(id: string, n: number): number {
  // The path is relative to the working directory. A missing file throws here and ends the run, so
  // a title cannot be listed before its sound exists.
  const sound = readFileSync(`content/media/recordstore/${id}/${id}_${n}.mp3`);
  // These two bytes begin an MP3 frame, and searching for them skips a tag in front of the sound,
  // which would otherwise count as playing time. The file has to contain the pair.
  const frame = sound.indexOf(Buffer.from([0xff, 0xfb]));
  // The upper four bits of the frame's third byte choose the rate: 0x90 gives 9, which is 128
  // kbit/s. With 480,000 bytes of sound that makes 3,840 kilobits, and so 30 seconds. The first
  // frame's rate stands for the whole file, so the result fits files of constant bitrate.
  return Math.round(((sound.length - frame) * 8) / 1_000 / RATES[sound[frame + 2] >> 4]);
}

function albumOf(id: string, lang: Language): RecordAlbum {
  const { title, artist, year, genre, tracks, note, tag, secret } = RECORDS[id];
  const [who, said] = note;
  const { name, role } = STAFF[who];
  // The optional fields are spread in, so an album without a tag or a secret lacks the key
  // altogether instead of carrying undefined. A secret album has an empty cover, since there is no
  // picture to name.
  return {
    id,
    title: title[lang],
    artist: artist[lang],
    year,
    genre: GENRES[genre][lang],
    cover: secret ? '' : `${id}.jpg`,
    tracks: tracks.map((track, i) => ({ n: i + 1, title: track[lang], duration: secondsOf(id, i + 1) })),
    counterNote: { text: said[lang], name, role: role[lang] },
    ...(tag && { tag: tag[lang] }),
    ...(secret && { secret }),
  };
}

function summaryOf(id: string, lang: Language): AlbumSummary {
  // The whole album is built and then cut down, which means that every track's file is read for
  // each place on a shelf. The lamps stand on all four shelves, so their three files are read four
  // times for these and once more for the album itself.
  const { title, artist, cover, genre, counterNote } = albumOf(id, lang);
  return { id, title, artist, cover, genre, counterNote };
}

/** The hours on the sign are English ones, so German lines do without. */
const SIGN = {
  beforeOpen: [
    text('We open at {open}. The records are still stretching.', 'Noch zu. Die Platten strecken sich noch.'),
    text('Back at {open}. I am putting the dust in order.', 'Gleich. Ich sortiere noch den Staub.'),
    text('{open}. Knocking only wakes the drums.', 'Noch zu. Wer klopft, weckt das Schlagzeug.'),
  ],
  afterClose: [
    text('Closed until {next}. The needle needs its sleep.', 'Zu. Die Nadel braucht ihren Schlaf.'),
    text('Closed until {next}. If you hear music, that is the fridge.', 'Zu. Wer noch Musik hört: Das ist der Kühlschrank.'),
    text('Closed. The records are lying down already.', 'Zu. Die Platten liegen schon.'),
  ],
  closedAllDay: [
    text('Closed today. We are buying an attic.', 'Heute zu. Wir kaufen einen Dachboden.'),
    text('Closed today. We could not agree on Monday.', 'Heute zu. Wir konnten uns nicht auf Montag einigen.'),
  ],
  rizu: [
    text('Open until {close}. The amplifier is warm, sit on it.', 'Komm rein. Der Verstärker ist warm, setz dich drauf.'),
    text('Zudu has banned waltzes. So: waltzes, until {close}.', 'Zudu hat Walzer verboten. Also: Walzer.'),
    text('Open until {close}. I am not choosing for you. Take this one.', 'Ich suche dir nichts aus. Nimm die hier.'),
  ],
  dell: [
    text('Open until {close}. Low lights, long sides.', 'Kleines Licht, lange Seiten.'),
    text('Whoever is here at {close} picks the last record.', 'Wer jetzt noch da ist, sucht die letzte Platte aus.'),
  ],
  rezuza: [
    text('Weekend rule: nobody skips a song before {close}.', 'Wochenendregel: Kein Lied wird übersprungen.'),
    text('Open until {close}. Bring the one you are ashamed of.', 'Bring die Platte mit, für die du dich schämst.'),
  ],
};

export const writeRecords: Catalogue = language => {
  // Placeholders such as {open} and {close} stay in the lines as they are; nothing here fills them
  // in.
  const said = (who: keyof typeof SIGN) => SIGN[who].map(line => line[language]);
  // Keeps the order of the ids it is given. Whether a record is secret is not checked, so such a
  // record stays off the shelves only because nobody names it below.
  const shelf = (...ids: string[]) => ids.map(id => summaryOf(id, language));
  // Hours are decimal, so 21.5 on Friday is half past nine in the evening, and Monday is closed by
  // having no entry. Everybody named in the shifts needs lines under open: rizu, rezuza and dell
  // have them, while zudu has no shift and speaks only when the shop is closed all day.
  const store: MusicstoreMeta = {
    shop: {
      name: 'Rezid & Erizo',
      blurb: text(
        'Records, mostly round. You may listen to everything.',
        'Schallplatten, überwiegend rund. Du darfst alles anhören.',
      )[language],
      hours: { tue: [11, 18], wed: [11, 18], thu: [11, 20], fri: [11, 21.5], sat: [9.5, 19], sun: [14, 17] },
    },
    shopSign: {
      staff: {
        rizu: { initials: 'R', tint: 'ember' },
        zudu: { initials: 'Z', tint: 'slate' },
        rezuza: { initials: 'Rz', tint: 'plum' },
        dell: { initials: 'D', tint: 'moss' },
      },
      shifts: { default: 'rizu', weekend: 'rezuza', evening: 'dell', eveningFrom: 17 },
      notes: {
        beforeOpen: { who: 'rizu', lines: said('beforeOpen') },
        afterClose: { who: 'dell', lines: said('afterClose') },
        closedAllDay: { who: 'zudu', lines: said('closedAllDay') },
        open: { rizu: said('rizu'), dell: said('dell'), rezuza: said('rezuza') },
      },
    },
    genres: (['folk', 'jazz', 'piano', 'electronic'] as const).map(genre => GENRES[genre][language]),
    storefront: {
      featured: shelf('marrow_lamps', 'kst_low_water', 'halogen_moths'),
      racks: shelf('wharf_coffee', 'marrow_lamps', 'halogen_moths', 'kst_low_water'),
      staffPicks: shelf('wharf_coffee', 'marrow_lamps', 'halogen_moths'),
      chart: shelf('kst_low_water', 'wharf_coffee', 'halogen_moths', 'marrow_lamps'),
    },
  };
  // Goes through all of RECORDS and not through the shelves, so the secret tape gets its album
  // record as well and can be reached by its id.
  const albums = Object.keys(RECORDS).map(id => [`recordstore/albums/${language}/${id}`, albumOf(id, language)]);
  return { [`recordstore/store/langs/${language}`]: store, ...Object.fromEntries(albums) };
};
