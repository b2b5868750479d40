/**
 * How long others wait while somebody attacks the backend: a player writes and reads four times a second meanwhile, on a
 * thread of their own, as the attackers are busy, too.
 */
import { spawn } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { performance } from 'node:perf_hooks';
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads';
import { attackFrom, ATTACKS } from '../attacks.ts';
import { newPlayer } from '../player.ts';

const PAUSE_MS = 250;
/** Before and after each attack others are watched for so long. */
const CALM_MS = 600;

if (isMainThread) await attackAll();
else await play(workerData as string);

async function attackAll(): Promise<void> {
  mkdirSync('data', { recursive: true });
  const folder = mkdtempSync('data/attacks-');
  const backend = spawn(process.execPath, ['backend/main.ts'], {
    env: { ...process.env, PORT: '0', DATA_DIR: folder },
    stdio: ['ignore', 'pipe', 'ignore'],
  });
  try {
    const line = await new Promise(resolve => backend.stdout.once('data', resolve));
    const address = /http:\S+/.exec(String(line))![0].replace('localhost', '127.0.0.1');
    const player = new Worker(new URL(import.meta.url), { workerData: address });
    const longestWait = () =>
      new Promise<number>(resolve => {
        player.once('message', resolve);
        player.postMessage('How long?');
      });
    for (const [number, [what, attack]] of Object.entries(ATTACKS).entries()) {
      await longestWait();
      await pause(CALM_MS);
      const began = performance.now();
      const answers = await attack(address, attackFrom(number));
      const seconds = ((performance.now() - began) / 1000).toFixed(1);
      await pause(CALM_MS);
      const longest = (await longestWait()).toFixed(0);
      console.log(`${what}: others wait ${longest} ms at most, in ${seconds} s; ${memoryOf(backend.pid)} MB`);
      for (const [answer, times] of Object.entries(answers)) console.log(`    ${times} × ${answer}`);
    }
  } finally {
    backend.kill();
    rmSync(folder, { recursive: true });
  }
  process.exit();
}

/** Tells how long the longest answer took since that was last asked. */
async function play(address: string): Promise<void> {
  // All attacks come from another address.
  const player = await newPlayer(address);
  const path = ['sync', player.uid, 'vars_s', 'calm'];
  let isAsked = false;
  parentPort!.on('message', () => (isAsked = true));
  for (let turn = 0, longest = 0; ; turn++) {
    const began = performance.now();
    await player.ask({ ask: 'write', writes: [{ type: 'set', path, data: { v: turn } }] });
    await player.ask({ ask: 'get', path });
    longest = Math.max(longest, performance.now() - began);
    if (isAsked) {
      parentPort!.postMessage(longest);
      longest = 0;
      isAsked = false;
    }
    await pause(PAUSE_MS);
  }
}

/** What the backend holds, where the system tells it. */
function memoryOf(pid: number | undefined): string {
  try {
    const status = readFileSync(join('/proc', String(pid), 'status'), 'utf8');
    return String(Math.round(Number(/VmRSS:\s+(\d+)/.exec(status)![1]) / 1024));
  } catch {
    return '?';
  }
}

function pause(ms: number): Promise<void> {
  return new Promise(resolve => setTimeout(resolve, ms));
}
