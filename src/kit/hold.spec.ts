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
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Card);
  fixture.detectChanges();
  const button: HTMLElement = fixture.nativeElement.querySelector('button');
  const point = (type: string, clientX = 0) => button.dispatchEvent(new MouseEvent(type, { clientX, clientY: 0 }));
  return { fixture, card: fixture.componentInstance, button, point };
}

describe('LkhHoldDirective', () => {
  it.each([
    { name: 'a hold, without the click that ends it', moved: 10, held: 480, heard: ['hold', 'click'] },
    { name: 'no hold when the finger moves', moved: 11, held: 480, heard: ['click', 'click'] },
    { name: 'no hold when it is short', moved: 0, held: 479, heard: ['click', 'click'] },
  ])('reports $name', ({ moved, held, heard }) => {
    const { card, button, point } = aCard();
    point('pointerdown');
    point('pointermove', moved);
    vi.advanceTimersByTime(held);
    point('pointerup', moved);
    button.click();
    button.click();
    expect(card.heard).toEqual(heard);
  });

  it('keeps no later click away where a hold ended without one, as on some phones', () => {
    const { fixture, card, button, point } = aCard();
    point('pointerdown');
    vi.advanceTimersByTime(480);
    point('pointerup');
    card.off = true;
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
    point('pointerdown');
    button.click();
    expect(card.heard).toEqual(['hold', 'click']);
  });

  it('can be held by keys', () => {
    const { card, button } = aCard();
    for (const key of ['F10', 'Enter']) button.dispatchEvent(new KeyboardEvent('keydown', { key, shiftKey: true }));
    expect(card.heard).toEqual(['hold']);
  });
});
