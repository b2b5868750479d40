/** Plays the game on a hosted project that runs on this machine: `npm run rehearse`. */
import { ensureEngine } from './engine.js';
import { contentFolders } from './hosted.js';
import { build, install } from './project.js';
import { startRehearsal } from './rehearsal.js';

install();
install('hosted');
if (!ensureEngine()) process.exit(1);
build();
/**
 * An unset or empty PORT gives 4200, and so does zero or a word, as 0 and NaN count as nothing
 * here.
 */
const port = Number(process.env.PORT) || 4200;
console.log('Starting the hosted project …');
const { address, database, ended, close } = await startRehearsal({ port, content: contentFolders() }).catch(error => {
  console.error(error.code === 'EADDRINUSE' ? `Port ${port} is taken. PORT chooses another one.` : error.message);
  process.exit(1);
});
console.log(`It plays at ${address}. What is written there is gone at its end.`);
console.log(
  `\`BACKEND=${database} npm run letters\` asks it, and the other commands for makers and \`upload\` do the same.`,
);
// With a handler of our own a signal no longer ends Node at once: close() ends the project's
// input, and the last line waits until the project has exited.
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => void close());
await ended;
