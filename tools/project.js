/** What every command does first: install what is missing, build what has changed. Runs before anything is installed. */
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';

export const ROOT = dirname(dirname(fileURLToPath(import.meta.url)));
/** Where the built app goes. Another folder keeps a build of one's own. */
export const DIST = resolve(ROOT, process.env.DIST || 'dist');
const SOURCES = [
  ...['src', 'angular.json', 'tsconfig.json', 'tsconfig.app.json', 'package.json', 'package-lock.json'],
  ...['tools/dictionaries.ts', 'tools/manifest.js', 'tools/compress.js'],
];

/** A machine may have an older Node: the one that comes with the project goes first. */
export const ENV = { ...process.env, PATH: `${join(ROOT, 'node_modules/.bin')}:${process.env.PATH}` };

/** What deploys the game has packages of its own, in `hosted`, as nobody else needs them. */
export function install(folder = '') {
  const lock = hash(readFileSync(join(ROOT, folder, 'package-lock.json')));
  const installed = join(ROOT, folder, 'node_modules/.installed');
  if (existsSync(installed) && readFileSync(installed, 'utf8') === lock) return;
  console.log('Installing packages …');
  run('npm', ['ci', '--loglevel=error', '--prefix', join(ROOT, folder)]);
  writeFileSync(installed, lock);
}

/** Writes what scripts make of the content. */
export function compileContent() {
  run('node', ['content/compile.ts']);
}

export function build(to = DIST, options = []) {
  compileContent();
  const built = join(to, '.built');
  const sources = hash([...SOURCES.flatMap(files).map(describe), ...options].join('\n'));
  if (existsSync(built) && readFileSync(built, 'utf8') === sources) return;
  console.log('Building the app …');
  run('node', ['tools/dictionaries.ts']);
  // The finished build takes the old one's place at once, so that a running game misses no file.
  const fresh = `${to}.new`;
  run('ng', ['build', '--progress=false', `--output-path=${fresh}`, ...options]);
  if (existsSync(to)) renameSync(to, join(fresh, 'old'));
  renameSync(join(fresh, 'browser'), to);
  rmSync(fresh, { recursive: true });
  run('node', ['tools/manifest.js'], { DIST: to });
  // Elsewhere others send the files.
  if (to === DIST) run('node', ['tools/compress.js']);
  writeFileSync(built, sources);
}

/** Runs a command in the project. If it fails, we end with its exit code, and with what the command itself cannot say. */
export function run(command, args, env = {}, advice = '') {
  const { status, error } = spawnSync(command, args, { cwd: ROOT, env: { ...ENV, ...env }, stdio: 'inherit' });
  if (error) console.error(`${command}: ${error.message}`);
  if (status === 0) return;
  if (advice) console.error(advice);
  process.exit(status || 1);
}

function files(path) {
  const full = join(ROOT, path);
  if (!existsSync(full)) return [];
  if (statSync(full).isFile()) return [full];
  return readdirSync(full, { withFileTypes: true, recursive: true })
    .filter(entry => entry.isFile() && !entry.name.startsWith('dictionary_') && !entry.name.endsWith('.spec.ts'))
    .map(entry => join(entry.parentPath ?? entry.path, entry.name))
    .sort();
}

function describe(file) {
  const name = relative(ROOT, file);
  return `${name} ${hash(readFileSync(file))}`;
}

function hash(content) {
  return createHash('sha256').update(content).digest('hex');
}
