/*
 * Tests the storyboard's tools at three depths: conditions, dialogs and reports as plain functions
 * on small records, the feed and maintenance services against a test backend, and one run through
 * the whole scenes page. The first kind builds its records by hand, while the others start from
 * aDesk, which stores one project with two contacts and a scene and waits until it has been
 * synced. There, confirmations are answered with yes in advance. The service tests mostly judge by
 * what the backend holds afterwards, not only by what a call returns.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../../kit/ask';
import { roles } from '../../../../backend/makers/roles.ts';
import { goTo } from '../../../testing/address';
import { openScreen } from '../../../testing/screen';
import type { BranchMarker, StoryboardNode, StudioScene } from '../../records';
import { aStudio } from '../../testing/a-studio';
import { choose, say, set, write } from '../../testing/write-items';
import { ScenesPage } from '../scenes-page';
import { assignConditions, FeedBeats } from './feed-beats';
import { Maintenance } from './maintenance';
import { dialogOf, reportOf } from './reports';

/**
 * The title equals the id unless more brings another one; more is spread last and wins over every
 * default.
 */
const scene = (id: string, n: string, more: Partial<StudioScene> = {}): StudioScene => ({
  id,
  t: id,
  n,
  s: false,
  sce: true,
  que: false,
  ...more,
});
/**
 * A two-sided branch on the variable k, where chs holds the id of the true option.
 */
const marker = (id: string, k: string, isTrue: string, isFalse: string): BranchMarker => ({
  id,
  k,
  s: false,
  que: true,
  chs: '1000',
  o: [
    { i: '1000', v: 'true', n: isTrue },
    { i: '2000', v: 'false', n: isFalse },
  ],
});

it('asks each marker on the way back which side leads to a scene', () => {
  // The ways are a to m, from m to b if told is true and else to c, from c to n, from n to d if
  // kept is true and else to b, and from b to d.
  const nodes: StoryboardNode[] = [
    scene('a', 'm'),
    marker('m', 'told', 'b', 'c'),
    scene('b', 'd'),
    scene('c', 'n'),
    marker('n', 'kept', 'd', 'b'),
    scene('d', 'end'),
  ];
  const of = (id: string) =>
    assignConditions(
      nodes.find(node => node.id === id)!,
      nodes,
    );
  // Only the false side of m reaches c, so one condition is enough.
  expect(of('c')).toEqual([{ k: 'told', v: false }]);
  // Both sides of "told" lead here.
  expect(of('b')).toEqual([{ k: 'kept', v: false }]);
});

it('prints what a scene says, and lists what it needs', () => {
  const items = write(
    say('mara', 'Hello', 'Hallo', { pau: true, minu: 5 }),
    choose(['Go', 'Geh', set('ach_gone')], ['Stay', 'SONG: low||Low||Water']),
  );
  const names = new Map([
    ['mara', 'Mara'],
    ['user', 'Du'],
  ]);
  // The first answer "Geh" leads on to the setting. "Du" prints as PLAYER, and the setting has no
  // named speaker, so its line starts with the colon.
  expect(dialogOf(items, names)).toBe('Mara: Hallo\nPLAYER: Geh\n: ach_gone\n');
  const report = reportOf([{ scene: scene('Shore', 'end', { mu: { i: 'low', t: 'Low' } }), items }]);
  // The message, the choice and the setting make 3; the two answers don't count. The song is found
  // although it stands in the second answer.
  for (const line of ['ach_gone => true => Shore', '5 minutes => Shore', 'UNIQUE SONGS: low, ', ' ===> 3 messages']) {
    expect(report).toContain(line);
  }
});

/**
 * The role and the records are written before the syncs start, so the first data to arrive is
 * already complete.
 */
async function aDesk(items = write(say('mara', 'Hello', 'Hallo'), choose(['Go', 'Geh']))) {
  const studio = await aStudio();
  const { project, projectId, put, putScene, backend, uid } = studio;
  await roles({ words: [uid, 'maker'], data: backend.data, address: '' });
  await put('contacts/mara', { n: 'Mara', im: 'mara.jpg' });
  await put('contacts/user', { n: 'Du' });
  await putScene('shore', { t: '#1200 Shore', c: 'mara', s: true, ready: true }, items);
  project.syncProject(projectId);
  project.syncContacts(projectId);
  project.syncScenes(projectId);
  project.syncAuthors(projectId);
  // The sync calls only begin the work; without this wait the scenes read below might not be there
  // yet.
  await expect.poll(() => project.projects[projectId].has('contacts', 'scenes', 'authors')).toBe(true);
  const ask = TestBed.inject(Ask);
  vi.spyOn(ask, 'tell').mockResolvedValue();
  vi.spyOn(ask, 'confirm').mockResolvedValue(true);
  const [shore] = project.projects[projectId].scenes as StudioScene[];
  return { ...studio, shore };
}

it('brings a scene into the feed once, and updates its beat from then on', async () => {
  const { shore, backend, projectId, project } = await aDesk();
  const beats = TestBed.inject(FeedBeats);
  expect(await beats.exportToFeed(projectId, 'shb2', shore, 'EN')).toBe(true);
  const id = `${projectId}_shore`;
  const draft = () => backend.read(`feed/shb2/beats/drafts/EN/${id}`);
  expect(draft()).toMatchObject({ prog: 1200, nr: 12, txt: 'Hallo ', msgs: 1, scn: id, cid: 'mara', hck: false });
  expect(backend.read(`cugc/echoes/echoes/${projectId}/echoes/${id}`)).toMatchObject({ info: { by: 'Brightloom' } });
  expect(await beats.exportToFeed(projectId, 'shb2', { ...shore, t: 'Shore' }, 'EN')).toBe(true);
  // The changed title has no number, and the same draft now shows prog 1300 while nr stays 12.
  expect(draft()).toMatchObject({ t: 'Shore', prog: 1300, nr: 12 });
  // Both ends belong to the range, so 1200 to 1200 still finds the stored scene, whose title kept
  // its number; only a copy was renamed.
  const found = await beats.exportScenes(projectId, project.projects[projectId].scenes, { lower: 1200, upper: 1200 });
  expect(found).toEqual({ shore: true });
});

it('knows a scene that was uploaded a moment ago, also where it does not look for it', async () => {
  const { projectId } = await aDesk();
  await goTo({ projectId });
  const screen = await openScreen(ScenesPage);
  const marks = () => screen.all('.pub').map(mark => mark.getAttribute('aria-label'));
  await screen.tap('#1200 Shore');
  await screen.tap('Upload');
  // The upload alone draws no mark. It appears once Export Scenes has reported which scenes the
  // feed has.
  expect(marks()).toEqual([]);
  await screen.tap('Fertig');
  await screen.tap('Export Scenes');
  expect(marks()).toEqual(['Im Feed']);
});

it('brings back the last copy of a scene, and never loses one that has none', async () => {
  const { shore, backend, projectId, read } = await aDesk();
  const maintenance = TestBed.inject(Maintenance);
  // The copy shares 1001 with the scene and adds 7, but lacks 1002. Restoring must therefore
  // overwrite the first, bring back the second and remove the third.
  await backend.write(`trove/scenes/${projectId}/shore`, {
    items: [
      { i: '1001', m: 'Old' },
      { i: '7', m: 'Gone' },
    ],
  });
  await maintenance.restoreDefunctScene(projectId, shore);
  expect([read('scenes/shore/items/1001')?.['m'], read('scenes/shore/items/7')?.['m']]).toEqual(['Old', 'Gone']);
  expect(read('scenes/shore/items/1002')).toBeNull();
  // A copy without items counts as none, so the scene has to keep what it holds.
  await backend.write(`trove/scenes/${projectId}/shore`, { items: [] });
  await maintenance.restoreDefunctScene(projectId, shore);
  expect(read('scenes/shore/items/1001')).not.toBeNull();
});
