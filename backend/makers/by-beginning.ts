/** Ids are long: those who run the game write the beginning of one. `name` is what stands under it, such as "comment". */
import { Refusal } from '../refusal.ts';

export function byBeginning<T extends { id: string }>(all: readonly T[], beginning: string, name: string): T {
  const found = beginning ? all.filter(({ id }) => id.startsWith(beginning)) : [];
  if (found.length === 1) return found[0];
  throw new Refusal('not-found', `${found.length ? `Several ${name}s begin` : `No ${name} begins`} with ${beginning}.`);
}
