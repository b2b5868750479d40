/** The makers' jobs as they run in a hosted project: each event comes twice, and all run beside each other. */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { json } from 'node:stream/consumers';
import { onTestFinished } from 'vitest';
import type { FunctionCall, WrittenJob } from '../../../backend/functions/index.ts';
import { toPattern } from '../../../backend/patterns.ts';
import { tellEngine } from './engine';

interface Written {
  context: { resource: { name: string } };
}

/** What hears of a project's written documents, by the address under which the engine tells it. */
const listeners = new Map<string, (written: Written) => void>();
let listening: Promise<number> | undefined;

/** Where all tests of this process listen. */
export function listenerPort(): Promise<number> {
  return (listening ??= new Promise(resolve => {
    const server = createServer(async (asked, answer) => {
      const written = (await json(asked)) as Written;
      answer.end();
      listeners.get(asked.url!)?.(written);
    });
    server.listen(0, '127.0.0.1', () => resolve((server.address() as AddressInfo).port)).unref();
  }));
}

export async function runJobs(
  projectId: string,
  whenWritten: Record<string, WrittenJob>,
  data: FunctionCall['data'],
): Promise<void> {
  const running = new Set<Promise<void>>();
  const all = `projects/${projectId}/databases/(default)/documents/`;
  const jobs = Object.entries(whenWritten).map(async ([path, job], n) => {
    const pattern = toPattern(path);
    const address = `/functions/projects/${projectId}/triggers/${n}`;
    listeners.set(address, ({ context: { resource } }) => {
      const at = pattern(resource.name.replace(all, '').split('/'))!;
      const work = () => job({ at, data });
      const run = work()
        .then(work)
        .finally(() => running.delete(run));
      running.add(run);
    });
    await tellEngine('PUT', `${projectId}/triggers/${n}`, {
      eventTrigger: {
        resource: all + path,
        eventType: 'providers/cloud.firestore/eventTypes/document.write',
        service: 'firestore.googleapis.com',
      },
    });
    return address;
  });
  const addresses = await Promise.all(jobs);
  onTestFinished(async () => {
    for (const address of addresses) listeners.delete(address);
    while (running.size) await Promise.allSettled(running);
  });
}
