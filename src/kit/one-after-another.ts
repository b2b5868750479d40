/** For jobs that must not overlap: each begins when the one before it has ended, well or not. */
export function oneAfterAnother(): <T>(job: () => Promise<T>) => Promise<T> {
  let last: Promise<unknown> = Promise.resolve();
  return <T>(job: () => Promise<T>) => {
    const result = last.then(job);
    last = result.catch(() => {});
    return result;
  };
}
