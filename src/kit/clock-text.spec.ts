/*
 * Each row gives one number of seconds and the texts expected from clockText, hourClockText and
 * stopwatchText, in that order; fractions are cut off, and negative or NaN input reads as zero.
 */
import { clockText, hourClockText, stopwatchText } from './clock-text';

it.each([
  [0, '0:00', '0:00', '00:00'],
  [59.9, '0:59', '0:59', '00:59'],
  [429, '7:09', '7:09', '07:09'],
  [3_725, '62:05', '1:02:05', '62:05'],
  [7_507, '125:07', '2:05:07', '125:07'],
  [-3, '0:00', '0:00', '00:00'],
  [NaN, '0:00', '0:00', '00:00'],
])('tells %d seconds', (seconds, ...texts) => {
  expect([clockText, hourClockText, stopwatchText].map(text => text(seconds))).toEqual(texts);
});
