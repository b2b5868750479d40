/*
 * A small page opens the sheet from a button, and the test follows the focus: into the dialog,
 * round its controls and back to the opener. It also closes the sheet both by Escape and by a tap
 * on the backdrop.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BottomSheet } from './bottom-sheet';
import { KeptFocus } from './kept-focus';

@Component({
  imports: [BottomSheet],
  template: `
    <button id="opener">Paper</button>
    @if (isOpen()) {
      <blm-bottom-sheet label="Papers" (closed)="isOpen.set(false)">
        <button id="first">Cream</button><button disabled>Kraft</button><input id="last" />
      </blm-bottom-sheet>
    }
  `,
})
class Page {
  readonly isOpen = signal(false);
}

it('holds the keyboard while it is open, closes as everything does, and gives the focus back', async () => {
  // `BottomSheet` does not inject this service, so the test has to create it.
  TestBed.inject(KeptFocus);
  const fixture = TestBed.createComponent(Page);
  document.body.append(fixture.nativeElement);
  const isOpen = fixture.componentInstance.isOpen;
  const find = (selector: string) => fixture.nativeElement.querySelector(selector) as HTMLElement;
  const press = (key: string, shiftKey = false) => {
    // A dispatched key event moves no focus by itself; a listener must do it.
    const event = new KeyboardEvent('keydown', { key, shiftKey, bubbles: true, cancelable: true });
    document.activeElement!.dispatchEvent(event);
  };
  const open = async () => {
    // The sheet notes the focused element in its constructor, so the opener needs the focus before
    // `isOpen` changes.
    find('#opener').focus();
    isOpen.set(true);
    await fixture.whenStable();
  };
  await fixture.whenStable();

  await open();
  expect(document.activeElement).toBe(find('[role=dialog]'));
  press('Tab', true);
  expect(document.activeElement!.id).toBe('last');
  press('Tab');
  expect(document.activeElement!.id).toBe('first');
  press('Escape');
  await fixture.whenStable();
  expect([isOpen(), find('blm-bottom-sheet')]).toEqual([false, null]);
  expect(document.activeElement!.id).toBe('opener');

  await open();
  find('.backdrop').click();
  expect(isOpen()).toBe(false);
  fixture.nativeElement.remove();
});
