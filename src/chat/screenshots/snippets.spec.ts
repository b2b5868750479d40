/*
 * Checks the way from the makers' text to finished chats in three steps: cutting the text into
 * sections, turning the lines of one section into rows, and finding the media files that the real
 * chats name. The first two work on short texts written here; the third reads the real text file
 * and the media from disk, by paths that hold only when the tests run from the project's root.
 */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { buildBoathouseChatSnapshot, buildHackedChatSnapshot } from './built-in';
import { sectionsOf, snapshotFromSection } from './snippets';
import { screenshotAvatars } from './speakers';

const bar = '====';
const read = (...lines: string[]) => snapshotFromSection({ number: 4, label: '', lines });

it('finds the sections and their names', () => {
  const text = [
    ...['before', bar, 'SCREENSHOT 4 – The lamp (for phones)', 'a note', bar, 'Savel: Hi', '# no', ''],
    ...[bar, 'only a note', bar, 'Perin: Yes', bar, 'screenshot 10', bar, bar, 'SCREENSHOT 11 wrong', bar],
  ].join('\r\n');
  expect(sectionsOf(text)).toEqual([
    { number: 4, label: 'The lamp', lines: ['Savel: Hi', '', 'Perin: Yes'] },
    { number: 10, label: '', lines: [] },
  ]);
});

it('makes a chat of every form of line', () => {
  // Three of these lines leave no row: the first has no colon, "style:  HACK" only sets the look,
  // and "· " holds no option. Six rows remain, so the last is m5.
  const chat = read(
    ...['Nobody said this', 'Savel [lamp.JPG]', 'SYSTEM: Connected', 'Old Tom: Hm.', 'Style: plain'],
    ...['Player choices: Go · Stay', 'style:  HACK', 'Player Choices: · ', 'Player choices: Now · Later'],
  )!;
  expect(chat).toMatchObject({ id: 'screenshot_4', label: 'Screenshot 4', chatname: 'HACKED CHAT', hacking: true });
  expect(chat.headerContact).toEqual({ i: 'unknown', n: 'Unknown' });
  expect(chat.chat).toMatchObject([
    { i: 'screenshot_4_m0', imgId: 'lamp', c: { i: 'savel' } },
    { sys: true, t: 'Connected' },
    { t: 'Hm.', c: { i: 'unknown', n: 'Old Tom' } },
    { t: 'plain', c: { n: 'Style' } },
    { t: 'Go', choiceMade: true },
    { choice: true, p: [{ t: 'Now', i: 'screenshot_4_m5_opt_0' }, { t: 'Later' }] },
  ]);
  expect(read('# only', '', 'nothing')).toBeNull();
});

it('has chats whose pictures are all there', () => {
  // A section added to or taken from the text file changes the count of eight below.
  const sections = sectionsOf(readFileSync('src/assets/screenshots/dialog-snippets-screenshots.txt', 'utf8'));
  const snapshots = [
    ...sections.map(snapshotFromSection),
    buildHackedChatSnapshot('XX'),
    buildBoathouseChatSnapshot('DE'),
  ];
  expect(sections).toHaveLength(8);
  const files = [
    ...snapshots.flatMap(snapshot => snapshot!.chat.flatMap(({ imgId }) => (imgId ? `images/${imgId}.jpg` : []))),
    ...Object.values(screenshotAvatars).flatMap(file => (file ? `contacts/${file}` : [])),
    ...snapshots.flatMap(snapshot => (snapshot!.wallpaperSrc ? `wallpapers/${snapshot!.wallpaperSrc}` : [])),
  ];
  for (const file of files) expect(() => readFileSync(`content/media/${file}`), file).not.toThrow();
});
