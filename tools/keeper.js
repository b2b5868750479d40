/** Keeps the game: whatever ends it, it comes back, and so it does where it stands still. */
import { spawn } from 'node:child_process';
import { ENV, ROOT } from './project.js';

/** Seconds of our own: they stop while the machine sleeps, and while Ctrl+Z holds the game and us. */
const LONGEST_SILENCE = 30;
const LONGEST_END = 5;
const MOST_ENDS = 5;
const A_MINUTE = 60;

/** Runs the game, which says each second that it answers, until it or we are told to end. */
export function keep(command, args) {
  let now = 0;
  let isWanted = true;
  let hasAnswered = false;
  let ends = [];
  let game;
  let beginsAt;
  /** It is watched once it has answered: before that it may have much data to look through. */
  let speaksBy;
  begin();

  setInterval(() => {
    now++;
    if (now === beginsAt) begin();
    if (now !== speaksBy) return;
    console.error('The game stands still, and is ended by force.');
    game.kill('SIGKILL');
  }, 1_000);

  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
    process.on(signal, () => {
      if (!game) process.exit();
      // One Ctrl+C is heard more than once.
      if (isWanted) speaksBy = now + LONGEST_END;
      isWanted = false;
      game.kill(signal);
    });
  }
  process.on('exit', () => game?.kill());

  function begin() {
    game = spawn(command, args, { cwd: ROOT, env: ENV, stdio: ['inherit', 'inherit', 'inherit', 'ipc'] });
    game.on('message', () => {
      hasAnswered = true;
      if (isWanted) speaksBy = now + LONGEST_SILENCE;
    });
    game.on('exit', end);
    // The machine has no room for another process, or the game is just being installed anew.
    game.on('error', error => {
      console.error(error.message);
      end(1);
    });
  }

  function end(code) {
    const hadStarted = speaksBy !== undefined;
    game = speaksBy = undefined;
    // Over a taken port or a wrong setting it stays away. Who was killed has no code, and has failed all the same.
    if (!isWanted || code === 0 || !hasAnswered) process.exit(code ?? (isWanted ? 1 : 0));
    comeBack(hadStarted);
  }

  function comeBack(hadStarted) {
    ends = [...ends, now].slice(-MOST_ENDS);
    const isOften = ends.length === MOST_ENDS && now - ends[0] < A_MINUTE;
    if (hadStarted && !isOften) {
      console.error('The game has ended. It starts again.');
      return begin();
    }
    const reason = hadStarted ? `has ended ${MOST_ENDS} times within a minute` : 'could not start';
    console.error(`The game ${reason}. It tries again in a minute.`);
    beginsAt = now + A_MINUTE;
  }
}
