/** What stands for the station's shows, its playlists and its hosts. */
import { sourceOf } from '../lib/cuts.js';

/**
 * The measure for shows and playlists; hosts get 300 by 300 further down instead.
 */
const SQUARE = { width: 720, height: 720 };

/** A host is a thing that belongs to them, as everybody is in this town. */
const PICTURES = {
  radio_show_nightwater: { of: 'wallpapers/kst_lantern_sky', at: [0.5, 0.9], zoom: 1 },
  radio_show_gull: { of: 'images/kst_pier_morning', at: [0.5, 0.4], zoom: 1 },
  radio_show_mostlyfound: { of: 'cover/photo/glz1', at: [0.5, 0.8], zoom: 1.1, light: [1.15, 1, 0.92] },
  radio_show_nachtfaehre: { of: 'images/kst_boat', at: [0.5, 0.6], zoom: 1.1, light: [0.72, 0.8, 1.02] },
  radio_show_kummerkahn: { of: 'cover/photo/glz2', at: [0.5, 0.8], zoom: 1.2 },
  radio_playlist_lowlights: { of: 'images/kst_your_window', at: [0.8, 0.6], zoom: 1.4 },
  radio_playlist_boathouse: { of: 'heros/kst_fog_pier', at: [0.5, 0.5], zoom: 1.15 },
  lkhr_odette3: { of: 'images/kst_kettle', at: [0.5, 0.5], zoom: 1.3 },
  lkhr_pim3: { of: 'images/kst_glove', at: [0.5, 0.5], zoom: 1.2 },
  lkhr_bex3: { of: 'images/kst_drawer', at: [0.5, 0.5], zoom: 1.4 },
  lkhr_henrike3: { of: 'images/kst_wheel', at: [0.9, 0.9], zoom: 1.8 },
  lkhr_jost3: { of: 'images/kst_telescope', at: [0.5, 0.4], zoom: 1.2 },
};

/**
 * A key is also the name of its file. Its beginning decides the rest: radio_show_gull gets 110
 * kilobytes and the large square, lkhr_pim3 gets 40 and the small one.
 */
export default Object.entries(PICTURES).map(([name, cut]) => ({
  file: `content/media/images/${name}.jpg`,
  kilobytes: name.startsWith('lkhr') ? 40 : 110,
  // The same test as for the kilobytes, so a new kind of host name has to be added in both. The
  // cut is spread last and would override the measures if it carried any.
  draw: () => sourceOf({ ...(name.startsWith('lkhr') ? { width: 300, height: 300 } : SQUARE), ...cut }),
}));
