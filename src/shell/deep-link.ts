/** Turns the links that open the app into addresses inside it. */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { isPathSegment } from '../platform/documents';

const APP_SCHEME = 'larkmoorhills:';
const FIRST_PIECES = ['s', 'play', 'app'];

@Injectable({ providedIn: 'root' })
export class DeepLinkService {
  private readonly router = inject(Router);
  private pending: string | null = null;
  private booted = false;

  /** Until start-up has chosen the first screen a link is held; the last one wins. */
  open(url: string): void {
    const address = this.routeFor(url);
    if (address === null) return;
    if (this.booted) void this.router.navigateByUrl(address);
    else this.pending = address;
  }

  /** For a start on a screen that has nothing to do with links. */
  follow(): void {
    const address = this.claim();
    if (address) void this.router.navigateByUrl(address);
  }

  claim(): string | null {
    const address = this.pending;
    this.booted = true;
    this.pending = null;
    return address;
  }

  /** `s/<id>` and `start?story=<id>` are stories by players; `play/<path>` and `app/<path>` are the path. */
  routeFor(url: string): string | null {
    if (!URL.canParse(url)) return null;
    const { protocol, host, pathname, searchParams } = new URL(url);
    const path = protocol === APP_SCHEME ? `${host}/${pathname}` : pathname;

    const pieces: string[] = [];
    for (const piece of path.split('/').filter(Boolean)) {
      const decoded = decode(piece);
      // A piece that leads elsewhere ("..", an encoded slash) spoils the whole link.
      if (!isPathSegment(decoded)) return null;
      pieces.push(decoded);
    }
    const [first, ...rest] = pieces;
    const story = searchParams.get('story');
    if (first === 'start' && isPathSegment(story)) return `/start?story=${encodeURIComponent(story)}`;
    if (!FIRST_PIECES.includes(first)) return null;
    const target = first === 's' && rest.length === 1 ? ['applets', 'ugc', ...rest] : rest;
    return '/' + target.map(encodeURIComponent).join('/');
  }
}

function decode(piece: string): string | null {
  try {
    return decodeURIComponent(piece);
  } catch {
    return null;
  }
}
