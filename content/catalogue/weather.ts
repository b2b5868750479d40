/** Days whose weather the makers have decided. All others follow from their date. */
import type { Catalogue } from './index.ts';

const YEARS = [2026, 2027, 2028, 2029, 2030];

/** On Lantern Night it stays dry, and still enough for the lanterns. */
const LANTERN_NIGHT = { sky: 'clear', high: 58, low: 41, wind: 4, chance: 0 };

export const writeWeather: Catalogue = () => ({
  'radio/weather': {
    units: 'F',
    days: Object.fromEntries(YEARS.map(year => [`${year}-10-05`, LANTERN_NIGHT])),
  },
});
