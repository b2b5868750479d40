/*
 * Checks the script reader line by line and then the script that the app plays. The first table
 * pins down what each form of line becomes, the second test what is dropped without an error. The
 * last one reads the real script and media from disk, with paths relative to the project's root.
 */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { parseScript } from './script';

it.each([
  ['[wait]', { type: 'wait', duration: 1_000 }],
  ['[WAIT: 3]', { type: 'wait', duration: 3_000 }],
  ['[wait:2.9]', { type: 'wait', duration: 2_000 }],
  ['[wait:0]', { type: 'wait', duration: 1_000 }],
  ['[wait:soon]', { type: 'wait', duration: 1_000 }],
  ['[wait:-2]', { type: 'wait', duration: 0 }],
  ['[resetChat]', { type: 'clear' }],
  ['[Title:]', { type: 'title', value: '' }],
  ['[Avatar: Tobin, tobin.jpg, more]', { type: 'avatar', name: 'Tobin', filename: 'tobin.jpg' }],
  ['[PlayerAvatar: user.jpg]', { type: 'playerAvatar', filename: 'user.jpg' }],
  ['[Choice: | Go || Stay | Wait]', { type: 'choice', options: ['Go', 'Stay'] }],
  ['YOU: at 10:40 // sharp', { type: 'message', contactName: 'YOU', text: 'at 10:40 // sharp', isOutgoing: true }],
  ['Younes: hi\r', { type: 'message', contactName: 'Younes', text: 'hi', isOutgoing: false }],
])('reads %j', (line, command) => {
  expect(parseScript(line)).toEqual([command]);
});

// Each line fails for its own reason, such as a space before the keyword, a missing file name or a
// single option. "[constructor]" makes sure that names inherited by every object are not taken for
// commands.
it('leaves out what makes no sense', () => {
  const lines = [
    '// a: b',
    '[ clear]',
    '[clear now]',
    '[Avatar: Tobin]',
    '[PlayerAvatar:]',
    '[Choice: Go]',
    ': hm',
    'Tobin:',
  ];
  expect(parseScript([...lines, 'no colon', '[toString: x]', '[constructor]'].join('\n'))).toEqual([]);
});

it('has a script that can begin anew, and whose pictures are all there', () => {
  const script = parseScript(readFileSync('src/assets/mockup/mockup.script.txt', 'utf8'));
  expect(script.at(-1)).toEqual({ type: 'clear' });
  // Ten is the number of all command types, so the script has to use each at least once.
  expect(new Set(script.map(({ type }) => type)).size).toBe(10);
  for (const command of script) {
    const folder = { avatar: 'contacts', playerAvatar: 'contacts', image: 'images', theme: 'wallpapers' }[
      command.type as 'theme'
    ];
    // A theme names its wallpaper before the first "#". Titles have a value too, but no folder, so
    // they are skipped below.
    const file = 'filename' in command ? command.filename : 'value' in command ? command.value.split('#')[0] : '';
    if (folder && file) expect(() => readFileSync(`content/media/${folder}/${file}`), file).not.toThrow();
  }
});
