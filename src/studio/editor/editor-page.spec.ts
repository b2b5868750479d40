/** The editor as an author uses it, by finger or with a screen reader, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { DocumentError, Documents } from '../../platform/documents';
import { TextClipboard } from '../../platform/text-clipboard';
import { EventsService } from '../../platform/events';
import { openScreen } from '../../testing/screen';
import type { StudioItem } from '../records';
import { projectPlace } from '../places';
import { aStudioAt } from '../testing/a-studio-at';
import { ask, choose, say, set, write } from '../testing/write-items';
import { UnsentChanges } from '../unsent-changes';
import { EditorPage } from './editor-page';

/**
 * Opens the real editor page over a studio that each test fills with contacts, items and roles,
 * then works it through labels and buttons and reads the outcome from the page or the stored
 * documents. `open` does the usual setup; two tests go without it, because they need a scene that
 * has no main contact yet. Stored changes reach the page as news, so what depends on them is
 * polled for, while a mere change of the shown answer is checked at once. The delay below belongs
 * to the one test in which the news come late.
 */
const NEWS_MS = 100;

// Replaces the whole `CSS` global and returns ids as they are, which holds as long as the ids in
// these tests need no escaping in a selector.
vi.stubGlobal('CSS', { escape: (id: string) => id });
// Filled in only where the test's DOM has no `scrollTo`, so that scrolling does not throw there.
Element.prototype.scrollTo ??= () => {};

/**
 * Contacts and scene are stored before the page opens, and the scene already has its `c`, so the
 * page has no main contact to fill in. `address` is spread last: it can add a `presetId` or
 * replace the scene.
 */
async function open(items: readonly StudioItem[] = [], address = {}) {
  const studio = await aStudioAt({ sceneId: 'shore', ...address });
  await studio.put('contacts/mara', { n: 'Mara' });
  await studio.put('contacts/user', { n: 'Du' });
  await studio.putScene('shore', { c: 'mara' }, items);
  const screen = await openScreen(EditorPage);
  // Loading has to be over before `field` is looked up below, as that happens once; `texts` and
  // `answers` query the page anew at each call.
  await expect.poll(() => screen.text()).not.toContain('Loading');
  const texts = (selector: string) => screen.all(selector).map(({ textContent }) => textContent!.trim());
  return {
    ...studio,
    screen,
    texts,
    field: screen.all<HTMLTextAreaElement>('app-composer textarea')[0],
    /** What a screen reader says of the answers of the first fork: which there are, and which one is chosen. */
    answers: () =>
      screen
        .all('[role=group][aria-label=Decision] button')
        .map(answer => [answer.textContent!.trim(), answer.ariaPressed ?? answer.getAttribute('aria-pressed')]),
    async send(text: string) {
      await screen.enter('Write a message...', text);
      await screen.tap('Send');
    },
  };
}

it('writes line by line, as whom the author likes, and goes on behind the chosen answer', async () => {
  const { screen, texts, send, field, answers } = await open(
    write(say('mara', 'Hello', 'Hallo'), choose(['Go', 'Geh'], ['Stay', 'Bleib'])),
  );
  // No answer has been tapped yet, so the first one, "Geh", is shown, and "Hm" is hung behind it.
  // That is why the line is gone under "Bleib" and back again at the end.
  await send('Hm');
  await screen.tap('Bleib');
  expect(answers()).toEqual([
    ['Geh', 'false'],
    ['Bleib', 'true'],
  ]);
  // Changes the speaker for the next line; "Hm" above went out as Mara's without such a tap.
  await screen.tap('Du');
  await send('Warum?');
  await expect.poll(() => texts('.bubble')).toEqual(['Mara Hallo', 'Du Bleib', 'Du Warum?']);
  expect(field.value).toBe('');
  await screen.tap('Geh');
  // Both ways keep their own continuation: "Warum?" stays behind "Bleib" and must not show here.
  expect(texts('.bubble')).toEqual(['Mara Hallo', 'Du Geh', 'Mara Hm']);
});

it('gives back a line that could not be stored', async () => {
  const { screen, texts, send, field } = await open(write(say('mara', 'Hm')));
  vi.spyOn(console, 'warn').mockReturnValue();
  // Each transaction fails until `mockRestore`, so the line is refused by the store and not by the
  // page.
  const storing = vi.spyOn(TestBed.inject(Documents), 'transaction').mockRejectedValue(new DocumentError('internal'));
  await send('Lost');
  await expect.poll(() => field.value).toBe('Lost');
  storing.mockRestore();
  expect(texts('.bubble')).toEqual(['Mara Hm']);
  // Nothing is typed again: the text that came back into the field is what goes out now. It then
  // stands without a name, as it directly follows a line of the same speaker.
  await screen.tap('Send');
  await expect.poll(() => texts('.bubble')).toEqual(['Mara Hm', 'Lost']);
});

it('shows each line as it will be read, and says where its ways lead', async () => {
  // The expected bubble is built from these values in the order of the keys, so moving a key
  // changes what the test asks for.
  const card = { id: 'post', h: 'Post', m: 'Hello', s: 'now', im: 'a.jpg', lo: 'b.png', li: '/x', t: 'routeLink' };
  const items = write(
    say('mara', 'One', 'Eins'),
    say('mara', 'Two', 'Zwei', { pau: true, eff: 'null' }),
    say('mara', 'Three', 'Drei', { sys: true }),
    say('mara', 'Four', 'Vier', { com: true }),
    say('lost', 'Five', 'Fünf', { cdi: card, crd: true }),
    set('saw_it'),
    choose(['Go', 'Geh', say('mara', 'Six', 'Sechs')], ['Option 2', 'Option 2', say('mara', 'Unseen')]),
    ask('saw_it', [say('mara', 'Seven', 'Sieben')], []),
  );
  const { screen, texts } = await open(items);
  // The title counts the whole scene, the line behind the answer that is not shown included.
  expect(screen.all('ion-title button')[0].getAttribute('aria-label')).toContain(String(items.length));
  // "lost" is no stored contact, so its line has to appear under "Invalid contact" instead of
  // vanishing.
  expect(texts('.bubble')).toEqual([
    ...['Mara Eins', 'Zwei', 'System Drei', 'Mara Vier'],
    `Invalid contact Fünf\n${Object.values(card)
      .map(value => `- ${value}`)
      .join('\n')}`,
    ...['Du Geh', 'Mara Sechs', 'Mara Sieben'],
  ]);
  // `pau: true` comes without minutes, and the chip then says 30.
  expect(texts('app-chip')).toEqual(['Pause 30 min', 'Connection']);
  // `saw_it` is both set and asked for, yet there is one switch for it.
  expect(screen.all('[role=switch]').map(toggle => toggle.getAttribute('aria-label'))).toEqual(['saw_it']);
  // One less than all items: "Unseen" hangs behind the second answer while the first is shown.
  expect(screen.all('[role=listitem]')).toHaveLength(items.length - 1);

  // Showing this answer brings up the prompt to write it, in place of the words "Option 2".
  await screen.tap('Option 2');
  expect(texts('.PLACEHOLDER__OPTION')).toEqual(['Send a message...']);
  await screen.tap('Mara Eins');
  expect(screen.all('[aria-current]').map(({ textContent }) => textContent!.trim())).toEqual(['Mara Eins']);
});

it('gives each line its speaker by a tap, also where no picture is drawn', async () => {
  const { screen, texts } = await open(
    write(say('mara', 'One', 'Eins'), say('mara', 'Two', 'Zwei'), say('mara', 'End', 'Ende', { nar: true })),
  );
  // Queried at each call, since a tap may draw the lines anew. The narrated third line has no
  // enabled portrait, which leaves two.
  const speakers = () => screen.all<HTMLButtonElement>('.portrait:enabled');
  expect(speakers().map(({ ariaLabel }) => ariaLabel)).toEqual(['Write as: Mara', 'Write as: Mara']);
  // Two taps lead from Mara to System and back. On the way back "Zwei" loses its name again,
  // because it follows another line of Mara's. The label names who speaks now, not who would come
  // next.
  for (const second of ['System Zwei', 'Zwei']) {
    speakers()[1].click();
    await expect.poll(() => texts('.bubble')).toEqual(['Mara Eins', second, 'Game Over Ende']);
    expect(speakers()[1].ariaLabel).toBe(second === 'Zwei' ? 'Write as: Mara' : 'Write as: System');
  }
});

it('changes no speaker in a contest whom nobody sees', async () => {
  const items = write(
    say('mara', 'One', 'Eins', { pres: true }),
    say('mara', 'Two', 'Zwei', { pres: true }),
    say('mara', 'Three', 'Drei', { sys: true }),
    say('mara', 'Four', 'Vier'),
  );
  const { screen } = await open(items, { presetId: 'spring' });
  // Two of the four lines carry `pres` and one is the system's; a single portrait may stay
  // enabled. Without a contest, a system line can be tapped, as the test above does.
  expect(screen.all('.portrait:enabled')).toHaveLength(1);
});

it('offers no menu where a contest has written the line', async () => {
  const items = write(say('mara', 'One', 'Eins', { pres: true }), say('mara', 'Two', 'Zwei'));
  const { screen } = await open(items, { presetId: 'spring' });
  // "Eins" carries `pres` and is missing here; "Zwei" shows that the menus are drawn at all.
  expect(screen.all('[aria-haspopup=menu][aria-label^=Options]').map(menu => menu.getAttribute('aria-label'))).toEqual([
    'Options: Zwei',
  ]);
});

it('knows a contest entry by its scene, too, as the storyboard names no contest', async () => {
  const { screen, put, read } = await open(write(say('mara', 'One', 'Eins', { pres: true })));
  const menus = () => screen.all('[aria-haspopup=menu][aria-label^=Options]').length;
  // With `pres` alone and no contest the menu is there. Without this check, the zero below could
  // pass for another reason.
  expect(menus()).toBe(1);
  // The stored scene is spread in, so that `pre` is the only difference.
  await put('scenes/shore', { ...read('scenes/shore'), pre: 'spring' });
  await expect.poll(menus).toBe(0);
});

it('asks for people where a project has none, and then for their first line', async () => {
  const { screen, backend, projectId } = await open();
  // A textarea inside a hidden part is still in the DOM, so being found is not enough: it must
  // have no hidden ancestor.
  const written = () => screen.all('textarea').some(field => !field.closest('[hidden]'));
  expect(written()).toBe(true);
  // The player's contact goes as well, for a project with "user" left would still have someone.
  for (const id of ['mara', 'user'])
    await backend.data.write({ type: 'delete', path: projectPlace(projectId, 'contacts', id) });
  await expect.poll(screen.text).toContain('Your story needs people.');
  expect(written()).toBe(false);
});

it('tells a fellow that a scene is closed to them before they write', async () => {
  const { screen, put, read, projectId, backend, uid } = await open(write(say('mara', 'Hm')));
  // The fellow's role is stored before the admin's is deleted, so that the user has a role
  // throughout.
  await put(`fellows/${uid}`, { id: uid });
  await backend.data.write({ type: 'delete', path: projectPlace(projectId, 'admins', uid) });
  await expect.poll(() => screen.text()).toContain('Zum Schreiben muss ein Admin sie für dich öffnen.');
  // Stricter than the checks for hidden fields: here not even a hidden textarea may be left.
  expect(screen.all('textarea')).toHaveLength(0);
  await put('scenes/shore', { ...read('scenes/shore'), flw: [{ aid: uid }] });
  await expect.poll(() => screen.all('textarea').length).toBe(1);
});

it('lets fellows correct lines, and write new ones once they have a character', async () => {
  const { screen, put, read, projectId, backend, uid, send, texts } = await open(write(say('mara', 'Hm')));
  // Relies on `write` giving equal input equal ids: this second call only serves to learn the id
  // under which the first one was stored.
  const [line] = write(say('mara', 'Hm'));
  const stored = () => read(`scenes/shore/items/${line.i}`);
  const mayWrite = () => screen.all('textarea').some(field => !field.closest('[hidden]'));
  const correct = async (before: string, after: string) => {
    // Answers the menu with its first entry, for one call only, and has to be in place before the
    // tap that opens it.
    vi.spyOn(TestBed.inject(Ask), 'pick').mockResolvedValueOnce('0');
    await screen.tap(`Options: ${before}`);
    await screen.enter('Write a message...', after);
    await screen.tap('Confirm');
    // The corrected line must still be Mara's, whoever corrected it.
    await expect.poll(stored).toMatchObject({ m: after, c: 'mara' });
  };
  await put('scenes/shore', { ...read('scenes/shore'), flw: [{ aid: uid }] });
  await put(`scenes/shore/authors/${uid}`, { id: uid });
  await put(`fellows/${uid}`, { id: uid });
  // The admin's role goes last, when everything a fellow needs is already stored.
  await backend.data.write({ type: 'delete', path: projectPlace(projectId, 'admins', uid) });
  await expect.poll(screen.text).toContain('Zum Schreiben brauchst du einen Charakter.');
  expect(mayWrite()).toBe(false);
  await correct('Hm', 'Hm!');
  // Having corrected a line must not open the field for new ones.
  expect(mayWrite()).toBe(false);

  // `flw` on a contact makes it the fellow's character, and with that the field opens.
  await put('contacts/toby', { id: 'toby', n: 'Toby', flw: [{ aid: uid }] });
  await expect.poll(mayWrite).toBe(true);
  await correct('Hm!', 'Hm?');
  await send('Ahoy');
  // The new line speaks as Toby although the line corrected just before was Mara's.
  await expect.poll(() => texts('.bubble')).toEqual(['Mara Hm?', 'Toby Ahoy']);
});

it('leaves a scene without a main contact to those who may write it', async () => {
  const studio = await aStudioAt({ sceneId: 'shore' });
  await studio.put('contacts/mara', { n: 'Mara' });
  await studio.put(`fellows/${studio.uid}`, { id: studio.uid });
  // Done before the page opens, so that it does not start out with an admin.
  await studio.backend.data.write({ type: 'delete', path: projectPlace(studio.projectId, 'admins', studio.uid) });
  await studio.putScene('shore', {}, write(say('mara', 'Hm')));
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const screen = await openScreen(EditorPage);
  await expect.poll(() => screen.text()).toContain('Zum Schreiben muss ein Admin sie für dich öffnen.');
  // That nothing was told proves something only after the backend has had its time to refuse a
  // write.
  await studio.backend.quiet();
  expect(tell).not.toHaveBeenCalled();
});

it('gives a new scene its main contact once, though the news of it come long after the answer', async () => {
  const studio = await aStudioAt({ sceneId: 'shore' });
  await studio.put('contacts/mara', { n: 'Mara' });
  await studio.putScene('shore', {}, write(say('mara', 'Hm')));
  const documents = TestBed.inject(Documents);
  const { watch, watchList } = documents;
  // Wraps a listener so that each piece of news reaches it `NEWS_MS` later; failures are passed on
  // without delay.
  const late =
    <News extends unknown[]>(hear: (...news: News) => void) =>
    (...news: News) =>
      void setTimeout(() => hear(...news), NEWS_MS);
  vi.spyOn(documents, 'watch').mockImplementation((path, changed, failed) =>
    watch.call(documents, path, late(changed as (data: unknown) => void), failed),
  );
  vi.spyOn(documents, 'watchList').mockImplementation((path, query, changed, failed) =>
    watchList.call(documents, path, query, late(changed), failed),
  );
  const keep = vi.spyOn(TestBed.inject(UnsentChanges), 'keep');
  await openScreen(EditorPage);
  await expect.poll(() => studio.read('scenes/shore')).toMatchObject({ c: 'mara' });
  // The store has the contact now, but the page hears of it up to 100 ms later. After 200 ms it
  // has, and a second write would have been counted.
  await new Promise(resolve => setTimeout(resolve, 2 * NEWS_MS));
  expect(keep).toHaveBeenCalledOnce();
});

it('is filled from the clipboard when the storyboard wants it, and shows makers their tools', async () => {
  const { screen, texts, backend, uid } = await open();
  expect(screen.all('app-suggestion-buttons')).toHaveLength(0);
  vi.spyOn(TestBed.inject(TextClipboard), 'read').mockResolvedValue('Mara: Wer ist da?\nPlayer: Ich.');
  // The page has to be open by now, as it subscribes while it is shown.
  TestBed.inject(EventsService).publish('parseScene');
  await expect.poll(() => texts('.bubble')).toEqual(['Mara Wer ist da?', 'Du Ich.']);

  await backend.write(`roles/${uid}`, { maker: true });
  await expect.poll(() => screen.all('app-suggestion-buttons button').length).toBe(6);
  // Picks the line to discard: "Ich." came from the same text and stays.
  await screen.tap('Mara Wer ist da?');
  await screen.tap('Discard suggestions');
  await expect.poll(() => texts('.bubble')).toEqual(['Du Ich.']);
  await screen.tap('Editorial Assistant');
  // The panel's code is loaded on demand, so it is not there right after the tap.
  await expect.poll(() => screen.all('app-assistant-panel:not([hidden])').length).toBe(1);
  expect(screen.all('app-suggestion-buttons button')).toHaveLength(1);
});
