/*
 * Renders the meter on its own and reads its drawing from the SVG dash attributes. `show` creates
 * it with a value and a previous value, and its `set` changes both later on the same element,
 * which the last test needs to see the band draw back.
 */
import { TestBed } from '@angular/core/testing';
import { HwMeterComponent } from './meter';

function show(value: number, prev?: number) {
  const fixture = TestBed.createComponent(HwMeterComponent);
  const set = (now: number, before?: number) => {
    fixture.componentRef.setInput('value', now);
    fixture.componentRef.setInput('prev', before);
    fixture.detectChanges();
  };
  set(value, prev);
  const element: HTMLElement = fixture.nativeElement;
  const part = (name: string) => element.querySelector<SVGElement>(`.${name}`)!;
  const filled = (name: string) => {
    const length = Number(part(name).getAttribute('stroke-dasharray')!.split(' ')[0]);
    // A dash offset of 0 shows the whole arc and one equal to the dash length shows none, so with
    // length 100 and offset 30 the arc is 0.7 filled.
    return 1 - parseFloat(part(name).style.strokeDashoffset || '0') / length;
  };
  return { set, element, part, filled, change: () => element.querySelector('b')?.textContent };
}

// The scale runs to 15, so a loss of 1 is a band of 1/15 and a gain of 3 one of 0.2. A change of
// 0.5 shows neither number nor band.
it.each([
  [7.5, undefined, undefined, 0],
  [8, 7.5, undefined, 0],
  [6.5, 7.5, '−1', 1 / 15],
  [10.5, 7.5, '+3', 0.2],
])('shows %s after %s as %s', (value, prev, change, span) => {
  const meter = show(value, prev);
  expect(meter.change()).toBe(change);
  expect(meter.filled('value')).toBeCloseTo(value / 15);
  expect(meter.filled('band')).toBeCloseTo(span);
});

it('draws the change back into the new value', () => {
  const meter = show(10.5, 7.5);
  // No previous value is given now, as when the next card is laid.
  meter.set(10.5);
  expect(meter.filled('band')).toBeCloseTo(0);
  // The empty band rests at the tip of the value: 10.5 / 15 = 0.7 of a dial that covers 0.74 of
  // the circle, about 186 degrees.
  expect(parseFloat(meter.part('band').style.rotate)).toBeCloseTo(0.7 * 0.74 * 360);
});
