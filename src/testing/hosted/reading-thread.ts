/** Reads documents of hosted projects for `read-now.ts`, which waits for it. */
import { parentPort } from 'node:worker_threads';
import { openProject, type HostedProject } from '../../../hosted/project.ts';

let open: { id: string; project: HostedProject } | undefined;

parentPort!.on('message', async ({ id, path, port, isAnswered }) => {
  if (open?.id !== id) {
    await open?.project.close();
    open = { id, project: openProject(id) };
  }
  const answer = await open!.project.data.get(path).then(
    document => ({ document }),
    error => ({ error }),
  );
  port.postMessage(answer);
  // The answer is posted before the flag is raised, so whoever the flag wakes finds the message
  // already waiting at the port. The other way round it could look too early.
  Atomics.store(isAnswered, 0, 1);
  Atomics.notify(isAnswered, 0);
});
