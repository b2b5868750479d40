/**
 * What the phone's back button and Escape do first: they close what is open on the screen, the latest before the others.
 *
 *     constructor() {
 *       onBack(this.isPlaying, () => this.stop());
 *     }
 *
 * Sheets and questions need no such line.
 */
import { computed, DestroyRef, effect, ElementRef, inject, Injectable, signal } from '@angular/core';
import { topOverlay } from '../platform/overlays';

/** For components. It closes only what the player sees. */
export function onBack(isOpen: () => unknown, close: () => unknown): void {
  const forget = inject(BackButton).add({ isOpen, close, host: inject<ElementRef<Element>>(ElementRef).nativeElement });
  inject(DestroyRef).onDestroy(forget);
}

interface Closable {
  isOpen(): unknown;
  close(): unknown;
  host: Element;
}

/** The browser tells with it of the phone's back button, and leaves the page where it is. */
declare const CloseWatcher: new () => { onclose: (() => void) | null; destroy(): void };

const OVERLAYS = ['ionModal', 'ionAlert', 'ionActionSheet', 'ionPopover', 'ionLoading'];
const OVERLAY_CHANGES = OVERLAYS.flatMap(name => [`${name}DidPresent`, `${name}DidDismiss`]);

@Injectable({ providedIn: 'root' })
export class BackButton {
  private readonly closables = signal<readonly Closable[]>([]);
  private readonly overlay = signal(topOverlay());
  private readonly isAnythingOpen = computed(() => !!this.overlay() || this.closables().some(({ isOpen }) => isOpen()));
  private readonly presses = signal(0);

  constructor() {
    const escape = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || event.isComposing || !this.press()) return;
      event.preventDefault();
      event.stopImmediatePropagation();
    };
    // An overlay that has closed is about to go.
    const look = () => setTimeout(() => this.overlay.set(topOverlay()));
    document.addEventListener('keydown', escape, { capture: true });
    for (const change of OVERLAY_CHANGES) document.addEventListener(change, look);
    inject(DestroyRef).onDestroy(() => {
      document.removeEventListener('keydown', escape, { capture: true });
      for (const change of OVERLAY_CHANGES) document.removeEventListener(change, look);
    });
    if ('CloseWatcher' in globalThis) effect(onCleanup => this.watch(onCleanup));
  }

  add(closable: Closable): () => void {
    this.closables.update(all => [...all, closable]);
    return () => this.closables.update(all => all.filter(other => other !== closable));
  }

  /** Answers whether there was anything for it to do. What must be answered stays open. */
  press(): boolean {
    const overlay = topOverlay();
    const isSeen = ({ host }: Closable) =>
      overlay ? overlay.contains(host) : !host.closest('.ion-page-hidden, [inert]');
    const latest = this.closables().findLast(closable => isSeen(closable) && closable.isOpen());
    if (latest) latest.close();
    else if (overlay?.backdropDismiss) void overlay.dismiss();
    return !!(latest ?? overlay);
  }

  /** Each watcher hears of one press. */
  private watch(onCleanup: (cleanUp: () => void) => void): void {
    this.presses();
    if (!this.isAnythingOpen()) return;
    const watcher = new CloseWatcher();
    watcher.onclose = () => {
      if (!this.press()) history.back();
      this.presses.update(presses => presses + 1);
    };
    onCleanup(() => watcher.destroy());
  }
}
