/** Brings the documents that the game ships to the hosted project's database: `npm run upload`. */
import { contentFolders, runOnDocuments } from './hosted.js';
import { compileContent, install } from './project.js';

const content = contentFolders();
install();
compileContent();
await runOnDocuments('hosted/upload.ts', content);
