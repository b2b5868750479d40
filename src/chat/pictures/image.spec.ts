/*
 * Tests the picture component with a fake `Image` that notes each address and then loads or fails
 * by the list in `files`. Fake timers stand for both the component's settling time and the
 * loading, so a test decides which picture comes first. `show` creates the component and returns
 * `put` to change the picture and `shown` to read the layers from the page.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { headerMovement, ImageComponent } from './image';

/** Files that can be loaded; others fail. */
let files: string[];
let asked: string[];

beforeEach(() => {
  vi.useFakeTimers();
  asked = [];
  vi.stubGlobal(
    'Image',
    class {
      onload = () => {};
      onerror = () => {};
      /**
       * As in a browser, the answer comes after the address is set: in 10 ms, or in 1,000 for an
       * address with `slow` in it.
       */
      set src(address: string) {
        asked.push(address);
        const loadsMs = address.includes('slow') ? 1_000 : 10;
        setTimeout(() => (files.includes(address) ? this.onload() : this.onerror()), loadsMs);
      }
    },
  );
});
afterEach(() => vi.unstubAllGlobals());

it('fetches only the last of several pictures that follow fast, and shows the one before underneath', async () => {
  files = ['/media/contacts/a.jpg', '/media/c.jpg', '/media/d.jpg'];
  const { put, shown, loads } = await show('contacts/a.jpg');
  expect(shown()).toEqual(['/media/contacts/a.jpg']);

  await put('b.jpg', 100);
  await put('slow.jpg', 100);
  await put('c.jpg', 390);
  expect(asked).toEqual(['/media/contacts/a.jpg']);
  // The same path leaves the input unchanged, so its timer runs on: 390 + 30 = 420 ms covers the
  // 400 of settling and the 10 of loading.
  await put('c.jpg', 30);
  expect(shown()).toEqual(['/media/contacts/a.jpg', '/media/c.jpg']);
  await put('d.jpg', 500);
  expect(shown()).toEqual(['/media/c.jpg', '/media/d.jpg']);
  expect(loads).toHaveBeenCalledTimes(1);
});

it('drops a picture that comes too late, and shows fog for one that is missing', async () => {
  files = ['/media/slow.jpg', '/media/b.jpg', 'assets/img/misc/blanko.png'];
  const { put, shown } = await show('slow.jpg');
  await put('b.jpg', 500);
  // `slow.jpg` loads only now, but `src` has moved on to `b.jpg`, so the result is dropped.
  await vi.advanceTimersByTimeAsync(1_000);
  expect(shown()).toEqual(['/media/b.jpg']);
  await put('nowhere.jpg', 500);
  expect(shown().at(-1)).toBe('assets/img/misc/blanko.png');
});

it('looks among the own pictures first, if it is told to', async () => {
  files = ['/media/a.png'];
  await show('a.png', { local: true });
  expect(asked).toEqual(['assets/img/a.png', '/media/a.png']);
});

it('follows the scrolling of a header', () => {
  // Half of the header is scrolled away: the lift is 0.5 × 0.5 × 100 = 25 px, the blur 5 × 0.5 =
  // 2.5 px.
  expect(headerMovement(50, 100)).toEqual({ transform: 'translateY(-25px)', filter: 'blur(2.5px)' });
  // Pulled down by a fifth of the height: 1 + 0.2 × 1.8 = 1.36.
  expect(headerMovement(-20, 100)).toEqual({ transform: 'scale(1.36)' });
});

async function show(src: string, inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(ImageComponent);
  const loads = vi.fn();
  fixture.componentInstance.blmLoad.subscribe(loads);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  const put = async (path: string, waitMs: number) => {
    fixture.componentRef.setInput('src', path);
    // This tick runs the effect that starts the timer; the one after the wait draws what was
    // found.
    TestBed.tick();
    await vi.advanceTimersByTimeAsync(waitMs);
    TestBed.tick();
  };
  await put(src, 50);
  const shown = () =>
    [...fixture.nativeElement.querySelectorAll('.picture')].map((picture: HTMLElement) =>
      picture.style.backgroundImage.replace(/^url\("?|"?\)$/g, ''),
    );
  return { put, shown, loads };
}
