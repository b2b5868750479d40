/** When the game writes to a player who stays away: five times in two weeks, and never at night. */
const HOUR_MS = 3_600_000;
const FIRST_AFTER_MS = 3 * HOUR_MS;
const LATER_AFTER_DAYS = [1, 3, 7, 14];

const MORNING = 10;
const EVENING = 21;
/** What the later reminders' hours become when theirs would lie before the morning, or in the evening. */
const MORNING_HOURS = [10, 11, 9, 12];
const EVENING_HOURS = [19, 20, 18, 19];

export function reminderTimes(base: number): number[] {
  const first = new Date(base + FIRST_AFTER_MS);
  if (first.getHours() >= EVENING) first.setDate(first.getDate() + 1);
  if (!isAwake(first)) first.setHours(MORNING);

  const later = LATER_AFTER_DAYS.map(days => {
    const time = new Date(base);
    time.setDate(time.getDate() + days);
    return time;
  });
  if (!isAwake(later[0])) {
    const hours = later[0].getHours() < MORNING ? MORNING_HOURS : EVENING_HOURS;
    later.forEach((time, index) => time.setHours(hours[index]));
  }
  return [first, ...later].map(Number);
}

function isAwake(time: Date): boolean {
  return time.getHours() >= MORNING && time.getHours() < EVENING;
}
