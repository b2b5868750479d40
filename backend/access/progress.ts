/*
 * Lets players read and write the progress kept under their own uid, and lets any signed-in player
 * raise a spinoff's shared count, which everyone may read.
 */
import { all, anyone, countsOne, hasOnly, isNamed, signedIn } from './conditions.ts';
import type { Access } from './index.ts';

const own = { read: isNamed('uid'), write: isNamed('uid'), leavesWith: '{uid}' };

/** How far players are, told with their consent. */
export const progress: Access = {
  documents: {
    'journ/{feed}/journ/{uid}': { ...own, foundBy: 'u' },
    'journ/{feed}/purr/{progress}_{uid}': { ...own, foundBy: 'u' },
    'journ/lkh/spinoffs/{story}': { read: anyone, write: all(signedIn, hasOnly('count'), countsOne('count')) },
  },
};
