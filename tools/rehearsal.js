/**
 * The hosted project on this machine, with the vendor's own tools: its database, accounts, functions, rules and web hosting.
 * Only uploaded files have no place there. The app is the one that `npm start` plays; its page tells it where the project is.
 */
import { spawn } from 'node:child_process';
import { chmodSync, cpSync, existsSync, mkdirSync, mkdtempSync, readFileSync, readdirSync, rmSync } from 'node:fs';
import { symlinkSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { findEngine, freePort, FRUGAL, keep } from './engine.js';
import { DIST, ROOT, run } from './project.js';

const HOSTED = join(ROOT, 'hosted');
/** The vendor's tools ask nobody about a project of such a name. */
export const REHEARSED_PROJECT = 'demo-larkmoor';
/** It would say this of each file and each job, and hide what matters. */
const EVERYDAY = /hosting: .*" [23]\d\d |functions: (Beginning execution|Finished)/;
const SERVERS = ['hosting', 'auth', 'firestore', 'functions', 'hub', 'logging', 'eventarc', 'tasks'];

/**
 * @param {{ port?: number, content?: string[], isSilent?: boolean }} options
 * Needs a built app. Answers once the content is uploaded.
 */
export async function startRehearsal({ port, content = [join(ROOT, 'content')], isSilent = false }) {
  const ports = Object.fromEntries(await Promise.all(SERVERS.map(async name => [name, await freePort()])));
  if (port) ports.hosting = await freePort(port);
  const folder = mkdtempSync(join(HOSTED, 'dist-rehearsal-'));
  layApp(join(folder, 'app'), content, ports);
  run('node', ['hosted/build-functions.ts']);
  cpSync(join(HOSTED, 'dist-functions'), join(folder, 'functions'), { recursive: true });
  writeFileSync(join(folder, 'firebase.json'), JSON.stringify(configure(ports)));

  const words = ['emulators:start', '--only=auth,firestore,functions,hosting', `--project=${REHEARSED_PROJECT}`];
  const project = keep(join(HOSTED, 'node_modules/.bin/firebase'), words, {
    folder,
    cwd: folder,
    env: { ...process.env, ...layEngine(folder) },
  });
  const ended = new Promise(resolve => project.on('exit', resolve));
  const lines = createInterface({ input: project.stdout });
  let said = '';
  await new Promise((resolve, reject) => {
    lines.on('line', line => {
      said += `${line}\n`;
      if (line.includes('All emulators ready')) resolve();
    });
    project.on('exit', () => reject(new Error(said)));
  });
  lines.removeAllListeners('line');
  lines.on('line', line => isSilent || EVERYDAY.test(line) || console.log(line));
  const database = `127.0.0.1:${ports.firestore}`;
  await upload(content, database);
  return {
    projectId: REHEARSED_PROJECT,
    address: `http://127.0.0.1:${ports.hosting}`,
    database,
    accounts: `127.0.0.1:${ports.auth}`,
    ended,
    close() {
      lines.removeAllListeners('line');
      project.stdin.end();
      return ended;
    },
  };
}

async function upload(content, database) {
  const words = [join(HOSTED, 'upload.ts'), REHEARSED_PROJECT, ...content];
  const env = { ...process.env, FIRESTORE_EMULATOR_HOST: database };
  // What the project says meanwhile has to be heard, or it waits.
  const uploading = spawn(process.execPath, words, { env, stdio: ['ignore', 'ignore', 'inherit'] });
  const code = await new Promise(resolve => uploading.on('exit', resolve));
  if (code) throw new Error('The content could not be uploaded');
}

/** What `npm run deploy` brings there, but for the app's first page. */
function layApp(folder, content, ports) {
  mkdirSync(join(folder, 'media'), { recursive: true });
  // The next build takes the place of this one.
  cpSync(DIST, folder, { recursive: true, filter: file => !/\.(br|gz|built)$/.test(file) });
  for (const media of content.map(from => join(from, 'media')).filter(existsSync)) {
    for (const name of readdirSync(media)) {
      rmSync(join(folder, 'media', name), { force: true });
      symlinkSync(join(media, name), join(folder, 'media', name));
    }
  }
  const page = readFileSync(join(DIST, 'index.html'), 'utf8');
  writeFileSync(join(folder, 'index.html'), page.replace('<head>', `<head><script>${tellApp(ports)}</script>`));
}

/** The app's client finds the database by itself. For accounts it asks addresses of the vendor's, which lead here. */
function tellApp({ firestore, auth }) {
  const keys = {
    apiKey: 'any',
    authDomain: '',
    projectId: REHEARSED_PROJECT,
    storageBucket: REHEARSED_PROJECT,
    appId: '1:1:web:1',
  };
  return `
    var BACKEND_KEYS = ${JSON.stringify(keys)};
    var __FIREBASE_DEFAULTS__ = { emulatorHosts: { firestore: '127.0.0.1:${firestore}' } };
    var ask = fetch;
    fetch = (asked, ...more) => ask(
      typeof asked === 'string'
        ? asked.replace(/^https:(?=..(identitytoolkit|securetoken)[.]googleapis[.]com)/, 'http://127.0.0.1:${auth}').replace(/(:\\d+)\\/\\//, '$1/')
        : asked,
      ...more,
    );
  `;
}

function configure(ports) {
  const { hosting, firestore } = JSON.parse(readFileSync(join(HOSTED, 'firebase.json'), 'utf8'));
  for (const name of Object.keys(firestore)) firestore[name] = join(HOSTED, firestore[name]);
  const servers = Object.entries(ports).map(([name, port]) => [name, { host: '127.0.0.1', port }]);
  return {
    hosting: { ...hosting, public: 'app' },
    firestore,
    functions: [{ source: 'functions', codebase: 'game' }],
    emulators: { ...Object.fromEntries(servers), ui: { enabled: false } },
  };
}

/** The vendor's tools look for a later engine than Debian has, and for a later Java. */
function layEngine(folder) {
  const engine = findEngine();
  if (engine[0] === '-jar') return {};
  const { firestore } = JSON.parse(
    readFileSync(join(HOSTED, 'node_modules/firebase-tools/lib/emulator/downloadableEmulatorInfo.json'), 'utf8'),
  );
  const java = join(folder, 'java');
  symlinkSync(engine[1], join(folder, firestore.downloadPathRelativeToCacheDir));
  writeFileSync(
    java,
    `#!/bin/sh
case " $* " in *" -version "*) echo 'openjdk version "21"' >&2; exit;; esac
while [ "$1" != -jar ]; do shift; done
shift 2
for word; do
  shift
  case "$word" in --database-edition) skip=1;; *) [ "$skip" ] || set -- "$@" "$word"; skip=;; esac
done
PATH=\${PATH#*:} exec java ${[...FRUGAL, ...engine].join(' ')} "$@"
`,
  );
  chmodSync(java, 0o755);
  return { FIREBASE_EMULATORS_PATH: folder, PATH: `${folder}:${process.env.PATH}` };
}
