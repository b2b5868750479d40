/** Where the photographs lie. */
import { mediaUrl } from '../../platform/media';
import { loadImage } from '../frame/load-image';
import { SecondLookPhoto } from './photo';
import { PHOTOS } from './photos';
import { parseLevelId } from './rules';

export function loadPhoto({ original, changed }: SecondLookPhoto): Promise<[HTMLImageElement, HTMLImageElement]> {
  const load = (file: string) => loadImage(mediaUrl('images/secondlook', file));
  return Promise.all([load(original), load(changed)]);
}

/** Whether a level's photograph can be had; then it is there when the game opens. */
export async function hasPhoto(levelId: string): Promise<boolean> {
  await loadPhoto(PHOTOS[parseLevelId(levelId).photo]);
  return true;
}
