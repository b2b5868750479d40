/** The engine of the hosted database, the vendor's own: unit tests, journeys and `npm run rehearse` run on it. */
import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readdirSync } from 'node:fs';
import { createServer } from 'node:net';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { installPackage } from './apt.js';

const PACKAGE = 'google-cloud-cli-firestore-emulator';
const INSTALLED = '/usr/lib/google-cloud-sdk/platform/cloud-firestore-emulator/cloud-firestore-emulator.jar';
const FETCHED = process.env.FIREBASE_EMULATORS_PATH || join(homedir(), '.cache/firebase/emulators');

/** What Java is to run, or null. Debian's package names no beginning, what the vendor's tools fetch does. */
export function findEngine() {
  if (spawnSync('java', ['-version']).status !== 0) return null;
  if (existsSync(INSTALLED)) return ['-cp', INSTALLED, 'com.google.cloud.datastore.emulator.firestore.CloudFirestore'];
  const fetched = existsSync(FETCHED) ? readdirSync(FETCHED).filter(name => /^cloud-firestore.*\.jar$/.test(name)) : [];
  return fetched.length ? ['-jar', join(FETCHED, fetched.sort().at(-1))] : null;
}

/** Answers whether there is one. Where everything must be tested, it may not be missing. */
export function ensureEngine() {
  if (findEngine()) return true;
  installPackage(PACKAGE, "the hosted database's engine");
  if (findEngine()) return true;
  console.log(
    `Left out: what runs on the hosted database's engine. With Java 21, "hosted/node_modules/.bin/firebase setup:emulators:firestore" fetches it.`,
  );
  if (process.env.CI) process.exit(1);
  return false;
}

/** Ends with whoever has started it, however that ends, and takes the command and its folder along. */
const KEEPER = `
  const [folder, command, ...words] = process.argv.slice(1);
  const child = require('node:child_process').spawn(command, words, { stdio: ['ignore', 'inherit', 'ignore'] });
  const end = () => {
    child.kill();
    setTimeout(() => child.kill('SIGKILL'), 10_000).unref();
  };
  process.stdin.on('end', end).resume();
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, end);
  child.on('exit', code => {
    if (folder) require('node:fs').rmSync(folder, { recursive: true, force: true });
    process.exit(code ?? 0);
  });
`;

/** For a short life beside others: it takes a third of the memory, and two thirds of the work. */
export const FRUGAL = ['-XX:TieredStopAtLevel=1', '-XX:+UseSerialGC', '-Xmx2g'];

/** Runs a command until its standard input ends, or we do. Then the folder that was made for it goes, too. */
export function keep(command, words, { folder = '', ...options } = {}) {
  return spawn(process.execPath, ['--eval', KEEPER, '--', folder, command, ...words], {
    ...options,
    stdio: ['pipe', 'pipe', 'inherit'],
  });
}

/** It tells of written documents at this port. Answers its own once it is up. */
export async function startEngine(listener) {
  const port = await freePort();
  const words = ['-Duser.language=en', ...FRUGAL, ...findEngine(), '--host', '127.0.0.1', '--port', String(port)];
  const heard = ['--functions_emulator', `127.0.0.1:${listener}`];
  const keeper = keep('java', [...words, ...heard]);
  await new Promise((resolve, reject) => {
    keeper.stdout.on('data', text => String(text).includes('is now running') && resolve());
    keeper.on('exit', () => reject(new Error("The hosted database's engine does not start")));
  });
  return { port, stop: () => keeper.stdin.end() };
}

/** Machines hand out later ones by themselves, and could give one away before it is used. */
const OWN_PORTS = { first: 11_000, count: 20_000 };

/** Answers a port that nobody uses. One that is asked for and taken is refused. */
export async function freePort(wanted = 0) {
  const port = wanted || OWN_PORTS.first + Math.floor(Math.random() * OWN_PORTS.count);
  const server = createServer().listen(port, '127.0.0.1');
  try {
    await once(server, 'listening');
  } catch (error) {
    if (wanted || error.code !== 'EADDRINUSE') throw error;
    return freePort();
  }
  await new Promise(resolve => server.close(resolve));
  return port;
}
