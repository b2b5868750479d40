/*
 * Plays presses on a button that records what it hears, with a fake clock in place of real
 * waiting. The cases cover the limits of time and movement, the click swallowed after a hold, and
 * the keys that stand in for one.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LkhHoldDirective } from './hold';

@Component({
  selector: 'app-card',
  imports: [LkhHoldDirective],
  template: `<button (lkhHold)="heard.push('hold')" [lkhHoldOff]="off" (click)="heard.push('click')">Card</button>`,
})
class Card {
  heard: string[] = [];
  off = false;
}

function aCard() {
  // Must be in place before the first press, which starts the hold's timer.
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Card);
  fixture.detectChanges();
  const button: HTMLElement = fixture.nativeElement.querySelector('button');
  document.body.append(fixture.nativeElement);
  // Plain mouse events under pointer names are enough, as the directive reads little more than
  // their position.
  const point = (type: string, clientX = 0, detail = 0) =>
    button.dispatchEvent(new MouseEvent(type, { clientX, clientY: 0, detail, bubbles: true }));
  // A detail of 1 marks a click made by a pointer; one with 0 passes as made by keys or by the
  // app.
  const lift = () => point('click', 0, 1);
  return { fixture, card: fixture.componentInstance, button, point, lift };
}

describe('LkhHoldDirective', () => {
  // Both limits are tested at their edge: 10 px is still a hold and 11 is not, 480 ms is one and
  // 479 is not. The second entry of each list comes from the short press that follows, whose click
  // must get through.
  it.each([
    { name: 'a hold, without the click that ends it', moved: 10, held: 480, heard: ['hold', 'click'] },
    { name: 'no hold when the finger moves', moved: 11, held: 480, heard: ['click', 'click'] },
    { name: 'no hold when it is short', moved: 0, held: 479, heard: ['click', 'click'] },
  ])('reports $name', ({ moved, held, heard }) => {
    const { card, point, lift } = aCard();
    point('pointerdown');
    point('pointermove', moved);
    vi.advanceTimersByTime(held);
    point('pointerup', moved);
    lift();
    point('pointerdown');
    lift();
    expect(card.heard).toEqual(heard);
  });

  it('keeps the click that ends it also from what has opened over it, but not what keys and the app click there', () => {
    const { point } = aCard();
    const sheet = document.body.appendChild(document.createElement('button'));
    const clicked = vi.fn();
    sheet.addEventListener('click', clicked);
    point('pointerdown');
    vi.advanceTimersByTime(480);
    sheet.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }));
    expect(clicked).not.toHaveBeenCalled();
    // Such a click has a detail of 0, so it arrives although the swallowing listener is still in
    // place.
    sheet.click();
    expect(clicked).toHaveBeenCalledOnce();
  });

  it('keeps no later click away where a hold ended without one, as on some phones', () => {
    const { fixture, card, point, lift } = aCard();
    point('pointerdown');
    vi.advanceTimersByTime(480);
    point('pointerup');
    // Without a second hold, only the leftover listener of the first could keep the next click
    // away; the new pointerdown removes it.
    card.off = true;
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
    point('pointerdown');
    lift();
    expect(card.heard).toEqual(['hold', 'click']);
  });

  it('can be held by keys', () => {
    const { card, button } = aCard();
    // Shift is down both times, but only F10 counts as a hold.
    for (const key of ['F10', 'Enter']) button.dispatchEvent(new KeyboardEvent('keydown', { key, shiftKey: true }));
    expect(card.heard).toEqual(['hold']);
  });
});
