/** `npm run rules` */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { FEATURES } from '../backend/access/index.ts';
import { indexesFile } from './indexes.ts';
import { firestoreRules, storageRules } from './rules.ts';

writeFileSync(join(import.meta.dirname, 'firestore.rules'), firestoreRules(FEATURES));
writeFileSync(join(import.meta.dirname, 'storage.rules'), storageRules(FEATURES));
writeFileSync(join(import.meta.dirname, 'firestore.indexes.json'), indexesFile(FEATURES));
