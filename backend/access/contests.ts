/** Writing contests and challenges: entries, votes, reports and submissions. */
import {
  all,
  any,
  anyone,
  becomes,
  becomesNamed,
  condition,
  exists,
  hasOnly,
  isGone,
  isNamed,
  isNew,
  isText,
  keeps,
  ofProjectIn,
  signedIn,
} from './conditions.ts';
import type { Access } from './index.ts';
import { has } from './roles.ts';

const LONGEST_REPORT = 500;
const isMaker = has('maker');

/** What the backend writes on an entry. */
const JUDGED = ['vts', 'ver', 'trl', 'langs', 'sel', 'prob', 'note', 'cov', 'tloc', 'dloc'];

/** An entry lies under its own id. Under another one it would take over the votes that belong there. */
const isInItsPlace = all(becomesNamed('prj', 'entry'), becomesNamed('pre', 'preset'));

const isProjectAdmin = exists('cugc/projects/projects/{project}/admins/{me}');

/** The first vote is free, and each further one counts one more. */
const votesOnce = condition(
  ({ now, next }) => {
    const before = now() as Partial<Record<string, number>> | null;
    const { vts, lst } = next ?? {};
    return before?.['vts'] ? vts === before['vts'] + 1 && lst === before['lst'] : vts === 1 && lst === 0;
  },
  ({ right, now, next }) => {
    const isFirst = `${next}.vts == 1 && ${next}.lst == 0`;
    if (right !== 'update') return isFirst;
    return `(${now}.vts > 0 ? ${next}.vts == ${now}.vts + 1 && ${next}.lst == ${now}.lst : ${isFirst})`;
  },
);

const submission = {
  read: anyone,
  /** Only makers rank them. */
  write: any(isMaker, all(ofProjectIn('submission', isProjectAdmin), any(isGone, becomes('rtn', 1)))),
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
        any(isGone, all(isInItsPlace, ofProjectIn('entry', isProjectAdmin), keeps(...JUDGED))),
      ),
      leavesWith: '{uid}',
    },
    'cugc/votes/votes/{entry}/votes/{uid}': {
      read: isNamed('uid'),
      write: all(isNamed('uid'), hasOnly('vts', 'lst'), votesOnce),
      leavesWith: '{uid}',
    },
    'cugc/reports/presets/{preset}/submissions/{entry}/reports/{report}': {
      write: all(signedIn, isNew, hasOnly('report'), isText('report', LONGEST_REPORT, 0)),
    },
    'cugc/challenges/challenges/{challenge}/submissions/{submission}': submission,
    'cugc/challenges/lkh/{challenge}/submissions/{submission}': submission,
    'cugc/challenges/challenges/{challenge}': { read: anyone, write: isMaker },
    'cugc/challenges/lkh/{challenge}': { read: anyone, write: isMaker },
  },
  laidOver: { 'cugc/presets/presets': ['slcts'] },
};
