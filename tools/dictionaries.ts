/** Writes the dictionary files that the app reads when it changes its language. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { ENGLISH } from '../src/localization/english/index.ts';
import { puzzlesTexts } from '../src/localization/english/puzzles.ts';
import { GERMAN } from '../src/localization/german/index.ts';

/** Shown in the words that the app is born with, in every language. */
const ALWAYS_BUILT_IN = 'music_viewAlbum';

const folder = new URL('../src/assets/json/', import.meta.url);
mkdirSync(folder, { recursive: true });
for (const [code, texts] of Object.entries({ EN: { ...ENGLISH, ...puzzlesTexts }, DE: GERMAN })) {
  const entries = Object.entries(texts)
    .filter(([key]) => key !== ALWAYS_BUILT_IN)
    .map(([key, value]) => JSON.stringify({ key, value }));
  writeFileSync(new URL(`dictionary_${code}.json`, folder), `[\n${entries.join(',\n')}\n]\n`);
}
