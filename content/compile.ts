/**
 * Writes the documents that scripts make into content/documents/, and the list of the levels that stories play:
 * `npx node content/compile.ts`.
 * Fails when a script is wrong, or when a picture, film or sound that a document names is missing.
 */
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import { compileDecrypt } from './levels/decrypt.ts';
import { compileHiddenObject } from './levels/hidden-object.ts';
import { levelIndex } from './levels/level-index.ts';
import { compileRadioSchedule } from './levels/radio-schedule.ts';
import { compileSignalFlow } from './levels/signal-flow.ts';
import { compileStories } from './stories/compile.ts';
import { mediaOf } from './stories/media.ts';
import { ScriptError } from './stories/script.ts';

export type Documents = Record<string, object>;

/** Each gives the documents of its files, by the file's name. */
const SCRIPTS: readonly (() => Record<string, Documents>)[] = [compileStories, compileDecrypt, compileHiddenObject, compileRadioSchedule, compileSignalFlow];

/** All that the game ships, by document path. */
export function shippedDocuments(files = compile()): Documents {
  return Object.assign({}, ...Object.values(files));
}

function compile(): Record<string, Documents> {
  const files: Record<string, Documents> = {};
  const places = new Map<string, string>();
  for (const script of SCRIPTS) {
    for (const [file, documents] of Object.entries(script())) {
      if (files[file]) throw new Error(`${file} is written by two scripts`);
      files[file] = documents;
      for (const path of Object.keys(documents)) {
        if (places.has(path)) throw new Error(`"${path}" stands in ${places.get(path)} and in ${file}`);
        places.set(path, file);
      }
    }
  }
  return files;
}

function main(): void {
  const target = fileURLToPath(new URL('documents', import.meta.url));
  const files = compile();
  mkdirSync(target, { recursive: true });
  for (const file of readdirSync(target)) if (!files[file]) rmSync(resolve(target, file));
  for (const [file, documents] of Object.entries(files)) write(resolve(target, file), documents);
  const all = shippedDocuments(files);
  // The app brings this list along.
  const assets = resolve(target, '../../src/assets/json');
  mkdirSync(assets, { recursive: true });
  write(resolve(assets, 'minigame-levels.json'), levelIndex(all));
  for (const name of mediaOf(all)) {
    if (existsSync(resolve(target, '../media', name))) continue;
    console.error(`content/media/${name} is missing`);
    process.exitCode = 1;
  }
}

/** A running game reads a file again when it changes. */
function write(path: string, content: object): void {
  const text = `${JSON.stringify(content, null, 1)}\n`;
  if (!existsSync(path) || readFileSync(path, 'utf8') !== text) writeFileSync(path, text);
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  try {
    main();
  } catch (error) {
    console.error(error instanceof ScriptError ? error.message : error);
    process.exitCode = 1;
  }
}
