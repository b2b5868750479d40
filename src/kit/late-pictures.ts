/**
 * Pictures that have not come for want of a connection. Where they are missing nothing shows, also no torn frame, and they
 * are asked for again: soon, ever more rarely, and whenever there is a new connection.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { Documents, Stop } from '../platform/documents';
import { FurtherServices } from '../platform/further-services';

const FIRST_PAUSE_MS = 2_000;

@Injectable({ providedIn: 'root' })
export class LatePictures {
  private readonly missing = new Set<HTMLImageElement>();
  private pauseMs = FIRST_PAUSE_MS;
  private next: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    const failed = ({ target }: Event) => target instanceof HTMLImageElement && this.miss(target);
    const loaded = ({ target }: Event) =>
      this.missing.has(target as HTMLImageElement) && this.show(target as HTMLImageElement);
    document.addEventListener('error', failed, { capture: true });
    document.addEventListener('load', loaded, { capture: true });
    const documents = inject(Documents);
    let stop: Stop | undefined;
    // The first screen does without a hosted project's client, which listening brings.
    void inject(FurtherServices).begun.then(() => {
      stop = documents.whenConnected(() => {
        this.pauseMs = FIRST_PAUSE_MS;
        this.askAgain();
      });
    });
    inject(DestroyRef).onDestroy(() => {
      stop?.();
      clearTimeout(this.next);
      document.removeEventListener('error', failed, { capture: true });
      document.removeEventListener('load', loaded, { capture: true });
    });
  }

  private miss(picture: HTMLImageElement): void {
    if (!this.missing.has(picture)) {
      // Another one may be gone for good, and is hardly asked for any more.
      clearTimeout(this.next);
      this.next = undefined;
      this.pauseMs = FIRST_PAUSE_MS;
    }
    this.missing.add(picture);
    // Those who listen still hear what it shows.
    picture.style.opacity = '0';
    this.next ??= setTimeout(() => this.askAgain(), this.pauseMs);
  }

  private show(picture: HTMLImageElement): void {
    this.missing.delete(picture);
    picture.style.opacity = '';
    if (!this.missing.size) this.pauseMs = FIRST_PAUSE_MS;
  }

  private askAgain(): void {
    clearTimeout(this.next);
    this.next = undefined;
    this.pauseMs *= 2;
    for (const picture of this.missing) {
      const { src } = picture;
      if (picture.isConnected) picture.src = src;
      else this.missing.delete(picture);
    }
    askForGlyphs();
  }
}

/** Nobody hears whether a glyph has come. The browser asks again only for one that was another in between. */
function askForGlyphs(): void {
  const icons = [...document.querySelectorAll<HTMLElement>('blm-icon')];
  const glyphs = icons.map(icon => icon.style.getPropertyValue('--glyph'));
  for (const icon of icons) icon.style.removeProperty('--glyph');
  void document.body.offsetWidth;
  icons.forEach((icon, n) => icon.style.setProperty('--glyph', glyphs[n]));
}
