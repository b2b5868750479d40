/** A long story on its way from its author to the community's showcase. */
import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { WHEN_WRITTEN } from '../../../backend/functions/index.ts';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import type { Write } from '../../platform/documents';
import { BACKENDS, type Open } from '../../testing/hosted/backend';
import { projectPlace } from '../places';
import type { BranchMarker, StudioScene } from '../records';
import { sampleProject } from '../testing/sample-project';
import { choose, say, write } from '../testing/write-items';
import { WORDS } from '../words';
import { ExportSrvService } from './export';
import { ProjectService } from './project';

const STORY = 'rainstory';
/** Together they are larger than one chat can be. */
const SCENES = 12;
/**
 * Over 12 scenes that makes 3,600 entries. In each scene 60 of them are choices and 240 are
 * spoken.
 */
const LINES = 300;

const uncovered = { during: (_isAwaited: boolean, _message: string, work: () => Promise<unknown>) => work() };

/**
 * True leads to s1 and false to s2. As s1 goes on to s2 itself, the two ways meet again there.
 */
const FORK: BranchMarker = {
  id: 'fork',
  sce: false,
  que: true,
  k: 'likes_rain',
  s: false,
  chs: '1000',
  o: [
    { i: '1000', v: 'true', n: 's1' },
    { i: '2000', v: 'false', n: 's2' },
  ],
};

/**
 * Only chapter 0 has s set, so the story has a single beginning.
 */
const sceneOf = (n: number, next: string): StudioScene => ({
  id: `s${n}`,
  t: `Chapter ${n}`,
  n: next,
  s: n === 0,
  sce: true,
  c: 'hat',
  cim: 'hat.jpg',
});

/** Each fifth line is the reader's. */
const itemsOf = (n: number) =>
  write(
    ...Array.from({ length: LINES }, (_, line) =>
      line % 5 === 4
        ? choose(
            ['Then let us go on.', 'Dann lass uns weitergehen.'],
            ['I like rain very much.', 'Ich mag Regen sehr.'],
          )
        : say('hat', `It rains, and it has rained since chapter ${n}, line ${line}.`),
    ),
  );

/**
 * Fills a backend with the story, opens the project, publishes it and expects that to succeed.
 * What comes back lets a test watch the backend and the last message to the author.
 */
async function aLongStory(open: Open, forks: boolean) {
  const release = 'cugc/episodes/episodes/{project}';
  // Of the functions that run on a write, only the one for this path is switched on.
  const backend = await open({ whenWritten: { [release]: WHEN_WRITTEN[release] } });
  const { uid } = await backend.player.auth.signInAnonymously();
  // The scenes of the sample are left out, as the chapters below take their place. Its other
  // documents stay.
  const documents = Object.entries(sampleProject(uid, Date.now(), STORY)).filter(
    ([path]) => !path.includes('/scenes/'),
  );
  if (forks) documents.push([projectPlace(STORY, 'scenes', FORK.id).join('/'), FORK]);
  for (let n = 0; n < SCENES; n++) {
    // With forks, s0 leads to the fork, s1 to s2 and so on, and s11 to the end. Without them, s0
    // leads straight to s1.
    const next = n === SCENES - 1 ? 'end' : forks && n === 0 ? FORK.id : `s${n + 1}`;
    const place = projectPlace(STORY, 'scenes', `s${n}`).join('/');
    documents.push([place, sceneOf(n, next)]);
    for (const item of itemsOf(n)) documents.push([`${place}/items/${item.i}`, item]);
  }
  const writes = documents.map(([path, data]): Write => ({ type: 'set', path: path.split('/'), data }));
  // Each round takes up to 500 writes off the front, so the loop ends when none is left: 1,200
  // would go as 500, 500 and 200.
  while (writes.length) await backend.data.write(...writes.splice(0, 500));

  TestBed.configureTestingModule({
    providers: [...backend.providers, { provide: LoadingOverlay, useValue: uncovered }],
  });
  const project = TestBed.inject(ProjectService);
  TestBed.tick();
  project.syncProject(STORY);
  project.syncContacts(STORY);
  project.syncScenes(STORY);
  project.syncAuthors(STORY);
  // Publishing waits until all four parts of the project have arrived.
  await expect.poll(() => project.projects[STORY].has('doc', 'contacts', 'scenes', 'authors')).toBe(true);
  const ask = TestBed.inject(Ask);
  // Dialogs would wait for an author. Here each question is confirmed at once, and each choice is
  // closed without an answer.
  vi.spyOn(ask, 'confirm').mockResolvedValue(true);
  const told = vi.spyOn(ask, 'choose').mockResolvedValue(null);
  expect(await TestBed.inject(ExportSrvService).exportAuto(STORY)).toBe(true);
  // The message is a function, so that polling sees the latest call and not the state at this
  // moment.
  return { backend, message: () => told.mock.lastCall?.[0].message };
}

describe.each(BACKENDS)('%s', (_, open) => {
  it('reaches its readers, scene by scene', { timeout: 120_000 }, async () => {
    const { backend, message } = await aLongStory(open, false);
    await expect.poll(message).toBe(WORDS.export.episode.message);
    // The catalogue entry appears some time after publishing, so it is polled with a limit of its
    // own, within the 120 seconds of the whole test. The beats are counted only afterwards: one
    // for each of the 12 scenes.
    await expect.poll(() => backend.read(`cugc/feeds/catalogue/${STORY}`), { timeout: 60_000 }).toBeTruthy();
    expect(await backend.data.list(['cugc', 'feeds', 'feeds', STORY, 'beats'])).toHaveLength(SCENES);
  });
});

// Runs on the first backend alone, with the fork between s0 and the next chapters.
it('is published also where it forks and is too long for the showcase, and its author hears that', async () => {
  const { backend, message } = await aLongStory(BACKENDS[0][1], true);
  await expect.poll(message).toContain(WORDS.export.tooLong);
  expect(backend.read(`cugc/episodes/episodes/${STORY}`)).toMatchObject({ v: '1' });
  // The entry would also be missing if the function had not run yet, so the test waits before it
  // looks.
  await backend.quiet();
  expect(backend.read(`cugc/feeds/catalogue/${STORY}`)).toBeNull();
});
