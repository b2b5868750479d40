/** A forecast as a post brings it, made ready to be drawn: each day's bar on the scale of the whole run. */
import { tempColor } from '../../applets/weather/units';
import type { PostWeather } from '../posts';

interface ForecastDay {
  label: string;
  cond: string;
  precip: number;
  /** In degrees Fahrenheit. */
  hi: number;
  lo: number;
  /** Where its bar begins and how long it is, in percent. */
  from: number;
  length: number;
  gradient: string;
}

export interface Forecast {
  days: readonly ForecastDay[];
  /** "Oct 2 – 6" */
  range: string;
  sky: Sky;
}

export type Sky = 'storm' | 'day-snow' | 'day-wet' | 'day-clear' | 'day-grey';

/**
 * In percent. Without it, a day whose high equals its low would have no bar.
 */
const SHORTEST_BAR = 12;

/**
 * Null without a start or without days. For days of 30–50, 40–40 and 35–45 the scale begins at 30
 * and spans 20: the third bar begins at 5 / 20 = 25 percent and is 10 / 20 = 50 percent long.
 */
export function forecastOf(weather: PostWeather | undefined, language: string): Forecast | null {
  const { from, days } = weather ?? {};
  if (!from || !days?.length) return null;
  const [year, month, first] = from.split('-').map(Number);
  // Built from its parts in local time, since a bare ISO date is read as UTC and could fall on the
  // day before. Days beyond the month roll over: January 32 is February 1.
  const dates = days.map((_, n) => new Date(year, month - 1, first + n));
  const low = Math.min(...days.map(({ lo }) => lo));
  // At least 1, so that a run of equal temperatures does not divide by zero.
  const span = Math.max(1, Math.max(...days.map(({ hi }) => hi)) - low);
  return {
    days: days.map(({ c, p, lo, hi }, n) => ({
      label: weekday(dates[n], language),
      cond: c,
      precip: p,
      hi,
      lo,
      from: ((lo - low) / span) * 100,
      length: Math.max(SHORTEST_BAR, ((hi - lo) / span) * 100),
      gradient: `linear-gradient(to top, ${tempColor(lo)}, ${tempColor(hi)})`,
    })),
    range: dateRange(dates[0], dates.at(-1)!, language),
    sky: skyFor(days.map(({ c }) => c)),
  };
}

/** What the run is like altogether. */
export function skyFor(conditions: readonly string[]): Sky {
  const count = (...kinds: string[]) => conditions.filter(condition => kinds.includes(condition)).length;
  const half = conditions.length / 2;
  // The first match wins, so two storms outweigh any number of other days.
  if (count('storm') >= 2) return 'storm';
  if (count('snow', 'flurries', 'sleet') >= half) return 'day-snow';
  if (count('rain', 'heavy', 'drizzle', 'storm') >= half) return 'day-wet';
  if (count('clear', 'partly') >= half) return 'day-clear';
  return 'day-grey';
}

function weekday(date: Date, language: string): string {
  const format = { weekday: 'short' } as const;
  // An invalid language tag makes the formatter throw, and a post should still get its weekdays.
  try {
    return date.toLocaleDateString(language, format);
  } catch {
    return date.toLocaleDateString('en', format);
  }
}

function dateRange(first: Date, last: Date, language: string): string {
  try {
    return new Intl.DateTimeFormat(language, { month: 'short', day: 'numeric' }).formatRange(first, last);
  } catch {
    return '';
  }
}
