/*
 * Hands the real handler a failed module load or another fault, with the browser's activation flag
 * faked, and counts the calls for recovery.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MissingCode } from '../shell/missing-code';
import { Errors } from './errors';

it.each([
  ['a tap whose code does not come', new TypeError('Failed to fetch dynamically imported module'), true, 1],
  ['what goes on by itself', new TypeError('Failed to fetch dynamically imported module'), false, 0],
  ['any other fault', new TypeError('x is undefined'), true, 0],
])('says what is missing only after a tap: %s', (_, error, isActive, times) => {
  // The handler passes each error on to Angular's own, which logs it. The mock keeps these
  // expected errors out of the test output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.stubGlobal('navigator', { userActivation: { isActive } });
  const recover = vi.fn(async () => {});
  TestBed.configureTestingModule({
    providers: [
      { provide: ErrorHandler, useClass: Errors },
      { provide: MissingCode, useValue: { recover } },
    ],
  });
  TestBed.inject(ErrorHandler).handleError(error);
  expect(recover).toHaveBeenCalledTimes(times);
  vi.unstubAllGlobals();
});
