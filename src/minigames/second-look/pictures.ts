/** Where the photographs lie. */
import { mediaUrl } from '../../platform/media';
import { loadImage } from '../frame/load-image';
import { SecondLookPhoto } from './photo';
import { PHOTOS } from './photos';
import { parseLevelId } from './rules';

/** The original, and the same with all its changes. */
export function addressesOf({ original, changed }: SecondLookPhoto): [string, string] {
  return [mediaUrl('images/secondlook', original), mediaUrl('images/secondlook', changed)];
}

export async function loadPhoto(photo: SecondLookPhoto): Promise<void> {
  await Promise.all(addressesOf(photo).map(loadImage));
}

/** Whether a level's photograph can be had; then it is there when the game opens. */
export async function hasPhoto(levelId: string): Promise<boolean> {
  await loadPhoto(PHOTOS[parseLevelId(levelId).photo]);
  return true;
}
