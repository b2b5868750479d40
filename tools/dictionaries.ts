/** Writes the dictionary files that the app reads when it changes its language. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { DICTIONARIES } from '../src/localization/dictionaries.ts';

/** Shown in the words that the app is born with, in every language. */
const ALWAYS_BUILT_IN = 'music_viewAlbum';

const folder = new URL('../src/assets/json/', import.meta.url);
mkdirSync(folder, { recursive: true });
for (const [code, texts] of Object.entries(DICTIONARIES)) {
  const entries = Object.entries(texts)
    .filter(([key]) => key !== ALWAYS_BUILT_IN)
    .map(([key, value]) => JSON.stringify({ key, value }));
  writeFileSync(new URL(`dictionary_${code}.json`, folder), `[\n${entries.join(',\n')}\n]\n`);
}
