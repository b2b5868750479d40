/*
 * Runs GrowingFields in a DOM without layout, so the sizes it reads are faked: a width of 200 and
 * 20 px of height per line. Heights must follow the text both when a signal changes it and when
 * the player types.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { GrowingFields } from './growing-fields';

const text = signal('One line');

@Component({ template: `<textarea style="--grows: 1" [value]="text()"></textarea><textarea></textarea>` })
class Host {
  readonly text = text;
}

it('fits a field to its text, whoever writes it, and leaves those alone that have a height of their own', () => {
  // Has to come before the service is created, whose constructor does nothing where field-sizing
  // is supported.
  vi.stubGlobal('CSS', { supports: () => false });
  const { prototype } = HTMLTextAreaElement;
  // A field without width counts as hidden and would be skipped.
  Object.defineProperty(prototype, 'clientWidth', { configurable: true, value: 200 });
  Object.defineProperty(prototype, 'scrollHeight', {
    configurable: true,
    get: function (this: HTMLTextAreaElement) {
      return 20 * this.value.split('\n').length;
    },
  });
  TestBed.inject(GrowingFields);
  const { nativeElement } = TestBed.createComponent(Host);
  document.body.append(nativeElement);
  const [growing, fixed] = nativeElement.querySelectorAll('textarea') as NodeListOf<HTMLTextAreaElement>;
  text.set('Two\nlines');
  // Runs a render, after which the service fits the fields: two lines give 40px.
  TestBed.tick();
  expect(growing.style.height).toBe('40px');
  growing.value = 'Three\nlines\nnow';
  // The service listens on the document, so the event must bubble.
  growing.dispatchEvent(new Event('input', { bubbles: true }));
  expect([growing.style.height, fixed.style.height]).toEqual(['60px', '']);
  nativeElement.remove();
  // Uncovers the inherited properties again for later tests.
  for (const name of ['clientWidth', 'scrollHeight']) Reflect.deleteProperty(prototype, name);
  vi.unstubAllGlobals();
});
