/*
 * Checks each base time against the five local times that follow from it. The expected values are
 * clock times in a fixed zone, so the zone is set before any case runs.
 */
import { reminderTimes } from './reminder-times';

// The first day of 2026 lies on a Thursday; 5 January is a Monday. In Berlin, summer time begins on 29 March.
beforeAll(() => vi.stubEnv('TZ', 'Europe/Berlin'));
afterAll(() => vi.unstubAllEnvs());

/**
 * The Swedish form is 2026-01-06 10:30:00; the slice keeps 01-06 10:30.
 */
const local = (time: number) => new Date(time).toLocaleString('sv').slice(5, 16);

describe('reminderTimes', () => {
  // From 22:15 the first reminder would fall at 01:15 and moves to 10:15; the later ones take the
  // evening hours 19, 20, 18 and 19. Across the change to summer time 12:00 stays 12:00, since
  // days are added by the calendar.
  it.each([
    ['an evening', '2026-01-05T20:30', ['01-06 10:30', '01-06 20:30', '01-08 20:30', '01-12 20:30', '01-19 20:30']],
    ['a late evening', '2026-01-05T22:15', ['01-06 10:15', '01-06 19:15', '01-08 20:15', '01-12 18:15', '01-19 19:15']],
    [
      'an early morning',
      '2026-01-05T07:05',
      ['01-05 10:05', '01-06 10:05', '01-08 11:05', '01-12 09:05', '01-19 12:05'],
    ],
    [
      'the last hour awake',
      '2026-01-05T18:10',
      ['01-06 10:10', '01-06 18:10', '01-08 18:10', '01-12 18:10', '01-19 18:10'],
    ],
    [
      'before midnight',
      '2026-01-05T23:59',
      ['01-06 10:59', '01-06 19:59', '01-08 20:59', '01-12 18:59', '01-19 19:59'],
    ],
    ['summer time', '2026-03-28T12:00', ['03-28 15:00', '03-29 12:00', '03-31 12:00', '04-04 12:00', '04-11 12:00']],
  ])('keeps out of the night from %s on', (_name, base, expected) => {
    expect(reminderTimes(Date.parse(base)).map(local)).toEqual(expected);
  });
});
