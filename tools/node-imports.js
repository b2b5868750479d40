/**
 * The lint rule for what Node loads as it stands, such as the backend: there an import names its file whole. Nothing else
 * tells, as the app's build and the types do without the ending.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';

const ROOT = fileURLToPath(new URL('..', import.meta.url));
/** What Node starts with. From here its way leads into `src/`. */
const STARTS = ['backend', 'hosted', 'tools', 'content', 'e2e'];
const NO_SOURCES = ['node_modules', 'media', 'documents'];

/** Types are taken out before Node reads the file, and what is fetched when it is used is used in the app alone. */
const IMPORTS = /^(?:import|export)\s+(?!type\b)(?:[^'";]*?\bfrom\s+)?'(\.[^']*)'/gm;

const isSource = name => /\.[jt]s$/.test(name);
/** They go through the app's build. */
const isUnitTest = file => /\/content\/.*\.spec\.ts$/.test(file);

function sourcesIn(folder) {
  return readdirSync(folder, { withFileTypes: true }).flatMap(entry => {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) return NO_SOURCES.includes(entry.name) ? [] : sourcesIn(path);
    return isSource(entry.name) && !isUnitTest(path) ? [path] : [];
  });
}

function importedBy(file) {
  return [...readFileSync(file, 'utf8').matchAll(IMPORTS)]
    .map(([, source]) => resolve(dirname(file), source))
    .flatMap(
      path => [path, `${path}.ts`, join(path, 'index.ts')].find(found => isSource(found) && existsSync(found)) ?? [],
    );
}

let loaded;

/** All that Node loads, also behind an import that it would not find. */
function loadedByNode() {
  if (loaded) return loaded;
  loaded = new Set(STARTS.flatMap(folder => sourcesIn(join(ROOT, folder))));
  // What is added meanwhile has its turn, too.
  for (const file of loaded) for (const next of importedBy(file)) loaded.add(next);
  return loaded;
}

export const importsForNode = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      ending: "Node loads this file as it stands, and finds '{{source}}' only with its ending, such as `.ts`.",
    },
  },
  create(context) {
    if (!loadedByNode().has(context.physicalFilename)) return {};

    function check(source) {
      if (typeof source?.value !== 'string' || !/^\..*(?<!\.[jt]s|\.json)$/.test(source.value)) return;
      context.report({ node: source, messageId: 'ending', data: { source: source.value } });
    }

    return {
      ImportDeclaration: node => node.importKind !== 'type' && check(node.source),
      ExportNamedDeclaration: node => node.exportKind !== 'type' && check(node.source),
      ExportAllDeclaration: node => node.exportKind !== 'type' && check(node.source),
    };
  },
};
