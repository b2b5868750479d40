/** Does for a hosted project what those ask who run the game: `BACKEND=hosted npm run letters`. */
import { MAKERS_TASKS } from '../backend/makers/index.ts';
import { openProject } from './project.ts';

const [projectId, task, ...words] = process.argv.slice(2);
const { data, close } = openProject(projectId);
try {
  console.log(await MAKERS_TASKS[task]({ words, data, address: `https://${projectId}.web.app` }));
} catch (error) {
  process.exitCode = 1;
  console.error((error as Error).message);
} finally {
  await close();
}
