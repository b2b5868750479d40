/** The player's own picture, small enough to travel in a run. */
import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '../../platform/key-value-store';

const SIZE_PX = 128;
const QUALITY = 0.8;
const SAMPLE = 32;

@Injectable({ providedIn: 'root' })
export class MyPicture {
  private readonly store = inject(KeyValueStore);
  /**
   * The last picture worked out and what it was made from, so that repeated reads do not decode
   * and draw it again.
   */
  private drawn = { from: '', picture: '' };

  /** In base64; empty without a picture. */
  async read(): Promise<string> {
    const stored = await this.store.get<string>('userPic').catch(() => null);
    if (!stored || typeof stored !== 'string') return '';
    // Length and both ends stand in for the whole string: pictures alike in all three count as the
    // same one.
    const from = `${stored.length}:${stored.slice(0, SAMPLE)}${stored.slice(-SAMPLE)}`;
    // A picture that cannot be decoded is remembered as empty too, so it is not tried again until
    // another one is stored.
    if (from !== this.drawn.from) this.drawn = { from, picture: await shrink(stored).catch(() => '') };
    return this.drawn.picture;
  }

  async readUrl(): Promise<string> {
    const picture = await this.read();
    return picture && `data:image/jpeg;base64,${picture}`;
  }
}

/** Its largest square from the middle. */
async function shrink(base64: string): Promise<string> {
  const image = new Image();
  image.src = base64.startsWith('data:') ? base64 : `data:image/png;base64,${base64}`;
  await image.decode();
  const side = Math.min(image.naturalWidth, image.naturalHeight);
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = SIZE_PX;
  // Centres the square: an image of 400 by 300 has a side of 300, so left is 50 and top is 0.
  const [left, top] = [(image.naturalWidth - side) / 2, (image.naturalHeight - side) / 2];
  canvas.getContext('2d')!.drawImage(image, left, top, side, side, 0, 0, SIZE_PX, SIZE_PX);
  // Cuts off the data URL's head; base64 itself has no comma.
  return canvas.toDataURL('image/jpeg', QUALITY).split(',')[1] ?? '';
}
