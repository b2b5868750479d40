/*
 * Feeds the number from SendAnimation into a rendered SendFuse by hand, under fake time, and
 * compares the drawn elements by identity.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { SendFuse } from './send-fuse';
import { SendAnimation } from './send-animation';

it('burns, glows, and starts anew with the next line', async () => {
  vi.useFakeTimers();
  const animation = new SendAnimation();
  const fixture = TestBed.createComponent(SendFuse);
  const fuseAfter = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    fixture.componentRef.setInput('lit', animation.lit());
    fixture.detectChanges();
    return fixture.nativeElement.querySelector('.burnt') as Element | null;
  };
  animation.start();
  const first = await fuseAfter(0);
  expect(first).not.toBeNull();
  expect(await fuseAfter(256)).toBe(first);

  animation.start();
  // The first timer would have fired 706 ms after this second start, so a fuse at 900 shows it was
  // cleared; 970 lies past the 962 ms.
  const second = await fuseAfter(900);
  expect(second).not.toBe(first);
  expect(second).not.toBeNull();
  expect(await fuseAfter(70)).toBeNull();
});
