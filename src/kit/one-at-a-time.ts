/** For what a tap starts: another tap does nothing until it has ended. */
export function oneAtATime<Args extends unknown[], Result>(
  work: (...args: Args) => Promise<Result>,
): (...args: Args) => Promise<Result | undefined> {
  let isRunning = false;
  return async (...args) => {
    if (isRunning) return undefined;
    isRunning = true;
    try {
      return await work(...args);
    } finally {
      isRunning = false;
    }
  };
}
