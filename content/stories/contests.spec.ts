/** Our own entries hold to what contests ask of players, and come to each of their ends. */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { submitOwnEntries } from '../../backend/functions/own-entries';
import type { ContestCatalogueEntry, ContestPresetItems, ContestSubmission } from '../../src/contests/records';
import { presetPlace, votePlace } from '../../src/contests/places';
import { ContestsService } from '../../src/contests/contests';
import { serverTime } from '../../src/platform/documents';
import type { Scene } from '../../src/engine/story-format';
import { StoryPlayer } from '../../src/engine/testing/story-player';
import { testBackend } from '../../src/testing/backend';
import { shippedDocuments } from '../compile';

const DOCUMENTS = shippedDocuments();
const OWN = 'contests/own/entries/';
const FEWEST_MESSAGES = 25;

/**
 * Worked out while the file loads, because `it.each` needs its rows before a test runs. An entry
 * gives one row for each of its languages.
 */
const entries = Object.entries(DOCUMENTS).flatMap(([path, document]) => {
  const entry = document as ContestSubmission;
  return path.startsWith(OWN) ? entry.langs!.map(language => [entry.tloc![language], language, entry] as const) : [];
});

it.each(entries)('"%s" (%s) is played to each of its ends', async (_title, language, { prj, scn, pre }) => {
  const id = `${prj}_${scn}`;
  const { messages } = DOCUMENTS[`cugc/echoes/echoes/${prj}/echoes/${id}/langs/${language}`] as Scene;
  expect(messages.length).toBeGreaterThanOrEqual(FEWEST_MESSAGES);
  const { items } = DOCUMENTS[`cugc/presets/presets/${pre}/items/${language}`] as ContestPresetItems;
  // What the contest offers as its beginning must be the early lines of our own entry, in the same
  // order.
  expect(items!.map(({ m }) => m)).toEqual(messages.filter(({ pres }) => pres).map(({ t }) => t));

  const ends = new Set(messages.filter(({ n }) => n?.some(link => link.n === 'end')).map(({ t }) => t));
  // Lines that some run must say. Early ones stay out, and so do choices, whose words stand in
  // their options.
  const untold = new Set(messages.flatMap(({ t, pres }) => (t && !pres ? t : [])));
  // One run for each end, with a backend of its own, so that no run finds what an earlier one
  // left.
  for (let reader = 0; reader < ends.size; reader++) {
    const { providers } = testBackend({ documents: DOCUMENTS });
    const player = new StoryPlayer({ scenes: [], variables: { stt_lang: language }, providers });
    await TestBed.inject(ContestsService).playSubmission({ prj, scn });
    // A choice with as many options as there are ends gets the run's number; at others the number
    // wraps round. With three ends, runs 0, 1 and 2 take options 0, 1 and 0 where there are two.
    await player.read(id, options => (options.length === ends.size ? reader : reader % options.length));
    const { said, variables } = await player.played();
    expect(variables[`ech_${id}_cmp`]).toBe(true);
    expect([...ends]).toContain(said.at(-1)!.text);
    for (const { text } of said) untold.delete(text);
  }
  expect([...untold]).toEqual([]);
});

it('stand in their catalogues, and keep their votes when the backend starts again', async () => {
  const backend = testBackend({ documents: DOCUMENTS });
  const { documents, auth } = backend.player;
  const { uid } = await auth.signInAnonymously();
  const card = () => documents.get<ContestCatalogueEntry>(presetPlace('waving', 'catalogue', 'coat'));
  await submitOwnEntries(backend.data);
  // Polled, because jobs of the backend may still be at work on the card after the call returns.
  await expect.poll(card).toMatchObject({ athrn: 'Larkmoor Hills', tloc: { DE: 'Der Mantel' }, vts: 0 });
  await documents.set(votePlace('coat', uid), { vts: 1, lst: 0, at: serverTime() });
  await expect.poll(card).toMatchObject({ vts: 1 });

  // A copy, since `DOCUMENTS` is shared by all tests here.
  const reworded = { ...DOCUMENTS[`${OWN}coat`], t: 'The Green Coat' };
  backend.ship({ [`${OWN}coat`]: reworded });
  await submitOwnEntries(backend.data);
  await expect.poll(card).toMatchObject({ t: 'The Green Coat', vts: 1 });
});

it('stand there also where the jobs that look at entries come later', async () => {
  // Without jobs that run on a write, the card must come from `submitOwnEntries` itself; so it is
  // read once, without polling.
  const backend = testBackend({ documents: DOCUMENTS, whenWritten: {} });
  await submitOwnEntries(backend.data);
  expect(backend.read('cugc/presets/presets/waving/catalogue/coat')).toMatchObject({ t: 'The Coat' });
});
