/*
 * Checks the bars, labels and date range made from a post's weather, and the choice of one sky for
 * the whole run.
 */
import { forecastOf, skyFor } from './forecast';

const day = (lo: number, hi: number) => ({ c: 'fog', p: 10, lo, hi });

it('places each day on the scale of the run', () => {
  const forecast = forecastOf({ from: '2026-01-30', days: [day(30, 50), day(40, 40), day(35, 45)] }, 'en')!;
  // The formatter may put special spaces around the dash, so they are made plain first.
  expect(forecast.range.replace(/\s/g, ' ')).toBe('Jan 30 – Feb 1');
  expect(forecast.days.map(({ label, from, length }) => [label, from, length])).toEqual([
    ['Fri', 0, 100],
    ['Sat', 50, 12],
    ['Sun', 25, 50],
  ]);
  // Equal temperatures leave no span to divide by, and the invalid language falls back to English
  // weekdays and an empty range.
  const even = forecastOf({ from: '2026-01-30', days: [day(40, 40), day(40, 40)] }, 'no language')!;
  expect(even.days.map(({ label, from, length }) => [label, from, length])).toEqual([
    ['Fri', 0, 12],
    ['Sat', 0, 12],
  ]);
  expect(even.range).toBe('');
  expect([forecastOf(undefined, 'en'), forecastOf({ from: '2026-01-30', days: [] }, 'en')]).toEqual([null, null]);
});

it('looks like most of its days', () => {
  // Two storms of seven suffice, while a single one counts as wet. Two clear days of four are just
  // half; three of seven are not.
  const cases = [
    ['storm storm clear clear clear clear clear', 'storm'],
    ['snow sleet flurries rain rain', 'day-snow'],
    ['storm rain heavy drizzle clear clear clear', 'day-wet'],
    ['clear partly fog fog', 'day-clear'],
    ['clear clear clear overcast overcast overcast fog', 'day-grey'],
  ];
  expect(cases.map(([run]) => skyFor(run.split(' ')))).toEqual(cases.map(([, sky]) => sky));
});
