/** Effects with which a line can arrive. */
export const EFFECT_NAMES: Readonly<Record<string, string>> = {
  e_fl: 'Flicker',
  e_ff: 'Fast Fade',
  e_sf: 'Slow Fade',
  e_vb: 'Vibrate',
};
