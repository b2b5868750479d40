/** What readers of community stories write, and the series into which authors put them. */
import { LETTERS } from '../limits.ts';
import {
  all,
  any,
  anyone,
  becomesMe,
  changesOnly,
  exists,
  isApproved,
  isGone,
  isIn,
  isNamed,
  isNamedAfter,
  isNew,
  isPending,
  named,
  ofProjectIn,
} from './conditions.ts';
import { flag, holds, number, text, time } from './fields.ts';
import type { Access } from './index.ts';
import { isAdmin } from './teams.ts';

/**
 * Serves both as a key of `documents` and as the start of the path that `isSeriesAdmin` looks up,
 * so that condition only fits patterns that have `{collection}` in them.
 */
const SERIES = 'cugc/collections/collections/{collection}';
/**
 * The name `content` is what `ofProjectIn` reads below: it takes the part before the first
 * underscore as the project, so `p1_s2` and `p1` both lead to `p1`.
 */
const ENTRY = 'cugc/catalogue/catalogue/{content}';

/**
 * Holds when a document under the player's own id lies in the series' `admins`, whatever its
 * fields say. Without a signed-in player the lookup yields null and the condition fails.
 */
const isSeriesAdmin = named('isSeriesAdmin', exists(`${SERIES}/admins/{me}`));

const mark = text(LETTERS.mark);
/**
 * Also limits `pt` in readers' comments, so a change here reaches beyond series.
 */
const title = text(LETTERS.title);
const description = text(LETTERS.description);

const isLink = holds({ id: mark });
/**
 * `o` sets this apart from a plain link: whoever leads the series may change it alone later,
 * without leading the project.
 */
const isMember = holds({ id: mark, o: number });
const isSeries = holds({ id: mark, n: title, d: description, im: mark, pub: flag });
/**
 * The copy shown in an author's own tree. Its title is in `t`, where the series itself has `n`.
 */
const isShownSeries = holds({ ty: mark, t: title, d: description, lang: mark });

/** Authors put their own projects in; whoever leads the series or the project takes them out. */
const links = (isRight: typeof isLink) =>
  any(all(isGone, any(isSeriesAdmin, isAdmin)), all(isSeriesAdmin, isAdmin, isRight));

/**
 * A comment on a catalogue story may be rewritten by its author, but each write must set `st` to
 * `pending`, so an approved text cannot be swapped unread. Under `comments/comments` players can
 * only create, and the id must start with their own. A list there must ask for `st == 'approved'`
 * or for the player's own `uid`; one without such a filter is refused. In `public/exports`, a
 * series admin may write into another player's tree only if that player is an admin of the series
 * too.
 */
export const community: Access = {
  documents: {
    // What readers say about a story of the catalogue waits here, and the backend shows it. Each has one comment on a story.
    'cugc/comments/catalogue/{uid}_{content}': {
      read: isNamed('uid'),
      write: all(
        isNamed('uid'),
        any(
          isGone,
          all(
            isPending,
            becomesMe('uid'),
            holds({
              ...{ prj: text(LETTERS.mark, 1), uid: mark, st: mark },
              ...{ n: text(LETTERS.name), m: text(LETTERS.review, 1), at: time },
            }),
          ),
        ),
      ),
      leavesWith: 'uid',
    },
    'cugc/comments/comments/{comment}': {
      read: any(isApproved, isIn('uid')),
      write: all(
        isNew,
        isNamedAfter('comment'),
        isIn('uid'),
        isPending,
        holds({
          ...{ prj: text(LETTERS.mark, 1), pt: title, uid: mark, st: mark },
          ...{ n: text(LETTERS.commenter, 1), m: text(LETTERS.comment, 1), at: time },
        }),
      ),
      leavesWith: 'uid',
    },
    [`${ENTRY}/comments/{uid}`]: {
      read: anyone,
      write: all(isNamed('uid'), isGone),
      leavesWith: '{uid}',
      foundBy: 'uid',
    },
    [`${ENTRY}/votes/{uid}`]: { read: isNamed('uid'), leavesWith: '{uid}', foundBy: 'uid' },
    [`${ENTRY}/collections/{collection}`]: { read: anyone, write: ofProjectIn('content', links(isLink)) },
    'cugc/projects/projects/{project}/collections/{collection}': { read: anyone, write: links(isLink) },
    'cugc/reportings/reportings/{report}': {
      write: all(
        isNew,
        isIn('rid'),
        holds({
          ...{ prj: mark, cid: mark, uid: mark, rid: mark, ty: mark },
          ...{ n: text(LETTERS.name), m: text(LETTERS.review) },
        }),
      ),
    },
    [SERIES]: { read: anyone, write: all(isSeriesAdmin, any(isGone, isSeries)) },
    [`${SERIES}/projects/{project}`]: {
      read: anyone,
      write: any(links(isMember), all(isSeriesAdmin, changesOnly('o'), isMember)),
    },
    [`${SERIES}/admins/{uid}`]: { read: anyone, leavesWith: '{uid}', foundBy: 'id' },
    'cugc/authors/authors/{uid}/collections/{collection}': {
      read: isNamed('uid'),
      write: all(isGone, isSeriesAdmin),
      leavesWith: '{uid}',
    },
    'cugc/authors/authors/{uid}/public/exports/collections/{collection}': {
      read: anyone,
      write: all(any(isNamed('uid'), all(isSeriesAdmin, exists(`${SERIES}/admins/{uid}`))), any(isGone, isShownSeries)),
      leavesWith: '{uid}',
    },
    'editor/**': { read: anyone },
  },
  laidOver: { 'cugc/feeds/featured': ['hero', 'slots', 'sections'] },
};
