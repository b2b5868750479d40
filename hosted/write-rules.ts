/** `npm run rules` */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { FEATURES } from '../backend/access/index.ts';
import { indexesFile } from './indexes.ts';
import { firestoreRules, storageRules } from './rules.ts';
import { SETTINGS } from './settings.ts';

writeFileSync(join(import.meta.dirname, 'firestore.rules'), firestoreRules(FEATURES));
writeFileSync(join(import.meta.dirname, 'storage.rules'), storageRules(FEATURES));
// The list of indexes is carried over from this same file, as it was imported before the write;
// only the field overrides are derived from FEATURES.
writeFileSync(join(import.meta.dirname, 'firestore.indexes.json'), indexesFile(FEATURES));

// The web hosting asks the functions where they run.
const project = join(import.meta.dirname, 'firebase.json');
// Without the g flag only the first region is replaced; the rest of the file stays as it is.
writeFileSync(project, readFileSync(project, 'utf8').replace(/(?<="region": ")[^"]+/, SETTINGS.region));
