/**
 * Games, and whatever else does not scroll, are laid out for phones that stand upright. On one that lies on its side the
 * whole page is laid out as high as on the smallest of these, and drawn smaller until it fits.
 *
 * What such a page reads of the screen, such as where a finger is, differs from its own pixels by `drawnAt`. In its styles a
 * part of its height is `var(--vh, 1vh)`, and `var(--drawn, 1)` the scale, for what stays as large as ever.
 */
import { afterNextRender, DestroyRef, ElementRef, inject } from '@angular/core';

/** No page needs more. */
const LEAST_HEIGHT_PX = 560;
/** Of its usual size. Below that nobody could read it. */
const SMALLEST_CARD = 0.45;
/** The phone's bars, and the dock. */
const AROUND = ['--inset-top', '--inset-right', '--inset-bottom', '--inset-left', '--dock-room'];

/** For as long as the page stands whose constructor calls it. */
export function fitOnItsSide(): void {
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const fit = () => drawAt(page, Math.min(1, window.innerHeight / LEAST_HEIGHT_PX));
  let width = 0;
  const turn = () => {
    // A keyboard takes room while somebody writes, and of the height alone.
    if (width === window.innerWidth && document.activeElement?.matches('input, textarea')) return;
    width = window.innerWidth;
    if (isLying().matches) fit();
    else drawAt(page, 1);
  };
  addEventListener('resize', turn);
  inject(DestroyRef).onDestroy(() => removeEventListener('resize', turn));
  turn();
}

/** A card that would have to scroll there is drawn smaller until it fits, for as long as its page stands. */
export function fitCardOnItsSide(): void {
  const card = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const fit = new ResizeObserver(() => {
    card.style.zoom = '';
    const part = card.clientHeight / card.scrollHeight;
    if (isLying().matches && part < 1) card.style.zoom = `${Math.max(SMALLEST_CARD, part)}`;
  });
  afterNextRender(() => fit.observe(card.parentElement!));
  inject(DestroyRef).onDestroy(() => fit.disconnect());
}

/** How large an element is on the screen, measured by its own pixels. Not for one that is turned. */
export function drawnAt(element: HTMLElement): number {
  return element.getBoundingClientRect().width / element.offsetWidth || 1;
}

function isLying(): MediaQueryList {
  return matchMedia(`(orientation: landscape) and (max-height: ${LEAST_HEIGHT_PX - 1}px)`);
}

function drawAt(page: HTMLElement, scale: number): void {
  const { style } = page;
  const isWhole = scale === 1;
  page.toggleAttribute('data-lying', !isWhole);
  const set = (name: string, value: string) => style.setProperty(name, isWhole ? null : value);
  set('inset', '0 auto auto 0');
  set('width', `${100 / scale}%`);
  set('height', `${100 / scale}%`);
  set('flex', 'none');
  set('scale', `${scale}`);
  set('transform-origin', '0 0');
  set('--drawn', `${scale}`);
  set('--vh', `${window.innerHeight / scale / 100}px`);
  const around = getComputedStyle(document.documentElement);
  for (const name of AROUND) set(name, `calc(${around.getPropertyValue(name) || '0px'} / ${scale})`);
}
