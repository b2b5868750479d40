/** What a hosted project holds, answered at once, as the backend in memory does it: another thread asks, and this one waits. */
import { join } from 'node:path';
import { MessageChannel, receiveMessageOnPort, Worker } from 'node:worker_threads';
import type { Data } from '../../platform/documents/values';

const LONGEST_MS = 30_000;

let thread: Worker | undefined;

export function readNow(id: string, path: string): Data | null {
  if (!thread) {
    thread = new Worker(join(process.cwd(), 'src/testing/hosted/reading-thread.ts'), { env: { ...process.env } });
    thread.unref();
  }
  const { port1, port2 } = new MessageChannel();
  const isAnswered = new Int32Array(new SharedArrayBuffer(4));
  thread.postMessage({ id, path: path.split('/'), port: port2, isAnswered }, [port2]);
  Atomics.wait(isAnswered, 0, 0, LONGEST_MS);
  const { document, error } = receiveMessageOnPort(port1)?.message ?? { error: new Error('No answer') };
  port1.close();
  if (error) throw error;
  return document;
}
