/*
 * Checks the progress and the written day of the next chapter, and the text at the end of a
 * chapter. The current time is passed in, so the results do not depend on when the tests run.
 */
import { ENGLISH } from '../localization/english';
import { endOfChapter, nextChapter } from './next-chapter';

/**
 * Months count from zero, so this is noon on 10 May.
 */
const NOW = new Date(2026, 4, 10, 12).getTime();
const DAY = 86_400_000;

// Late: two of one planned day have passed, which is 200 percent, and the cap makes it 99. A span
// of no length gives null instead of a division by zero.
it.each([
  ['half way', -1_000, 1_000, 50],
  ['late', -2 * DAY, -DAY, 99],
  ['not begun', DAY, 2 * DAY, 0],
  ['no time at all', DAY, DAY, null],
  ['never announced', -DAY, null, null],
])('tells how far the next chapter is: %s', (_, begun, due, progress) => {
  expect(nextChapter(NOW + begun, due === null ? null : NOW + due, 'EN', NOW).progress).toBe(progress);
});

it('writes the day in the language of the player, with the year where it is another one', () => {
  const date = (day: Date, language: string) => nextChapter(null, day.getTime(), language, NOW).date;
  expect(date(new Date(2026, 10, 3), 'EN')).toBe('November 3');
  expect(date(new Date(2027, 0, 3), 'DE')).toBe('3. Januar 2027');
  expect(date(new Date(2027, 0, 3), '')).toBe('January 3, 2027');
  // "?" is no valid language tag, so the date falls back to the device's own format; only the year
  // is certain there.
  expect(date(new Date(2027, 0, 3), '?')).toContain('2027');
});

it('names the chapter that ended and the next one, and keeps the numbers with their words', () => {
  const text = endOfChapter(3, ENGLISH);
  expect(text.split('\n')).toHaveLength(2);
  expect(text).toContain('chapter\u00a03.');
  expect(text).toContain('Chapter\u00a04 ');
  expect(endOfChapter(null, ENGLISH)).toBe(ENGLISH.feed_cliff_body);
});
