/** Tells what happened in an episode, as the player played it. */
import { Condition, VarValue } from '../../engine/story-format';
import { holds, variableOf } from '../../shell/variables/conditions';
import type { RecapEntry } from './serials';

export async function recapOf(
  entries: readonly RecapEntry[],
  read: (key: string) => Promise<VarValue>,
): Promise<string[]> {
  const isTrue = async (condition: Condition) => holds(condition, (await read(variableOf(condition))) ?? '');
  // `every` holds for an empty list, so an entry without conditions is told. All entries are read
  // at once, and one failing read rejects the whole recap.
  const told = await Promise.all(
    entries.map(async ({ conds = [] }) => (await Promise.all(conds.map(isTrue))).every(Boolean)),
  );
  // `told` has the places of `entries`, so the lines keep their order.
  return entries.filter((_, at) => told[at]).map(({ t }) => t);
}
