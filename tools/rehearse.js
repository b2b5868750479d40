/** Plays the game on a hosted project that runs on this machine: `npm run rehearse`. */
import { ensureEngine } from './engine.js';
import { contentFolders } from './hosted.js';
import { build, install } from './project.js';
import { startRehearsal } from './rehearsal.js';

install();
install('hosted');
if (!ensureEngine()) process.exit(1);
build();
const port = Number(process.env.PORT) || 4200;
const { address, ended, close } = await startRehearsal({ port, content: contentFolders() });
console.log(`The hosted project plays at ${address}. What is written there is gone at its end.`);
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => void close());
await ended;
