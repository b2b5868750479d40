/** An entry from its first lines to its end, on the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { LocalizationService } from '../../localization/localization';
import { Documents } from '../../platform/documents';
import { EventsService } from '../../platform/events';
import { NavigationService } from '../../shell/navigation';
import { AuthorService } from '../../studio/model/author';
import { echoPlace, projectPlace } from '../../studio/places';
import type { StudioItem } from '../../studio/records';
import { choose, say, set, ask as askFor, write } from '../../studio/testing/write-items';
import { testBackend } from '../../testing/backend';
import { ContestsService } from '../contests';
import { CugcService } from '../cugc';
import { contributionsPlace, markerPlace, presetPlace, submissionPlace } from '../places';
import type { ContestContribution, ContestPreset } from '../records';
import { aContest, CONTEST } from '../testing/a-contest';

/**
 * Stands in for the loading overlay: it runs the work at once and hands back its promise.
 */
const uncovered = { during: (_isAwaited: boolean, _message: string, work: () => Promise<unknown>) => work() };

/**
 * Signs a player in, sets up the services on a test backend, and replaces the dialogs and the
 * navigation by spies, so that a test can drive whole steps without a screen.
 */
async function aWriter(documents = aContest()) {
  const backend = testBackend({ documents });
  const { uid } = await backend.player.auth.signInAnonymously();
  TestBed.configureTestingModule({
    providers: [...backend.providers, { provide: LoadingOverlay, useValue: uncovered }],
  });
  await TestBed.inject(LocalizationService).complete();
  const ask = TestBed.inject(Ask);
  const said: string[] = [];
  const tell = vi.spyOn(ask, 'tell').mockImplementation(async ({ header, subHeader, message }) => {
    // Parts that are empty are left out, so a message without a subheader reads "Error | Give your
    // entry a description."
    said.push([header, subHeader, message].filter(text => text).join(' | '));
  });
  // Questions are answered with yes unless a test says otherwise.
  vi.spyOn(ask, 'confirm').mockResolvedValue(true);
  const opened = vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_contribution').mockReturnValue();
  TestBed.inject(AuthorService);
  // Runs the effects that are waiting after the services were created.
  TestBed.tick();
  const contests = TestBed.inject(ContestsService);
  const read = (place: readonly string[]) => backend.read(place.join('/'));
  return {
    backend,
    uid,
    ask,
    said,
    tell,
    opened,
    contests,
    read,
    cugc: TestBed.inject(CugcService),
    async begin(): Promise<{ preset: ContestPreset; entry: ContestContribution }> {
      await TestBed.inject(CugcService).createContribution(CONTEST);
      // The new entry's id is taken from the navigation: it is the second argument of the latest
      // call.
      const id = opened.mock.calls.at(-1)![1];
      // Spread into a new object with the id added, the form in which the tests hand an entry to
      // the service.
      const entry = { ...read(contributionsPlace(uid, CONTEST, id)), id } as ContestContribution;
      return { preset: (await contests.getPreset(CONTEST))!, entry };
    },
  };
}

/** Behind the first lines: an answer that was left as it came, a variable, and as many lines as a test needs. */
function scene(lines: number) {
  const more = Array.from({ length: lines }, (_, n) => say('mara', `Line ${n}`));
  // The start is taken apart from the rest because it must lose its mark as first line: the shared
  // lines before it already have one.
  const [start, ...others] = write(
    choose(['Option 1', 'Option 1', set('mood')], ['Go up', 'Geh hoch']),
    askFor('mood', [say('mara', 'So it is you.')], [say('mara', 'Who is it then?')]),
    ...more,
  );
  // The first lines have the same ids.
  const written = JSON.stringify([{ ...start, frs: false }, ...others]).replace(/"(\d{4})"/g, '"7$1"');
  return JSON.parse(written) as StudioItem[];
}

it('begins with the shared lines, and is submitted, withdrawn and deleted in whole steps', async () => {
  const { backend, uid, said, tell, contests, read, begin } = await aWriter();
  const { preset, entry } = await begin();
  const place = projectPlace(entry.prj, 'scenes', entry.scn);
  expect(read(place)).toMatchObject({ t: 'The lamp', c: 'mara', pre: CONTEST, s: true, mu: { i: 'signature3' } });
  expect(read([...place, 'items', '1001'])).toMatchObject({ pres: true, m: 'Is that you on the roof?' });
  expect(read([...place, 'authors', uid, 'contacts', 'mara'])).toEqual({ id: 'mara' });

  // Submits the entry as it was begun, with a test's changes laid over it.
  const submit = (more: object) => contests.publishContribution(preset, { ...entry, ...more });
  const name = vi.spyOn(TestBed.inject(Ask), 'askText').mockResolvedValue('Wren');
  await submit({ d: 'Up there.' });
  // This first try asks for the name and goes no further: three tries follow each other here, and
  // just the last two leave a message below.
  expect(name).toHaveBeenCalledOnce();
  await expect.poll(() => TestBed.inject(AuthorService).profile.n).toBe('Wren');
  // As long as it is on its way.
  TestBed.inject(AuthorService).profile = {};
  await submit({});
  await submit({ d: 'Up there.' });
  // Taking the messages out empties the list, so each later check sees what is new since.
  expect(said.splice(0)).toEqual([
    'Error | Give your entry a description.',
    'Error | Entry too short | An entry needs at least 25 elements (incoming messages and choices).',
  ]);
  // None of the failed tries has left a marker.
  expect(read(markerPlace(CONTEST, uid))).toBeNull();

  const lamp = [...place, 'items', '1002'];
  const line = read(lamp)!;
  // Takes away one of the shared lines. The try after it must be refused for that, before the
  // length matters.
  await TestBed.inject(Documents).delete(lamp);
  await submit({ d: 'Up there.' });
  expect(said.splice(0)).toEqual([expect.stringContaining('first lines')]);

  const items = scene(20);
  // The shared line comes back, now leading to the first of the new items, so that the story runs
  // on into them.
  await backend.write(lamp.join('/'), { ...line, n: items[0].i });
  for (const item of items) await backend.write([...place, 'items', item.i].join('/'), item);
  const earned = vi.spyOn(TestBed.inject(EventsService), 'publish');
  // The phone's clock was three days ahead when it was begun.
  await submit({ d: 'Up there.', at: Date.now() + 3 * 86_400_000 });
  expect(said.splice(0)).toEqual(['Success! | Entry submitted | Your entry has been submitted to the contest.']);
  expect(earned).toHaveBeenCalledWith('reputation', { source: 'publish', id: CONTEST });
  // The player is told of the success before the event about reputation goes out.
  expect(tell).toHaveBeenCalledBefore(earned);
  // Still one question in all: the name was not asked for again although the profile was emptied
  // above.
  expect(name).toHaveBeenCalledOnce();
  expect(read(submissionPlace(CONTEST, uid, entry.id))).toMatchObject({ t: 'The lamp', d: 'Up there.', athrn: 'Wren' });
  expect(read(contributionsPlace(uid, CONTEST, entry.id))).toMatchObject({ pub: true });

  const story = `${entry.prj}_${entry.scn}`;
  const { info, messages } = read(echoPlace(entry.prj, story)) as never as { info: object; messages: never[] };
  expect(info).toMatchObject({ i: story, pres: CONTEST, prs: true, cont: entry.id });
  const [decision] = messages.filter(({ d }) => d) as { p: { t: string; vars?: object[] }[] }[];
  // The first answer was left as "Option 1", and that must not reach players: it shows the text of
  // the other answer instead.
  expect(decision.p.map(({ t }) => t)).toEqual(['Geh hoch', 'Geh hoch']);
  const keys = JSON.stringify(messages).match(/"key":"[^"]+"/g);
  // The set folds repeats into one, so a single key means that setting the variable and asking for
  // it agree. It begins with the writer's id.
  expect(new Set(keys)).toEqual(new Set([`"key":"${uid}_mood"`]));

  // The entry from begin knows nothing of its submission, so the mark is added by hand.
  const submitted = { ...entry, pub: true };
  await contests.revokeSubmission(preset, submitted);
  expect(read(submissionPlace(CONTEST, uid, entry.id))).toBeNull();
  expect(read(contributionsPlace(uid, CONTEST, entry.id))).toMatchObject({ pub: false, s_gd: false });
  const done = vi.fn();
  await contests.deleteContribution(preset, entry, done);
  expect(done.mock.calls).toEqual([[true]]);
  expect(read(contributionsPlace(uid, CONTEST, entry.id))).toBeNull();
  // Deleting the entry leaves the project it was written in.
  expect(read(projectPlace(entry.prj))).not.toBeNull();
});

it('says of a withdrawal that lost its answer that it is on its way, and it arrives', async () => {
  const { backend, uid, said, contests, read, begin } = await aWriter();
  const { preset, entry } = await begin();
  const submission = submissionPlace(CONTEST, uid, entry.id);
  // The submission is written directly, since the test is about taking it back.
  await backend.write(submission.join('/'), { prj: entry.prj, scn: entry.scn, pre: CONTEST });
  await backend.quiet();
  backend.freeze();
  // With fake timers the ten seconds of waiting below pass at once.
  vi.useFakeTimers();
  const withdrawn = contests.revokeSubmission(preset, { ...entry, pub: true });
  // The withdrawal gets 100 milliseconds to get under way before the connection is cut.
  await vi.advanceTimersByTimeAsync(100);
  backend.cut();
  await vi.advanceTimersByTimeAsync(10_000);
  await withdrawn;
  expect(said).toEqual([expect.stringContaining('on its way')]);
  // The poll at the end waits by the clock, so the real timers must be back by then.
  vi.useRealTimers();
  backend.restore();
  await expect.poll(() => read(submission)).toBeNull();
});

it('copies an entry, and keeps one that is submitted from being deleted', async () => {
  const { uid, contests, read, begin, ask } = await aWriter();
  const { preset, entry } = await begin();
  // The entry is handed over with s_gd set, to see that the copy does without it.
  await contests.cloneContribution(preset, { ...entry, s_gd: true });
  const copies = await TestBed.inject(Documents).list<ContestContribution>(contributionsPlace(uid, CONTEST));
  const copy = copies.find(({ id }) => id !== entry.id)!;
  // The copy lies in a project of its own that has the same id as the copy, while the scene keeps
  // its id. toEqual would fail on further fields with a value, such as s_gd.
  expect(copy.data).toEqual({ prj: copy.id, scn: entry.scn, pre: CONTEST, t: 'The lamp', at: expect.any(Number) });
  expect(read(projectPlace(copy.id, 'scenes', entry.scn, 'items', '1002'))).toMatchObject({ m: 'The lamp is off.' });

  // This time the question is answered with no, so "done" hears false and the entry stays.
  vi.mocked(ask.confirm).mockResolvedValue(false);
  const done = vi.fn();
  await contests.deleteContribution(preset, { ...entry, pub: true }, done);
  expect(done.mock.calls).toEqual([[false]]);
  expect(read(contributionsPlace(uid, CONTEST, entry.id))).not.toBeNull();
});

it('offers another language where the first lines are missing, and makes nothing before', async () => {
  const { uid, ask, cugc, opened, backend, said } = await aWriter(aContest(['DE']));
  // In this order the player cancels, takes German, and cancels again.
  const choice = vi
    .spyOn(ask, 'choose')
    .mockResolvedValueOnce(null)
    .mockResolvedValueOnce('DE' as never)
    .mockResolvedValueOnce(null);
  const projects = () => backend.player.documents.list(['cugc', 'authors', 'authors', uid, 'projects']);
  await cugc.createContribution(CONTEST);
  // Cancelling must not leave an empty project behind.
  expect(await projects()).toEqual([]);
  await cugc.createContribution(CONTEST);
  expect(choice).toHaveBeenCalledTimes(2);
  // The contest has its first lines in German alone, so nothing else is offered.
  expect(choice.mock.lastCall![1]).toEqual({ DE: 'German', cancel: 'Cancel' });
  expect(opened).toHaveBeenCalledOnce();
  expect(await projects()).toHaveLength(1);
  // Swaps the first lines: English ones are there now, and the null removes the German ones.
  backend.ship({ ...aContest(['EN']), [presetPlace(CONTEST, 'items', 'DE').join('/')]: null });
  await cugc.createContribution(CONTEST, 'FR');
  // French was asked for and is missing, so the offer is what exists by now, not what existed
  // before.
  expect(choice.mock.lastCall![1]).toEqual({ EN: 'English', cancel: 'Cancel' });
  await cugc.createContribution('gone');
  // The one message comes from the contest that does not exist; cancelling says nothing.
  expect(said).toEqual(['Error | Sorry. An unknown error has occurred. (1000)']);
});
