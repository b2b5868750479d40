/** Links of a team, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { FirerrService } from '../../../engine/firerr';
import { MetaService } from '../../../engine/meta';
import { Ask } from '../../../kit/ask';
import { DocumentError, Documents, LateWrite } from '../../../platform/documents';
import { IabService } from '../../../shell/iab';
import { openScreen } from '../../../testing/screen';
import { aStudioAt } from '../../testing/a-studio-at';
import { DraftingPage } from './drafting-page';

// Fills in `scrollTo` where the DOM of the test lacks it; an existing one is kept.
Element.prototype.scrollTo ??= () => {};

it('shares links, keeps those that could not be stored for the next try, and opens them outside', async () => {
  const { project, projectId, uid } = await aStudioAt();
  vi.spyOn(TestBed.inject(MetaService), 'getTools').mockResolvedValue([{ t: 'Board', l: 'https://board.example' }]);
  const open = vi.spyOn(TestBed.inject(IabService), 'create').mockImplementation(() => {});
  const fields = vi.spyOn(TestBed.inject(Ask), 'askFields');
  const screen = await openScreen(DraftingPage);
  const links = () => screen.all('app-sliding-row app-link-row');
  // The row for a new link appears only once the links are there, hence the wait. The answer has
  // to be queued before the tap, as the tap opens the dialog.
  const create = async (title: string, link: string) => {
    await expect.poll(() => screen.text()).toContain('Link eingeben');
    fields.mockResolvedValueOnce({ title, link });
    await screen.tap('Link eingeben');
  };
  // Without a title nothing is stored, but the address is remembered.
  await create('', 'example.com:80/a');
  await create('Map', 'example.com:80/a');
  // The second argument holds the fields as the dialog opened with them, so this shows what the
  // try before had left.
  expect(fields.mock.lastCall![1]).toMatchObject({ title: { value: '' }, link: { value: 'example.com:80/a' } });
  await expect.poll(() => links().length).toBe(1);
  expect(project.projects[projectId].draftings).toMatchObject([{ t: 'Map', l: 'example.com:80/a', uid }]);

  // The failure below is provoked, so its report is replaced by one that does nothing.
  vi.spyOn(TestBed.inject(FirerrService), 'error').mockReturnValue();
  // Only the first `add` fails; the next one reaches the real method again. So two tries with
  // "Lost" give one more row, and the second dialog opens with "Lost" filled in.
  vi.spyOn(TestBed.inject(Documents), 'add').mockRejectedValueOnce(new DocumentError('unavailable'));
  await create('Lost', 'https://lost.example');
  await create('Lost', 'https://lost.example');
  expect(fields.mock.lastCall![1]).toMatchObject({ title: { value: 'Lost' } });
  await expect.poll(() => links().length).toBe(2);
  // What is only on its way must not be added once more.
  vi.spyOn(TestBed.inject(Documents), 'add').mockRejectedValueOnce(new LateWrite());
  await create('Late', 'https://late.example');
  // After a `LateWrite` the dialog opens empty: the link counts as sent.
  await create('', '');
  expect(fields.mock.lastCall![1]).toMatchObject({ title: { value: '' }, link: { value: '' } });

  // Clicks the rows of the team and of the tools alike, three in all. "Late" is not among them, as
  // its `add` was replaced.
  for (const row of screen.all('app-link-row button')) row.click();
  const opened = open.mock.calls.map(([address]) => address).sort();
  // `example.com:80/a` got a scheme despite its colon; the two others had one and are unchanged.
  expect(opened).toEqual(['https://board.example', 'https://example.com:80/a', 'https://lost.example']);

  // Deletes one of the two shared links; the tool has no such button.
  await screen.tap('Löschen');
  await expect.poll(() => links().length).toBe(1);
});
