/** The editor's keys, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { anEditor } from '../../testing/an-editor';
import { choose, say, write } from '../../testing/write-items';
import { MakersTools } from '../makers-tools';
import { Shortcuts } from './shortcuts';

/**
 * The listeners hang on the document, which outlasts a test: one left behind would answer the keys
 * of the next. The splice empties the list while handing them over.
 */
const stops: (() => void)[] = [];
afterEach(() => stops.splice(0).forEach(stop => stop()));

function listen() {
  stops.push(TestBed.inject(Shortcuts).listenKeyEvents());
  /** Answers whether the browser still does what it does with the key. */
  return (key: string, held: KeyboardEventInit = {}, target: Element = document.body) => {
    // Shortcuts compare codes, so a letter has to come as a capital: 'E' gives KeyE, while 'Enter'
    // stays as it is.
    const code = key.length === 1 ? `Key${key}` : key;
    // dispatchEvent answers false once a listener has called preventDefault, which works on
    // cancelable events only. So false means that the editor took the key.
    return target.dispatchEvent(new KeyboardEvent('keydown', { key, code, bubbles: true, cancelable: true, ...held }));
  };
}

it('sends with Enter, once a second, and saves an edit', async () => {
  const { desk, said } = await anEditor(write(say('mara', 'Hm')));
  const press = listen();
  // With the clock standing still, the first Enter sends and notes 5,000,000. The second comes
  // before 5,001,000 and therefore leaves its text in the field.
  const now = vi.spyOn(Date, 'now').mockReturnValue(5_000_000);
  desk.typing.set(true);
  for (const text of ['Hello?', 'Too soon']) {
    desk.inputText.set(text);
    expect(press('Enter')).toBe(false);
  }
  await expect.poll(said).toEqual(['Hm', 'Hello?']);
  expect(desk.inputText()).toBe('Too soon');
  now.mockRestore();

  desk.focusedStepId.set(desk.path()[0].i);
  // The key for editing does nothing while somebody types.
  desk.typing.set(false);
  press('E', { metaKey: true });
  expect([desk.inputMode(), desk.inputText()]).toEqual(['editing', 'Hm']);
  desk.inputText.set('Hm!');
  press('Enter', { shiftKey: true });
  await expect.poll(said).toEqual(['Hm!', 'Hello?']);
  press('E', { metaKey: true });
  // Two spaces count as empty: the edit ends without being saved, and the line keeps 'Hm!'.
  desk.inputText.set('  ');
  press('Enter');
  expect([desk.inputMode(), said()[0]]).toEqual(['creating', 'Hm!']);
});

it('deletes the focused line, but nothing while somebody types', async () => {
  const { desk, said } = await anEditor(write(say('mara', 'Hm'), choose(['Go', 'Geh'], ['Stay', 'Bleib'])));
  const press = listen();
  desk.focusedStepId.set(desk.path()[1].i);
  desk.typing.set(true);
  // The key is taken from the browser even here, though the deletion itself gives up.
  expect(press('Backspace', { metaKey: true })).toBe(false);
  desk.typing.set(false);
  // With shift the key belongs to makers, and without the command key it is no shortcut, so the
  // browser keeps both.
  expect(press('Backspace', { metaKey: true, shiftKey: true })).toBe(true);
  expect(press('Backspace')).toBe(true);
  expect(said()).toEqual(['Hm', 'Geh']);
  press('Backspace', { metaKey: true });
  await expect.poll(said).toEqual(['Hm', 'Bleib']);
});

it('has further keys for makers', async () => {
  const { backend, uid, desk } = await anEditor(write(say('mara', 'Hm')));
  const press = listen();
  const tools = TestBed.inject(MakersTools);
  const keys = [
    ['suggestAnswer', 'O', {}],
    ['suggestAnswerAsTold', 'O', { altKey: true }],
    ['suggestAnswers', 'O', { shiftKey: true }],
    ['suggestWayAsTold', 'P', { altKey: true }],
    ['acceptSuggestions', 'G', {}],
    ['discardSuggestions', 'Backspace', { shiftKey: true }],
  ] as const;
  const pressAll = () =>
    keys.flatMap(([name, key, held]) => {
      // The stub keeps the real tool from running, and a name is returned only if its stub was
      // called.
      const act = vi.spyOn(tools, name).mockResolvedValue();
      press(key, { metaKey: true, ...held });
      return act.mock.calls.length ? name : [];
    });
  expect(pressAll()).toEqual([]);
  await backend.write(`roles/${uid}`, { maker: true });
  // The role reaches the desk some time after the write, so the keys have to wait for it.
  await expect.poll(() => desk.isMaker()).toBe(true);
  expect(pressAll()).toEqual(keys.map(([name]) => name));
});

it('leaves Enter to the assistant where somebody talks to it', async () => {
  const { desk } = await anEditor(write(say('mara', 'Hm')));
  const press = listen();
  desk.editorialAssistant_chatOpen.set(true);
  desk.typing.set(true);
  desk.inputText.set('Hello?');
  const field = document.body.appendChild(document.createElement('textarea'));
  // A listener on the field runs before the one on the document, which then finds the event
  // already prevented.
  field.addEventListener('keydown', event => event.preventDefault());
  press('Enter', {}, field);
  expect(desk.inputText()).toBe('Hello?');
  field.remove();
  press('Enter');
  expect(desk.inputText()).toBe('');
});

it('rests while a question is open, and in contests', async () => {
  const { desk } = await anEditor(write(say('mara', 'Hm')));
  const press = listen();
  // The bare element in the page is enough to count as an open question.
  const question = document.body.appendChild(document.createElement('ion-alert'));
  expect(press('Enter')).toBe(true);
  question.remove();
  expect(press('Enter')).toBe(false);
  desk.presetId.set('spring');
  expect(press('Enter')).toBe(true);
});
