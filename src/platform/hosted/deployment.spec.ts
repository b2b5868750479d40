/** What `npm run deploy` does by itself, before the vendor's own command takes over. */
import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { APPROVING, WHEN_WRITTEN } from '../../../backend/functions/index.ts';

/**
 * Runs the same Node in a process of its own and waits for its end. Both streams come back as one
 * text, so an empty answer means that nothing was printed or complained of, and a failure shows as
 * text instead of throwing here.
 */
function node(words: string[], options: { cwd?: string; env?: NodeJS.ProcessEnv } = {}): string {
  const { stdout, stderr } = spawnSync(process.execPath, words, { encoding: 'utf8', ...options });
  return (stdout + stderr).trim();
}

/** What the bundled functions tell of themselves. */
function askFunctions(tell: string): unknown {
  const project = { FIREBASE_CONFIG: '{"projectId":"demo-larkmoor"}', GCLOUD_PROJECT: 'demo-larkmoor' };
  // The script must print one JSON value and nothing else, as the whole output is parsed. The
  // bundle has to be built before.
  const script = `const { written, functions, forget } = await import('./hosted/dist-functions/index.js'); ${tell}`;
  return JSON.parse(node(['--input-type=module', '--eval', script], { env: { ...process.env, ...project } }));
}

it('bundles the functions, each job with the documents that set it going, and again when it has failed', () => {
  const tell = `
    const all = [functions, forget, ...Object.values(written)].map(({ __endpoint }) => __endpoint);
    const places = all.map(({ httpsTrigger, eventTrigger: { eventType, eventFilterPathPatterns } = {} }) =>
      httpsTrigger ? 'asked' : (eventFilterPathPatterns?.document ?? eventType));
    console.log(JSON.stringify(places));
  `;
  // Has to come first, since both questions below load the bundle that this writes.
  expect(node(['hosted/build-functions.ts'])).toBe('');
  // The keys of both tables are document paths. The comparison minds the order, so the bundle must
  // list its jobs as the tables do.
  const jobs = Object.keys({ ...WHEN_WRITTEN, ...APPROVING });
  expect(askFunctions(tell)).toEqual(['asked', 'google.firebase.auth.user.v2.deleted', ...jobs]);

  // The project tries again what has thrown, if it is asked to. Nothing is tried for ever.
  const fail = `
    console.error = () => {};
    const before = { data() { throw new Error('busy'); } };
    const runs = Object.values(written).flatMap(job => [0, 60].map(minutes => {
      const time = new Date(Date.now() - minutes * 60_000).toISOString();
      return job.run({ params: {}, time, data: { before } }).then(() => 'over', error => error.message);
    }));
    const isTriedAgain = [forget, ...Object.values(written)].every(({ __endpoint }) => __endpoint.eventTrigger.retry);
    console.log(JSON.stringify([isTriedAgain, ...new Set(await Promise.all(runs))]));
  `;
  // Each job runs twice on a document that throws: for an event of just now it passes 'busy' on,
  // so it is tried again; for one an hour old it ends quietly, which stops the retries. The set
  // leaves one of each outcome, whatever the number of jobs. The script silences console.error
  // because that text would end up in the JSON.
  expect(askFunctions(fail)).toEqual([true, 'busy', 'over']);
});

it('takes no half-filled keys', () => {
  // A folder of its own with a copy of the tools, so the project's real keys are neither read nor
  // overwritten.
  const folder = mkdtempSync(join(tmpdir(), 'keys-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  mkdirSync(join(folder, 'hosted'));
  cpSync('tools', join(folder, 'tools'), { recursive: true });
  const tell = "import('./tools/keys.js').then(({ readKeys }) => console.log(JSON.stringify(readKeys())))";
  const read = (keys: string) => {
    writeFileSync(join(folder, 'hosted/keys.json'), keys);
    return node(['--eval', tell], { cwd: folder });
  };

  const keys = { apiKey: 'k', authDomain: 'd', projectId: 'p', storageBucket: 's', messagingSenderId: '1', appId: 'a' };
  // These two may be missing and are then filled with empty text.
  expect(JSON.parse(read(JSON.stringify(keys)))).toEqual({ ...keys, databaseURL: '', measurementId: '' });
  // JSON leaves out what is undefined, so apiKey is there but empty while appId is absent. Both
  // count as lacking and are named in one message.
  expect(read(JSON.stringify({ ...keys, apiKey: '', appId: undefined }))).toMatch(/^\S+ lacks apiKey, appId\./);
  // The output must begin with the message, so no stack trace may come before it.
  expect(read('{')).toMatch(/^\S+ is no valid JSON/);
});
