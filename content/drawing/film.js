/** Makes the film: `node film.js`. Needs ffmpeg. */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { frames, HEIGHT, WIDTH } from './pictures/film.js';
import { film as filmSound } from './sounds/lake.js';

const RATE = 25;
const out = join(
  process.env.OUT ?? join(dirname(fileURLToPath(import.meta.url)), '../..'),
  'content/media/videos/kst_blink.mp4',
);
mkdirSync(dirname(out), { recursive: true });

const sound = join(tmpdir(), 'kst_blink.wav');
filmSound().save(sound);
const picture = ['-f', 'rawvideo', '-pix_fmt', 'rgb24', '-s', `${WIDTH}x${HEIGHT}`, '-r', RATE, '-i', '-'];
const coding = [
  '-c:v',
  'libx264',
  '-preset',
  'slow',
  '-crf',
  25,
  '-pix_fmt',
  'yuv420p',
  '-c:a',
  'aac',
  '-b:a',
  '80k',
  '-movflags',
  '+faststart',
  '-fflags',
  '+bitexact',
];
const ffmpeg = spawn('ffmpeg', ['-y', '-loglevel', 'error', ...picture, '-i', sound, ...coding, out].map(String), {
  stdio: ['pipe', 'inherit', 'inherit'],
});
for (const frame of frames(RATE)) if (!ffmpeg.stdin.write(Buffer.from(frame))) await once(ffmpeg.stdin, 'drain');
ffmpeg.stdin.end();
await once(ffmpeg, 'close');
rmSync(sound);
console.log(out);
