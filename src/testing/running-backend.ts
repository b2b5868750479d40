/**
 * The backend as a process of its own, with a folder of its own, until the test ends:
 *
 *     it.concurrent('…', async ({ onTestFinished }) => {
 *       const game = runningBackend(onTestFinished);
 *       const address = await game.startAt();
 */
import { ChildProcess, spawn } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

type OnTestFinished = (end: () => void) => void;

export interface RunningBackend {
  readonly folder: string;
  process: ChildProcess | undefined;
  /** Writes a file of the content. */
  write(name: string, text: string): void;
  /** Starts it and answers what it then says. */
  start(settings?: Record<string, string>): Promise<string>;
  /** Starts it and answers its address. */
  startAt(settings?: Record<string, string>): Promise<string>;
  /** Ends it by force. */
  kill(): Promise<void>;
}

export function runningBackend(onTestFinished: OnTestFinished): RunningBackend {
  const folder = mkdtempSync(join(tmpdir(), 'larkmoor-'));
  const game: RunningBackend = {
    folder,
    process: undefined,
    write(name, text) {
      mkdirSync(join(folder, name, '..'), { recursive: true });
      writeFileSync(join(folder, name), text);
    },
    start(settings = {}) {
      const env = { ...process.env, PORT: '0', DATA_DIR: join(folder, 'data'), CONTENT_DIR: folder, ...settings };
      const backend = spawn(process.execPath, ['backend/main.ts'], { env });
      game.process = backend;
      return new Promise(resolve => {
        // It begins with a line that ends so where it has much data to check.
        backend.stdout.on('data', line => String(line).endsWith(' …\n') || resolve(String(line).trim()));
        backend.stderr.once('data', line => resolve(String(line).trim()));
      });
    },
    async startAt(settings) {
      return /http:.*/.exec(await game.start(settings))![0];
    },
    async kill() {
      const exit = new Promise(resolve => game.process!.once('exit', resolve));
      game.process!.kill('SIGKILL');
      await exit;
    },
  };
  onTestFinished(() => {
    game.process?.kill('SIGKILL');
    rmSync(folder, { recursive: true });
  });
  game.write('documents/feed.json', '{ "feed/kst": { "v": 1 } }');
  return game;
}
