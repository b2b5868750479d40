/** Plays the game on this machine: `npm start`. */
import { keep } from './keeper.js';
import { build, install } from './project.js';

install();
build();
keep('node', ['backend/main.ts']);
