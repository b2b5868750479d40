/** What authors write, played by the real engine: their own playtest, and what others get. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import type { Scene } from '../../engine/story-format';
import { StoryPlayer, type Choice } from '../../engine/testing/story-player';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { Auth } from '../../platform/auth';
import { DocumentError, Documents, LateWrite } from '../../platform/documents';
import { SignalService } from '../../shell/signal';
import { testBackend, type Player } from '../../testing/backend';
import { cataloguePlace, echoPlace, episodePlace, exportOf, projectPlace } from '../places';
import { sampleProject, SAMPLE } from '../testing/sample-project';
import { choose, say, write } from '../testing/write-items';
import { Doubts } from './doubts';
import { ExportSrvService } from './export';
import { ProjectService } from './project';
import { compressToEcho } from './storyboard-assembly';

/**
 * Takes the place of the loading overlay: it starts the work at once and hands back its promise,
 * so results and errors reach the caller unchanged.
 */
const uncovered = { during: (_isAwaited: boolean, _message: string, work: () => Promise<unknown>) => work() };

/**
 * Sets up a signed-in author whose sample project is already in the backend, and returns once the
 * project service has loaded it. The publishing code reads role, authors and contacts straight
 * from that service, so a test that started sooner would meet half a project.
 */
async function anAuthor() {
  const backend = testBackend();
  const { uid } = await backend.player.auth.signInAnonymously();
  for (const [path, data] of Object.entries(sampleProject(uid, Date.now()))) await backend.write(path, data);
  TestBed.configureTestingModule({
    providers: [...backend.providers, { provide: LoadingOverlay, useValue: uncovered }],
  });
  const project = TestBed.inject(ProjectService);
  TestBed.tick();
  project.syncProject(SAMPLE);
  project.syncContacts(SAMPLE);
  project.syncScenes(SAMPLE);
  project.syncAuthors(SAMPLE);
  // The four sync calls are not awaited and their data arrive later, so this waits until document,
  // contacts, scenes and authors are all there.
  await expect.poll(() => project.projects[SAMPLE].has('doc', 'contacts', 'scenes', 'authors')).toBe(true);
  const ask = TestBed.inject(Ask);
  // Every question is answered with yes unless a test overrides it for one call. The offer after a
  // release gets null instead, which matches none of its choices, so nothing is opened, shared or
  // played.
  const confirm = vi.spyOn(ask, 'confirm').mockResolvedValue(true);
  vi.spyOn(ask, 'choose').mockResolvedValue(null);
  const tell = vi.spyOn(ask, 'tell').mockResolvedValue();
  // Reads the backend directly, past the services under test. A place is a list of segments,
  // joined by slashes here, and a missing document reads as null.
  const at = (place: readonly string[]) => backend.read(place.join('/'));
  return { backend, uid, project, exports: TestBed.inject(ExportSrvService), confirm, tell, at };
}

/** The story on a phone of its own, with the answers given by their place. */
async function play(scenes: readonly Scene[], start: string, choices: readonly Choice[]): Promise<string[]> {
  // Drops the author's injector first, so the story runs with providers of its own and nothing
  // from the studio.
  TestBed.resetTestingModule();
  const player = new StoryPlayer({ scenes });
  const { said } = await player.play(start, choices);
  // The clock is faked while the story plays. Real timers have to be back before the next poll or
  // backend call of the test.
  vi.useRealTimers();
  return said.map(({ text }) => text);
}

it('plays each way through a storyboard', async () => {
  const { exports } = await anAuthor();
  const { fullScenes, storyboard } = await exports.prepareStoryboard(SAMPLE);
  // Scene ids carry the project id in front, and the order is that of the story, not of the
  // alphabet.
  expect(fullScenes.map(({ info }) => info.i)).toEqual(
    ['call', 'rain', 'collect', 'thanks'].map(id => `${SAMPLE}_${id}`),
  );
  const echo = compressToEcho({ storyboard, fullScenes });
  const last = 'Nummer 8 fragt nach Ihnen.';
  // Each run gets a fresh copy of the compiled echo, so whatever the engine changes while playing
  // cannot leak into the next run. The numbers are places of answers: 0 then 1 takes the first
  // answer at the first choice and the second at the next.
  const lines = async (...choices: number[]) => play([structuredClone(echo)], SAMPLE, choices);
  const kept = await lines(0, 1);
  expect(kept).toEqual(
    expect.arrayContaining(['Das sagt er auch.', 'Ah. Das hat er gesagt.', 'Er möchte bei Ihnen bleiben.']),
  );
  expect(kept).toContain(last);
  const given = await lines(0, 0);
  expect(given).toContain('Stellen Sie ihn bitte zu den anderen.');
  // The other first answer leads to the other branch, yet to the same last line. The line about
  // opening the envelope must be missing, as that was not chosen.
  const lost = await lines(1, 1);
  expect(lost).toEqual(expect.arrayContaining(['Dann hat jemand Sie verloren.', 'Ein Umschlag. Er summt.', last]));
  expect(lost).not.toContain('Sie haben ihn geöffnet.');
});

it('asks an author without a connection for one, whatever the database said', async () => {
  const { exports, tell } = await anAuthor();
  // The code decides what the author is told. The English text of the database error must not
  // reach them.
  const failed = new DocumentError('unavailable', 'Failed to get documents from server.');
  vi.spyOn(TestBed.inject(Documents), 'list').mockRejectedValue(failed);
  await exports.playtestScene(SAMPLE, 'call');
  expect(tell).toHaveBeenCalledWith({ header: 'Playtest failed', message: 'Please connect to the Internet.' });
});

it('brings an episode to another phone, and counts it up with each release', async () => {
  const { exports, backend, at, uid } = await anAuthor();
  // The first release finds no episode record, so counting starts at 0 and this becomes version 1.
  expect(await exports.exportAuto(SAMPLE)).toBe(true);
  // Adds a mark between the two releases that publishing itself does not write. It is still there
  // after the second one only because an existing catalogue entry is updated, not replaced.
  await backend.write(cataloguePlace(SAMPLE).join('/'), { ...at(cataloguePlace(SAMPLE)), bdg_edt: true });
  expect(await exports.exportAuto(SAMPLE, true)).toBe(true);
  // The episode record keeps the version as text and the catalogue entry as a number, hence '2'
  // here and 2 below.
  expect(at(episodePlace(SAMPLE))).toMatchObject({
    v: '2',
    priv: true,
    athrs: [{ n: 'Wren' }, { n: 'June' }, { n: 'Toby' }],
  });
  expect(at(cataloguePlace(SAMPLE))).toMatchObject({ v: 2, ty: 'ep', priv: true, bdg_edt: true, t: 'Schirm Nr. 7' });
  expect(at(exportOf(uid, SAMPLE))).toMatchObject({ ty: 'episode', l: true, priv: true });

  // A second player with a sign-in of their own sees only what was really written to the backend,
  // nothing the author's services still hold in memory.
  const reader = backend.newPlayer();
  await reader.auth.signInAnonymously();
  TestBed.resetTestingModule();
  const player = new StoryPlayer({ scenes: [], providers: phoneOf(reader) });
  // Not awaited, because the request needs the faked clock to move on. First the lazily loaded
  // modules have to settle, then twelve seconds are played through.
  void player.engine.STB_requestFromCUGC(SAMPLE);
  await vi.dynamicImportSettled();
  await vi.advanceTimersByTimeAsync(12_000);
  // Recorded calls are lists with the name first and the arguments behind it, so place 1 holds the
  // chat that was opened: the first scene of the story.
  const opened = player.calls.find(([name]) => name === 'navigation.openChat');
  expect(opened?.[1]).toBe(`${SAMPLE}_call`);
  vi.useRealTimers();
});

it('leaves readers the version they had when a release fails, and says so', async () => {
  const { exports, at, backend } = await anAuthor();
  await exports.exportAuto(SAMPLE);
  const documents = TestBed.inject(Documents);
  // The batch fails after the new version number has been taken but before the episode record is
  // written, so the record still names version 1.
  const batch = vi.spyOn(documents, 'batch').mockRejectedValue(new Error('lost'));
  expect(await exports.exportAuto(SAMPLE)).toBe(false);
  expect(at(episodePlace(SAMPLE))).toMatchObject({ v: '1' });
  // Where only a part is on its way, the author has to do it again.
  const warn = vi.spyOn(TestBed.inject(SignalService), 'alertNoConnection').mockReturnValue();
  // A late write becomes an 'unavailable' error on its way out, which is why the author hears
  // about the connection here. The plain error above was thrown before the spy was set, so exactly
  // one warning counts.
  batch.mockRejectedValue(new LateWrite());
  expect(await exports.exportAuto(SAMPLE)).toBe(false);
  expect(warn).toHaveBeenCalledExactlyOnceWith('Please connect to the Internet.');
  batch.mockRestore();
  await backend.quiet();
});

it('publishes no scene that only an earlier try had', async () => {
  const { project, exports, backend } = await anAuthor();
  // Lists the scenes stored under version 1, without the project id. Splitting at the underscore
  // works because the sample's ids have just one.
  const published = async () => {
    const found = await backend.data.list(episodePlace(SAMPLE, 'versions', '1', 'scenes'));
    return found.map(({ id }) => id.split('_')[1]);
  };
  // Fails the one write that comes last, the episode record. By then all four scenes are stored,
  // so they are left over from a try that did not succeed.
  vi.spyOn(TestBed.inject(Documents), 'set').mockRejectedValueOnce(new Error('lost'));
  expect(await exports.exportStoryboard(SAMPLE)).toBe(false);
  expect(await published()).toEqual(['call', 'collect', 'rain', 'thanks']);
  // Marks a scene as a beginning or takes the mark away. Moving it from call to collect makes a
  // story in which the other three scenes no longer occur.
  const begins = (id: string, s: boolean) =>
    backend.data.write({ type: 'update', path: projectPlace(SAMPLE, 'scenes', id), data: { s } });
  await begins('call', false);
  await begins('collect', true);
  // The changes come back through the project's own listener. Exporting before they arrive would
  // compile the old beginning again.
  await expect
    .poll(() => project.projects[SAMPLE].scenes.filter(({ s }) => s).map(({ id }) => id))
    .toEqual(['collect']);
  // The same version folder is used again, so call, rain and thanks have to be deleted from it and
  // only collect may remain.
  expect(await exports.exportStoryboard(SAMPLE)).toBe(true);
  expect(await published()).toEqual(['collect']);
});

it('gives each of two authors who publish at the same moment a version of their own', async () => {
  const { exports, backend } = await anAuthor();
  const whole = await exports.prepareStoryboard(SAMPLE);
  // A bundle of one scene beside one of four makes it visible afterwards which release filled
  // which folder.
  const short = { ...whole, fullScenes: whole.fullScenes.slice(0, 1) };
  // Both start before either has written a record, so both aim for version 1. The one that comes
  // second finds the number taken and moves on to 2.
  await Promise.all([whole, short].map(bundle => exports.exportAsEpisode(SAMPLE, bundle)));
  const scenesOf = async (version: string) =>
    (await backend.data.list(episodePlace(SAMPLE, 'versions', version, 'scenes'))).length;
  // Which of the two is first is open, so the counts are sorted. Scenes mixed into one folder
  // would give other numbers.
  expect([await scenesOf('1'), await scenesOf('2')].sort()).toEqual([1, 4]);
});

it('leads past scenes without a line and names them, and publishes no story without any', async () => {
  const { exports, backend, confirm, tell, at } = await anAuthor();
  // Deletes every item of the named scenes but leaves the scenes themselves, as when an author has
  // only set up a title.
  const clear = async (...scenes: string[]) => {
    for (const scene of scenes) {
      const items = projectPlace(SAMPLE, 'scenes', scene, 'items');
      for (const { id } of await backend.data.list(items))
        await backend.data.write({ type: 'delete', path: [...items, id] });
    }
  };
  await clear('rain');
  // The author declines the first question, the one about doubts. It names the empty scene by its
  // title, and nothing has been written yet.
  confirm.mockResolvedValueOnce(false);
  expect(await exports.exportAuto(SAMPLE)).toBe(false);
  expect(confirm.mock.lastCall![0].message).toContain('„Es regnet nur darunter“');
  expect(at(episodePlace(SAMPLE))).toBeNull();

  const bundle = await exports.prepareStoryboard(SAMPLE);
  expect(bundle.fullScenes.map(({ info }) => info.i.split('_')[1])).toEqual(['call', 'collect', 'thanks']);
  const isClaimed = (equ: boolean) => [{ key: 'umbrella_claimed', val: 'true', equ }];
  // With rain left out, call itself carries both ways on: collect where the variable is 'true',
  // thanks where it is not.
  expect(bundle.fullScenes[0].info).toMatchObject({
    s: true,
    n: [
      { n: `${SAMPLE}_collect`, conds: isClaimed(true) },
      { n: `${SAMPLE}_thanks`, conds: isClaimed(false) },
    ],
  });
  // It has to begin somewhere, as the story forks right behind it.
  await clear('call');
  // Although call has no line now, it stays in the bundle with '...' as its only message, because
  // a fork needs a scene to start from.
  const { fullScenes } = await exports.prepareStoryboard(SAMPLE);
  expect(fullScenes.map(({ messages }) => messages[0].t)).toEqual([
    '...',
    'Sie sind pünktlich.',
    'Für Sie liegt ein Finderlohn bereit.',
  ]);

  // Now no scene has a line, so the whole story is refused, and so is a single scene that is
  // handed over without messages.
  await clear('thanks', 'collect');
  expect(await exports.exportAuto(SAMPLE)).toBe(false);
  expect(tell.mock.lastCall![0]).toMatchObject({ subHeader: 'keine Zeile' });
  const scene = await exports.prepareEcho(SAMPLE, 'collect', true);
  expect(await exports.publishEcho(SAMPLE, scene!, {})).toBe(false);
  expect(at(echoPlace(SAMPLE, SAMPLE))).toBeNull();
});

it('tells who may not publish so before anything is compiled', async () => {
  const { exports, project, tell, confirm } = await anAuthor();
  project.projects[SAMPLE].role = 'fellow';
  // Spied on before the export, so a count of zero proves that the role is checked ahead of any
  // list read and any question.
  const read = vi.spyOn(TestBed.inject(Documents), 'list');
  expect(await exports.exportAuto(SAMPLE)).toBe(false);
  expect(tell.mock.lastCall![0]).toMatchObject({ header: 'Fehlende', subHeader: 'Rechte' });
  expect([read, confirm].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
});

it('publishes a scene alone, also without its authors and in another language', async () => {
  const { exports, at, uid } = await anAuthor();
  // Compiled in English, while the project's own language is German.
  const scene = await exports.prepareEcho(SAMPLE, 'collect', false, undefined, 'EN');
  expect(scene?.messages[0].t).toBe('You are on time.');
  const id = `${SAMPLE}_collect`;
  expect(
    await exports.publishEcho(SAMPLE, scene!, { isPrivate: true, language: 'EN', silent: true, isAnonymous: true }),
  ).toBe(true);
  // A private echo gets its catalogue entry, marked as private, but nothing is put on the authors'
  // pages.
  expect([at(exportOf(uid, id)), at(cataloguePlace(id))]).toEqual([null, expect.objectContaining({ priv: true })]);
  // Published again without a language: the record at the main place counts up to 2 and falls back
  // to the project's language, while the English one beside it stays at version 1 with no authors
  // named.
  expect(await exports.publishEcho(SAMPLE, scene!, { challId: 'fog', silent: true })).toBe(true);
  expect(at(exportOf(uid, id))).toMatchObject({ ty: 'echo', l: true });
  expect(at(echoPlace(SAMPLE, id))).toMatchObject({ info: { v: 2, by: 'Wren, June, Toby', lang: 'DE' } });
  expect(at(echoPlace(SAMPLE, id, 'langs', 'EN'))).toMatchObject({ info: { v: 1, by: 'Brightloom', athrs: [] } });
  expect(at(cataloguePlace(id))).toMatchObject({ ty: 'ech', challId: 'fog', t: 'Schirm Nr. 7' });
  expect(await exports.prepareEcho(SAMPLE, 'collect', false, undefined, 'FR')).toBeNull();
});

/**
 * Gives another player's documents and sign-in to the injector of a phone. It is declared below
 * the test that uses it, which works because test bodies run only after the whole module has been
 * evaluated.
 */
const phoneOf = ({ documents, auth }: Player) => [
  { provide: Documents, useValue: documents },
  { provide: Auth, useValue: auth },
  { provide: LoadingOverlay, useValue: uncovered },
];

it('waits for the cast and the scenes that are still on their way', async () => {
  const { project, exports } = await anAuthor();
  // Throws away what has been loaded, so preparing has to wait for the data. Without the cast, the
  // first speaker could not be resolved to office.
  project.projects[SAMPLE].clear();
  const { fullScenes } = await exports.prepareStoryboard(SAMPLE);
  expect(fullScenes[0].messages[0].c).toMatchObject({ i: 'office' });
});

it('lets authors play an entry for a contest in which they have written one of two answers', async () => {
  const { backend, exports, project } = await anAuthor();
  const place = projectPlace(SAMPLE, 'scenes', 'wave');
  // The second answer still reads 'Option 2' in both languages, which counts as not written yet.
  const items = write(say('mara', 'Well?'), choose(['Hello.', 'Hello.'], ['Option 2', 'Option 2']));
  for (const item of items) await backend.write([...place, 'items', item.i].join('/'), item);
  // The same scene twice: without `pre` the open answer is reported under the scene's title, with
  // `pre` it is accepted.
  for (const [entry, expected] of [
    [{}, ['Wave']],
    [{ pre: 'waving' }, []],
  ] as const) {
    await backend.write(place.join('/'), { t: 'Wave', n: 'end', sce: true, ...entry });
    // Waits until the listener has delivered this state of the scene. An empty entry matches any
    // object, so the first round only waits for the scene to exist.
    await expect.poll(() => project.projects[SAMPLE].scenes.find(({ id }) => id === 'wave')).toMatchObject(entry);
    const doubts = new Doubts();
    await exports.prepareEcho(SAMPLE, 'wave', false, undefined, undefined, doubts);
    expect([...doubts.unwritten]).toEqual(expected);
  }
});
