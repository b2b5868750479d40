/**
 * A backend of its own for benches that attack it, and somebody who plays on beside them:
 *
 *     const game = await attackedBackend();
 *     await attack(game.address);
 *     const { ms, busyMs } = await game.longestWait();
 *
 * The player has a thread of their own, as the attackers are busy, too.
 */
import { spawn } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { performance } from 'node:perf_hooks';
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads';
import { newPlayer } from './player.ts';

const PAUSE_MS = 20;

/** The longest that the player has waited for an answer. */
export interface Wait {
  ms: number;
  /** So long the backend's own thread has worked meanwhile: that is no more on a busy machine. */
  busyMs: number;
}

export interface AttackedBackend {
  readonly address: string;
  /** Since that was last asked. */
  longestWait(): Promise<Wait>;
  /** How long its thread has worked so far. */
  workedMs(): number;
  /** What it holds; nothing where the system does not tell it, or once it has ended. */
  memoryMb(): number;
  hasEnded(): boolean;
  end(): void;
}

export async function attackedBackend(): Promise<AttackedBackend> {
  // On the disk where the game's data lies: other folders may be kept in memory.
  mkdirSync('data', { recursive: true });
  const folder = mkdtempSync('data/attacked-');
  const backend = spawn(process.execPath, ['backend/main.ts'], {
    env: { ...process.env, PORT: '0', DATA_DIR: folder },
    stdio: ['ignore', 'pipe', 'ignore'],
  });
  const line = await new Promise(resolve => backend.stdout.once('data', resolve));
  const address = /http:\S+/.exec(String(line))![0].replace('localhost', '127.0.0.1');
  const pid = backend.pid!;
  const player = new Worker(new URL(import.meta.url), { workerData: { address, pid } });
  return {
    address,
    longestWait: () =>
      new Promise(resolve => {
        player.once('message', resolve);
        player.postMessage('How long?');
      }),
    workedMs: () => workedMs(pid),
    memoryMb: () => Number(/VmRSS:\s+(\d+)/.exec(read(`/proc/${pid}/status`))?.[1] ?? 0) / 1024,
    hasEnded: () => backend.exitCode !== null || backend.signalCode !== null,
    end() {
      void player.terminate();
      backend.kill('SIGKILL');
      rmSync(folder, { recursive: true, maxRetries: 3 });
    },
  };
}

if (!isMainThread) await play(workerData as { address: string; pid: number });

async function play({ address, pid }: { address: string; pid: number }): Promise<void> {
  // All attacks come from another address.
  const player = await newPlayer(address);
  const path = ['sync', player.uid, 'vars_s', 'calm'];
  let longest: Wait = { ms: 0, busyMs: 0 };
  let began = performance.now();
  let worked = workedMs(pid);
  const wait = () => ({
    ms: Math.max(longest.ms, performance.now() - began),
    busyMs: Math.max(longest.busyMs, workedMs(pid) - worked),
  });
  parentPort!.on('message', () => {
    // What has no answer yet counts, too, and goes on counting.
    parentPort!.postMessage(wait());
    longest = { ms: 0, busyMs: 0 };
  });
  for (let turn = 0; ; turn++) {
    for (const question of [
      { ask: 'write', writes: [{ type: 'set', path, data: { v: turn } }] },
      { ask: 'get', path },
    ] as const) {
      began = performance.now();
      worked = workedMs(pid);
      await player.ask(question);
      longest = wait();
    }
    await new Promise(resolve => setTimeout(resolve, PAUSE_MS));
  }
}

function workedMs(pid: number): number {
  return Number(read(`/proc/${pid}/task/${pid}/schedstat`).split(' ')[0]) / 1e6;
}

/** Nothing where the system does not tell it. */
function read(file: string): string {
  try {
    return readFileSync(file, 'utf8');
  } catch {
    return '';
  }
}
