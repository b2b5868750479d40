/** Draws a page of the scrapbook into a picture. */
import { Injectable } from '@angular/core';
import { drawnAt } from '../../kit/on-its-side';
import { SETTINGS } from '../../platform/settings';
import { DRAWN_STYLES } from './drawn-styles';

const RATIO = { least: 2, most: 3 };
/** Stands where a picture cannot be had. */
const NOTHING = 'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==';
const QUALITY = 0.9;
/** In such a picture it draws shadows as hard blocks, and what has a filter in large pixels. */
const isWebKit = navigator.vendor.startsWith('Apple');

@Injectable({ providedIn: 'root' })
export class LeafPicture {
  /** Null when it cannot be drawn. What is marked with `data-unshared` stays out. */
  async snapshotLeaf(leaf: HTMLElement): Promise<Blob | null> {
    const scale = Math.min(RATIO.most, Math.max(RATIO.least, devicePixelRatio || RATIO.least));
    const sizes = shownSizes(leaf);
    try {
      const { domToBlob } = await import('modern-screenshot');
      return await domToBlob(leaf, {
        scale,
        includeStyleProperties: DRAWN_STYLES,
        filter: node => !(node instanceof HTMLElement && 'unshared' in node.dataset),
        onCloneEachNode: isWebKit ? dropShadows : null,
        fetchFn: async address => (await readPicture(address, (sizes.get(address) ?? Infinity) * scale)) ?? NOTHING,
      });
    } catch (error) {
      console.error('[scrapbook] could not draw the page', error);
      return null;
    }
  }
}

/** Only those are left that fall into a box. */
function dropShadows(copy: Node): void {
  if (!(copy instanceof HTMLElement)) return;
  const { style } = copy;
  const shadows = style.boxShadow.split(/,(?![^(]*\))/);
  style.boxShadow = shadows.filter(shadow => shadow.includes('inset')).join();
  if (style.filter.includes('drop-shadow')) style.filter = '';
}

/** How large each picture is shown at most. */
function shownSizes(leaf: HTMLElement): Map<string, number> {
  const sizes = new Map<string, number>();
  const scale = drawnAt(leaf);
  for (const image of leaf.querySelectorAll('img')) {
    const { width, height } = image.getBoundingClientRect();
    sizes.set(image.src, Math.max(width / scale, height / scale, sizes.get(image.src) ?? 0));
  }
  return sizes;
}

/** As a data address, and no larger than it is shown: the whole page becomes one text before it is drawn. */
async function readPicture(address: string, size: number): Promise<string | null> {
  try {
    const answer = await fetch(forOrigin(address), { mode: 'cors' });
    if (!answer.ok) return null;
    const file = await answer.blob();
    return await dataOf(file.type === 'image/jpeg' ? await shrunk(file, size) : file);
  } catch {
    return null;
  }
}

async function shrunk(file: Blob, size: number): Promise<Blob> {
  const picture = await createImageBitmap(file);
  const scale = size / Math.min(picture.width, picture.height);
  if (scale > 0.8) return file;
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width: picture.width * scale, height: picture.height * scale });
  canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return new Promise(resolve => canvas.toBlob(small => resolve(small ?? file), 'image/jpeg', QUALITY));
}

function dataOf(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error as Error);
    reader.readAsDataURL(file);
  });
}

/** The browser may hold an answer that was given to no origin, and would refuse it to this one. */
function forOrigin(address: string): string {
  const media = new URL(SETTINGS.mediaBase, location.href);
  if (media.origin === location.origin || !address.startsWith(media.href)) return address;
  const origin = encodeURIComponent(location.origin.replace(/[^A-Za-z0-9]+/g, '-'));
  return `${address}${address.includes('?') ? '&' : '?'}sb=${origin}`;
}
