/** What authors pick for their own stories: covers, cut from what is drawn already. */
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';

/** A part of a finished picture: its middle and its width as shares of the width; `light` multiplies red, green, blue. */
export const cut =
  (of, { at: [x, y] = [0.5, 0.5], part = 1, size: [width, height], light = [1, 1, 1], grey = 1 }) =>
  async () => {
    const file = fileURLToPath(new URL(`../../media/${of}.jpg`, import.meta.url));
    const whole = await sharp(file).metadata();
    const wide = Math.round(part * whole.width);
    const high = Math.min(whole.height, Math.round((wide * height) / width));
    const within = (middle, length, all) => Math.round(Math.max(0, Math.min(all - length, middle - length / 2)));
    const small = await sharp(file)
      .extract({
        left: within(x * whole.width, wide, whole.width),
        top: within(y * whole.width, high, whole.height),
        width: wide,
        height: high,
      })
      .removeAlpha()
      .resize(width, height)
      .modulate({ saturation: grey })
      .png()
      .toBuffer();
    return sharp(small).linear(light, [0, 0, 0]);
  };

const COVER = { size: [860, 1075], at: [0.5, 0.72] };
const cover = (name, of, how) => ({
  file: `content/media/cover/${name}.jpg`,
  draw: cut(of, { ...COVER, ...how }),
  kilobytes: 90,
});

/** Calm skies with room for any title, in the order in which they are offered. */
const VIEWS = [10, 2, 4, 7, 14, 5, 17, 19, 20, 21, 22, 3, 8, 15, 18, 24];

const FACE = [640, 640];
const face = (name, of, how) => ({
  file: `content/media/contacts/${name}.jpg`,
  draw: cut(of, { size: FACE, ...how }),
  thumb: 240,
  kilobytes: 70,
});

export default [
  ...VIEWS.map((view, i) => cover(`cugc/_cugc_cov${i}`, `images/profile_view_${view}`)),
  ...['cugc', 'ugc'].flatMap(folder => [
    cover(`${folder}/glz0`, 'images/glz_house', { at: [0.5, 0.6] }),
    cover(`${folder}/lkh1`, 'images/profile_view_1'),
  ]),
  {
    ...{ file: 'content/media/cover/cugc/sample1.png', palette: true },
    draw: cut('images/kst_letter', { size: [430, 538], at: [0.5, 0.55] }),
  },
  face('thea', 'contacts/av_teal_unknown1', { light: [1.05, 0.86, 1.1], grey: 0.5 }),
  face('helpBot', 'images/mwr_robot', { at: [0.51, 0.42], part: 0.46, light: [1.35, 1.35, 1.4] }),
  face('helpBot_alt', 'images/mwr_robot', { at: [0.51, 0.42], part: 0.46, light: [1, 1.45, 1.55], grey: 0.7 }),
];
