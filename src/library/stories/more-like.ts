/** Which other stories stand below the details of one. */
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';

const MOST = 5;

export function moreLike(
  story: SpinoffInfo,
  spinoffs: readonly SpinoffInfo[],
  more: Readonly<Record<string, readonly string[]>> = {},
): SpinoffInfo[] {
  const others = spinoffs.filter(({ id, live }) => live !== false && id !== story.id);
  // Keeps the order of the named ids and drops those that are not among the others. This list is
  // not cut to `MOST`.
  const named = (more[story.id] ?? []).flatMap(id => others.find(other => other.id === id) ?? []);
  if (named.length) return named;
  const isAlike = ({ ty }: SpinoffInfo) => ty === story.ty;
  // With two alike and ten others, both alike come first and three others follow.
  return [...others.filter(isAlike), ...others.filter(other => !isAlike(other))].slice(0, MOST);
}
