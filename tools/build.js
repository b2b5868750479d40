/** Builds the app as `npm start` does, and a running game takes it over: `npm run build`. */
import { build, install } from './project.js';

install();
build();
