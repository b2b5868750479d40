/** Draws a page of the scrapbook into a picture. */
import { Injectable } from '@angular/core';
import { SETTINGS } from '../../platform/settings';

const RATIO = { least: 2, most: 3 };
/** Stands where a picture cannot be had. */
const NOTHING = 'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==';

@Injectable({ providedIn: 'root' })
export class LeafPicture {
  /** Null when it cannot be drawn. What is marked with `data-unshared` stays out. */
  async snapshotLeaf(leaf: HTMLElement): Promise<Blob | null> {
    const restores: (() => void)[] = [];
    try {
      const [{ toBlob }] = await Promise.all([import('html-to-image'), inlinePictures(leaf, restores)]);
      const draw = () =>
        toBlob(leaf, {
          pixelRatio: Math.min(RATIO.most, Math.max(RATIO.least, devicePixelRatio || RATIO.least)),
          filter: element => !(element instanceof HTMLElement && 'unshared' in element.dataset),
          imagePlaceholder: NOTHING,
        });
      // There the first drawing lacks pictures that have only just been decoded.
      if (isSafari()) await draw();
      return await draw();
    } catch (error) {
      console.error('[scrapbook] could not draw the page', error);
      return null;
    } finally {
      for (const restore of restores) restore();
    }
  }
}

/** The renderer draws only what needs no further loading. */
async function inlinePictures(leaf: HTMLElement, restores: (() => void)[]): Promise<void> {
  const fetched = new Map<string, Promise<string | null>>();
  const dataOf = (address: string) => {
    let data = fetched.get(address);
    if (!data) fetched.set(address, (data = readAsData(address)));
    return data;
  };
  const images = [...leaf.querySelectorAll('img')].filter(({ src }) => src && !src.startsWith('data:'));
  const backed = [leaf, ...leaf.querySelectorAll<HTMLElement>('[style*="url("]')].filter(
    ({ style }) => style.backgroundImage,
  );
  await Promise.all([
    ...images.map(async image => {
      const { src } = image;
      const data = await dataOf(src);
      restores.push(() => (image.src = src));
      image.src = data ?? NOTHING;
      await image.decode().catch(() => {});
    }),
    ...backed.map(async ({ style }) => {
      const { backgroundImage } = style;
      const [, address] = /^url\("(.*)"\)$/.exec(backgroundImage) ?? [];
      const data = address && (await dataOf(address));
      if (!data) return;
      restores.push(() => (style.backgroundImage = backgroundImage));
      style.backgroundImage = `url("${data}")`;
    }),
  ]);
}

async function readAsData(address: string): Promise<string | null> {
  try {
    const answer = await fetch(forOrigin(address), { mode: 'cors' });
    if (!answer.ok) return null;
    const blob = await answer.blob();
    return await new Promise((resolve, reject) => {
      const reader = new FileReader();
      reader.onload = () => resolve(reader.result as string);
      reader.onerror = () => reject(reader.error as Error);
      reader.readAsDataURL(blob);
    });
  } catch {
    return null;
  }
}

/** The browser may hold an answer that was given to no origin, and would refuse it to this one. */
function forOrigin(address: string): string {
  const media = new URL(SETTINGS.mediaBase, location.href);
  if (media.origin === location.origin || !address.startsWith(media.href)) return address;
  const origin = encodeURIComponent(location.origin.replace(/[^A-Za-z0-9]+/g, '-'));
  return `${address}${address.includes('?') ? '&' : '?'}sb=${origin}`;
}

function isSafari(): boolean {
  return /AppleWebKit/.test(navigator.userAgent) && !/Chrome|Chromium|Android/.test(navigator.userAgent);
}
