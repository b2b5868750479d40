/** Prints what a translation lacks, in its form: `node content/translations/missing.ts FR >> content/translations/FR.txt`. */
import { shippedDocuments } from '../compile.ts';
import { translations, wanted, type Translated } from './read.ts';

const language = process.argv[2] as Translated;
shippedDocuments();
for (const [section, texts] of wanted) {
  const known = translations.get(language)?.get(section);
  const missing = [...texts].filter(english => !known?.has(english));
  if (missing.length) console.log([`=== ${section}`, ...missing.map(english => `${english}\n|`)].join('\n'), '\n');
}
