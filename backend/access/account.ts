import { LETTERS } from '../limits.ts';
import { all, any, becomesMe, hasOnly, isGone, isIn, isNamed, isNew, isOne, signedIn } from './conditions.ts';
import { flag, holds, list, number, text } from './fields.ts';
import type { Access } from './index.ts';

const mark = text(LETTERS.mark);

const isThread = holds({
  ...{ uid: mark, lang: mark, v: mark, os: mark, st: mark, unread: flag },
  ...{ at: number, up: number, lastIn: number, msgs: list },
});

const own = { read: isNamed('uid'), write: isNamed('uid'), leavesWith: '{uid}' };

export const account: Access = {
  documents: {
    // A player's variables and what moves them between phones.
    'sync/{uid}/**': own,
    'users/{uid}': own,
    // Device accounts: whoever knows the id may ask which player it led to. New ones come before anybody is signed in.
    'sync_auid/{device}': { write: all(isNew, hasOnly()) },
    'sync_x/{device}': { read: isOne, write: all(signedIn, hasOnly('u'), becomesMe('u')) },
    // A player's letters. The support answers as the makers do.
    'csupport/threads/threads/{uid}': { ...own, write: all(isNamed('uid'), isIn('uid'), any(isGone, isThread)) },
    // What codes give only the backend knows.
    'coupon_uses/{code}/players/{uid}': { leavesWith: '{uid}' },
  },
  files: {
    'support/{uid}/{name}': own,
  },
};
