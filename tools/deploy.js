/** Brings app, media, functions and rules to the hosted project: `npm run deploy`. */
import { cpSync, existsSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { contentFolders, enterProject, firebase } from './hosted.js';
import { speakTo } from './keys.js';
import { build, ROOT, run } from './project.js';

const APP = join(ROOT, 'hosted/dist-app');

const content = contentFolders();
const { keys } = await enterProject(process.argv[2]);
build(APP, speakTo(keys));
layMediaBeside();
run('node', ['hosted/build-functions.ts']);
run('node', ['hosted/write-rules.ts']);
// Forced, it asks nothing: functions and indexes that are no longer here go.
firebase(
  ['deploy', '--force', '--config=hosted/firebase.json', `--project=${keys.projectId}`],
  'If this was the first time, try again in a few minutes: the project is still setting up the rights of its functions.',
);

/** What lies in a later folder covers the earlier ones. */
function layMediaBeside() {
  const target = join(APP, 'media');
  rmSync(target, { recursive: true, force: true });
  for (const media of content.map(folder => join(folder, 'media')).filter(existsSync)) {
    // What keeps its time is not packed anew.
    cpSync(media, target, { recursive: true, preserveTimestamps: true });
  }
}
