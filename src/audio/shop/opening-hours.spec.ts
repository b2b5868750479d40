/*
 * Pins down which minute counts as open, how hours are written and how the day picks a line.
 */
import { hourLabel, hoursOn, isOpen, lineOfDay } from './opening-hours';

const hours = { mon: [9.5, 18], sat: null } as const;
/**
 * 1 November 2026 is a Sunday, so `day` matches `getDay()`.
 */
const at = (day: number, hour: number, minute = 0) => new Date(2026, 10, 1 + day, hour, minute);

it('opens on the minute, and stays closed on days without hours', () => {
  const open = [at(1, 9, 29), at(1, 9, 30), at(1, 17, 59), at(1, 18), at(6, 12), at(2, 12)].map(time =>
    isOpen(hours, time),
  );
  expect(open).toEqual([false, true, true, false, false, false]);
  // 8 % 7 = 1, so day 8 is Monday again.
  expect([hoursOn(hours, 8), hoursOn(undefined, 1)]).toEqual([[9.5, 18], null]);
});

it('writes hours as the signs do', () => {
  expect([0, 9, 9.5, 12, 12.5, 19, 24].map(hourLabel)).toEqual([
    '12am',
    '9am',
    '9:30am',
    '12pm',
    '12:30pm',
    '7pm',
    '12am',
  ]);
});

it('has another line each day', () => {
  expect([0, 1, 4].map(day => lineOfDay(['a', 'b', 'c'], day))).toEqual(['a', 'b', 'b']);
  // Day 1 hits the empty line, and the first one stands in.
  expect([lineOfDay(['a', ''], 1), lineOfDay([], 3), lineOfDay(undefined, 3)]).toEqual(['a', '', '']);
});
