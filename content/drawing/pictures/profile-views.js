/**
 * Behind the player's portrait: the town's places once more, cut so that their light stands above the face, and each in a
 * light of its own.
 */
import { sourceOf } from '../lib/cuts.js';

/**
 * Spread before the place in each draw call, so these measures hold as long as no place brings a
 * width or height of its own.
 */
const SIZE = { width: 860, height: 1240 };

/**
 * The order is part of the file names: the first entry becomes profile_view_1.jpg, and an entry
 * put in the middle renumbers those after it. kst_fog_ridge serves twice, as numbers 1 and 9, told
 * apart by a closer zoom and a light of its own. Several entries, such as glz2 and
 * spinoff_poster_fennick, name pictures that shelf.js lists, so a new name there has to be carried
 * over here.
 */
const VIEWS = [
  { of: 'wallpapers/kst_fog_ridge', zoom: 1, at: [0.5, 0.62] },
  { of: 'heros/kst_fog_pier', zoom: 1, at: [0.5, 0.5] },
  { of: 'wallpapers/kst_fog_reeds', zoom: 1, at: [0.5, 0.7], light: [0.94, 1.04, 1] },
  { of: 'images/kst_boat', zoom: 1.15, at: [0.5, 1] },
  { of: 'wallpapers/shb_moss_ferns', zoom: 1, at: [0.5, 0.8] },
  { of: 'images/kst_roofs', zoom: 1.12, at: [0.3, 0.9], mirrored: true },
  { of: 'images/spinoff_poster_fennick', zoom: 1, at: [0.5, 0.9], light: [1.02, 0.94, 0.88] },
  { of: 'cover/photo/glz2', zoom: 1.05, at: [0.7, 0.6] },
  { of: 'wallpapers/kst_fog_ridge', zoom: 1.3, at: [0.5, 0.6], light: [1.38, 1.02, 0.82] },
  { of: 'images/hero_moonlit_forest_lkh_v01', zoom: 1, at: [0.42, 0.5] },
  { of: 'images/shb_festival_closed', zoom: 1.1, at: [0.5, 0.9] },
  { of: 'images/kst_lamp_lit', zoom: 1.2, at: [0.5, 0.95] },
  { of: 'images/kst_pier_morning', zoom: 1.25, at: [0.1, 1], mirrored: true },
  { of: 'cover/photo/glz3', zoom: 1.1, at: [0.4, 0.95] },
  { of: 'images/spinoff_poster_mirefall', zoom: 1.05, at: [0.5, 0.8] },
  { of: 'images/kst_beam', zoom: 1.1, at: [0.85, 0.7] },
  { of: 'wallpapers/kst_lantern_sky', zoom: 1, at: [0.5, 0.85] },
  { of: 'cover/photo/thcb1_v2', zoom: 1.05, at: [0.5, 0.7], light: [1, 0.98, 1.06] },
  { of: 'images/kst_your_window', zoom: 1.3, at: [0.7, 0.7], light: [1.15, 1.1, 1.1] },
  { of: 'images/spinoff_poster_pellingham', zoom: 1, at: [0.5, 0.6] },
  { of: 'images/spinoff_poster_blightmoor', zoom: 1, at: [0.5, 0.85] },
  { of: 'images/spinoff_poster_sallowreach', zoom: 1, at: [0.5, 0.8], mirrored: true },
  { of: 'images/kst_dam', zoom: 1.1, at: [0.5, 0.25], light: [0.96, 0.9, 1.12] },
  { of: 'wallpapers/kst_lantern_water', zoom: 1, at: [0.5, 0.75], light: [1.1, 1, 0.92] },
];

export default VIEWS.map((place, n) => ({
  file: `content/media/images/profile_view_${n + 1}.jpg`,
  kilobytes: 130,
  thumb: { width: 180, height: 236, fit: 'cover', position: 'top' },
  // The cut is made only when draw is called, so loading the list does no image work.
  draw: () => sourceOf({ ...SIZE, ...place }),
}));
