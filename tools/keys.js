/** The keys of the hosted project: `hosted/keys.json`, as its console gives them for a web app. */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { ROOT } from './project.js';

const FILE = 'hosted/keys.json';
const NEEDED = ['apiKey', 'authDomain', 'projectId', 'storageBucket', 'messagingSenderId', 'appId'];
const OPTIONAL = ['databaseURL', 'measurementId'];

/** Null where there is no such file. One that cannot be used ends the command and says why. */
export function readKeys() {
  const file = join(ROOT, FILE);
  if (!existsSync(file)) return null;
  let keys;
  try {
    keys = Object(JSON.parse(readFileSync(file, 'utf8')));
  } catch (error) {
    stop(`is no valid JSON: ${error.message}.`);
  }
  const missing = NEEDED.filter(name => !keys[name]);
  if (missing.length) stop(`lacks ${missing.join(', ')}. Has the project all that the README names?`);
  return Object.fromEntries([...NEEDED, ...OPTIONAL].map(name => [name, String(keys[name] ?? '')]));
}

/** Options for a build that speaks to this project. */
export const speakTo = keys => [`--define=BACKEND_KEYS=${JSON.stringify(keys)}`];

function stop(reason) {
  console.error(`${FILE} ${reason} Delete the file, and \`npm run deploy -- PROJECT-ID\` fetches it anew.`);
  process.exit(1);
}
