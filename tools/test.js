/** Everything that must hold: `npm test`. */
import { ensureChromium } from './chromium.js';
import { build, compileContent, install, run } from './project.js';

install();
install('hosted');
ensureChromium();
const steps = {
  types: () => run('npm', ['run', '-s', 'types']),
  lint: () => run('npm', ['run', '-s', 'lint']),
  content: compileContent,
  'unit tests': () => run('npm', ['run', '-s', 'unit']),
  build,
  journeys: () => run('npm', ['run', '-s', 'e2e']),
};
// run() ends the whole process when a command fails, so no later step starts after a failed one.
// The order matters: the build comes before the journeys.
for (const [name, step] of Object.entries(steps)) {
  console.log(`\n— ${name}`);
  step();
}
