/** Ids are long: those who run the game write the beginning of one. `one` is what stands under it, such as "comment". */
import { Refusal } from '../refusal.ts';
import { plainId } from './plain.ts';

export function byBeginning<T extends { id: string }>(
  all: readonly T[],
  beginning: string,
  one: string,
  several = `${one}s`,
): T {
  const found = allByBeginning(all, beginning);
  if (found.length === 1) return found[0];
  throw new Refusal(
    'not-found',
    `${found.length ? `Several ${several} begin` : `No ${one} begins`} with ${beginning}.`,
  );
}

/** A whole id wins over others that begin with it. */
export function allByBeginning<T extends { id: string }>(all: readonly T[], beginning: string): T[] {
  const whole = all.find(({ id }) => id === beginning);
  if (whole) return [whole];
  return beginning ? all.filter(({ id }) => plainId(id).startsWith(beginning)) : [];
}
