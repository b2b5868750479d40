/** Every document that is no scene. Each catalogue has a file of its own and a line here. */
import type { Documents } from '../compile.ts';
import { translations } from '../translations/read.ts';
import { writeBadges } from './badges.ts';
import { writeBooks } from './books.ts';
import { writeCaptions } from './captions.ts';
import { writeChallenges } from './challenges.ts';
import { writeChapterPath } from './chapter-path.ts';
import { writeCommunity } from './community.ts';
import { writeCoupons } from './coupons.ts';
import { writeExhibits } from './exhibits.ts';
import { writeEpisodes } from './feeds.ts';
import { writeHalloweek } from './halloweek.ts';
import { writeLooks } from './looks.ts';
import { writeMajorCharacters } from './major-characters.ts';
import { writePairs } from './pairs.ts';
import { writePeople } from './people.ts';
import { writePhotos } from './photos.ts';
import { writePosts } from './posts.ts';
import { writeProfiles } from './profiles.ts';
import { writeRadio } from './radio.ts';
import { writeRecords } from './records.ts';
import { writeShelf } from './shelf.ts';
import { writeStudio } from './studio.ts';
import { LANGUAGES, type AnyLanguage, type Language } from './text.ts';
import { writeWeather } from './weather.ts';

/** Its documents in one language. `written` holds the stories that have scenes, `meta` the collection of that language. */
export type Catalogue<L = Language> = (language: L, written: ReadonlySet<string>, meta: string) => Documents;

/** What newcomers read first, and all of Kestrine. */
const IN_ALL_LANGUAGES: readonly Catalogue<AnyLanguage>[] = [
  writeShelf,
  writePairs,
  writeEpisodes,
  writePeople,
  writeCaptions,
  writePosts,
  writeProfiles,
  writeBadges,
];

/**
 * These run for `LANGUAGES` alone, and the narrower `Language` parameter lets the compiler reject
 * a pass over the translated languages. The inline entry at the end returns two `contexts/` paths
 * without a language in them, so each language writes the same values there again and the merge
 * leaves them unchanged.
 */
const CATALOGUES: readonly Catalogue[] = [
  writeMajorCharacters,
  writeRadio,
  writeWeather,
  writeExhibits,
  writeRecords,
  writeBooks,
  writeChapterPath,
  writeLooks,
  writePhotos,
  writeCoupons,
  writeHalloweek,
  writeStudio,
  writeCommunity,
  writeChallenges,
  (_language, _written, meta) => ({
    'contexts/lkh': { ord: 1, t: 'Kestrine', thm: true, ach: true, pho: true, soc: true, con: true },
    'contexts/shb': { ord: 2, t: 'Murmurwell', thm: true, ach: true, pho: true, soc: true, con: true },
    [`${meta}/meta`]: { e: 1, c: 2, n: 1 },
    [`${meta}/notifications`]: { notifications_lkhapp: {} },
  }),
];

/**
 * Gathers everything into one map from path to fields. `written` is handed unchanged to each
 * catalogue, in every language.
 */
export function writeCatalogues(written: ReadonlySet<string>): Documents {
  const documents: Documents = {};
  // `L` ties the list to its languages, so a catalogue can't be called with a language its
  // signature doesn't accept.
  const writeAll = <L extends AnyLanguage>(catalogues: readonly Catalogue<L>[], languages: Iterable<L>) => {
    for (const language of languages) {
      // German has the bare name and other codes are appended: 'DE' gives `meta`, 'XX' would give
      // `meta_XX`.
      const meta = language === 'DE' ? 'meta' : `meta_${language}`;
      for (const write of catalogues) {
        // Two of them may write parts of one document.
        for (const [path, part] of Object.entries(write(language, written, meta))) {
          // Spreading a path not yet present adds nothing, so the first part needs no check. The
          // merge is shallow: `{ a: 1, b: { x: 1 } }` followed by `{ b: { y: 2 } }` ends as `{ a:
          // 1, b: { y: 2 } }`.
          documents[path] = { ...documents[path], ...part };
        }
      }
    }
  };
  writeAll(IN_ALL_LANGUAGES, [...LANGUAGES, ...translations.keys()]);
  // Running second, these win over the first pass wherever both set the same field of a document.
  writeAll(CATALOGUES, LANGUAGES);
  return documents;
}
