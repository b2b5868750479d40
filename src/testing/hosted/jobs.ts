/**
 * The backend in memory, whose makers' jobs run as in a hosted project: on its data, each event twice, and all beside each
 * other.
 */
import { onTestFinished } from 'vitest';
import { WHEN_WRITTEN, type WrittenJob } from '../../../backend/functions/index.ts';
import { testBackend, type TestBackend } from '../backend';
import { hostedProject } from './project';

type Open = (options?: Parameters<typeof testBackend>[0]) => Promise<TestBackend>;

/** Both forms: `it.each(JOBS)('… (%s)', async (_, open) => …)`. */
export const JOBS: readonly (readonly [backend: string, open: Open])[] = [
  ['embedded', async options => testBackend(options)],
  ['hosted', openHosted],
];

async function openHosted({ whenWritten = WHEN_WRITTEN, ...options }: Parameters<Open>[0] = {}): Promise<TestBackend> {
  const running = new Set<Promise<void>>();
  const twice =
    (job: WrittenJob): WrittenJob =>
    async ({ at }) => {
      for (let n = 0; n < 2; n++) {
        const run = job({ at, data }).finally(() => running.delete(run));
        running.add(run);
      }
    };
  const jobs = Object.entries(whenWritten).map(([path, job]) => [path, twice(job)]);
  const backend = testBackend({ ...options, whenWritten: Object.fromEntries(jobs) });
  const { data } = await hostedProject(backend);
  onTestFinished(async () => {
    while (running.size) await Promise.allSettled(running);
  });
  return backend;
}
