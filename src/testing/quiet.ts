/** Whether the pretended backends of a test and its phones still have something to say to each other. */

// Fake timers replace it later.
const nextTurn = setImmediate;

/** How often somebody has spoken. */
let said = 0;

export function speak(): void {
  said++;
}

/** Completes once nobody has anything more to say; answers how often somebody has spoken until then. */
export async function quiet(): Promise<number> {
  let before: number;
  do {
    before = said;
    await new Promise<void>(resolve => nextTurn(() => resolve()));
  } while (said !== before);
  return said;
}
