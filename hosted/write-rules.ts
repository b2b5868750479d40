/** `npm run rules` */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { FEATURES } from '../backend/access/index.ts';
import { firestoreRules, storageRules } from './rules.ts';

writeFileSync(join(import.meta.dirname, 'firestore.rules'), firestoreRules(FEATURES));
writeFileSync(join(import.meta.dirname, 'storage.rules'), storageRules(FEATURES));
