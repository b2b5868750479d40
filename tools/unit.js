/** Runs the unit tests, or some: `npm run unit -- --include='src/chat/*.spec.ts'`. */
import { ensureEngine } from './engine.js';
import { install, run } from './project.js';

install();
// Some of them speak with a hosted project's own servers for tests.
install('hosted');
ensureEngine();
run('ng', ['test', '--watch=false', ...process.argv.slice(2)]);
