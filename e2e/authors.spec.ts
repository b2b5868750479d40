/** Three authors write a story and publish it in English: readers get what was written, and whoever goes takes it off their page. */
import { authorPlace, exportOf, projectPlace, publicInfoOf } from '../src/studio/places.ts';
import type { StudioItem, StudioScene } from '../src/studio/records.ts';
import { ask, choose, say, set, write } from '../src/studio/testing/write-items.ts';
import type { State } from '../src/testing/states/index.ts';
import { expect, test } from './app.ts';
import { runFast } from './fast-clock.ts';

const STORY = 'The Key Below';
/**
 * The order of the keys is the order of the story, as each scene's follower is taken from it
 * below. "hall" is empty on purpose, for the warning before publishing, and "entry" begins with a
 * line marked as the contest's.
 */
const SCENES: Readonly<Record<string, readonly StudioItem[]>> = {
  door: write(
    say('mara', 'There is a key under the mat.'),
    choose(['I take it.', 'I take it.', set('took_key')], ['I leave it.', 'I leave it.']),
    ask('took_key', [set('inside'), say('mara', 'You are inside.')], [say('mara', 'Then it stays shut.')]),
    ask('inside', [say('mara', 'It is warm in here.')], [say('mara', 'It is cold out here.')]),
  ),
  hall: [],
  stairs: write(say('mara', 'The stairs go down.')),
  cellar: write(say('mara', 'Somebody has lit a lamp.')),
  entry: write(
    say('mara', 'This line comes with the contest.', undefined, { pres: true }),
    say('mara', 'This one is ours.'),
  ),
  end: write(say('mara', 'Put the key back.')),
};

/**
 * The name goes to two places, the author's own record and the public one. `uidOf` later finds the
 * author by the first.
 */
const author = (n: string): State => ({
  email: `${n.toLowerCase()}@example.com`,
  variables: { stt_lang: 'EN', stt_darkmode: 'never' },
  documents: uid => ({
    [authorPlace(uid).join('/')]: { n },
    [publicInfoOf(uid).join('/')]: { id: uid, n },
  }),
});

test('three authors publish what they have written, and go their ways', async ({ newPhone, backend }) => {
  // Triples the time limit, as four phones take part in one journey.
  test.slow();
  const [wren, june, cal] = [
    await newPhone(author('Wren')),
    await newPhone(author('June')),
    await newPhone(author('Cal')),
  ];
  const reader = await newPhone({ variables: { stt_lang: 'EN' } });
  const put = (path: readonly string[], data: object) => backend.data.write({ type: 'set', path: [...path], data });
  // The first three parts of an author's path are the collection of all authors. The ids are
  // needed because the phones are opened by name and address only.
  const uidOf = (name: string) =>
    backend.data
      .list(authorPlace('', '').slice(0, 3))
      .then(found => found.findLast(({ data }) => data['n'] === name)!.id);

  await wren.goto('/quest_projects');
  await wren.getByRole('button', { name: 'Neues Projekt' }).tap();
  await expect(wren).toHaveURL(/quest_project\?projectId=/);
  const project = new URL(wren.url()).searchParams.get('projectId')!;
  const [juneId, calId] = await Promise.all(['June', 'Cal'].map(uidOf));
  // Both are listed as collaborators, but only June has the project among her own. Cal holds just
  // an invitation, so that he can decline it later while she leaves.
  for (const id of [juneId, calId]) await put(projectPlace(project, 'collabs', id), { id });
  await put(authorPlace(juneId, 'projects', project), { id: project });
  await put(authorPlace(calId, 'invites', project), { id: project });

  await put(projectPlace(project, 'contacts', 'mara'), { id: 'mara', n: 'Mara', im: '_cugc_cont31.jpg' });
  await put(projectPlace(project, 'contacts', 'user'), { id: 'user', n: 'You', im: 'user.jpg' });
  const ids = Object.keys(SCENES);
  // The first scene, at place 0, is marked as the start and leads to "hall"; the last finds no
  // follower and gets 'end'. Only "entry" is tied to the contest, through `pre`.
  for (const [place, id] of ids.entries()) {
    const begunFor = id === 'entry' ? { pre: 'waving' } : {};
    const scene: Omit<StudioScene, 'id'> = {
      t: id,
      n: ids[place + 1] ?? 'end',
      s: !place,
      sce: true,
      c: 'mara',
      ...begunFor,
    };
    await put(projectPlace(project, 'scenes', id), scene);
    for (const item of SCENES[id]) await put(projectPlace(project, 'scenes', id, 'items', item.i), item);
  }

  // June writes along, and the contest's own line stays as it is.
  await june.goto(`/quest_editor?projectId=${project}&sceneId=entry`);
  await june.getByRole('textbox', { name: 'Write a message...' }).fill('June was here.');
  await june.getByRole('button', { name: 'Send', exact: true }).tap();
  await expect(june.locator('.bubble', { hasText: 'June was here.' })).toBeVisible();
  // The line of the authors' own offers options while the contest's does not. The visible one is
  // checked first, because `toBeHidden` also holds for a list that has not been drawn yet.
  await expect(june.getByRole('button', { name: 'Options: This one is ours.' })).toBeVisible();
  await expect(june.getByRole('button', { name: 'Options: This line comes' })).toBeHidden();

  await wren.getByRole('textbox', { name: 'Titel' }).fill(STORY);
  await wren.getByRole('textbox', { name: 'Titel' }).blur();
  const alert = wren.locator('ion-alert');
  await wren.getByRole('button', { name: 'Veröffentlichen Das Popcorn' }).tap();
  // The empty scene is named before anything is published, and Wren goes on all the same.
  await expect(alert).toContainText('„hall“');
  await alert.getByRole('button', { name: 'Fortfahren' }).tap();
  await expect(alert.filter({ hasText: 'Export als' })).toBeVisible();
  // Picked by its text, since the first alert may still be in the document while this one opens.
  await alert.filter({ hasText: 'Export als' }).getByRole('button', { name: 'Fortfahren' }).tap();
  await expect(wren.getByText('Glückwunsch!')).toBeVisible();
  await alert.getByRole('button', { name: 'Schließen' }).tap();

  await reader.goto(`/applets/ugc/${project}`);
  await expect(reader.getByRole('definition').getByText('EN', { exact: true })).toBeVisible();
  await reader.getByRole('button', { name: 'Start story' }).tap();
  await expect(reader).toHaveURL(/\/applets\/feed\//);
  await runFast(reader);
  await reader.reload();
  await reader.getByRole('button', { name: /There is a key/ }).tap();
  // Leaving the key sets nothing, so the test for took_key takes its second arm and `inside` stays
  // unset. The next test therefore gives the cold line, which shows that the variables work in the
  // published story, too.
  await reader.locator('app-decision-options').getByRole('button', { name: 'I leave it.' }).tap();
  const chat = reader.locator('app-chat');
  await expect(chat.locator('.bubble', { hasText: 'It is cold out here.' })).toBeVisible();
  await expect(chat.locator('.bubble', { hasText: 'It is warm in here.' })).toBeHidden();

  const shown = (id: string) => backend.data.get(exportOf(id, project));
  // Both have the story on their page before they go; `expect.anything()` does not accept null.
  // Without this, the later checks for null could hold from the start.
  expect([await shown(juneId), await shown(calId)]).toEqual([expect.anything(), expect.anything()]);
  await cal.goto('/quest_projects');
  await cal.getByRole('button', { name: /Einladung annehmen/ }).tap();
  await cal.getByRole('button', { name: 'Ablehnen' }).tap();
  // The tap returns before the backend has taken the story off, so the answer is polled.
  await expect.poll(() => shown(calId)).toBeNull();
  await june.goto(`/quest_project?projectId=${project}`);
  await june.getByRole('button', { name: 'Aus Projekt zurückziehen' }).tap();
  await june.getByRole('button', { name: 'Ja, Projekt verlassen' }).tap();
  await expect.poll(() => shown(juneId)).toBeNull();

  await wren.getByRole('button', { name: 'Zurückziehen Du kannst' }).tap();
  await expect(wren.getByText('Die Story wird momentan nicht im Katalog angezeigt.')).toBeVisible();
  // Where the clock runs fast, a busy machine's answers would come too late.
  const later = await reader.context().newPage();
  await later.goto(`/applets/feed/${project}`);
  await expect(later.getByText('Currently offline')).toBeVisible();
});
