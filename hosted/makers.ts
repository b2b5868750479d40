/** Does for a hosted project what those ask who run the game: `BACKEND=hosted npm run letters`. */
import { MAKERS_TASKS } from '../backend/makers/index.ts';
import { runCommand } from './command.ts';

await runCommand(async ({ data, projectId, words: [task, ...words] }) =>
  console.log(await MAKERS_TASKS[task]({ words, data, address: `https://${projectId}.web.app` })),
);
