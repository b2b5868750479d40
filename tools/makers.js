/** Asks the running game what only those may ask who run it: `npm run letters`. BACKEND=hosted asks the hosted project. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { OPTIONS } from '../backend/makers/options.js';
import { runOnDocuments } from './hosted.js';

const [task, ...words] = process.argv.slice(2);

// Without "--" before them, npm keeps options for itself: the rest would show a comment that was to be refused.
const kept = Object.keys(OPTIONS[task]).find(name => `npm_config_${name}` in process.env);
if (kept) {
  const option = process.env[`npm_config_${kept}`] ? `--${kept}` : `--no-${kept}`;
  stop(`Nothing was done. Write "--" before what you add: npm run ${task} -- … ${option}`);
}
if (process.env.BACKEND) await runOnDocuments('hosted/makers.ts', [task, ...words]);
else await askGame(process.env.DATA_DIR || 'data');

async function askGame(folder) {
  try {
    const { address, key } = JSON.parse(readFileSync(join(folder, 'makers.json'), 'utf8'));
    const headers = { Authorization: `Bearer ${key}` };
    const response = await fetch(`${address}/makers/${task}`, { method: 'POST', headers, body: JSON.stringify(words) });
    const text = await response.text();
    if (response.ok) console.log(text);
    else stop(text || `The game refuses: ${response.status}`);
  } catch (error) {
    if (error.code === 'EACCES') stop(`Only the account that runs the game may ask it: ${error.message}`);
    stop(`No game runs on the data in ${folder}. DATA_DIR chooses another folder.`);
  }
}

function stop(text) {
  console.error(text);
  process.exit(1);
}
