/*
 * Checks what becomes of a scene when it is condensed, and how the assistant panel sends, clears
 * and records. The first test calls condensedScene directly with numbers and contacts of its own.
 * The others open the panel on an editor's desk, whose chatOpen signal must be set for the panel
 * to count as seen. What would be sent is read from a spy on the console, and the recording test
 * replaces the browser's microphone before the panel opens and restores it at the end.
 */
import { expect, it, vi } from 'vitest';
import { openScreen } from '../../../testing/screen';
import { anEditor } from '../../testing/an-editor';
import { choose, say, write } from '../../testing/write-items';
import { AssistantPanel } from './assistant-panel';
import { condensedScene } from './condensed-scene';

it('condenses a scene to numbers, names and texts', () => {
  const [hello, fork, last] = write(
    say('mara', 'Hello', 'Hallo', { todo: true, eff: 'e_fl' }),
    choose(['Go', 'Geh'], ['Stay', 'Bleib']),
    say('lost', 'Bye', 'Ade'),
  );
  const numbers = [
    { id: fork.i, number: 1 },
    { id: 'elsewhere', number: 3 },
  ];
  // Du becomes Player, and lost, which has no contact, keeps its id as its name.
  const contacts = { mara: { id: 'mara', n: 'Mara' }, user: { id: 'user', n: 'Du' } };
  // The step with the id null must vanish without using up a number.
  const condensed = condensedScene([{ ...hello }, { i: 'null' }, fork, last], numbers, contacts);
  expect(JSON.parse(condensed)).toEqual([
    { id: 2, spl: false, c: 'Mara', n: 1, m: 'Hallo', m_DE: 'Hallo', m_EN: 'Hello', eff: 'e_fl', frs: true },
    {
      id: 1,
      spl: true,
      c: 'Player',
      m: 'Geh',
      o: [
        { id: 4, c: 'Player', n: 5, m: 'Geh', m_DE: 'Geh', m_EN: 'Go' },
        { id: 6, c: 'Player', n: 5, m: 'Bleib', m_DE: 'Bleib', m_EN: 'Stay' },
      ],
    },
    { id: 5, spl: false, c: 'lost', n: 'end', m: 'Ade', m_DE: 'Ade', m_EN: 'Bye' },
  ]);
});

it('writes the scene to the console, and keeps what was asked until it is cleared', async () => {
  const { desk } = await anEditor(write(say('mara', 'Hm')));
  desk.editorialAssistant_chatOpen.set(true);
  const log = vi.spyOn(console, 'log').mockReturnValue();
  const screen = await openScreen(AssistantPanel, { isShown: true });
  const [field] = screen.all<HTMLTextAreaElement>('textarea');
  // The event has to be cancelable: dispatchEvent then returns false once the panel has prevented
  // the default.
  const press = () => field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', cancelable: true }));
  await screen.enter('Ask the AI assistant...', '  ');
  // Blanks alone are not sent, yet Enter is still held back.
  expect([press(), log.mock.calls.length]).toEqual([false, 0]);
  await screen.enter('Ask the AI assistant...', 'Too long?');
  press();
  expect(log.mock.calls).toEqual([['CONDENSED PATHWAY', expect.stringContaining('"Hm"')]]);
  expect(field.value).toBe('Too long?');
  await screen.tap('Clear Chat');
  expect(field.value).toBe('');
});

it('lets go of the microphone when nobody sees the panel any more', async () => {
  const { desk } = await anEditor();
  desk.editorialAssistant_chatOpen.set(true);
  const stop = vi.fn();
  const getUserMedia = async () => ({ getTracks: () => [{ stop }] });
  // Configurable, so that it can be deleted again at the end.
  Object.defineProperty(navigator, 'mediaDevices', { value: { getUserMedia }, configurable: true });
  vi.stubGlobal(
    'MediaRecorder',
    class {
      start() {}
      stop() {}
    },
  );
  const screen = await openScreen(AssistantPanel, { isShown: true });
  const isRecording = () => screen.all('[aria-pressed=true]').length > 0;
  await screen.tap('Speech to Text');
  await expect.poll(isRecording).toBe(true);
  expect(stop).not.toHaveBeenCalled();
  desk.editorialAssistant_chatOpen.set(false);
  // Lets the effect's cleanup run, which ends the recording and so stops the track.
  await screen.settle();
  expect(stop).toHaveBeenCalledOnce();
  Reflect.deleteProperty(navigator, 'mediaDevices');
  vi.unstubAllGlobals();
});
