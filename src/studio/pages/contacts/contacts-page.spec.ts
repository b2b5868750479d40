/*
 * Runs the cast page in a test studio and checks who is ticked and what is stored. The first two
 * tests answer for the character form with prepared values. Those under `describe` open the real
 * form through `fill`, while writes fail or arrive late, and check that typed words come back in a
 * later form. `aCast` has to run first in each of them, since it stores Mara, opens the page and
 * wraps the ways of writing.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Sheets } from '../../../kit/open-sheet';
import { DocumentError, Documents, LateWrite, type DocumentPath } from '../../../platform/documents';
import { openScreen, type OpenScreen } from '../../../testing/screen';
import type { StudioContact } from '../../records';
import { aStudioAt } from '../../testing/a-studio-at';
import { PageOrSheet } from '../page-or-sheet';
import { ContactsPage } from './contacts-page';

it('lets whoever is made for a scene speak there, and the player with the first of them', async () => {
  const { backend } = await aStudioAt();
  const screen = await openScreen(ContactsPage, { sceneId: 'shore', sceneMode: true, noOwnContacts: true });
  const chosen = () => screen.all('[aria-checked=true]').map(box => box.getAttribute('aria-label'));
  // Mara is made in an empty cast, so `store` adds the player and answers two ids, both of which
  // get ticked. When Toby follows, the cast is no longer empty and he alone is added.
  for (const [n, expected] of [
    ['Mara', ['Mara', 'You']],
    ['Toby', ['Mara', 'You', 'Toby']],
  ] as const) {
    // The answer has no id, as for any new character; `edit` supplies the one it had begun.
    vi.spyOn(TestBed.inject(Sheets), 'open').mockResolvedValue({ n, im: 'thea.jpg' });
    await screen.tap('Eigenen Charakter erstellen Erstelle eine neue Figur nach deinen Vorstellungen');
    await backend.quiet();
    await expect.poll(() => chosen().sort()).toEqual([...expected].sort());
  }
});

it('leaves alone what a co-author writes while only a face is chosen', async () => {
  const { put, read, backend } = await aStudioAt();
  const mara = { n: 'Mara', im: 'thea.jpg', d: 'Keeps the lamp.', c_c: 'Calm' };
  await put('contacts/mara', mara);
  const screen = await openScreen(ContactsPage);
  const theirs = { ...mara, n: 'Mara Quill', d: 'Keeps the light.', c_c: 'Restless' };
  // The co-author's write lands while the form is open, and the form then answers with the old
  // name and texts beside a new face. `store` compares with what was shown, not with what is there
  // now: 'Mara' equals 'Mara' and is left out, `im` differs and is written. Comparing with the
  // current document would undo 'Mara Quill'.
  vi.spyOn(TestBed.inject(Sheets), 'open').mockImplementation(async (_, { inputs }) => {
    await put('contacts/mara', theirs);
    return { ...(inputs!['contact'] as StudioContact), im: 'fog.jpg' };
  });
  await screen.tap('Mara Keeps the lamp.');
  await backend.quiet();
  expect(read('contacts/mara')).toEqual({ ...theirs, im: 'fog.jpg' });
});

describe('what could not be stored', () => {
  const CREATE = 'Eigenen Charakter erstellen Erstelle eine neue Figur nach deinen Vorstellungen';
  const ABOUT = 'Beschreibung eingeben...';

  type Form = OpenScreen<unknown>;
  let isOffline = false;

  // Resets `isOffline`, as the variable is shared by all tests of this block.
  async function aCast(mara: object) {
    isOffline = false;
    const studio = await aStudioAt();
    await studio.put('contacts/mara', mara);
    const screen = await openScreen(ContactsPage);
    const documents = TestBed.inject(Documents);
    // Each wrapper looks at `isOffline` when it is called, so a test can go offline and back
    // without new spies. The originals are bound first, because they are called detached from
    // `documents`.
    for (const way of ['batch', 'transaction'] as const) {
      const write = documents[way].bind(documents) as (work: never) => Promise<never>;
      vi.spyOn(documents, way).mockImplementation(async (work: unknown) => {
        if (isOffline) throw new DocumentError('unavailable');
        return write(work as never);
      });
    }
    return {
      ...studio,
      /** The form opens for real, as often as there is something to do, and is closed with its cross. */
      async fill(opener: string, ...works: ((form: Form) => unknown)[]) {
        // Spying again on the same method gives the same spy, so the reset is needed: otherwise
        // the openings of an earlier `fill` would be counted below.
        const open = vi.spyOn(TestBed.inject(Sheets), 'open').mockReset();
        for (const work of works) {
          // One implementation is queued per work, so a form that opens a second time gets the
          // second work.
          open.mockImplementationOnce(async (page, { inputs }) => {
            // Whatever the form passes to `close` becomes the answer of `open`. The spy sits on
            // the prototype because the form does not exist yet, and it is set anew for each
            // opening so that each resolves its own promise.
            const closed = Promise.withResolvers<never>();
            vi.spyOn(PageOrSheet.prototype, 'close').mockImplementation(edited => closed.resolve(edited as never));
            const form = await openScreen(await page(), inputs);
            // A failed expectation in the work rejects `open`, which the poll below reports as
            // 'rejected'. The answer is returned only once the form has been left, so `edit`
            // stores after that.
            await work(form);
            await form.tap('Close');
            await form.leave();
            return closed.promise;
          });
        }
        await screen.settle();
        await screen.tap(opener);
        // Passes only with exactly one fulfilled opening per work. With two works, a form that
        // does not open again leaves the list one short.
        await expect.poll(() => open.mock.settledResults.map(({ type }) => type)).toEqual(works.map(() => 'fulfilled'));
        await studio.backend.quiet();
      },
    };
  }

  const fieldOf = (form: Form, name: string) =>
    form.all<HTMLTextAreaElement>('input, textarea').find(({ placeholder }) => placeholder === name)!;

  it('stands in the form again: the fields that were changed, beside what others have written there since', async () => {
    const mara = { n: 'Mara', im: 'thea.jpg', d: 'Keeps the lamp.' };
    const { fill, put, read } = await aCast(mara);
    isOffline = true;
    await fill('Mara Keeps the lamp.', form => form.enter(ABOUT, 'Keeps the light.'));
    // Another field changes meanwhile: the list shows Quill, while the unsent description must
    // still stand in the form.
    await put('contacts/mara', { ...mara, n: 'Quill' });
    await fill('Quill Keeps the lamp.', form => expect(fieldOf(form, ABOUT).value).toBe('Keeps the light.'));
    isOffline = false;
    await put('contacts/mara', { ...mara, d: 'Keeps a dog.' });
    // Both sides have now changed the description since it was read, so the form has to show the
    // co-author's text too. Closing it without typing must not overwrite that text, as the next
    // line checks.
    await fill('Mara Keeps a dog.', form => expect(form.text()).toContain('Keeps a dog.'));
    expect(read('contacts/mara')).toMatchObject({ n: 'Mara', d: 'Keeps a dog.' });
    await fill('Mara Keeps a dog.', form => form.enter(ABOUT, 'Keeps the light, and a dog.'));
    expect(read('contacts/mara')).toMatchObject({ n: 'Mara', d: 'Keeps the light, and a dog.' });
    await fill('Mara Keeps the light, and a dog.', form => form.enter('Name...', 'Mara Quill'));
    expect(read('contacts/mara')).toEqual({ ...mara, n: 'Mara Quill', d: 'Keeps the light, and a dog.' });
  });

  it('stands in the form at once where a co-author was quicker, beside their text', async () => {
    const mara = { n: 'Mara', im: 'thea.jpg', d: 'Keeps the lamp.' };
    const { fill, put, read } = await aCast(mara);
    // Their text arrives after ours is typed but before the form is closed. The form showed 'Keeps
    // the lamp.' and the document says 'Keeps a dog.', so `edit` finds itself overtaken and opens
    // the form again, hence the two works.
    const write = async (form: Form) => {
      await form.enter(ABOUT, 'Keeps the light.');
      await put('contacts/mara', { ...mara, d: 'Keeps a dog.' });
    };
    await fill('Mara Keeps the lamp.', write, form => {
      expect([fieldOf(form, ABOUT).value, form.text()]).toEqual([
        'Keeps the light.',
        expect.stringContaining('a dog.'),
      ]);
    });
    // Closing the second form without a further change leaves the co-author's text stored.
    expect(read('contacts/mara')).toEqual({ ...mara, d: 'Keeps a dog.' });
  });

  it('stands in the form for the next new character, who comes once', async () => {
    const { fill, project, projectId } = await aCast({ n: 'Mara' });
    const names = () => project.projects[projectId].contacts.map(({ n }) => n);
    const nameIn = (form: Form) => fieldOf(form, 'Name...').value;
    const toby = async (form: Form) => {
      await form.enter('Name...', 'Toby');
      await form.enter(ABOUT, 'Knows the way.');
    };
    isOffline = true;
    await fill(CREATE, toby);
    isOffline = false;
    // The begun id was kept, so the form opens at the same place and finds the words typed
    // offline. Closing it now stores Toby, and the next form is empty under another id. That one
    // is closed without a name and adds nobody.
    await fill(CREATE, form => expect([nameIn(form), fieldOf(form, ABOUT).value]).toEqual(['Toby', 'Knows the way.']));
    await expect.poll(names).toEqual(['Mara', 'Toby']);
    await fill(CREATE, form => expect(nameIn(form)).toBe(''));
    expect(names()).toEqual(['Mara', 'Toby']);
  });

  it('stands in the form again, one character after the other, where the game was closed in a tunnel', async () => {
    const { fill, project, projectId, backend } = await aCast({ n: 'Mara' });
    const names = () => project.projects[projectId].contacts.map(({ n }) => n).sort();
    const nameIn = (form: Form) => fieldOf(form, 'Name...').value;
    const documents = TestBed.inject(Documents);
    const unsent: DocumentPath[] = [];
    // A promise that never resolves holds `endBegun` back, so the begun ids stay on the phone even
    // though their characters show up.
    const settled = vi.spyOn(documents, 'settled').mockReturnValue(new Promise(() => {}));
    // Writes straight to the backend and then reports the write as late. As each character is in
    // the cast by then, `begun` passes over its id and adds a fresh one, which is why all three
    // forms start empty.
    const batch = vi.spyOn(documents, 'batch').mockImplementation(async writes => {
      // The phone shows them, as long as the game runs.
      for (const write of writes) {
        unsent.push(write.path);
        await backend.write(write.path.join('/'), (write as { data: object }).data);
      }
      throw new LateWrite();
    });
    const cast = ['Toby', 'Finch', 'Quill'];
    for (const n of cast) {
      await fill(CREATE, async form => {
        expect(nameIn(form)).toBe('');
        await form.enter('Name...', n);
      });
    }
    // The real methods return before the unsent characters are deleted. Three begun ids now belong
    // to nobody in the cast.
    for (const spy of [batch, settled]) spy.mockRestore();
    for (const path of unsent) await documents.delete(path);
    await expect.poll(names).toEqual(['Mara']);
    // `begun` picks the first id that is not in the cast, so the forms come back in the order they
    // were made: Toby, Finch, Quill. Closing each stores it and makes way for the next.
    for (const n of cast) await fill(CREATE, form => expect(nameIn(form)).toBe(n));
    await expect.poll(names).toEqual(['Finch', 'Mara', 'Quill', 'Toby']);
    await fill(CREATE, form => expect(nameIn(form)).toBe(''));
  });
});
