/** What an upload of the content does to a hosted project. */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { writtenOut } from '../../../backend/content.ts';
import { findChanges, upload } from '../../../hosted/shipped-documents.ts';
import type { DocumentsByPath } from '../../testing/backend';
import { HAS_ENGINE } from '../../testing/hosted/engine';
import { hostedProject, type TestProject } from '../../testing/hosted/project';

/**
 * Made anew before each test; `read`, `write` and `ship` use whichever is current.
 */
let project: TestProject;

const read = (path: string) => project.data.get(path.split('/'));
const write = (path: string, data: object) => project.data.write({ type: 'set', path: path.split('/'), data });

/** Answers how many documents had changed. */
async function ship(documents: DocumentsByPath): Promise<number> {
  // All changes are found before the first is uploaded. Deletions count among them, as the numbers
  // below show.
  const changes = await findChanges(project.data, new Map(writtenOut(documents)));
  await upload(project.data, changes);
  return changes.length;
}

/**
 * Three entries become 13 documents: `writtenOut` also fills in languages that are not given, such
 * as FR with the English title.
 */
const story = { 'feed/kst': { t: 'Kestrine' }, 'feed/lift': { t: 'Lift' }, 'serials/kst/langs/EN': { t: 'Kestrine' } };

describe.runIf(HAS_ENGINE)('an upload', () => {
  beforeEach(async () => {
    project = await hostedProject();
  });

  it('writes what has changed, deletes what is gone, and leaves the rest alone', async () => {
    // Never part of a shipped set until the end of this test, so an upload has no business
    // deleting it.
    await write('feed/theirs', { t: 'Written by a player' });
    expect(await ship(story)).toBe(13);
    expect(await read('serials/kst/langs/FR')).toEqual({ t: 'Kestrine' });
    expect(await ship(story)).toBe(0);

    const { 'feed/lift': _, ...rest } = story;
    // One changed title and one document that is gone make two; the languages of the serial stay
    // as they are.
    expect(await ship({ ...rest, 'feed/kst': { t: 'Kestrine 2' } })).toBe(2);
    expect(await read('feed/kst')).toEqual({ t: 'Kestrine 2' });
    expect(await read('feed/lift')).toBeNull();
    expect(await read('feed/theirs')).toEqual({ t: 'Written by a player' });

    // Shipped under the name of a player's document, and no more.
    await ship({ ...rest, 'feed/theirs': { t: 'Shipped' } });
    // Now the content no longer has the name. Were it deleted like other shipped documents, the
    // player's text would be lost.
    await ship(rest);
    expect(await read('feed/theirs')).toEqual({ t: 'Written by a player' });
  });

  it('keeps the fields that others may write, once they have written them', async () => {
    const scene = (status: string, t = 'Attic') => ({ 'hiddenObject/attic': { t, status } });
    await ship(scene('draft'));
    // Nobody else has written the status yet, so the shipped one still replaces it.
    await ship(scene('review'));
    expect(await read('hiddenObject/attic')).toEqual({ t: 'Attic', status: 'review' });
    await write('hiddenObject/attic', { t: 'Attic', status: 'ready' });
    // Two uploads in a row, as the foreign status has to outlast the first one, which itself
    // writes the document.
    for (const title of ['The attic', 'An attic']) {
      await ship(scene('draft', title));
      expect(await read('hiddenObject/attic')).toEqual({ t: title, status: 'ready' });
    }
  });

  it('brings back what is missing, and leaves what the makers have changed there', async () => {
    const contest = (t: string) => ({ 'cugc/presets/presets/lamp': { t, d: 'Write.', slcts: [] }, 'feed/kst': { t } });
    await ship(contest('Lamp'));
    await project.data.write(
      { type: 'delete', path: ['feed', 'kst'] },
      { type: 'update', path: ['cugc', 'presets', 'presets', 'lamp'], data: { slcts: [{ id: 'roof' }] } },
    );
    // Just the deleted document counts. The makers' `slcts` differ from the shipped ones, but that
    // is no reason to write.
    expect(await ship(contest('Lamp'))).toBe(1);
    expect(await read('feed/kst')).toEqual({ t: 'Lamp' });
    // A new title arrives beside the makers' entry, so the fields are merged and the document is
    // not replaced.
    await ship(contest('The lamp'));
    expect(await read('cugc/presets/presets/lamp')).toEqual({ t: 'The lamp', d: 'Write.', slcts: [{ id: 'roof' }] });
  });

  it('goes on where an upload was cut off', async () => {
    const many = Object.fromEntries(Array.from({ length: 500 }, (_, n) => [`feed/${n}`, { n }]));
    // Bound before the spy takes its place; otherwise the mock would call itself.
    const transaction = project.data.transaction.bind(project.data);
    let parts = 0;
    vi.spyOn(project.data, 'transaction').mockImplementation(async work => {
      // The third transaction fails before it does anything, while the two before it are already
      // stored.
      if (++parts === 3) throw new Error('cut off');
      return transaction(work);
    });
    await expect(ship(many)).rejects.toThrow('cut off');
    vi.restoreAllMocks();
    // 400 of the 500 documents got through before the cut, so 100 are left. A second upload that
    // began from nothing would count 500.
    expect(await ship(many)).toBe(100);
    expect(await ship(many)).toBe(0);
    expect(await read('feed/499')).toEqual({ n: 499 });
  });

  it('names a document that is too large, and uploads nothing', async () => {
    // Short as a text, and eight bytes for each number in the database.
    const large = { 'feed/large': { numbers: Array.from({ length: 140_000 }, () => 1) } };
    // 140,000 numbers of eight bytes make 1,120,000, above the 1,048,576 of a MiB, though as JSON
    // they take about 280,000 characters.
    await expect(ship({ ...story, ...large })).rejects.toThrow('"feed/large" is larger than 1 MiB');
    // The story was in the same upload, so its absence shows that sizes are checked before the
    // first write.
    expect(await read('feed/kst')).toBeNull();
  });
});
