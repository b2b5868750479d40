/** Serves the app and reloads it on change: `npm run dev`. */
import { install, run, stay } from './project.js';

const BACKEND_PORT = '4201';

install();
run('node', ['tools/dictionaries.ts']);
stay('node', ['--watch-path=backend', 'backend/main.ts'], { PORT: BACKEND_PORT });
stay('ng', ['serve', '--proxy-config=tools/proxy.json', `--port=${process.env.PORT || 4200}`]);
