/** The makers' jobs as they run in a hosted project: each event comes twice, and all run beside each other. */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { json } from 'node:stream/consumers';
import { onTestFinished } from 'vitest';
import type { WrittenJob } from '../../../backend/functions/index.ts';
import { toPattern } from '../../../backend/patterns.ts';
import { toData } from '../../../hosted/game-data.ts';
import type { HostedProject } from '../../../hosted/project.ts';
import { tellEngine } from './engine';

interface Written {
  context: { resource: { name: string }; timestamp: string };
  data: { oldValue?: object };
}

interface Snapshots {
  snapshot_(document: object, readAt: string, encoding: 'json'): { data(): object | undefined };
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
  { database, data }: HostedProject,
): Promise<void> {
  const running = new Set<Promise<void>>();
  // As the vendor's own library for functions reads them.
  const snapshots = database as unknown as Snapshots;
  const { readTime: start } = await database.doc('any/document').get();
  const all = `projects/${projectId}/databases/(default)/documents/`;
  const jobs = Object.entries(whenWritten).map(async ([path, job], n) => {
    const pattern = toPattern(path);
    const address = `/functions/projects/${projectId}/triggers/${n}`;
    listeners.set(address, ({ context: { resource, timestamp }, data: { oldValue } }) => {
      // The engine tells late what was written before, by the last test with this project, too.
      if (Date.parse(timestamp) <= start.toMillis()) return;
      const at = pattern(resource.name.replace(all, '').split('/'))!;
      const before = oldValue ? toData(snapshots.snapshot_(oldValue, timestamp, 'json')) : null;
      const work = () => job({ at, before, when: Date.parse(timestamp), data });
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
