/** Scenes as text, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../../kit/ask';
import { Overlays } from '../../../platform/overlays';
import { TextClipboard } from '../../../platform/text-clipboard';
import type { StudioItem } from '../../records';
import { anEditor } from '../../testing/an-editor';
import { choose, say, set, write } from '../../testing/write-items';
import { MakersTools } from '../makers-tools';
import { branchingText } from './branching-text';
import { readSceneFile } from './scene-file';

/**
 * The player's own contact is called "Du", yet the texts below print and read this speaker as
 * "Player". What ties the two together is the id `user`.
 */
const CONTACTS = [
  { id: 'mara', n: 'Mara' },
  { id: 'user', n: 'Du' },
];

/** An open scene, and a clipboard that holds what the test says. */
async function withClipboard(items: readonly StudioItem[] = []) {
  const editor = await anEditor(items);
  // An object and not a bare string: the mocks look into it at each call, so a test can change the
  // text between two calls. Null plays a clipboard that cannot be reached.
  const clipboard = { text: null as string | null };
  vi.spyOn(TestBed.inject(TextClipboard), 'read').mockImplementation(async () => clipboard.text);
  // Answers true for a text with letters and false for an empty one, since the assigned text
  // itself is turned into the answer.
  vi.spyOn(TestBed.inject(TextClipboard), 'write').mockImplementation(async text => !!(clipboard.text = text));
  vi.spyOn(console, 'log').mockReturnValue();
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  return { ...editor, clipboard, tell, tools: TestBed.inject(MakersTools) };
}

it('prints a scene with its numbers and links', () => {
  const items = write(
    say('mara', 'Come.', 'Komm.'),
    choose(['Now?', 'Jetzt?', say('lost', 'Yes', 'Ja')], ['No', 'Nein']),
  );
  // The speaker `lost` is not among the contacts, so its name stays empty and the line prints as
  // ": Ja". "Nein" leads nowhere and gets no arrow.
  expect(branchingText(items, { mara: CONTACTS[0], user: CONTACTS[1] })).toBe(
    [
      '#1 Mara: Komm.=> #2 "Player: Jetzt?" OR "Player: Nein"\n\n',
      '#2 CHOICE\n"Player: Jetzt?" => #3 ": Ja"\nOR\n"Player: Nein"\n\n\n',
      '#3 : Ja\n\n',
    ].join(''),
  );
});

it('takes a dialogue along to the end of a scene, where the player can answer in two ways', async () => {
  const { desk, said, tools, tell, clipboard } = await withClipboard(write(say('mara', 'Hm'), set('saw_it')));
  // Null stands for an unreachable clipboard. The other four can be read, but give no line by a
  // known speaker. Each of the five must lead to one message and leave the path as it was.
  for (const text of [null, '', 'Hello', 'Nobody: Hello', '# Mara: a heading']) {
    clipboard.text = text;
    await tools.pasteDialog();
  }
  expect([said(), tell.mock.calls.length]).toEqual([['Hm', 'saw_it'], 5]);

  // Mixed line ends, a second colon inside a line, markup and an unknown speaker in one text.
  // Nobody's line falls out, and the rest stays in order.
  clipboard.text = 'Mara: It says: <b>go</b>\r\nNobody: What?\nPlayer: Go where?\nMara: Down.\n';
  await tools.pasteDialog();
  expect(said()).toEqual(['Hm', 'saw_it', 'It says: <b>go</b>', 'Go where?', 'Down.']);
  // Index 3 is the player's line, after "Hm", `saw_it` and Mara's first pasted line. It has become
  // a fork whose second answer ends the scene.
  expect(desk.path()[3]).toMatchObject({
    spl: true,
    o: [
      { m: 'Go where?', c: 'user' },
      { m: 'Option 2', n: 'end' },
    ],
  });

  // The copied dialogue leaves out `saw_it`, which nobody speaks.
  await tools.logDialog();
  expect(clipboard.text).toBe('Mara: Hm\nMara: It says: <b>go</b>\nPlayer: Go where?\nMara: Down.\n');
});

it('fills a new scene with all of a dialogue, or with nothing', async () => {
  const { desk, said, tools, tell, clipboard } = await withClipboard();
  // Mara's line could be read, but Ilka is no contact here. That one line stops everything, so
  // Mara's is not written either.
  clipboard.text = '# Scene: The door\nMara: Who is there?\nIlka: Me.';
  await tools.parseScene();
  expect(tell).toHaveBeenCalledWith(expect.objectContaining({ message: 'Contact not found: Ilka: Me.' }));
  expect(said()).toEqual([]);
  // "Spieler" is understood as the player too. The scene was empty, so the first line also becomes
  // its start.
  clipboard.text = '# Scene: The door\n\nSpieler: Who is there?\nMara: Me.';
  await tools.parseScene();
  expect(said()).toEqual(['Who is there?', 'Me.']);
  expect(desk.path()[0]).toMatchObject({ frs: true, spl: true, c: 'user' });
});

/**
 * DOOR stands before START on purpose, and the first line belongs to no node. Answers come with
 * and without quotes, with and without an arrow, and one points to a node that does not exist.
 */
const FILE = `
Lost: before the first node
**NODE: DOOR**
TYPE: CHOICE
* Player: "Open it" -> INSIDE
* Player: Go home
* Player: Knock -> NOWHERE
**NODE: START**
# A note
Mara: Listen: a door.
old gull: Kra.
-> DOOR
**NODE: INSIDE**
: Dark.
`;

it('reads a scene from a file of nodes', () => {
  // A clock that stands still makes the ids predictable: `imp_7_0` is the first item made, and the
  // counter alone keeps the others apart.
  const scene = readSceneFile(FILE, { ath: 'wren', contacts: CONTACTS, now: () => 7 })!;
  // START comes first although the file has it second; the other nodes keep their order.
  const [listen, gull, door, inside] = scene.items;
  expect([listen, gull, inside]).toMatchObject([
    { i: 'imp_7_0', frs: true, c: 'mara', m: 'Listen: a door.', n: gull.i, ath: 'wren' },
    { c: 'old_gull', n: door.i },
    { c: 'narrator', m: 'Dark.', n: 'end' },
  ]);
  expect(door).toMatchObject({
    spl: true,
    o: [
      { m: 'Open it', c: 'user', n: inside.i },
      { m: 'Go home', n: 'end' },
      { m: 'Knock', n: 'end' },
    ],
  });
  // Two lines, one fork and one line make four items. The three answers live inside the fork and
  // are not counted.
  expect([scene.items.length, scene.nodeCount, scene.missing]).toEqual([4, 3, ['NOWHERE']]);
  expect(readSceneFile('Mara: Hello', { ath: '', contacts: [], now: () => 7 })).toBeNull();
});

it('puts the scene of a file in place of the one that is open, unless it says nothing', async () => {
  const { said, tools, tell } = await withClipboard(write(say('mara', 'Old'), say('mara', 'Older')));
  const toast = { present: async () => {} } as HTMLIonToastElement;
  const done = vi.spyOn(TestBed.inject(Overlays), 'createToast').mockResolvedValue(toast);
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  // Hides the imported `choose` within this test. The import is started without waiting, because
  // it goes on when the `change` event comes; its file input must be in the document by then.
  const choose = async (text: string) => {
    const importing = tools.importScene();
    const chooser = document.querySelector<HTMLInputElement>('input[type=file]')!;
    // A plain object cannot be assigned to `files`, so the property is defined anew on this one
    // input.
    Object.defineProperty(chooser, 'files', { value: { item: () => ({ text: async () => text }) } });
    chooser.dispatchEvent(new Event('change'));
    await importing;
  };
  // The first two have no START. The third has one that holds nothing but an arrow, and the fourth
  // an empty one beside a filled DOOR, so no item begins the scene.
  for (const text of ['', 'Mara: Hello', '**NODE: START**\n-> DOOR', '**NODE: START**\n**NODE: DOOR**\nMara: Hi']) {
    await choose(text);
  }
  expect([said(), tell.mock.calls.length, done.mock.calls.length]).toEqual([['Old', 'Older'], 4, 0]);
  await choose(FILE);
  // "Open it" appears because a fork that is read from a file has its first answer chosen. From
  // there the path goes on to INSIDE.
  await expect.poll(said).toEqual(['Listen: a door.', 'Kra.', 'Open it', 'Dark.']);
  expect(done).toHaveBeenCalledOnce();
});
