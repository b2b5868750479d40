/**
 * What newcomers read before they have decided to stay, in the languages that the stories are not written in. Each has a
 * file here, by scene. The English stands as in the script, and below it, behind "|", what this language says. Where it
 * needs a form of its own for the player, that follows:
 *
 *     === kst_goodnight
 *     Sorry, I was asleep.
 *     | Désolé, je m'étais endormi.
 *     | .female Désolée, je m'étais endormie.
 *
 * A line break within a text is written "\n".
 */
import { existsSync, readFileSync } from 'node:fs';

export const TRANSLATIONS = ['ES', 'FR', 'IT', 'JA', 'KO', 'NL', 'PL', 'PT', 'TR'] as const;
export type Translated = (typeof TRANSLATIONS)[number];

type Form = 'female' | 'male' | 'third';

interface Words {
  readonly text: string;
  readonly forms: Readonly<Partial<Record<Form, string>>>;
}

/** By section, then by the English. */
export type Translation = ReadonlyMap<string, ReadonlyMap<string, Words>>;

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
    translations.get(language)?.get(section)?.get(row)?.text.replaceAll('\\n', '\n') ?? english;
  return Object.fromEntries(TRANSLATIONS.map(language => [language, say(language)])) as Record<Translated, string>;
}

/** What a language says by the player's gender. */
export function formsOf(section: string | undefined, english: string, language: string): [Form, string][] {
  const words = translations.get(language as Translated)?.get(section ?? "")?.get(english);
  return Object.entries(words?.forms ?? {}) as [Form, string][];
}

export function readTranslation(source: string): Translation {
  const sections = new Map<string, Map<string, Words>>();
  let section = new Map<string, Words>();
  let english = '';
  for (const row of source.split(/\r?\n/).map(line => line.trim())) {
    if (!row || row.startsWith('//')) continue;
    const [, form, words] = /^\|(?: \.(female|male|third))? (.*)$/.exec(row) ?? [];
    if (row.startsWith('=== ')) sections.set(row.slice(4), (section = new Map()));
    else if (words === undefined) english = row;
    else if (!form) section.set(english, { text: words, forms: {} });
    else section.set(english, { ...section.get(english)!, forms: { ...section.get(english)?.forms, [form]: words } });
  }
  return sections;
}
