import { all, becomesMe, hasOnly, isIn, isNamed, isNew, isOne, signedIn } from './conditions.ts';
import type { Access } from './index.ts';

const own = { read: isNamed('uid'), write: isNamed('uid'), leavesWith: '{uid}' };

export const account: Access = {
  documents: {
    // A player's variables and what moves them between phones.
    'sync/{uid}/**': own,
    'users/{uid}': own,
    // Device accounts: whoever knows the id may ask which player it led to. New ones come before anybody is signed in.
    'sync_auid/{device}': { write: all(isNew, hasOnly()) },
    'sync_x/{device}': { read: isOne, write: all(signedIn, becomesMe('u')) },
    // A player's letters. The support answers as the makers do.
    'csupport/threads/threads/{uid}': { ...own, write: all(isNamed('uid'), isIn('uid')) },
    // What codes give only the backend knows.
    'coupon_uses/{code}/players/{uid}': { leavesWith: '{uid}' },
  },
  files: {
    'support/{uid}/{name}': own,
  },
};
