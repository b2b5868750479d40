/**
 * Kestrine with its profiles and badges, the town's posts and the library's shelf, in the languages that the stories are
 * not written in. Each has a file here, by scene or catalogue. The English stands as in the script, and below it, behind
 * "|", what this language says:
 *
 *     === kst_goodnight
 *     Goodnight.
 *     | Bonne nuit.
 *
 * No text may need the player's gender.
 */
import { existsSync, readFileSync } from 'node:fs';

export const TRANSLATIONS = ['ES', 'FR', 'IT', 'JA', 'KO', 'NL', 'PL', 'PT', 'TR'] as const;
export type Translated = (typeof TRANSLATIONS)[number];

/** By section, then by the English. */
export type Translation = ReadonlyMap<string, ReadonlyMap<string, string>>;

const FOLDER = 'content/translations';

export const translations = new Map<Translated, Translation>(
  TRANSLATIONS.filter(language => existsSync(`${FOLDER}/${language}.txt`)).map(language => [
    language,
    readTranslation(readFileSync(`${FOLDER}/${language}.txt`, 'utf8')),
  ]),
);

/** What has been looked up, by section: it is what each translation should have. */
export const wanted = new Map<string, Set<string>>();

export function translationsOf(section: string, english: string): Record<Translated, string> {
  const row = english.replaceAll('\n', '\\n');
  if (!wanted.has(section)) wanted.set(section, new Set());
  if (row) wanted.get(section)!.add(row);
  const say = (language: Translated) =>
    translations.get(language)?.get(section)?.get(row)?.replaceAll('\\n', '\n') ?? english;
  return Object.fromEntries(TRANSLATIONS.map(language => [language, say(language)])) as Record<Translated, string>;
}

function readTranslation(source: string): Translation {
  const sections = new Map<string, Map<string, string>>();
  let section = new Map<string, string>();
  let english = '';
  for (const row of source.split(/\r?\n/).map(line => line.trim())) {
    if (!row || row.startsWith('//')) continue;
    if (row.startsWith('=== ')) sections.set(row.slice(4), (section = new Map()));
    else if (row.startsWith('| ')) section.set(english, row.slice(2));
    else english = row;
  }
  return sections;
}
