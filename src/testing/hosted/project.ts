/** The hosted project as its functions see it, with the backend in memory behind it. It ends with the test. */
import { onTestFinished, vi } from 'vitest';
import { openProject, type HostedProject } from '../../../hosted/project.ts';
import type { TestBackend } from '../backend';

export async function hostedProject(backend: TestBackend): Promise<HostedProject> {
  vi.stubEnv('FIRESTORE_EMULATOR_HOST', await backend.serve());
  const project = openProject('demo-larkmoor');
  onTestFinished(async () => {
    await project.close();
    await backend.stopServing();
    vi.unstubAllEnvs();
  });
  return project;
}
