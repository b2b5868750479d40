/** What the weather page draws of a moment: sky, curve, bars, waves and moon. */
import { Condition, WeatherDay } from './days';
import type { WeatherNow } from './weather';

export type Sky =
  | 'day-clear'
  | 'day-grey'
  | 'day-wet'
  | 'day-snow'
  | 'storm'
  | 'dusk-clear'
  | 'dusk-grey'
  | 'night-clear'
  | 'night-grey';

/**
 * In hours: 36 minutes on either side of sunrise and sunset.
 */
const DUSK = 0.6;
const HOUR_W = 56;
const BAND = { top: 4, height: 22 };
const STRIP = 360;

/**
 * The order of the checks matters: a storm overrides the time of day, and night and dusk override
 * rain and snow, which colour the sky only in full daylight.
 */
export function skyFor({ hour, cond }: WeatherNow, { sunrise, sunset }: WeatherDay): Sky {
  if (cond === 'storm') return 'storm';
  const look = cond === 'clear' || cond === 'partly' ? 'clear' : 'grey';
  if (hour < sunrise - DUSK || hour > sunset + DUSK) return `night-${look}`;
  if (Math.abs(hour - sunrise) <= DUSK || Math.abs(hour - sunset) <= DUSK) return `dusk-${look}`;
  if (['snow', 'flurries', 'sleet'].includes(cond)) return 'day-snow';
  return ['rain', 'heavy', 'drizzle'].includes(cond) ? 'day-wet' : `day-${look}`;
}

/**
 * Dry conditions have no entry, so looking them up gives undefined: nothing falls.
 */
export const FALLS: Partial<Record<Condition, 'rain' | 'pour' | 'snow' | 'flurry' | 'sleet'>> = {
  rain: 'rain',
  drizzle: 'rain',
  heavy: 'pour',
  storm: 'pour',
  snow: 'snow',
  flurries: 'flurry',
  sleet: 'sleet',
};

/** Where each hour's temperature lies in its band, and the line through them. */
export function curveOf(temps: readonly number[]): { ys: number[]; path: string } {
  const [low, high] = [Math.min(...temps), Math.max(...temps)];
  // The range counts as at least 4 degrees, which avoids a division by zero and keeps tiny changes
  // small. Equal temperatures all lie at the bottom, 26; of 50 and 52 the warmer only rises to 15.
  const ys = temps.map(temp => BAND.top + BAND.height * (1 - (temp - low) / Math.max(4, high - low)));
  const point = (n: number) => {
    // Past either end the outermost point stands in for its missing neighbour.
    const at = Math.min(ys.length - 1, Math.max(0, n));
    return [HOUR_W * at + HOUR_W / 2, ys[at]] as const;
  };
  let path = `M${point(0)[0]} ${ys[0].toFixed(1)}`;
  for (let n = 0; n < ys.length - 1; n++) {
    const [before, from, to, after] = [point(n - 1), point(n), point(n + 1), point(n + 2)];
    // Turns a smooth curve through the points into Bézier pieces: each handle lies a sixth of the
    // way between the neighbours' positions, so adjoining pieces share their direction.
    const control = (a: readonly number[], b: readonly number[], base: readonly number[], sign: number) =>
      [0, 1].map(axis => (base[axis] + (sign * (b[axis] - a[axis])) / 6).toFixed(1)).join(' ');
    path += `C${control(before, to, from, 1)} ${control(from, after, to, -1)} ${to[0]} ${to[1].toFixed(1)}`;
  }
  return { ys, path };
}

const SURFACES = {
  calm: { length: 80, height: 1, seconds: 7 },
  ripples: { length: 44, height: 2.6, seconds: 4 },
  choppy: { length: 34, height: 5.2, seconds: 2.2 },
  rough: { length: 46, height: 10, seconds: 1.4 },
} satisfies Record<WeatherDay['lakeSurface'], object>;

export function wavesOf(surface: WeatherDay['lakeSurface']) {
  const { length, height, seconds } = SURFACES[surface];
  // Each round draws one full wave, a crest and its mirrored trough. The line starts two lengths
  // before the strip and ends beyond it, so it can slide by a whole length and look the same. A
  // quadratic curve reaches half its control point: 10 gives a crest of 5.
  const line = (high: number, offset: number, base: number) => {
    let path = `M${offset - 2 * length} ${base}`;
    for (let x = offset - 2 * length; x < STRIP + 2 * length; x += length)
      path += `q${length / 4} ${-high} ${length / 2} 0t${length / 2} 0`;
    return path;
  };
  return { length, seconds, front: line(height, 0, 15), back: line(0.6 * height, length / 2, 17) };
}

/**
 * Upper bounds in rising order, of which the first above the age wins. "new" stands at both ends
 * because the cycle closes there.
 */
const MOONS = [
  [0.03, 'new'],
  [0.22, 'waxc'],
  [0.28, 'fq'],
  [0.47, 'waxg'],
  [0.53, 'full'],
  [0.72, 'wang'],
  [0.78, 'lq'],
  [0.97, 'wanc'],
  [1, 'new'],
] as const;

export const moonPhase = (age: number) => MOONS.find(([below]) => age < below)?.[1] ?? 'new';

/** Its lit part while it waxes; a waning one is the same, mirrored. */
export function moonPath(age: number): string {
  // Distance from the nearest new moon, 0 to 0.5. The right rim stays fixed and the inner edge is
  // half an ellipse: its width shrinks to 0 at 0.25, a straight line, then bulges to the other
  // side.
  const quarter = age < 0.5 ? age : 1 - age;
  const radius = (16 * Math.abs(Math.cos(2 * Math.PI * quarter))).toFixed(2);
  return `M20 4A16 16 0 0 1 20 36A${radius} 16 0 0 ${quarter > 0.25 ? 1 : 0} 20 4Z`;
}

/** Nothing while the sun is down. */
export function sunDot(hour: number, { sunrise, sunset }: WeatherDay): { x: number; y: number } | null {
  if (hour < sunrise || hour >= sunset) return null;
  // From 0 at sunrise to pi at sunset: the dot goes from x 10 to 110 and climbs from y 38 to 6
  // halfway.
  const way = (Math.PI * (hour - sunrise)) / (sunset - sunrise);
  return { x: 60 - 50 * Math.cos(way), y: 38 - 32 * Math.sin(way) };
}

/** English counts to twelve, all others to twenty-four. */
export function clock(hours: number, isEnglish: boolean): { time: string; suffix: string } {
  // Rounded to minutes before splitting, so 7.999 becomes 8:00 and not 7:60.
  const minutes = Math.round(hours * 60);
  const [hour, rest] = [Math.floor(minutes / 60), String(minutes % 60).padStart(2, '0')];
  if (!isEnglish) return { time: `${hour}:${rest}`, suffix: '' };
  return { time: `${hour % 12 || 12}:${rest}`, suffix: hour % 24 < 12 ? 'AM' : 'PM' };
}

export function hourLabel(hour: number, isEnglish: boolean): string {
  return isEnglish ? `${hour % 12 || 12}${hour < 12 ? 'AM' : 'PM'}` : String(hour).padStart(2, '0');
}
