/** What the commands for the hosted project begin with: its keys, the packages, and who is signed in there. */
import { chmodSync, existsSync } from 'node:fs';
import { resolve } from 'node:path';
import { readKeys } from './keys.js';
import { install, ROOT, run } from './project.js';
import { REHEARSED_PROJECT } from './rehearsal.js';

/** Runs one of `hosted/` on the project's documents, or on those of the rehearsal that BACKEND names. */
export async function runOnDocuments(command, words) {
  const { BACKEND = 'hosted' } = process.env;
  if (BACKEND !== 'hosted') {
    if (!/^127\.0\.0\.1:\d+$/.test(BACKEND))
      stop(`BACKEND is ${BACKEND}, and must be "hosted" or what a rehearsal says.`);
    return run('node', [command, REHEARSED_PROJECT, ...words], { FIRESTORE_EMULATOR_HOST: BACKEND });
  }
  const { keys, credentials } = await enterProject();
  run('node', [command, keys.projectId, ...words], { GOOGLE_APPLICATION_CREDENTIALS: credentials });
}

/** Answers the project's keys. The first time its id is needed, and the keys are fetched from there. */
export async function enterProject(id) {
  const known = readKeys();
  if (!known && !id) stop('There is no project yet: `npm run deploy -- PROJECT-ID` brings the game to one.');
  if (known && id && id !== known.projectId)
    stop(`hosted/keys.json names ${known.projectId}. Delete it to change over.`);
  install();
  install('hosted');
  const credentials = await signIn();
  if (!known) {
    const advice = `Is ${id} the id of your project, and has it a web app? Its settings tell both.`;
    firebase(['apps:sdkconfig', 'web', `--project=${id}`, '--out=hosted/keys.json'], advice);
  }
  return { keys: known ?? readKeys(), credentials };
}

/** The game's own content, and what CONTENT_DIR lays over it. */
export function contentFolders() {
  const further = (process.env.CONTENT_DIR || '').split(':').filter(Boolean);
  const folders = ['content', ...further].map(folder => resolve(ROOT, folder));
  const missing = folders.find(folder => !existsSync(folder));
  if (missing) stop(`CONTENT_DIR names ${missing}, and there is no such folder.`);
  return folders;
}

/** Runs one of the vendor's commands. If it fails, the advice stands below what it says itself. */
export const firebase = (words, advice) => run('hosted/node_modules/.bin/firebase', words, {}, advice);

/** Who is signed in for the vendor's commands may write to the database, too. Answers the file that says so. */
async function signIn() {
  const { GOOGLE_APPLICATION_CREDENTIALS: key } = process.env;
  if (key && !existsSync(key)) stop(`GOOGLE_APPLICATION_CREDENTIALS names ${key}, and there is no such file.`);
  if (key) return key;
  const { getGlobalDefaultAccount } = await import('../hosted/node_modules/firebase-tools/lib/auth.js');
  const { getCredentialPathAsync } = await import('../hosted/node_modules/firebase-tools/lib/defaultCredentials.js');
  if (!getGlobalDefaultAccount()) {
    if (!process.stdin.isTTY)
      stop(
        'Nobody is signed in. Run this in a terminal, or let GOOGLE_APPLICATION_CREDENTIALS name the key of a service account.',
      );
    firebase(['login']);
  }
  const file = await getCredentialPathAsync(getGlobalDefaultAccount());
  // The vendor lets everybody on this machine read it.
  chmodSync(file, 0o600);
  return file;
}

function stop(reason) {
  console.error(reason);
  process.exit(1);
}
