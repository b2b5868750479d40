/** Brings the documents that the game ships to the hosted project's database: `npm run upload`. */
import { contentFolders, openProject, signIn } from './hosted.js';
import { compileContent, run } from './project.js';

const { projectId } = openProject();
const content = contentFolders();
const GOOGLE_APPLICATION_CREDENTIALS = await signIn();
compileContent();
run('node', ['hosted/upload.ts', projectId, ...content], { GOOGLE_APPLICATION_CREDENTIALS });
