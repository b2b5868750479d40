/** The written rules and indexes are those of the table of access. */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { FEATURES } from '../../../backend/access/index.ts';
import { indexesFile } from '../../../hosted/indexes.ts';
import { firestoreRules, storageRules } from '../../../hosted/rules.ts';

it.each([
  ['firestore.rules', firestoreRules],
  ['storage.rules', storageRules],
  ['firestore.indexes.json', indexesFile],
])('%s is what `npm run rules` writes', (name, write) => {
  expect(readFileSync(`hosted/${name}`, 'utf8')).toBe(write(FEATURES));
});
