/** Writing contests and challenges: entries, votes, reports and submissions. */
import { LETTERS, VOTES } from '../limits.ts';
import { compare } from '../../src/platform/documents/values.ts';
import type { Timestamp } from '../../src/platform/documents.ts';
import {
  all,
  any,
  anyone,
  becomes,
  becomesNamed,
  before,
  both,
  condition,
  either,
  elsewhere,
  exists,
  hasOnly,
  isGone,
  isIn,
  isKept,
  isNamed,
  isNew,
  keeps,
  named,
  not,
  ofProjectIn,
  signedIn,
  withFields,
} from './conditions.ts';
import { anything, holds, list, number, orNull, text, time } from './fields.ts';
import type { Access } from './index.ts';
import { has } from './roles.ts';
import { isAdmin } from './teams.ts';

/** A write is judged once the time stands in it. */
const WRITTEN_WITHIN_MS = 5_000;
const mark = text(LETTERS.mark);
const title = text(LETTERS.title);
const description = text(LETTERS.description);

const isMaker = has('maker');

/** What the backend writes on an entry. */
const JUDGED = ['vts', 'ver', 'trl', 'langs', 'sel', 'prob', 'note', 'cov', 'tloc', 'dloc'];

/** An entry lies under its own id. Under another one it would take over the votes that belong there. */
const isInItsPlace = all(becomesNamed('prj', 'entry'), becomesNamed('pre', 'preset'));

const isEntry = holds({
  ...{ prj: mark, scn: mark, pre: mark, t: title, d: description, cat: time, pat: time },
  ...{ athrs: list, athrn: text(LETTERS.name) },
  ...Object.fromEntries(JUDGED.map(field => [field, anything])),
});

/** Votes go to whoever has submitted the entry, until they withdraw it. */
const HOME = 'cugc/votes/votes/{entry}';
const isFreeOrOwn = any(not(exists(HOME)), elsewhere(HOME, isIn('uid')));

/** Once it is withdrawn, its votes go, and no ticket may be paid for another. */
const isSubmittedNow = named(
  'isSubmitted',
  elsewhere(
    HOME,
    withFields({ preset: 'pre', author: 'uid' }, exists('cugc/submissions/{preset}/{author}/submissions/{entry}')),
  ),
);

/**
 * The first vote is free, and each further one counts one more. `at` is when the first was given; phones have not always told
 * it.
 */
const votesOnce = condition(
  ({ now, next }) => {
    const before = now();
    const { vts, lst, at } = next ?? {};
    if (!before?.['vts']) return vts === 1 && lst === 0 && (at === undefined || isNow(at));
    return vts === (before['vts'] as number) + 1 && lst === before['lst'] && compare(at, before['at']) === 0;
  },
  ({ next, call }) => {
    const votes = `${before(call)}.get('vts', 0)`;
    const isFirst = both(`${votes} == 0`, `${next}.lst == 0`, `${next}.get('at', request.time) == request.time`);
    const isFurther = both(`${votes} > 0`, isKept("'lst'", call), isKept("'at'", call));
    return both(`${next}.vts == ${votes} + 1`, either(isFirst, isFurther));
  },
);

const isNow = (at: unknown) =>
  Math.abs(Date.now() - ((at as Timestamp | undefined)?.seconds ?? 0) * 1000) < WRITTEN_WITHIN_MS;

/** No faster than a person could pay for them. Without a time there are never more than at once. */
const canBePaid = condition(
  ({ next }) => {
    const { vts, at } = next as { vts: number; at?: Timestamp };
    // The clock may have been ahead when the first was given.
    const passedMs = at ? Math.max(0, Date.now() - at.seconds * 1000) : 0;
    return (vts - VOTES.atOnce) * VOTES.oneMoreAfterMs <= passedMs;
  },
  ({ next }) => {
    const passed = `request.time.toMillis() - ${next}.get('at', request.time).toMillis()`;
    return `(${next}.vts - ${VOTES.atOnce}) * ${VOTES.oneMoreAfterMs} <= ${passed}`;
  },
);

const isSubmitted = holds({
  id: mark,
  n: title,
  d: description,
  im: mark,
  by: orNull(text(LETTERS.name)),
  rtn: number,
});

const submission = {
  read: anyone,
  /** Only makers rank them. */
  write: any(isMaker, all(ofProjectIn('submission', isAdmin), any(isGone, all(becomes('rtn', 1), isSubmitted)))),
};

export const contests: Access = {
  documents: {
    'contests/**': { read: anyone },
    'cugc/contributions/{uid}/**': { read: isNamed('uid'), write: isNamed('uid'), leavesWith: '{uid}' },
    'cugc/submissions/{preset}/{uid}': {
      read: anyone,
      write: all(isNamed('uid'), any(isGone, hasOnly('uid'))),
      leavesWith: '{uid}',
    },
    'cugc/submissions/{preset}/{uid}/submissions/{entry}': {
      read: anyone,
      write: all(
        isNamed('uid'),
        any(isGone, all(isInItsPlace, ofProjectIn('entry', isAdmin), isFreeOrOwn, keeps(...JUDGED), isEntry)),
      ),
      leavesWith: '{uid}',
    },
    'cugc/votes/votes/{entry}/votes/{uid}': {
      read: isNamed('uid'),
      write: all(isNamed('uid'), hasOnly('vts', 'lst', 'at'), votesOnce, canBePaid, isSubmittedNow),
      leavesWith: '{uid}',
    },
    'cugc/reports/presets/{preset}/submissions/{entry}/reports/{report}': {
      write: all(signedIn, isNew, holds({ report: text(LETTERS.report) })),
    },
    'cugc/challenges/challenges/{challenge}/submissions/{submission}': submission,
    'cugc/challenges/lkh/{challenge}/submissions/{submission}': submission,
    'cugc/challenges/challenges/{challenge}': { read: anyone, write: isMaker },
    'cugc/challenges/lkh/{challenge}': { read: anyone, write: isMaker },
  },
  laidOver: { 'cugc/presets/presets': ['slcts'] },
};
