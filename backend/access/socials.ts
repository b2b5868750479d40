/** The town's social network: players react to posts, comment on them and read what others wrote. */
import {
  all,
  any,
  anyone,
  countsOne,
  hasOnly,
  isA,
  isApproved,
  isIn,
  isNew,
  isPending,
  isText,
  mayBeText,
  signedIn,
  staysNumber,
} from './conditions.ts';
import type { Access } from './index.ts';

const REACTIONS = ['h', 't', 'c', 's'] as const;

const NAME_MAX = 32;
const TEXT_MAX = 1000;

/** One of the four numbers is one more than before, and the others stay. */
const countsOneReaction = any(
  ...REACTIONS.map(raised => all(...REACTIONS.map(name => (name === raised ? countsOne(name) : staysNumber(name))))),
);

export const socials: Access = {
  documents: {
    'socials/posts/interactions/{post}': {
      read: anyone,
      write: all(signedIn, hasOnly(...REACTIONS), countsOneReaction),
    },
    'socials2_polls/{post}': { read: anyone },
    'socials2_comments/{comment}': {
      read: any(isApproved, isIn('uid')),
      write: all(
        isNew,
        isIn('uid'),
        isPending,
        isA('number', 'at'),
        hasOnly('post', 'ctx', 'uid', 'n', 'm', 'lang', 'at', 'st', 'rn', 're'),
        isText('post', 200),
        isText('ctx', 100),
        isText('n', NAME_MAX),
        isText('m', TEXT_MAX),
        isText('lang', 2),
        mayBeText('rn', NAME_MAX),
        mayBeText('re', 100),
      ),
      leavesWith: 'uid',
    },
  },
};
