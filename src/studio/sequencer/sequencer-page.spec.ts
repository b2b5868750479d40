/** The sequencer at its address, with the real backend, the files of the game and a pretended rewrite service. */
import { TestBed } from '@angular/core/testing';
import { readFileSync } from 'node:fs';
import { afterEach, expect, it, vi } from 'vitest';
import { shippedDocuments } from '../../../content/compile';
import { Ask } from '../../kit/ask';
import { Overlays } from '../../platform/overlays';
import { SETTINGS } from '../../platform/settings';
import { TextClipboard } from '../../platform/text-clipboard';
import { openScreen } from '../../testing/screen';
import { aStudioAt } from '../testing/a-studio-at';
import { SequencerPage } from './sequencer-page';
import { WORDS } from './words';

afterEach(() => {
  // `SETTINGS` is shared by all tests here, so an address left in it would reach the next one.
  vi.unstubAllGlobals();
  SETTINGS.rewriteService = '';
});

/**
 * A test that wants a service must set its address before this call, as the page reads it once,
 * when it is made. `asked` fills up later, with each request.
 */
async function aSequencer(answer: object = {}) {
  const asked: { address: string; request: { messages: { content: string }[] } }[] = [];
  vi.stubGlobal('fetch', async (address: string, options?: RequestInit) => {
    // Only the rewrite request comes with options. What comes without them is a file of the game,
    // read from the disk.
    if (options) {
      asked.push({ address, request: JSON.parse(String(options.body)) });
      return Response.json(answer);
    }
    try {
      return new Response(readFileSync(`src/${address}`));
    } catch {
      // Reading a missing file throws, but a real `fetch` answers with a status, and the page goes
      // by that.
      return new Response('Not found', { status: 404 });
    }
  });
  const studio = await aStudioAt();
  const overlays = TestBed.inject(Overlays);
  const cover = { present: vi.fn(), dismiss: vi.fn() };
  vi.spyOn(overlays, 'createLoading').mockResolvedValue(cover as never);
  const said = vi.spyOn(overlays, 'showAlert').mockResolvedValue({ dismiss: vi.fn() } as never);
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const told = () => tell.mock.calls.map(([{ message }]) => message);
  const copied = vi.spyOn(TestBed.inject(TextClipboard), 'write').mockResolvedValue(true);
  return { studio, cover, said, told, copied, asked, screen: await openScreen(SequencerPage) };
}

/**
 * The answer of the service, cut down to the path that `rewriteLines` reads.
 */
const says = (content: string) => ({ result: { choices: [{ message: { content } }] } });

it('has key sentences rewritten, and puts a dialogue around them on the clipboard', async () => {
  SETTINGS.rewriteService = 'https://voices.example';
  const { screen, asked, copied, told, said } = await aSequencer(says('The tea is cold. (0)\nHe never came back. (7)'));
  await screen.enter('Character...', 'Tobin Vane');
  await screen.enter('Title of Chapter...', 'Tea');
  await screen.enter('Key Sentences...', 'Cold tea.\n\nHe is gone.');
  await screen.tap('Rewrite Lines');
  // The list shows the weight first and the text right behind it, so "0The tea" is no slip.
  await expect
    .poll(() => screen.all('li').map(line => line.textContent))
    .toEqual(['0The tea is cold.', '7He never came back.']);
  const [{ address, request }] = asked;
  expect(address).toBe('https://voices.example/api/test');
  expect(request).toMatchObject({ model: 'gpt-4', messages: [{ role: 'system' }, { role: 'user' }] });
  expect(request.messages[0].content).toContain('Tobin Vane');
  expect(request.messages[1].content).toBe('Cold tea.\nHe is gone.');

  // The clipboard fails once. The sequence is kept before it is copied, so the second button can
  // copy it without building it anew.
  copied.mockResolvedValueOnce(false);
  await screen.tap('Create Sequence');
  await expect.poll(told).toEqual([WORDS.noClipboard]);
  await screen.tap('copy Sequence');
  // The pattern for weight 7 is drawn by chance, so only the heading and the order of the two key
  // lines are certain. `[^]*` also runs over line breaks.
  expect(copied.mock.lastCall![0]).toMatch(
    /^OUTLINE FOR CHAPTER “TEA":[^]*Tobin Vane: "The tea is cold\."[^]*Tobin Vane: "He never/,
  );
  // Only the copy that succeeded shows this alert; the failed one was told through `Ask`.
  expect(said).toHaveBeenCalledTimes(1);
});

it('says what went wrong, and keeps what was there', async () => {
  SETTINGS.rewriteService = 'https://voices.example';
  const { screen, told, cover, copied } = await aSequencer({ error: { message: 'Asleep' } });
  // The slash is encoded, so this asks for a file that does not exist and not for one in another
  // folder.
  await screen.enter('Character...', '../Nobody');
  // An empty weight fits no pattern, which makes `Create Sequence` fail below.
  screen.page.characterLines.set([{ text: '', weight: '' }]);
  await screen.tap('Rewrite Lines');
  // A missing style file is told but does not stop the request, so the error of the service
  // follows as a second message.
  await expect.poll(told).toEqual([WORDS.noCharacter, 'Asleep']);
  // The cover must also go when the work under it has failed.
  expect(cover.dismiss).toHaveBeenCalledTimes(cover.present.mock.calls.length);
  await screen.tap('Create Sequence');
  await expect.poll(told).toHaveLength(3);
  expect(copied).not.toHaveBeenCalled();

  // The lines are replaced only once an answer has been read, so the failed rewriting has left
  // this one alone.
  expect(screen.page.characterLines()).toHaveLength(1);
});

it('leaves the request in the console while there is no service', async () => {
  const { screen, told, asked } = await aSequencer();
  const logged = vi.spyOn(console, 'warn').mockReturnValue();
  expect(screen.text()).toContain(WORDS.noService);
  await screen.enter('Key Sentences...', 'Cold tea.');
  await screen.tap('Rewrite Lines');
  await expect.poll(told).toEqual([WORDS.notSent]);
  // Nobody has entered a name, so the style is that of the character the page starts with.
  const messages = [{ content: expect.stringContaining('Hesper Quill') }, { content: 'Cold tea.' }];
  expect(logged.mock.lastCall).toMatchObject(['REWRITE REQUEST', { messages }]);
  expect(asked).toEqual([]);
});

it('writes the episode that the game ships into files', async () => {
  const { studio, screen } = await aSequencer();
  studio.backend.ship(shippedDocuments());
  const texts: Blob[] = [];
  const offered: string[] = [];
  // `push` answers with the new length, so each text gets an address of its own: "blob:1",
  // "blob:2" and so on.
  Object.assign(URL, { createObjectURL: (text: Blob) => `blob:${texts.push(text)}`, revokeObjectURL: () => {} });
  // A `function`, as an arrow would not get the clicked link as its `this`.
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    offered.push(this.download);
  });
  await screen.tap('create Episode Raw');
  await expect.poll(() => offered).toEqual(['glz1_STORYBOARD.txt']);
  await screen.tap('download File');
  const scenes = ['glz1_beach', 'glz1_table'].map(id => `scene__${id}__DE.txt`);
  // The summary comes at once and the scenes 300 and 600 ms later, so this has to poll. The
  // storyboard from before is skipped.
  await expect.poll(() => offered.slice(1)).toEqual(['episode__glz1__DE.txt', ...scenes]);
  // In the order in which they were offered; the third one, the beach, is not looked at.
  const [storyboard, summary, , table] = await Promise.all(texts.map(text => text.text()));
  // The storyboard begins with the table, though the beach comes first among the files: it follows
  // the story, not the list.
  expect(storyboard).toMatch(/^#glz1_table\n[^]*\n#glz1_beach\n/);
  expect(summary).toContain('SCENE-TITLE: Sortiertisch');
  expect(table).toMatch(
    /MESSAGES: \n\n#glz1_table_1\n[^]*Player: "Ich mache sie auf\."\n-> set variable "glz1_opened"/,
  );
});
