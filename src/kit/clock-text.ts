/** Seconds in the figures of a clock. */

/** "1:05"; hours stay minutes. */
export function clockText(seconds: number): string {
  const whole = wholeSeconds(seconds);
  return `${Math.floor(whole / 60)}:${twoDigits(whole % 60)}`;
}

/** "1:02:05", or "7:09" where there is no hour. */
export function hourClockText(seconds: number): string {
  const whole = wholeSeconds(seconds);
  const [hours, minutes] = [Math.floor(whole / 3_600), Math.floor(whole / 60) % 60];
  return hours ? `${hours}:${twoDigits(minutes)}:${twoDigits(whole % 60)}` : clockText(whole);
}

/** "01:05" */
export const stopwatchText = (seconds: number): string => clockText(seconds).padStart(5, '0');

export const twoDigits = (number: number): string => String(number).padStart(2, '0');

/** What media say of themselves may not be a number yet. */
const wholeSeconds = (seconds: number) => (Number.isFinite(seconds) ? Math.max(0, Math.floor(seconds)) : 0);
