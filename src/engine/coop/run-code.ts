/** The code by which a friend joins a run. */

export const CODE_LENGTH = 8;
/** Without letters and digits that are taken for each other. */
const LETTERS = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789';

export function drawCode(): string {
  const numbers = crypto.getRandomValues(new Uint32Array(CODE_LENGTH));
  return Array.from(numbers, number => LETTERS[number % LETTERS.length]).join('');
}

/** However it was typed. */
export function readCode(typed: string): string {
  return typed.toUpperCase().replace(/[^A-Z\d]/g, '');
}
