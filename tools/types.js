/** Looks whether all types fit: `npm run types`. */
import { install, run } from './project.js';

install();
// The tests speak with a hosted project, whose packages lie beside it.
install('hosted');
run('tsc', ['-p', 'tsconfig.json', '--noEmit']);
