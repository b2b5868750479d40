/** The written rules and indexes are those of the table of access. */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { FEATURES } from '../../../backend/access/index.ts';
import project from '../../../hosted/firebase.json' with { type: 'json' };
import { indexesFile } from '../../../hosted/indexes.ts';
import { firestoreRules, storageRules } from '../../../hosted/rules.ts';
import { SETTINGS } from '../../../hosted/settings.ts';

// The files are kept beside the code that generates them. After a change to `FEATURES` this fails
// until `npm run rules` has written them again.
it.each([
  ['firestore.rules', firestoreRules],
  ['storage.rules', storageRules],
  ['firestore.indexes.json', indexesFile],
])('%s is what `npm run rules` writes', (name, write) => {
  // The path is relative to the working directory, the root of the repository.
  expect(readFileSync(`hosted/${name}`, 'utf8')).toBe(write(FEATURES));
});

it('keeps the rules to a size that the hosted database takes', () => {
  expect(firestoreRules(FEATURES).length).toBeLessThan(50_000);
});

it('lets the web hosting ask the functions where they run', () => {
  // Without such a rewrite `asked` is undefined, and the comparison below fails instead of
  // throwing.
  const asked = project.hosting.rewrites.find(({ source }) => source === '/functions/**');
  expect(asked?.function).toEqual({ functionId: 'functions', region: SETTINGS.region });
});
