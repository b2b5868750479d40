/** Makes the films: `node film.js` all of them, `node film.js ha4` those whose name has the word. Needs ffmpeg. */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import * as blink from './pictures/film.js';
import * as goose from './pictures/goose-film.js';
import * as trailer from './pictures/trailer.js';
import { film as blinkSound } from './sounds/lake.js';
import { film as gooseSound } from './sounds/goose.js';
import { trailer as trailerSound } from './sounds/trailer.js';

const RATE = 25;
/**
 * The key is the name of the file and what the words are compared with. Beside it stand the module
 * of the pictures and the function that makes the sound.
 */
const FILMS = { kst_blink: [blink, blinkSound], ha4_trailer: [trailer, trailerSound], mwr_goose: [goose, gooseSound] };

const folder = join(process.env.OUT ?? join(dirname(fileURLToPath(import.meta.url)), '../..'), 'content/media/videos');
const words = process.argv.slice(2);
mkdirSync(folder, { recursive: true });
for (const [name, [picture, sound]] of Object.entries(FILMS)) {
  if (!words.length || words.some(word => name.includes(word))) await make(name, picture, sound);
}

async function make(name, { frames, WIDTH, HEIGHT }, sound) {
  const out = join(folder, `${name}.mp4`);
  const heard = join(tmpdir(), `${name}.wav`);
  // The sound goes through a file, since ffmpeg's only input pipe is taken by the pictures.
  sound().save(heard);
  // Raw pictures carry no header, so size, format and rate must stand before their `-i`. Three
  // bytes belong to each pixel; a frame of another length would shift all that follow.
  const seen = ['-f', 'rawvideo', '-pix_fmt', 'rgb24', '-s', `${WIDTH}x${HEIGHT}`, '-r', RATE, '-i', '-'];
  const coding = ['-c:v', 'libx264', '-preset', 'slow', '-crf', 25, '-pix_fmt', 'yuv420p'];
  // `faststart` puts the index at the front, so that a film can begin before it has loaded
  // entirely.
  const sounding = ['-c:a', 'aac', '-b:a', '80k', '-movflags', '+faststart', '-fflags', '+bitexact'];
  const ffmpeg = spawn(
    'ffmpeg',
    ['-y', '-loglevel', 'error', ...seen, '-i', heard, ...coding, ...sounding, out].map(String),
    { stdio: ['pipe', 'inherit', 'inherit'] },
  );
  // When the pipe is full, this waits until ffmpeg has read on. Otherwise the frames would pile up
  // in memory.
  for (const frame of frames(RATE)) if (!ffmpeg.stdin.write(Buffer.from(frame))) await once(ffmpeg.stdin, 'drain');
  ffmpeg.stdin.end();
  // ffmpeg reads the sound until it ends, so the file may go only afterwards.
  await once(ffmpeg, 'close');
  rmSync(heard);
  console.log(out);
}
