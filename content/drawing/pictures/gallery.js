/** The small squares of the photos applet, made of the finished pictures: draw those first. */
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { photos } from '../../catalogue/photos.ts';

const images = 'content/media/images';
const finished = id => fileURLToPath(new URL(`../../media/images/${id}.jpg`, import.meta.url));

export default Object.values(photos).flatMap(world =>
  world.photos.map(({ id }) => ({
    file: `${images}/thumb_${id}.jpg`,
    kilobytes: 24,
    draw: () => sharp(finished(id)).resize(320, 320),
  })),
);
