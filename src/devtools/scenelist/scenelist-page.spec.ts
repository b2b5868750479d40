/** The scenes of a feed, also where only a part of them can be read. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { DocumentError, Documents } from '../../platform/documents';
import { goTo } from '../../testing/address';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { SceneListPage } from './scenelist-page';

// Opens the list for the feed kst over a backend in memory that holds one released beat, while
// listing the drafts is rejected. The notice must name the folder that failed, and the row of the
// other folder must still appear.
it('names what cannot be read, and shows the rest', async () => {
  const backend = testBackend({
    documents: { 'feed/kst/beats/public/EN/1': { i: '1', scn: 'kst_lamp', t: 'The lamp' } },
  });
  TestBed.configureTestingModule({ providers: backend.providers });
  await goTo({ feedId: 'kst' });
  vi.spyOn(console, 'warn').mockReturnValue();
  const documents = TestBed.inject(Documents);
  // Bound before the spy replaces it, so that the replacement can pass other paths on to the real
  // method without calling itself.
  const list = documents.list.bind(documents);
  vi.spyOn(documents, 'list').mockImplementation((path, query) =>
    path.includes('drafts') ? Promise.reject(new DocumentError('unavailable')) : list(path, query),
  );
  const screen = await openScreen(SceneListPage);
  await expect.poll(screen.text).toContain('Could not read the scenes of kst, drafts.');
  await expect.poll(screen.text).toContain('The lamp');
});
