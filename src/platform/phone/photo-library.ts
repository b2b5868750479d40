/** One picture from the player's photo library. A browser offers its files instead. */
import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

export interface PhotoWish {
  /** In percent. */
  quality: number;
  /** In pixels. Smaller pictures stay as they are. */
  width?: number;
  /** Lets the player cut it first, where the phone offers that. */
  edit?: boolean;
}

@Injectable({ providedIn: 'root' })
export class PhotoLibrary {
  /** Answers false once the player has refused; a browser needs no leave. */
  async mayOpen(): Promise<boolean> {
    if (!Capacitor.isNativePlatform()) return true;
    const { Camera } = await loadPlugin();
    return (await Camera.requestPermissions({ permissions: ['photos'] })).photos !== 'denied';
  }

  /** Answers the picture as a data address. A player who takes none leaves with an error. */
  async choose({ edit = false, ...wish }: PhotoWish): Promise<string> {
    const { Camera, CameraResultType, CameraSource } = await loadPlugin();
    const { dataUrl = '' } = await Camera.getPhoto({
      ...wish,
      allowEditing: edit,
      resultType: CameraResultType.DataUrl,
      source: CameraSource.Photos,
    });
    return Capacitor.isNativePlatform() ? dataUrl : toJpeg(dataUrl, wish);
  }
}

/** The module, never the plug-in itself: a promise would take it for another promise and wait for ever. */
const loadPlugin = () => import('@capacitor/camera');

/** A browser hands the file over as it is. Fails for what is no picture. */
export async function toJpeg(
  address: string,
  { quality, width = Infinity }: Pick<PhotoWish, 'quality' | 'width'>,
): Promise<string> {
  const picture = new Image();
  picture.src = address;
  await picture.decode();
  const scale = Math.min(1, width / picture.naturalWidth);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.naturalWidth * scale);
  canvas.height = Math.round(picture.naturalHeight * scale);
  const context = canvas.getContext('2d')!;
  // What is see-through would turn black.
  context.fillStyle = '#fff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', quality / 100);
}
