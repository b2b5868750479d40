/** The addresses of the app's screens, read from the features' route tables. */
import { globSync, readFileSync } from 'node:fs';

/** What stands for the parameters of an address. */
const EXAMPLES: Record<string, string> = { feedId: 'kst', sceneId: '?sceneId=kst_goodnight', id: 'kst', first: 'ABCD' };

export function readAddresses(): string[] {
  const tables = globSync('src/*/routes.ts').filter(table => table !== 'src/start/routes.ts');
  const rows = tables
    .flatMap(table => [...readFileSync(table, 'utf8').matchAll(/(notHere\(|path: )'([^']+)'(.*)/g)])
    .filter(([, , , rest]) => !rest.includes('redirectTo'));
  const built = rows.filter(([, kind]) => kind !== 'notHere(');
  // Those that are still to be built look all alike.
  const unbuilt = rows.filter(([, kind]) => kind === 'notHere(').slice(0, 1);
  const paths = [...built, ...unbuilt].map(([, , path]) => path);
  return [...new Set(paths)].map(path => '/' + path.replace(/:(\w+)/g, (_, name) => EXAMPLES[name] ?? 'one')).sort();
}
