/*
 * These tests send Escape and the browser's close requests to `BackButton` and look at what
 * closes. `show` places a `Player` on a page of its own or inside a given overlay; its constructor
 * registers it through `onBack`. The order of the `show` calls therefore matters, since `press`
 * searches from the latest registration back.
 */
import { Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { BackButton, onBack } from './back';

@Component({ template: '' })
class Player {
  readonly isOpen = signal(true);
  readonly back = inject(BackButton);
  constructor() {
    onBack(this.isOpen, () => this.isOpen.set(false));
  }
}

/** A player on a screen of its own. */
function show(around = document.createElement('main')) {
  const fixture = TestBed.createComponent(Player);
  // The next fixture takes those with an id away.
  fixture.nativeElement.removeAttribute('id');
  document.body.append(around);
  around.append(fixture.nativeElement);
  return { around, fixture, isOpen: fixture.componentInstance.isOpen };
}

/**
 * Answers whether the key was used up: `BackButton` prevents the default only if `press` found
 * something.
 */
const escape = () => {
  const event = new KeyboardEvent('keydown', { key: 'Escape', cancelable: true, bubbles: true });
  document.body.dispatchEvent(event);
  return event.defaultPrevented;
};

afterEach(() => {
  vi.unstubAllGlobals();
  document.body.replaceChildren();
});

it('closes what the player sees, the latest first, and then leads back', () => {
  const below = show();
  const [first, second] = [show(), show()];
  below.around.className = 'ion-page-hidden';
  const state = () => [below, first, second].map(({ isOpen }) => isOpen());
  expect([escape(), state()]).toEqual([true, [true, true, false]]);
  expect([escape(), state()]).toEqual([true, [true, false, false]]);
  // `below` is still open, but its page is hidden, so nothing is found and the key keeps its
  // default.
  expect([escape(), state()]).toEqual([false, [true, false, false]]);
  below.around.className = '';
  below.fixture.destroy();
  // Its page shows again and its signal is still true, but destroying the component took it off
  // the list.
  expect(escape()).toBe(false);
});

it('closes overlays one by one, but none that must be answered', () => {
  const page = show();
  const overlay = (backdropDismiss: boolean) => {
    const element = document.createElement('ion-modal');
    return Object.assign(element, { backdropDismiss, dismiss: vi.fn(async () => element.remove()) });
  };
  const [sheet, question] = [overlay(true), overlay(false)];
  const inside = show(sheet);
  document.body.append(question);
  // The question lies on top and has no `backdropDismiss`: the press counts as handled, yet
  // nothing closes, not even the sheet beneath.
  expect(escape()).toBe(true);
  expect(question.dismiss).not.toHaveBeenCalled();
  question.remove();
  // A player within the top overlay goes before the overlay itself, and the page's player waits
  // until the sheet is gone.
  expect([escape(), inside.isOpen(), sheet.isConnected]).toEqual([true, false, true]);
  expect([escape(), sheet.isConnected, page.isOpen()]).toEqual([true, false, true]);
  expect([escape(), page.isOpen()]).toEqual([true, false]);
});

it("hears of the phone's back button from a browser that tells, while something is open", async () => {
  const watchers: { onclose?: () => void; destroy(): void }[] = [];
  class Watcher {
    constructor() {
      watchers.push(this);
    }
    destroy = () => void watchers.splice(watchers.indexOf(this), 1);
  }
  vi.stubGlobal('CloseWatcher', Watcher);
  const [first, second] = [show(), show()];
  TestBed.tick();
  expect(watchers).toHaveLength(1);
  watchers[0].onclose!();
  TestBed.tick();
  // Something stays open throughout, so only the raised `presses` makes the effect replace the
  // used watcher.
  expect([watchers.length, first.isOpen(), second.isOpen()]).toEqual([1, true, false]);
  watchers[0].onclose!();
  TestBed.tick();
  expect([watchers.length, first.isOpen()]).toEqual([0, false]);
});
