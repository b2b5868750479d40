/** Goes through a list with a few hands at once. What fails on the way is told and keeps nobody from the rest. */
export async function eachLimited<T>(
  items: readonly T[],
  hands: number,
  work: (item: T) => Promise<unknown>,
): Promise<void> {
  const left = [...items];
  const hand = async () => {
    for (let item = left.shift(); item !== undefined; item = left.shift()) {
      await work(item).catch(error => console.warn('[SCENELIST]', error));
    }
  };
  await Promise.all(Array.from({ length: hands }, hand));
}
