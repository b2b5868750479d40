/** Serves the app and reloads it on change: `npm run dev`. */
import { compileContent, install, run } from './project.js';
import { stay } from './stay.js';

const BACKEND_PORT = '4201';

install();
compileContent();
run('node', ['tools/dictionaries.ts']);
stay('node', ['--watch-path=backend', 'backend/main.ts'], { PORT: BACKEND_PORT });
stay('ng', ['serve', '--proxy-config=tools/proxy.json', `--port=${process.env.PORT || 4200}`]);
