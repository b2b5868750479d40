/** A hosted project of the test's own, on the vendor's engine, as its functions see it. It ends with the test. */
import { onTestFinished } from 'vitest';
import { FEATURES, type Access } from '../../../backend/access/index.ts';
import type { WrittenJob } from '../../../backend/functions/index.ts';
import { openProject, type HostedProject } from '../../../hosted/project.ts';
import { firestoreRules } from '../../../hosted/rules.ts';
import type { DocumentsByPath } from '../backend';
import { engineAddress, tellEngine } from './engine';
import { listenerPort, runJobs } from './jobs';

export interface TestProject extends HostedProject {
  id: string;
  /** No other test can have it. */
  isWorn?: boolean;
}

interface Options {
  features?: readonly Access[];
  /** What is there from the beginning. No job hears of it. */
  documents?: DocumentsByPath;
  whenWritten?: Record<string, WrittenJob>;
}

/** Those with the game's own rules are used again: the engine needs long to read them. */
const idle: string[] = [];
let last = 0;

export async function hostedProject(options: Options = {}): Promise<TestProject> {
  const { features = FEATURES, documents = {}, whenWritten = {} } = options;
  process.env['FIRESTORE_EMULATOR_HOST'] = await engineAddress();
  const id = (features === FEATURES && idle.pop()) || (await newProject(features));
  const project: TestProject = { ...openProject(id), id };
  onTestFinished(async () => {
    await project.close();
    if (features !== FEATURES || project.isWorn) return;
    await tellEngine('DELETE', `${id}/databases/(default)/documents`);
    idle.push(id);
  });
  const shipped = Object.entries(documents);
  if (shipped.length)
    await project.data.write(...shipped.map(([path, data]) => ({ type: 'set' as const, path: path.split('/'), data })));
  await runJobs(id, whenWritten, project);
  return project;
}

async function newProject(features: readonly Access[]): Promise<string> {
  const id = `demo-${++last}-${await listenerPort()}`;
  const content = firestoreRules(features);
  await tellEngine('PUT', `${id}:securityRules`, { rules: { files: [{ name: 'firestore.rules', content }] } });
  return id;
}
