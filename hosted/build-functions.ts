/** Bundles what runs in the hosted project into `dist-functions`, with a `package.json` of its own. */
import { build } from 'esbuild';
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const FOLDER = join(import.meta.dirname, 'dist-functions');
const NODE = 24;

rmSync(FOLDER, { recursive: true, force: true });
const packages = JSON.parse(readFileSync(join(import.meta.dirname, 'package.json'), 'utf8'));
await build({
  entryPoints: [join(import.meta.dirname, 'functions/index.ts')],
  outfile: join(FOLDER, 'index.js'),
  bundle: true,
  platform: 'node',
  format: 'esm',
  target: `node${NODE}`,
  external: Object.keys(packages.dependencies),
});
// The project installs the packages by itself: those that were tried here.
const versions = Object.keys(packages.dependencies).map(name => {
  const { version } = JSON.parse(readFileSync(join(import.meta.dirname, 'node_modules', name, 'package.json'), 'utf8'));
  return [name, version];
});
const own = {
  type: 'module',
  main: 'index.js',
  engines: { node: String(NODE) },
  dependencies: Object.fromEntries(versions),
};
writeFileSync(join(FOLDER, 'package.json'), JSON.stringify(own, null, 2));
