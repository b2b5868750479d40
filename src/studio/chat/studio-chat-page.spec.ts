/** The team's chat and the comments on a line, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { expect, it, vi } from 'vitest';
import { IabService } from '../../shell/iab';
import { DocumentError, Documents } from '../../platform/documents';
import { openScreen } from '../../testing/screen';
import { projectPlace } from '../places';
import { say, write } from '../testing/write-items';
import { aStudio } from '../testing/a-studio';
import { StudioChatPage } from './studio-chat-page';

// The page watches its footer's height with one of these. This one never calls back, so footerPx
// stays 0 in all these tests.
vi.stubGlobal(
  'ResizeObserver',
  class {
    observe() {}
    disconnect() {}
  },
);

// Assigned only where the DOM has no scrollTo of its own.
Element.prototype.scrollTo ??= () => {};

/**
 * TestBed takes no more providers once something has been injected from it, so the router is
 * provided before the studio is made.
 */
function aDesk() {
  TestBed.configureTestingModule({ providers: [provideRouter([])] });
  return aStudio();
}

it('sends, groups by author and deletes', async () => {
  const studio = await aDesk();
  await studio.put('collabs/june', { id: 'june' });
  await studio.backend.write('cugc/authors/authors/june/public/info', { n: 'June' });
  // Both lines bear the same uid and follow each other by their at, so the second one goes on from
  // the first and gets an empty name: two lines, one heading.
  await studio.put('chat/a', { t: 'Hm', uid: 'june', at: 1 });
  await studio.put('chat/b', { t: 'www.lark.example', uid: 'june', at: 2 });
  const screen = await openScreen(StudioChatPage, { projectId: studio.projectId, asModal: true });
  await expect.poll(() => screen.all('.said').length).toBe(2);
  expect(screen.all('h2').map(name => name.textContent)).toEqual(['June']);
  // Neither line is the signed-in author's own, so nothing can be deleted yet. The one button that
  // is tapped further down must therefore belong to the line sent here.
  expect(screen.text()).not.toContain('Löschen');

  // The mock keeps the link from really opening; only the address handed over matters.
  const opened = vi.spyOn(TestBed.inject(IabService), 'create').mockImplementation(() => {});
  await screen.tap('www.lark.example');
  expect(opened).toHaveBeenCalledWith('https://www.lark.example');

  await screen.enter('Nachricht schreiben...', 'Ja');
  await screen.tap('Senden');
  await expect.poll(() => screen.all('.said').length).toBe(3);
  await screen.tap('Löschen');
  await expect.poll(() => screen.all('.said').length).toBe(2);
});

it('gives back what could not be sent, in front of what was typed meanwhile', async () => {
  const studio = await aDesk();
  const screen = await openScreen(StudioChatPage, { projectId: studio.projectId, asModal: true });
  const documents = TestBed.inject(Documents);
  // A promise that the test settles by hand keeps the first send under way while more is typed.
  // Only one transaction is caught; a later one would reach the backend.
  const lost = Promise.withResolvers<never>();
  vi.spyOn(documents, 'transaction').mockReturnValueOnce(lost.promise);
  await screen.enter('Nachricht schreiben...', 'Ja');
  await screen.tap('Senden');
  const field = screen.all<HTMLTextAreaElement>('textarea')[0];
  // The field is emptied as soon as the line is on its way, before its fate is known.
  expect(field.value).toBe('');
  await screen.enter('Nachricht schreiben...', 'Nein');
  lost.reject(new DocumentError('unavailable'));
  // The failed line goes in front, with a line break between, so neither text overwrites the
  // other.
  await expect.poll(() => field.value).toBe('Ja\nNein');
});

it('gives back what could not be sent to whoever opens the chat again, with what they were about to say', async () => {
  const studio = await aDesk();
  // Both openings have the same project and thus the same place, which is the key under which
  // UnsentLines keeps a text beyond the life of a page.
  const open = () => openScreen(StudioChatPage, { projectId: studio.projectId, asModal: true });
  const first = await open();
  const lost = Promise.withResolvers<never>();
  vi.spyOn(TestBed.inject(Documents), 'transaction').mockReturnValueOnce(lost.promise);
  await first.enter('Nachricht schreiben...', 'Ja');
  await first.tap('Senden');
  await first.enter('Nachricht schreiben...', 'Nei');
  // The page goes before the send fails, so the line can't come back through that page's own
  // field.
  await first.leave();
  lost.reject(new DocumentError('unavailable'));
  const screen = await open();
  const [field] = screen.all<HTMLTextAreaElement>('textarea');
  expect(field.value).toBe('Ja\nNei');
  await screen.enter('Nachricht schreiben...', 'Ja\nNein');
  await screen.tap('Senden');
  // What stood in the field as two lines is stored as two messages, in the order in which they
  // were written.
  await expect.poll(() => screen.all('.said').map(said => said.textContent)).toEqual(['Ja', 'Nein']);
  expect(field.value).toBe('');
});

it.each([
  ['once the chat shows it', 0],
  ['with the next try, where newer lines hide it', 30],
])('sends once what has arrived unheard: it leaves the field %s', async (_, newer) => {
  const studio = await aDesk();
  // Dated 1e6 ms ahead, about 17 minutes, these lines stay newer than the one that is sent below.
  // With 0 of them the chat starts empty.
  for (let n = 0; n < newer; n++) await studio.put(`chat/${n}`, { t: 'Hm', uid: 'june', at: Date.now() + 1e6 });
  const screen = await openScreen(StudioChatPage, { projectId: studio.projectId, asModal: true });
  const documents = TestBed.inject(Documents);
  // Fetched before the spy takes the method's place, and bound because it is called without its
  // object.
  const transaction = documents.transaction.bind(documents);
  // The first try does write its line and fails only afterwards, as when the answer gets lost on
  // the way back. A second try goes through unchanged.
  vi.spyOn(documents, 'transaction').mockImplementationOnce(async work => {
    await transaction(work);
    throw new DocumentError('unavailable');
  });
  await screen.enter('Nachricht schreiben...', 'Ja');
  await screen.tap('Senden');
  const [field] = screen.all<HTMLTextAreaElement>('textarea');
  // With no newer lines the chat shows the stored one, and the page forgets the unsent text by its
  // id. With 30 the id is not among those shown, so the text stays; the second send finds the
  // document already there and leaves it as it is.
  if (newer) {
    expect(field.value).toBe('Ja');
    await screen.tap('Senden');
  }
  await expect.poll(() => field.value).toBe('');
  // Asks the store and not the screen, where newer lines may hide the message. A second copy under
  // another id would be counted here.
  const stored = await studio.backend.data.list(projectPlace(studio.projectId, 'chat'));
  expect(stored.filter(({ data }) => data['t'] === 'Ja')).toHaveLength(1);
});

it('marks a line that has comments, and changes its text', async () => {
  const studio = await aDesk();
  const [item] = write(say('mara', 'Hm'));
  await studio.putScene('shore', { s: true }, [item]);
  // Answers true, as if the changed line had been stored.
  const pushStep = vi.fn(() => Promise.resolve(true));
  const inputs = { projectId: studio.projectId, sceneId: 'shore', item, asModal: true, mode: 'comment', pushStep };
  const screen = await openScreen(StudioChatPage, inputs);
  await expect.poll(() => screen.text()).toContain('Gib einen Kommentar zu dieser Nachricht ab:');
  await screen.enter('Nachricht schreiben...', 'Kürzer?');
  await screen.tap('Senden');
  await expect.poll(() => screen.all('.said').map(said => said.textContent)).toEqual(['Kürzer?']);
  // The comment and the mark on its line are written in one transaction; the line's own text must
  // come out untouched.
  expect(studio.read(`scenes/shore/items/${item.i}`)).toMatchObject({ com: true, m: 'Hm' });

  // In comment mode the first text area holds the line itself, and the one for a new comment comes
  // after it.
  const [text] = screen.all<HTMLTextAreaElement>('textarea');
  text.dispatchEvent(new Event('blur'));
  // Leaving the field with its text unchanged must write nothing.
  expect(pushStep).not.toHaveBeenCalled();
  await screen.enter('Nachricht eingeben...', 'Hm.');
  text.dispatchEvent(new Event('blur'));
  // The second argument is the text that was read before the change, by which pushStep can tell
  // whether the line still stands as its author saw it.
  expect(pushStep).toHaveBeenCalledWith({ ...item, m: 'Hm.' }, 'Hm');
});
