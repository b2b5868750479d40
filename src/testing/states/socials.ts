/** A town in which people have something to say, with a comment of every kind under the newest post. */
import type { State } from './index.ts';

const MINUTE_MS = 60_000;
const DAY_MS = 86_400_000;

export const socials: Record<string, State> = {
  talkOfTheTown: {
    documents: (player, now) => {
      const comment = (id: string, n: string, m: string, at: number, more: object = {}) => ({
        [`socials2_comments/${id}`]: {
          post: 'welcome',
          ctx: 'lkh',
          uid: 'somebody',
          n,
          m,
          lang: 'EN',
          at,
          st: 'approved',
          ...more,
        },
      });
      return {
        'socials/posts/interactions/welcome': { h: 214, t: 61, c: 38, s: 4 },
        'socials/posts/interactions/robot': { h: 1961, t: 12, c: 7, s: 0 },
        ...comment('c1', 'Wilhelmina', 'I live above nothing at all. Does that count?', now - 400 * DAY_MS),
        ...comment('c2', 'Jonas', '@Wilhelmina it is the best floor', now - 3 * DAY_MS, { re: 'c1', rn: 'Wilhelmina' }),
        ...comment('c3', 'Sergeant Brandt', 'It counts. I have checked the floor.', now - 2 * DAY_MS, {
          ch: true,
          re: 'c2',
          rn: 'Jonas',
        }),
        ...comment('c4', 'Ada', 'Which cellar? And what else is down there?', now - 50 * MINUTE_MS, {
          lang: 'DE',
          m: 'Welcher Keller? Und was liegt da noch?',
          tr: { EN: 'Which cellar? And what else is down there?' },
        }),
        ...comment('c5', 'Mara K.', 'I waved back. It was a coat stand.', now - 12 * MINUTE_MS, {
          uid: player,
          st: 'pending',
        }),
      };
    },
  },
};
