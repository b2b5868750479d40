import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { SavedField } from './saved-field';

const save = vi.fn(async (_text: string) => true);
const value = signal('Fog');

@Component({ imports: [SavedField], template: `<blm-saved-field label="Title" [value]="value()" [save]="save" />` })
class Host {
  readonly value = value;
  readonly save = save;
}

it('keeps what is typed from co-authors and from failures, and stores it once', async () => {
  const fixture = TestBed.createComponent(Host);
  TestBed.tick();
  const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
  const type = (text: string) => {
    field.value = text;
    field.dispatchEvent(new Event('input'));
  };
  const leave = async () => {
    field.dispatchEvent(new Event('blur'));
    await Promise.resolve();
    await Promise.resolve();
    TestBed.tick();
  };
  type('Rain');
  value.set('Snow');
  TestBed.tick();
  expect(field.value).toBe('Rain');
  save.mockResolvedValueOnce(false);
  await leave();
  expect(field.value).toBe('Rain');
  await leave();
  expect(save).toHaveBeenCalledTimes(2);
  value.set('Rain');
  TestBed.tick();
  await leave();
  expect(save).toHaveBeenCalledTimes(2);
  value.set('Hail');
  TestBed.tick();
  expect(field.value).toBe('Hail');
  type('Mist');
  fixture.destroy();
  expect(save).toHaveBeenLastCalledWith('Mist');
});
