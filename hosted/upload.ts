/** Uploads what the game ships: `node hosted/upload.ts PROJECT FOLDER…`, which `npm run upload` calls. */
import { join } from 'node:path';
import { ContentError, readDocuments, writtenOut } from '../backend/content.ts';
import { featureStories } from '../backend/functions/featured-stories.ts';
import { submitOwnEntries } from '../backend/functions/own-entries.ts';
import { DocumentError } from '../src/platform/documents.ts';
import { openProject } from './project.ts';
import { SETTINGS } from './settings.ts';
import { findChanges, upload, type Change } from './shipped-documents.ts';

const DOCUMENTS_A_SECOND = 100;

const [projectId, ...folders] = process.argv.slice(2);
const { data, close } = openProject(projectId);
try {
  const documents = new Map(writtenOut(readDocuments(folders.map(folder => join(folder, 'documents')))));
  const changes = await findChanges(data, documents);
  console.log(describe(changes, documents.size));
  for (const path of await upload(data, changes)) console.log(`${path} stays as somebody else has written it there.`);
  await submitOwnEntries(data);
  // Whose picks have changed sees them at once, not only after the next story.
  await featureStories(!SETTINGS.checksComments)({ at: {}, data });
} catch (error) {
  process.exitCode = 1;
  console.error(explain(error));
} finally {
  await close();
}

function describe(changes: readonly Change[], shipped: number): string {
  if (!changes.length) return `All ${shipped} documents are there already.`;
  const gone = changes.filter(({ document }) => !document).length;
  const seconds = Math.ceil(changes.length / DOCUMENTS_A_SECOND);
  // Each has a note beside it.
  const writes = changes.length * 2;
  return `${changes.length - gone} documents to write, ${gone} to delete: ${writes} writes, about ${seconds} seconds …`;
}

function explain(error: unknown): unknown {
  if (error instanceof ContentError) return error.message;
  if (!(error instanceof DocumentError)) return error;
  if (error.code === 'unavailable') return 'The project does not answer. The next upload goes on where this one ended.';
  return `The project refuses: ${error.message}`;
}
