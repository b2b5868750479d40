/*
 * Runs the bar on fake timers and compares what it tells, in order, with the two states it is in
 * afterwards. Inputs are set before the first tick; the tests then act on the real input and
 * button, let time pass and read the record.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { SearchbarComponent } from './search-bar';

beforeEach(() => vi.useFakeTimers());
afterEach(() => document.body.replaceChildren());

async function show(inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(SearchbarComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  const bar = fixture.componentInstance;
  const told: string[] = [];
  bar.changed.subscribe(text => told.push(text));
  bar.blmFocus.subscribe(text => told.push(`focus "${text}"`));
  bar.blmBlur.subscribe(() => told.push('blur'));
  const element: HTMLElement = fixture.nativeElement;
  const wait = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    TestBed.tick();
  };
  // Renders the bar without letting its delays run out; the input cannot be found before.
  await wait(0);
  const field = element.querySelector('input')!;
  const enter = (text: string) => {
    field.value = text;
    field.dispatchEvent(new Event('input', { bubbles: true }));
  };
  // A key is an input event followed by a keyup, while a pasted text is the input event alone.
  const press = (text = field.value) => {
    enter(text);
    field.dispatchEvent(new KeyboardEvent('keyup', { bubbles: true }));
  };
  // Reading empties the record, so each check sees only what came since the last one.
  const heard = () => [...told.splice(0), bar.state(), bar.resetState()];
  return { clear: () => element.querySelector('button')!.click(), enter, field, fixture, heard, press, wait };
}

it('tells each key a little later, with what the field holds by then', async () => {
  const { field, heard, press, wait } = await show();
  expect(field.placeholder).toBe('...');
  field.focus();
  expect(heard()).toEqual(['focus ""', 'active', 'inactive']);
  // The keys tell at 100, 140 and 180 ms. The field holds abc from 80 ms on, so each of them tells
  // abc, and the checks for untyped text from 300 ms on find nothing new.
  for (const text of ['a', 'ab', 'abc']) {
    press(text);
    await wait(40);
  }
  await wait(1_000);
  expect(heard()).toEqual(['abc', 'abc', 'abc', 'active', 'active']);
  field.blur();
  expect(heard()).toEqual(['blur', 'active', 'active']);
  press('');
  await wait(1_000);
  field.focus();
  field.blur();
  expect(heard()).toEqual(['', 'focus ""', 'blur', 'inactive', 'inactive']);
});

it('tells a text that comes without a key, and no blank behind it', async () => {
  const { enter, heard, wait } = await show();
  enter('pasted ');
  await wait(1_000);
  // The bar never had the focus, so it stays inactive while its cross already shows.
  expect(heard()).toEqual(['pasted', 'inactive', 'active']);
});

it('is emptied by its cross, also when it is empty, and takes the focus again', async () => {
  const { clear, field, heard, press, wait } = await show();
  press('abc');
  await wait(1_000);
  heard();
  for (const _ of [1, 2]) {
    clear();
    expect(heard()).toEqual(['', 'focus ""', 'active', 'inactive']);
    expect([field.value, document.activeElement]).toEqual(['', field]);
    // Focusing a field that has the focus fires no event, so the second round needs it blurred.
    field.blur();
    heard();
  }
});

it('takes the focus by itself when asked to, and says nothing once it is gone', async () => {
  const { field, fixture, heard, press, wait } = await show({ autofocus: true });
  expect(document.activeElement).not.toBe(field);
  await wait(300);
  expect(document.activeElement).toBe(field);
  heard();
  press('a');
  // The key would have told its text after 100 ms, but the bar is gone by then.
  fixture.destroy();
  await wait(1_000);
  expect(heard()).toEqual(['active', 'inactive']);
});
