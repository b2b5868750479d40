/*
 * Checks the weather from the bare hash up to the service and the drawing helpers. Days are built
 * without pins and compared with fixed results, since the same date must give the same weather on
 * each run. The service is started twice over one test document, to show that pins outlive a
 * restart through local storage. Exact values guard the formulas, so changing a constant in them
 * can require new expectations here.
 */
import { TestBed } from '@angular/core/testing';
import { testBackend } from '../../testing/backend';
import { buildDay, feels, hash, indexOf, wave } from './days';
import { clock, curveOf, hourLabel, moonPath, skyFor } from './sky';
import { IMPERIAL, METRIC, tempColor, usesFahrenheit } from './units';
import { WeatherService } from './weather';

/**
 * A date without a time is parsed as UTC, so the division gives a whole index in any time zone.
 */
const dayOf = (date: string) => Date.parse(date) / 86_400_000;
const build = (date: string) => buildDay(dayOf(date), new Map());

// The service keeps its pins in local storage, and they would otherwise carry over from one test
// into the next.
beforeEach(() => localStorage.clear());

it('is the same everywhere', () => {
  // Eleven decimals fix the bit mixing itself; one altered shift or factor would change the
  // weather of all dates.
  expect([hash(0, 0), hash(1, 0), hash(0, 1)].map(chance => chance.toFixed(11))).toEqual([
    '0.00000000000',
    '0.50812446093',
    '0.76827455428',
  ]);
  expect(wave(10, 5, 3)).toBe(2 * hash(2, 3) - 1);
  // One minute before local midnight still belongs to the same day.
  expect(indexOf(new Date(2025, 0, 1, 23, 59))).toBe(20089);
});

it('follows from the date', () => {
  expect(build('2025-07-04')).toMatchObject({
    cond: 'rain',
    hi: 72,
    lo: 54,
    precipChance: 70,
    wind: 20,
    humidity: 81,
    trend: 'rising',
    lakeIce: 'open',
    lakeSurface: 'rough',
  });
  expect(build('2026-03-01')).toMatchObject({ cond: 'partly', hi: 39, lo: 29, lakeIce: 'frozen', lake: 32 });
  expect(build('2025-10-25')).toMatchObject({ cond: 'fog', wind: 3 });
  // Pairs of days around both clock changes: sunrise moves by about an hour overnight, later in
  // March and earlier in November.
  const sunrises = ['2025-03-11', '2025-03-12', '2025-11-04', '2025-11-05'].map(date => build(date).sunrise.toFixed(2));
  expect(sunrises).toEqual(['6.52', '7.49', '8.37', '7.39']);
  expect(build('2000-01-06').moonAge).toBeCloseTo(0.0025, 3);
  for (const date of ['2025-07-04', '2026-01-20', '2025-10-25']) {
    const { hours, hi } = build(date);
    // The warming piece ends at 15 o'clock with an ease of 1, so that hour equals the high
    // exactly.
    expect([hours.length, hours[15].temp]).toEqual([24, hi]);
  }
  expect(feels(60, 20)).toBe(60);
});

it('speaks in the units of the player', () => {
  // Negated, so true means metric. In the first list France decides although US follows; in the
  // second "en" names no region and is passed over.
  const metric = [['fr-FR', 'en-US'], ['en', 'es-US'], ['es-419'], []].map(languages => !usesFahrenheit(languages));
  expect(metric).toEqual([true, false, true, true]);
  // 27.5 degrees are exactly -2.5 Celsius, which Math.round takes upwards to -2.
  expect([METRIC.temp(27.5), METRIC.temp(-40), METRIC.dist(5), METRIC.dist(0.25), IMPERIAL.dist(12.4)]).toEqual([
    -2,
    -40,
    '8',
    '0.4',
    '12',
  ]);
  expect([METRIC.press(29.92), IMPERIAL.press(29.92), METRIC.amount(0.35)]).toEqual(['1013', '29.92', '9']);
  expect([46, 10, -5, 98, 100].map(tempColor)).toEqual([
    'rgb(97,209,196)',
    'rgb(122,140,255)',
    'rgb(122,140,255)',
    'rgb(240,80,70)',
    'rgb(240,80,70)',
  ]);
});

it('keeps to the days that are pinned, also before they are read again', async () => {
  // Only the first date can become a pin: February 30 does not exist, and "2026-7-4" lacks its
  // leading zeros. In metric units 20 degrees become 68 and 16.09 kilometres an hour become 10
  // miles.
  const document = {
    units: 'c',
    days: { '2026-10-05': { sky: 'clear', high: 20, wind: 16.09 }, '2026-02-30': { sky: 'snow' }, '2026-7-4': {} },
  };
  // Resetting the module yields a new service while local storage stays, which is what a restart
  // of the app amounts to.
  const start = () => {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({ providers: testBackend({ documents: { 'radio/weather': document } }).providers });
    return TestBed.inject(WeatherService);
  };
  const first = start();
  expect(await first.loadOverrides()).toBe(true);
  expect(first.pins.size).toBe(1);
  expect(first.day(dayOf('2026-10-05'))).toMatchObject({ cond: 'clear', hi: 68, wind: 10 });
  const second = start();
  // Asked before anything is loaded, so the pin can only come from storage. Loading then finds the
  // same text and answers false.
  expect(second.day(dayOf('2026-10-05')).cond).toBe('clear');
  expect(await second.loadOverrides()).toBe(false);
});

it('draws the moment', () => {
  expect([clock(5.2827, true), clock(7.999, true), clock(5.2827, false)]).toEqual([
    { time: '5:17', suffix: 'AM' },
    { time: '8:00', suffix: 'AM' },
    { time: '5:17', suffix: '' },
  ]);
  // Midnight and noon are the two hours where the remainder by 12 is 0 and has to read as 12.
  expect([0, 12, 13].map(hour => [hourLabel(hour, true), hourLabel(hour, false)])).toEqual([
    ['12AM', '00'],
    ['12PM', '12'],
    ['1PM', '13'],
  ]);
  expect(curveOf([50, 50, 50]).ys).toEqual([26, 26, 26]);
  expect(moonPath(0.25)).toContain('A0.00 16');
  const day = build('2025-07-04');
  // `skyFor` reads only the hour and the condition; the remaining fields just complete the type.
  const at = (hour: number) => skyFor({ hour, cond: 'clear', night: false, temp: 0, feels: 0 }, day);
  expect([at(1), at(day.sunrise), at(12), at(day.sunset + 0.5)]).toEqual([
    'night-clear',
    'dusk-clear',
    'day-clear',
    'dusk-clear',
  ]);
});
