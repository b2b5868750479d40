/** What players of the town have written: how each story presents itself, who speaks in it, and what stands first. */
import type { CommunityFeatured, CommunityStoryEntry } from '../../src/community/records.ts';
import type { Catalogue } from './index.ts';
import { LANGUAGES, text, type Language, type Text } from './text.ts';

/**
 * Holds what the script of a story cannot say about itself. The key of a story in
 * `communityStories` is its id, and the slots in PICKS refer to it.
 */
interface CommunityStory {
  /** Titles are never translated. */
  readonly title: string;
  /**
   * In both languages, or through `only` for a story that exists in one of them.
   */
  readonly about: Text;
  /**
   * Year, month and day with leading zeros, so that sorting the strings sorts the days.
   */
  readonly written: string;
  /**
   * The omitted fields cannot be set here, as the compiler rejects them in these literals. Title,
   * description and language therefore have one source each and cannot contradict a second copy
   * among the looks.
   */
  readonly looks: Omit<CommunityStoryEntry, 't' | 'd' | 'loc' | 'lang' | 'langs'>;
  /** By the name under which they speak in the script. */
  readonly cast: Readonly<Record<string, Character>>;
}

/**
 * One speaker as readers see them. The key in `cast` is the name in the script, while `name` is
 * what is shown, so the shown name can change without touching the script.
 */
interface Character {
  readonly name: Text;
  /**
   * The bare file name that `character` builds from a number: 23 gives _cugc_cont23.jpg.
   */
  readonly portrait: string;
}

/** With one of the portraits that the studio offers. */
const character = (portrait: number, name: Text): Character => ({ name, portrait: `_cugc_cont${portrait}.jpg` });

/** In one language only. */
const only = (words: string) => text(words);

/**
 * Renaming a key means changing PICKS as well, where the same ids are typed by hand. The names
 * within each cast have to differ across all stories, not just within one, because communityCast
 * puts them into a single record. The entries in `cat` are keys of CATEGORIES, so a new category
 * belongs there first. Stories in one language stand in the picks of that language alone:
 * scarecrow in the English ones, enkeltrick in the German ones.
 */
export const communityStories: Readonly<Record<string, CommunityStory>> = {
  yeti: {
    title: 'Yeti',
    about: text(
      'You rent out a hut. Tonight’s guest is polite, large and hard to photograph. Sorry that there is no cover: he moved.',
      'Du vermietest eine Hütte. Der Gast heute ist höflich, groß und schwer zu fotografieren. Das Titelbild fehlt leider: Er hat sich bewegt.',
    ),
    written: '2026-09-12',
    looks: {
      tf: 'bangers', col: 'blue', cat: ['comedy', 'fantasy'], tgs: ['funny', 'weird', 'playful'],
      athrs: [{ n: 'Oskar Wolke' }],
    },
    cast: { guest: character(23, text('Guest, Hut 3', 'Gast, Hütte 3')) },
  },
  croissant: {
    title: 'Croissant',
    about: text(
      'Twenty to four in the morning, your first day at the bakery. 120 are baked, 118 are sold. Nobody talks about the other two. Read chapter one of Kestrine first.',
      'Zwanzig vor vier, dein erster Tag in der Bäckerei. 120 werden gebacken, 118 verkauft. Über die anderen zwei spricht niemand. Erst Kapitel eins von Kestrine lesen.',
    ),
    written: '2026-10-03',
    looks: {
      tf: 'josefin', col: 'gold', im: '_cugc_cov1.jpg', bdg_can: true,
      cat: ['larkmoor', 'drama'], tgs: ['canon', 'small town', 'moving', 'prequel'], spo: ['Kestrine 1'],
      athrs: [{ n: 'Marta Deich' }],
    },
    cast: { daughter: character(16, text('The Daughter', 'Die Tochter')) },
  },
  lift: {
    title: 'Lift',
    about: text(
      'The night shift on the emergency line for lifts. Nora is stuck, but at least she isn’t alone. The scales say that she is.',
      'Nachtschicht am Notruf für Aufzüge. Nora steckt fest, aber wenigstens ist sie nicht allein. Die Waage sagt: doch.',
    ),
    written: '2026-10-31',
    looks: {
      tf: 'orbitron', col: 'crimson', im: '_cugc_cov8.jpg',
      cat: ['horror'], tgs: ['creepy', 'scary', 'horror', 'thriller'], spo: ['Horror'],
      crd: [
        { n: 'nachtschicht_7', cr: 'Story' },
        { n: 'Pelle', cr: 'Test' },
      ],
    },
    cast: {
      nora: character(19, text('Lift 12, emergency', 'Aufzug 12, Notruf')),
      panel: character(13, text('Lift 1, head office', 'Aufzug 1, Zentrale')),
    },
  },
  tandem: {
    title: 'Tandem',
    about: text(
      'The lost property office has sold one bicycle twice. It has two saddles, so nobody there sees the problem.',
      'Das Fundbüro hat ein Fahrrad zweimal verkauft. Es hat zwei Sättel, also sieht man dort das Problem nicht.',
    ),
    written: '2026-08-22',
    looks: {
      tf: 'dancing', col: 'rose', im: '_cugc_cov10.jpg',
      cat: ['romance', 'comedy'], tgs: ['romance', 'funny', 'dreamy'],
      athrs: [{ n: 'Juli Sommer' }],
    },
    cast: { jonna: character(1, text('Jonna')) },
  },
  scarecrow: {
    title: 'Who Kissed the Scarecrow?',
    about: only('Coral lipstick, left cheek, no witnesses but a goose. Netherby’s Neighbourhood Watch has waited fourteen years for this.'),
    written: '2026-11-07',
    looks: {
      tf: 'elite', col: 'orange', im: '_cugc_cov9.jpg', bdg_edt: true,
      cat: ['crime', 'comedy'], tgs: ['crime', 'funny', 'small town', 'sentimental'], spo: ['Grief', 'Jam'],
      athrs: [{ n: 'Mrs Thimble' }],
    },
    cast: { mavis: character(26, only('Mavis')), pettifer: character(18, only('Mr Pettifer')) },
  },
  enkeltrick: {
    title: 'Enkeltrick',
    about: only(
      'Zeile 14 der Liste: Trude, 81, allein. Du schreibst ihr, dass du ihr Enkel bist. Sie fragt, was du gestern gegessen hast.',
    ),
    written: '2026-11-21',
    looks: {
      tf: 'marker', col: 'plum', im: '_cugc_cov7.jpg', bdg_edt: true,
      cat: ['crime', 'comedy'], tgs: ['funny', 'crime', 'moving', 'surprising'],
      wrn: 'So schreiben echte Betrüger. Wer so eine Nachricht bekommt, ruft zuerst die Familie an und dann die Polizei. Suppe hilft danach.',
      athrs: [{ n: 'krumme gurke' }],
    },
    cast: { trude: character(22, only('Trude')) },
  },
};

/**
 * Looks up a speaker without knowing the story. Object.assign lets the later story win when two
 * use the same name, and nothing reports it: a second `guest` would replace the one in yeti
 * everywhere. The empty object in front is the target. Without it the cast of the first story
 * would be the target and would take in all the others.
 */
export const communityCast: Readonly<Record<string, Character>> = Object.assign(
  {},
  ...Object.values(communityStories).map(({ cast }) => cast),
);

/** In words that every language understands, as titles are. */
const CATEGORIES = {
  crime: 'Crime', romance: 'Romance', horror: 'Horror', comedy: 'Comedy', fantasy: 'Fantasy', drama: 'Drama',
  larkmoor: 'Larkmoor Hills', driftglass: 'Driftglass',
};

/** What stands first until players have published more, by language. */
const PICKS: Readonly<Record<Language, CommunityFeatured>> = {
  EN: { slots: ['yeti', 'scarecrow', 'tandem', 'lift', 'croissant'] },
  DE: { slots: ['enkeltrick', 'tandem', 'yeti', 'lift', 'croissant'] },
};

/**
 * The picks are written twice from the same record: both languages together for the editor, and
 * one document per language for the feed, such as cugc/feeds/featured/DE. A change in PICKS
 * therefore reaches both. The categories turn from a record into a list of pairs, so larkmoor
 * becomes i larkmoor and t Larkmoor Hills, and the order in CATEGORIES is the order of that list.
 */
export const writeCommunity: Catalogue = () => ({
  'editor/picks': PICKS,
  'editor/categories': { categories: Object.entries(CATEGORIES).map(([i, t]) => ({ i, t })) },
  ...Object.fromEntries(LANGUAGES.map(language => [`cugc/feeds/featured/${language}`, PICKS[language]])),
});
