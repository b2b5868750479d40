/** Uploads what the game ships: `node hosted/upload.ts PROJECT FOLDER…`, which `npm run upload` calls. */
import { join } from 'node:path';
import { readDocuments, writtenOut } from '../backend/content.ts';
import { featureStories } from '../backend/functions/featured-stories.ts';
import { submitOwnEntries } from '../backend/functions/own-entries.ts';
import { runCommand } from './command.ts';
import { SETTINGS } from './settings.ts';
import { findChanges, upload, type Change } from './shipped-documents.ts';

const DOCUMENTS_A_SECOND = 100;

await runCommand(async ({ data, words: folders }) => {
  const documents = new Map(writtenOut(readDocuments(folders.map(folder => join(folder, 'documents')))));
  const changes = await findChanges(data, documents);
  console.log(describe(changes, documents.size));
  for (const path of await upload(data, changes)) console.log(`${path} stays as somebody else has written it there.`);
  await submitOwnEntries(data);
  // Whose picks have changed sees them at once, not only after the next story.
  await featureStories(!SETTINGS.checksComments)({ at: {}, data });
});

function describe(changes: readonly Change[], shipped: number): string {
  if (!changes.length) return `All ${shipped} documents are there already.`;
  const gone = changes.filter(({ document }) => !document).length;
  const seconds = Math.ceil(changes.length / DOCUMENTS_A_SECOND);
  // Each has a note beside it.
  const writes = changes.length * 2;
  return `${changes.length - gone} documents to write, ${gone} to delete: ${writes} writes, about ${seconds} s …`;
}
