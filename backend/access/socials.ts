/** The town's social network: players react to posts, comment on them and read what others wrote. */
import { LETTERS } from '../limits.ts';
import { all, any, anyone, isApproved, isIn, isNamedAfter, isNew, isPending } from './conditions.ts';
import { holds, text, time } from './fields.ts';
import type { Access } from './index.ts';

const mark = text(LETTERS.mark);

const isComment = holds({
  ...{ post: text(LETTERS.mark, 1), ctx: text(LETTERS.mark, 1), uid: mark, st: mark, lang: text(2, 1), at: time },
  ...{ n: text(LETTERS.commenter, 1), m: text(LETTERS.comment, 1), rn: text(LETTERS.commenter), re: mark },
});

export const socials: Access = {
  documents: {
    // The backend counts what players give.
    'socials/posts/interactions/{post}': { read: anyone },
    'socials2_polls/{post}': { read: anyone },
    'socials2_comments/{comment}': {
      read: any(isApproved, isIn('uid')),
      write: all(isNew, isNamedAfter('comment'), isIn('uid'), isPending, isComment),
      leavesWith: 'uid',
    },
    // When a player has last reacted or voted in a poll.
    'taps/{uid}': { leavesWith: '{uid}' },
  },
};
