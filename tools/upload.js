/** Brings the documents that the game ships to the hosted project's database: `npm run upload`. */
import { contentFolders, enterProject } from './hosted.js';
import { compileContent, run } from './project.js';

const content = contentFolders();
const { keys, credentials } = await enterProject();
compileContent();
run('node', ['hosted/upload.ts', keys.projectId, ...content], { GOOGLE_APPLICATION_CREDENTIALS: credentials });
