/** What jsdom lacks and the screens ask for. */
import { afterAll, afterEach, vi } from 'vitest';
import { FIRST_TEXTS } from '../localization/english/first';
import { FURTHER_TEXTS } from '../localization/english/further';

// The texts of all screens are there, as they are soon after a start.
Object.assign(FIRST_TEXTS, FURTHER_TEXTS);

const WAITS_MS = 60_000;

class NoObserver {
  observe(): void {}
  unobserve(): void {}
  disconnect(): void {}
}

globalThis.ResizeObserver ??= NoObserver as unknown as typeof ResizeObserver;
globalThis.IntersectionObserver ??= NoObserver as unknown as typeof IntersectionObserver;
globalThis.matchMedia ??= ((media: string) => ({
  media,
  matches: false,
  addEventListener() {},
  removeEventListener() {},
})) as unknown as typeof matchMedia;

Element.prototype.scrollIntoView ??= () => {};

// jsdom has bytes of its own, by which Node's aren't any: the hosted database's client would read outside its transactions.
globalThis.Uint8Array = Object.getPrototypeOf(Buffer) as typeof Uint8Array;

// Its own frames stand still for good once one was asked for while only the other clocks were pretended.
const { setTimeout: begin, clearTimeout: end } = globalThis;
globalThis.requestAnimationFrame = show => Number(begin(() => show(performance.now()), 1_000 / 60));
globalThis.cancelAnimationFrame = frame => end(frame);

// Its own second is too short for a busy machine. The setup runs again before each file.
const { waitFor } = vi;
if (waitFor.name !== 'waitPatiently') {
  vi.waitFor = function waitPatiently(holds, options) {
    return waitFor(holds, typeof options === 'number' ? options : { timeout: WAITS_MS, ...options });
  };
}

// Music and sounds are silent here; src/testing/audio.ts plays them.
Object.assign(HTMLMediaElement.prototype, { play: async () => {}, pause() {}, load() {} });

afterEach(async () => {
  vi.useRealTimers();
  // What a test has only set going, such as the code of a service, would find nothing of it any more.
  await vi.dynamicImportSettled();
  localStorage.clear();
  sessionStorage.clear();
  // Test files share one browser: what one pretends to be animated would stand still in the next.
  for (const { prototype } of [Element, HTMLElement]) Reflect.deleteProperty(prototype, 'animate');
  // What one test leaves open would lie over the screens of the next.
  for (const overlay of document.querySelectorAll('ion-modal, ion-alert, ion-loading')) overlay.remove();
});

afterAll(() => {
  // What a file pretends is not so in the next.
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  Reflect.deleteProperty(HTMLImageElement.prototype, 'decode');
});
