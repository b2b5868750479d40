/** Plays the game on this machine: `npm start`. */
import { build, install } from './project.js';
import { gameComesBack, stay } from './stay.js';

install();
build();
stay('node', ['backend/main.ts'], {}, gameComesBack);
