/** Both forms of the table of access: `it.each(ACCESSES)('keeps letters to their player, %s', async (_, access) => …)`. */
import { ACCESS, FEATURES, type Access, type AccessTable } from '../../backend/access/index.ts';
import { HostedAccess } from '../../hosted/rules-reader.ts';
import { firestoreRules } from '../../hosted/rules.ts';

export const ACCESSES: readonly (readonly [backend: string, access: AccessTable])[] = [
  ['embedded', ACCESS],
  ['hosted', hostedAccess(FEATURES)],
];

export function hostedAccess(features: readonly Access[]): AccessTable {
  return new HostedAccess(features, firestoreRules(features));
}
