/** Plays the game on this machine: `npm start`. */
import { build, install, stay } from './project.js';

install();
build();
stay('node', ['backend/main.ts']);
