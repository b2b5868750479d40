/**
 * The table of access in both forms: `it.each(ACCESSES)('keeps letters to their player, %s', async (_, access) => …)`. All other
 * tests play by `AGREED`.
 */
import { ACCESS, AccessTable, FEATURES, type Access } from '../../backend/access/index.ts';
import { HostedAccess } from './hosted/rules-reader.ts';
import { firestoreRules } from '../../hosted/rules.ts';

const HOSTED = hostedAccess(FEATURES);

export const ACCESSES: readonly (readonly [backend: string, access: AccessTable])[] = [
  ['embedded', ACCESS],
  ['hosted', HOSTED],
];

export function hostedAccess(features: readonly Access[]): AccessTable {
  return new HostedAccess(features, firestoreRules(features));
}

/** Fails where one form would allow what the other refuses. */
class AgreedAccess extends AccessTable {
  override mayRead(...asked: Parameters<AccessTable['mayRead']>): boolean {
    return agreed(asked[1], super.mayRead(...asked), HOSTED.mayRead(...asked));
  }

  override mayWrite(...asked: Parameters<AccessTable['mayWrite']>): boolean {
    return agreed(asked[1], super.mayWrite(...asked), HOSTED.mayWrite(...asked));
  }
}

function agreed(path: readonly string[], here: boolean, there: boolean): boolean {
  if (here !== there) throw new Error(`${path.join('/')}: allowed here ${here}, by the hosted rules ${there}`);
  return here;
}

export const AGREED = new AgreedAccess(FEATURES);
