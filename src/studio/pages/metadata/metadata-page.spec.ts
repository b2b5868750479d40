/*
 * Runs the page against a studio backend, with the catalogue lists stubbed. The tests leave the
 * page to make it store, then read the project document. They cover merging with a co-author's
 * change, the question about missing parts, and the refusal for those who are no admins. The last
 * one checks the search for spoilers without a page.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { MetaService } from '../../../engine/meta';
import { Ask } from '../../../kit/ask';
import { NavigationService } from '../../../shell/navigation';
import { openScreen } from '../../../testing/screen';
import { projectPlace } from '../../places';
import { aStudioAt } from '../../testing/a-studio-at';
import { WORDS } from '../../words';
import { MetadataPage } from './metadata-page';
import { findSpoilers, spoilerGroups } from './spoilers';

const EPISODE = { i: 'fog', s: 1, e: 3, o: 1, t: 'Fog', d: 'A lamp' };
/**
 * The second episode has no `e`, so its place is empty where the first has "S1E3".
 */
const SERIES = [{ i: 'lkh', t: 'Lake', ep: [EPISODE, { ...EPISODE, i: 'rain', t: 'Rain', e: undefined as never }] }];
/**
 * Only `a` turns up among the spoilers in the last test; `b` has an empty id, and `c` is not a
 * set.
 */
const DISCOVERIES = {
  a: { t: 'set', id: 'nights', h: 'Nights', d: 'Fog' },
  b: { t: 'set', id: '', h: 'Lost', d: '' },
  c: { t: 'story', id: 'c', h: 'Other', d: '' },
};

/**
 * The stubs have to stand before `open` is called, as the page loads these lists.
 */
async function aPage() {
  const studio = await aStudioAt();
  const meta = TestBed.inject(MetaService);
  vi.spyOn(meta, 'getCosmos').mockResolvedValue([{ i: 'lkh', t: 'The Lake' }]);
  vi.spyOn(meta, 'getTags').mockResolvedValue(['dark', 'epic']);
  vi.spyOn(meta, 'getEpisodes').mockResolvedValue(SERIES);
  vi.spyOn(meta, 'getDiscoveries').mockResolvedValue(DISCOVERIES);
  const open = async () => {
    const screen = await openScreen(MetadataPage);
    // The one stubbed world is the one choice of the first step; before it is drawn there is
    // nothing to tap.
    await expect.poll(() => screen.all('.choice').length).toBe(1);
    return screen;
  };
  return { ...studio, open };
}

it('stores what was chosen together with what a co-author chose meanwhile', async () => {
  const { open, put, read, project, projectId } = await aPage();
  const screen = await open();
  await screen.tap('The Lake');
  await screen.tap('Tags');
  await screen.tap('dark');
  // Replaces the document while the page holds two choices of its own: `lkh` and `dark`. As `dark`
  // was chosen to be added, it must neither double nor vanish now that the co-author has it too.
  await put('', { n: 'Renamed', meta: { cos: ['shb'], tgs: ['dark'], spo: [] } });
  await expect.poll(() => project.projects[projectId].doc.n).toBe('Renamed');
  await screen.tap('epic');
  await screen.tap('Spoiler');
  await screen.tap('S1E3 Fog A lamp');
  await screen.enter('Individuell', 'Bring a coat');
  await screen.leave();
  const spo = [{ i: 'fog', t: 'Fog', ty: 'ep' }];
  const meta = { cos: ['shb', 'lkh'], tgs: ['dark', 'epic'], spo, ind: 'Bring a coat' };
  await expect.poll(() => read('')).toMatchObject({ n: 'Renamed', meta });
});

it('asks whether that was all, goes on with what was chosen, and stores it also for who does not answer', async () => {
  const { open, read } = await aPage();
  // The first time the page is left, the answer is to go on; the second time the question is
  // dismissed.
  const choose = vi.spyOn(TestBed.inject(Ask), 'choose').mockResolvedValueOnce('goOn').mockResolvedValueOnce(null);
  const again = vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_metadata').mockReturnValue(undefined as never);
  const first = await open();
  await first.tap('The Lake');
  await first.leave();
  await expect.poll(() => again.mock.calls.length).toBe(1);
  // A world was chosen, so the message names only tags and spoilers.
  expect(choose.mock.lastCall![0].message).toBe('Es fehlen Tags. Eine Spoilerwarnung ist nicht vorhanden. ');
  // Going on stores nothing yet: the choice lives in the mirror, from where the second page shows
  // it as pressed.
  expect(read('')).not.toHaveProperty('meta');

  const second = await open();
  // Falls back to the attribute where the DOM does not know `ariaPressed`.
  expect(second.all('.choice')[0].ariaPressed ?? second.all('.choice')[0].getAttribute('aria-pressed')).toBe('true');
  // Takes the world out again, so the dismissed question is followed by three empty lists being
  // stored.
  await second.tap('The Lake');
  await second.leave();
  await expect.poll(() => read('')).toHaveProperty('meta', { cos: [], tgs: [], spo: [] });
});

it('leaves the choice to admins', async () => {
  const { open, put, read, backend, projectId, uid, project } = await aPage();
  // Makes the user a co-author first and then takes the admin entry away.
  await put(`collabs/${uid}`, { id: uid });
  await backend.data.write({ type: 'delete', path: projectPlace(projectId, 'admins', uid) });
  const ask = TestBed.inject(Ask);
  const [tell, choose] = [vi.spyOn(ask, 'tell').mockResolvedValue(), vi.spyOn(ask, 'choose')];
  const screen = await open();
  // The role has to have arrived before the tap, or the page would still take the user for an
  // admin.
  await expect.poll(() => project.projects[projectId].role).toBe('collab');
  await screen.tap('The Lake');
  expect(tell).toHaveBeenCalledWith(WORDS.rights);
  await screen.leave();
  await backend.quiet();
  expect(choose).not.toHaveBeenCalled();
  expect(read('')).not.toHaveProperty('meta');
});

it('finds spoilers by their titles', () => {
  const groups = spoilerGroups(SERIES, DISCOVERIES);
  expect(groups[0].items.map(({ place }) => place)).toEqual(['S1E3', '']);
  const found = (term: string) => findSpoilers(groups, term).flatMap(({ items }) => items.map(({ id }) => id));
  // An empty term finds everything, and case does not matter. Only titles count: "FOG" misses
  // "Nights", whose description is "Fog", and "lamp" finds nothing, as it stands in a description.
  expect(['', 'FOG', 'i', 'lamp'].map(found)).toEqual([['fog', 'rain', 'nights'], ['fog'], ['rain', 'nights'], []]);
  expect(findSpoilers(spoilerGroups([], {}), '')).toEqual([]);
});
