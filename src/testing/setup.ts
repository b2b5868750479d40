/** What jsdom lacks and the screens ask for. */
import { afterAll, afterEach, vi } from 'vitest';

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

// Music and sounds are silent here; src/testing/audio.ts plays them.
Object.assign(HTMLMediaElement.prototype, { play: async () => {}, pause() {}, load() {} });

afterEach(() => {
  vi.useRealTimers();
  localStorage.clear();
  sessionStorage.clear();
  // Test files share one browser: what one pretends to be animated would stand still in the next.
  for (const { prototype } of [Element, HTMLElement]) Reflect.deleteProperty(prototype, 'animate');
  // What one test leaves open would lie over the screens of the next.
  for (const overlay of document.querySelectorAll('ion-modal, ion-alert, ion-loading')) overlay.remove();
});

afterAll(async () => {
  // What a test has only set going, such as the code of an alert, would find no browser any more.
  await vi.dynamicImportSettled();
  // What a file pretends is not so in the next.
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
