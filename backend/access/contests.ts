/** Writing contests and challenges: entries, votes, reports and submissions. */
import type { Data } from '../../src/platform/embedded/values.ts';
import { isPathSegment } from '../../src/platform/documents.ts';
import { all, any, anyone, exists, hasOnly, isNamed, isNew, keeps, signedIn, type Condition } from './conditions.ts';
import type { Access } from './index.ts';
import { has } from './roles.ts';

const LONGEST_REPORT = 500;
const isMaker = has('maker');
const isGone: Condition = ({ next }) => !next;

/** What the backend writes on an entry. */
const JUDGED = ['vts', 'ver', 'trl', 'langs', 'sel', 'prob', 'note', 'cov', 'tloc', 'dloc'];

const isOwnProject: Condition = asked => {
  const project = asked.next?.['prj'];
  return (
    isPathSegment(project) && exists('cugc/projects/projects/{project}/admins/{me}')({ ...asked, at: { project } })
  );
};

/** A scene that stands alone belongs to the project before the "_". */
const ofOwnProject: Condition = asked =>
  exists('cugc/projects/projects/{project}/admins/{me}')({
    ...asked,
    at: { project: asked.at['submission'].split('_')[0] },
  });

/** The first vote is free, and each further one counts one more. */
const votesOnce: Condition = ({ now, next }) => {
  const before = now() as Partial<Record<string, number>> | null;
  const { vts, lst } = (next ?? {}) as Data;
  return before?.['vts'] ? vts === before['vts'] + 1 && lst === before['lst'] : vts === 1 && lst === 0;
};

const isReport: Condition = ({ next }) => {
  const report = next?.['report'];
  return typeof report === 'string' && report.length <= LONGEST_REPORT;
};

const submission = {
  read: anyone,
  write: any(isMaker, ofOwnProject),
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
      write: all(isNamed('uid'), any(isGone, all(isOwnProject, keeps(...JUDGED)))),
      leavesWith: '{uid}',
    },
    'cugc/votes/votes/{entry}/votes/{uid}': {
      read: isNamed('uid'),
      write: all(isNamed('uid'), hasOnly('vts', 'lst'), votesOnce),
      leavesWith: '{uid}',
    },
    'cugc/reports/presets/{preset}/submissions/{entry}/reports/{report}': {
      write: all(signedIn, isNew, hasOnly('report'), isReport),
    },
    'cugc/challenges/challenges/{challenge}/submissions/{submission}': submission,
    'cugc/challenges/lkh/{challenge}/submissions/{submission}': submission,
    'cugc/challenges/challenges/{challenge}': { read: anyone, write: isMaker },
    'cugc/challenges/lkh/{challenge}': { read: anyone, write: isMaker },
  },
  laidOver: { 'cugc/presets/presets': ['slcts'] },
};
