/** Lets the app run fast from now on. */
import { test, type Page } from '@playwright/test';
import { speedUp } from '../tools/fast-clock.ts';

const SPEED = 20;
/** The hosted database's client would soon give up waiting. */
const HOSTED_SPEED = 4;

/** `at`: the time at which the app opens. */
export async function runFast(page: Page, at = Date.now()): Promise<void> {
  await speedUp(page, { speed: test.info().project.name === 'hosted' ? HOSTED_SPEED : SPEED, at });
}
