/** The people of the stories, and every document that is no scene: catalogue, looks, profiles. */
import type { Language, Text } from './script.ts';

/**
 * A name that is the same in both languages is given once: `text('Tobin')` yields Tobin for EN and
 * for DE.
 */
const text = (EN: string, DE = EN): Text => ({ EN, DE });

/** Everyone who writes, by contact id. The portrait is `contacts/<id>.jpg`. */
export const people: Readonly<Record<string, Text>> = {
  user: text('You', 'Du'),

  tobin: text('Tobin'),
  ilka: text('Ilka'),
  hesper: text('Hesper Quill'),
  brandt: text('Sergeant Brandt'),
  corvin: text('Corvin Thale'),
  mara: text('Mara'),
  bellwether: text('Bellwether'),
  ownnumber: text('Your number', 'Deine Nummer'),

  ottilie: text('Ottilie Plum'),
  thewell: text('The Well', 'Der Brunnen'),
  bram: text('Bram'),

  aldous: text('Mrs Aldous', 'Frau Aldous'),
  finch: text('Finch, kitchen', 'Finch, Küche'),
  room12: text('Room 12', 'Zimmer 12'),
};

interface Feed {
  /** Document under `feed/`. */
  readonly segment: string;
  /** Raise it with every release: it makes the phones read the beats again. */
  readonly version: number;
  readonly chapter: number;
}

/**
 * By story id. The segment is a name of its own and can differ from the id, as `shb2` does for
 * `shb`.
 */
export const feeds: Readonly<Record<string, Feed>> = {
  kst: { segment: 'kst', version: 1, chapter: 2 },
  shb: { segment: 'shb2', version: 1, chapter: 1 },
};

/**
 * Title and about go into the episodes document of each language. The cover is not written there;
 * it reaches the player through the entry in `stories`.
 */
interface Episode {
  readonly version: number;
  readonly title: Text;
  readonly about: Text;
  readonly cover: string;
}

/**
 * The key has to be the id of the entry in `stories`, because `writeLibrary` holds both against
 * the same set of written ids. With different ids, one could be published without the other.
 */
export const episodes: Readonly<Record<string, Episode>> = {
  hu1: {
    version: 1,
    title: text('Pellingham'),
    about: text(
      'One night at the front desk. Three rules. A room that does not exist and would like a blanket.',
      'Eine Nacht am Empfang. Drei Regeln. Ein Zimmer, das es nicht gibt und das gern eine Decke hätte.',
    ),
    cover: 'spinoff_cover_hu1.jpg',
  },
};

/**
 * What stands in a contact's profile, and from which progress on.
 * An entry with a picture shows the text as its caption.
 */
const profiles: Readonly<Record<string, readonly [number, Text, string?][]>> = {
  tobin: [
    [100, text("i count things. it's a whole problem", 'ich zähle sachen. das ist ein thema für sich')],
    [100, text('The view from the attic', 'Der Blick vom Dachboden'), 'kst_lamp_lit'],
    [200, text('Better than television', 'Besser als Fernsehen'), 'kst_telescope'],
    [300, text('page 412 in the atlas is belgium', 'seite 412 im atlas ist belgien')],
    [600, text('Unsinkable Two', 'Unsinkbar Zwei'), 'kst_boat'],
    [1800, text('i push AND i get in', 'ich schieb UND ich steig ein')],
  ],
  ilka: [
    [200, text("Advice is free until it's good.", 'Rat ist umsonst, bis er gut ist.')],
    [200, text('Some of them still ring', 'Ein paar davon klingeln noch'), 'kst_drawer'],
    [800, text("It's just me and the robot.", 'Nur ich und der Roboter.')],
    [1600, text("Shop's closed. The robot is in charge.", 'Der Laden ist zu. Der Roboter hat das Kommando.')],
  ],
  hesper: [
    [400, text('Please stay where you are.', 'Bitte bleiben Sie, wo Sie sind.')],
    [400, text('Four minutes, not three', 'Vier Minuten, nicht drei'), 'kst_kettle'],
    [1200, text('Home, when it was still dry', 'Zu Hause, als es noch trocken war'), 'kst_low_larkmoor'],
    [1200, text('I change the tea every day.', 'Den Tee wechsle ich täglich.')],
  ],
  brandt: [
    [400, text('In my experience people worry anyway.', 'Erfahrungsgemäß sorgt man sich trotzdem.')],
    [400, text('Police dog, retired', 'Polizeihund im Ruhestand'), 'kst_dog'],
    [1300, text('I always say that it sticks. It does not stick.', 'Ich sage immer, sie klemmt. Sie klemmt nicht.')],
  ],
  corvin: [
    [500, text('Shall we say yes?', 'Sagen wir ja?')],
    [500, text('Homemade!', 'Selbst gemacht!'), 'kst_dam'],
    [1400, text('I meant the room.', 'Ich habe das Zimmer gemeint.')],
  ],
  ownnumber: [[900, text('Nothing is known about this number. It is yours.', 'Über diese Nummer ist nichts bekannt. Es ist deine.')]],
  mara: [
    [1000, text('Trying is 40 per cent.', 'Versuchen sind 40 Prozent.')],
    [1000, text('Never updated. Never wrong', 'Nie aktualisiert. Nie falsch'), 'kst_gauge'],
    [1400, text('343 nights, one pencil', '343 Nächte, ein Bleistift'), 'kst_logbook'],
  ],
  bellwether: [
    [1500, text('I answer exactly what ewe ask!', 'Ich beantworte genau das, was man mich fragt!')],
    [1900, text('By hand! It tickles.', 'Von Hand! Es kitzelt.')],
  ],

  ottilie: [
    [100, text('You have the wrist for it.', 'Sie haben das Handgelenk dafür.')],
    [100, text('Sorted by size of wish', 'Nach Größe der Wünsche sortiert'), 'shb_office'],
    [300, text('Is there anything for me?', 'Ist etwas für mich dabei?')],
  ],
  thewell: [
    [200, text('I never complain (complain).', 'Ich will nicht klagen (klagen).')],
    [200, text('Opening hours: yes.', 'Öffnungszeiten: ja.')],
  ],
  bram: [
    [300, text("but then there aren't any", 'aber dann sind keine da')],
    [300, text("then we're the same size", 'dann sind wir gleich groß')],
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
};

/** Captions of the films, one entry for each second. */
const captions: Readonly<Record<string, readonly Text[]>> = {
  kst_blink: [
    text('(wind)', '(Wind)'),
    text('one', 'eins'),
    text('two', 'zwei'),
    text('three', 'drei'),
    text('four', 'vier'),
    text(''),
    text('shh', 'pst'),
    text('one', 'eins'),
    text(''),
    text(''),
    text('one', 'eins'),
    text('two', 'zwei'),
    text(''),
    text('… did you get that?', '… hast du das?'),
  ],
};

/** Colours in the order of the app's palette: positive, warning, danger, neutral, hero icons. */
const FOG = '7f9aa3#48636c#c3d3d6#27404a#f2cf7a#b9a878#f7ebcb#b5483f#6e2f2d#eab0a6#6a8794#35606f#dfe9ec#f0d9a4';
/**
 * Like the other palettes, fourteen colours with "#" between them and none in front. `chatColours`
 * splits at that sign and goes by position, so a leading "#" or a colour too few would shift what
 * follows.
 */
const LANTERN = 'b98a5e#7d5a3c#ecd5b4#4a3424#f6c65b#c7a45c#fbeecb#b84a32#70301f#f0b49c#8a7f8f#574d61#ece6ee#f9dfa6';
const MOSS = '7c9a72#4d6b47#ccdcc1#2c4329#e6cf6d#b5a866#f5efc9#b2583f#6b3425#ecb8a1#7d8f8a#46615a#e3ece6#e9d9a0';

/**
 * Pictures are named without ".jpg" here; `writePack` and `wallpaper` append it.
 */
interface Pack {
  /**
   * The part behind the first underscore also names the portrait files: `kst_fog` makes
   * `tobin_fog.jpg`. Without an underscore there would be no such part, and the file names would
   * hold "undefined".
   */
  readonly id: string;
  readonly name: string;
  /**
   * Matches one of the `contexts/…` documents in `writeLibrary`. Several packs may share one, as
   * both `lkh` packs do.
   */
  readonly context: string;
  readonly colours: string;
  /**
   * These get the pack's colours as they stand, while wallpapers get the longer list from
   * `chatColours`. A picture may be in both lists, as `kst_fog_ridge` is.
   */
  readonly heroes: readonly string[];
  /**
   * Keep a name in one pack only: `wallpaper` takes the first pack that lists it, and with it that
   * pack's colours.
   */
  readonly wallpapers: readonly string[];
  /**
   * Ids from `people`. An id that is not there makes `writePack` throw when it reads the name.
   */
  readonly portraits: readonly string[];
}

const packs: readonly Pack[] = [
  {
    id: 'kst_fog',
    name: 'Fog Lamp',
    context: 'lkh',
    colours: FOG,
    heroes: ['kst_fog_ridge', 'kst_fog_pier'],
    wallpapers: ['kst_fog_ridge', 'kst_fog_water', 'kst_fog_reeds'],
    portraits: ['tobin', 'ilka', 'hesper', 'brandt', 'corvin', 'mara'],
  },
  {
    id: 'kst_lantern',
    name: 'Lantern Night',
    context: 'lkh',
    colours: LANTERN,
    heroes: ['kst_lantern_water'],
    wallpapers: ['kst_lantern_water', 'kst_lantern_sky'],
    portraits: ['tobin', 'ilka', 'mara'],
  },
  {
    id: 'shb_moss',
    name: 'Moss and Brass',
    context: 'shb',
    colours: MOSS,
    heroes: ['shb_moss_garden'],
    wallpapers: ['shb_moss_stones', 'shb_moss_ferns'],
    portraits: ['ottilie', 'thewell', 'bram'],
  },
];

/** A wallpaper with the colours of its pack, as the player's choice is kept. */
export function wallpaper(name: string): string | undefined {
  // Only `wallpapers` is searched. `kst_fog_pier` is a hero and nothing else, so it finds no pack,
  // and the caller gets undefined.
  const pack = packs.find(({ wallpapers }) => wallpapers.includes(name));
  // The file name and the colours share one string, split by the same "#":
  // `kst_fog_ridge.jpg#7f9aa3#48636c…`, the file first and then eighteen colours.
  return pack && `${name}.jpg#${chatColours(pack)}`;
}

interface Story {
  readonly id: string;
  /**
   * Left out, the story is written with the type `story`.
   */
  readonly kind?: 'feed';
  /**
   * One string for both languages, unlike the teaser and the tags.
   */
  readonly title: string;
  readonly teaser: Text;
  /**
   * The whole file name with its ending, unlike the pictures of a pack.
   */
  readonly cover: string;
  readonly tags: readonly Text[];
  /**
   * Pairs of heading and text, written as `t` and `d` in this order.
   */
  readonly details: readonly [Text, Text][];
  /** Place among the first stories that a new player can choose from. */
  readonly first?: number;
}

/**
 * The order here is the order on offer, as `o` is counted from it. `hu1` takes its teaser and
 * cover from `episodes`, which therefore has to be defined above this list.
 */
const stories: readonly Story[] = [
  {
    id: 'kst',
    kind: 'feed',
    title: 'Kestrine',
    teaser: text(
      'Your new number belonged to someone. Every night her brother writes to it. Tonight you answer.',
      'Deine neue Nummer hat jemandem gehört. Jeden Abend schreibt ihr Bruder dorthin. Heute antwortest du.',
    ),
    cover: 'spinoff_cover_lkh.jpg',
    tags: [text('Mystery'), text('Suspense', 'Spannung'), text('Friendship', 'Freundschaft')],
    details: [
      [
        text('The lamp', 'Die Lampe'),
        text(
          'Across the lake, in a house without power, a light has been burning for eleven nights. It blinks as if it had something to say.',
          'Drüben überm See, in einem Haus ohne Strom, brennt seit elf Nächten ein Licht. Es blinkt, als hätte es etwas zu sagen.',
        ),
      ],
      [
        text('Your part', 'Dein Teil'),
        text(
          'Whom you tell the truth decides who trusts you later. From 12 years.',
          'Wem du die Wahrheit sagst, entscheidet, wer dir später traut. Ab 12 Jahren.',
        ),
      ],
    ],
    first: 1,
  },
  {
    id: 'shb',
    kind: 'feed',
    title: 'Murmurwell',
    teaser: text(
      'A summer job at the Office of Wishes: the old well answers within three working days.',
      'Ein Ferienjob im Wunschamt: Der alte Brunnen antwortet binnen drei Werktagen.',
    ),
    cover: 'spinoff_cover_shb.jpg',
    tags: [text('Fantasy'), text('Comedy', 'Komödie')],
    details: [
      [
        text('The office', 'Das Amt'),
        text(
          'Grant, file, or return to sender. You have three stamps and no training.',
          'Gewähren, ablegen oder zurück an Absender. Du hast drei Stempel und keine Ausbildung.',
        ),
      ],
      [
        text('The well', 'Der Brunnen'),
        text(
          'Eleven metres deep, three hundred years old, and never once asked how it is.',
          'Elf Meter tief, dreihundert Jahre alt und noch nie gefragt worden, wie es ihm geht.',
        ),
      ],
    ],
    first: 2,
  },
  {
    id: 'hu1',
    title: 'Pellingham',
    teaser: episodes.hu1.about,
    cover: episodes.hu1.cover,
    tags: [text('Ghost story', 'Geistergeschichte'), text('Comedy', 'Komödie')],
    details: [
      [
        text('The rules', 'Die Regeln'),
        text(
          'Never run. Always answer kindly. And there is no Room 12, whatever it writes to you.',
          'Nie rennen. Immer freundlich antworten. Und es gibt kein Zimmer 12, egal was es dir schreibt.',
        ),
      ],
      [text('How long', 'Wie lange'), text('One night, four chats.', 'Eine Nacht, vier Chats.')],
    ],
  },
];

/**
 * From the path of a document to its content.
 */
type Documents = Record<string, unknown>;

/** All documents of this file in one language. `written` holds the stories that have scenes. */
export function writeLibrary(language: Language, written: ReadonlySet<string>): Documents {
  const say = (words: Text) => words[language];
  // German has the plain path and the other language a suffix: `meta/contacts` beside
  // `meta_EN/contacts`.
  const meta = language === 'DE' ? 'meta' : `meta_${language}`;
  // Filtered before the places are counted, so `o` has no gaps: if only `shb` has scenes, it gets
  // 1 and not 2.
  const onOffer = stories.filter(story => written.has(story.id));
  const series = Object.entries(episodes).filter(([id]) => written.has(id));

  // A path without a language must hold the same content in every run, since both languages write
  // it. That is true of the composition, the contexts, the themes and the counts in `profiles2`.
  // Anything that goes through `say` needs a path that names the language.
  const documents: Documents = {
    [`serials/stories/langs/${language}`]: {
      spinoffs: onOffer.map((story, order) => ({
        id: story.id,
        ty: story.kind ?? 'story',
        t: story.title,
        tsr: say(story.teaser),
        cov: story.cover,
        tags: story.tags.map(say),
        info: story.details.map(([title, detail]) => ({ t: say(title), d: say(detail) })),
        live: true,
        o: order + 1,
        ...(story.first ? { sl: story.first } : {}),
      })),
    },
    'serials/storiesScreen/langs/composition': {
      sections: [
        { type: 'hero', newPlayer: ['kst'], returning: ['shb', 'hu1', 'kst'], fallback: 'lastPlayed' },
        { type: 'keepPlaying' },
        { type: 'stories', stories: ['kst', 'shb', 'hu1', '*'], perScreen: 2.3 },
      ],
      more: { kst: ['shb', 'hu1'], shb: ['kst', 'hu1'], hu1: ['kst', 'shb'] },
      new: ['kst'],
      focus: { kst: 50, shb: 50, hu1: 50 },
    },
    'contexts/lkh': { ord: 1, t: 'Kestrine', thm: true },
    'contexts/shb': { ord: 2, t: 'Murmurwell', thm: true },
    'themes/themes2': { themes: packs.map(writePack) },
    [`${meta}/meta`]: { e: 1, c: 1, n: 1 },
    [`${meta}/episodes`]: {
      episodes: series.map(([id, episode]) => ({
        i: id,
        t: say(episode.title),
        ep: [{ i: id, s: 1, e: 1, o: 1, t: say(episode.title), d: say(episode.about) }],
      })),
    },
    [`${meta}/contacts`]: {
      contacts: Object.entries(people)
        .filter(([id]) => id !== 'user')
        .map(([i, name]) => ({ i, n: say(name) })),
    },
    [`${meta}/notifications`]: { notifications_lkhapp: {} },
  };
  // The place in the list is the second of the film, so no entry may be dropped on the way. In
  // `kst_blink`, "shh" is the seventh entry and has to stay the seventh.
  for (const [film, lines] of Object.entries(captions)) {
    documents[`captions/langs/${language}/${film}`] = { captions: lines.map(say) };
  }
  for (const [contact, entries] of Object.entries(profiles)) {
    // The number of entries is the same in every language, so it stands above the language in the
    // path, and the texts stand below it.
    documents[`profiles2/${contact}`] = { infc: entries.length, socials: [] };
    entries.forEach(([prog, words, pic], n) => {
      // `pic` is left out entirely when there is no picture, instead of being present as
      // undefined.
      const entry = { prog, t: say(words), ...(pic ? { pic } : {}) };
      // Numbered from 1, so the last number equals `infc`: Tobin's six entries become 1 to 6. An
      // entry put in the middle of a profile moves all later ones to other paths.
      documents[`profiles2/${contact}/${language}/${n + 1}`] = entry;
    });
  }
  return documents;
}

/**
 * The themes document is shared by both languages, which is why the portraits carry the English
 * name and nothing here asks for a language.
 */
function writePack(pack: Pack): unknown {
  // `shb_moss` gives `moss`, and so `bram_moss.jpg`.
  const look = pack.id.split('_')[1];
  return {
    i: pack.id,
    n: pack.name,
    con: pack.context,
    hrs: pack.heroes.map(name => ({ src: `${name}.jpg`, pal: pack.colours })),
    wps: pack.wallpapers.map(name => ({ src: `${name}.jpg`, pal: chatColours(pack) })),
    avs: pack.portraits.map(id => ({
      i: id,
      n: people[id].EN,
      pics: [{ src: `${id}_${look}.jpg` }],
    })),
  };
}

/** A chat also names its bubble, its text, its background and the texts on both. */
function chatColours({ colours }: Pack): string {
  // Position 3, the fourth colour, is used twice below: in its own place and again behind the
  // thirteenth.
  const app = colours.split('#');
  // The palette's fourteenth colour is left out, and the pack's fourth takes its place: for the
  // fog, `27404a` stands where `f0d9a4` was. The last four are the same for every pack, which
  // makes eighteen in all. Their order counts, because the string has no names in it.
  return [...app.slice(0, 13), app[3], 'ffffff', '101418', 'e8eef0', '15191c'].join('#');
}
