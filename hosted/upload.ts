/** Uploads what the game ships: `node hosted/upload.ts PROJECT FOLDER…`, which `npm run upload` calls. */
import { join } from 'node:path';
import { createInterface } from 'node:readline/promises';
import { readDocuments, writtenOut } from '../backend/content.ts';
import { featureStories } from '../backend/functions/featured-stories.ts';
import { submitOwnEntries } from '../backend/functions/own-entries.ts';
import { Refusal } from '../backend/refusal.ts';
import { runCommand } from './command.ts';
import { SETTINGS } from './settings.ts';
import { findChanges, upload, type Change } from './shipped-documents.ts';

const DOCUMENTS_A_SECOND = 100;

await runCommand(async ({ data, words: folders }) => {
  const documents = new Map(writtenOut(readDocuments(folders.map(folder => join(folder, 'documents')))));
  const changes = await findChanges(data, documents);
  const gone = changes.filter(({ document }) => !document);
  const wanted = gone.length && !(await mayDelete(gone)) ? changes.filter(({ document }) => document) : changes;
  console.log(describe(wanted, documents.size));
  for (const path of await upload(data, wanted)) console.log(`${path} stays as somebody else has written it there.`);
  await submitOwnEntries(data);
  // Whose picks have changed sees them at once, not only after the next story.
  await featureStories(!SETTINGS.checksComments)({ at: {}, data });
});

/** They may only be missing here, as CONTENT_DIR names other folders than the last time. */
async function mayDelete(gone: readonly Change[]): Promise<boolean> {
  const some = gone.slice(0, 5).map(({ path }) => `  ${path}\n`);
  console.log(`The game no longer ships ${gone.length} documents that are there, such as\n${some.join('')}`);
  if (!process.stdin.isTTY) {
    console.log('They stay. Run this in a terminal to delete them.');
    return false;
  }
  const terminal = createInterface({ input: process.stdin, output: process.stdout });
  const question = 'Delete them, with all that was written into them? (yes/no) ';
  const answer = await terminal.question(question).catch(() => {
    throw new Refusal('ended', '\nNothing was uploaded.');
  });
  terminal.close();
  return answer.trim().toLowerCase() === 'yes';
}

function describe(changes: readonly Change[], shipped: number): string {
  if (!changes.length) return `All ${shipped} documents are there already.`;
  const gone = changes.filter(({ document }) => !document).length;
  const seconds = Math.ceil(changes.length / DOCUMENTS_A_SECOND);
  // Each has a note beside it.
  const writes = changes.length * 2;
  return `${changes.length - gone} documents to write, ${gone} to delete: ${writes} writes, about ${seconds} s …`;
}
